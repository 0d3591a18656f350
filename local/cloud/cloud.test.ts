/*
 * Tests the cloud from outside, over real HTTP and WebSocket connections to one world that runs
 * for the whole file. Client plays a phone or browser: it holds a session cookie, fetches a CSRF
 * token before a GraphQL request, and can open a socket with a token of its own. The tests go
 * through sign-in and refusals, the rating prompt, repeated mutations and live queries. Most of
 * them rename the same demo truck, so they depend on the records being reset before each test.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { internalSyncStoreDemoDeviceId as truck } from '#connection/live_queries/sync_store_demo_constants.ts';
import { merge } from '#connection/transports/deltas.ts';
import type { GraphqlAnswer, GraphqlRequestExtensions, ServerMessage } from '#connection/wire_types.ts';
import { watchDependencySetQuery } from '#connection/wire_types.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { documentTexts } from '#documents/documents.generated.ts';
import type { ResultOf } from '#documents/operations.ts';
import type { World } from '../world.ts';
import { startWorld } from '../world.ts';
import { worldNowMs } from '../world_clock.ts';
import { haulage } from './demo/organizations.ts';
import { resetRecords } from './records.ts';
import { sessionCookie, startSession } from './sessions.ts';

/**
 * Assigned in beforeAll, so it may be read inside tests and client calls but not while the file
 * loads.
 */
let world: World;
beforeAll(async () => {
  const startPages = async () => ({ answer: async () => undefined });
  // Port 0 lets the system pick a free port, which the clients then read from world.port. The
  // pages are replaced by a stub that answers nothing, as these tests do not need them.
  world = await startWorld({ port: 0, startPages });
});
afterAll(() => world.close());
// The world outlives the single test, so without this a new name or a reported rating would carry
// over into the next one.
beforeEach(() => resetRecords());

/** One signed-in app, or one without a session. */
class Client {
  readonly cookie: string;

  constructor(cookie = '') {
    this.cookie = cookie;
  }

  call(path: string, headers: Record<string, string> = {}, body?: string | URLSearchParams): Promise<Response> {
    // Redirects are not followed, because the sign-in test has to see the 303 itself with its
    // location and cookie. Passing a body, even an empty one, makes the request a POST.
    return fetch(`http://127.0.0.1:${world.port}${path}`, {
      method: body === undefined ? 'GET' : 'POST',
      headers: { ...(this.cookie && { cookie: this.cookie }), ...headers },
      redirect: 'manual',
      ...(body !== undefined && { body }),
    });
  }

  async csrfHeader() {
    // Fetched with this client's cookie, since a token is good for the session that asked for it.
    return { 'X-Csrf-Token': (await (await this.call('/r/auth/csrf')).json()).csrf_token };
  }

  async ask(query: string, variables = {}, extensions: GraphqlRequestExtensions = {}): Promise<GraphqlAnswer> {
    // Both options are on unless a test overrides them; the live query test takes outputToken and
    // depSetToken from the metadata of such an answer.
    const body = JSON.stringify({
      query,
      variables,
      extensions: { stashOutput: true, storeDepSet: true, ...extensions },
    });
    return (await this.call('/r/graphql?', await this.csrfHeader(), body)).json();
  }

  rename(name: string, mutationUuid?: string): Promise<GraphqlAnswer> {
    // Two calls with the same mutationUuid stand for one queued mutation that is sent again.
    // Without it the rename goes out as an ordinary mutation.
    const queued = mutationUuid ? { mobileQueueingUploaderMutation: { queueId: 'test', mutationUuid } } : {};
    return this.ask(documentTexts.BrixInternalDemoUpdateGatewayName, { name, deviceId: truck }, queued);
  }

  async openSocket() {
    const token = await (await this.call('/r/auth/websocket', await this.csrfHeader())).json();
    const socket = new WebSocket(`ws://127.0.0.1:${world.port}/graphql?token=${token}`);
    const messages: ServerMessage[] = [];
    // Listening starts before the wait for the open socket, so that an early message is not lost.
    // The returned array goes on filling, which is why the tests poll it.
    socket.on('message', (text) => messages.push(JSON.parse(String(text))));
    await new Promise((resolve) => socket.once('open', resolve));
    return { messages, send: (message: unknown) => socket.send(JSON.stringify(message)) };
  }
}

const stranger = new Client();
/**
 * A function and not a constant: each call starts a new session, after the records were reset.
 * Steps that must share a session have to keep the client in a variable.
 */
const maria = () => new Client(sessionCookie(startSession({ driverIds: [1001] })));
const ines = () => new Client(sessionCookie(startSession({ userId: 7001 })));

const nameQuery = documentTexts.BrixInternalDemoGatewayName;
const renamings = 'query Renamings($id:int64!){device(id:$id){renamings{name renamedBy}}}';

describe('sessions', () => {
  test('a stranger is told that nobody is signed in, and is refused changes', async () => {
    expect((await stranger.ask(documentTexts.CurrentUser)).output).toEqual({ currentUser: null });
    expect((await stranger.ask(nameQuery, { id: truck })).output).toEqual({ device: null });
    expect((await stranger.rename('Stolen')).error).toBe('Not signed in to this organization');
    // Read by somebody who may see the truck, to show that the refused rename left the old name in
    // place.
    expect((await ines().ask(nameQuery, { id: truck })).output).toEqual({ device: { name: 'Truck 17' } });
  });

  test('a token of another session is refused before anything is done', async () => {
    const body = JSON.stringify({ query: documentTexts.CurrentUser, extensions: {} });
    // The cookie and the token are each genuine but belong to different sessions, which is what
    // gets the request refused.
    const answer = await ines().call('/r/graphql', await stranger.csrfHeader(), body);
    expect([answer.status, await answer.text()]).toEqual([401, 'csrf']);
    expect((await ines().call('/r/auth/websocket', await maria().csrfHeader())).status).toBe(401);
  });

  test('the web page signs in with the right password alone, and out again', async () => {
    // The blanks and the characters after the address test the form that comes back: the blanks
    // must be trimmed, and the quote and bracket escaped so that they cannot break out of the
    // value attribute.
    const signIn = (password: string) =>
      stranger.call('/signin', {}, new URLSearchParams({ email: ' Ines@demo.example"> ', password }));
    const form = await signIn('guessed');
    // A failed sign-in is an ordinary page with status 200, so the missing cookie is what tells it
    // from success.
    expect([form.status, form.headers.get('set-cookie')]).toEqual([200, null]);
    expect(await form.text()).toMatch(/role="alert".*value="Ines@demo\.example&#34;&#62;"/s);

    const signedIn = await stranger.call(
      '/signin',
      {},
      new URLSearchParams({ email: 'Ines@demo.example', password: 'dispatch' }),
    );
    expect([signedIn.status, signedIn.headers.get('location')]).toEqual([303, 'signed_in']);
    const cookie = signedIn.headers.get('set-cookie') ?? '';
    expect(cookie).toMatch(/^korvane-session=[\w-]+; Path=\/; HttpOnly; SameSite=Lax$/);
    const { output } = await new Client(cookie).ask(documentTexts.CurrentUser);
    const { currentUser } = output as {
      currentUser: { name: string; organizations: { hasManualEntryApp: boolean }[] };
    };
    expect(currentUser.name).toBe('Ines Carter');
    expect(currentUser.organizations.map((org) => org.hasManualEntryApp)).toEqual([true, true, false]);

    expect((await new Client(cookie).call('/signout?close_on_success=true')).headers.get('set-cookie')).toMatch(
      /^korvane-session=; .*Max-Age=0$/,
    );
    // The old cookie is sent once more on purpose: signing out has to end the session in the
    // cloud, not just clear the cookie in the browser.
    expect((await new Client(cookie).ask(documentTexts.CurrentUser)).output).toEqual({ currentUser: null });
  });
});

test('a manager is asked for a rating after two weeks with the app, and then no more', async () => {
  const orgId = haulage;
  const isAsked = async (daysInstalled: number) => {
    // Moves the installation into the past instead of waiting: 13 days lie short of the two weeks,
    // 15 beyond them.
    const variables = { orgId, installedAtMs: worldNowMs() - daysInstalled * MILLISECONDS_IN_DAY };
    const { output } = await ines().ask(documentTexts.BrixFleetIsEligibleForRatingPrompt, variables);
    return (output as ResultOf<'BrixFleetIsEligibleForRatingPrompt'>).currentUser?.isEligibleForFleetRatingPrompt;
  };
  const report = (client: Client) =>
    client.ask(documentTexts.BrixFleetAppRatingAction, { orgId, action: 'prompt', deviceType: 'ios', appVersion: '1' });

  // Comes before the first question, so that the true for 15 days also shows that a refused report
  // is not counted.
  expect((await report(maria())).error).toBe('Not signed in to this organization');
  expect([await isAsked(13), await isAsked(15)]).toEqual([false, true]);
  expect((await report(ines())).error).toBeUndefined();
  // This client has a new session, so the report must be remembered for the user and not for the
  // session that sent it.
  expect(await isAsked(15)).toBe(false);
});

describe('queued mutations', () => {
  test('a repeat is answered like the first and changes nothing twice, also while the first is under way', async () => {
    const driver = maria();
    // The first two requests are sent together, so one can arrive while the other is still being
    // handled; the third comes after both have been answered.
    const answers = await Promise.all([driver.rename('Truck 99', 'uuid-1'), driver.rename('Truck 99', 'uuid-1')]);
    answers.push(await driver.rename('Truck 99', 'uuid-1'));
    expect(answers.map(({ output }) => output)).toEqual(Array(3).fill({ updateDeviceName: { id: truck } }));
    // Equal answers alone would not prove it: the list of renamings shows that the change was made
    // once.
    expect((await driver.ask(renamings, { id: truck })).output).toEqual({
      device: { renamings: [{ name: 'Truck 99', renamedBy: 'driver:1001' }] },
    });
  });

  test('a mutation that failed is done when it comes again', async () => {
    // Uses the same uuid as the next call, so a failure that was stored as the answer would come
    // back there.
    expect((await stranger.rename('Truck 5', 'uuid-2')).error).toBeDefined();
    expect((await maria().rename('Truck 5', 'uuid-2')).error).toBeUndefined();
  });
});

describe('live queries', () => {
  test('the phone hears when an answer is out of date, and is then sent the difference', async () => {
    const user = ines();
    // Mixes fields that the rename changes with others that it leaves alone, so that the later
    // answer can be a real difference.
    const wide = 'query Wide($id:int64!){device(id:$id){name serial renamings{name}}currentUser{id name email}}';
    const first = await user.ask(wide, { id: truck });
    const { depSetToken = '', outputToken = '' } = first.metadata ?? {};
    const { messages, send } = await user.openSocket();
    const subscription = { message: { query: watchDependencySetQuery, variables: { token: depSetToken } } };
    send({ type: 'subscribe', id: '0', source: 'monitor', extensions: {}, ...subscription });
    const told = () => messages.map((message) => 'message' in message && merge(undefined, message.message));
    // This wait fixes the order: the subscription has to be in place and report no change before
    // the rename, or the first message might already say true.
    await expect.poll(told).toEqual([{ dependencySet: { hasChanged: false } }]);

    await maria().rename('Truck 4');
    await expect.poll(() => messages.length).toBe(2);
    // The second message carries just the field that changed, while merge above also turns a
    // first, whole message into a plain value.
    expect(messages[1]).toEqual({
      type: 'update',
      id: '0',
      message: { fields: { dependencySet: { fields: { hasChanged: { whole: true } } } } },
    });
    const next = await user.ask(wide, { id: truck }, { diffBase: outputToken });
    expect(next.metadata?.diffBase).toBe(outputToken);
    // The difference laid over the first answer must equal a full answer asked for afresh.
    expect(merge(first.output, next.output)).toEqual((await user.ask(wide, { id: truck })).output);

    // A phone that was away asks for an answer that the cloud has forgotten.
    send({ type: 'unsubscribe', id: '0' });
    // Subscribes again with the token from before the rename. It has to be told at once, in a
    // whole first message, that its answer is out of date.
    send({ type: 'subscribe', id: '1', source: 'monitor', extensions: {}, ...subscription });
    const changed = { whole: { dependencySet: { hasChanged: true } } };
    await expect.poll(() => messages.slice(2)).toEqual([{ type: 'update', id: '1', message: changed }]);
    // None of these is a usable request: a plain text, null, a subscription without a message and
    // an unknown type. The pong at the end shows that the connection survived them.
    for (const message of ['no record at all', null, { type: 'subscribe', id: '2' }, { type: 'mutate', id: '3' }]) {
      send(message);
    }
    send({ type: 'subscribe', id: '2', message: { query: watchDependencySetQuery } });
    send({ type: 'unsubscribe', id: '2' });
    send({ type: 'ping' });
    await expect.poll(() => messages.at(-1)).toEqual({ type: 'pong' });
  });

  test('a socket with an unknown token is refused with the handshake', async () => {
    const socket = new WebSocket(`ws://127.0.0.1:${world.port}/graphql?token=guessed`);
    // The ws client reports a refused handshake as an error event whose message holds the status.
    // Were the socket accepted, the promise would stay open until the test timed out.
    const error = await new Promise<Error>((resolve) => socket.once('error', resolve));
    expect(error.message).toContain('401');
  });
});
