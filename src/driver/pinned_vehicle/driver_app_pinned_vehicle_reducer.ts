/*
 * Holds the id of the vehicle that the device is pinned to and sets off the sign-in to it. Pinning
 * and unpinning replace the state at once. A download of the current drivers, or the end of the
 * sign-in flow, passes the state on as it is and hands over to the command, which may in turn
 * dispatch an old stored pin that comes back through here.
 */
import { driverFinishSigninFlow } from '#accounts/driver_auth_actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { queries } from '#documents/operations.ts';
import {
  driverLegacyPinAppToVehicle,
  driverPinAppToVehicle,
  driverUnpinAppFromVehicle,
} from '#driver/pinned_vehicle/driver_app_pinned_vehicle_actions.ts';
import { driverSignInDriverToPinnedVehicleCommand } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_commands.ts';
import type { DriverAppPinnedVehicleState } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_state.ts';
import { initialDriverAppPinnedVehicleState } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_state.ts';
import { guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isFiniteNumber, restoreFields } from '#frame/persistence/restored_values.ts';

export const driverAppPinnedVehicleReducer: Reducer<DriverAppPinnedVehicleState> = (state, action) => {
  if (globalLoaded.guard(action)) {
    return restoreFields(state, action.payload.driverPinVehicle, { appPinnedVehicleId: isFiniteNumber });
  }
  if (driverPinAppToVehicle.guard(action)) return { appPinnedVehicleId: action.payload };
  if (driverUnpinAppFromVehicle.guard(action)) return initialDriverAppPinnedVehicleState;
  if (driverLegacyPinAppToVehicle.guard(action)) {
    // The command waits for the storage before it dispatches, so a newer pin may be there by now
    // and wins: with 12 in the state an old 7 is dropped, with 0 it is taken.
    return state.appPinnedVehicleId === 0 ? { appPinnedVehicleId: action.payload } : state;
  }
  if (guardUpdateAction(queries.BrixDriverCurrentDrivers, action) || driverFinishSigninFlow.guard(action)) {
    return withSilentSideEffect(state, driverSignInDriverToPinnedVehicleCommand);
  }
  return state;
};
