/*
 * Keeps the day that the hours pages share and moves the driver to a page that shows it. An action
 * that carries a date has it stored first; two of the three actions then also leave work to do,
 * either a navigation action or a command that picks the roadside report by a Canadian feature
 * flag. Signing out drops the date, and an unrelated action gets the same state object back.
 */
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { makeCommand, withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { CivilDate } from '#core/time/civil_date.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import {
  driverNavToHosDailyLogPageDate,
  driverNavToHosDotInspectionPageDate,
  driverSetHosLogSelectedDate,
} from '#driver/hos/days/log_date_nav_bar_actions.ts';
import type { DriverHosLogDateNavBarState } from '#driver/hos/days/log_date_nav_bar_state.ts';
import { driverInitialHosLogDateNavBarState } from '#driver/hos/days/log_date_nav_bar_state.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { driverHosFetchCanadaHosReport } from '#driver/roadside_inspection/canada_report/canada_hos_report_actions.ts';
import {
  navigateToDriverHosDailyLogPage,
  navigateToDriverHosDotInspectionCanadaPage,
  navigateToDriverHosDotInspectionPage,
} from '#navigation/navigate_to_driver_actions.ts';

export function driverHosLogDateNavBarReducer(
  state: DriverHosLogDateNavBarState,
  action: Action,
): ReducerResult<DriverHosLogDateNavBarState> {
  if (globalResetStateOnSignout.guard(action)) return driverInitialHosLogDateNavBarState;
  if (driverSetHosLogSelectedDate.guard(action)) return withSelectedDate(state, action.payload);
  if (driverNavToHosDailyLogPageDate.guard(action)) {
    return withActions(withSelectedDate(state, action.payload), navigateToDriverHosDailyLogPage());
  }
  if (driverNavToHosDotInspectionPageDate.guard(action)) {
    return withSilentSideEffect(withSelectedDate(state, action.payload), openInspectionReportCommand);
  }
  return state;
}

/**
 * An equal date returns the old state object, even if the action brings a new `CivilDate`
 * instance, so picking the same day twice changes nothing for code that compares by reference.
 * Undefined clears the choice.
 */
function withSelectedDate(
  state: DriverHosLogDateNavBarState,
  selectedDate: CivilDate | undefined,
): DriverHosLogDateNavBarState {
  return deepEquals(state.selectedDate, selectedDate) ? state : { selectedDate };
}

/**
 * The choice of page needs a command because the flag lies outside this reducer's own slice;
 * `getState` gives the whole state.
 */
const openInspectionReportCommand = makeCommand(
  'driverHosLogDateNavBarReducer.driverNavToHosDotInspectionPageDate',
  async (getState, dispatch) => {
    if (selectDriverHosFeatureCanadaEldEnabled(getState())) {
      // The report is requested before the page opens, and nothing here waits for it.
      dispatch(driverHosFetchCanadaHosReport());
      dispatch(navigateToDriverHosDotInspectionCanadaPage());
    } else {
      dispatch(navigateToDriverHosDotInspectionPage());
    }
  },
);
