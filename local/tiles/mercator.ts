/** The map's plane: the world as a square from 0 to 1, x to the east and y to the south. */
import { EARTH_RADIUS_METERS, toRadians } from '#core/distances/great_circle.ts';

export type MapPoint = readonly [x: number, y: number];

export interface MapBox {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
}

export interface Tile {
  readonly zoom: number;
  readonly x: number;
  readonly y: number;
}

export const TILE_POINTS = 256;
export const MAX_ZOOM = 19;
const MAX_LATITUDE = 85.05;

export function project(latitude: number, longitude: number): MapPoint {
  const sine = Math.sin(toRadians(Math.max(-MAX_LATITUDE, Math.min(MAX_LATITUDE, latitude))));
  return [longitude / 360 + 0.5, 0.5 - Math.atanh(sine) / (2 * Math.PI)];
}

/** How long a metre is on the plane, so far south. */
export function meterAt(y: number): number {
  return Math.cosh((y - 0.5) * 2 * Math.PI) / (2 * Math.PI * EARTH_RADIUS_METERS);
}

/** How long a point of the screen is on the plane. */
export function pointAt(zoom: number): number {
  return 1 / (TILE_POINTS * 2 ** zoom);
}

export function boxOf({ zoom, x, y }: Tile, margin = 0): MapBox {
  const size = 2 ** -zoom;
  return {
    left: x * size - margin,
    top: y * size - margin,
    right: (x + 1) * size + margin,
    bottom: (y + 1) * size + margin,
  };
}

export function boxAround(points: readonly MapPoint[]): MapBox {
  const [xs, ys] = [points.map(([x]) => x), points.map(([, y]) => y)];
  return { left: Math.min(...xs), top: Math.min(...ys), right: Math.max(...xs), bottom: Math.max(...ys) };
}

export function boxesOverlap(a: MapBox, b: MapBox): boolean {
  return a.left <= b.right && b.left <= a.right && a.top <= b.bottom && b.top <= a.bottom;
}

export function distanceBetween(a: MapPoint, b: MapPoint): number {
  return Math.sqrt((a[0] - b[0]) ** 2 + (a[1] - b[1]) ** 2);
}
