import {
  driverSyncBackendClock,
  driverUpdateSyncedBackendClock,
} from '#connection/backend_time/backend_time_actions.ts';
import { driverFetchAndCalculateBackendTimeOffsetMsCommand } from '#connection/backend_time/backend_time_commands.ts';
import type {
  BackendTimeSync,
  DriverBackendTimeState,
  KeptBackendTime,
} from '#connection/backend_time/backend_time_state.ts';
import { initialDriverBackendTimeState } from '#connection/backend_time/backend_time_state.ts';
import { globalGotNetInfo } from '#connection/network_state/global_net_info_actions.ts';
import { globalEnqueuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { makeCommand, withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { setSyncedClockState } from '#core/time/synced_clock.ts';
import { hasBegunAnew } from '#core/time/synced_clock_rules.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { globalDeviceClockSet, globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isFiniteNumber, isRecord } from '#frame/persistence/restored_values.ts';

const SYNC_INTERVAL_MS = MILLISECONDS_IN_MINUTE;
/** A gateway's clock dates changes too, and may differ from the backend's by as much as this. */
const PUT_RIGHT_BY_MS = 10 * MILLISECONDS_IN_MINUTE;

/** Every app measures the backend's clock. `now()` follows it in the driver's, and where the app's record says so. */
export function driverBackendTimeReducer(
  state: DriverBackendTimeState,
  action: Action,
): ReducerResult<DriverBackendTimeState> {
  if (globalResetStateOnSignout.guard(action)) {
    const { lastChangeMs } = state;
    // The next user's changes have to come after the last change, too.
    return lastChangeMs === undefined ? initialDriverBackendTimeState : { lastChangeMs };
  }
  if (globalLoaded.guard(action)) {
    const stored = restoreSync(action.payload.driverBackendTime, action.meta.happenedAtDeviceMs);
    if (!stored || state.backendMs !== undefined) return state;
    const { syncedAtLocalMs: _, ...kept } = stored;
    return withSilentSideEffect({ ...state, ...kept }, tellSyncedClock(stored));
  }
  if (globalHeartbeat.guard(action)) {
    const { syncedAtLocalMs } = state;
    const isDue = !syncedAtLocalMs || action.payload - syncedAtLocalMs >= SYNC_INTERVAL_MS;
    return isDue ? withActions(state, driverSyncBackendClock()) : state;
  }
  if (globalGotNetInfo.guard(action)) {
    const { isUnanswered, syncedAtLocalMs: askedAtMs = 0 } = state;
    const isBack = isUnanswered && action.payload.isInternetReachable !== false;
    // After an empty battery the clock may be far behind. Whoever enters something before the next attempt is due would
    // date it hours ago.
    return isBack && action.meta.happenedAtDeviceMs - askedAtMs >= MILLISECONDS_IN_SECOND
      ? withActions(state, driverSyncBackendClock())
      : state;
  }
  if (globalDeviceClockSet.guard(action)) {
    const moved = moveSync(action.payload, state);
    const { backendTimeOffsetMs } = moved;
    return withSilentSideEffect(
      { ...state, backendTimeOffsetMs, isSetByHand: isSetByHand(action.payload, state) },
      tellSyncedClock(moved),
    );
  }
  if (driverSyncBackendClock.guard(action)) {
    return withSilentSideEffect(
      { ...state, syncedAtLocalMs: action.meta.happenedAtDeviceMs, isUnanswered: true },
      driverFetchAndCalculateBackendTimeOffsetMsCommand,
    );
  }
  if (driverUpdateSyncedBackendClock.guard(action)) {
    const { backendMs, backendTimeOffsetMs, answeredAtMs = state.answeredAtMs } = action.payload;
    // A change that was made later than now was dated by a clock that was wrong.
    const lastChangeMs = state.lastChangeMs && Math.min(state.lastChangeMs, backendMs ?? Infinity);
    return withSilentSideEffect(
      { ...state, backendMs, backendTimeOffsetMs, answeredAtMs, lastChangeMs, isUnanswered: false, isSetByHand: false },
      tellSyncedClock(action.payload),
    );
  }
  if (globalEnqueuePendingAction.guard(action)) {
    return { ...state, lastChangeMs: action.meta.happenedAtMs };
  }
  return state;
}

/**
 * Takes the stored measurement, unless the present would then be earlier than the time that the backend last told, or
 * than the last change. If the device's own clock is later than the told time, somebody has put it right since, and it
 * holds by itself. Otherwise, as after an empty battery, the time goes on from the latest that is known: what comes now
 * comes after all that was before.
 */
function restoreSync(stored: unknown, deviceMs: number): KeptBackendTime | undefined {
  if (!isRecord(stored)) return undefined;
  const { syncedAtLocalMs, backendMs, backendTimeOffsetMs, answeredAtMs, lastChangeMs } = stored;
  if (!isFiniteNumber(syncedAtLocalMs) || !isFiniteNumber(backendMs) || !isFiniteNumber(backendTimeOffsetMs))
    return undefined;
  const kept = {
    syncedAtLocalMs,
    backendMs,
    backendTimeOffsetMs,
    answeredAtMs: isFiniteNumber(answeredAtMs) ? answeredAtMs : undefined,
    lastChangeMs: isFiniteNumber(lastChangeMs) ? lastChangeMs : undefined,
  };
  const reachedMs = Math.max(backendMs, kept.lastChangeMs ?? 0);
  const missingMs = reachedMs - (deviceMs + backendTimeOffsetMs);
  if (missingMs <= 0) return kept;
  const isPutRight = missingMs > PUT_RIGHT_BY_MS && deviceMs >= backendMs;
  return isPutRight
    ? { ...kept, syncedAtLocalMs: backendMs, backendTimeOffsetMs: 0 }
    : { ...kept, syncedAtLocalMs: deviceMs, backendMs: reachedMs, backendTimeOffsetMs: reachedMs - deviceMs };
}

/**
 * Whether somebody has put the device's clock right after an empty battery, in one step or in several: a date, then a
 * time. Until then the app may only have known that it was later than the last change.
 */
function isSetByHand(jumpMs: number, state: DriverBackendTimeState): boolean {
  return state.isSetByHand || (hasBegunAnew(state.backendTimeOffsetMs ?? 0) && hasBegunAnew(jumpMs));
}

/** The last measurement in the new device time, so that the synced time doesn't jump along. */
function moveSync(jumpMs: number, state: DriverBackendTimeState): BackendTimeSync {
  const { backendMs, backendTimeOffsetMs } = state;
  if (backendMs === undefined || backendTimeOffsetMs === undefined) {
    return { syncedAtLocalMs: undefined, backendMs, backendTimeOffsetMs };
  }
  if (isSetByHand(jumpMs, state)) return { syncedAtLocalMs: backendMs, backendMs, backendTimeOffsetMs: 0 };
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
