/** Gateways repeat themselves, send zeros, and now and then what no truck has done. */

import { METERS_PER_MILE } from '#core/distances/distance_constants.ts';
import { greatCircleMeters } from '#core/distances/great_circle.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { STOP_MS } from '#eld_recording/auto_duty_constants.ts';

/** Where a vehicle was, as a satellite receiver has it. */
export interface Fix {
  readonly atMs: number;
  readonly latitude: number;
  readonly longitude: number;
}

/** No truck is faster. */
const FASTEST_METERS_PER_MS = (110 * METERS_PER_MILE) / MILLISECONDS_IN_HOUR;
/** How far apart two fixes of one place can lie. At full speed a truck covers as much between two samples. */
const FIX_ERROR_METERS = 200;

export function isSameFix(a: Fix, b: Fix): boolean {
  return metersApart(a, b) <= FIX_ERROR_METERS;
}

/** Whether a truck can have been at both. */
export function isWithinReach(from: Fix, to: Fix): boolean {
  return metersApart(from, to) <= FIX_ERROR_METERS + Math.abs(to.atMs - from.atMs) * FASTEST_METERS_PER_MS;
}

/**
 * The samples in the order of time, without those from before the last known one, from the future, at 0, 0, or out of
 * reach. Samples that stay out of reach for as long as a stop takes, and agree with each other, tell where the truck
 * is: then the one before them was wrong.
 */
export function keepPlausible<T>(
  samples: readonly T[],
  fixOf: (sample: T) => Fix,
  { last, untilMs = Infinity }: { readonly last?: Fix | undefined; readonly untilMs?: number } = {},
): T[] {
  const sound = samples
    .map((sample) => ({ sample, fix: fixOf(sample) }))
    .filter(({ fix }) => isFix(fix) && fix.atMs > (last?.atMs ?? -Infinity) && fix.atMs <= untilMs)
    .sort((a, b) => a.fix.atMs - b.fix.atMs);
  const kept: typeof sound = [];
  let doubted: typeof sound = [];
  for (const entry of sound) {
    const before = kept.at(-1)?.fix ?? last;
    if (!before || isWithinReach(before, entry.fix)) {
      kept.push(entry);
      doubted = [];
      continue;
    }
    const lastDoubted = doubted.at(-1)?.fix;
    doubted = lastDoubted && isWithinReach(lastDoubted, entry.fix) ? [...doubted, entry] : [entry];
    if (entry.fix.atMs - (doubted[0]?.fix.atMs ?? 0) < STOP_MS) continue;
    kept.push(...doubted);
    doubted = [];
  }
  return kept.map(({ sample }) => sample);
}

function isFix({ atMs, latitude, longitude }: Fix): boolean {
  return [atMs, latitude, longitude].every(Number.isFinite) && (latitude !== 0 || longitude !== 0);
}

export function metersApart(a: Fix, b: Fix): number {
  return greatCircleMeters(a.latitude, a.longitude, b.latitude, b.longitude);
}
