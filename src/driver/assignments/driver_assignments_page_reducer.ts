import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import {
  driverPressAddShippingIds,
  driverPressAssignmentsDone,
  driverPressRemoveShippingId,
} from '#driver/assignments/driver_assignments_page_actions.ts';
import { driverFinishAssignmentsCommand } from '#driver/assignments/driver_assignments_page_commands.ts';
import {
  driverAddShippingIdsCommand,
  driverRemoveShippingIdCommand,
} from '#driver/assignments/shipping_ids_commands.ts';
import type { DriverAssignmentsPageState } from '#driver/odometer/driver_assignments_page_state.ts';
import { initialDriverAssignmentsPageState } from '#driver/odometer/driver_assignments_page_state.ts';
import { driverSetCurrentVehicleKorvaneOdometer, isVehicleChange } from '#driver/odometer/odometer_actions.ts';
import { driverFetchCurrentVehicleKorvaneOdometerCommand } from '#driver/odometer/odometer_commands.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';

export const driverAssignmentsPageReducer: Reducer<DriverAssignmentsPageState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialDriverAssignmentsPageState;
  const opensPage = globalNavigate.guard(action) && action.payload.destination === KorvaneDriverPaths.assignments;
  if (opensPage || isVehicleChange(action)) {
    return withSilentSideEffect(initialDriverAssignmentsPageState, driverFetchCurrentVehicleKorvaneOdometerCommand);
  }
  if (driverSetCurrentVehicleKorvaneOdometer.guard(action)) {
    const { manualOdometerUpdatedAt, korvaneOdometer } = action.payload;
    return { manualOdometerUpdatedAt, korvaneOdometer };
  }
  if (driverPressAddShippingIds.guard(action)) return withSilentSideEffect(state, driverAddShippingIdsCommand);
  if (driverPressRemoveShippingId.guard(action))
    return withSilentSideEffect(state, driverRemoveShippingIdCommand(action.payload.index));
  if (driverPressAssignmentsDone.guard(action)) return withSilentSideEffect(state, driverFinishAssignmentsCommand);
  return state;
};
