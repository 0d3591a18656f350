/** A vehicle's life is a list of legs, and where it is, is a function of time. */
import { METERS_PER_MILE } from '#core/distances/distance_constants.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { countLeading } from '#core/values/lists.ts';
import type { RoadPosition } from './road_positions.ts';
import { positionOnRoad } from './road_positions.ts';
import type { RoadId } from './roads.ts';

/** The one thing that a vehicle does from `startMs` until its next leg. */
export interface Leg {
  readonly startMs: number;
  readonly isEngineOn: boolean;
  readonly speedMph: number;
  readonly roadId: RoadId;
  // At its start:
  readonly roadMeters: number;
  readonly odometerMeters: number;
  readonly engineSeconds: number;
}

/** Oldest first. */
export type Legs = readonly [Leg, ...Leg[]];

export interface VehicleReading extends RoadPosition {
  readonly atMs: number;
  readonly isEngineOn: boolean;
  readonly speedMph: number;
  /** Whole, like the seconds. */
  readonly odometerMeters: number;
  readonly engineSeconds: number;
}

/**
 * Takes a vehicle's legs, since they are made once and read for many instants. Before its first leg a vehicle stood
 * where that leg begins.
 */
export function readLegs(legs: Legs, atMs: number): VehicleReading {
  const { isEngineOn, speedMph, roadId, roadMeters, odometerMeters, engineSeconds } = advance(legAt(legs, atMs), atMs);
  const { latitude, longitude, headingDegrees } = positionOnRoad(roadId, roadMeters);
  return {
    latitude,
    longitude,
    headingDegrees,
    atMs,
    isEngineOn,
    speedMph,
    odometerMeters: Math.round(odometerMeters),
    engineSeconds: Math.round(engineSeconds),
  };
}

export function legAt(legs: Legs, atMs: number): Leg {
  return legs[countLeading(legs, ({ startMs }) => startMs <= atMs) - 1] ?? legs[0];
}

/** The leg that holds at `fromMs`, and the legs that begin up to `untilMs`. */
export function legsWithin(legs: Legs, fromMs: number, untilMs: number): Legs {
  const first = legAt(legs, fromMs);
  return [first, ...legs.slice(legs.indexOf(first) + 1).filter(({ startMs }) => startMs <= untilMs)];
}

/** The same leg, as if it began at a later instant. */
export function advance(leg: Leg, startMs: number): Leg {
  const passedMs = Math.max(0, startMs - leg.startMs);
  const meters = (leg.speedMph * METERS_PER_MILE * passedMs) / MILLISECONDS_IN_HOUR;
  return {
    ...leg,
    startMs,
    roadMeters: leg.roadMeters + meters,
    odometerMeters: leg.odometerMeters + meters,
    engineSeconds: leg.engineSeconds + (leg.isEngineOn ? passedMs / MILLISECONDS_IN_SECOND : 0),
  };
}
