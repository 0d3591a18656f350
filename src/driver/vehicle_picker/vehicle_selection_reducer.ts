/*
 * Keeps the vehicle selection state and starts the commands behind the vehicle pages. Actions that
 * change the state are tried first, and the first guard that matches returns. An action that
 * matches none of them is looked up as a request for a command, which is attached as a side effect
 * while the state stays as it is. Such commands dispatch further actions, for example
 * driverSetPendingVehicle, and these come back through the reducer to make the actual change.
 */
import type { Action } from '#core/store/actions.ts';
import type { Command, Reducer } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { queries } from '#documents/operations.ts';
import {
  driverChangeSteeringWheelDriverId,
  driverHosPassengerSigninVehicle,
} from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { driverUnpinAppFromVehicle } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_actions.ts';
import {
  driverClaimDespiteMutexCommand,
  driverStepBackFromMutexCommand,
} from '#driver/vehicle_picker/conflicts/mutex_commands.ts';
import {
  driverCancelPendingVehicleCommand,
  driverConfirmPendingVehicleCommand,
  driverPickVehicleCommand,
  driverPressVehiclePickerBackCommand,
  driverPressVehiclePickerDoneCommand,
} from '#driver/vehicle_picker/vehicle_picker_commands.ts';
import {
  driverShowInvalidStatusToChangeVehiclePromptCommand,
  driverShowVehicleCannotBeSelectedPromptCommand,
} from '#driver/vehicle_picker/vehicle_prompt_commands.ts';
import {
  driverShowInvalidStatusToChangeVehiclePrompt,
  driverSignInToVehicle,
} from '#driver/vehicles/driver_vehicles_actions.ts';
import {
  driverCancelPendingVehicle,
  driverClaimDespiteMutex,
  driverConfirmPendingVehicle,
  driverPickVehicle,
  driverPressVehiclePickerBack,
  driverPressVehiclePickerDone,
  driverReturnToPinnedVehicle,
  driverStepBackFromMutex,
} from '#driver/vehicles/vehicle_pages_actions.ts';
import {
  driverCancelledVehicleSelection,
  driverClearPendingVehicle,
  driverClearVehicleListSearchQuery,
  driverLocationBasedVehicleSelectionSubmitFeedback,
  driverSetPendingVehicle,
  driverSetSelectedVehicle,
  driverSetVehicleListSearchQuery,
  driverShowVehicleCannotBeSelectedPrompt,
} from '#driver/vehicles/vehicle_selection_actions.ts';
import type { VehicleSelectionState } from '#driver/vehicles/vehicle_selection_state.ts';
import { initialVehicleSelectionState, vehicleSelectionRules } from '#driver/vehicles/vehicle_selection_state.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { globalResubscribeToQuery } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { restoreFields } from '#frame/persistence/restored_values.ts';
import { navigateToVehicleConfirm } from '#navigation/navigate_to_driver_actions.ts';

export const vehicleSelectionReducer: Reducer<VehicleSelectionState> = (state, action) => {
  if (globalLoaded.guard(action)) {
    return restoreFields(initialVehicleSelectionState, action.payload.vehicleSelection, vehicleSelectionRules);
  }
  if (driverSetPendingVehicle.guard(action)) {
    const { vehicle, isSuggestedVehicle } = action.payload;
    // Both fields are set together, so the flag belongs to the vehicle it came with.
    return { ...state, pendingSelectedVehicle: vehicle, isSuggestedVehicle };
  }
  if (driverClearPendingVehicle.guard(action)) return withoutPendingVehicle(state);
  // Takes the session of the first assignment; without a pending vehicle or an assignment,
  // leftToSessionUuid becomes undefined.
  if (driverUnpinAppFromVehicle.guard(action)) {
    // On the conflict page the pinned vehicle is the pending one.
    return { ...state, leftToSessionUuid: state.pendingSelectedVehicle?.vehicleAssignments[0]?.sessionUuid };
  }
  if (driverReturnToPinnedVehicle.guard(action)) {
    // Every download of the current drivers leads back to the pinned vehicle.
    const download = globalResubscribeToQuery({ query: queries.BrixDriverCurrentDrivers });
    // The session is forgotten in the same step that asks for the download, so it is gone from the
    // state by the time the answer arrives.
    return withActions({ ...state, leftToSessionUuid: undefined }, download);
  }
  if (driverCancelledVehicleSelection.guard(action)) {
    // Leaves the pending vehicle in place; the cancel command clears it with an action of its own
    // after navigating.
    return { ...state, selectionCancellationCount: state.selectionCancellationCount + 1 };
  }
  if (driverSetSelectedVehicle.guard(action)) {
    // A selected vehicle settles the choice, so the pending one goes. If nothing was pending and
    // the payload is the last selected vehicle already, the very same state object comes back.
    const settled = withoutPendingVehicle(state);
    return settled.lastSelectedVehicle === action.payload
      ? settled
      : { ...settled, lastSelectedVehicle: action.payload };
  }
  // A passenger's sign-in is recorded in the same way as the other kind, under the id of the
  // driver it names.
  if (driverSignInToVehicle.guard(action) || driverHosPassengerSigninVehicle.guard(action)) {
    return withTakenVehicle(state, action.payload.driverId, action.payload.vehicleId);
  }
  if (driverChangeSteeringWheelDriverId.guard(action)) {
    // Recorded for the driver who takes over the wheel; the entry of the one before is left alone.
    return withTakenVehicle(state, action.payload.newDriverId, action.payload.vehicleId);
  }
  if (globalResetStateOnSignout.guard(action)) return initialVehicleSelectionState;
  if (driverSetVehicleListSearchQuery.guard(action)) return withSearchQuery(state, action.payload);
  if (driverClearVehicleListSearchQuery.guard(action)) return withSearchQuery(state, '');
  if (driverLocationBasedVehicleSelectionSubmitFeedback.guard(action)) {
    // The pending vehicle stays in the state because the confirm page comes next; only the text of
    // the form is reset.
    return withActions(
      state,
      globalChangeField({ field: 'driverLocationBasedVehicleSelectionFeedback.text', value: cleanFormValue }),
      navigateToVehicleConfirm(),
    );
  }
  const command = findCommand(action);
  return command ? withSilentSideEffect(state, command) : state;
};

/**
 * Commands that need a value from the payload are built for the action at hand, the others are
 * shared constants. Undefined tells the reducer to return its state untouched.
 */
function findCommand(action: Action): Command | undefined {
  if (driverPressVehiclePickerBack.guard(action)) return driverPressVehiclePickerBackCommand;
  if (driverPressVehiclePickerDone.guard(action)) return driverPressVehiclePickerDoneCommand;
  if (driverPickVehicle.guard(action)) return driverPickVehicleCommand(action.payload);
  if (driverConfirmPendingVehicle.guard(action)) return driverConfirmPendingVehicleCommand;
  if (driverCancelPendingVehicle.guard(action)) return driverCancelPendingVehicleCommand;
  if (driverClaimDespiteMutex.guard(action)) return driverClaimDespiteMutexCommand(action.payload);
  if (driverStepBackFromMutex.guard(action)) return driverStepBackFromMutexCommand(action.payload);
  if (driverShowInvalidStatusToChangeVehiclePrompt.guard(action)) {
    return driverShowInvalidStatusToChangeVehiclePromptCommand;
  }
  if (driverShowVehicleCannotBeSelectedPrompt.guard(action)) {
    return driverShowVehicleCannotBeSelectedPromptCommand(action.payload.vehicle);
  }
  return undefined;
}

function withoutPendingVehicle(state: VehicleSelectionState): VehicleSelectionState {
  // Takes the key out instead of setting it to undefined. The flag isSuggestedVehicle stays behind
  // until the next pending vehicle overwrites it.
  const { pendingSelectedVehicle, ...rest } = state;
  return pendingSelectedVehicle ? rest : state;
}

/**
 * Keeps one vehicle per driver: from { 5: 12 }, driver 8 taking vehicle 12 gives { 5: 12, 8: 12 },
 * and driver 5 then taking vehicle 30 gives { 5: 30, 8: 12 }.
 */
function withTakenVehicle(state: VehicleSelectionState, driverId: number, vehicleId: number): VehicleSelectionState {
  return { ...state, takenVehicleIds: { ...state.takenVehicleIds, [driverId]: vehicleId } };
}

/**
 * An unchanged query returns the same object, so a comparison by identity sees no change.
 */
function withSearchQuery(state: VehicleSelectionState, searchQuery: string): VehicleSelectionState {
  return state.searchQuery === searchQuery ? state : { ...state, searchQuery };
}
