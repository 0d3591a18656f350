/** The trailer and the shipping ids of a day. A team shares both, so today's can be set for everybody at once. */

import {
  selectDriverAllDriverIds,
  selectDriverCurrentDriverIsTeamDriving,
} from '#accounts/driver_current_drivers_selectors.ts';
import type { Action } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import type { CivilDate } from '#core/time/civil_date.ts';
import { joinArrayIntoShippingIds } from '#driver/carrier_assignments/shipping_ids.ts';
import { askWhetherToSetForTeam } from '#driver/current_drivers/set_for_team_actions.ts';
import {
  driverHosAddShippingDocsToTodaysChartForAllDrivers,
  driverHosAddTrailerToTodaysChartForAllDrivers,
  driverHosUpdateChartShippingDocs2,
  driverHosUpdateChartTrailer2,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import type { SelectedChartFieldEdit } from '#driver/hos/chart_changes/chart_change_types.ts';
import {
  selectDriverHosTodayChartCivilDate,
  selectDriverHosTodayChartCivilDateByDriverId,
} from '#driver/hos/days/chart_date_selectors.ts';

export function driverHosUpdateChartShippingDocsOrTrailerCommand(edit: SelectedChartFieldEdit): Command<void> {
  return makeCommand('driverHosUpdateChartShippingDocsOrTrailerCommand', async (getState, dispatch) => {
    const { type, newValue, driverId, chart } = edit;
    // An invalid edit, or one without a chart, ends here without a dispatch or an error.
    if (type === 'invalid' || !chart) return;
    const { civilDate } = chart;
    const isTrailer = type === 'trailer';
    // Serves two ways: called directly when there is nothing to ask, and handed to the question as
    // the answer for one driver. The value replaces the field, as `appendOnly` isn't set.
    const setForDriver = () =>
      dispatch(
        isTrailer
          ? driverHosUpdateChartTrailer2({ trailerName: newValue, driverId, civilDate })
          : driverHosUpdateChartShippingDocs2({ shippingDocs: newValue, driverId, civilDate }),
      );
    const setForAll = () =>
      dispatch(
        isTrailer
          ? driverHosAddTrailerToTodaysChartForAllDrivers({ newTrailerName: newValue })
          : driverHosAddShippingDocsToTodaysChartForAllDrivers({ newShippingDocs: [newValue] }),
      );

    const state = getState();
    // If today's chart has no date, the optional call gives undefined, which counts as not today,
    // and the edit is for the one driver.
    const isToday = selectDriverHosTodayChartCivilDate(state)?.equals(civilDate);
    // The question comes up only for today's chart of a driver in a team. An earlier day, or a
    // driver alone, is set straight away.
    if (!isToday || !selectDriverCurrentDriverIsTeamDriving(state)) return setForDriver();
    const titleId = isTrailer
      ? 'hosDailyLogPage-prompt-setTrailerForTeam'
      : 'hosDailyLogPage-prompt-setShippingIDForTeam';
    dispatch(askWhetherToSetForTeam(state, { titleId, driverId, setForAll, setForDriver, dismissOnPressMask: false }));
  });
}

/** The ids join those that each driver's chart has. */
export function driverCreateAddShippingDocsToTodaysChartForAllDriversCommand(newShippingDocs: readonly string[]) {
  // `appendOnly` makes the ids join the field: a chart with 'A, B' that is given 'C' ends with 'A,
  // B, C'. Without it the other drivers would lose the ids they had entered.
  return makeCommandForEachDriver('driverCreateAddShippingDocsToTodaysChartForAllDriversCommand', (day) =>
    driverHosUpdateChartShippingDocs2({
      shippingDocs: joinArrayIntoShippingIds(newShippingDocs),
      ...day,
      appendOnly: true,
    }),
  );
}

/**
 * No `appendOnly` here, so the new name takes the place of the trailer that each driver's chart
 * has.
 */
export function driverCreateAddTrailerToTodaysChartForAllDriversCommand(newTrailerName: string) {
  return makeCommandForEachDriver('driverCreateAddTrailerToTodaysChartForAllDriversCommand', (day) =>
    driverHosUpdateChartTrailer2({ trailerName: newTrailerName, ...day }),
  );
}

/**
 * The callers differ only in the action they build for a driver's day, so they pass that as
 * `changeToday`.
 */
function makeCommandForEachDriver(
  name: string,
  changeToday: (day: { readonly driverId: number; readonly civilDate: CivilDate }) => Action,
): Command<void> {
  return makeCommand(name, async (getState, dispatch) => {
    // Read once before the loop, so the drivers and their dates are those from before the first
    // dispatch.
    const state = getState();
    for (const driverId of selectDriverAllDriverIds(state)) {
      const civilDate = selectDriverHosTodayChartCivilDateByDriverId(state)[driverId];
      // The date is looked up for each driver, and one who has no chart date for today is skipped
      // while the others are still changed.
      if (civilDate) dispatch(changeToday({ driverId, civilDate }));
    }
  });
}
