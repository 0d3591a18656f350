import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { globalMutate, globalMutationFailure, globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { deviceRandom } from '#device/system/random.ts';
import type { DriverOdometerEditPageState } from '#driver/odometer/driver_odometer_edit_page_state.ts';
import { initialDriverOdometerEditPageState } from '#driver/odometer/driver_odometer_edit_page_state.ts';
import {
  driverChangeOdometerValue,
  driverGoToOdometerEditPage,
  driverSubmitOdometerValue,
  isVehicleChange,
} from '#driver/odometer/odometer_actions.ts';
import { driverFinishOdometerSubmissionCommand } from '#driver/odometer/odometer_commands.ts';
import { navigateToOdometerEditPage } from '#navigation/navigate_to_driver_actions.ts';

export const driverOdometerEditPageReducer: Reducer<DriverOdometerEditPageState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action) || isVehicleChange(action)) return initialDriverOdometerEditPageState;
  if (driverGoToOdometerEditPage.guard(action)) {
    return withActions({ ...state, odometerValue: action.payload }, navigateToOdometerEditPage());
  }
  if (driverChangeOdometerValue.guard(action)) return { ...state, odometerValue: action.payload };

  const { odometerValue, submitData } = state;
  if (!submitData) {
    if (!driverSubmitOdometerValue.guard(action)) return state;
    const { vehicleId, odometerMeters } = action.payload;
    const uuid = deviceRandom.current.uuid();
    // Not through a queue: a reading that arrives hours later would set the odometer back.
    const send = globalMutate(
      'BrixDriverSubmitManualOdometer',
      { id: vehicleId, manualOdometerMeters: odometerMeters },
      uuid,
    );
    return withActions({ odometerValue, submitData: { uuid, odometerMeters } }, send);
  }
  if (globalMutationSuccess.guard(action) && action.payload.uuid === submitData.uuid) {
    return withSilentSideEffect({ odometerValue }, driverFinishOdometerSubmissionCommand(submitData.odometerMeters));
  }
  if (globalMutationFailure.guard(action) && action.payload.uuid === submitData.uuid) {
    return withActions(
      { odometerValue },
      globalCreateToastMessage({ title: { id: 'odometerEdit-saveError' }, icon: 'error' }),
    );
  }
  return state;
};
