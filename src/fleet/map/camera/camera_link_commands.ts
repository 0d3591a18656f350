/** Joins one map view's camera to the store: targets go to the camera, drags and rests come back. */

import type { Store } from '#core/store/store.ts';
import { watchChanges } from '#core/store/store_changes.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { MapCamera, MapRegion } from '#device/maps/map_surface.ts';
import { deviceClock } from '#device/time/clock.ts';
import {
  fleetMapAnimateToRegionChange,
  fleetMapCenterFleet,
  fleetMapDrag,
  fleetMapRegionChange,
  fleetMapSubjectChange,
} from '#fleet/map/map_actions.ts';
import { selectFleetMapSubject } from '#fleet/map/map_route_selectors.ts';
import {
  selectFleetAnimateToRegion,
  selectFleetMapHasLoaded,
  selectFleetMapHasLoadedOnce,
  selectFleetMapMode,
  selectFleetMapState,
} from '#fleet/map/map_selectors.ts';
import type { MapSubject } from '#fleet/map/map_types.ts';
import { MapCenteringMode } from '#fleet/map/map_types.ts';
import { globalToggleOff, globalToggleOn } from '#frame/toggles/toggles_actions.ts';

const FLIGHT_MS = MILLISECONDS_IN_SECOND;
/** How long the map counts as moving after it has come to rest, so that the list doesn't flash between two drags. */
const SETTLING_MS = MILLISECONDS_IN_SECOND;
/** Reports of a drag that follow each other more closely are one drag. */
const DRAG_BURST_MS = 600;

export interface CameraLink {
  /** Called when a map view begins to load. The returned function is called when that view is gone. */
  open(): () => void;
  onMapReady(camera: MapCamera): void;
  onDrag(): void;
  onRest(region: MapRegion): void;
}

export function makeCameraLink(store: Store): CameraLink {
  const { dispatch, getState } = store;
  let watches: readonly (() => void)[] = [];
  let flightTarget: MapRegion | undefined;
  let lastDragMs = Number.NEGATIVE_INFINITY;

  function markAbsent(): void {
    dispatch(globalToggleOff('mapHasLoaded'));
    dispatch(globalToggleOff('isFleetMapMoving'));
  }

  function stopWatching(): void {
    for (const stop of watches) stop();
    watches = [];
  }

  function tellSubject(subject: MapSubject | undefined): void {
    if (subject) dispatch(fleetMapSubjectChange(subject));
  }

  function doAnimation(camera: MapCamera, target: MapRegion): void {
    dispatch(globalToggleOn('isFleetMapMoving'));
    flightTarget = target;
    camera.animateToRegion(target, FLIGHT_MS);
    dispatch(fleetMapAnimateToRegionChange(undefined));
  }

  return {
    open() {
      markAbsent();
      return () => {
        stopWatching();
        // A map that is left in flight opens next time where it was going, unless a sign-out has wiped the slice
        // meanwhile.
        if (flightTarget && selectFleetMapState(getState()).lastSubject) dispatch(fleetMapRegionChange(flightTarget));
        markAbsent();
      };
    },

    onMapReady(camera) {
      stopWatching();
      tellSubject(selectFleetMapSubject(getState()));
      const pending = selectFleetAnimateToRegion(getState());
      if (pending) doAnimation(camera, pending);
      else if (!selectFleetMapHasLoadedOnce(getState())) dispatch(fleetMapCenterFleet({ waitForLocation: true }));
      watches = [
        watchChanges(store, selectFleetMapSubject, tellSubject),
        watchChanges(store, selectFleetAnimateToRegion, (target) => target && doAnimation(camera, target)),
      ];
      dispatch(globalToggleOn('mapHasLoaded'));
      dispatch(globalToggleOn('mapHasLoadedOnce'));
    },

    onDrag() {
      flightTarget = undefined;
      const nowMs = deviceClock.current.monotonicMs();
      const isSameBurst = nowMs - lastDragMs < DRAG_BURST_MS;
      lastDragMs = nowMs;
      if (isSameBurst) return;
      if (selectFleetMapMode(getState()) !== MapCenteringMode.None) dispatch(fleetMapDrag());
      dispatch(globalToggleOn('isFleetMapMoving'));
    },

    onRest(region) {
      flightTarget = undefined;
      if (!selectFleetMapHasLoaded(getState())) return;
      dispatch(fleetMapRegionChange(region));
      deviceClock.current.setTimeout(() => dispatch(globalToggleOff('isFleetMapMoving')), SETTLING_MS);
    },
  };
}
