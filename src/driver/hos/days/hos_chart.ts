/*
 * Builds the chart and the time span of a driver's day, and finds such items again by date. A day
 * is either worked out from a civil date, a zone and a start hour, or given as a range whose date
 * is read from its start. The functions keep no state and return new objects where something
 * changes, so callers can hold on to the old ones.
 */
import type { CivilDate } from '#core/time/civil_date.ts';
import { newCivilDateFromTime } from '#core/time/civil_date.ts';
import type { ByChartDate, HosChart, HosChartDetail, HosChartTime } from '#driver/hos/days/hos_chart_types.ts';
import { AdditionalHoursOption } from '#driver/hos/days/hos_chart_types.ts';
import type { Alert } from '#hos_engine/hos_engine_types.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import { UsShortHaulRulesetTypeEnum } from '#hos_rules/short_haul_constants.ts';

/** The chart of a day that the backend has not stored yet. */
export function newMaterializedDriverHosChartFragment(
  civilDate: CivilDate,
  timezone: string,
  dayStartHour: number,
): HosChart {
  // Carrier and terminal stay blank here; chartsInPlace lays those of the moved chart over them.
  return {
    startMs: civilDate.dayStartMs(timezone, dayStartHour),
    endMs: civilDate.dayEndMs(timezone, dayStartHour),
    submitted: false,
    submittedMs: null,
    timezone,
    shippingDocs: '',
    trailerName: '',
    carrierName: '',
    carrierAddress: '',
    carrierUsDotNumber: 0,
    homeTerminalName: '',
    homeTerminalAddress: '',
    remarks: [],
    bigDayEnabled: false,
    adverseWeatherEnabled: false,
    deferOffDutyEnabled: false,
    canadaAdverseDrivingEnabled: false,
    utilityExemptionEnabled: false,
    distanceOverrideMeters: 0,
    usShortHaulMetadata: null,
    deferralOffDutyMetadata: null,
    additionalHoursOption: AdditionalHoursOption.None,
  };
}

/** The driver has to certify it again. */
export function uncertified(chart: HosChart): HosChart {
  // Both fields change together, so no time of signing outlives the signature. A chart that isn't
  // submitted comes back as the same object.
  return chart.submitted ? { ...chart, submitted: false, submittedMs: null } : chart;
}

export function newHosChartTime(civilDate: CivilDate, startMs: number, endMs: number): HosChartTime {
  return { civilDate, startMs, endMs };
}

/**
 * The end is the start of the next day, not the last millisecond as in getHosDayEndTime. Days that
 * start at noon need 12 passed in, or the span runs from midnight to midnight.
 */
export function newHosChartTimeFromCivilDateAndTimezone(
  civilDate: CivilDate,
  timezone: string,
  dayStartHour = 0,
): HosChartTime {
  return newHosChartTime(
    civilDate,
    civilDate.dayStartMs(timezone, dayStartHour),
    civilDate.dayEndMs(timezone, dayStartHour),
  );
}

export function newHosChartTimeFromTimeRangeAndTimezone(
  startMs: number,
  endMs: number,
  timezone: string,
): HosChartTime {
  // The start alone decides the date: a range from noon on 06-09 to noon on 06-10 gets 06-09.
  return newHosChartTime(newCivilDateFromTime(startMs, timezone), startMs, endMs);
}

/** Of two items with one date the later counts. */
export function indexByChartDate<T>(items: readonly T[], dateOf: (item: T) => CivilDate): ByChartDate<T> {
  return Object.fromEntries(items.map((item) => [dateOf(item).hashCode(), item]));
}

/**
 * The lookup goes by the text of hashCode(), such as 2023/12/30, so an equal date in another
 * object finds the item. Without a date the result is undefined.
 */
export function findByChartDate<T>(items: ByChartDate<T>, date: CivilDate | undefined): T | undefined {
  return date && items[date.hashCode()];
}

export function isUnderShortHaulRuleset(detail: HosChartDetail | undefined): boolean {
  const none = UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_NONE;
  // A missing detail, or one without a ruleset type, counts as no short haul.
  return (detail?.ActiveUsShortHaulRulesetType ?? none) !== none;
}

/** The engine reports a missing certification as an alert too. */
export function isHoursViolation({ Type }: Pick<Alert, 'Type'>): boolean {
  return Type !== AlertTypes.UNSUBMITTED_LOGS;
}
