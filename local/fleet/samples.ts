/**
 * What a vehicle's gateway measures. The phone in the cab and the cloud get the same samples, at the same instants, and so
 * record the same log.
 */
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { VehicleReading } from './legs.ts';
import { readLegs } from './legs.ts';
import { legsBetween } from './simulation.ts';

export const SAMPLE_PERIOD_MS = 5 * MILLISECONDS_IN_SECOND;

/** How far back the samples must reach for a stop to be found in them: its five minutes, and one to spare. */
export const STOP_WINDOW_MS = 6 * MILLISECONDS_IN_MINUTE;

/** Before the instant, never at it: a lever pulled in this very millisecond changes no sample that has been sent. */
export function lastSampleMsBefore(atMs: number): number {
  return Math.floor((atMs - 1) / SAMPLE_PERIOD_MS) * SAMPLE_PERIOD_MS;
}

/** Both ends count. */
export function samplesBetween(vehicleId: number, fromMs: number, untilMs: number): VehicleReading[] {
  const legs = legsBetween(vehicleId, fromMs, untilMs);
  const samples: VehicleReading[] = [];
  for (let atMs = lastSampleMsBefore(fromMs) + SAMPLE_PERIOD_MS; atMs <= untilMs; atMs += SAMPLE_PERIOD_MS) {
    samples.push(readLegs(legs, atMs));
  }
  return samples;
}
