import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import {
  fleetDeviceEditFieldsApplyTags,
  fleetEditDeviceDetailsSetField,
  fleetEditDeviceSubmitForm,
} from '#fleet/edit_device/device_actions.ts';
import { fleetSaveDeviceDetailsCommand } from '#fleet/edit_device/device_commands.ts';
import type { FleetDeviceState } from '#fleet/edit_device/device_state.ts';
import { initialFleetDeviceState } from '#fleet/edit_device/device_state.ts';
import { fleetGoToEditDeviceDetails } from '#fleet/map/vehicle_show_actions.ts';
import { fleetTagClearSelectedTagIds, fleetTagSelectTagIds } from '#fleet/tags/tags_actions.ts';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToFleetEditDeviceDetails } from '#navigation/navigate_to_fleet_actions.ts';
import { globalForgetPages, globalPopNavigation, globalPopNavigationTo } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

const featureSet = FleetTagSetFeature.EditDeviceDetails;

export function fleetDeviceReducer(state: FleetDeviceState, action: Action): ReducerResult<FleetDeviceState> {
  if (globalResetStateOnSignout.guard(action)) return initialFleetDeviceState;
  if (fleetGoToEditDeviceDetails.guard(action)) {
    const { id, tagIds } = action.payload;
    return withActions(
      { deviceEditFields: action.payload, fieldsAtOpening: action.payload },
      // The form of another vehicle, which a link has left open, would now show and save the values of this one.
      globalForgetPages([KorvaneFleetPaths.editDeviceDetails, KorvaneFleetPaths.editDeviceDetailsTagSelect]),
      fleetTagClearSelectedTagIds({ featureSet }),
      fleetTagSelectTagIds({ featureSet, tagIds }),
      navigateToFleetEditDeviceDetails(id),
    );
  }
  if (fleetEditDeviceDetailsSetField.guard(action)) {
    return { ...state, deviceEditFields: { ...state.deviceEditFields, ...action.payload } };
  }
  if (fleetDeviceEditFieldsApplyTags.guard(action)) {
    // Goes back to the form itself, not to the top of the tag tree: going back to a path stops at the nearest page of
    // its pattern, which all levels of the tree share. The plain step back comes first, since it alone turns the
    // direction in which the pages slide.
    const form = makePath(KorvaneFleetPaths.editDeviceDetails, { vehicleId: state.deviceEditFields.id ?? 0 });
    return withActions(state, globalPopNavigation(), globalPopNavigationTo(form));
  }
  if (fleetEditDeviceSubmitForm.guard(action)) return withSilentSideEffect(state, fleetSaveDeviceDetailsCommand);
  return state;
}
