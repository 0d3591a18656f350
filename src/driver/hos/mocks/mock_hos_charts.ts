/** Charts of given calendar days. */

import type { CivilDate } from '#core/time/civil_date.ts';
import { newCivilDateFromTime } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { newMaterializedDriverHosChartFragment } from '#driver/hos/days/hos_chart.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import { mockPersistedHosChart } from '#driver/hos/mocks/mock_download_records.ts';
import { mockHosDetail } from '#driver/hos/mocks/mock_engine_records.ts';
import type { DayRecord } from '#hos_engine/hos_engine_types.ts';

/**
 * The deferral charts below find "today" in this zone, so the date they pick for `nowMs` can
 * differ from the date in another zone.
 */
export const mockTimezone = 'America/Los_Angeles';

type DatedChart = HosChart & { readonly civilDate: CivilDate };

/** The day's own bounds and zone win over the given fields. */
export function mockHosChart(
  civilDate: CivilDate,
  timezone: string,
  dayStartHour = 0,
  fields?: Partial<HosChart>,
): DatedChart {
  // Bounds, zone and date are spread after the fields, so they cannot contradict one another.
  return { ...mockPersistedHosChart(fields), ...boundsOf(civilDate, timezone, dayStartHour), timezone, civilDate };
}

/** A chart joined with the engine's record of its day. Here the given fields win over everything. */
export function mockHosChartDetail(
  civilDate: CivilDate,
  timezone: string,
  dayStartHour = 0,
  fields?: Partial<DatedChart & DayRecord>,
): DatedChart & DayRecord {
  // The engine's `StartMs` and `EndMs` differ in case from the chart's `startMs` and `endMs`, so
  // they do not overwrite them; they stay 0 unless given. Passing `civilDate` in `fields` does not
  // move the bounds either.
  return { ...mockHosChart(civilDate, timezone, dayStartHour), ...mockHosDetail(), ...fields };
}

/**
 * Yesterday first, then today. Deferral is enabled on both days; only the null metadata says that
 * none was made.
 */
export const mockChartsWithNoDeferral = (nowMs: number) => [
  deferralChart(nowMs, -1, null),
  deferralChart(nowMs, 0, null),
];

export const mockDeferralOffDutyYesterdayChart = (nowMs: number) => [
  deferralChart(nowMs, -1, deferredHour()),
  deferralChart(nowMs, 0, null),
];

/**
 * Removes `submitted` altogether, so the key is absent and not false; hence the partial type.
 */
export function mockDeferralOffDutyTodayChart(nowMs: number): Partial<HosChart>[] {
  const { submitted: _, ...chart } = deferralChart(nowMs, 0, deferredHour());
  return [chart];
}

/**
 * A materialized chart with the flag set over it, and no deferral metadata added here.
 */
export function mockDeferralOffDutyChart(nowMs: number): HosChart {
  const today = newCivilDateFromTime(nowMs, mockTimezone);
  return { ...newMaterializedDriverHosChartFragment(today, mockTimezone, 0), deferOffDutyEnabled: true };
}

/**
 * `addDays` counts from the day of `nowMs`: -1 is yesterday, 0 is today. The day starts at
 * midnight.
 */
function deferralChart(nowMs: number, addDays: number, deferralOffDutyMetadata: HosChart['deferralOffDutyMetadata']) {
  return {
    ...boundsOf(newCivilDateFromTime(nowMs, mockTimezone, addDays), mockTimezone, 0),
    deferOffDutyEnabled: true,
    deferralOffDutyMetadata,
    submitted: true,
    timezone: mockTimezone,
  };
}

/**
 * One hour deferred, with neither day confirmed yet. Each call returns a new object.
 */
function deferredHour() {
  return {
    dayTwoPromptShown: false,
    deferralDurationMs: MILLISECONDS_IN_HOUR,
    dayOneConfirmationMs: null,
    dayTwoConfirmationMs: null,
  };
}

/**
 * Both ends are asked of the date, with the same zone and start hour. Adding 24 hours to the start
 * would miss the end on days when the clocks change.
 */
function boundsOf(date: CivilDate, timezone: string, dayStartHour: number) {
  return { startMs: date.dayStartMs(timezone, dayStartHour), endMs: date.dayEndMs(timezone, dayStartHour) };
}
