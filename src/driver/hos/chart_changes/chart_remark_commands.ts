/** What the driver adds to the selected day beside its logs: remarks, and in Canada the option of additional hours. */

import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import type { driverOnPressDeleteRemark } from '#driver/hos/chart_changes/chart_change_actions.ts';
import {
  driverHosCreateChartAdditionalHoursOption,
  driverHosCreateChartRemark,
  driverHosDeleteChartRemark,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import type { ChartChange } from '#driver/hos/chart_changes/chart_change_types.ts';
import { requireSelectedChart } from '#driver/hos/chart_changes/chart_sync_commands.ts';
import { makeRemarkId } from '#driver/hos/chart_changes/remark_id.ts';
import { selectDriverHosChartDetailForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import {
  selectDriverHosAddRemarkPageRemark,
  selectDriverHosAddRemarkPageTimeMs,
} from '#driver/hos/daily_log/remark_form_selectors.ts';
import type { AdditionalHoursOption } from '#driver/hos/days/hos_chart_types.ts';
import { globalClearForm } from '#frame/forms/forms_actions.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

export const driverOnPressAddRemarkSaveCommand = makeCommand(
  'driverOnPressAddRemarkSaveCommand',
  async (getState, dispatch) => {
    // Day, time and notes are read from one snapshot, so they belong together.
    const state = getState();
    const change = describeSelectedDay(state);
    const timeMs = selectDriverHosAddRemarkPageTimeMs(state);
    const notes = selectDriverHosAddRemarkPageRemark(state);
    // The marker of an untouched field must not reach the record, nor the queue, which a refused change would block.
    if (change && timeMs !== cleanFormValue && notes !== cleanFormValue) {
      // The id is made once, before the dispatch, so every repeat of this action carries the same
      // id. That is what withChartRemark compares to keep a remark from entering a chart twice.
      const { dayStartMs, driverId, chartData } = change;
      dispatch(
        driverHosCreateChartRemark({ dayStartMs, remarkId: makeRemarkId(), timeMs, notes, driverId, chartData }),
      );
    }
    // The form is cleared and the page closed even when nothing was saved, so an untouched form
    // simply leads back.
    dispatch(globalClearForm('driverAddRemark'));
    dispatch(popNavigationCallback());
  },
);

/**
 * Nothing is deleted here at once: the command only raises a prompt, and the deletion hangs on its
 * danger button.
 */
export function driverOnPressDeleteRemarkCommand(action: ReturnType<typeof driverOnPressDeleteRemark>): Command<void> {
  return makeCommand('driverOnPressDeleteRemarkCommand', async (getState, dispatch) => {
    const { driverId, remarkId } = action.payload;
    // The chart is read before the prompt opens and kept by the callback, so a confirmation
    // deletes from the day that was selected when the driver pressed, even if the selection has
    // changed since. Without a selected chart this throws, and no prompt appears.
    const chart = requireSelectedChart(getState());
    const deleteRemark = () =>
      dispatch(driverHosDeleteChartRemark({ driverId, remarkId, dayStartMs: chart.startMs, chartData: { chart } }));
    // The cancel button has no handler of its own, so pressing it runs no deletion.
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        dismissOnPressMask: true,
        title: { id: 'hos-message-deleteRemarkConfirm' },
        buttons: [
          { label: { id: 'reusable-prompt-deleteRemark' }, color: 'danger', onPress: deleteRemark },
          { label: { id: 'reusable-verb-cancel' } },
        ],
      }),
    );
  });
}

/**
 * The option is compared with the one on the selected chart first. Choosing the option that the
 * day already has dispatches no change and just closes the page; a different one goes out with the
 * day's start and chart.
 */
export function driverOnPressAddAdditionalHoursOptionSaveCommand(
  additionalHoursOption: AdditionalHoursOption,
): Command<void> {
  return makeCommand('driverOnPressAddAdditionalHoursOptionSaveCommand', async (getState, dispatch) => {
    const change = describeSelectedDay(getState());
    // A choice that changes nothing would take the certification from the day.
    if (change && change.chartData.chart.additionalHoursOption !== additionalHoursOption) {
      const { dayStartMs, driverId, chartData } = change;
      dispatch(driverHosCreateChartAdditionalHoursOption({ dayStartMs, additionalHoursOption, driverId, chartData }));
    }
    dispatch(popNavigationCallback());
  });
}

/**
 * Undefined means that there is no selected chart or no current driver, and both save commands
 * then skip their change, whereas the delete command throws without a chart. The driver is tested
 * against undefined, so an id of 0 would still count.
 */
function describeSelectedDay(state: RootState): ChartChange | undefined {
  const chart = selectDriverHosChartDetailForSelectedChartDate(state);
  const driverId = selectDriverCurrentDriverId(state);
  return chart && driverId !== undefined ? { dayStartMs: chart.startMs, driverId, chartData: { chart } } : undefined;
}
