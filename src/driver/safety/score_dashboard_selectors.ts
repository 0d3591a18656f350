/*
 * Derives what the score dashboard shows from the page's state, the clock and the live query
 * results. The tab and the custom range give the period's start and end, and these give its
 * length. The safety and eco-driving selectors turn the subscriptions' entries into either figures
 * or a loading state.
 */
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { addCalendarDays, startOfDayMs, startOfNextDayMs } from '#core/time/date_time.ts';
import { ifViewed } from '#driver/current_drivers/viewed_driver_results.ts';
import type { DriverSafetyScore, EcoDrivingScoreData } from '#driver/safety/safety_score_types.ts';
import {
  getEcoDrivingGradesFromSubscription,
  getEcoDrivingScoresFromSubscription,
} from '#driver/safety/score_figures.ts';
import {
  selectGlobalNowMsWithMinutesPrecision,
  selectGlobalStartOfCurrentDayMs,
} from '#frame/clocks/heartbeat_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

const selectDashboard = createSelector(
  'selectDriverScoreDashboardPage',
  selectState,
  (state) => state.driverScoreDashboardPage,
);

export const selectDriverScoreDashboardActiveDateTab = createSelector(
  'selectDriverScoreDashboardActiveDateTab',
  selectDashboard,
  ({ activeDateTab }) => activeDateTab,
);

export const selectDriverScoreDashboardEcoDrivingDisplayType = createSelector(
  'selectDriverScoreDashboardEcoDrivingDisplayType',
  selectDashboard,
  ({ ecoDrivingDisplayType }) => ecoDrivingDisplayType,
);

/** How many whole days of the period lie before today. */
const formerDays = { '7d': 7, '30d': 30, custom: 7 } as const;

/**
 * Custom dates count only on the `custom` tab, and until they are set the start is that of `7d`.
 * Today comes on top of the former days, so `7d` covers eight calendar days.
 */
export const selectDriverScoreDashboardStartDateMs = createSelector(
  'selectDriverScoreDashboardStartDateMs',
  selectDashboard,
  selectGlobalStartOfCurrentDayMs,
  ({ activeDateTab, startDateMs }, todayMs) =>
    (activeDateTab === 'custom' ? startDateMs : undefined) ??
    startOfDayMs(addCalendarDays(todayMs, -formerDays[activeDateTab])),
);

/**
 * Without a custom end the period runs to the last millisecond of today, so its end normally lies
 * ahead of the clock.
 */
export const selectDriverScoreDashboardEndDateMs = createSelector(
  'selectDriverScoreDashboardEndDateMs',
  selectDashboard,
  // Every zone's midnight falls on a whole minute.
  selectGlobalNowMsWithMinutesPrecision,
  ({ activeDateTab, endDateMs }, nowMs) =>
    (activeDateTab === 'custom' ? endDateMs : undefined) ?? startOfNextDayMs(nowMs) - 1,
);

/**
 * The end is the last millisecond of its day, so the length is one short of whole days: three days
 * of 24 hours give 259,199,999.
 */
export const selectDriverScoreDashboardDurationMs = createSelector(
  'selectDriverScoreDashboardDurationMs',
  selectDriverScoreDashboardStartDateMs,
  selectDriverScoreDashboardEndDateMs,
  (startMs, endMs) => endMs - startMs,
);

/** While another period loads, the former one's figures must not stand under its dates. */
export const selectDriverSafetyScore = createSelector(
  'selectDriverSafetyScore',
  selectGlobalSubscriptionState,
  selectDriverCurrentDriverId,
  ({ BrixDriverSafetyScore: entry }, driverId): DriverSafetyScore | 'loading' =>
    (entry?.state !== 'loading' && ifViewed(entry?.value?.currentDriver, driverId)) || 'loading',
);

/**
 * An entry in the `loading` state counts as absent even if it still holds a value, so figures of a
 * former period aren't shown as current.
 */
const selectEcoDrivingDriver = createSelector(
  'selectEcoDrivingDriver',
  selectGlobalSubscriptionState,
  ({ BrixDriverEcoDrivingScore: entry }) => (entry?.state === 'loading' ? undefined : entry?.value?.currentDriver),
);

export const selectDriverEcoDrivingScore = createSelector(
  'selectDriverEcoDrivingScore',
  selectEcoDrivingDriver,
  selectDriverScoreDashboardEcoDrivingDisplayType,
  (driver, type): EcoDrivingScoreData => {
    // Only a missing driver means loading. A driver without a group or without reports gets a
    // summary of dashes.
    if (!driver) return { type: 'loading' };
    const { group } = driver;
    // Grades and scores are fields of the same group, so toggling the display type just reads
    // other fields of one result.
    return type === 'grades'
      ? { type, data: getEcoDrivingGradesFromSubscription(group?.gradesLatest, group?.gradesPrevious) }
      : { type, data: getEcoDrivingScoresFromSubscription(group?.scoresLatest, group?.scoresPrevious) };
  },
);
