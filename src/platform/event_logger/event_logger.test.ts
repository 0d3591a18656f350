/*
 * Checks the remote log on two levels. Most tests run a list of actions through
 * globalEventLoggerReducer and keep only the bare state, so no upload starts: a batch shows up as
 * sizeOfTriedBatch, and a hand-made success or failure plays its outcome. The last test starts a
 * whole driver app and reads which records have arrived.
 */
import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { globalMutationFailure, globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import type { Action } from '#core/store/actions.ts';
import { getReducedState } from '#core/store/commands.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { safelyRestartApp } from '#frame/persistence/safe_restart_commands.ts';
import { selectGlobalDeviceUuid } from '#frame/phone/device_info_selectors.ts';
import { levers } from '#local/levers/levers.ts';
import { globalLogSomethingForTesting, globalRemoteLogEvent } from '#platform/event_logger/event_logger_actions.ts';
import { globalEventLoggerReducer } from '#platform/event_logger/event_logger_reducer.ts';
import type { GlobalEventLoggerState } from '#platform/event_logger/event_logger_state.ts';
import { initialGlobalEventLoggerState } from '#platform/event_logger/event_logger_state.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

type State = GlobalEventLoggerState;
const name = 'BrixGlobalCreateLogEvents';
/**
 * The real initial state takes the device clock at import; zero lets the throttle window start at
 * a known time.
 */
const empty: State = { ...initialGlobalEventLoggerState, throttleWindowLastReset: 0 };
const after = (actions: readonly Action[], from = empty) =>
  actions.reduce((state, action) => getReducedState(globalEventLoggerReducer(state, action)), from);
const log = (type: string, payload?: unknown, happenedAtMs = 0) =>
  globalRemoteLogEvent({ action: { type, payload }, happenedAtMs });
/**
 * Each record has a type of its own, so none is throttled, and its number is also its time.
 */
const logs = (count: number, first = 0) => Array.from({ length: count }, (_, i) => log(`T${first + i}`, 1, first + i));
const same = (count: number) => Array.from({ length: count }, () => log('A'));
const beats = (count: number) => Array.from({ length: count }, () => globalHeartbeat(0));
const success = globalMutationSuccess({ name, uuid: '', result: {} });
/** The synced clock is an hour ahead of the device's. */
const failureAt = (happenedAtDeviceMs: number): Action => {
  // If the reducer kept the synced time, the next heartbeat would look like a clock that was set
  // back, and the retry wouldn't wait.
  const failure = globalMutationFailure({ name, uuid: '', result: '' });
  return {
    ...failure,
    payload: { ...failure.payload, happenedAtDeviceMs, happenedAtMs: happenedAtDeviceMs + 3_600_000 },
  };
};
const cycle: Record<string, unknown> = { a: 1 };
cycle.self = cycle;

// The quotes count: 998 characters make a JSON text of 1000, which just fits, and 999 make 1001.
// Of that, 100 are kept: the opening quote and 99 letters.
test.each<[string, unknown, string, unknown]>([
  ['no payload', undefined, 'A', null],
  ['1000 characters', 'x'.repeat(998), 'A', 'x'.repeat(998)],
  [
    '1001',
    'x'.repeat(999),
    'GLOBAL_REMOTE_META_LOG_EVENT_TOO_LARGE',
    { actionType: 'A', partialPayload: `"${'x'.repeat(99)}`, payloadSize: 1001 },
  ],
  [
    'secrets, also in a JSON text',
    { a: [{ password: 'p' }], b: '{"csrfToken":"c"}' },
    'A',
    { a: [{ password: '[hidden]' }], b: '{"csrfToken":"[hidden]"}' },
  ],
  ['a cycle', cycle, 'A', { a: 1 }],
  ['what JSON cannot write', { n: 1n }, 'A', { unwritablePayload: expect.any(String) }],
])('a record of %s', (_, payload, eventType, params) => {
  expect(after([log('A', payload)]).logs.map((record) => [record.eventType, JSON.parse(record.jsonParams)])).toEqual([
    [eventType, params],
  ]);
});

test('the log holds neither its own uploads nor the want of a network', () => {
  const kept = after([
    log('GLOBAL_MUTATION_FAILURE', { name }),
    log('GLOBAL_ENQUEUE_PENDING_ACTION', { mutation: { mutation: name } }),
    log('GLOBAL_ERROR', { message: 'Network request failed' }),
    log('GLOBAL_ERROR', { message: 'other' }),
  ]);
  expect(kept.logs.map(({ jsonParams }) => jsonParams)).toEqual(['{"message":"other"}']);
});

test('ten of a type pass in each window; the eleventh mutes it for good', () => {
  // The heartbeat at 3000 opens a new window; the one at 5999 is 1 ms short. Of the two records
  // after it, the first becomes the marker and the second is dropped. The window that opens at
  // 9000 doesn't lift the mute, so 20 records and one marker remain.
  const state = after([
    ...same(10),
    globalHeartbeat(3000),
    ...same(10),
    globalHeartbeat(5999),
    ...same(2),
    globalHeartbeat(9000),
    ...same(1),
  ]);
  expect(state.logs.slice(19)).toMatchObject([
    { eventType: 'A' },
    { eventType: 'GLOBAL_REMOTE_META_LOG_EVENT_THROTTLED', jsonParams: '"A"' },
  ]);
});

// The 50th heartbeat finds a count of 49, the 51st one of 50. With the last failure at 100,
// heartbeat 4099 comes after 3999 ms and 4100 after the full 4000.
test.each<[string, readonly Action[], number]>([
  ['24 records wait', [...logs(24), ...beats(50)], 0],
  ['until the 51st heartbeat', [...logs(24), ...beats(51)], 24],
  ['25 of 30 go at once', [...logs(30), ...beats(1)], 25],
  ['the rest of 30 waits', [...logs(30), ...beats(1), success, ...beats(1)], 0],
  ['the third failure waits 4 s', [...logs(25), failureAt(0), failureAt(0), failureAt(100), globalHeartbeat(4099)], 0],
  ['after 4 s it is sent', [...logs(25), failureAt(0), failureAt(0), failureAt(100), globalHeartbeat(4100)], 25],
  ['a device clock that is set back ends the wait', [...logs(25), failureAt(9_000_000), globalHeartbeat(5)], 25],
])('batches: %s', (_, actions, size) => expect(after(actions).sizeOfTriedBatch).toBe(size));

test('a full buffer counts every record that it loses, also behind a batch that is under way', () => {
  const skipped = (state: State) =>
    state.logs
      .filter(({ eventType }) => eventType === 'GLOBAL_SKIPPED_LOGS')
      .map(({ jsonParams }) => Object.values(JSON.parse(jsonParams)));
  // The 101st record folds numbers 0 and 1 into a marker, and the 102nd adds number 2: three
  // skipped, from time 0 to 2.
  expect(skipped(after(logs(102)))).toEqual([[3, 0, 2]]);
  // The first 25 are under way, so three more records fold numbers 25 to 28 behind them. After a
  // failure, 25 folds take in 26 entries: 25 records and the marker of 4, together 29.
  const inFlight = after([...logs(100), ...beats(1), ...logs(3, 100)]);
  const arrived = after([success], inFlight);
  expect([skipped(arrived), arrived.logs.length]).toEqual([[[4, 25, 28]], 75]);
  // After a failure the folding at the front reaches that marker, and takes its count over.
  expect(skipped(after([failureAt(0), ...logs(25, 103)], inFlight))).toEqual([[29, 0, 28]]);
});

test('records made offline and signed out outlive a restart, with the reason for it, and arrive once', async () => {
  const app = await startDriverApp();
  app.goOffline();
  app.dispatch(globalLogSomethingForTesting());
  await app.pass(60_000);
  void safelyRestartApp('devtools');
  await app.until(() => app.phone.restarts === 1);
  await app.kill();
  app.goOnline();
  await app.start();
  await app.pass(120_000);
  // The lists must match in length, so a second copy would fail the test.
  expect(levers.readLogEvents({ eventType: 'GLOBAL_SAFELY_RESTART_APP' })).toMatchObject([
    { jsonParams: '{"reason":"devtools"}' },
  ]);
  expect(levers.readLogEvents({ eventType: globalLogSomethingForTesting.acType })).toMatchObject([
    { deviceId: app.select(selectGlobalDeviceUuid), appInfo: '{"driverIds":[]}' },
  ]);
});
