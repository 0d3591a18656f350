/*
 * Keeps the map's state: centering mode, base layer, regions, the phone's position and helicopter
 * mode. An action goes down a chain of guards, and one that matches none returns the same state.
 * The camera is never moved here: a branch either sets `animateToRegion` as its target or attaches
 * a command that runs as a side effect. The way back to the overview rests on `turnTo`, which
 * saves and restores a region, and `comeToRest`, which drops it after the arrival.
 */
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalReset, globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import type { MapRegion } from '#device/maps/map_surface.ts';
import { queries } from '#documents/operations.ts';
import {
  fleetAnimateMapToCurrentLocationCommand,
  fleetAnimateMapToFleetCommand,
  fleetAnimateMapToVehicleCreateCommand,
  fleetAnimateMapToVehicleShowCommand,
} from '#fleet/map/camera/camera_commands.ts';
import {
  fleetMapAnimateToRegionChange,
  fleetMapCenterButton,
  fleetMapCenterFleet,
  fleetMapDrag,
  fleetMapHelicopterModeToggle,
  fleetMapOnPressCornerBackButton,
  fleetMapRegionChange,
  fleetMapSetBaseLayer,
  fleetMapSetMode,
  fleetMapSubjectChange,
  fleetNavigateToVehicleShow,
  fleetUpdateUserLocation,
} from '#fleet/map/map_actions.ts';
import type { MapState } from '#fleet/map/map_state.ts';
import { initialMapState, mapRules } from '#fleet/map/map_state.ts';
import type { MapSubject } from '#fleet/map/map_types.ts';
import { MapCenteringMode } from '#fleet/map/map_types.ts';
import { fleetMapAnimateToVehicle } from '#fleet/map/vehicle_show_actions.ts';
import {
  fleetAskAgainForMissingVehicleCommand,
  fleetOnPressCornerBackButtonCommand,
  fleetRefuseVehicleShowCommand,
} from '#fleet/map/vehicle_show_commands.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { restoreFields } from '#frame/persistence/restored_values.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

export function mapReducer(state: MapState, action: Action): ReducerResult<MapState> {
  if (globalResetStateOnSignout.guard(action) || globalReset.guard(action)) {
    // The phone's own position outlives a sign-out: the phone is where it was, and a watch reports only changes.
    const { currentUserLocation } = state;
    return currentUserLocation ? { ...initialMapState, currentUserLocation } : initialMapState;
  }
  if (globalChangeSelectedOrgId.guard(action)) {
    // With no last subject, the next report of one is merely recorded: it neither saves a region
    // nor flies to one of the former organization.
    return changed(state, { lastSubject: undefined, savedOverviewRegion: undefined });
  }
  if (globalLoaded.guard(action)) {
    return restoreFields(state, action.payload.map, mapRules);
  }
  // A kept answer doesn't count: the vehicle may have been given back to the manager since, and would be closed for
  // ever.
  if (guardSubscribedUpdateAction(queries.BrixFleetVehicleShow, action)) {
    // Only an empty list means forbidden. Where the group or its devices are missing, the
    // comparison is with undefined and the vehicle stays open.
    const isForbidden = action.payload.result.group?.devices?.length === 0;
    return isForbidden ? withSilentSideEffect(state, fleetRefuseVehicleShowCommand) : state;
  }
  if (globalPopNavigation.guard(action)) return withSilentSideEffect(state, fleetAskAgainForMissingVehicleCommand);
  if (fleetMapCenterFleet.guard(action)) return centerOn(state, MapCenteringMode.Fleet, action.payload);
  if (fleetMapSetMode.guard(action)) return centerOn(state, action.payload);
  if (fleetMapCenterButton.guard(action)) return takeNextCentering(state);
  if (fleetMapDrag.guard(action)) return changed(state, { mapMode: MapCenteringMode.None });
  if (fleetMapSetBaseLayer.guard(action)) return changed(state, { mapBaseLayer: action.payload });
  if (fleetMapRegionChange.guard(action)) return comeToRest(state, action.payload);
  if (fleetMapAnimateToRegionChange.guard(action)) return changed(state, { animateToRegion: action.payload });
  if (fleetMapSubjectChange.guard(action)) return turnTo(state, action.payload);
  if (fleetUpdateUserLocation.guard(action)) return { ...state, currentUserLocation: action.payload };
  if (fleetMapHelicopterModeToggle.guard(action)) return { ...state, helicopterMode: !state.helicopterMode };
  if (fleetNavigateToVehicleShow.guard(action)) {
    return withSilentSideEffect(state, fleetAnimateMapToVehicleShowCommand(action.payload));
  }
  if (fleetMapAnimateToVehicle.guard(action)) {
    return withSilentSideEffect(state, fleetAnimateMapToVehicleCreateCommand(action.payload));
  }
  if (fleetMapOnPressCornerBackButton.guard(action)) {
    return withSilentSideEffect(state, fleetOnPressCornerBackButtonCommand);
  }
  return state;
}

function centerOn(
  state: MapState,
  mapMode: MapCenteringMode,
  options?: { readonly waitForLocation: boolean },
): ReducerResult<MapState> {
  // Drops a target still pending from an earlier choice, which would also block the centering
  // button. The command below runs even if nothing changed, so asking for the fleet again in fleet
  // mode flies there again.
  const next = changed(state, { mapMode, animateToRegion: undefined });
  if (mapMode === MapCenteringMode.Fleet) return withSilentSideEffect(next, fleetAnimateMapToFleetCommand(options));
  if (mapMode === MapCenteringMode.GPS) return withSilentSideEffect(next, fleetAnimateMapToCurrentLocationCommand);
  return next;
}

/**
 * After a drag the mode is None, so presses lead to the fleet, then to the phone, then to the
 * fleet again. Without a known position it stays with the fleet.
 */
function takeNextCentering(state: MapState): ReducerResult<MapState> {
  if (state.animateToRegion) return state;
  if (state.mapMode !== MapCenteringMode.Fleet) return centerOn(state, MapCenteringMode.Fleet);
  return state.currentUserLocation ? centerOn(state, MapCenteringMode.GPS) : state;
}

function comeToRest(state: MapState, region: MapRegion): MapState {
  // At rest on a vehicle the saved region is kept for the way back. At rest on the overview it has
  // served, and the next departure saves the region current by then.
  return changed(state, {
    // Another record would make the overview ask anew for the same viewport.
    currentRegion: shallowEqual(region, state.currentRegion) ? state.currentRegion : region,
    animateToRegion: undefined,
    savedOverviewRegion: state.lastSubject === 'overview' ? undefined : state.savedOverviewRegion,
  });
}

/** Going back from a vehicle finds the overview as it was left. */
function turnTo(state: MapState, subject: MapSubject): MapState {
  const { lastSubject, savedOverviewRegion, currentRegion } = state;
  if (subject === lastSubject) return state;
  const next = { ...state, lastSubject: subject };
  // Say the overview was left at A for a vehicle at B, and another is opened before the camera is
  // back. `currentRegion` is still B, so the saved A has to win.
  if (lastSubject === 'overview') return { ...next, savedOverviewRegion: savedOverviewRegion ?? currentRegion };
  return subject === 'overview' && savedOverviewRegion ? { ...next, animateToRegion: savedOverviewRegion } : next;
}

function changed(state: MapState, changes: Partial<MapState>): MapState {
  const fields = Object.keys(changes) as (keyof MapState)[];
  // Fields are compared by identity, and returning the same record spares subscribers a change. A
  // key given as undefined counts as a value and clears its field.
  return fields.every((field) => changes[field] === state[field]) ? state : { ...state, ...changes };
}
