/** Geometry on the earth, taken as a sphere. Angles are in degrees. */

export const EARTH_RADIUS_METERS = 6_371_000;

/** By the haversine formula. */
export function greatCircleMeters(lat1: number, lng1: number, lat2: number, lng2: number): number {
  const haversine =
    Math.sin(toRadians(lat2 - lat1) / 2) ** 2 +
    Math.cos(toRadians(lat1)) * Math.cos(toRadians(lat2)) * Math.sin(toRadians(lng2 - lng1) / 2) ** 2;
  // Rounding can carry opposite points just past 1.
  return 2 * EARTH_RADIUS_METERS * Math.asin(Math.min(1, Math.sqrt(haversine)));
}

/** In which direction one sets out from the first point to the second: from 0 (north) up to 360, clockwise. */
export function bearingDegrees(lat1: number, lng1: number, lat2: number, lng2: number): number {
  const [from, to, across] = [toRadians(lat1), toRadians(lat2), toRadians(lng2 - lng1)];
  const east = Math.sin(across) * Math.cos(to);
  const north = Math.cos(from) * Math.sin(to) - Math.sin(from) * Math.cos(to) * Math.cos(across);
  return (toDegrees(Math.atan2(east, north)) + 360) % 360;
}

export function toRadians(degrees: number): number {
  return (degrees * Math.PI) / 180;
}

export function toDegrees(radians: number): number {
  return (radians * 180) / Math.PI;
}
