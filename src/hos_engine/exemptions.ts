/**
 * What a driver has claimed for a shift: the 16-hour day (49 CFR 395.1(o)) and adverse driving conditions
 * (49 CFR 395.1(b)(1); SOR/2005-313, s. 76).
 */
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import type { DutyPeriod } from '#hos_engine/duty_periods.ts';
import type { HosDay } from '#hos_engine/hos_days.ts';
import type { EngineCertification, EngineExemptionClaim, EngineFlags } from '#hos_engine/hos_engine_types.ts';
import type { TimeLine } from '#hos_engine/time_line.ts';
import { totalBetween } from '#hos_engine/time_line.ts';
import {
  ExemptionTypeAdverseWeather,
  ExemptionTypeBigDay,
  ExemptionTypeCanadaAdverseDriving,
  ShiftBasedExemptions,
} from '#hos_rules/exemption_constants.ts';
import type { ShiftSetting } from '#hos_rules/shift_constants.ts';

export interface Claim {
  readonly typeId: number;
  /** The claim is for the shift that runs at this instant. */
  readonly atMs: number;
  readonly driverId: number;
  readonly orgId: number;
}

export interface ShiftLimits {
  readonly driveMs: number;
  readonly windowMs: number;
  /** Infinity: no limit. */
  readonly onDutyMs: number;
}

type IsSet = (chart: EngineCertification) => boolean;

/** How charts stored claims before there was a record for each. */
const chartFlags: readonly { typeId: number; isSet: IsSet }[] = [
  { typeId: ExemptionTypeBigDay, isSet: (chart) => chart.BigDayEnabled },
  { typeId: ExemptionTypeAdverseWeather, isSet: (chart) => chart.AdverseWeatherEnabled },
  { typeId: ExemptionTypeCanadaAdverseDriving, isSet: (chart) => chart.CanadaAdverseDrivingEnabled },
];

/** The shift-based claims of a driver, in order of time. */
export function claimsOf(
  events: readonly EngineExemptionClaim[],
  days: readonly HosDay[],
  { line, periods, flags }: { line: TimeLine; periods: readonly DutyPeriod[]; flags: EngineFlags },
): readonly Claim[] {
  const claims: Claim[] = events
    .filter((event) => ShiftBasedExemptions[event.ExemptionTypeId] && event.AppliesAtMs <= line.endMs)
    .filter((event) => event.ExemptionTypeId !== ExemptionTypeBigDay || flags.ShiftBasedBigDayExemption)
    .map((event) => ({
      typeId: event.ExemptionTypeId,
      atMs: event.AppliesAtMs,
      driverId: event.DriverId,
      orgId: event.OrgId,
    }));
  const ofEvents = [...claims];
  for (const [index, day] of days.entries()) {
    const { chart } = day;
    if (!chart || day.startMs > line.endMs) continue;
    for (const { typeId, isSet } of chartFlags) {
      if (!isSet(chart)) continue;
      if (ofEvents.some((claim) => claim.typeId === typeId && isOfFlag(claim, index, days, isSet))) continue;
      const atMs = flaggedShiftAt(day, periods, line);
      if (atMs !== undefined) claims.push({ typeId, atMs, driverId: 0, orgId: 0 });
    }
  }
  return claims.sort((a, b) => a.atMs - b.atMs);
}

/**
 * Whether the day's flag and the claim were made together. They may lie on neighboring days by now: the days begin
 * elsewhere once the driver's terminal has moved to another zone, or his day's start from midnight to noon.
 */
function isOfFlag({ atMs }: Claim, flaggedIndex: number, days: readonly HosDay[], isSet: IsSet): boolean {
  const index = days.findIndex((day) => containsMs(day, atMs));
  const chart = days[index]?.chart;
  const isNeighbour = index >= 0 && Math.abs(index - flaggedIndex) === 1;
  return index === flaggedIndex || (isNeighbour && !(chart && isSet(chart)));
}

/**
 * An instant of the shift that a chart's flag is for: the first one that begins on the day, else the one that runs into
 * it. Undefined on a day without work, unless the driver is rested and the next shift can begin.
 */
function flaggedShiftAt(day: HosDay, periods: readonly DutyPeriod[], line: TimeLine) {
  const beginning = periods.filter((period) => containsMs(day, period.startMs));
  if (totalBetween(line.work, day.startMs, day.endMs) === 0) return beginning[0]?.startMs;
  return beginning.find((period) => period.startMs < line.endMs)?.startMs ?? day.startMs;
}

/** The claims for a period. One made during the rest at its end belongs to the work before it. */
export function claimsIn(period: DutyPeriod, claims: readonly Claim[]): readonly Claim[] {
  const untilMs = period.endingRest?.endMs ?? Number.POSITIVE_INFINITY;
  return claims.filter(({ atMs }) => atMs >= period.startMs && atMs < untilMs);
}

/** Extensions don't add up: the longest counts. */
export function limitsWith(shift: ShiftSetting, claims: readonly Claim[]): ShiftLimits {
  const settings = claims.flatMap(({ typeId }) => shift.Exemptions?.[typeId] ?? []);
  const longest = (hours: readonly number[]) => MILLISECONDS_IN_HOUR * Math.max(0, ...hours);
  return {
    driveMs:
      shift.MaxDrivingHours * MILLISECONDS_IN_HOUR + longest(settings.map((setting) => setting.MaxDriveHoursChange)),
    windowMs:
      shift.MaxShiftHours * MILLISECONDS_IN_HOUR + longest(settings.map((setting) => setting.MaxShiftHoursChange)),
    onDutyMs:
      shift.MaxOnDutyHours > 0
        ? shift.MaxOnDutyHours * MILLISECONDS_IN_HOUR + longest(settings.map((setting) => setting.MaxOnDutyHoursChange))
        : Number.POSITIVE_INFINITY,
  };
}

/**
 * The 16-hour days claimed too early, each with the one that counts: less than seven days after it, without a restart
 * of the cycle in between (49 CFR 395.1(o)(3)).
 */
export function repeatedBigDays(
  claims: readonly Claim[],
  isSameCycle: (aMs: number, bMs: number) => boolean,
): ReadonlyMap<Claim, Claim> {
  const repeated = new Map<Claim, Claim>();
  let counting: Claim | undefined;
  for (const claim of claims) {
    if (claim.typeId !== ExemptionTypeBigDay) continue;
    if (counting && isSameCycle(counting.atMs, claim.atMs)) repeated.set(claim, counting);
    else counting = claim;
  }
  return repeated;
}
