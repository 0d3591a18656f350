/*
 * Checks how the apps tell the time: measuring the backend's clock, keeping its offset through
 * clock changes and restarts, deriving the present time and day, and logging jumps. The store
 * tests dispatch actions stamped with chosen times, then look at the recorded actions or the
 * selected state, so nobody waits for real minutes. The fixed device time and the synced clock
 * state are shared by the whole module, which is why the hooks reset them around each test.
 */
import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { driverUpdateSyncedBackendClock } from '#connection/backend_time/backend_time_actions.ts';
import { fetchBackendTime } from '#connection/backend_time/backend_time_commands.ts';
import { fetchMultipleAndTakeAverage } from '#connection/backend_time/backend_time_measurement_commands.ts';
import { driverBackendTimeReducer } from '#connection/backend_time/backend_time_reducer.ts';
import { initialDriverBackendTimeState } from '#connection/backend_time/backend_time_state.ts';
import { globalGotNetInfo } from '#connection/network_state/global_net_info_actions.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { resetSyncedClockState } from '#core/time/synced_clock.ts';
import { shouldUseSyncedClock } from '#core/time/synced_clock_rules.ts';
import { tick } from '#core/time/waits.ts';
import { deviceHttp } from '#device/network/http.ts';
import { deviceIdentity, makeIdentity } from '#device/system/identity.ts';
import { driverLogAboutSyncedClock } from '#frame/clocks/clock_log_actions.ts';
import { driverSyncedClockLoggerReducer } from '#frame/clocks/clock_log_reducer.ts';
import { initialDriverSyncedClockLoggerState } from '#frame/clocks/clock_log_state.ts';
import {
  advanceNowAndHeartbeat,
  now,
  resetNow,
  setNow,
  setNowAndHeartbeat,
} from '#frame/clocks/fixed_clock_commands.ts';
import { globalDeviceClockSet } from '#frame/clocks/heartbeat_actions.ts';
import { heartbeatReducer } from '#frame/clocks/heartbeat_reducer.ts';
import {
  selectDriverBackendTimeSyncedAtLocalMs,
  selectDriverSyncedNowMs,
  selectGlobalHeartbeat,
  selectGlobalNowMsWithSecondsPrecision,
  selectGlobalStartOfCurrentDayMs,
} from '#frame/clocks/heartbeat_selectors.ts';
import { initialDriverFeaturesState } from '#frame/feature_flags/driver_features_state.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { startFrameStore } from '#test/screens/frame_store.ts';

/**
 * Months count from 0 here, so this is noon UTC on 10 March 2024.
 */
const NOON_MS = Date.UTC(2024, 2, 10, 12);

let restoreIdentity: () => void;

beforeEach(() => {
  // The tests run as the driver app unless they replace the identity themselves. The returned
  // function is kept for the cleanup.
  restoreIdentity = deviceIdentity.replace(makeIdentity({ bundleId: 'com.korvane.driver' }));
  resetSyncedClockState();
});

afterEach(() => {
  restoreIdentity();
  resetNow();
});

/**
 * Feeds the measurement from two scripts: the local clock goes round through its readings, while
 * each fetch answers 1000 plus the next offset. An offset is therefore exact only while the local
 * clock stands at 1000.
 */
function measure(offsetsMs: readonly number[], localReadings = [1000]) {
  let reads = 0;
  let samples = 0;
  return fetchMultipleAndTakeAverage({
    getLocalNowMs: () => localReadings[reads++ % localReadings.length] as number,
    fetchFunc: async () => 1000 + (offsetsMs[samples++] as number),
  });
}

test('three samples give one measurement, unless they scatter', async () => {
  // The offsets add up to 3, so their average is 1, and the backend time is 1000 + 1.
  expect(await measure([-1, 2, 2])).toEqual({ syncedAtLocalMs: 1000, backendMs: 1001, backendTimeOffsetMs: 1 });
  // The local clock alternates between 1000 and 1003. The middle, 1001.5, is expected as 1002,
  // which is just what the backend answers, so no offset is left.
  expect(await measure([2, 2, 2], [1000, 1003])).toMatchObject({ syncedAtLocalMs: 1002, backendTimeOffsetMs: 0 });
  // One sample far from the others must fail the whole measurement, not pull the average to 2000.
  await expect(measure([0, 0, 6000])).rejects.toThrow('max variance exceeded');
});

// White space around the number is accepted. A 204 is refused although its body is a good number,
// and so is a 0, which parses but is no time.
test.each([
  [200, ' 1700000000000\n', 1_700_000_000_000],
  [204, '1700000000000', '[server time] bad response code: 204'],
  [200, '0', '[server time] bad response: 0'],
  [200, 'abc', '[server time] bad response: abc'],
  [200, '', '[server time] bad response: '],
])('a server time with status %i and body "%s" reads %s', async (status, body, expected) => {
  const answer = { status, text: async () => body } as Response;
  const fetch = vi.spyOn(deviceHttp.current, 'fetch').mockResolvedValue(answer);
  // A failure becomes its message, so that one column of the table can hold either a time or an
  // error.
  const read = fetchBackendTime().catch((error: Error) => error.message);
  expect(await read).toBe(expected);
  expect(fetch.mock.calls[0]?.[0]).toMatch(/^https:\/\/cloud\..+\/r\/servertime$/);
});

test('the backend clock is read at the first heartbeat, every minute from then on, and after a sign-out', async () => {
  // Each read fails, so what is counted below are attempts: a failed one also starts the minute's
  // wait.
  vi.spyOn(deviceHttp.current, 'fetch').mockRejectedValue(new Error('offline'));
  const store = startFrameStore({ heartbeat: heartbeatReducer, driverBackendTime: driverBackendTimeReducer });
  const syncs = () => store.actions.filter(({ type }) => type === 'DRIVER_SYNC_BACKEND_CLOCK').length;
  const startMs = Date.now();
  await setNowAndHeartbeat(store, startMs);
  await setNowAndHeartbeat(store, startMs + 59_000);
  expect(syncs()).toBe(1);
  await setNowAndHeartbeat(store, startMs + 61_000);
  expect(syncs()).toBe(2);
  store.dispatch(globalResetStateOnSignout({}));
  // Only a second after the last attempt; the sign-out has ended the wait.
  await setNowAndHeartbeat(store, startMs + 62_000);
  expect(syncs()).toBe(3);
});

test('the backend clock is read as soon as the network is back, unless it was just read', async () => {
  const fetch = vi.spyOn(deviceHttp.current, 'fetch').mockRejectedValue(new Error('offline'));
  const store = startFrameStore({ heartbeat: heartbeatReducer, driverBackendTime: driverBackendTimeReducer });
  const startMs = Date.now();
  const report = (afterMs: number, isInternetReachable: boolean) => {
    const action = globalGotNetInfo({ connectionType: 'wifi', isInternetReachable });
    // The action is stamped by hand, so that it lies at the chosen distance from the heartbeat and
    // not at the moment the test runs.
    store.dispatch({ ...action, meta: { happenedAtMs: startMs + afterMs, happenedAtDeviceMs: startMs + afterMs } });
    return tick();
  };
  const syncs = () => store.actions.filter(({ type }) => type === 'DRIVER_SYNC_BACKEND_CLOCK').length;
  await setNowAndHeartbeat(store, startMs);
  await report(20_000, false);
  expect(syncs()).toBe(1);
  // From here on reads succeed. The report at 40 s thus comes 20 s after a good read and starts
  // none, whereas the one at 20 s followed a failed read.
  fetch.mockImplementation(async () => ({ status: 200, text: async () => `${Date.now()}` }) as Response);
  await report(20_000, true);
  expect(syncs()).toBe(2);
  await report(40_000, true);
  expect(syncs()).toBe(2);
});

test('when the device clock is set back, the synced time goes on as before', async () => {
  const features = { ...initialDriverFeaturesState, localOverrides: { useSyncedClockInDriverApp: true } };
  // The attempt time is set to noon beforehand, so that the heartbeat a second later isn't yet due
  // to start a sync of its own.
  const store = startFrameStore(
    { heartbeat: heartbeatReducer, driverBackendTime: driverBackendTimeReducer },
    { driverFeatures: features, driverBackendTime: { ...initialDriverBackendTimeState, syncedAtLocalMs: NOON_MS } },
  );
  const sync = { syncedAtLocalMs: NOON_MS, backendMs: NOON_MS + 500, backendTimeOffsetMs: 500 };
  store.dispatch(driverUpdateSyncedBackendClock(sync));
  await setNowAndHeartbeat(store, NOON_MS + 1000);
  expect(selectDriverSyncedNowMs(store.getState())).toBe(NOON_MS + 1500);

  const hourMs = 3_600_000;
  // This has to come before the first heartbeat with the new device time. It moves the heartbeat
  // back by an hour and the offset forward by as much, so their sum stays.
  store.dispatch(globalDeviceClockSet(-hourMs));
  await setNowAndHeartbeat(store, NOON_MS + 2000 - hourMs);
  // The device shows noon + 2000 ms - 1 h, the offset is now 500 ms + 1 h: together noon + 2500
  // ms.
  expect(selectDriverSyncedNowMs(store.getState())).toBe(NOON_MS + 2500);
  expect(store.getState().driverBackendTime.backendTimeOffsetMs).toBe(500 + hourMs);
});

describe('at noon the phone’s clock was two hours fast, and a change was made at two; at the next start the clock', () => {
  const hourMs = 3_600_000;
  // The phone showed two when the backend said noon, hence the offset of minus two hours. The last
  // change is kept in synced time, at two.
  const stored = {
    syncedAtLocalMs: NOON_MS + 2 * hourMs,
    backendMs: NOON_MS,
    backendTimeOffsetMs: -2 * hourMs,
    lastChangeMs: NOON_MS + 2 * hourMs,
  };
  const emptyBatteryMs = Date.UTC(2020, 0);

  // The columns are the hours past noon that the phone shows, what differs in the stored state,
  // and the hours past noon that the app should tell. Showing five, 5 - 2 = 3 is later than the
  // change and holds. Showing three, 3 - 2 = 1 would lie before the change at two, so the offset
  // is given up.
  test.each([
    ['shows five: it is three', 5, {}, 3],
    ['shows three: it was put right, or the change would lie ahead', 3, {}, 3],
    ['shows one: it was put right, since one is after noon', 1, {}, 1],
    ['begins anew with an empty battery: the change tells the time', (emptyBatteryMs - NOON_MS) / hourMs, {}, 2],
    [
      'begins anew after days out of reach: the change tells the time',
      (emptyBatteryMs - NOON_MS) / hourMs,
      { lastChangeMs: NOON_MS + 72 * hourMs },
      72,
    ],
    ['begins anew, and the disk has lost the change', (emptyBatteryMs - NOON_MS) / hourMs, { lastChangeMs: 'x' }, 0],
  ])('%s', (_, deviceHours, damage, hours) => {
    const store = startFrameStore({ driverBackendTime: driverBackendTimeReducer });
    const atMs = NOON_MS + deviceHours * hourMs;
    const loaded = globalLoaded({ driverBackendTime: { ...stored, ...damage } });
    store.dispatch({ ...loaded, meta: { happenedAtMs: atMs, happenedAtDeviceMs: atMs } });
    const { backendTimeOffsetMs = 0 } = store.getState().driverBackendTime;
    // Device time plus the offset after loading is the time told, here in hours past noon.
    expect(deviceHours + backendTimeOffsetMs / hourMs).toBe(hours);
    // The measurement's device time must fit the new start as well, or the corrected offset
    // wouldn't be used.
    expect(shouldUseSyncedClock(atMs, selectDriverBackendTimeSyncedAtLocalMs(store.getState()) ?? 0)).toBe(true);
  });
});

test('other apps follow the device clock', () => {
  deviceIdentity.replace(makeIdentity({ bundleId: 'com.korvane.admin' }));
  // The synced clock starts over under the new identity.
  resetSyncedClockState();
  setNow(NOON_MS + 999);
  expect(now()).toBe(NOON_MS + 999);
  const { getState } = startFrameStore({}, { heartbeat: NOON_MS + 999 });
  // The selector floors to whole seconds, so the 999 ms are gone, while `now()` above keeps them.
  expect(selectGlobalNowMsWithSecondsPrecision(getState())).toBe(NOON_MS);
});

test.each(['America/Chicago', 'Asia/Kolkata', 'America/St_Johns'])(
  'in %s the current day starts at the midnight of the phone, from its first minute on',
  async (zone) => {
    // The zone must be set before midnight is computed below, since `new Date` with separate parts
    // reads local time.
    vi.stubEnv('TZ', zone);
    onTestFinished(() => void vi.unstubAllEnvs());
    const store = startFrameStore({ heartbeat: heartbeatReducer });
    const midnightMs = new Date(2024, 2, 12).getTime();
    // In Kolkata midnight is 18:30 UTC, and the full UTC hour before it is 23:30 of the day
    // before. Minutes 0 and 29 fall into that half hour, where a day taken from the hour would be
    // the wrong one.
    for (const minutes of [0, 29, 5 * 60]) {
      await setNowAndHeartbeat(store, midnightMs + minutes * 60_000);
      expect(selectGlobalStartOfCurrentDayMs(store.getState())).toBe(midnightMs);
    }
    await advanceNowAndHeartbeat(store, 1000);
    expect(selectGlobalHeartbeat(store.getState())).toBe(midnightMs + 5 * 3_600_000 + 1000);
  },
);

// The offsets lie on both sides of the limit: 10,000 counts as a jump, 9999 doesn't, and -10,000
// shows that the direction makes no difference.
test.each([
  ['a jump from the same source', 'local', 10_000, ['JUMPED_TOO_MUCH']],
  ['another source a little apart', 'backend', 9999, ['SOURCE_CHANGED']],
  ['another source far apart', 'backend', -10_000, ['SOURCE_CHANGED', 'JUMPED_TOO_MUCH']],
  ['nothing new', 'local', 0, []],
] as const)('the clock log tells of %s', async (_, source, offsetMs, told) => {
  const store = startFrameStore(
    { driverSyncedClockLogger: driverSyncedClockLoggerReducer },
    { driverSyncedClockLogger: initialDriverSyncedClockLoggerState },
  );
  const reading = { localNowMs: 5, syncedNowMs: 5, sourceNowMs: 5, ageOfSyncedClockMs: 0, source: 'local' } as const;
  store.dispatch(driverLogAboutSyncedClock(reading));
  store.dispatch(driverLogAboutSyncedClock({ ...reading, source, syncedNowMs: 5 + offsetMs }));
  // The first two actions are the readings themselves, as the first has none to be compared with.
  // The pattern cuts up to the last `AND_`, which leaves `JUMPED_TOO_MUCH` of the longer type.
  const changes = store.actions.slice(2).map(({ type }) => type.replace(/^DRIVER_LOG_SYNCED_CLOCK_(.*AND_)?/, ''));
  expect(changes).toEqual(told);
});
