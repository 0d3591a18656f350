/*
 * Keeps, for each driver, whether a calculation is running and what the last one gave, and decides
 * which actions lead to a new one. The reducer calculates nothing itself: it returns the state
 * together with a command. Heartbeats, page changes, the loaded store, downloads and local changes
 * go to the trigger commands. A request marks the driver as calculating and hands over to the run
 * command, and its success or failure comes back here to clear the mark.
 */
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import {
  driverChangeViewingDriverId,
  driverReplaceDriverAuthViewingDriver,
} from '#driver/current_drivers/co_driver_actions.ts';
import { driverSetBorderCheckRegion } from '#driver/hos/border_check/driver_border_check_actions.ts';
import { driverMakeHosEldCalculationsCommandForDriverIdAndGroupId } from '#driver/hos/calculations/calculation_run_commands.ts';
import {
  calculateOnBootCommand,
  driverPerformHosEldCalculationsOnStateChangeAfterDelayCommand,
  driverPerformHosEldCalculationsOnStateChangeCommand,
  followPageCommand,
  followUpCalculationCommand,
  recalculateWhenStaleCommand,
} from '#driver/hos/calculations/calculation_trigger_commands.ts';
import {
  driverPerformHosEldCalculationsFailure,
  driverPerformHosEldCalculationsForDriver,
  driverPerformHosEldCalculationsSuccess,
  driverSetShouldPerformHosEldCalculation,
} from '#driver/hos/calculations/driver_hos_eld_calculations_actions.ts';
import type {
  DriverHosEldCalculation,
  DriverHosEldCalculationsState,
} from '#driver/hos/calculations/driver_hos_eld_calculations_state.ts';
import { initialDriverHosEldCalculationState } from '#driver/hos/calculations/driver_hos_eld_calculations_state.ts';
import {
  driverAcceptRejectCarrierEdits,
  driverHosCertifyAndSubmitCharts,
  driverHosUpdateChartHosExemption,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import { driverPressChangeCycle, driverSetRulesetCycle } from '#driver/hos/cycle_changes/cycle_change_actions.ts';
import { driverHosResetHosEldQueryWindowEndMs } from '#driver/hos/download/query_window_actions.ts';
import {
  driverSetCurrentDutyStatus,
  driverSetDutyStatusForTimeRange,
} from '#driver/hos/duty_status/duty_status_actions.ts';
import {
  driverHosSyncDismissAutoDutyDrivingPrompt,
  driverHosSyncDismissAutoDutyEngineRestartPrompt,
} from '#driver/hos/prompts/auto_duty_prompt_actions.ts';
import {
  driverHosOperatingZoneChangedPromptConfirmed,
  driverHosOperatingZoneChangedPromptShown,
  driverHosShowOperatingZoneChangedPrompt,
} from '#driver/hos/prompts/operating_zone_actions.ts';
import { driverSyncBulkAssignUnassignedSegments } from '#driver/hos/unassigned_driving/unassigned_driving_actions.ts';
import {
  driverChangeSteeringWheelDriverId,
  driverHosPassengerSigninVehicle,
} from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { driverReplaceHosEldState } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { driverLeaveVehicle, driverSignInToVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import {
  globalNavigate,
  globalPopNavigation,
  globalPopNavigationTo,
  globalReplaceNavigation,
  globalReplaceNavigationAbove,
} from '#navigation/navigation_actions.ts';

/**
 * The changes that the driver makes on the phone, and the actions that feed the calculation from outside his logs. If
 * one were missing here, a phone without a network would keep the warnings of his former status until a page shows his
 * hours.
 */
const localChanges: ReadonlySet<string> = new Set(
  [
    driverSetCurrentDutyStatus,
    driverSetDutyStatusForTimeRange,
    driverSyncBulkAssignUnassignedSegments,
    driverHosSyncDismissAutoDutyDrivingPrompt,
    driverHosSyncDismissAutoDutyEngineRestartPrompt,
    driverSignInToVehicle,
    driverHosPassengerSigninVehicle,
    driverChangeSteeringWheelDriverId,
    driverLeaveVehicle,
    driverAcceptRejectCarrierEdits,
    driverChangeViewingDriverId,
    driverReplaceDriverAuthViewingDriver,
    driverHosCertifyAndSubmitCharts,
    driverHosUpdateChartHosExemption,
    driverSetBorderCheckRegion,
    driverPressChangeCycle,
    driverSetRulesetCycle,
    driverHosResetHosEldQueryWindowEndMs,
    driverHosShowOperatingZoneChangedPrompt,
    driverHosOperatingZoneChangedPromptShown,
    driverHosOperatingZoneChangedPromptConfirmed,
  ].map(({ acType }) => acType),
);

export function driverHosEldCalculationsReducer(
  state: DriverHosEldCalculationsState,
  action: Action,
): ReducerResult<DriverHosEldCalculationsState> {
  // A heartbeat never changes this state directly; the command judges whether the result is too
  // old.
  if (globalHeartbeat.guard(action)) return withSilentSideEffect(state, recalculateWhenStaleCommand);
  // Drops the results of all drivers, together with the shared flag.
  if (globalResetStateOnSignout.guard(action)) return initialDriverHosEldCalculationState;
  if (driverPerformHosEldCalculationsForDriver.guard(action)) {
    const { groupId, driverId, recalculationTriggerSource } = action.payload;
    return withSilentSideEffect(
      withCalculation(state, driverId, { isCalculating: true }),
      driverMakeHosEldCalculationsCommandForDriverIdAndGroupId(groupId, driverId, recalculationTriggerSource),
    );
  }
  if (driverPerformHosEldCalculationsSuccess.guard(action)) {
    // Takes the fields of the request out, so that only the result proper is stored.
    const { driverId, groupId: _groupId, recalculationTriggerSource, ...result } = action.payload;
    const stored = state[driverId]?.result;
    // A stored result for a time still to come is from before the clock was set back. It would stand until the clock
    // had caught up.
    const storedMs = stored?.resultForTimeMs ?? 0;
    // Keeps the newer result when runs end out of order. With 12:00 stored, a result for 11:59
    // that arrives at 12:00 is dropped. If the clock was set back and it is now 11:00:01, the
    // stored 12:00 lies ahead, the second condition fails, and the new result replaces it. Without
    // a stored result `storedMs` is 0, so nothing counts as overtaken.
    const isOvertaken = result.resultForTimeMs < storedMs && storedMs <= action.meta.happenedAtMs;
    // The follow-up depends on the trigger and also runs when the stored result was kept.
    return withSilentSideEffect(
      withCalculation(state, driverId, { isCalculating: false, result: stored && isOvertaken ? stored : result }),
      followUpCalculationCommand(recalculationTriggerSource),
    );
  }
  if (driverPerformHosEldCalculationsFailure.guard(action)) {
    // Only the mark is cleared. This matters because a run that finds its inputs unchanged ends
    // here too, and its driver must keep the hours he sees.
    return withCalculation(state, action.payload.driverId, { isCalculating: false });
  }
  if (driverSetShouldPerformHosEldCalculation.guard(action)) {
    const shouldPerformHosEldCalculation = action.payload ?? false;
    // Returning the same object when nothing changes spares the selectors a recalculation.
    return shouldPerformHosEldCalculation === state.shouldPerformHosEldCalculation
      ? state
      : { ...state, shouldPerformHosEldCalculation };
  }
  if (globalNavigate.guard(action)) return withSilentSideEffect(state, followPageCommand('globalNavigate'));
  // These four can all uncover or swap in a page that shows hours, so they share one command and
  // its label.
  if (
    globalPopNavigation.guard(action) ||
    globalPopNavigationTo.guard(action) ||
    globalReplaceNavigation.guard(action) ||
    globalReplaceNavigationAbove.guard(action)
  ) {
    return withSilentSideEffect(state, followPageCommand('globalPopNavigation'));
  }
  if (globalLoaded.guard(action)) return withSilentSideEffect(state, calculateOnBootCommand);
  if (driverReplaceHosEldState.guard(action)) {
    // A download is acted on without delay, since it is the very answer that local changes wait
    // for.
    return withSilentSideEffect(state, driverPerformHosEldCalculationsOnStateChangeCommand(action.type));
  }
  if (localChanges.has(action.type)) {
    // The delay gives the backend time to answer; a download within it starts the run at once, and
    // the waiting one is then no longer needed.
    return withSilentSideEffect(state, driverPerformHosEldCalculationsOnStateChangeAfterDelayCommand(action.type));
  }
  return state;
}

/**
 * Merges a change into the entry of one driver and creates the entry if there is none. Fields that
 * the change leaves out survive, and the entries of other drivers keep their identity.
 */
function withCalculation(
  state: DriverHosEldCalculationsState,
  driverId: number,
  change: DriverHosEldCalculation,
): DriverHosEldCalculationsState {
  return { ...state, [driverId]: { ...state[driverId], ...change } };
}
