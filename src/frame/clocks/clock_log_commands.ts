/*
 * Runs once the logger's reducer has stored a new reading, so the store already holds the pair to
 * compare. Source and offset are checked separately: one comparison may send both actions, one or
 * none.
 */
import { makeCommand } from '#core/store/commands.ts';
import type { SyncedClockReading } from '#core/time/synced_clock_rules.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import {
  driverLogSyncedClockSourceChanged,
  driverLogSyncedClockSourceChangedAndJumpedTooMuch,
} from '#frame/clocks/clock_log_actions.ts';
import {
  selectDriverSyncedClockLastLoggedClock,
  selectDriverSyncedClockPrevLoggedClock,
} from '#frame/clocks/clock_log_selectors.ts';

/**
 * The limit itself counts: a shift of 10,000 ms is a jump, one of 9999 ms isn't.
 */
export const MIN_CLOCK_JUMP_LOG_THRESHOLD_MS = 10 * MILLISECONDS_IN_SECOND;

/** Compares the last two logged readings and reports what changed between them. */
export const driverLogAboutSyncedClockCommand = makeCommand(
  'driverLogAboutSyncedClockCommand',
  async (getState, dispatch) => {
    const newClock = selectDriverSyncedClockLastLoggedClock(getState());
    const oldClock = selectDriverSyncedClockPrevLoggedClock(getState());
    // The first reading put into an empty log has no former one.
    if (!newClock || !oldClock) return;
    if (newClock.source !== oldClock.source) dispatch(driverLogSyncedClockSourceChanged({ oldClock, newClock }));
    if (Math.abs(offsetOf(newClock) - offsetOf(oldClock)) >= MIN_CLOCK_JUMP_LOG_THRESHOLD_MS) {
      dispatch(driverLogSyncedClockSourceChangedAndJumpedTooMuch({ oldClock, newClock }));
    }
  },
);

/**
 * Comparing offsets instead of times leaves out the minutes between two readings.
 */
function offsetOf({ syncedNowMs, localNowMs }: SyncedClockReading): number {
  return syncedNowMs - localNowMs;
}
