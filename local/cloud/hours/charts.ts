import { addCalendarDays } from '#core/time/date_time.ts';
import { byStart, containsMs } from '#core/time/time_ranges.ts';
import { dateOfChart } from '#driver/hos/days/charts_in_place.ts';
import { dayOfFlaggedShift } from '#driver/hos/days/flagged_shift.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import { changeHours, hoursOf } from './driver_hours.ts';
import { hoursSettingsOf, makeBlankChart } from './hours_settings.ts';

/** Changes the chart of the driver's day that holds the instant; a day without one gets a blank one first. */
export function changeChart(driverId: number, atMs: number, change: (chart: HosChart) => HosChart): void {
  const blank = makeBlankChart(driverId, atMs);
  changeHours(driverId, ({ hosCharts }) => ({
    hosCharts: [
      ...hosCharts.filter(({ startMs }) => startMs !== blank.startMs),
      change(hosCharts.find(({ startMs }) => startMs === blank.startMs) ?? blank),
    ].sort(byStart),
  }));
}

/**
 * Called before the office changes a driver's carrier or terminal: a day that is over keeps those that it had, also
 * where it has no chart yet.
 */
export function writePastCharts(driverId: number, nowMs: number): void {
  const { hosCharts, hosLogs } = hoursOf(driverId);
  const today = makeBlankChart(driverId, nowMs);
  for (const { logAtMs } of hosLogs) {
    const isWritten = hosCharts.some((chart) => containsMs(chart, logAtMs));
    if (logAtMs < today.startMs && !isWritten) changeChart(driverId, logAtMs, (chart) => chart);
  }
}

/**
 * The present start of a day whose start a phone has named: the driver's days may have moved since, to another zone or
 * hour.
 */
export function presentStartOf(driverId: number, dayStartMs: number, timezone: string): number {
  const settings = hoursSettingsOf(driverId);
  return dateOfChart({ startMs: dayStartMs, timezone }).dayStartMs(settings.timezone, settings.eldDayStartHour);
}

/**
 * The same for a day that a phone has flagged as a 16-hour day: the flag goes to the day on which the shift that it is
 * for now begins.
 */
export function presentStartOfBigDay(driverId: number, dayStartMs: number, timezone: string): number {
  const startMs = presentStartOf(driverId, dayStartMs, timezone);
  if (startMs === dayStartMs) return startMs;
  const settings = hoursSettingsOf(driverId);
  const flaggedDay = { startMs: dayStartMs, endMs: addCalendarDays(dayStartMs, 1, timezone) };
  const { hosLogs } = hoursOf(driverId);
  return dayOfFlaggedShift(flaggedDay, hosLogs, settings.timezone, settings.eldDayStartHour) ?? startMs;
}

/** Certifies a day of the driver's. The carrier's edits that waited for this are now put to him. */
export function certifyDay(driverId: number, atMs: number, nowMs: number): void {
  changeChart(driverId, atMs, (chart) => (chart.submitted ? chart : { ...chart, submitted: true, submittedMs: nowMs }));
  const day = makeBlankChart(driverId, atMs);
  changeHours(driverId, ({ pendingCarrierEdits, queuedCarrierEdits }) => ({
    queuedCarrierEdits: queuedCarrierEdits.filter(({ startMs }) => !containsMs(day, startMs)),
    pendingCarrierEdits: [
      ...pendingCarrierEdits,
      ...queuedCarrierEdits.filter(({ startMs }) => containsMs(day, startMs)),
    ].sort(byStart),
  }));
}

export function withRemark(chart: HosChart, remark: { id: number; timeMs: number; notes: string }): HosChart {
  if (chart.remarks.some(({ id }) => id === remark.id)) return chart;
  return { ...chart, remarks: [...chart.remarks, remark].sort((a, b) => a.timeMs - b.timeMs) };
}
