/** Each of these commands works out a target for the camera. Of several that overlap, the last to finish wins. */

import type { RootState } from '#app/root_state.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { timeout } from '#core/time/waits.ts';
import type { MapPoint, MapRegion } from '#device/maps/map_surface.ts';
import { globalSnapBottomSheet } from '#fleet/bottom_sheet/bottom_sheet_actions.ts';
import { SnapPoints } from '#fleet/bottom_sheet/bottom_sheet_constants.ts';
import { BLUE_DOT_REGION_BUFFER, regionFromFeature, SINGLE_VEHICLE_REGION_BUFFER } from '#fleet/map/camera/regions.ts';
import { selectFleetAllDevicesViewportRegion } from '#fleet/map/camera/viewport_selectors.ts';
import { fleetMapAnimateToRegionChange } from '#fleet/map/map_actions.ts';
import { selectFleetMapPathIsVehicleShow } from '#fleet/map/map_route_selectors.ts';
import { selectFleetMapHasLoaded, selectFleetMapMode, selectFleetUserLocation } from '#fleet/map/map_selectors.ts';
import type { FollowRequest, VehicleShowRequest } from '#fleet/map/map_types.ts';
import { MapCenteringMode } from '#fleet/map/map_types.ts';
import {
  selectFleetOverviewDevicesWithDelayedEngineStateAndLocation,
  selectFleetOverviewSubscription,
} from '#fleet/map/replay/overview_selectors.ts';
import { locationIsNotNull } from '#fleet/map/replay/replay.ts';
import {
  selectFleetVehicleShowAttachedToTractorWithDelayedEngineStateAndLocation,
  selectFleetVehicleShowDeviceWithDelayedEngineStateAndLocation,
  selectFleetVehicleShowSubscription,
} from '#fleet/map/replay/vehicle_show_selectors.ts';
import { selectFleetCurrentIdForVehicleShow } from '#fleet/navigation/fleet_route_selectors.ts';
import { isAnswerFor } from '#frame/live_results/subscriptions_selectors.ts';
import { navigateToShowVehicle } from '#navigation/navigate_to_fleet_actions.ts';
import { selectGlobalWantedGroupId } from '#organizations/current_org_selectors.ts';

const POLL_MS = 100;

/**
 * The flight is wanted for as long as the map's mode is `Fleet`: a drag, another centering or a sign-out ends the wait.
 */
export function fleetAnimateMapToFleetCommand({ waitForLocation = false } = {}): Command<void> {
  return makeCommand('fleetAnimateMapToFleetCommand', async (getState, dispatch) => {
    if (!waitForLocation && !selectFleetAllDevicesViewportRegion(getState())) return;
    await flyWhenKnown(getState, dispatch, {
      isWanted: (state) => selectFleetMapMode(state) === MapCenteringMode.Fleet,
      findTarget(state) {
        // After a change of organization, the answer for the former one may still be in the store.
        const answeredId = selectFleetOverviewSubscription(state)?.group?.id;
        const isCurrent = isAnswerFor(selectGlobalWantedGroupId(state), answeredId);
        return isCurrent && !selectFleetMapPathIsVehicleShow(state)
          ? selectFleetAllDevicesViewportRegion(state)
          : undefined;
      },
    });
  });
}

export const fleetAnimateMapToCurrentLocationCommand = makeCommand(
  'fleetAnimateMapToCurrentLocationCommand',
  async (getState, dispatch) => {
    const position = selectFleetUserLocation(getState());
    if (position) dispatch(fleetMapAnimateToRegionChange(regionFromFeature([position.coords], BLUE_DOT_REGION_BUFFER)));
  },
);

export function fleetAnimateMapToVehicleShowCommand(request: VehicleShowRequest): Command<void> {
  const { id, source, locationHint, waitForLocation } = request;
  const isShown = (state: RootState) => selectFleetCurrentIdForVehicleShow(state) === Number(id);
  return makeCommand('fleetAnimateMapToVehicleShowCommand', async (getState, dispatch) => {
    // The store still holds the answer of an earlier visit, since which the vehicle may have driven on.
    const formerAnswer = isShown(getState()) ? undefined : selectFleetVehicleShowSubscription(getState());
    const knownPlace = locationIsNotNull(locationHint) ? locationHint : findAsTractor(getState(), id);
    dispatch(navigateToShowVehicle(source)(id));
    dispatch(globalSnapBottomSheet(SnapPoints.Middle));

    let location = knownPlace ?? findInOverview(getState(), id);
    // An opener that doesn't wait for a first position still gets a newer one.
    if (!location && !waitForLocation && !findInAnswer(getState())) return;
    await flyWhenKnown(getState, dispatch, {
      isWanted: isShown,
      findTarget(state) {
        if (selectFleetVehicleShowSubscription(state) !== formerAnswer) location ??= findInAnswer(state);
        return location && regionFromFeature([location], SINGLE_VEHICLE_REGION_BUFFER);
      },
    });
  });
}

/** Moves the camera without the store: nobody else needs to know of a leg every few seconds. */
export function fleetAnimateMapToVehicleCreateCommand(request: FollowRequest): Command<void> {
  const { mapRefAccessFunction, latitude, longitude, duration, helicopterMode, isVehicleShow, isMapMoving } = request;
  return makeCommand('fleetAnimateMapToVehicleCreateCommand', async () => {
    if (!helicopterMode || !isVehicleShow || isMapMoving) return;
    mapRefAccessFunction()?.animateToCenter({ latitude, longitude }, duration);
  });
}

/** The page of a trailer follows its truck, while the overview stands still. */
function findAsTractor(state: RootState, id: number | string): MapPoint | undefined {
  const tractor = selectFleetVehicleShowAttachedToTractorWithDelayedEngineStateAndLocation(state);
  return String(tractor?.id) === String(id) ? tractor?.currLocation : undefined;
}

function findInOverview(state: RootState, id: number | string): MapPoint | undefined {
  return selectFleetOverviewDevicesWithDelayedEngineStateAndLocation(state).find(
    (device) => String(device.id) === String(id),
  )?.currLocation;
}

const findInAnswer = (state: RootState): MapPoint | undefined =>
  selectFleetVehicleShowDeviceWithDelayedEngineStateAndLocation(state)?.currLocation;

interface Flight {
  readonly isWanted: (state: RootState) => boolean;
  readonly findTarget: (state: RootState) => MapRegion | undefined;
}

/** Waits for the target and for the map view, as long as somebody wants to go there. */
async function flyWhenKnown(getState: GetState, dispatch: Dispatch, { isWanted, findTarget }: Flight): Promise<void> {
  while (isWanted(getState())) {
    const target = findTarget(getState());
    if (target && selectFleetMapHasLoaded(getState())) {
      dispatch(fleetMapAnimateToRegionChange(target));
      return;
    }
    await timeout(POLL_MS);
  }
}
