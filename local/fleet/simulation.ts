/**
 * The one simulation of the vehicles, which their gateways and the cloud both read. Nothing ticks: a vehicle stands in its
 * yard or keeps its timetable until somebody pulls a lever. So an instant costs the same for any size of fleet, and the past stays.
 */

import type { Vehicle } from '../cloud/demo/vehicles.ts';
import { vehicles } from '../cloud/demo/vehicles.ts';
import { makeTable } from '../cloud/records.ts';
import { firstStartMs, worldNowMs } from '../world_clock.ts';
import { withFirstShift } from './first_shifts.ts';
import type { Leg, Legs, VehicleReading } from './legs.ts';
import { advance, legAt, legsWithin, readLegs } from './legs.ts';
import { homeRoadOf } from './roads.ts';
import { stopLengthsMeters } from './stops.ts';
import { legsByTimetable } from './timetable_legs.ts';

/** The legs of the vehicles that somebody has driven by the levers. */
const drivenVehicles = makeTable<{ readonly id: number; readonly legs: Legs }>('driven vehicle');

export function vehicleReadingAt(vehicleId: number, atMs: number): VehicleReading {
  return readLegs(legsBetween(vehicleId, atMs, atMs), atMs);
}

/** All that a vehicle did in that time, by lever or by timetable. A trailer did what its tractor did. */
export function legsBetween(vehicleId: number, fromMs: number, untilMs: number): Legs {
  const vehicle = vehicles.recall(vehicleId);
  const { tractorId, timetable } = vehicle;
  if (tractorId !== undefined) return legsBetween(tractorId, fromMs, untilMs);
  const driven = drivenVehicles.find(vehicleId)?.legs;
  const takenOverMs = timetableEndMs(vehicleId);
  if (!timetable || takenOverMs <= fromMs) {
    const legs = driven ?? [parkedInYard(vehicle)];
    return legsWithin(fromMs < firstStartMs() ? withFirstShift(vehicleId, legs) : legs, fromMs, untilMs);
  }
  const planned = legsByTimetable(timetable, countersOf(vehicle), fromMs, Math.min(untilMs, takenOverMs));
  return legsWithin(driven ? [...legsWithin(planned, fromMs, takenOverMs), ...driven] : planned, fromMs, untilMs);
}

/**
 * What the levers have made a vehicle do, which is what the cloud's logs record. A timetable's driving comes with logs
 * of its own.
 */
export function legsOf(vehicleId: number): Legs {
  return drivenVehicles.find(vehicleId)?.legs ?? [parkedInYard(vehicles.recall(vehicleId))];
}

export function drivenVehicleIds(): readonly number[] {
  return drivenVehicles.all().map(({ id }) => id);
}

/** From now on the vehicle does something else, and keeps no timetable. */
export function beginLeg(
  vehicleId: number,
  changes: Partial<Pick<Leg, 'isEngineOn' | 'speedMph' | 'roadId' | 'roadMeters'>>,
): void {
  const nowMs = worldNowMs();
  const present = advance(legAt(legsBetween(vehicleId, nowMs, nowMs), nowMs), nowMs);
  const leavesTimetable = vehicles.get(vehicleId).timetable && !drivenVehicles.find(vehicleId);
  const former: Legs = leavesTimetable ? [present] : legsOf(vehicleId);
  drivenVehicles.put({ id: vehicleId, legs: [...former, { ...present, ...changes }] });
}

/** A driver with a phone has taken the wheel: the vehicle stops where it is, and moves by the levers alone. */
export function leaveTimetable(vehicleId: number): void {
  if (vehicles.get(vehicleId).timetable && !drivenVehicles.find(vehicleId)) {
    beginLeg(vehicleId, { isEngineOn: false, speedMph: 0 });
  }
}

/** When the vehicle left its timetable. Infinite while it keeps the timetable. */
export function timetableEndMs(vehicleId: number): number {
  return drivenVehicles.find(vehicleId)?.legs[0].startMs ?? Infinity;
}

const PARKING_SPACES = 40;
/** Over a vehicle's life, idling included. */
const METERS_PER_ENGINE_SECOND = 17;

/** No two vehicles have the same counters, and each has done more than six months of logs tell of. */
function countersOf({ id }: Vehicle): Pick<Leg, 'odometerMeters' | 'engineSeconds'> {
  const odometerMeters = 310_000_000 + (id % 97) * 4_271_300;
  return { odometerMeters, engineSeconds: odometerMeters / METERS_PER_ENGINE_SECOND };
}

function parkedInYard(vehicle: Vehicle): Leg {
  const { id, organizationId, parking } = vehicle;
  return {
    startMs: firstStartMs(),
    isEngineOn: false,
    speedMph: 0,
    roadId: parking?.roadId ?? homeRoadOf(organizationId),
    roadMeters: parking
      ? parking.space * stopLengthsMeters.yard
      : (id % PARKING_SPACES) * (stopLengthsMeters.yard / PARKING_SPACES),
    ...countersOf(vehicle),
  };
}
