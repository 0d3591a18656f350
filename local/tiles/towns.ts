/** The world's towns, from GeoNames. Their outlines and the roads between them are made up, the same on every tile. */

import { readCities } from './geo_names.ts';
import type { MapBox, MapPoint, Tile } from './mercator.ts';
import { boxAround, boxesOverlap, boxOf, distanceBetween, meterAt, pointAt, project } from './mercator.ts';
import type { Sheet } from './sheet.ts';
import { byZoom } from './sheet.ts';

export interface Town {
  readonly name: string;
  readonly population: number;
  readonly at: MapPoint;
  /** On the plane, on average. */
  readonly radius: number;
}

/**
 * 900 people to a square kilometre.
 */
const PEOPLE_PER_SQUARE_METER = 0.0009;
/**
 * Reached at about 1.37 million people; bigger towns grow no further.
 */
const LARGEST_RADIUS_METERS = 22_000;
/** No outline reaches farther than so many radii. */
const BULGE = 1.4;
const LONGEST_ROAD_METERS = 110_000;
/**
 * The plane is cut into 256 by 256 cells, with row * 256 + column as the key.
 */
const CELLS = 256;

/**
 * Filled by the first search and kept from then on.
 */
let cells: ReadonlyMap<number, readonly Town[]> | undefined;
/**
 * Keyed by the town object itself, which works because the towns are read once and handed out as
 * the same objects.
 */
const roadsByTown = new Map<Town, readonly (readonly MapPoint[])[]>();

export function townsIn({ left, top, right, bottom }: MapBox, leastPopulation: number): readonly Town[] {
  cells ??= readTowns();
  const found: Town[] = [];
  for (let row = cellOf(top); row <= cellOf(bottom); row++) {
    for (let column = cellOf(left); column <= cellOf(right); column++) {
      for (const town of cells.get(row * CELLS + column) ?? []) {
        // The cell has its biggest towns first, so none of the rest is big enough either.
        if (town.population < leastPopulation) break;
        const [x, y] = town.at;
        // The cells at the rim reach beyond the box, so each town's own place is checked too.
        if (x >= left && x <= right && y >= top && y <= bottom) found.push(town);
      }
    }
  }
  return found;
}

/** The towns that reach into the tile. */
export function townsOn(tile: Tile, leastPopulation = 0): readonly Town[] {
  // A town's radius is known only once it is found, so the first search allows for the largest
  // one. The filter then uses each town's own radius, plus 600 metres.
  const margin = BULGE * LARGEST_RADIUS_METERS * meterAt(boxOf(tile).top);
  return townsIn(boxOf(tile, 2 * margin), leastPopulation).filter(({ at, radius }) =>
    boxesOverlap(boxOf(tile, BULGE * radius + 600 * meterAt(at[1])), boxAround([at])),
  );
}

/**
 * The cheap comparison comes first and spares distant points the sines of the outline.
 */
export function isInTown(point: MapPoint, town: Town): boolean {
  const distance = distanceBetween(point, town.at);
  return (
    distance < BULGE * town.radius && distance < reachOf(town, Math.atan2(point[1] - town.at[1], point[0] - town.at[0]))
  );
}

/** From afar, where blocks are too small to tell. */
export function paintTownOutlines(sheet: Sheet): void {
  const { tile, palette } = sheet;
  // Zooms 5 and 6 both get 12 corners, and from zoom 11 on there are 64.
  const corners = byZoom(tile.zoom, 6, [12, 16, 24, 32, 48, 64]);
  const outlines = townsOn(tile, byZoom(tile.zoom, 5, [200_000, 50_000, 15_000, 4000, 0])).map((town) =>
    Array.from({ length: corners }, (_, corner): MapPoint => {
      const angle = (2 * Math.PI * corner) / corners;
      const reach = reachOf(town, angle);
      return [town.at[0] + reach * Math.cos(angle), town.at[1] + reach * Math.sin(angle)];
    }),
  );
  // All outlines run the same way round, so towns that overlap become one area.
  sheet.fill(outlines, palette.town);
}

export function paintMainRoads(sheet: Sheet): void {
  const { tile, palette } = sheet;
  if (tile.zoom < 6) return;
  // Somewhat more than the tile, so that a road just outside still shows the half of its width
  // that reaches in.
  const near = boxOf(tile, 16 * pointAt(tile.zoom));
  const margin = LONGEST_ROAD_METERS * meterAt(near.top);
  // A road can cross the tile though its town lies far off, hence the wide search; the roads' own
  // boxes then decide. The limit holds for the town where a road starts: its other end may have
  // half as many people.
  const roads = townsIn(boxOf(tile, 1.2 * margin), byZoom(tile.zoom, 6, [25_000, 15_000, 8000, 5000]))
    .flatMap(roadsFrom)
    .filter((road) => boxesOverlap(boxAround(road), near));
  const width = byZoom(tile.zoom, 6, [0.5, 0.7, 1, 1.3, 1.7, 2.2, 3, 4, 5, 7, 10, 16, 26]);
  sheet.strokeRoad(roads, palette.mainRoad, palette.mainRoadEdge, width);
}

/** Roads to the nearest town that isn't much smaller, and to the nearest such that lies another way. */
function roadsFrom(town: Town): readonly (readonly MapPoint[])[] {
  const known = roadsByTown.get(town);
  if (known) return known;
  const [x, y] = town.at;
  const reach = LONGEST_ROAD_METERS * meterAt(y);
  const around = { left: x - reach, top: y - reach, right: x + reach, bottom: y + reach };
  // Nearest first. A town with no fitting neighbour within reach gets an empty list, which is kept
  // as well.
  const [nearest, ...others] = townsIn(around, town.population / 2)
    .filter((other) => other !== town)
    .sort((a, b) => distanceBetween(a.at, town.at) - distanceBetween(b.at, town.at));
  // A negative dot product means more than 90 degrees between the two directions. With the nearest
  // at (1, 0), a town at (-1, 2) gives -1 and qualifies.
  const otherWay =
    nearest && others.find(({ at }) => (at[0] - x) * (nearest.at[0] - x) + (at[1] - y) * (nearest.at[1] - y) < 0);
  const roads = [nearest, otherWay].flatMap((end) => (end ? [windingRoad(town, end)] : []));
  roadsByTown.set(town, roads);
  return roads;
}

/** A road that is the same from either end. */
function windingRoad(from: Town, to: Town): readonly MapPoint[] {
  // Two towns may each choose the other. Starting from the western one, both get the same curve,
  // and the second drawing covers the first.
  if (from.at[0] > to.at[0]) return windingRoad(to, from);
  const [[x, y], [endX, endY]] = [from.at, to.at];
  const steps = 24;
  return Array.from({ length: steps + 1 }, (_, step) => {
    const share = step / steps;
    // The first sine is zero at both ends, so the road meets its towns. In between it strays
    // sideways by at most 5% of its length.
    const aside = 0.05 * Math.sin(Math.PI * share) * Math.sin(7 * share + from.population + to.population);
    return [x + (endX - x) * share - (endY - y) * aside, y + (endY - y) * share + (endX - x) * aside];
  });
}

function reachOf({ radius, population }: Town, angle: number): number {
  const wave = (count: number) => Math.sin(count * (angle + population));
  // The waves add up to at most 0.39, so the reach stays between 0.61 and 1.39 radii, within
  // `BULGE`. Whole counts make the outline close after a full turn.
  return radius * (1 + 0.17 * wave(2) + 0.13 * wave(3) + 0.09 * wave(7));
}

function cellOf(coordinate: number): number {
  // The coordinate 1 would give cell 256, and a widened box may lie outside the plane; both are
  // held to the rim.
  return Math.max(0, Math.min(CELLS - 1, Math.floor(coordinate * CELLS)));
}

/** In each cell the biggest first. */
function readTowns(): ReadonlyMap<number, readonly Town[]> {
  const read = new Map<number, Town[]>();
  for (const { name, population, loc } of readCities()) {
    // The file has longitude first, `project` takes latitude first.
    const at = project(loc.coordinates[1], loc.coordinates[0]);
    // The radius of a circle that holds the people at that density: 90,000 need 100 square
    // kilometres, so about 5.6 km.
    const meters = Math.min(LARGEST_RADIUS_METERS, Math.sqrt(population / PEOPLE_PER_SQUARE_METER / Math.PI));
    const key = cellOf(at[1]) * CELLS + cellOf(at[0]);
    const cell = read.get(key) ?? [];
    cell.push({ name, population, at, radius: meters * meterAt(at[1]) });
    read.set(key, cell);
  }
  // `townsIn` stops at the first town that is too small and relies on this order.
  for (const cell of read.values()) cell.sort((a, b) => b.population - a.population);
  return read;
}
