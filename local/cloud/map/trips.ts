/** Trips are read from the same legs as the trail, so the two agree. */

import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { STOP_MS } from '#eld_recording/auto_duty_constants.ts';
import type { VehicleReading } from '../../fleet/legs.ts';
import { readLegs } from '../../fleet/legs.ts';
import { legsBetween } from '../../fleet/simulation.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { lastHeardMs } from './reports.ts';

export interface Trip {
  readonly start: VehicleReading;
  /** Of a trip that goes on: where the vehicle has got to. */
  readonly end: VehicleReading;
  readonly isOngoing: boolean;
}

/**
 * The trips that overlap the range, each whole as far as it is known at `nowMs`; oldest first. A short halt ends no
 * trip.
 */
export function tripsOf(device: Vehicle, fromMs: number, untilMs: number, nowMs: number): readonly Trip[] {
  const heardMs = lastHeardMs(device, Math.min(nowMs, untilMs + MILLISECONDS_IN_DAY));
  if (heardMs === undefined || heardMs < fromMs) return [];
  const legs = legsBetween(device.id, fromMs - MILLISECONDS_IN_DAY, heardMs);
  const trips: Trip[] = [];
  for (const [index, leg] of legs.entries()) {
    if (leg.speedMph === 0) continue;
    const next = legs[index + 1];
    const former = trips.at(-1);
    const goesOn = former && leg.startMs - former.end.atMs < STOP_MS;
    if (goesOn) trips.pop();
    trips.push({
      start: goesOn ? former.start : readLegs([leg], leg.startMs),
      end: readLegs([leg], next?.startMs ?? heardMs),
      isOngoing: !next,
    });
  }
  return trips.filter(({ start, end }) => start.atMs < untilMs && end.atMs > fromMs);
}
