/** Which days an officer may see, and which instants belong to the one that he has chosen. */
import { createSelector } from '#core/store/selectors.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import {
  selectDriverHosChartIsViewingChartForToday,
  selectDriverHosLogSelectedDate,
  selectDriverHosTimezoneForSelectedChartDate,
  selectDriverHosTodayChartCivilDate,
} from '#driver/hos/days/chart_date_selectors.ts';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import {
  NumOfPastDaysForRoadsideInspectionCanada,
  NumOfPastDaysForRoadsideInspectionUnitedStates,
} from '#hos_rules/cycle_constants.ts';

export const selectDriverHosDotInspectionPageNumberOfPastDaysShown = createSelector(
  'selectDriverHosDotInspectionPageNumberOfPastDaysShown',
  selectDriverHosCurrentlyInCanada,
  (isInCanada) =>
    isInCanada ? NumOfPastDaysForRoadsideInspectionCanada : NumOfPastDaysForRoadsideInspectionUnitedStates,
);

export const selectDriverHosDotInspectionPageEndDate = createSelector(
  'selectDriverHosDotInspectionPageEndDate',
  selectDriverHosTodayChartCivilDate,
  (today) => today,
);

export const selectDriverHosDotInspectionPageStartDate = createSelector(
  'selectDriverHosDotInspectionPageStartDate',
  selectDriverHosDotInspectionPageEndDate,
  selectDriverHosDotInspectionPageNumberOfPastDaysShown,
  (endDate, pastDays) => endDate?.addDays(-pastDays),
);

/**
 * Events are listed by calendar day, whenever the driver's day begins. Where that is at noon, the morning's date is one
 * that the date bar doesn't reach yet: so the newest page has no end.
 */
export const selectDriverHosDotInspectionCalendarDay = createSelector(
  'selectDriverHosDotInspectionCalendarDay',
  selectDriverHosLogSelectedDate,
  selectDriverHosTimezoneForSelectedChartDate,
  selectDriverHosChartIsViewingChartForToday,
  (date, timezone, isToday): TimeRange | undefined =>
    date && timezone
      ? { startMs: date.dayStartMs(timezone), endMs: isToday ? Infinity : date.dayEndMs(timezone) }
      : undefined,
);

export const selectDriverHosDotInspectionIsSelectedDateShown = createSelector(
  'selectDriverHosDotInspectionIsSelectedDateShown',
  selectDriverHosLogSelectedDate,
  selectDriverHosDotInspectionPageStartDate,
  (selected, oldest) => Boolean(selected && oldest && selected.utcDateStartMs >= oldest.utcDateStartMs),
);
