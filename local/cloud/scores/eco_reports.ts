import { countLeading } from '#core/values/lists.ts';
import type { DrivenTrip } from './driven_trips.ts';
import type { EcoFactor } from './driving_style.ts';
import { drivingMsOf, ecoFactors, factorScoreOf, idlingMsOf, sumOver } from './driving_style.ts';

/** No demo vehicle reports its gear. */
const DISABLED_FACTOR: EcoFactor = 'coasting';
/** The least score of A, of B, and so on; below the last it is G. */
const leastScores = [90, 80, 70, 60, 50, 40];

/** Undefined for a driver without trips. A long trip counts more than a short one. */
export function ecoReportOf(trips: readonly DrivenTrip[]) {
  const drivingTimeMs = sumOver(trips, drivingMsOf);
  if (drivingTimeMs === 0) return undefined;
  const scoreOf = (factor: EcoFactor) =>
    sumOver(trips, (trip) => factorScoreOf(trip, factor) * drivingMsOf(trip)) / drivingTimeMs;
  const counted = ecoFactors.filter((factor) => factor !== DISABLED_FACTOR);
  const overall = counted.reduce((sum, factor) => sum + scoreOf(factor), 0) / counted.length;
  const figures = [
    ['overall', overall] as const,
    ...ecoFactors.map((factor) => [factor, scoreOf(factor)] as const),
  ].flatMap(([name, exact]) => {
    const score = Math.round(exact);
    return [
      [`${name}Score`, score],
      [`${name}Grade`, 1 + countLeading(leastScores, (least) => score < least)],
    ];
  });
  return {
    data: { ...Object.fromEntries(figures), drivingTimeMs, engineOnTimeMs: drivingTimeMs + sumOver(trips, idlingMsOf) },
    disabledParameters: { [DISABLED_FACTOR]: true },
  };
}
