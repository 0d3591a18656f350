/** Save on the edit page: the edit is checked, and then made. */

import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId, selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Dispatch } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { globalError } from '#core/store/global_actions.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { dutyStatusIdToDutyStatusEntry } from '#design_system/duty_status/duty_status_entries.ts';
import { listDrivingOfOthers } from '#driver/hos/carrier_edits/driving_of_others.ts';
import { selectDriverHosIsEditingCertifiedLogs } from '#driver/hos/charts/selected_chart_selectors.ts';
import { driverSetDutyStatusForTimeRange } from '#driver/hos/duty_status/duty_status_actions.ts';
import { selectDriverHosStatusesKeptByPicker } from '#driver/hos/duty_status/duty_status_picker_selectors.ts';
import type { DutyStatusRangeEdit } from '#driver/hos/duty_status/duty_status_types.ts';
import {
  isChoiceOfPresentStatus,
  selectDriverHosStatusesBarredNow,
} from '#driver/hos/duty_status/status_choice_selectors.ts';
import {
  selectDriverHosGraphEditConflictLogs,
  selectDriverHosGraphEditRange,
  selectDriverHosGraphEditRemarkRequired,
  selectDriverHosGraphEditVehicleName,
} from '#driver/hos/graph_edit/driver_hos_graph_edit_selectors.ts';
import { selectDriverHosGraphEditCurrentConflictLogs } from '#driver/hos/graph_edit/edit_preview_selectors.ts';
import { enqueueEditRefusalAlert } from '#driver/hos/graph_edit/edit_refusal_actions.ts';
import type { EditRefusalTexts } from '#driver/hos/graph_edit/graph_edit_constants.ts';
import { editRefusals } from '#driver/hos/graph_edit/graph_edit_constants.ts';
import { ELD_REMARK_MIN_LENGTH } from '#driver/hos/logs/remark_constants.ts';
import { selectDriverHosTeamDriverSwaps } from '#driver/hos/team_driving/team_driver_swap_selectors.ts';
import { overlapsWithPendingTeamDriverSwap } from '#driver/hos/team_driving/team_driving_segments.ts';
import { warnOfMissingVehicle } from '#driver/hos/vehicle_sessions/missing_vehicle_commands.ts';
import { selectDriverHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import {
  selectDriverHasDisallowEditDrivingHosLogsToPcYm,
  selectDriverHasEnableEditingPreviouslyUnassignedTime,
  selectDriverHasEnableTeamDriverSwaps,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { getValue } from '#frame/forms/form_values_selectors.ts';
import { selectGlobalForms } from '#frame/forms/forms_selectors.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { translate } from '#localization/translate.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

type CheckedEdit = Pick<DutyStatusRangeEdit, 'startMs' | 'endMs' | 'dutyStatus' | 'annotation' | 'manualLocation'>;

export const driverHosValidateLogEditCommand = makeCommand(
  'driverHosValidateLogEditCommand',
  async (getState, dispatch) => {
    const state = getState();
    const edit = checkEdit(state);
    if ('title' in edit) return dispatch(enqueueEditRefusalAlert(edit));
    if (!hasConflicts(state)) {
      if (selectDriverHosIsEditingCertifiedLogs(state)) warnOfMissingVehicle(state, dispatch);
      return submitEdit(edit, state, dispatch);
    }
    const proceed = () => {
      // When the driver answers, the command has ended, and no longer reports a failure.
      try {
        submitEdit(edit, state, dispatch);
      } catch (error) {
        dispatch(globalError(error));
      }
    };
    dispatch(
      globalEnqueueBaseBlockingAlert({
        dismissOnPressMask: true,
        title: { id: 'reusable-noun-warning' },
        subtitle: { id: 'hos-alerts-timeRangesWillNotBeSelected' },
        primaryButtonText: { id: 'reusable-verb-proceed' },
        primaryButtonCallback: proceed,
        cancelButtonText: { id: 'reusable-verb-cancel' },
      }),
    );
  },
);

/** The edit, or the first thing that is wrong with it. */
function checkEdit(state: RootState): CheckedEdit | EditRefusalTexts {
  const forms = selectGlobalForms(state);
  const dutyStatus = getValue('driverHosGraphEdit.dutyStatusId', undefined, forms);
  const annotation = getValue('driverHosGraphEdit.remark', undefined, forms);
  const manualLocation = getValue('driverHosGraphEdit.manualLocation', undefined, forms);
  const range = selectDriverHosGraphEditRange(state);

  // Only the edit of a log without a vehicle is stopped here: a new edit has the clean value, and passes.
  if (dutyStatus === DRIVING_ID && !selectDriverHosGraphEditVehicleName(state))
    return editRefusals.drivingWithoutVehicle;
  if (dutyStatus === undefined) return editRefusals.noStatus;
  if (!range) return editRefusals.noRange;
  if (selectDriverHosGraphEditRemarkRequired(state)) {
    const remark = annotation?.trim();
    if (!remark) return editRefusals.noRemark;
    if (remark.length < ELD_REMARK_MIN_LENGTH) return editRefusals.shortRemark;
  }
  const driverId = selectDriverCurrentDriverId(state) ?? 0;
  const barredBy = isChoiceOfPresentStatus(state, { driverId, dutyStatus, endMs: range.endMs })
    ? (selectDriverHosStatusesBarredNow(state)[dutyStatus] ?? selectDriverHosStatusesKeptByPicker(state)[dutyStatus])
    : undefined;
  if (barredBy || (dutyStatus === DRIVING_ID && isDrivenByCodriver(range, state))) {
    const labelId = dutyStatusIdToDutyStatusEntry(dutyStatus)?.LabelId ?? '';
    const variables = { dutyStatus: translate(selectDriverLanguage(state), labelId) };
    return { title: barredBy ?? editRefusals.drivenByCodriver.title, variables };
  }
  const swaps = selectDriverHasEnableTeamDriverSwaps(state) ? selectDriverHosTeamDriverSwaps(state) : EMPTY_ARRAY;
  if (overlapsWithPendingTeamDriverSwap(range.startMs, range.endMs, swaps)) return editRefusals.pendingSwap;
  return { ...range, dutyStatus, annotation, manualLocation };
}

/**
 * Driving that was recorded for somebody else on this phone becomes the driver's only by a swap, which both confirm.
 */
function isDrivenByCodriver(range: TimeRange, state: RootState): boolean {
  const { stateByDriverId, vehicleAssignments } = selectDriverHosEld(state);
  const driverId = selectDriverCurrentDriverId(state) ?? 0;
  const own = { hosLogs: stateByDriverId[driverId]?.hosLogs ?? [], sessions: vehicleAssignments[driverId] ?? [] };
  const others = Object.values(stateByDriverId).filter((held) => held.driverId !== driverId);
  return listDrivingOfOthers(range, own, others).length > 0;
}

/**
 * Save is enabled again as soon as the recalculation starts, and the slice's list comes only when the engine has
 * answered.
 */
function hasConflicts(state: RootState): boolean {
  return (
    selectDriverHosGraphEditConflictLogs(state).length > 0 ||
    Boolean(selectDriverHosGraphEditCurrentConflictLogs(state)?.length)
  );
}

function submitEdit(edit: CheckedEdit, state: RootState, dispatch: Dispatch): void {
  const driverId = selectDriverCurrentDriverId(state) ?? undefined;
  const groupId = selectDriverGroupId(state) ?? undefined;
  const orgId = selectDriverOrgId(state) ?? undefined;
  if (driverId === undefined || groupId === undefined || orgId === undefined) {
    throw new Error(`Missing one of: ${JSON.stringify({ driverId, groupId, orgId })}`);
  }
  const nowMs = selectGlobalNowMsWithSecondsPrecision(state);
  // The row of the running status lasts to its next full minute. An edit that ended there would leave a log in the
  // future, which would undo every change of status until then.
  const overshootsNow = edit.endMs > nowMs && edit.endMs - nowMs < MILLISECONDS_IN_MINUTE;
  dispatch(
    driverSetDutyStatusForTimeRange({
      ...edit,
      endMs: overshootsNow ? Math.max(edit.startMs, nowMs) : edit.endMs,
      createdAtMs: nowMs,
      driverId,
      orgId,
      groupId,
      hasEnableEditingPreviouslyUnassignedTime: selectDriverHasEnableEditingPreviouslyUnassignedTime(state),
      hasDisallowEditDrivingHosLogsToPcYm: selectDriverHasDisallowEditDrivingHosLogsToPcYm(state) || undefined,
      addedLogType: LOG_TYPE.EXPLICIT_DUTY_CHANGE,
    }),
  );
  dispatch(globalPopNavigation());
}
