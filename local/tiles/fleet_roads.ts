/** The simulation's roads, yards and stops: so its trucks drive and stand on what the map shows. */

import { greatCircleMeters } from '#core/distances/great_circle.ts';
import type { HighwayId } from '../fleet/highway_courses.ts';
import { highwaysFrom, pointBetween } from '../fleet/highway_courses.ts';
import type { RoadPoint, YardId } from '../fleet/highways.ts';
import { highways, yards } from '../fleet/highways.ts';
import { positionOnRoad } from '../fleet/road_positions.ts';
import type { RoadId } from '../fleet/roads.ts';
import { courseOf, roads, roadsFromYards } from '../fleet/roads.ts';
import type { StopKind } from '../fleet/stops.ts';
import { stopLengthsMeters, stopsOf } from '../fleet/stops.ts';
import type { MapBox, MapPoint, Tile } from './mercator.ts';
import { boxAround, boxesOverlap, boxOf, meterAt, pointAt, project, TILE_POINTS } from './mercator.ts';
import type { Sheet } from './sheet.ts';
import { byZoom } from './sheet.ts';

/**
 * A short run of a road's course, with the box around it, by which a tile passes over the runs
 * that lie far off.
 */
interface Stretch {
  readonly points: readonly MapPoint[];
  readonly box: MapBox;
}

/**
 * Both ends lie on the road, in its direction of travel, so the pair also tells which side is the
 * right.
 */
export interface Stop {
  readonly kind: StopKind;
  readonly from: MapPoint;
  readonly to: MapPoint;
}

export const FIRST_ZOOM_OF_STOPS = 13;
const POINTS_IN_STRETCH = 16;
/**
 * The full width, with the road in its middle: 42 m to either side.
 */
const APRON_METERS = 84;
const STALL_METERS = 10;
/** Beside the apron: how deep the building is, and how much of the stop's length it takes. */
const halls = { yard: [70, 0.8], truckStop: [26, 0.3], customer: [90, 0.85] } as const;

/**
 * Neither depends on a tile, so both are worked out at first use and kept.
 */
let stretches: readonly Stretch[] | undefined;
let stops: readonly Stop[] | undefined;

/** Keeps the houses off the road. */
export function paintVerges(sheet: Sheet): void {
  const { tile, palette } = sheet;
  if (tile.zoom < 14) return;
  // The 70 is in metres, so the strip keeps its true width beside the houses as the map is
  // enlarged.
  sheet.stroke(stretchesOn(tile), palette.woods, sheet.pointsFor(70, boxOf(tile).top));
}

export function paintHighways(sheet: Sheet): void {
  const { tile, palette } = sheet;
  if (tile.zoom < 4) return;
  const lines = stretchesOn(tile);
  const width = byZoom(tile.zoom, 4, [0.5, 0.8, 1.2, 1.6, 2, 2.5, 3, 3.6, 4.5, 6, 8, 11, 16, 24, 38]);
  sheet.strokeRoad(lines, palette.highway, palette.highwayEdge, width);
  // Comes after the road itself, or the road would cover it.
  if (tile.zoom >= 15) sheet.stroke(lines, palette.mainRoad, width / 14);
}

export function paintStops(sheet: Sheet): void {
  const { tile, palette } = sheet;
  if (tile.zoom < FIRST_ZOOM_OF_STOPS) return;
  const half = APRON_METERS / 2;
  for (const stop of stopsOn(tile)) {
    const length = stopLengthsMeters[stop.kind];
    const [depth, share] = halls[stop.kind];
    // Centres the hall along the stop: a customer's takes 0.85 of the length, which leaves 0.075
    // of it free at either end.
    const rim = (length * (1 - share)) / 2;
    // Reaches 30 m past both ends and 20 m behind the hall. It is filled before the hall, which
    // would otherwise vanish under it.
    sheet.fill([areaOf(stop, -30, length + 30, -half, half + depth + 20)], palette.pavement);
    sheet.fill([areaOf(stop, rim, length - rim, half, half + depth)], palette.hall);
    if (tile.zoom < 16) continue;
    // Lines across the apron, one every 10 m with both ends included: 100 m would give 11. On
    // either side they run from 14 m to 38 m off the middle, which leaves a lane 28 m wide for the
    // road.
    const stalls = Array.from({ length: length / STALL_METERS + 1 }, (_, stall) => stall * STALL_METERS).flatMap(
      (along) => [-1, 1].map((side) => [spotAt(stop, along, side * 14), spotAt(stop, along, side * (half - 4))]),
    );
    sheet.stroke(stalls, palette.marking, sheet.pointsFor(0.9, stop.from[1]));
  }
}

export function stopsOn(tile: Tile): readonly Stop[] {
  stops ??= findStops();
  // The box of a stop holds its piece of road alone, while a customer's pavement reaches 42 + 90 +
  // 20 = 152 m to the side; the 200 m cover that. The further margin of one tile is for names,
  // which reach well beyond their place.
  const near = boxOf(tile, 200 * meterAt(boxOf(tile).top) + TILE_POINTS * pointAt(tile.zoom));
  return stops.filter(({ from, to }) => boxesOverlap(boxAround([from, to]), near));
}

export function middleOfHall(stop: Stop): MapPoint {
  // Half the apron plus half the building's depth: 42 + 35 = 77 m to the right of the road for a
  // yard.
  return spotAt(stop, stopLengthsMeters[stop.kind] / 2, (APRON_METERS + halls[stop.kind][0]) / 2);
}

function areaOf(stop: Stop, start: number, end: number, left: number, right: number): readonly MapPoint[] {
  // The corners go round the rectangle in order; in another order its sides would cross.
  return [spotAt(stop, start, left), spotAt(stop, end, left), spotAt(stop, end, right), spotAt(stop, start, right)];
}

/** In metres from where the stop begins: along the road, and to its right. */
function spotAt({ kind, from, to }: Stop, along: number, aside: number): MapPoint {
  // One metre along the road, as a step on the plane. As y grows to the south, a quarter turn to
  // the right makes (east, south) into (-south, east): beside a road due east, a positive distance
  // aside leads south.
  const [east, south] = [(to[0] - from[0]) / stopLengthsMeters[kind], (to[1] - from[1]) / stopLengthsMeters[kind]];
  return [from[0] + east * along - south * aside, from[1] + south * along + east * aside];
}

function stretchesOn(tile: Tile): readonly (readonly MapPoint[])[] {
  stretches ??= ([...Object.keys(roads), ...Object.keys(highways)] as RoadId[]).flatMap(cutIntoStretches);
  // A line is painted with a width, so one whose middle runs outside the tile may still show in
  // it. The margin is one tile.
  const near = boxOf(tile, TILE_POINTS * pointAt(tile.zoom));
  return stretches.filter(({ box }) => boxesOverlap(box, near)).map(({ points }) => points);
}

function cutIntoStretches(roadId: RoadId): readonly Stretch[] {
  const course = withEvenSteps(courseOf(roadId)).map((point) => project(...point));
  return Array.from({ length: Math.ceil((course.length - 1) / POINTS_IN_STRETCH) }, (_, index) => {
    // Takes one point more than the step, so neighbours share an end and no gap shows between
    // them. A course of 33 points becomes two stretches, 0 to 16 and 16 to 32.
    const points = course.slice(index * POINTS_IN_STRETCH, (index + 1) * POINTS_IN_STRETCH + 1);
    return { points, box: boxAround(points) };
  });
}

/** Vehicles go straight by degrees, which on the plane is a curve: over 100 km they would drive 100 m beside the road. */
function withEvenSteps(course: readonly RoadPoint[]): readonly RoadPoint[] {
  // A leg gives its start and the points between, but not its end, which the next leg gives. The
  // last point has no leg and stands for itself.
  return course.flatMap((from, at) => {
    const to = course[at + 1];
    if (!to) return [from];
    // Steps of 3 km at most: 10 km are cut into four, at shares 0, 0.25, 0.5 and 0.75. Of two
    // equal points in a row the first yields nothing, and the second still stands.
    const count = Math.ceil(greatCircleMeters(...from, ...to) / 3000);
    return Array.from({ length: count }, (_, step) => pointBetween(from, to, step / count));
  });
}

function findStops(): readonly Stop[] {
  const stopAt = (roadId: RoadId, kind: StopKind, meters: number): Stop => {
    const onPlane = (along: number) => {
      const { latitude, longitude } = positionOnRoad(roadId, along);
      return project(latitude, longitude);
    };
    // The end is looked up on the road too, so the stop lies along it. spotAt relies on the two
    // being the kind's length apart.
    return { kind, from: onPlane(meters), to: onPlane(meters + stopLengthsMeters[kind]) };
  };
  const alongTheWay = (roadId: HighwayId) =>
    (['truckStop', 'customer'] as const).map((kind) => stopAt(roadId, kind, stopsOf(roadId, 0)[kind]));
  const leaving = (Object.keys(yards) as YardId[]).map(highwaysFrom);
  // Several highways may leave one yard, so just the first of them gets its terminal. Truck stops
  // and customers go on all of them.
  return [
    ...[...roadsFromYards, ...leaving.flatMap((roadIds) => roadIds.slice(0, 1))].map((roadId) =>
      stopAt(roadId, 'yard', 0),
    ),
    ...leaving.flat().flatMap(alongTheWay),
  ];
}
