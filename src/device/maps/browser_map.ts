import 'leaflet/dist/leaflet.css';
import './browser_map.css';
import * as L from 'leaflet';
import { boundsOfRegion, MOST_LATITUDE, makeBrowserCamera } from '#device/maps/browser_map_camera.ts';
import { makePinLayer } from '#device/maps/browser_map_pins.ts';
import type { MapSurface, OpenMapSurface } from '#device/maps/map_surface.ts';
import { deviceClock } from '#device/time/clock.ts';

/** At the smallest zoom the world still fills the screen's height; the largest is where a single point is shown. */
const ZOOM_RANGE = { minZoom: 2, maxZoom: 18 } as const;
/** How often the pictures at the map's edge are fetched while it slides without zooming. */
const EDGE_TILES_MS = 250;

export const openBrowserMap: OpenMapSurface = (container, region, listeners) => {
  const map = L.map(container, {
    ...ZOOM_RANGE,
    zoomSnap: 0,
    zoomControl: false,
    attributionControl: false,
    boxZoom: false,
    worldCopyJump: true,
    // A drag stops at the world's upper and lower edge. To the sides it repeats.
    maxBounds: L.latLngBounds([-MOST_LATITUDE, -1080], [MOST_LATITUDE, 1080]),
    maxBoundsViscosity: 1,
    trackResize: false,
    renderer: L.svg({ padding: 0.5 }),
  });
  map.fitBounds(boundsOfRegion(region), { animate: false });

  const pins = makePinLayer(map);
  const camera = makeBrowserCamera(map, listeners);
  const showTiles = makeTileSwitch(map);
  const sizeWatch = new ResizeObserver(() => map.invalidateSize());
  sizeWatch.observe(container);

  // Lines are drawn anew only after a zoom. During it they would be stretched, to a thousand times their width.
  const lineStyle = map.getPanes().overlayPane.style;
  map.on('zoomstart', () => lineStyle.setProperty('visibility', 'hidden'));
  map.on('zoomend', () => lineStyle.removeProperty('visibility'));

  return {
    markerLayer: pins.element,
    pin: pins.pin,
    animateToRegion: camera.animateToRegion,
    animateToCenter: camera.animateToCenter,
    showTiles,
    addLine({ color, width, testID }) {
      const line = L.polyline([], { color, weight: width, interactive: false }).addTo(map);
      line.getElement()?.setAttribute('data-testid', testID);
      return {
        setPoints: (points) => line.setLatLngs(points.map(({ latitude, longitude }) => [latitude, longitude])),
        remove: () => line.remove(),
      };
    },
    close() {
      sizeWatch.disconnect();
      camera.close();
      map.remove();
    },
  };
};

function makeTileSwitch(map: L.Map): MapSurface['showTiles'] {
  let layer: L.TileLayer | undefined;

  let lastSlide = { atMs: 0, zoom: map.getZoom() };
  map.on('move', () => {
    const slide = { atMs: deviceClock.current.monotonicMs(), zoom: map.getZoom() };
    if (slide.zoom === lastSlide.zoom && slide.atMs - lastSlide.atMs < EDGE_TILES_MS) return;
    // Fetches pictures, which the layer itself does only when the map has come to rest.
    if (slide.zoom === lastSlide.zoom) layer?.getEvents?.().moveend?.call(layer, { type: 'moveend' } as L.LeafletEvent);
    lastSlide = slide;
  });

  return (tiles) => {
    layer?.remove();
    if (tiles) map.getContainer().style.background = tiles.groundColor;
    // Otherwise a flight asks for the pictures of every zoom that it passes.
    const options = { ...ZOOM_RANGE, updateWhenZooming: false, updateWhenIdle: true };
    layer = tiles?.url ? L.tileLayer(tiles.url, options).on('tileload', joinToNeighbours).addTo(map) : undefined;
  };
}

/** Puts a copy under the picture, so that no line shows between neighbors: see `browser_map.css`. */
function joinToNeighbours({ tile, coords }: L.TileEvent): void {
  tile.style.backgroundImage = `url("${(tile as HTMLImageElement).src}")`;
  tile.style.zIndex = String(coords.x + coords.y);
}
