import type { CivilDate } from '#core/time/civil_date.ts';
import { newCivilDateFromTime } from '#core/time/civil_date.ts';
import { uniqueBy } from '#core/values/lists.ts';
import { dayOfFlaggedShift } from '#driver/hos/days/flagged_shift.ts';
import { newMaterializedDriverHosChartFragment } from '#driver/hos/days/hos_chart.ts';
import type { HosChart, HosChartRemark } from '#driver/hos/days/hos_chart_types.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';

type DatedChart = Pick<HosChart, 'startMs' | 'timezone'>;

/** A chart keeps the date that it had in its own zone, however the driver's days have moved since. */
export function dateOfChart({ startMs, timezone }: DatedChart): CivilDate {
  return newCivilDateFromTime(startMs, timezone);
}

/**
 * The index of the chart with the same date, or -1. The given chart is from a change that may have waited since the
 * driver's days began elsewhere.
 */
export function findPlaceOfChart(charts: readonly DatedChart[], chart: DatedChart): number {
  const place = charts.findIndex(({ startMs }) => startMs === chart.startMs);
  if (place >= 0) return place;
  const date = dateOfChart(chart);
  return charts.findIndex((other) => dateOfChart(other).equals(date));
}

/**
 * The charts where the driver's days lie now, one for each date, oldest first. His days move when his home terminal
 * moves to another zone, or when they begin at noon and no longer at midnight.
 */
export function chartsInPlace(
  charts: readonly HosChart[],
  logs: readonly HosLog[],
  timezone: string | undefined,
  dayStartHour: number,
): readonly HosChart[] {
  if (!timezone) return charts;
  const byDate = new Map<string, HosChart>();
  let hasMoved = false;
  const add = (date: CivilDate, placed: HosChart, isInPlace: boolean) => {
    const other = byDate.get(date.hashCode());
    byDate.set(date.hashCode(), other ? joinCharts(isInPlace ? [other, placed] : [placed, other]) : placed);
    hasMoved ||= !isInPlace || other !== undefined;
  };
  for (const chart of charts) {
    const date = dateOfChart(chart.timezone ? chart : { ...chart, timezone });
    const startMs = date.dayStartMs(timezone, dayStartHour);
    const isInPlace = chart.startMs === startMs;
    const flaggedMs =
      isInPlace || !chart.bigDayEnabled ? startMs : dayOfFlaggedShift(chart, logs, timezone, dayStartHour);
    const isOfAnother = flaggedMs !== undefined && flaggedMs !== startMs;
    const placed = isInPlace ? chart : { ...chart, timezone, startMs, endMs: date.dayEndMs(timezone, dayStartHour) };
    add(date, isOfAnother ? { ...placed, bigDayEnabled: false } : placed, isInPlace);
    if (!isOfAnother) continue;
    const flaggedDate = newCivilDateFromTime(flaggedMs, timezone);
    const { carrierName, carrierAddress, carrierUsDotNumber, homeTerminalName, homeTerminalAddress } = chart;
    const carrier = { carrierName, carrierAddress, carrierUsDotNumber, homeTerminalName, homeTerminalAddress };
    const blank = newMaterializedDriverHosChartFragment(flaggedDate, timezone, dayStartHour);
    add(flaggedDate, { ...blank, ...carrier, bigDayEnabled: true }, false);
  }
  return hasMoved ? [...byDate.values()].sort((a, b) => a.startMs - b.startMs) : charts;
}

/**
 * What the driver entered and signed on the older chart stands on the newer one, unless he has entered it there anew.
 */
function joinCharts([older, newer]: readonly [HosChart, HosChart]): HosChart {
  const either = (flag: keyof HosChart) => Boolean(newer[flag] || older[flag]);
  const remarks: readonly HosChartRemark[] = uniqueBy([...older.remarks, ...newer.remarks], ({ id }) => id);
  return {
    ...newer,
    submitted: either('submitted'),
    submittedMs: Math.max(older.submittedMs ?? 0, newer.submittedMs ?? 0) || null,
    shippingDocs: newer.shippingDocs || older.shippingDocs,
    trailerName: newer.trailerName || older.trailerName,
    remarks: remarks.toSorted((a, b) => a.timeMs - b.timeMs),
    bigDayEnabled: either('bigDayEnabled'),
    adverseWeatherEnabled: either('adverseWeatherEnabled'),
    deferOffDutyEnabled: either('deferOffDutyEnabled'),
    canadaAdverseDrivingEnabled: either('canadaAdverseDrivingEnabled'),
    utilityExemptionEnabled: either('utilityExemptionEnabled'),
    distanceOverrideMeters:
      newer.distanceOverrideMeters > 0 ? newer.distanceOverrideMeters : older.distanceOverrideMeters,
    usShortHaulMetadata: newer.usShortHaulMetadata ?? older.usShortHaulMetadata,
    deferralOffDutyMetadata: newer.deferralOffDutyMetadata ?? older.deferralOffDutyMetadata,
    additionalHoursOption: newer.additionalHoursOption || older.additionalHoursOption,
  };
}
