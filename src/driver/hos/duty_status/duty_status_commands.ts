/** Commands that send the driver's changes of duty status. The slice holds the changes already when these run. */
import type { Action } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { dutyStatusIdToBackendProtoId } from '#design_system/duty_status/duty_status_entries.ts';
import { selectDriverCurrentAppId } from '#driver/auth/driver_current_app_selectors.ts';
import { driverVgDirectConnectionRunOfflineAutodutyAfterDutyStatusChange } from '#driver/gateway_link/driver_vg_direct_connection_actions.ts';
import { driverHosKeepChartCertified } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { describeSignedDay } from '#driver/hos/chart_changes/signed_day_commands.ts';
import { selectDriverHosChartDetailForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosIsSubmittedForSelectedChart } from '#driver/hos/charts/selected_chart_selectors.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import type { DutyStatusRangeEdit } from '#driver/hos/duty_status/duty_status_types.ts';
import { isChoiceOfPresentStatus } from '#driver/hos/duty_status/status_choice_selectors.ts';
import { driverHosDutyStatusChangeComponentReset } from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import {
  makeSetDutyStatusVariables,
  selectDriverHosDutyStatusChangeComponentNewlyCreatedLog,
} from '#driver/hos/duty_status_change/new_log_selectors.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { driverHosShowOperatingZoneChangedPrompt } from '#driver/hos/prompts/operating_zone_actions.ts';
import { enqueueHosMutation } from '#driver/hos_state/driver_hos_eld_actions.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';

/** What is sent is what was recorded, whichever page, prompt or command has made it. */
export function driverCreateSetCurrentDutyStatusCommand(action: Action<HosLog>): Command {
  return makeCommand('driverCreateSetCurrentDutyStatusCommand', async (getState, dispatch) => {
    const state = getState();
    const { driverId, orgId, groupId } = action.payload;
    if (!driverId || !orgId || !groupId)
      throw new Error('driverCreateSetCurrentDutyStatusCommand mutation variables unexpectedly undefined');
    const variables = makeSetDutyStatusVariables(
      { ...action.payload, driverId, orgId, groupId },
      selectDriverHosCurrentDutyStatusId(state),
      selectDriverCurrentAppId(state),
    );
    dispatch(enqueueHosMutation(action, { mutation: 'BrixDriverHosSetCurrentDutyStatus', variables }));
    dispatch(driverHosShowOperatingZoneChangedPrompt());
    dispatch(driverVgDirectConnectionRunOfflineAutodutyAfterDutyStatusChange());
  });
}

export function driverCreateSetDutyStatusForTimeRangeCommand(action: Action<DutyStatusRangeEdit>): Command {
  return makeCommand('driverCreateSetDutyStatusForTimeRangeCommand', async (getState, dispatch) => {
    const state = getState();
    const { driverId, groupId, orgId, dutyStatus, createdAtMs, startMs, endMs, annotation, manualLocation } =
      action.payload;
    if (isChoiceOfPresentStatus(state, action.payload)) {
      // The new status goes on, without the remark that the driver may have left in the duty-status page.
      dispatch(driverHosDutyStatusChangeComponentReset());
      const log = selectDriverHosDutyStatusChangeComponentNewlyCreatedLog(getState());
      if (log) dispatch(driverSetCurrentDutyStatus({ ...log, dutyStatus, logAtMs: endMs }));
    }
    const input = {
      driverID: driverId,
      groupID: groupId,
      orgID: orgId,
      dutyStatus: dutyStatusIdToBackendProtoId(dutyStatus),
      createdAtMs,
      startMs,
      endMs,
      annotation,
      mobileAppID: selectDriverCurrentAppId(state) ?? 0,
      manualLocation,
    };
    dispatch(enqueueHosMutation(action, { mutation: 'BrixDriverHosSetDutyStatusForTimeRange', variables: { input } }));
    dispatch(driverHosShowOperatingZoneChangedPrompt());
  });
}

/**
 * An edit takes the certification from its day, and the driver who edits a certified one has agreed to give it again.
 * `former` is the slice before the edit.
 */
export function driverRecertifyHosChartCommand(
  { payload: { orgId, driverId } }: Action<DutyStatusRangeEdit>,
  former: DriverHosEldState,
): Command {
  return makeCommand('driverRecertifyHosChartCommand', async (getState, dispatch) => {
    const state = getState();
    const chart = selectDriverHosChartDetailForSelectedChartDate(state);
    if (!chart || !selectDriverHosIsSubmittedForSelectedChart({ ...state, driverHosEld: former })) return;
    const chartData = describeSignedDay(state, driverId, chart);
    const recertification = driverHosKeepChartCertified({ driverId, dayStartMs: chart.startMs, chartData });
    dispatch(recertification);
    const variables = { orgId, driverId, charts: [{ dayStartMs: chart.startMs, timezone: chart.timezone }] };
    dispatch(enqueueHosMutation(recertification, { mutation: 'BrixDriverBatchCertifyHosCharts', variables }));
  });
}
