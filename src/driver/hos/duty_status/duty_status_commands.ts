/** Send the driver's changes of duty status. The slice holds them already when these run. */
import type { Action } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { dutyStatusIdToBackendProtoId } from '#design_system/duty_status/duty_status_entries.ts';
import { selectDriverCurrentAppId } from '#driver/auth/driver_current_app_selectors.ts';
import { driverVgDirectConnectionRunOfflineAutodutyAfterDutyStatusChange } from '#driver/gateway_link/driver_vg_direct_connection_actions.ts';
import { driverHosCertifyAndSubmitCharts } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosChartDetailForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosIsSubmittedForSelectedChart } from '#driver/hos/charts/selected_chart_selectors.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import type { DutyStatusRangeEdit } from '#driver/hos/duty_status/duty_status_types.ts';
import { driverHosDutyStatusChangeComponentReset } from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import {
  selectDriverHosDutyStatusChangeComponentNewlyCreatedLog,
  selectDriverHosDutyStatusChangeComponentSetDutyStatusMutationVariables,
} from '#driver/hos/duty_status_change/new_log_selectors.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { shouldRevertToOriginalDutyStatus } from '#driver/hos/logs/log_range_edit.ts';
import { driverHosShowOperatingZoneChangedPrompt } from '#driver/hos/prompts/operating_zone_actions.ts';
import { enqueueHosMutation } from '#driver/hos_state/driver_hos_eld_actions.ts';
import {
  selectDriverHosSettingsDayStartHour,
  selectDriverHosSettingsTimezone,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';

/** Reads the change from the page's slice, not from the action: the page is reset only after this has run. */
export function driverCreateSetCurrentDutyStatusCommand(action: Action<HosLog>): Command {
  return makeCommand('driverCreateSetCurrentDutyStatusCommand', async (getState, dispatch) => {
    const entered = selectDriverHosDutyStatusChangeComponentSetDutyStatusMutationVariables(getState());
    if (!entered) throw new Error('driverCreateSetCurrentDutyStatusCommand mutation variables unexpectedly undefined');
    // An edit up to now ends up to a minute ago. Dated otherwise than here, it would come back beside the phone's own log.
    const variables = { input: { ...entered.input, createdAtMs: action.payload.logAtMs } };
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
    const endsInThePast = shouldRevertToOriginalDutyStatus({
      endMs,
      timezone: selectDriverHosSettingsTimezone(state),
      hosDayStartHour: selectDriverHosSettingsDayStartHour(state),
      nowMs: selectGlobalNowMsWithSecondsPrecision(state),
    });
    if (!endsInThePast) {
      // The new status goes on. What the driver once left in the duty-status page would be sent in its place.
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

/** The backend takes the certification from a day that is edited; the driver who edits it has agreed to give it again. */
export function driverRecertifyHosChartCommand(action: Action<DutyStatusRangeEdit>): Command {
  return makeCommand('driverRecertifyHosChartCommand', async (getState, dispatch) => {
    const state = getState();
    const chart =
      selectDriverHosIsSubmittedForSelectedChart(state) && selectDriverHosChartDetailForSelectedChartDate(state);
    if (!chart) return;
    const { orgId, driverId } = action.payload;
    const variables = { orgId, driverId, charts: [{ dayStartMs: chart.startMs, timezone: chart.timezone }] };
    // Done again over a download that has only the edit, the edit itself would leave the day uncertified.
    const certification = driverHosCertifyAndSubmitCharts({
      driverId,
      dayStartMsList: [chart.startMs],
      chartData: [{ chart }],
    });
    dispatch(enqueueHosMutation(certification, { mutation: 'BrixDriverBatchCertifyHosCharts', variables }));
  });
}
