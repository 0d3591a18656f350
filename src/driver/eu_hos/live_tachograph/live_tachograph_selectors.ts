/** What the viewed driver's tachograph records. */

import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { ifViewed } from '#driver/current_drivers/viewed_driver_results.ts';
import { selectDriverTachographNowMs, selectIsAnswerOfThatTime } from '#driver/eu_hos/tachograph_silence_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

/**
 * Three answers are kept apart: undefined, where this type is used with it, means that nothing is
 * known yet; assigned false means that there is no device; and assigned true carries the state.
 * The duration can still be missing when no state change has been recorded.
 */
export type LiveTachographStatus =
  | { readonly assigned: false }
  | { readonly assigned: true; readonly currentState: string; readonly durationInCurrentState?: number | undefined };

/**
 * False also for an undefined status and for a driver without a device, so callers needn't check
 * those first.
 */
export function isDriving(status: LiveTachographStatus | undefined): boolean {
  return Boolean(status?.assigned && status.currentState === 'DRIVING');
}

export const selectDriverLiveTachographData = createSelector(
  'selectDriverLiveTachographData',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixDriverLiveTachograph,
);

/**
 * A reload that still holds an earlier value doesn't count as loading, so data on screen isn't
 * replaced by a loading view.
 */
export const selectDriverLiveTachographIsLoading = createSelector(
  'selectDriverLiveTachographIsLoading',
  selectDriverLiveTachographData,
  (data) => data?.state === 'loading' && !data.value,
);

/**
 * The subscription's answer may belong to another driver than the one now viewed, so it goes
 * through ifViewed with the current id. The status, the weekly counts and the shift time below
 * build on this selector and not on the raw data.
 */
const selectTachographDriver = createSelector(
  'selectDriverLiveTachographDriver',
  selectDriverLiveTachographData,
  selectDriverCurrentDriverId,
  (data, driverId) => ifViewed(data?.value?.driver, driverId),
);

/**
 * A null from the answer becomes undefined, which leaves one empty value for the selectors below
 * to handle.
 */
export const selectDriverLiveTachographDriverState = createSelector(
  'selectDriverLiveTachographDriverState',
  selectTachographDriver,
  (driver) => driver?.tachographLiveDriverState?.driverState ?? undefined,
);

/**
 * The duration is clamped at zero: with the clock at 12:00:00 and a change at 12:00:20 the
 * difference is -20 seconds, and 0 is returned. A lastStateChangeAt of 0 gives undefined, as
 * counting from it would yield decades.
 */
export const selectDriverLiveTachographStatus = createSelector(
  'selectDriverLiveTachographStatus',
  selectDriverLiveTachographDriverState,
  selectDriverTachographNowMs,
  (live, nowMs): LiveTachographStatus | undefined => {
    if (!live) return undefined;
    // This has to follow the check for a missing state, or a driver whose data hasn't come would
    // be shown as having no device.
    if (!live.currentDeviceId) return { assigned: false };
    // The clock here stands on the last whole minute, and so before a change that has just been made.
    const durationInCurrentState = live.lastStateChangeAt > 0 ? Math.max(0, nowMs - live.lastStateChangeAt) : undefined;
    return { assigned: true, currentState: live.currentState, durationInCurrentState };
  },
);

/**
 * A missing weekly state reads as 0, the same as a week without extended drives.
 */
export const selectDriverNumExtendedDriveTimeTaken = createSelector(
  'selectDriverNumExtendedDriveTimeTaken',
  selectTachographDriver,
  (driver) => driver?.tachographWeeklyLiveDriverState?.numExtendedDriveTimeTaken ?? 0,
);

/**
 * The field in the answer speaks of breaks where the selector speaks of rest. This too falls back
 * to 0.
 */
export const selectDriverNumReducedDailyRestTaken = createSelector(
  'selectDriverNumReducedDailyRestTaken',
  selectTachographDriver,
  (driver) => driver?.tachographWeeklyLiveDriverState?.numReducedDailyBreaksTaken ?? 0,
);

/**
 * Holds the points in time at which driving must stop, as against the lengths of time in the
 * durations selector below.
 */
export const selectDriverLiveTachographTimestampsState = createSelector(
  'selectDriverLiveTachographTimestampsState',
  selectGlobalSubscriptionState,
  selectDriverCurrentDriverId,
  selectIsAnswerOfThatTime('selectIsTimestampsAnswerOfThatTime', 'BrixDriverLiveTachographTimestamps'),
  (subscriptions, driverId, isOfThatTime) => {
    const { driver } = subscriptions.BrixDriverLiveTachographTimestamps?.value ?? {};
    // The closing "|| undefined" matters: a failed time check yields false, and in selectTimeLeft
    // a false would pass through "??" as if it were a time, hiding the durations.
    return (isOfThatTime && ifViewed(driver, driverId)?.tachographLiveDriverState?.driverState) || undefined;
  },
);

export const selectDriverLiveTachographDurationsState = createSelector(
  'selectDriverLiveTachographDurationsState',
  selectGlobalSubscriptionState,
  selectDriverCurrentDriverId,
  selectIsAnswerOfThatTime('selectIsDurationsAnswerOfThatTime', 'BrixDriverLiveTachographDurations'),
  (subscriptions, driverId, isOfThatTime) => {
    // Before the first answer there is no value, and the empty object lets the destructuring go
    // through with an undefined driver.
    const { driver } = subscriptions.BrixDriverLiveTachographDurations?.value ?? {};
    return (isOfThatTime && ifViewed(driver, driverId)?.tachographLiveDriverState?.driverState) || undefined;
  },
);

/**
 * The time left counts down while the driver drives, and else stands still. Until the one query has answered, the
 * other's last answer serves.
 */
function selectTimeLeft(
  name: string,
  deadline: 'drivingBreakAt' | 'dailyDriveTimeExhaustedAt',
  duration: 'timeUntilBreak' | 'remainingDailyDriveTime',
) {
  return createSelector(
    name,
    selectDriverTachographNowMs,
    selectDriverLiveTachographStatus,
    selectDriverLiveTachographTimestampsState,
    selectDriverLiveTachographDurationsState,
    (nowMs, status, timestamps, durations) => {
      // Without a status it can't be told whether the time is running or standing, so neither
      // answer is used.
      if (!status) return undefined;
      // With a deadline at 14:30 and the clock at 13:00 this is 5400000, one and a half hours. It
      // isn't clamped, so a passed deadline gives a negative time and the overrun can be shown.
      const runningMs = timestamps && timestamps[deadline] - nowMs;
      const standingMs = durations?.[duration];
      // The two sides differ just in which answer comes first. While driving, a deadline one hour
      // ahead beats a stored duration of two hours; at rest the two hours win. "??" and not "||"
      // is needed, because 0 is a real answer and must not fall through to the other query.
      return isDriving(status) ? (runningMs ?? standingMs) : (standingMs ?? runningMs);
    },
  );
}

export const selectDriverLiveTachographTimeUntilBreak = selectTimeLeft(
  'selectDriverLiveTachographTimeUntilBreak',
  'drivingBreakAt',
  'timeUntilBreak',
);
export const selectDriverLiveTachographRemainingDailyDrive = selectTimeLeft(
  'selectDriverLiveTachographRemainingDailyDrive',
  'dailyDriveTimeExhaustedAt',
  'remainingDailyDriveTime',
);

/**
 * No recorded start gives 0 and not undefined, as the gauge needs a number. A start slightly ahead
 * of the clock is also held at 0.
 */
export const selectDriverLiveTachographTotalShiftTime = createSelector(
  'selectDriverLiveTachographTotalShiftTime',
  selectDriverTachographNowMs,
  selectDriverLiveTachographDriverState,
  (nowMs, live) => (live?.shiftStartedAt ? Math.max(0, nowMs - live.shiftStartedAt) : 0),
);
