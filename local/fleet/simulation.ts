/**
 * The one simulation of the vehicles, which their gateways and the cloud both read. Nothing ticks: a vehicle's life is a list
 * of legs, and where it is, is a function of time. So an instant costs the same for any size of fleet, and the past stays.
 */

import { METERS_PER_MILE } from '#core/distance_constants.ts';
import { countLeading } from '#core/lists.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_SECOND } from '#core/time_constants.ts';
import type { Vehicle } from '../cloud/demo/vehicles.ts';
import { vehicles } from '../cloud/demo/vehicles.ts';
import { makeTable } from '../cloud/records.ts';
import { firstStartMs, worldNowMs } from '../world_clock.ts';
import type { RoadPosition } from './road_positions.ts';
import { positionOnRoad } from './road_positions.ts';
import type { RoadId } from './roads.ts';
import { homeRoadOf } from './roads.ts';

/** From its start on a vehicle does one thing, until the next leg. */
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

export interface VehicleReading extends RoadPosition {
  readonly atMs: number;
  readonly isEngineOn: boolean;
  readonly speedMph: number;
  /** Whole, like the seconds. */
  readonly odometerMeters: number;
  readonly engineSeconds: number;
}

type Legs = readonly [Leg, ...Leg[]];

/** Of the vehicles that somebody has driven; the others stand in their yard. */
const drivenVehicles = makeTable<{ readonly id: number; readonly legs: Legs }>('driven vehicle');

export function vehicleReadingAt(vehicleId: number, atMs: number): VehicleReading {
  return readLegs(legsOf(vehicleId), atMs);
}

/** For many instants of one vehicle. Before its first leg it stood where that begins. */
export function readLegs(legs: Legs, atMs: number): VehicleReading {
  const { isEngineOn, speedMph, roadId, roadMeters, odometerMeters, engineSeconds } = advance(legAt(legs, atMs), atMs);
  return {
    ...positionOnRoad(roadId, roadMeters),
    atMs,
    isEngineOn,
    speedMph,
    odometerMeters: Math.round(odometerMeters),
    engineSeconds: Math.round(engineSeconds),
  };
}

/** Oldest first. */
export function legsOf(vehicleId: number): Legs {
  return drivenVehicles.find(vehicleId)?.legs ?? [parkedInYard(vehicles.get(vehicleId))];
}

export function drivenVehicleIds(): readonly number[] {
  return drivenVehicles.all().map(({ id }) => id);
}

/** From now on the vehicle does something else. */
export function beginLeg(
  vehicleId: number,
  changes: Partial<Pick<Leg, 'isEngineOn' | 'speedMph' | 'roadId' | 'roadMeters'>>,
): void {
  const legs = legsOf(vehicleId);
  const nowMs = worldNowMs();
  drivenVehicles.put({ id: vehicleId, legs: [...legs, { ...advance(legAt(legs, nowMs), nowMs), ...changes }] });
}

function legAt(legs: Legs, atMs: number): Leg {
  return legs[countLeading(legs, ({ startMs }) => startMs <= atMs) - 1] ?? legs[0];
}

/** The same leg, as if it began at a later instant. */
function advance(leg: Leg, startMs: number): Leg {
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

const PARKING_SPACES = 40;
const PARKING_SPACE_METERS = 20;
/** Over a vehicle's life, idling included. */
const METERS_PER_ENGINE_SECOND = 17;

function parkedInYard({ id, organizationId }: Vehicle): Leg {
  // No two alike, and each with more behind it than six months of logs tell of.
  const odometerMeters = 310_000_000 + (id % 97) * 4_271_300;
  return {
    startMs: firstStartMs(),
    isEngineOn: false,
    speedMph: 0,
    roadId: homeRoadOf(organizationId),
    roadMeters: (id % PARKING_SPACES) * PARKING_SPACE_METERS,
    odometerMeters,
    engineSeconds: odometerMeters / METERS_PER_ENGINE_SECOND,
  };
}
