import * as L from 'leaflet';
import type { MapPoint, MapSurface } from '#device/maps/map_surface.ts';
import { wrapDegrees } from '#device/maps/wrapped_degrees.ts';

/** How long the map itself takes for a step of the wheel or a double tap. */
const ZOOM_STEP_TRANSITION = 'transform 0.25s cubic-bezier(0, 0, 0.25, 1)';

/**
 * Markers as plain elements in one pane, each placed by a flat transform. The library's own markers are a graphics
 * layer each, of which a phone moves no thousands, and they take their content as HTML.
 */
export function makePinLayer(map: L.Map): { readonly element: HTMLElement; readonly pin: MapSurface['pin'] } {
  const { markerPane, mapPane } = map.getPanes();
  const element = L.DomUtil.create('div', '', markerPane);
  const points = new Map<HTMLElement, MapPoint>();
  let view = readView();

  function readView() {
    return { zoom: map.getZoom(), origin: map.getPixelOrigin(), longitude: map.getCenter().lng };
  }

  function place(marker: HTMLElement, { latitude, longitude }: MapPoint): void {
    // The world repeats to both sides; a marker stands on the copy that is in view.
    const nearLongitude = view.longitude + wrapDegrees(longitude - view.longitude);
    const { x, y } = map.project([latitude, nearLongitude], view.zoom).subtract(view.origin);
    marker.style.transform = `translate(${x.toFixed(1)}px, ${y.toFixed(1)}px)`;
  }

  function placeAll(next: typeof view, transition = ''): void {
    view = next;
    for (const [marker, point] of points) {
      marker.style.transition = transition;
      place(marker, point);
    }
  }

  map.on('zoom zoomend viewreset moveend', () => placeAll(readView()));
  map.on('zoomanim', ({ center, zoom }) => {
    const corner = map.project(center, zoom).subtract(map.getSize().divideBy(2));
    const origin = corner.add(L.DomUtil.getPosition(mapPane)).round();
    placeAll({ zoom, origin, longitude: center.lng }, ZOOM_STEP_TRANSITION);
  });

  // A marker moves along under the pointer that drags the map by it, so the browser takes the drag for a click.
  let hasDragged = false;
  map.on('dragstart', () => {
    hasDragged = true;
  });
  element.addEventListener('pointerdown', () => {
    hasDragged = false;
  });
  element.addEventListener('click', (event) => hasDragged && event.stopPropagation(), { capture: true });
  element.addEventListener('touchstart', (event) => keepTouchAlive(event, element), { passive: true });

  return {
    element,
    pin: (marker) => ({
      moveTo(point) {
        points.set(marker, point);
        place(marker, point);
      },
      remove: () => points.delete(marker),
    }),
  };
}

/**
 * A touch reports to the element on which it began, also when that has left the page, as a cluster does whenever one
 * of its vehicles moves. The map would hear no more of the drag or the pinch, not even its end.
 */
function keepTouchAlive({ target }: TouchEvent, layer: HTMLElement): void {
  if (!(target instanceof HTMLElement || target instanceof SVGElement)) return;
  const touched: GlobalEventHandlers = target;
  const lifted = new AbortController();
  const passOn = ({ type, touches, targetTouches, changedTouches }: TouchEvent) => {
    if (targetTouches.length === 0) lifted.abort();
    if (target.isConnected) return;
    const init = { bubbles: true, touches: [...touches], changedTouches: [...changedTouches] };
    layer.dispatchEvent(new TouchEvent(type, init));
  };
  for (const type of ['touchmove', 'touchend', 'touchcancel'] as const) {
    touched.addEventListener(type, passOn, { passive: true, signal: lifted.signal });
  }
}
