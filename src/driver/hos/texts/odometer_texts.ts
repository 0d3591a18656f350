import { METERS_PER_KILOMETER, METERS_PER_MILE } from '#core/distances/distance_constants.ts';

/** Whole kilometres, rounded down. */
export function metersToKilometers(meters: number): number {
  return Math.floor(meters / METERS_PER_KILOMETER);
}

export function metersToMiles(meters: number): number {
  return meters / METERS_PER_MILE;
}

/** "12 km", "8 mi", or nothing without a reading. */
export function formatOdometerMeters(meters: number | null | undefined, isMetric: boolean): string {
  if (!meters) return '';
  return isMetric ? `${metersToKilometers(meters)} km` : `${Math.round(metersToMiles(meters))} mi`;
}

/** "335.5 mi", "540 km", or "-" for a distance that isn't known. */
export function formatDistanceMeters(meters: number | null | undefined, isMetric: boolean, decimals = 1): string {
  if (meters == null) return '-';
  return isMetric
    ? `${(meters / METERS_PER_KILOMETER).toFixed(decimals)} km`
    : `${metersToMiles(meters).toFixed(decimals)} mi`;
}
