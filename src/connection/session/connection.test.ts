import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { driverFinishSignoutFlow, driverGetGraphqlTokenSuccess } from '#accounts/driver_auth_actions.ts';
import {
  fleetGotCookie,
  globalChangeUseLocalhost,
  globalResetWebsocketConnection,
  globalSignedOut,
} from '#connection/session/connection_actions.ts';
import {
  GlobalUserAuthState,
  selectGlobalCurrentHttpsUrl,
  selectGlobalCurrentWssUrlWithGraphqlToken,
  selectGlobalSignInWebviewHttpsUrl,
  selectGlobalUserAuthState,
} from '#connection/session/connection_selectors.ts';
import { initialConnectionState } from '#connection/session/connection_state.ts';
import { withConnection } from '#connection/session/with_connection_commands.ts';
import { globalReset } from '#core/store/global_actions.ts';
import type { FakeAnswer } from '#device/testing/fake_network.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { queries } from '#documents/operations.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import type { RunningApp } from '#test/apps/running_app.ts';
import { startApp } from '#test/apps/running_app.ts';

let phone: FakePhone;
let app: RunningApp;
let answers: Record<string, FakeAnswer | undefined>;

function start(disk: Record<string, unknown> = {}, bundleId = 'com.korvane.admin') {
  const texts = Object.entries(disk).map(([key, value]): [string, string] => [`STATE_${key}`, JSON.stringify(value)]);
  phone = installFakePhone({
    identity: { bundleId },
    disk: new Map([['persistence_version_code', 'brix-1'], ...texts]),
  });
  phone.http.answer = ({ url }) => answers[new URL(url).pathname];
  app = startApp();
}

beforeEach(() => {
  answers = {
    '/r/auth/csrf': { body: '{"csrf_token":"c"}' },
    '/r/auth/websocket': { body: '"g"' },
  };
});

afterEach(async () => {
  await app.kill();
  phone.restore();
});

const connection = () => app.store.getState().connection;
const openSockets = () => phone.sockets.opened.filter(({ state }) => state !== 'closed').map(({ url }) => url);

test('a session cookie leads to a connection, and another one replaces it', async () => {
  start();
  await phone.clock.advance(10);
  app.store.dispatch(fleetGotCookie());
  await phone.clock.advance(10);
  expect(connection()).toMatchObject({ csrfToken: 'c', graphqlToken: 'g' });
  expect(openSockets()).toEqual(['wss://ws.cloud.korvane.example/graphql?token=g']);
  const { connectionId } = connection();
  answers['/r/auth/websocket'] = { body: '"h"' };
  app.store.dispatch(fleetGotCookie());
  await phone.clock.advance(10);
  expect(connection().connectionId).toBe(connectionId + 1);
  expect(openSockets()).toEqual(['wss://ws.cloud.korvane.example/graphql?token=h']);
});

test.each<[string, FakeAnswer | undefined]>([
  ['an error record', { status: 500, body: '{"error":"down"}' }],
  ['an error text in JSON', { status: 403, body: '"forbidden"' }],
  ['an empty text', { body: '""' }],
  ['another value', { body: '{"token":"g"}' }],
  ['no network', undefined],
])('%s is no GraphQL token', async (_, answer) => {
  start();
  answers['/r/auth/websocket'] = answer;
  await phone.clock.advance(10);
  app.store.dispatch(fleetGotCookie());
  await phone.clock.advance(10);
  expect(connection()).toMatchObject({ csrfToken: 'c', graphqlToken: null });
});

test.each<[string, FakeAnswer | undefined, string | null]>([
  ['a refused token ends the session', { status: 401, body: 'csrf' }, null],
  ['a lost answer does not', undefined, 'old'],
  ['a broken backend does not', { status: 500, body: 'down' }, 'old'],
])('%s', async (_, answer, graphqlToken) => {
  start({ connection: { graphqlToken: 'old', wasSignedIn: true } });
  answers['/r/auth/websocket'] = answer;
  await phone.clock.advance(10);
  app.store.dispatch(fleetGotCookie());
  await phone.clock.advance(10);
  expect(connection().graphqlToken).toBe(graphqlToken);
});

test('a restart comes back with the stored tokens and addresses', async () => {
  start({
    connection: { graphqlToken: 'g', domain: 'eu', cell: 'us2', connectionId: 7, wasSignedIn: true, csrfToken: 5 },
  });
  await phone.clock.advance(10);
  expect(connection()).toMatchObject({ graphqlToken: 'g', connectionId: 8, csrfToken: null });
  expect(openSockets()).toEqual(['wss://ws.cloud.eu.korvane.example/graphql?token=g']);
  expect(selectGlobalSignInWebviewHttpsUrl(app.store.getState())).toBe('https://us2.cloud.korvane.example');
  app.store.dispatch(globalReset());
  expect(connection().connectionId).toBe(9);
});

test.each([
  ['com.korvane.driver', 'https://prod-cloudserverproxy.cloud.korvane.example'],
  ['com.korvane.Driver', 'https://prod-cloudserverproxy.cloud.korvane.example'],
  ['com.korvane.vision', 'https://cloud.korvane.example'],
])('%s talks to %s, or to a developer’s machine', (bundleId, url) => {
  start({}, bundleId);
  expect(selectGlobalCurrentHttpsUrl(app.store.getState())).toBe(url);
  app.store.dispatch(globalChangeUseLocalhost(true));
  expect(selectGlobalCurrentHttpsUrl(app.store.getState())).toBe('http://localhost:3000');
  expect(selectGlobalCurrentWssUrlWithGraphqlToken(app.store.getState())).toBe(
    'ws://localhost:3000/graphql?token=null',
  );
});

describe('signing out closes the connection', () => {
  test.each([
    ['in the driver app', driverFinishSignoutFlow],
    ['after the web sign-out page', globalSignedOut],
  ])('%s', async (_, signOut) => {
    start();
    await phone.clock.advance(10);
    app.store.dispatch(driverGetGraphqlTokenSuccess('g'));
    await phone.clock.advance(10);
    expect(openSockets()).toHaveLength(1);
    app.store.dispatch(signOut());
    await phone.clock.advance(10);
    expect(connection()).toEqual(initialConnectionState);
    expect(openSockets()).toEqual([]);
    // The event log still goes up, over a connection of nobody's.
    await phone.clock.advance(60_000);
    expect(openSockets().filter((url) => !url.endsWith('token=null'))).toEqual([]);
  });
});

describe('withConnection', () => {
  const ask = () => withConnection(app.store.getState, app.store.dispatch);

  test('waits for the stored state, and gives everybody the same connection', async () => {
    start({ connection: { graphqlToken: 'g' } });
    const asked = Promise.all([ask(), ask()]);
    await phone.clock.advance(10);
    const [first, second] = await asked;
    expect(first).toBe(connection().websocketConnection);
    expect(second).toBe(first);
    expect(phone.sockets.opened).toHaveLength(1);
  });

  test('does not wait for ever when the stored state can’t be read', async () => {
    start();
    phone.storage.findFault = () => new Error('broken');
    const asked = ask();
    await phone.clock.advance(120_000);
    expect(await asked).toBe(connection().websocketConnection);
  });

  test('builds one connection for all who ask while there is none', async () => {
    start();
    await phone.clock.advance(10);
    app.store.dispatch(driverFinishSignoutFlow());
    const before = phone.sockets.opened.length;
    const [first, second] = await Promise.all([ask(), ask()]);
    await phone.clock.settle();
    expect(second).toBe(first);
    expect(phone.sockets.opened).toHaveLength(before + 1);
    expect(connection().connectionMutex).toBeNull();
  });
});

test('of two resets at once one connection is left open', async () => {
  start();
  await phone.clock.advance(10);
  app.store.dispatch(globalResetWebsocketConnection());
  app.store.dispatch(globalResetWebsocketConnection());
  await phone.clock.advance(10);
  expect(openSockets()).toHaveLength(1);
});

test('whether a user is signed in', async () => {
  const organization = { id: 1, name: 'Fleet' };
  const update = (currentUser: unknown) =>
    app.store.dispatch(
      globalUpdateWithSubscribedState({ query: queries.CurrentUser, result: { currentUser } as never }),
    );
  const state = () => selectGlobalUserAuthState(app.store.getState());
  start({ connection: { graphqlToken: 'g', wasSignedIn: true } });
  expect(state()).toBe(GlobalUserAuthState.loading);
  await phone.clock.advance(10);
  expect(state()).toBe(GlobalUserAuthState.loading);
  update({ id: 1, organizations: [] });
  expect(state()).toBe(GlobalUserAuthState.signedOut);
  update({ id: 1, organizations: [organization] });
  expect(state()).toBe(GlobalUserAuthState.signedIn);
  update(null);
  expect(state()).toBe(GlobalUserAuthState.signedOut);
});

test('the first result of a signed-in user starts the search for an update, once', async () => {
  start();
  await phone.clock.advance(10);
  const result = { currentUser: { id: 1, organizations: [] } } as never;
  for (let i = 0; i < 2; i += 1) {
    app.store.dispatch(globalUpdateWithSubscribedState({ query: queries.CurrentUser, result }));
  }
  expect(connection()).toMatchObject({ wasSignedIn: true, codepushCheckStatus: 'fetching' });
});
