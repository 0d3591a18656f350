/** How far a vehicle has gone, from its places alone: what remains of a day when the places themselves are gone. */

import { METERS_PER_MILE } from '#core/distances/distance_constants.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { countLeading } from '#core/values/lists.ts';
import { MOVING_FROM_MPH } from '#eld_recording/auto_duty_constants.ts';
import type { Fix } from '#eld_recording/plausible_fixes.ts';
import { isWithinReach, metersApart } from '#eld_recording/plausible_fixes.ts';

export type Reading = readonly [atMs: number, meters: number];
/** In the order of time. Between two readings the vehicle went on evenly. */
export type Odometer = readonly Reading[];

/** The longest day has 25 hours. */
const KEPT_MS = 1.1 * MILLISECONDS_IN_DAY;

/** The odometer with a reading at the last of the places. The first place is that of the last reading. */
export function withWay(odometer: Odometer, way: readonly Fix[]): Odometer {
  const last = way.at(-1);
  const [first] = way;
  if (!first || !last) return odometer;
  const readings: Odometer = odometer.length > 0 ? odometer : [[first.atMs, 0]];
  const before = readings.at(-1)?.[1] ?? 0;
  const reading: Reading = [last.atMs, before + Math.round(measureWay(way))];
  // While a vehicle stands, its first and its last instant there say all.
  const isStillStanding = readings.length > 1 && readings.at(-2)?.[1] === before && before === reading[1];
  const kept = isStillStanding ? readings.slice(0, -1) : readings;
  return [...kept.slice(countLeading(kept, ([atMs]) => atMs < last.atMs - KEPT_MS)), reading];
}

/** A parked vehicle's places wander, and over a night that would add up. */
export function measureWay(way: readonly Fix[]): number {
  return way.reduce((sum, to, index) => {
    const from = way[index - 1];
    if (!from || to.atMs <= from.atMs || !isWithinReach(from, to)) return sum;
    const meters = metersApart(from, to);
    const metersPerHour = (meters / (to.atMs - from.atMs)) * MILLISECONDS_IN_HOUR;
    return metersPerHour < MOVING_FROM_MPH * METERS_PER_MILE ? sum : sum + meters;
  }, 0);
}

export function metersBetween(odometer: Odometer, startMs: number, endMs: number): number {
  return metersAt(odometer, endMs) - metersAt(odometer, startMs);
}

function metersAt(odometer: Odometer, atMs: number): number {
  const count = countLeading(odometer, ([readAtMs]) => readAtMs <= atMs);
  const before = odometer[count - 1];
  const next = odometer[count];
  if (!before || !next) return (before ?? next)?.[1] ?? 0;
  return before[1] + ((next[1] - before[1]) * (atMs - before[0])) / (next[0] - before[0]);
}
