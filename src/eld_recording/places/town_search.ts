import { METERS_PER_KILOMETER } from '#core/distances/distance_constants.ts';
import { greatCircleMeters } from '#core/distances/great_circle.ts';
import { countLeading } from '#core/values/lists.ts';
import { getCellIdsCoveringSearchRegionAroundPoint } from '#eld_recording/places/place_geometry.ts';
import type { GeolocationRecord } from '#eld_recording/places/town_list.ts';

/** Farther from every town a point has no name. */
export const TOWN_SEARCH_RADIUS_METERS = 100 * METERS_PER_KILOMETER;

/** `towns` are in the order of their cell ids. */
export function findNearestTown(
  towns: readonly GeolocationRecord[],
  latitude: number,
  longitude: number,
  radiusMeters = TOWN_SEARCH_RADIUS_METERS,
): GeolocationRecord | undefined {
  const cells = getCellIdsCoveringSearchRegionAroundPoint(latitude, longitude, radiusMeters);
  let nearest: GeolocationRecord | undefined;
  let nearestMeters = Infinity;
  for (const { CellIDMin, CellIDMax } of cells) {
    for (let index = searchGeolocationRecordsForLeastGreaterCellId(towns, CellIDMin); ; index += 1) {
      const town = towns[index];
      if (!town || town.cellId > CellIDMax) break;
      const meters = greatCircleMeters(town.lat, town.lng, latitude, longitude);
      if (meters < nearestMeters) [nearest, nearestMeters] = [town, meters];
    }
  }
  return nearestMeters <= radiusMeters ? nearest : undefined;
}

/** The first of the towns whose id is not below the given one, or -1. */
export function searchGeolocationRecordsForLeastGreaterCellId(
  towns: readonly GeolocationRecord[],
  cellId: string,
): number {
  const index = countLeading(towns, (town) => town.cellId < cellId);
  return index < towns.length ? index : -1;
}
