/** What the addresses of the tile host and of the static-map service ask for. */
import type { RoadPoint } from '../fleet/highways.ts';
import type { Tile } from './mercator.ts';
import { MAX_ZOOM } from './mercator.ts';
import type { BaseLayer } from './palettes.ts';
import { palettes } from './palettes.ts';

export const MAP_CREDIT = '© GeoNames, Natural Earth';

export interface PictureMarker {
  readonly at: RoadPoint;
  readonly color: string;
  readonly label: string;
}

export interface RoutePicture {
  /** In points. */
  readonly width: number;
  readonly height: number;
  /** Pixels to a point. */
  readonly scale: number;
  readonly markers: readonly PictureMarker[];
  readonly path: { readonly points: readonly RoadPoint[]; readonly color: string; readonly weight: number };
}

/**
 * Plain data only: the order is posted to the painter's thread, and its JSON is the key under
 * which the picture is kept. Two orders with the same fields in the same sequence share one
 * picture.
 */
export type PictureOrder =
  | { readonly kind: 'tile'; readonly tile: Tile; readonly baseLayer: BaseLayer }
  | { readonly kind: 'route'; readonly picture: RoutePicture };

/**
 * In points. At scale 2 such a side has 4096 pixels.
 */
const LARGEST_SIDE = 2048;
const DEFAULT_COLOR = '#d93025';

/** On the page's own origin, since a browser fetches tiles by itself. */
export function tileAddressOf(baseLayer: BaseLayer): string {
  return `/tiles/${baseLayer}/{z}/{x}/{y}.png`;
}

/** Reads "street/3/2/1.png"; undefined where there is no such tile. */
export function readTileOrder(path: string): PictureOrder | undefined {
  // A path that doesn't match gives no parts at all. The zoom is then Infinity, which fails the
  // test against `MAX_ZOOM` below.
  const [, name, ...numbers] = /^(\w+)\/(\d+)\/(\d+)\/(\d+)\.png$/.exec(path) ?? [];
  const [zoom = Infinity, x = 0, y = 0] = numbers.map(Number);
  // Looks among the object's own keys. Reading `palettes[name]` would also find inherited members
  // such as "constructor".
  const baseLayer = (Object.keys(palettes) as BaseLayer[]).find((known) => known === name);
  // Zoom 3 has 2 ** 3 = 8 tiles to a side, so x and y run from 0 to 7.
  const exists = zoom <= MAX_ZOOM && Math.max(x, y) < 2 ** zoom;
  return baseLayer && exists ? { kind: 'tile', tile: { zoom, x, y }, baseLayer } : undefined;
}

/** Undefined where the size or a place is wrong, or no place is named. */
export function readRouteOrder(query: URLSearchParams): PictureOrder | undefined {
  // "375x196" gives 375 and 196; anything else leaves zeros, which the check of the sides turns
  // down.
  const [width = 0, height = 0] =
    /^(\d+)x(\d+)$/
      .exec(query.get('size') ?? '')
      ?.slice(1)
      .map(Number) ?? [];
  const path = readStyledPlaces(query.get('path') ?? '');
  // Each `markers` parameter has a style of its own, which holds for all its places. Of a label
  // the first character is kept.
  const markers = query
    .getAll('markers')
    .map(readStyledPlaces)
    .flatMap(({ points, color, styles }) =>
      points.map((at) => ({ at, color, label: styles.get('label')?.charAt(0) ?? '' })),
    );
  const places = [...path.points, ...markers.map(({ at }) => at)];
  // Comparisons with NaN are false, so a place that isn't made of numbers fails here too.
  const isOnEarth = ([latitude, longitude]: RoadPoint) => Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180;
  if (Math.min(width, height) < 1 || Math.max(width, height) > LARGEST_SIDE) return undefined;
  if (places.length === 0 || !places.every(isOnEarth)) return undefined;
  // A weight that is missing, zero or no number becomes 5; others are held between 1 and 20.
  const weight = Math.min(20, Math.max(1, Number(path.styles.get('weight')) || 5));
  const scale = query.get('scale') === '2' ? 2 : 1;
  return {
    kind: 'route',
    picture: { width, height, scale, markers, path: { points: path.points, color: path.color, weight } },
  };
}

/** "color:0x0D6EDE|weight:4|41.5,-88.1|41.4,-88.4" */
function readStyledPlaces(text: string) {
  const styles = new Map<string, string>();
  const points: RoadPoint[] = [];
  for (const part of text.split('|').filter(Boolean)) {
    // What has a colon is a style, the rest a place: "weight:4" sets a style, while "41.5,-88.1"
    // has no `value`.
    const [name = '', value] = part.split(':');
    const [latitude, longitude] = part.split(',');
    // `Number('')` would be 0, so "41," would pass for a place on the prime meridian; NaN makes it
    // fail the check instead.
    if (value === undefined) points.push([Number(latitude || Number.NaN), Number(longitude || Number.NaN)]);
    else styles.set(name, value);
  }
  const digits = /^0x([\da-f]{6})$/i.exec(styles.get('color') ?? '')?.[1];
  return { points, styles, color: digits ? `#${digits}` : DEFAULT_COLOR };
}
