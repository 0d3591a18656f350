// What half a year of stored logs adds to a second in which they don't change.

import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import type { Store } from '#core/store/store.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { keyValueStorage } from '#device/storage/key_value_storage.ts';
import { makeFakeClock } from '#device/testing/fake_clock.ts';
import { makeFakeStorage } from '#device/testing/fake_storage.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { makeEldStateWithLogs } from '#driver/hos_state/driver_hos_eld_state.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { heartbeatReducer } from '#frame/clocks/heartbeat_reducer.ts';
import { BatchedAsyncStorage, batchedStorage } from '#frame/persistence/batched_storage_commands.ts';
import { globalToggle } from '#frame/toggles/toggles_actions.ts';
import { togglesReducer } from '#frame/toggles/toggles_reducer.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { startFrameStore } from '#test/screens/frame_store.ts';
import { median } from './timing.ts';

export const name = 'persistence';

const DAYS = 184;
const LOGS_A_DAY = 14;
const HEARTBEATS = 2000;
const RUNS = 15;
const START_MS = 1_700_000_000_000;

function makeLog(day: number, i: number): HosLog {
  return {
    driverId: 1,
    logAtMs: START_MS + day * MILLISECONDS_IN_DAY + i * MILLISECONDS_IN_HOUR,
    dutyStatus: i % 2 ? DutyStatusId.Driving : DutyStatusId.OnDuty,
    annotation: 'Pre-trip inspection',
    vehicleId: 212,
    id: day * LOGS_A_DAY + i,
    locCity: 'Reno',
    locState: 'NV',
    locLat: 39.5296,
    locLng: -119.8138,
    odometerMeters: 1_000_000 + i,
  };
}

/**
 * Yields 184 * 14 = 2,576 logs, with `n` as the running number from which day and place are
 * derived. For n = 30 the day is 2 and the place 2, and `makeLog` turns them back into the id 30,
 * so no id occurs twice. The logs of a day lie an hour apart, at most 13 hours after its start,
 * and so never reach into the next day.
 */
const halfAYear = Array.from({ length: DAYS * LOGS_A_DAY }, (_, n) =>
  makeLog(Math.floor(n / LOGS_A_DAY), n % LOGS_A_DAY),
);

/** A store that saves into a storage of its own. */
async function startStore(state: Partial<RootState>): Promise<{ store: Store; storage: BatchedAsyncStorage }> {
  const storage = new BatchedAsyncStorage();
  // `batchedStorage` is shared by the whole module graph. Each store is started with its own
  // storage in place, and the former one is put back before returning, so the empty and the full
  // store don't write into the same one.
  const restoreStorage = batchedStorage.replace(storage);
  const reducers = { heartbeat: heartbeatReducer, toggles: togglesReducer };
  const store = startFrameStore(reducers, { persistence: 'loaded', ...state });
  // The value is ignored. The await only holds back the first heartbeat until the storage has
  // answered a read.
  await storage.getItem('anything');
  store.dispatch(globalHeartbeat(START_MS));
  restoreStorage();
  return { store, storage };
}

/**
 * Times 2,000 heartbeats on one store. The store's own storage must be in place while they run,
 * since `startStore` has already taken it out again.
 */
async function millisecondsOfHeartbeats({ store, storage }: Awaited<ReturnType<typeof startStore>>): Promise<number> {
  const restoreStorage = batchedStorage.replace(storage);
  const start = performance.now();
  for (let i = 0; i < HEARTBEATS; i += 1) {
    // The time moves on by a millisecond with each turn, so the heartbeat carries a new value
    // while the logs stay as they are.
    store.dispatch(globalHeartbeat(START_MS + i));
    // What the saves leave for promise turns belongs to the heartbeat.
    await Promise.resolve();
  }
  // Read before the storage is put back, so that the swap isn't part of the figure.
  const elapsed = performance.now() - start;
  restoreStorage();
  return elapsed;
}

/**
 * Counts the calls of `JSON.stringify` by standing in for it while `work` runs. `work` must be
 * synchronous: the real function returns as soon as `work` does, and a call in a later promise
 * turn would go uncounted.
 */
function countSerialised(work: () => void): number {
  const { stringify } = JSON;
  let count = 0;
  JSON.stringify = ((value: unknown) => {
    count += 1;
    return stringify(value);
  }) as typeof stringify;
  work();
  JSON.stringify = stringify;
  return count;
}

export async function run() {
  // Clock and storage are replaced before any store starts, and put back only after the last
  // dispatch, so that nothing here depends on the real time or the real storage.
  const restores = [deviceClock.replace(makeFakeClock(START_MS)), keyValueStorage.replace(makeFakeStorage())];
  const empty = await startStore({});
  const { driverHosEld } = defaultReduxState;
  const full = await startStore({
    driverHosEld: { ...driverHosEld, stateByDriverId: { 1: makeEldStateWithLogs(1, halfAYear) } },
  });
  const times = { empty: [] as number[], full: [] as number[] };
  // The stores take turns, so a slow spell of the machine falls on both, and the medians drop
  // single outliers.
  for (let i = 0; i < RUNS; i += 1) {
    times.empty.push(await millisecondsOfHeartbeats(empty));
    times.full.push(await millisecondsOfHeartbeats(full));
  }
  // This comes after the timed runs, so the counting wrapper doesn't slow them. The toggle changes
  // a slice other than that of the logs. Over both dispatches one call is within the limit, and a
  // second one, such as for the unchanged logs, would exceed it.
  const serialised = countSerialised(() => {
    full.store.dispatch(globalToggle('isDebuggingPerf'));
    full.store.dispatch(globalHeartbeat(START_MS));
  });
  for (const restore of restores) restore();
  return [
    {
      figure: 'a heartbeat with half a year of logs in the store, against one without',
      value: median(times.full) / median(times.empty),
      limit: 1.5,
    },
    { figure: 'slices that are serialised after a change of one', value: serialised, limit: 1 },
  ];
}
