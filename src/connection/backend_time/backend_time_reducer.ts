import {
  driverSyncBackendClock,
  driverUpdateSyncedBackendClock,
} from '#connection/backend_time/backend_time_actions.ts';
import { driverFetchAndCalculateBackendTimeOffsetMsCommand } from '#connection/backend_time/backend_time_commands.ts';
import type { BackendTimeSync, DriverBackendTimeState } from '#connection/backend_time/backend_time_state.ts';
import { initialDriverBackendTimeState } from '#connection/backend_time/backend_time_state.ts';
import { restoreQueue } from '#connection/queues/restored_queues_producers.ts';
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { makeCommand, withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { setSyncedClockState } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { globalDeviceClockSet, globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isFiniteNumber, isRecord } from '#frame/persistence/restored_values.ts';

const SYNC_INTERVAL_MS = MILLISECONDS_IN_MINUTE;

/** Every app measures the backend's clock. `now()` follows it in the driver's, and where the app's record says so. */
export function driverBackendTimeReducer(
  state: DriverBackendTimeState,
  action: Action,
): ReducerResult<DriverBackendTimeState> {
  if (globalResetStateOnSignout.guard(action)) return initialDriverBackendTimeState;
  if (globalLoaded.guard(action)) {
    const stored = restoreSync(action.payload, action.meta.happenedAtDeviceMs);
    if (!stored || state.backendMs !== undefined) return state;
    const { backendMs, backendTimeOffsetMs, answeredAtMs } = stored;
    return withSilentSideEffect({ ...state, backendMs, backendTimeOffsetMs, answeredAtMs }, tellSyncedClock(stored));
  }
  if (globalHeartbeat.guard(action)) {
    const { syncedAtLocalMs } = state;
    const isDue = !syncedAtLocalMs || action.payload - syncedAtLocalMs >= SYNC_INTERVAL_MS;
    return isDue ? withActions(state, driverSyncBackendClock()) : state;
  }
  if (globalDeviceClockSet.guard(action)) {
    const moved = moveSync(action.payload, state);
    const { backendTimeOffsetMs } = moved;
    return withSilentSideEffect({ ...state, backendTimeOffsetMs }, tellSyncedClock(moved));
  }
  if (driverSyncBackendClock.guard(action)) {
    return withSilentSideEffect(
      { ...state, syncedAtLocalMs: action.meta.happenedAtDeviceMs },
      driverFetchAndCalculateBackendTimeOffsetMsCommand,
    );
  }
  if (driverUpdateSyncedBackendClock.guard(action)) {
    const { backendMs, backendTimeOffsetMs, answeredAtMs = state.answeredAtMs } = action.payload;
    return withSilentSideEffect(
      { ...state, backendMs, backendTimeOffsetMs, answeredAtMs },
      tellSyncedClock(action.payload),
    );
  }
  return state;
}

/**
 * Nothing where the device's clock has been set back since: somebody has put it right. But it was never earlier than when
 * the backend last told the time: a clock that says so began anew with an empty battery, and the time goes on from there, or
 * from the last change that waits: what comes now comes after it.
 */
function restoreSync(
  { driverBackendTime: stored, pendingActions }: Readonly<Record<string, unknown>>,
  deviceMs: number,
): BackendTimeSync | undefined {
  if (!isRecord(stored)) return undefined;
  const { syncedAtLocalMs, backendMs, backendTimeOffsetMs, answeredAtMs } = stored;
  if (!isFiniteNumber(syncedAtLocalMs) || !isFiniteNumber(backendMs) || !isFiniteNumber(backendTimeOffsetMs))
    return undefined;
  const answered = { backendMs, answeredAtMs: isFiniteNumber(answeredAtMs) ? answeredAtMs : undefined };
  const reachedMs = deviceMs < backendMs ? Math.max(backendMs, findLastChangeMs(pendingActions)) : undefined;
  const goesBack =
    deviceMs < syncedAtLocalMs || (reachedMs !== undefined && deviceMs + backendTimeOffsetMs < reachedMs);
  if (!goesBack) return { ...answered, syncedAtLocalMs, backendTimeOffsetMs };
  return reachedMs === undefined
    ? undefined
    : { ...answered, syncedAtLocalMs: deviceMs, backendTimeOffsetMs: reachedMs - deviceMs };
}

function findLastChangeMs(storedQueues: unknown): number {
  const queues = isRecord(storedQueues) ? Object.entries(storedQueues) : [];
  return queues
    .flatMap(([queueId, queue]) => restoreQueue(queueId, queue).sound)
    .map(({ triggeringSourceAction }) => triggeringSourceAction.meta.happenedAtMs)
    .filter(isFiniteNumber)
    .reduce((last, ms) => Math.max(last, ms), 0);
}

/** The last measurement in the new device time, so that the synced time doesn't jump along. */
function moveSync(jumpMs: number, { backendMs, backendTimeOffsetMs }: DriverBackendTimeState): BackendTimeSync {
  if (backendMs === undefined || backendTimeOffsetMs === undefined) {
    return { syncedAtLocalMs: undefined, backendMs, backendTimeOffsetMs };
  }
  // The slice's own `syncedAtLocalMs` may belong to a later attempt that failed.
  const measuredAtLocalMs = backendMs - backendTimeOffsetMs;
  return {
    syncedAtLocalMs: measuredAtLocalMs + jumpMs,
    backendMs,
    backendTimeOffsetMs: backendTimeOffsetMs - jumpMs,
  };
}

function tellSyncedClock(sync: BackendTimeSync) {
  return makeCommand('driverBackendTimeReducer.tellSyncedClock', async () => {
    setSyncedClockState('backendSyncedAtLocalMs', sync.syncedAtLocalMs);
    setSyncedClockState('backendTimeOffsetMs', sync.backendTimeOffsetMs);
    setSyncedClockState('backendMs', sync.backendMs);
  });
}
