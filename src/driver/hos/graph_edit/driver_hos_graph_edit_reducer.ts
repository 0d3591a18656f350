/*
 * Holds what an edit needs beside its form fields and decides when the violations are calculated
 * anew. A change to one of the recalculated fields only marks the time; a later heartbeat clears
 * the mark and starts the calculation. Results reach the slice through the two set actions. The
 * begin actions prepare the slice and then open the edit page.
 */
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import {
  driverHosEditBeginExisting,
  driverHosEditBeginNew,
  driverHosEditFetchViolations,
  driverHosEditSetConflictLogs,
  driverHosEditSetViolations,
  driverHosValidateThenSubmitLogEdit,
} from '#driver/hos/graph_edit/driver_hos_graph_edit_actions.ts';
import type { DriverHosGraphEditState } from '#driver/hos/graph_edit/driver_hos_graph_edit_state.ts';
import { initialDriverHosGraphEditState } from '#driver/hos/graph_edit/driver_hos_graph_edit_state.ts';
import {
  driverHosEditFetchViolationsCommand,
  driverRecalculateEditViolationsAndConflictLogsCommand,
} from '#driver/hos/graph_edit/edit_recalculation_commands.ts';
import { driverHosValidateLogEditCommand } from '#driver/hos/graph_edit/edit_validation_commands.ts';
import { recalculatedEditFields } from '#driver/hos/graph_edit/graph_edit_constants.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalChangeField, globalClearForm } from '#frame/forms/forms_actions.ts';
import { navigateToDriverHosDailyLogEditPage } from '#navigation/navigate_to_driver_actions.ts';

export function driverHosGraphEditReducer(
  state: DriverHosGraphEditState,
  action: Action,
): ReducerResult<DriverHosGraphEditState> {
  if (globalResetStateOnSignout.guard(action)) return initialDriverHosGraphEditState;
  // Conflict logs of the previous edit are emptied before the page opens. The violations stay
  // until a new list is set.
  if (driverHosEditBeginExisting.guard(action)) {
    const { isAutoDutyLog, gpsLocation } = action.payload;
    return withActions(
      { ...state, isAutoDutyLog, gpsLocation, conflictLogs: EMPTY_ARRAY },
      navigateToDriverHosDailyLogEditPage(),
    );
  }
  // A new log has no recorded position and is not automatic, so both values are overwritten, or
  // those of the log opened before would remain. The form is cleared ahead of the navigation, so
  // the page does not open with old fields.
  if (driverHosEditBeginNew.guard(action)) {
    return withActions(
      { ...state, isAutoDutyLog: false, gpsLocation: undefined, conflictLogs: EMPTY_ARRAY },
      globalClearForm('driverHosGraphEdit'),
      navigateToDriverHosDailyLogEditPage(),
    );
  }
  // Each further change moves the mark forward. Changes to other fields pass through without
  // effect on this slice.
  if (globalChangeField.guard(action) && recalculatedEditFields.includes(action.payload.field)) {
    return { ...state, violationInvalidatedAt: action.meta.happenedAtMs };
  }
  // However many fields have changed since the last heartbeat, the engine runs once.
  if (globalHeartbeat.guard(action) && action.meta.happenedAtMs > (state.violationInvalidatedAt ?? Infinity)) {
    // Clearing the mark keeps the next heartbeat from running the engine again, because a missing
    // mark compares as Infinity. With changes at 1000 and 1400, a heartbeat at 1400 does nothing,
    // one at 2000 starts the calculation, and one at 3000 finds no mark.
    return withSilentSideEffect(
      { ...state, violationInvalidatedAt: undefined },
      driverRecalculateEditViolationsAndConflictLogsCommand,
    );
  }
  if (driverHosEditSetViolations.guard(action)) return { ...state, violations: action.payload.violations };
  if (driverHosEditSetConflictLogs.guard(action)) return { ...state, conflictLogs: action.payload };
  // The state stays untouched, so the edit is still there after the check.
  if (driverHosValidateThenSubmitLogEdit.guard(action))
    return withSilentSideEffect(state, driverHosValidateLogEditCommand);
  if (driverHosEditFetchViolations.guard(action))
    return withSilentSideEffect(state, driverHosEditFetchViolationsCommand);
  return state;
}
