import { afterEach, expect, test } from 'vitest';
import { getMostRecentlyUpdatedIncident, StatusPagesByCode } from '#alerts/system_messages/status_page.ts';
import { selectDriverActiveSystemMessages } from '#alerts/system_messages/system_messages_selectors.ts';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { deviceHttp } from '#device/network/http.ts';
import type { ResultOf } from '#documents/operations.ts';

const nowMs = Date.parse('2024-06-10T10:05:00Z');
const minute = 60_000;

type Messages = NonNullable<ResultOf<'DriverAppSystemMessagesQuery'>['driverAppSystemMessages']>['messages'];

function stateWith(messages: Messages): RootState {
  const value = { driverAppSystemMessages: { messages } };
  return {
    ...defaultReduxState,
    heartbeat: nowMs + 20_000,
    globalSystemMessages: { messages: [{ title: 'Outage', message: 'The map is slow.' }] },
    subscriptions: {
      ...defaultReduxState.subscriptions,
      DriverAppSystemMessagesQuery: { value, state: 'subscribed', resubscribeKey: 0 },
    },
  };
}

test('the outage comes first, then each message from its first minute to its last', () => {
  const windows: readonly [string, number | null, number | null, number?][] = [
    ['always', null, null],
    ['from now', nowMs, null],
    ['later', nowMs + minute, null],
    ['until now', null, nowMs],
    ['until later in this minute', null, nowMs + minute / 2],
    ['withdrawn', null, null, 738],
  ];
  const messages = windows.map(([message, visibleAt, visibleUntil, id = 1]) => ({
    id,
    title: null,
    message,
    visibleAt,
    visibleUntil,
  }));
  const shown = selectDriverActiveSystemMessages(stateWith(messages));
  expect(shown.map(({ message }) => message)).toEqual([
    'The map is slow.',
    'always',
    'from now',
    'until later in this minute',
  ]);
  expect(shown[1]?.title).toBe('');
});

let restore = () => {};
afterEach(() => restore());

function incident(
  name: string,
  updatedAt: string,
  ...updates: readonly [updatedAt: string, code: string | undefined][]
) {
  const incident_updates = updates.map(([updated_at, code]) => ({
    updated_at,
    body: `${name} at ${updated_at}`,
    affected_components: [{ code }],
  }));
  return { id: name, name, updated_at: updatedAt, incident_updates };
}

const [driver, fleet] = [StatusPagesByCode.driver, StatusPagesByCode.admin];

test.each([
  ['no incident', [], undefined],
  [
    'what the latest update says',
    [incident('old', '10:00', ['10:00', driver]), incident('new', '11:00', ['10:30', fleet], ['11:00', driver])],
    { id: 'new', title: 'new', description: 'new at 2024-06-10T11:00Z' },
  ],
  [
    'nothing while a newer incident concerns others',
    [incident('new', '11:00', ['11:00', fleet]), incident('old', '10:00', ['10:00', driver])],
    undefined,
  ],
  ['nothing once the app is well again', [incident('new', '11:00', ['10:00', driver], ['11:00', fleet])], undefined],
])('the status page tells %s', async (_, incidents, outage) => {
  const body = JSON.stringify({ incidents }).replace(/"updated_at":"(\d\d:\d\d)"/g, '"updated_at":"2024-06-10T$1Z"');
  const dated = body.replace(/ at (\d\d:\d\d)"/g, ' at 2024-06-10T$1Z"');
  restore = deviceHttp.replace({ ...deviceHttp.current, fetch: async () => new Response(dated) });
  expect(await getMostRecentlyUpdatedIncident('driver')).toEqual(outage);
});
