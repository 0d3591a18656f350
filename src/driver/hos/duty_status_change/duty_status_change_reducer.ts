import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { driverCancelSignoutFlow } from '#driver/auth/sign_out_actions.ts';
import { isChangeOfViewingDriver } from '#driver/current_drivers/co_driver_actions.ts';
import {
  driverHosDutyStatusChangeComponentCancel,
  driverHosDutyStatusChangeComponentReset,
  driverHosDutyStatusChangeComponentSaveManualLocation,
  driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt,
  driverHosDutyStatusChangeComponentSaveRemark,
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentShowDisabledDutyStatusPrompt,
  driverHosDutyStatusChangeComponentStartOffDutySignOutFlow,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import {
  driverChangeDutyStatusSaveOrShowOffDutySignOutPromptCommand,
  driverHosDutyStatusChangeComponentShowDisabledDutyStatusPromptCommandCreator,
  driverSubmitDutyStatusChangeCommand,
} from '#driver/hos/duty_status_change/duty_status_change_commands.ts';
import type { DriverHosDutyStatusChangeComponentState } from '#driver/hos/duty_status_change/duty_status_change_state.ts';
import { initialDriverHosDutyStatusChangeComponentState } from '#driver/hos/duty_status_change/duty_status_change_state.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

export const driverHosDutyStatusChangeComponentReducer: Reducer<DriverHosDutyStatusChangeComponentState> = (
  state,
  action,
) => {
  if (
    globalResetStateOnSignout.guard(action) ||
    isChangeOfViewingDriver(action) ||
    driverHosDutyStatusChangeComponentReset.guard(action)
  ) {
    return initialDriverHosDutyStatusChangeComponentState;
  }
  if (driverHosDutyStatusChangeComponentSetSelectedDutyStatus.guard(action))
    return { ...state, selectedDutyStatusId: action.payload };
  if (driverHosDutyStatusChangeComponentShowDisabledDutyStatusPrompt.guard(action)) {
    return withSilentSideEffect(
      state,
      driverHosDutyStatusChangeComponentShowDisabledDutyStatusPromptCommandCreator(action.payload),
    );
  }
  if (driverHosDutyStatusChangeComponentSaveRemark.guard(action))
    return { ...state, savedRemark: action.payload?.trim() || undefined };
  if (driverHosDutyStatusChangeComponentSaveManualLocation.guard(action))
    return { ...state, savedManualLocation: action.payload?.trim() || undefined };
  if (driverHosDutyStatusChangeComponentCancel.guard(action))
    return withActions(state, globalPopNavigation(), driverHosDutyStatusChangeComponentReset());
  if (driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt.guard(action)) {
    return withSilentSideEffect(state, driverChangeDutyStatusSaveOrShowOffDutySignOutPromptCommand(action.payload));
  }
  if (driverHosDutyStatusChangeComponentSubmit.guard(action))
    return withSilentSideEffect(state, driverSubmitDutyStatusChangeCommand(action.payload));
  if (driverHosDutyStatusChangeComponentStartOffDutySignOutFlow.guard(action))
    return { ...state, isOffDutySignOutFlow: true };
  // Otherwise the next sign-out would take the driver off duty unasked.
  if (driverCancelSignoutFlow.guard(action) && state.isOffDutySignOutFlow)
    return { ...state, isOffDutySignOutFlow: false };
  return state;
};
