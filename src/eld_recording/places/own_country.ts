/**
 * On which side of Canada's border a point lies. Logs name a state or province after a town, and the nearest town may
 * lie across the border: that of the customs plaza in Windsor, ON, is Detroit, MI.
 */
import { METERS_PER_KILOMETER } from '#core/distances/distance_constants.ts';
import { canadaOutline } from '#eld_recording/places/canada_outline.ts';
import type { GeolocationRecord } from '#eld_recording/places/town_list.ts';
import { findNearestTown } from '#eld_recording/places/town_search.ts';
import { isInCanada } from '#hos_rules/state_codes.ts';

/** From every place at the border there is a town of the same country within this distance. */
const OWN_TOWN_RADIUS_METERS = 300 * METERS_PER_KILOMETER;

/** The nearest town of the country in which the point lies. */
export function findTownOfOwnCountry(
  towns: readonly GeolocationRecord[],
  latitude: number,
  longitude: number,
): GeolocationRecord | undefined {
  const nearest = findNearestTown(towns, latitude, longitude);
  const isPointInCanada = isOnCanadianSide(latitude, longitude);
  const isOwn = ({ state }: GeolocationRecord) => Boolean(state) && isInCanada(state ?? '') === isPointInCanada;
  // Mexican towns have no state, and change nothing.
  if (!nearest?.state || isOwn(nearest)) return nearest;
  return findNearestTown(towns.filter(isOwn), latitude, longitude, OWN_TOWN_RADIUS_METERS) ?? nearest;
}

/** Whether a line from the point to the north crosses the outline an odd number of times. */
function isOnCanadianSide(latitude: number, longitude: number): boolean {
  let isInside = false;
  let [lastLatitude = 0, lastLongitude = 0] = canadaOutline.slice(-2);
  for (let index = 0; index < canadaOutline.length; index += 2) {
    const [nextLatitude = 0, nextLongitude = 0] = [canadaOutline[index], canadaOutline[index + 1]];
    if (nextLongitude > longitude !== lastLongitude > longitude) {
      const share = (longitude - lastLongitude) / (nextLongitude - lastLongitude);
      if (lastLatitude + share * (nextLatitude - lastLatitude) > latitude) isInside = !isInside;
    }
    [lastLatitude, lastLongitude] = [nextLatitude, nextLongitude];
  }
  return isInside;
}
