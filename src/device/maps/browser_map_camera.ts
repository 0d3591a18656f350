import * as L from 'leaflet';
import type { MapCamera, MapListeners, MapRegion } from '#device/maps/map_surface.ts';
import { wrapDegrees } from '#device/maps/wrapped_degrees.ts';
import { deviceClock } from '#device/time/clock.ts';

/** A camera that hasn't moved for so many frames is at rest. Frames, not time: a hidden page pauses its flight. */
const STILL_FRAMES = 20;
/** Where the square of the projection ends. */
export const MOST_LATITUDE = 85;

export function boundsOfRegion({ latitude, longitude, latitudeDelta, longitudeDelta }: MapRegion): L.LatLngBounds {
  return L.latLngBounds(
    [Math.max(latitude - latitudeDelta / 2, -MOST_LATITUDE), longitude - longitudeDelta / 2],
    [Math.min(latitude + latitudeDelta / 2, MOST_LATITUDE), longitude + longitudeDelta / 2],
  );
}

/** The middle of the bounds. The screen's middle lies degrees nearer to the pole when a continent is in view. */
function regionOfBounds(bounds: L.LatLngBounds): MapRegion {
  const { lat, lng } = bounds.getCenter();
  return {
    latitude: lat,
    longitude: wrapDegrees(lng),
    latitudeDelta: bounds.getNorth() - bounds.getSouth(),
    longitudeDelta: Math.min(360, bounds.getEast() - bounds.getWest()),
  };
}

/** Tells the user's moves from the program's, and sees to it that each of them ends in a rest. */
export function makeBrowserCamera(map: L.Map, listeners: MapListeners): MapCamera & { close(): void } {
  const clock = deviceClock.current;
  const pointers = new Set<number>();
  const closing = new AbortController();
  /** Within a call of ours, the map reports the end of its former move and the start of the new one. */
  let isCommanding = false;
  let isFlying = false;
  let stillFrames = 0;
  let frameId: number | undefined;

  function command(move: () => void): void {
    if (closing.signal.aborted) return;
    isCommanding = true;
    try {
      move();
    } finally {
      isCommanding = false;
    }
    awaitRest();
  }

  /** The map reports no end of a flight that was interrupted, nor of a touch that moved nothing. */
  function awaitRest(): void {
    stillFrames = 0;
    frameId ??= clock.requestFrame(countStillFrame);
  }

  function countStillFrame(): void {
    stillFrames = pointers.size > 0 ? 0 : stillFrames + 1;
    if (stillFrames < STILL_FRAMES) {
      frameId = clock.requestFrame(countStillFrame);
      return;
    }
    endFlight();
    map.fire('moveend');
  }

  /** Pictures and lines take the zoom at which the flight was left. */
  function endFlight(): void {
    if (!isFlying) return;
    isFlying = false;
    map.fire('zoom').fire('zoomend');
  }

  function stopAwaitingRest(): void {
    clock.cancelFrame(frameId);
    frameId = undefined;
  }

  function onMoveStart(): void {
    if (isCommanding) return;
    endFlight();
    listeners.onDrag();
  }

  function onMoveEnd(): void {
    if (isCommanding || isFlying || pointers.size > 0) return;
    stopAwaitingRest();
    listeners.onRest(regionOfBounds(map.getBounds()));
  }

  const handlers: L.LeafletEventHandlerFnMap = {
    movestart: onMoveStart,
    drag: () => listeners.onDrag(),
    move: awaitRest,
    zoomend: () => {
      isFlying = false;
    },
    moveend: onMoveEnd,
  };
  map.on(handlers);

  const early = { capture: true, signal: closing.signal };
  const onPointerDown = ({ pointerId, button }: PointerEvent) => {
    // The menu that another button opens swallows its release.
    if (button !== 0) return;
    pointers.add(pointerId);
    if (!listeners.onTouchStart) return;
    listeners.onTouchStart();
    awaitRest();
  };
  map.getContainer().addEventListener('pointerdown', onPointerDown, early);
  window.addEventListener('pointerup', ({ pointerId }) => pointers.delete(pointerId), early);
  window.addEventListener('pointercancel', ({ pointerId }) => pointers.delete(pointerId), early);
  window.addEventListener('blur', ({ target }) => target === window && pointers.clear(), early);

  return {
    animateToRegion(region, durationMs) {
      command(() => {
        map.flyToBounds(boundsOfRegion(region), { duration: durationMs / 1000, maxZoom: map.getMaxZoom() });
        isFlying = true;
      });
    },
    animateToCenter({ latitude, longitude }, durationMs) {
      if (isFlying || pointers.size > 0) return;
      command(() => map.panTo([latitude, longitude], { animate: true, duration: durationMs / 1000, easeLinearity: 1 }));
    },
    close() {
      closing.abort();
      map.off(handlers);
      stopAwaitingRest();
    },
  };
}
