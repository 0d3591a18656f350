/**
 * The query window is the history that the app downloads and the engine judges; the displayed range is the part of it
 * that the pages list. Both end now, unless the driver has paged back to older logs.
 */

import { createSelector } from '#core/store/selectors.ts';
import { startOfDayMs } from '#core/time/date_time.ts';
import { floorHours, floorMinutes, floorSeconds } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import {
  selectDriverHosMaxDisplayedChartDays,
  selectDriverHosNumFetchedHosChartDaysForEldCalculations,
} from '#driver/hos/days/chart_day_count_selectors.ts';
import { selectDriverHosEldQueryWindowEndMs } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectDriverCanHandleSixMonthsOfCarrierEdits } from '#frame/feature_flags/driver_features_selectors.ts';

/**
 * `durationMs` repeats `endMs - startMs`. The selectors below keep the three in step by deriving
 * each start from an end and this same duration.
 */
export interface QueryWindow extends TimeRange {
  readonly durationMs: number;
}

/**
 * The parameters stand in the order in which the selectors list their inputs: the end first, then
 * the duration. Both are plain numbers, so the compiler would not notice a swap.
 */
const startOfWindow = (endMs: number, durationMs: number) => endMs - durationMs;
const makeWindow = (startMs: number, endMs: number, durationMs: number): QueryWindow => ({
  startMs,
  durationMs,
  endMs,
});

/**
 * The stored end counts only while the six-month feature is on; otherwise the window ends now,
 * even if an end is stored. The test is for null, so a stored 0 would still be taken as an end.
 */
export const selectDriverHosQueryWindowEndMsWithSecondsPrecision = createSelector(
  'selectDriverHosQueryWindowEndMsWithSecondsPrecision',
  selectDriverHosEldQueryWindowEndMs,
  selectGlobalNowMsWithSecondsPrecision,
  selectDriverCanHandleSixMonthsOfCarrierEdits,
  (storedEndMs, nowMs, hasSixMonths) => (hasSixMonths && storedEndMs != null ? floorSeconds(storedEndMs) : nowMs),
);

/**
 * Flooring holds the value still for a minute while the clock runs on: 12:34:05 and 12:34:56 both
 * give 12:34:00. What is built on it therefore has no new input in between.
 */
export const selectDriverHosQueryWindowEndMsWithMinutesPrecision = createSelector(
  'selectDriverHosQueryWindowEndMsWithMinutesPrecision',
  selectDriverHosQueryWindowEndMsWithSecondsPrecision,
  floorMinutes,
);

/**
 * The coarsest step before the start of the day is taken, so that one is worked out at most once
 * an hour as the clock runs.
 */
export const selectDriverHosQueryWindowEndMsWithHoursPrecision = createSelector(
  'selectDriverHosQueryWindowEndMsWithHoursPrecision',
  selectDriverHosQueryWindowEndMsWithSecondsPrecision,
  floorHours,
);

/** In the phone's own zone: the driver's is not known before the first download, which needs this window. */
export const selectDriverHosStartOfDayForQueryWindowEndMs = createSelector(
  'selectDriverHosStartOfDayForQueryWindowEndMs',
  selectDriverHosQueryWindowEndMsWithHoursPrecision,
  (endMs) => startOfDayMs(endMs),
);

/**
 * One day more than the number of charts: 8 charts give 9 × 24 hours, or 777,600,000 ms.
 */
export const selectDriverHosQueryWindowDurationMs = createSelector(
  'selectDriverHosQueryWindowDurationMs',
  selectDriverHosNumFetchedHosChartDaysForEldCalculations,
  (days) => (days + 1) * MILLISECONDS_IN_DAY,
);

/**
 * The start follows the end, so paging back moves the whole window and leaves its length alone.
 */
export const selectDriverHosQueryWindowStartMsWithSecondsPrecision = createSelector(
  'selectDriverHosQueryWindowStartMsWithSecondsPrecision',
  selectDriverHosQueryWindowEndMsWithSecondsPrecision,
  selectDriverHosQueryWindowDurationMs,
  startOfWindow,
);

/**
 * Only the end needs flooring: the duration is a whole number of days, so the start falls on a
 * full minute too.
 */
export const selectDriverHosQueryWindowStartMsWithMinutesPrecision = createSelector(
  'selectDriverHosQueryWindowStartMsWithMinutesPrecision',
  selectDriverHosQueryWindowEndMsWithMinutesPrecision,
  selectDriverHosQueryWindowDurationMs,
  startOfWindow,
);

/**
 * Subtracts from the end that is already rounded to its day, so both ends move together and the
 * window keeps its length.
 */
export const selectDriverHosStartOfDayForQueryWindowStartMs = createSelector(
  'selectDriverHosStartOfDayForQueryWindowStartMs',
  selectDriverHosStartOfDayForQueryWindowEndMs,
  selectDriverHosQueryWindowDurationMs,
  startOfWindow,
);

/**
 * `makeWindow` takes start, end and duration by position, so the inputs must keep this order.
 */
export const selectDriverHosQueryWindowWithSecondsPrecision = createSelector(
  'selectDriverHosQueryWindowWithSecondsPrecision',
  selectDriverHosQueryWindowStartMsWithSecondsPrecision,
  selectDriverHosQueryWindowEndMsWithSecondsPrecision,
  selectDriverHosQueryWindowDurationMs,
  makeWindow,
);

/**
 * Same shape as the window above, but a new record is due only when the minute changes, not the
 * second.
 */
export const selectDriverHosQueryWindowWithMinutesPrecision = createSelector(
  'selectDriverHosQueryWindowWithMinutesPrecision',
  selectDriverHosQueryWindowStartMsWithMinutesPrecision,
  selectDriverHosQueryWindowEndMsWithMinutesPrecision,
  selectDriverHosQueryWindowDurationMs,
  makeWindow,
);

/** For the live query, which is opened afresh whenever its variables change: this one changes once a day. */
export const selectDriverHosQueryWindowRoundedToStartOfDay = createSelector(
  'selectDriverHosQueryWindowRoundedToStartOfDay',
  selectDriverHosStartOfDayForQueryWindowStartMs,
  selectDriverHosStartOfDayForQueryWindowEndMs,
  selectDriverHosQueryWindowDurationMs,
  makeWindow,
);

/**
 * Passes the end of the query window through unchanged, so the list and the downloaded history
 * stop at the same minute.
 */
export const selectDriverHosDisplayedEndMsWithMinutePrecision = createSelector(
  'selectDriverHosDisplayedEndMsWithMinutePrecision',
  selectDriverHosQueryWindowEndMsWithMinutesPrecision,
  (endMs) => endMs,
);

/**
 * No extra day is added here, unlike in the query window: 8 displayed days are 192 hours.
 */
export const selectDriverHosDisplayedDurationMs = createSelector(
  'selectDriverHosDisplayedDurationMs',
  selectDriverHosMaxDisplayedChartDays,
  (days) => days * MILLISECONDS_IN_DAY,
);

/**
 * Counted back from the shared end by the displayed duration, not from the start of the query
 * window.
 */
export const selectDriverHosDisplayedStartMsWithMinutePrecision = createSelector(
  'selectDriverHosDisplayedStartMsWithMinutePrecision',
  selectDriverHosDisplayedEndMsWithMinutePrecision,
  selectDriverHosDisplayedDurationMs,
  startOfWindow,
);
