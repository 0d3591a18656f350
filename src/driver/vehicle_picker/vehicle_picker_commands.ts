/*
 * Carries out the presses on the vehicle picker and its confirm page. Picking puts a vehicle into
 * the store as pending and opens the confirm page; confirming reads it back from there and either
 * turns to the mutex warning or signs in, while cancelling clears it. Done and confirm look at
 * whether a wizard is active and whether there is an assignments page to decide where to go next.
 * Picked trailers are dropped, committed or logged on the way, depending on how the driver leaves.
 */
import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { tick } from '#core/time/waits.ts';
import {
  selectDriverCurrentVehicleId,
  selectDriverSteeringWheelDriver,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverOrgHasTrailerSelectionEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { driverResetUiTrailerSelections } from '#driver/trailers/driver_trailers_actions.ts';
import { commitPickedTrailers, logTrailers } from '#driver/trailers/driver_trailers_commands.ts';
import { selectDriverHasSignInTrailersToVerify } from '#driver/trailers/driver_trailers_selectors.ts';
import { makeVehiclePickerPath, VehiclePickerTab } from '#driver/vehicle_picker/vehicle_picker_constants.ts';
import { driverSignDriverAndPassengersIntoVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { selectDriverPendingVehicleMutexAssignment } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { makeMutexWarningPath } from '#driver/vehicles/mutex_types.ts';
import { isSuggestedSection } from '#driver/vehicles/vehicle_list_sections.ts';
import { selectDriverVehicleListSectionItems } from '#driver/vehicles/vehicle_list_selectors.ts';
import {
  driverCancelledVehicleSelection,
  driverClearPendingVehicle,
  driverSetPendingVehicle,
} from '#driver/vehicles/vehicle_selection_actions.ts';
import { selectDriverPendingSelectedVehicle } from '#driver/vehicles/vehicle_selection_selectors.ts';
import { driverExecuteNextWizardNode } from '#driver/wizards/driver_wizards_actions.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import { selectDriverHasAssignmentsPage } from '#frame/feature_flags/driver_features_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  navigateToTrailerMutexWarningConfirm,
  navigateToVehicleConfirm,
} from '#navigation/navigate_to_driver_actions.ts';
import { globalPopNavigation, globalPopNavigationTo, globalReplaceNavigation } from '#navigation/navigation_actions.ts';

export const driverPressVehiclePickerBackCommand = makeCommand(
  'driverPressVehiclePickerBackCommand',
  async (getState, dispatch) => {
    // Where there is an assignments page, that page commits the picked trailers.
    if (selectDriverHasAssignmentsPage(getState())) return dispatch(globalPopNavigation());
    dispatch(globalPopNavigationTo(KorvaneDriverPaths.home));
    // Unlike Done, Back commits nothing, so the picks are reset here and not left over for a later
    // visit.
    dispatch(driverResetUiTrailerSelections());
  },
);

/**
 * Trailers that still need verifying stop everything else: the driver is sent to the warning and
 * nothing is committed here. An active wizard goes on to its next step even where there is an
 * assignments page; only outside a wizard does that page take the driver back with the trailers
 * uncommitted.
 */
export const driverPressVehiclePickerDoneCommand = makeCommand(
  'driverPressVehiclePickerDoneCommand',
  async (getState, dispatch) => {
    const state = getState();
    if (selectDriverHasSignInTrailersToVerify(state)) return dispatch(navigateToTrailerMutexWarningConfirm());
    const isInWizard = selectDriverCurrentWizardIsActive(state);
    if (!isInWizard && selectDriverHasAssignmentsPage(state)) return dispatch(globalPopNavigation());
    dispatch(isInWizard ? driverExecuteNextWizardNode({}) : globalPopNavigationTo(KorvaneDriverPaths.home));
    // Gets getState and not the state above, so it can read the store as it is after the dispatch
    // before it.
    commitPickedTrailers(getState, dispatch);
  },
);

/**
 * Looks the id up in the sections of the list, since the pending vehicle is stored whole. The
 * first section that holds it wins, so a vehicle listed under suggestions and again further down
 * counts as suggested. An id found in no section changes nothing and opens no page.
 */
export function driverPickVehicleCommand(vehicleId: number): Command {
  return makeCommand('driverPickVehicleCommand', async (getState, dispatch) => {
    const state = getState();
    // A passenger whose driver's session has ended is alone on the phone, and may take the wheel.
    if (vehicleId === selectDriverCurrentVehicleId(state) && selectDriverSteeringWheelDriver(state)) return;
    for (const section of selectDriverVehicleListSectionItems(state)) {
      const vehicle = section.data.find(({ id }) => id === vehicleId);
      if (!vehicle) continue;
      dispatch(driverSetPendingVehicle({ vehicle, isSuggestedVehicle: isSuggestedSection(section) }));
      return dispatch(navigateToVehicleConfirm());
    }
  });
}

export const driverCancelPendingVehicleCommand = makeCommand(
  'driverCancelPendingVehicleCommand',
  async (_getState, dispatch) => {
    dispatch(driverCancelledVehicleSelection());
    dispatch(globalPopNavigationTo(makeVehiclePickerPath(VehiclePickerTab.vehicles)));
    // Cleared last, so that the confirm page doesn't lose its vehicle before the way back to the
    // list has been dispatched.
    dispatch(driverClearPendingVehicle());
  },
);

export const driverConfirmPendingVehicleCommand = makeCommand(
  'driverConfirmPendingVehicleCommand',
  async (getState, dispatch) => {
    const state = getState();
    const vehicle = selectDriverPendingSelectedVehicle(state);
    // A press that comes when no vehicle is pending any more ends here without a sign-in.
    if (!vehicle || !selectDriverOrgId(state) || !selectDriverCurrentDriverId(state)) return;
    // A pinned vehicle, or one with isNoVehicleELDDevice set, skips the mutex warning. For others
    // the warning replaces the confirm page, so going back from it doesn't land there again.
    if (!vehicle.isNoVehicleELDDevice && !vehicle.isPinned && selectDriverPendingVehicleMutexAssignment(state)) {
      return dispatch(globalReplaceNavigation(makeMutexWarningPath('vehicle')));
    }
    if (selectDriverCurrentWizardIsActive(state)) {
      // The sign-in to the vehicle comes first, since the wizard's next step asks for the vehicle.
      dispatch(driverSignDriverAndPassengersIntoVehicle());
      // Reads the state anew, because the one above is from before the sign-in.
      logTrailers(getState(), dispatch);
      return dispatch(driverExecuteNextWizardNode({}));
    }
    // Here the trailers are logged before the sign-in, with the state from the start of the
    // command.
    logTrailers(state, dispatch);
    dispatch(globalPopNavigationTo(selectPageAfterConfirming(state)));
    // A sign-in has the hours computed anew: the next page shows before that.
    await tick();
    dispatch(driverSignDriverAndPassengersIntoVehicle());
  },
);

/**
 * The assignments page wins over the trailers tab, so the trailer setting counts only where there
 * is no such page.
 */
function selectPageAfterConfirming(state: RootState): string {
  if (selectDriverHasAssignmentsPage(state)) return KorvaneDriverPaths.assignments;
  return selectDriverOrgHasTrailerSelectionEnabled(state)
    ? makeVehiclePickerPath(VehiclePickerTab.trailers)
    : KorvaneDriverPaths.home;
}
