import { METERS_PER_KILOMETER } from '#core/distances/distance_constants.ts';
import { greatCircleMeters } from '#core/distances/great_circle.ts';

/** Along the great circle. Angles are in degrees. */
export function getDistanceFromLatLonInKm(lat1: number, lon1: number, lat2: number, lon2: number): number {
  return greatCircleMeters(lat1, lon1, lat2, lon2) / METERS_PER_KILOMETER;
}

/** Fewer decimals the longer it is: "< 0.01 km", "0.50 mi", "4.2 mi", "13 km". */
export function formatDistance(distance: number, unit: string): string {
  if (distance < 0.01) return `< 0.01 ${unit}`;
  const decimals = distance < 1 ? 2 : distance < 5 ? 1 : 0;
  return `${distance.toFixed(decimals)} ${unit}`;
}
