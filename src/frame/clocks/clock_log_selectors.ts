/*
 * Gives access to the clock logger's slice. The comparison command takes the last two readings
 * from here, and the DevTools selectors turn the same readings into lines of text, so both rest on
 * the one slice selector at the top.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import type { SyncedClockReading } from '#core/time/synced_clock_rules.ts';
import { getSyncedClockInfoSubheaders } from '#core/time/synced_clock_rules.ts';

export const selectDriverSyncedClockLoggerState = createSelector(
  'selectDriverSyncedClockLoggerState',
  selectState,
  (state) => state.driverSyncedClockLogger,
);

export const selectDriverSyncedClockLastLoggedAtMs = createSelector(
  'selectDriverSyncedClockLastLoggedAtMs',
  selectDriverSyncedClockLoggerState,
  (logger) => logger.lastLoggedAtLocalMs,
);

export const selectDriverSyncedClockLastLoggedClock = createSelector(
  'selectDriverSyncedClockLastLoggedClock',
  selectDriverSyncedClockLoggerState,
  (logger) => logger.lastLoggedClock,
);

/**
 * Stays undefined until a second reading is logged: the first one moves an absent reading into
 * this place.
 */
export const selectDriverSyncedClockPrevLoggedClock = createSelector(
  'selectDriverSyncedClockPrevLoggedClock',
  selectDriverSyncedClockLoggerState,
  (logger) => logger.prevLoggedClock,
);

export const selectDriverLastLoggedSyncedClockDevToolsSubheaders = createSelector(
  'selectDriverLastLoggedSyncedClockDevToolsSubheaders',
  selectDriverSyncedClockLastLoggedClock,
  describeReading,
);

export const selectDriverPrevLoggedSyncedClockDevToolsSubheaders = createSelector(
  'selectDriverPrevLoggedSyncedClockDevToolsSubheaders',
  selectDriverSyncedClockPrevLoggedClock,
  describeReading,
);

/**
 * Being a function declaration it is hoisted, so the selectors above can already pass it. Without
 * a reading it gives null instead of an empty list.
 */
function describeReading(reading: SyncedClockReading | undefined): readonly string[] | null {
  return reading ? getSyncedClockInfoSubheaders(reading) : null;
}
