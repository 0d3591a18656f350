/** The hours of the days before the inspected one, and what they leave of the cycle. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectDriverHosChartTimeForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosChartDetailForSelectedChartRecap } from '#driver/hos/charts/selected_chart_selectors.ts';
import { selectDriverHosMinDisplayedChartDays } from '#driver/hos/days/chart_day_count_selectors.ts';
import { getDurationString } from '#localization/hos_duration_texts.ts';

export interface RecapDay {
  /** "10/24" */
  readonly date: string;
  /**
   * In milliseconds, one day's share, not a running total.
   */
  readonly cycleUsedDurationMs: number;
}

/**
 * A day ready for display: the duration is already localized text, so sums must be taken from
 * RecapDay.
 */
export interface RecapDayRow {
  readonly date: string;
  readonly duration: string;
}

/** The day before the selected one comes first. */
export const selectDriverHosChartDetailTimeWorkedPerDayForPastNDays = createSelector(
  'selectDriverHosChartDetailTimeWorkedPerDayForPastNDays',
  selectDriverHosChartDetailForSelectedChartRecap,
  (recap): readonly number[] => recap?.TimeWorkedPerDayForPastNDays ?? EMPTY_ARRAY,
);

/**
 * The inspected day takes one of the displayed days, hence one fewer here. With 8 displayed days
 * and 10/25 inspected, index 0 gives 10/24 and index 6 gives 10/18. Slicing and mapping build a
 * new array at each run, so the deep comparison is what keeps the old result, and with it whatever
 * depends on it, when the values are the same.
 */
export const selectDriverHosDotInspectionRecapDays = createSelector(
  'selectDriverHosDotInspectionRecapDays',
  selectDriverHosChartDetailTimeWorkedPerDayForPastNDays,
  selectDriverHosChartTimeForSelectedChartDate,
  selectDriverHosMinDisplayedChartDays,
  (workedMs, day, shownDays): readonly RecapDay[] =>
    day
      ? workedMs.slice(0, shownDays - 1).map((cycleUsedDurationMs, index) => ({
          date: day.civilDate.addDays(-1 - index).format('MM/DD'),
          cycleUsedDurationMs,
        }))
      : EMPTY_ARRAY,
  { outputsAreEqual: deepEquals },
);

/**
 * Kept apart from the days themselves, so that the sum below works on numbers and not on formatted
 * text.
 */
export const selectDriverHosDotInspectionRecapDayChildren = createSelector(
  'selectDriverHosDotInspectionRecapDayChildren',
  selectDriverHosDotInspectionRecapDays,
  (days): readonly RecapDayRow[] =>
    days.map(({ date, cycleUsedDurationMs }) => ({ date, duration: getDurationString(cycleUsedDurationMs) })),
);

/**
 * Adds up just the days listed in the recap, so the total agrees with the rows above it. The
 * inspected day is not in it, and an empty recap gives 0.
 */
export const selectDriverHosDotInspectionTimeLastNDays = createSelector(
  'selectDriverHosDotInspectionTimeLastNDays',
  selectDriverHosDotInspectionRecapDays,
  (days) => days.reduce((totalMs, day) => totalMs + day.cycleUsedDurationMs, 0),
);

/**
 * Zero stands both for a used-up cycle and for a recap that isn't there; a reader of this value
 * can't tell the two apart.
 */
export const selectDriverHosDotInspectionTimeLeftToday = createSelector(
  'selectDriverHosDotInspectionTimeLeftToday',
  selectDriverHosChartDetailForSelectedChartRecap,
  (recap) => recap?.TotalDurationAvailableInThisCycle ?? 0,
);

/**
 * Belongs to the inspected day, which the sum of the earlier days leaves out. It is 0 while there
 * is no recap.
 */
export const selectDriverHosDotInspectionTimeWorkedToday = createSelector(
  'selectDriverHosDotInspectionTimeWorkedToday',
  selectDriverHosChartDetailForSelectedChartRecap,
  (recap) => recap?.DurationWorkedToday ?? 0,
);

/** A work shift may have begun the day before (SOR/2005-313, s. 13). */
export const selectDriverHosDotInspectionTimeWorkedInShift = createSelector(
  'selectDriverHosDotInspectionTimeWorkedInShift',
  selectDriverHosChartDetailForSelectedChartRecap,
  (recap) => recap?.DurationWorkedInThisShift ?? 0,
);
