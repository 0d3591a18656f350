/** Distances that are kept in metres and shown in whole kilometres or miles, as the country has them. */
import { METERS_PER_KILOMETER, METERS_PER_MILE } from '#core/distances/distance_constants.ts';

export const GlobalDistanceTarget = { km: 0, mi: 1 } as const;
export type GlobalDistanceTarget = (typeof GlobalDistanceTarget)[keyof typeof GlobalDistanceTarget];

const units = {
  [GlobalDistanceTarget.km]: { label: 'km', meters: METERS_PER_KILOMETER },
  [GlobalDistanceTarget.mi]: { label: 'mi', meters: METERS_PER_MILE },
} as const satisfies Record<GlobalDistanceTarget, { label: string; meters: number }>;

/** By locale id; every other country counts in kilometres. */
const countryTargets: ReadonlyMap<string, GlobalDistanceTarget> = new Map([
  ['ca', GlobalDistanceTarget.km],
  ['gb', GlobalDistanceTarget.mi],
  ['us', GlobalDistanceTarget.mi],
]);

export function globalDistanceGetTarget(
  localeId: string | null | undefined,
  override?: GlobalDistanceTarget | null,
): GlobalDistanceTarget {
  return override ?? countryTargets.get(localeId ?? '') ?? GlobalDistanceTarget.km;
}

export function globalDistanceGetUnit(
  localeId: string | null | undefined,
  override?: GlobalDistanceTarget | null,
): 'km' | 'mi' {
  return units[globalDistanceGetTarget(localeId, override)].label;
}

export function globalDistanceConvertToMeters(value: number, target: GlobalDistanceTarget): number {
  return value * units[target].meters;
}

export function globalDistanceConvertFromMeters(meters: number, target: GlobalDistanceTarget): number {
  return meters / units[target].meters;
}

/** The whole number to show, or undefined without a distance. */
export function globalDistanceGetDisplayedVal(
  meters: number | null | undefined,
  localeId: string | null | undefined,
  override?: GlobalDistanceTarget | null,
): number | undefined {
  if (meters === null || meters === undefined) return undefined;
  return Math.round(globalDistanceConvertFromMeters(meters, globalDistanceGetTarget(localeId, override)));
}
