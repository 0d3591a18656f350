const EARTH_RADIUS_KM = 6371;

/** Along the great circle, by the haversine formula. Angles are in degrees. */
export function getDistanceFromLatLonInKm(lat1: number, lon1: number, lat2: number, lon2: number): number {
  const haversine =
    Math.sin(radians(lat2 - lat1) / 2) ** 2 +
    Math.cos(radians(lat1)) * Math.cos(radians(lat2)) * Math.sin(radians(lon2 - lon1) / 2) ** 2;
  // Rounding can carry opposite points just past 1.
  return 2 * EARTH_RADIUS_KM * Math.asin(Math.min(1, Math.sqrt(haversine)));
}

/** Fewer decimals the longer it is: "< 0.01 km", "0.50 mi", "4.2 mi", "13 km". */
export function formatDistance(distance: number, unit: string): string {
  if (distance < 0.01) return `< 0.01 ${unit}`;
  const decimals = distance < 1 ? 2 : distance < 5 ? 1 : 0;
  return `${distance.toFixed(decimals)} ${unit}`;
}

function radians(degrees: number): number {
  return (degrees * Math.PI) / 180;
}
