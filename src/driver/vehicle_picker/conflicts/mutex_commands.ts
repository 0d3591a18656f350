/** What follows the driver's answer where another driver holds the vehicle or a trailer that he wants. */

import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { selectDriverOrgHasTrailerSelectionEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { driverUnpinAppFromVehicle } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_actions.ts';
import { driverSetTrailerIsPending, driverSignInToTrailer } from '#driver/trailers/driver_trailers_actions.ts';
import { commitPickedTrailers, logTrailers } from '#driver/trailers/driver_trailers_commands.ts';
import { selectDriverSignInTrailersWithConflicts } from '#driver/trailers/driver_trailers_selectors.ts';
import { VehiclePickerTab } from '#driver/vehicle_picker/vehicle_picker_constants.ts';
import { driverSignDriverAndPassengersIntoVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import type { MutexType } from '#driver/vehicles/mutex_types.ts';
import { driverClearPendingVehicle } from '#driver/vehicles/vehicle_selection_actions.ts';
import { driverExecuteNextWizardNode } from '#driver/wizards/driver_wizards_actions.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import { selectDriverHasAssignmentsPage } from '#frame/feature_flags/driver_features_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToHome, navigateToVehiclePicker } from '#navigation/navigate_to_driver_actions.ts';
import { globalPopNavigation, globalPopNavigationTo } from '#navigation/navigation_actions.ts';
import { makeClosePageCommand } from '#navigation/navigation_commands.ts';

export function driverClaimDespiteMutexCommand(mutexType: MutexType): Command {
  return makeCommand('driverClaimDespiteMutexCommand', async (getState, dispatch) =>
    mutexType === 'trailer' ? claimTrailers(getState, dispatch) : claimVehicle(getState, dispatch),
  );
}

async function claimTrailers(getState: GetState, dispatch: Dispatch): Promise<void> {
  const state = getState();
  if (selectDriverHasAssignmentsPage(state)) {
    const [first] = selectDriverSignInTrailersWithConflicts(state);
    if (first) dispatch(driverSignInToTrailer(first));
    // The sign-in closes this page as a rule. One page back and no more: other picks may wait there for "Done".
    return makeClosePageCommand(KorvaneDriverPaths.mutexWarningVehicleConfirm)(getState, dispatch);
  }
  if (!selectDriverOrgId(state)) return;
  commitPickedTrailers(getState, dispatch);
  dispatch(
    selectDriverCurrentWizardIsActive(state)
      ? driverExecuteNextWizardNode({})
      : globalPopNavigationTo(KorvaneDriverPaths.home),
  );
}

function claimVehicle(getState: GetState, dispatch: Dispatch): void {
  dispatch(driverSignDriverAndPassengersIntoVehicle());
  const state = getState();
  logTrailers(state, dispatch);
  if (selectDriverCurrentWizardIsActive(state)) dispatch(driverExecuteNextWizardNode({}));
  else if (selectDriverHasAssignmentsPage(state)) dispatch(globalPopNavigationTo(KorvaneDriverPaths.assignments));
  else if (selectDriverOrgHasTrailerSelectionEnabled(state))
    dispatch(navigateToVehiclePicker(VehiclePickerTab.trailers));
  else dispatch(navigateToHome());
}

export function driverStepBackFromMutexCommand(mutexType: MutexType): Command {
  return makeCommand('driverStepBackFromMutexCommand', async (getState, dispatch) => {
    if (mutexType === 'pinnedVehicle') return askToUnpin(dispatch);
    if (mutexType === 'vehicle') {
      dispatch(driverClearPendingVehicle());
    } else {
      for (const { trailer } of selectDriverSignInTrailersWithConflicts(getState())) {
        dispatch(driverSetTrailerIsPending([trailer.id, false]));
      }
    }
    dispatch(globalPopNavigation());
  });
}

function askToUnpin(dispatch: Dispatch): void {
  dispatch(
    globalEnqueueBaseBlockingAlert({
      title: { id: 'mutex-message-relockVehicle' },
      primaryButtonText: { id: 'reusable-interjection-okAllCaps' },
      primaryButtonCallback() {
        dispatch(driverUnpinAppFromVehicle());
        dispatch(driverClearPendingVehicle());
        dispatch(globalPopNavigation());
      },
      cancelButtonText: { id: 'reusable-verb-cancel' },
      dismissOnPressMask: true,
    }),
  );
}
