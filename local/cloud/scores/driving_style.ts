/** How a trip was driven. The simulation knows no pedals, so it follows from the driver's habits, the week's form and luck. */

import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import { seededRandom } from '../../seeded_random.ts';
import type { DrivenTrip } from './driven_trips.ts';

export const ecoFactors = [
  'highEngineTorque',
  'cruiseControl',
  'anticipation',
  'aboveSpeedThreshold',
  'idle',
  'greenBand',
  'coasting',
] as const;
export type EcoFactor = (typeof ecoFactors)[number];

/** From 0 to 100, the higher the better. */
export function factorScoreOf({ driverId, startMs }: DrivenTrip, factor: EcoFactor): number {
  const seed = driverId * ecoFactors.length + ecoFactors.indexOf(factor);
  const habit = seededRandom(seed).integer(55, 92);
  const form = seededRandom(driverId + Math.floor(startMs / MILLISECONDS_IN_WEEK)).integer(-9, 9);
  const luck = seededRandom(seed + Math.floor(startMs / MILLISECONDS_IN_MINUTE)).integer(-8, 8);
  return Math.min(100, habit + form + luck);
}

export function drivingMsOf({ startMs, endMs }: DrivenTrip): number {
  return endMs - startMs;
}

/** A score of 0 would mean a fifth of the time. */
export function speedingMsOf(trip: DrivenTrip): number {
  return Math.round((drivingMsOf(trip) * (100 - factorScoreOf(trip, 'aboveSpeedThreshold'))) / 500);
}

export function idlingMsOf(trip: DrivenTrip): number {
  return Math.round((drivingMsOf(trip) * (100 - factorScoreOf(trip, 'idle'))) / 300);
}

export function sumOver(trips: readonly DrivenTrip[], measure: (trip: DrivenTrip) => number): number {
  return trips.reduce((sum, trip) => sum + measure(trip), 0);
}
