/*
 * Logs the synced clock at a steady pace, in a loop through the store. A heartbeat that finds the
 * log due starts a command, which reads the clock and dispatches the reading. That action comes
 * back here, moves the last reading to the previous place and starts the comparison.
 */
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { makeCommand, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { driverLogAboutSyncedClock } from '#frame/clocks/clock_log_actions.ts';
import { driverLogAboutSyncedClockCommand } from '#frame/clocks/clock_log_commands.ts';
import type { DriverSyncedClockLoggerState } from '#frame/clocks/clock_log_state.ts';
import { initialDriverSyncedClockLoggerState } from '#frame/clocks/clock_log_state.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { selectDriverSyncedClock } from '#frame/clocks/heartbeat_selectors.ts';

export const DRIVER_SYNCED_CLOCK_LOG_CADENCE = 10 * MILLISECONDS_IN_MINUTE;

/**
 * The reading needs other slices than the logger's own, so a command takes it from the whole
 * store.
 */
const logSyncedClockCommand = makeCommand('driverSyncedClockLoggerReducer', async (getState, dispatch) => {
  dispatch(driverLogAboutSyncedClock({ ...selectDriverSyncedClock(getState()) }));
});

export function driverSyncedClockLoggerReducer(
  state: DriverSyncedClockLoggerState,
  action: Action,
): ReducerResult<DriverSyncedClockLoggerState> {
  if (globalResetStateOnSignout.guard(action)) return initialDriverSyncedClockLoggerState;
  if (globalHeartbeat.guard(action)) {
    const { lastLoggedAtLocalMs } = state;
    // With no time kept, the first heartbeat is due at once; after that, 600,000 ms must have
    // passed.
    const isDue = !lastLoggedAtLocalMs || action.payload - lastLoggedAtLocalMs >= DRIVER_SYNCED_CLOCK_LOG_CADENCE;
    return isDue ? withSilentSideEffect(state, logSyncedClockCommand) : state;
  }
  if (driverLogAboutSyncedClock.guard(action)) {
    // The stamp is device time, since the heartbeat's payload, from which it is subtracted, is
    // device time too.
    const next = {
      lastLoggedAtLocalMs: action.meta.happenedAtDeviceMs,
      prevLoggedClock: state.lastLoggedClock,
      lastLoggedClock: action.payload,
    };
    return withSilentSideEffect(next, driverLogAboutSyncedClockCommand);
  }
  return state;
}
