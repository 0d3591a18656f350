import type { MapPoint, MapRegion } from '#device/maps/map_surface.ts';
import type { Viewport } from '#fleet/map/map_types.ts';

/** In degrees, added to both spans of a region: around the whole fleet, one vehicle, the phone's own position. */
export const DEFAULT_REGION_BUFFER = 0.002;
export const SINGLE_VEHICLE_REGION_BUFFER = 0.01;
export const BLUE_DOT_REGION_BUFFER = 0.02;

/** Shows all the points, with a margin as wide as their larger span. */
export function regionFromFeature(feature: readonly MapPoint[], buffer = 0): MapRegion {
  const latitudes = feature.map(({ latitude }) => latitude);
  const longitudes = feature.map(({ longitude }) => longitude);
  const [south, north] = [Math.min(...latitudes), Math.max(...latitudes)];
  const [west, east] = [Math.min(...longitudes), Math.max(...longitudes)];
  const pad = Math.max(north - south, east - west) + buffer;
  return {
    latitude: (south + north) / 2,
    longitude: (west + east) / 2,
    latitudeDelta: north - south + pad,
    longitudeDelta: east - west + pad,
  };
}

export function regionFromViewport({ northEast, southWest }: Viewport, buffer = 0): MapRegion {
  const corners = [northEast, southWest].map(({ lat, lng }) => ({ latitude: lat, longitude: lng }));
  return regionFromFeature(corners, buffer);
}
