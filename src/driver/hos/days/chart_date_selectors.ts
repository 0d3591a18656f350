/**
 * Which of the driver's days is today, which one the pages show, and which one the list ends with.
 *
 * Today is read from the minute, not the hour: in Newfoundland a day begins at half past a whole hour of UTC.
 */

import { selectDriverAllDriverIds } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import type { CivilDate } from '#core/time/civil_date.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectDriverHosEldCurrentStateResultForTimeMsForCurrentDriver } from '#driver/hos/calculations/driver_hos_eld_calculations_selectors.ts';
import { getHosDayCivilDate } from '#driver/hos/days/hos_day.ts';
import { selectDriverHosDisplayedEndMsWithMinutePrecision } from '#driver/hos/days/query_window_selectors.ts';
import {
  selectDriverHosDayStartHourForNewMaterializedChartFragmentByDriverId,
  selectDriverHosSettingsDayStartHour,
  selectDriverHosSettingsTimezone,
  selectDriverHosTimezoneForNewMaterializedChartFragmentByDriverId,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';
import {
  selectGlobalNowMsWithMinutesPrecision,
  selectGlobalNowMsWithSecondsPrecision,
} from '#frame/clocks/heartbeat_selectors.ts';

function dateOfHosDay(timeMs: number, timezone: string | undefined, dayStartHour = 0): CivilDate | undefined {
  return timezone ? getHosDayCivilDate(timezone, timeMs, dayStartHour) : undefined;
}

export const selectDriverHosTodayChartCivilDate = createSelector(
  'selectDriverHosTodayChartCivilDate',
  selectGlobalNowMsWithMinutesPrecision,
  selectDriverHosSettingsTimezone,
  selectDriverHosSettingsDayStartHour,
  dateOfHosDay,
  { outputsAreEqual: deepEquals },
);

/** The day that was today for the engine when it last judged the hours. */
export const selectDriverHosLastCalculatedCivilDate = createSelector(
  'selectDriverHosLastCalculatedCivilDate',
  selectDriverHosEldCurrentStateResultForTimeMsForCurrentDriver,
  selectDriverHosSettingsTimezone,
  selectDriverHosSettingsDayStartHour,
  (resultMs, timezone, dayStartHour) => (resultMs ? dateOfHosDay(resultMs, timezone, dayStartHour) : undefined),
);

/** Co-drivers may keep their logs in different zones. */
export const selectDriverHosTodayChartCivilDateByDriverId = createSelector(
  'selectDriverHosTodayChartCivilDateByDriverId',
  selectGlobalNowMsWithMinutesPrecision,
  selectDriverAllDriverIds,
  selectDriverHosTimezoneForNewMaterializedChartFragmentByDriverId,
  selectDriverHosDayStartHourForNewMaterializedChartFragmentByDriverId,
  (nowMs, driverIds, timezones, dayStartHours): Readonly<Record<number, CivilDate>> =>
    Object.fromEntries(
      driverIds.flatMap((id) => {
        const today = dateOfHosDay(nowMs, timezones[id], dayStartHours[id]);
        return today ? [[id, today]] : [];
      }),
    ),
  { outputsAreEqual: deepEquals },
);

export const selectDriverHosDisplayedEndMsCivilDate = createSelector(
  'selectDriverHosDisplayedEndMsCivilDate',
  selectDriverHosDisplayedEndMsWithMinutePrecision,
  selectDriverHosSettingsTimezone,
  selectDriverHosSettingsDayStartHour,
  dateOfHosDay,
  { outputsAreEqual: deepEquals },
);

export const selectDriverHosLogSelectedDate = createSelector(
  'selectDriverHosLogSelectedDate',
  selectState,
  (state) => state.driverHosLogDateNavBar.selectedDate,
);

export const selectDriverHosLogSelectedDateStartMs = createSelector(
  'selectDriverHosLogSelectedDateStartMs',
  selectDriverHosLogSelectedDate,
  selectDriverHosSettingsTimezone,
  selectDriverHosSettingsDayStartHour,
  (date, timezone, dayStartHour) => date?.dayStartMs(timezone, dayStartHour),
);

export const selectDriverHosChartIsViewingChartForToday = createSelector(
  'selectDriverHosChartIsViewingChartForToday',
  selectDriverHosLogSelectedDate,
  selectDriverHosTodayChartCivilDate,
  (selected, today) => Boolean(today && selected?.equals(today)),
);

const nowIfToday = (nowMs: number, isToday: boolean) => (isToday ? nowMs : undefined);

/** Undefined for an earlier day, so that a page which shows one doesn't follow the clock. */
export const selectDriverNowMsWithSecondsPrecisionForSelectedDateOrUndefinedIfSelectedDateIsNotToday = createSelector(
  'selectDriverNowMsWithSecondsPrecisionForSelectedDateOrUndefinedIfSelectedDateIsNotToday',
  selectGlobalNowMsWithSecondsPrecision,
  selectDriverHosChartIsViewingChartForToday,
  nowIfToday,
);

export const selectDriverNowMsWithMinutesPrecisionForSelectedDateOrUndefinedIfSelectedDateIsNotToday = createSelector(
  'selectDriverNowMsWithMinutesPrecisionForSelectedDateOrUndefinedIfSelectedDateIsNotToday',
  selectGlobalNowMsWithMinutesPrecision,
  selectDriverHosChartIsViewingChartForToday,
  nowIfToday,
);

export const selectDriverHosTimezoneForSelectedChartDate = createSelector(
  'selectDriverHosTimezoneForSelectedChartDate',
  selectDriverHosSettingsTimezone,
  (timezone) => timezone,
);

export const selectDriverHosDayStartHourForSelectedChartDate = createSelector(
  'selectDriverHosDayStartHourForSelectedChartDate',
  selectDriverHosSettingsDayStartHour,
  (dayStartHour) => dayStartHour,
);
