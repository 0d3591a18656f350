/** Where a driver is, as far as the logs tell, and which rules hold there. */

import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { CanadaNorth, CanadaSouth, CanadianProvinces } from '#hos_rules/jurisdiction_constants.ts';
import { isInCanada, isInUnitedStates } from '#hos_rules/state_codes.ts';

export function driverHosCurrentLatitude(logs: readonly HosLog[]): number | null | undefined {
  return logs.findLast(({ locLat }) => locLat !== undefined)?.locLat;
}

export function isLatitudeAbove60thParallel(latitude: number | null | undefined): boolean {
  return (latitude ?? 0) > 60;
}

/** A driver without a known place is under the rules of the United States. */
export function driverHosCurrentlyInUnitedStates(geoState: string | null | undefined): boolean {
  return isInUnitedStates(geoState?.trim() ?? '') ?? true;
}

export function driverHosCurrentlyInCanada(geoState: string | null | undefined): boolean {
  return isInCanada(geoState?.trim() ?? '');
}

/** The code under which the rules of a place are kept: a province's are those of its region. */
export function normalizeJurisdictionForCanada(code: string, latitude: number | null | undefined): string {
  if (!CanadianProvinces.includes(code)) return code;
  return isLatitudeAbove60thParallel(latitude) ? CanadaNorth : CanadaSouth;
}

/** By jurisdiction, and the one that counts everywhere else. */
export type RulesetsByJurisdiction<Ruleset> = Readonly<Record<string, Ruleset>> & { readonly default: Ruleset };

export function rulesetForGeoState<Ruleset>(
  rulesets: RulesetsByJurisdiction<Ruleset>,
  geoState: string | null | undefined,
): Ruleset {
  return (geoState && Object.hasOwn(rulesets, geoState) && rulesets[geoState]) || rulesets.default;
}

/** A stretch of time in which the calculation engine found the driver in one jurisdiction. */
interface JurisdictionRange {
  readonly StartMs: number;
  readonly EndMs: number;
  readonly Key: { readonly GeoState: string };
}

export function driverRulesetForTimeMs<Ruleset>(
  ruleRanges: readonly JurisdictionRange[],
  rulesets: RulesetsByJurisdiction<Ruleset>,
  timeMs: number,
): Ruleset {
  const range = ruleRanges.find(({ StartMs, EndMs }) => StartMs <= timeMs && timeMs < EndMs);
  return rulesetForGeoState(rulesets, range?.Key.GeoState);
}
