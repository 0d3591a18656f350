/*
 * Drives a `StickyRoutingConnection` against a fake phone, which supplies the clock, the network
 * and the sockets, and a fake backend that records each operation arriving over HTTP. A test sets
 * `backend.answer`, starts an operation, moves the clock where time matters, and then looks at the
 * requests sent or at what the observer was given. The socket matters mostly for live queries: it
 * carries the news that data has changed, while the data itself comes over HTTP.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import type { FakeBackend } from '#connection/testing/fake_backend.ts';
import { installFakeBackend } from '#connection/testing/fake_backend.ts';
import type { SubscriptionData } from '#connection/transports/operation_types.ts';
import { StickyRoutingConnection } from '#connection/transports/routing_connection.ts';
import type { ClientMessage } from '#connection/wire_types.ts';
import { timeout } from '#core/time/waits.ts';
import type { FakeSocket } from '#device/testing/fake_network.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';

let phone: FakePhone;
let backend: FakeBackend;
let connection: StickyRoutingConnection;

const options = { xKorvaneClient: 'com.korvane.admin', service: 'localhost' };

beforeEach(async () => {
  phone = installFakePhone();
  // Stands for a healthy socket. It has to be set before the connection is made, and tests that
  // need a worse one replace it.
  phone.sockets.onOpened = (socket) => socket.accept();
  backend = installFakeBackend(phone.http);
  connection = new StickyRoutingConnection(async () => 'ws://localhost:3000/graphql?token=t', options, true);
  await phone.clock.settle();
});

afterEach(() => {
  connection.close();
  phone.restore();
});

const query = 'query Names { names }';
const mutation = 'mutation Rename { rename }';
/**
 * Marks a mutation as coming from the queue, which allows it to be repeated after a failure of the
 * network.
 */
const queued = { queueId: 'test', mutationUuid: 'u' };
const paths = () =>
  phone.http.requests.map(({ method, url }) => `${method} ${url.replace('http://localhost:3000', '')}`);

describe('a request', () => {
  test('carries the token, the app and the session of the phone', async () => {
    // An empty `error` beside the output still counts as success.
    backend.answer = () => ({ output: { rename: true }, error: '' });
    const logTags = { mobileAppId: 'admin' };
    const result = await connection.mutate({ query: mutation, variables: { a: 1 }, logTags });
    expect(result).toEqual({ rename: true });
    expect(paths()).toEqual(['GET /r/auth/csrf', 'POST /r/graphql?']);
    const { http, extensions, variables } = backend.operations[0] ?? expect.fail();
    expect(Object.fromEntries(http.headers)).toEqual({
      accept: 'application/json',
      'content-type': 'application/json',
      'x-csrf-token': 'token',
      'x-korvane-client': 'com.korvane.admin',
    });
    expect(http.credentials).toBe('include');
    expect(variables).toEqual({ a: 1 });
    expect(extensions).toEqual({ mobileAppId: 'admin', stashOutput: true, storeDepSet: true });
  });

  test.each([
    ['both overrides: the other session alone', 'session=1; Path=/', 'other', 'other', 'session=1; Path=/', 'omit'],
    ['a cookie without its token: the own session', 'session=1', undefined, 'token', null, 'include'],
  ])('with %s', async (_, cookieOverride, csrfOverride, token, cookie, credentials) => {
    // The last case gives a cookie without a token, and neither is used: no cookie header is set,
    // and the request goes out with the phone's own session.
    await connection.mutate({ query: mutation, variables: {}, cookieOverride, csrfOverride });
    const { http } = backend.operations[0] ?? expect.fail();
    expect([http.headers.get('x-csrf-token'), http.headers.get('cookie'), http.credentials]).toEqual([
      token,
      cookie,
      credentials,
    ]);
  });

  test('a kept token that has expired is asked for anew, in that session', async () => {
    backend.answer = ({ http }) =>
      http.headers.get('x-csrf-token') === 'old' ? { status: 401, body: 'csrf' } : { output: {} };
    const other = { cookieOverride: 'session=1', csrfOverride: 'old' };
    // Both calls pass the token 'old', but only the first sends it. Its refusal leads to one
    // look-up with the given cookie and a repeat with 'token'; the second call remembers that
    // 'old' has expired and uses 'token' at once. That makes four requests, not six.
    for (let i = 0; i < 2; i += 1) await connection.mutate({ query: mutation, variables: {}, ...other });
    const sent = phone.http.requests.map(({ url, headers }) => [
      url.includes('csrf'),
      new Headers(headers).get('cookie'),
      new Headers(headers).get('x-csrf-token'),
    ]);
    expect(sent).toEqual([
      [false, 'session=1', 'old'],
      [true, 'session=1', null],
      [false, 'session=1', 'token'],
      [false, 'session=1', 'token'],
    ]);
  });

  test('names its flags in their order; a one-shot has none', async () => {
    const flags = { authzTraceMode: true, queryName: 'A b', superuserWrite: true, impersonationWriteModeEnabled: true };
    // Given in another order than they are sent in. The space in the name is encoded, and the
    // empty `traceables` is left out.
    await connection.mutate({ query: mutation, variables: {}, ...flags }, { useTrace: true, traceables: '' });
    await connection.oneShot({ query, variables: {} });
    // The first request was the look-up of the token, which both operations share.
    expect(paths().slice(1)).toEqual([
      'POST /r/graphql?suw=true&impw=true&q=A%20b&trace=true&authztrace=true',
      'POST /r/graphql',
    ]);
  });
});

describe('a failed request is repeated once', () => {
  // The white space around the word must not keep the refusal from being recognized.
  const refused = { status: 401, body: ' csrf\n' };
  test.each([
    ['a query', query, undefined, { status: 500, body: 'down' }, 2],
    ['a query without a network', query, undefined, undefined, 2],
    ['a queued mutation', mutation, queued, undefined, 2],
    ['no other mutation: it may have arrived', mutation, undefined, undefined, 1],
    ['any mutation whose token was refused', mutation, undefined, refused, 2],
    ['nothing that the backend has answered', query, undefined, { error: 'Refused' }, 1],
  ])('%s', async (_, text, mobileQueueingUploaderMutation, answer, attempts) => {
    // The same answer meets every attempt, so the run rejects however often it is repeated.
    // Attempts without a network are counted too, since the fake backend records an operation
    // before it asks for the answer.
    backend.answer = () => answer;
    const run = connection.mutate({ query: text, variables: {}, mobileQueueingUploaderMutation });
    await expect(run).rejects.toThrow();
    expect(backend.operations).toHaveLength(attempts);
  });

  test('but not by a closed connection: somebody else may have signed in', async () => {
    backend.answer = () => {
      // Closed while the request is under way, so the refusal reaches a connection that would
      // otherwise repeat the mutation with a new token.
      connection.close();
      return refused;
    };
    await expect(connection.mutate({ query: mutation, variables: {} })).rejects.toThrow('401');
    expect(backend.operations).toHaveLength(1);
  });

  test('with a new token where the old one was refused, and only there', async () => {
    const tokensAskedFor = () => paths().filter((path) => path.includes('csrf')).length;
    // The look-ups add up over the rounds, as the requests are not cleared. The first round asks
    // twice, once to begin with and once after the refusal. The other two leave the count at 2, so
    // they were repeated with the token already held.
    for (const [status, body, asked] of [
      [401, 'csrf', 2],
      [401, 'signed out', 2],
      [403, 'csrf', 2],
    ] as const) {
      // An operation is recorded before this is called, so the first of a round sees length 1 and
      // fails, and its repeat sees 2 and succeeds. Emptying the list below starts each round anew.
      backend.answer = () => (backend.operations.length % 2 === 1 ? { status, body } : { output: {} });
      backend.operations.length = 0;
      await connection.oneShot({ query, variables: {} });
      expect(tokensAskedFor()).toBe(asked);
    }
  });
});

test.each([
  ['a sign-in page of a hotspot', { body: '<html>' }],
  ['a record that is no answer', { body: '{"login":"required"}' }],
])('%s is no success', async (_, answer) => {
  // The first body can't be parsed at all; the second is valid JSON but carries neither an output
  // nor an error.
  backend.answer = () => answer;
  await expect(connection.mutate({ query: mutation, variables: {} })).rejects.toThrow();
});

describe('a live query', () => {
  // Shared by the tests of this group, hence emptied before each one.
  const seen: SubscriptionData[] = [];
  const subscribe = () =>
    connection.subscribe({
      query,
      variables: {},
      source: 'test',
      queryName: 'Names',
      observer: (data) => seen.push(data),
    });
  const socket = () => phone.sockets.opened.at(-1) as FakeSocket;
  // What the newest socket was asked to watch; messages sent over earlier sockets are not
  // included.
  const watched = () =>
    socket()
      .sent.map((text): ClientMessage => JSON.parse(String(text)))
      .flatMap((message) => (message.type === 'subscribe' ? [message] : []));
  const tell = (hasChanged: boolean) => {
    // A difference in its `whole` form, addressed to the latest subscription by its id.
    const message = { whole: { dependencySet: { hasChanged } } };
    socket().deliver(JSON.stringify({ type: 'update', id: watched().at(-1)?.id, message }));
  };

  beforeEach(() => {
    seen.length = 0;
  });

  test('runs again when its data has changed, 10 s after its last start at the earliest', async () => {
    // The second run names the first answer's `outputToken` as its base and gets a difference:
    // place 1 becomes 'b' and the length 2, which makes ['a', 'b'] out of ['a'].
    backend.answer = ({ extensions }) =>
      extensions.diffBase
        ? {
            output: { fields: { names: { items: { 1: { whole: 'b' } }, length: 2 } } },
            metadata: { diffBase: extensions.diffBase, depSetToken: 'd2', outputToken: 'o2' },
          }
        : { output: { names: ['a'] }, metadata: { depSetToken: 'd1', outputToken: 'o1' } };
    const handle = subscribe();
    expect(handle.data()).toEqual({ state: 'loading', valid: false });
    await phone.clock.advance(1000);
    expect(watched().map(({ message }) => message.variables)).toEqual([{ token: 'd1' }]);
    tell(true);
    // The first run started at 0 and the change was told at 1000. At 9900 nothing has run yet; at
    // 10,100 the second run is done.
    await phone.clock.advance(8900);
    expect(backend.operations).toHaveLength(1);
    await phone.clock.advance(200);
    expect(seen).toEqual([
      { state: 'subscribed', valid: true, value: { names: ['a'] } },
      { state: 'subscribed', valid: true, value: { names: ['a', 'b'] } },
    ]);
    tell(false);
    // A pong for whatever is sent keeps the socket in good standing. Without it the query would
    // fall back to running every minute, and the ten minutes below would show more than two
    // operations.
    socket().onSent = () => void phone.clock.setTimeout(() => socket().deliver('{"type":"pong"}'), 1);
    await phone.clock.advance(600_000);
    expect(backend.operations).toHaveLength(2);
    handle.close();
    // The socket still delivers the change, but a closed handle starts no run.
    tell(true);
    await phone.clock.advance(600_000);
    expect(backend.operations).toHaveLength(2);
  });

  test('is asked for whole at once after a difference that can’t be read', async () => {
    let names = ['a'];
    // A list of steps is no difference that `merge` knows, so reading it fails.
    backend.answer = ({ extensions }) => ({
      output: extensions.diffBase ? [{ op: 'add', path: '/names/1' }] : { names },
      metadata: { outputToken: 'o', ...(extensions.diffBase && { diffBase: extensions.diffBase }) },
    });
    subscribe();
    await phone.clock.advance(1000);
    names = ['a', 'b'];
    await phone.clock.advance(60_000);
    expect(seen.map(({ value }) => value)).toEqual([{ names: ['a'] }, { names: ['a', 'b'] }]);
    // The run after a minute names 'o' as its base. Its answer can't be read, so a third run
    // follows at once without a base and gets the whole value; the observer hears nothing of the
    // failure.
    expect(backend.operations.map(({ extensions }) => extensions.diffBase)).toEqual([undefined, 'o', undefined]);
  });

  test('runs every minute where the backend tells of no changes, and keeps quiet about later failures', async () => {
    backend.answer = () => ({ output: { names: [] } });
    const handle = subscribe();
    await phone.clock.advance(60_001);
    expect(backend.operations).toHaveLength(2);
    backend.answer = () => ({ error: 'busy' });
    await phone.clock.advance(120_000);
    expect(backend.operations).toHaveLength(4);
    expect(seen).toHaveLength(2);
    // The two failed runs are reported as crashes instead of reaching the observer, which keeps
    // the last good value.
    expect(phone.crashes).toHaveLength(2);
    handle.close();
  });

  test.each<[string, (socket: FakeSocket) => void]>([
    ['can be opened', (socket) => socket.close()],
    ['says anything', (socket) => socket.accept()],
    [
      'stays open',
      (socket) => {
        socket.accept();
        phone.clock.setTimeout(socket.close, 1000);
      },
    ],
  ])('runs every minute where no socket %s', async (_, meet) => {
    phone.sockets.onOpened = meet;
    // The socket from the setup was accepted as healthy. Closing it makes the connection open
    // others, which `meet` then handles.
    socket().close();
    backend.answer = () => ({ output: { names: [] }, metadata: { depSetToken: 'd1' } });
    const handle = subscribe();
    await phone.clock.advance(600_001);
    // One run at the start and one after each of ten minutes.
    expect(backend.operations).toHaveLength(11);
    backend.answer = () => undefined;
    await phone.clock.advance(600_000);
    // Ten more minutes without a network add neither data nor reports, unlike the refusals by the
    // backend in the test above.
    expect([seen.length, phone.crashes]).toEqual([11, []]);
    handle.close();
  });

  test('ends with its first run when that fails', async () => {
    backend.answer = () => ({ error: 'Refused' });
    subscribe();
    await phone.clock.advance(300_000);
    expect(backend.operations).toHaveLength(1);
    expect(seen).toMatchObject([{ state: 'error', valid: false, error: { message: 'Refused' } }]);
  });

  test('that is subscribed again shows what is known while it waits', async () => {
    // Holds the function that answers each run, in the order of the runs.
    const answers: ((answer: { output: object }) => void)[] = [];
    backend.answer = () => new Promise((resolve) => answers.push(resolve));
    const first = subscribe();
    await phone.clock.settle();
    first.close();
    // The answer comes after its subscription was closed. No observer gets it, yet it is kept, and
    // the next subscription shows it as 'cached' until its own answer arrives.
    answers[0]?.({ output: { names: ['a'] } });
    await phone.clock.settle();
    expect(seen).toEqual([]);
    subscribe();
    await phone.clock.settle();
    answers[1]?.({ output: { names: ['b'] } });
    await phone.clock.settle();
    expect(seen).toEqual([
      { state: 'cached', valid: true, value: { names: ['a'] } },
      { state: 'subscribed', valid: true, value: { names: ['b'] } },
    ]);
  });

  test('hears nothing more once its connection is closed', async () => {
    let answer: (answer: { output: object }) => void = () => undefined;
    backend.answer = () =>
      new Promise((resolve) => {
        answer = resolve;
      });
    subscribe();
    await phone.clock.settle();
    connection.close();
    // The request was sent before the closing, so its answer still arrives and has to be dropped.
    answer({ output: { names: ['of the former driver'] } });
    await phone.clock.advance(60_000);
    expect(seen).toEqual([]);
  });
});

test('a call may name another way than the connection’s own', async () => {
  // The last argument decides: with false the mutation waits for the socket although the flags ask
  // for HTTP, so it fails with the socket and no operation reaches the backend.
  const overSocket = connection.mutate({ query: mutation, variables: {} }, { useHttp: true }, false);
  // Attached before the socket closes, so that the rejection finds a handler when it comes.
  const outcome = expect(overSocket).rejects.toThrow('connection closed');
  phone.sockets.opened[0]?.close();
  await outcome;
  expect(backend.operations).toEqual([]);
});

describe('a request that is never answered', () => {
  /** The first one to the path waits for the returned function; all others are answered. */
  function holdFirst(path: string): () => void {
    const { answer } = phone.http;
    let release = () => {};
    const held = new Promise<void>((resolve) => {
      release = resolve;
    });
    phone.http.answer = async (request) => {
      if (request.url.includes(path)) {
        // Put back before the wait, so a second request to the same path is answered while the
        // first still hangs.
        phone.http.answer = answer;
        await held;
      }
      return answer(request);
    };
    return release;
  }

  test('for the token holds back no later change', async () => {
    // The returned function is not called, so the mutation can arrive only once the wait for this
    // look-up has been given up, here within 31 s.
    holdFirst('/r/auth/csrf');
    void connection.mutate({ query: mutation, variables: {}, mobileQueueingUploaderMutation: queued });
    await phone.clock.advance(31_000);
    expect(backend.operations).toHaveLength(1);
  });

  test('for a live query is made again', async () => {
    holdFirst('/r/graphql');
    const live = connection.subscribe({ query, variables: {}, source: '', observer: () => undefined });
    await phone.clock.advance(61_000);
    expect(live.data().state).toBe('subscribed');
  });

  test('is told from an answer that comes slowly', async () => {
    const { fetch } = phone.http;
    phone.http.fetch = async (url, init) => {
      // Three steps of 50 s, each reporting one more byte of 4, then the real answer at 150 s. A
      // silent request is replaced within 61 s, as the test above shows, so it is the progress
      // that keeps this one waiting.
      for (let receivedBytes = 1; String(url).includes('/r/graphql') && receivedBytes < 4; receivedBytes += 1) {
        await timeout(50_000);
        init?.onProgress?.({ receivedBytes, totalBytes: 4 });
      }
      return fetch(url, init);
    };
    const live = connection.subscribe({ query, variables: {}, source: '', observer: () => undefined });
    await phone.clock.advance(151_000);
    expect(live.data().state).toBe('subscribed');
  });

  test('until the connection is closed sends nothing afterwards', async () => {
    const release = holdFirst('/r/auth/csrf');
    const sending = connection.mutate({ query: mutation, variables: {}, mobileQueueingUploaderMutation: queued });
    await phone.clock.settle();
    connection.close();
    // The token arrives only now, after the closing, and the mutation that waited for it must not
    // follow.
    release();
    await expect(sending).rejects.toThrow();
    expect(backend.operations).toEqual([]);
  });
});
