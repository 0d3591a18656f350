import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { HosCalendar } from '#hos_engine/hos_calendar.ts';
import type { EngineCertification } from '#hos_engine/hos_engine_types.ts';

/** The longest cycle looks back 13 days, and a recap 14. */
export const DAYS_LOOKED_BACK = 14;

export interface HosDay extends TimeRange {
  /** What the driver stored and claimed for the day. */
  readonly chart: EngineCertification | undefined;
}

/** The days of a window, those that its first day looks back on, and the day after it. */
export function hosDays(
  calendar: HosCalendar,
  window: TimeRange,
  certifications: readonly EngineCertification[],
): readonly HosDay[] {
  const charts = new Map<number, EngineCertification>();
  for (const chart of certifications) {
    // A driver who changed time zones has charts that start at other hours: the middle tells which day they are for.
    const middleMs =
      chart.EndMs > chart.StartMs ? (chart.StartMs + chart.EndMs) / 2 : chart.StartMs + 12 * MILLISECONDS_IN_HOUR;
    if (chart.StartMs > 0) charts.set(calendar.dayAt(middleMs), chart);
  }
  const days: HosDay[] = [];
  const last = calendar.dayAt(Math.max(window.startMs, window.endMs)) + 1;
  for (let day = calendar.dayAt(window.startMs) - DAYS_LOOKED_BACK; day <= last; day++) {
    days.push({ startMs: calendar.startOf(day), endMs: calendar.startOf(day + 1), chart: charts.get(day) });
  }
  return days;
}
