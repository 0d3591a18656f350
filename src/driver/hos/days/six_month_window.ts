import type { CivilDate } from '#core/time/civil_date.ts';
import { forEachCivilDateInRange } from '#core/time/civil_date.ts';
import { MAX_DISPLAYED_CHART_DAYS_WITHIN_SIX_MONTHS } from '#hos_rules/hos_day_constants.ts';

/** The first day whose chart can still be certified; the last one is the day before the date. */
export function getStartingCivilDateFor6MonthTimeWindow(civilDate: CivilDate, timezone: string): CivilDate {
  // Outside UTC the window is a day shorter.
  return civilDate.addDays((timezone === 'UTC' ? 0 : 1) - MAX_DISPLAYED_CHART_DAYS_WITHIN_SIX_MONTHS);
}

/** The dates from `newest` back to `oldest`, both included, that have no certified chart; none before `oldestKnown`. */
export function getUncertifiedDates(
  newest: CivilDate,
  oldest: CivilDate,
  isCertified: (dateKey: string) => boolean,
  oldestKnown = oldest,
): CivilDate[] {
  const dates: CivilDate[] = [];
  forEachCivilDateInRange(oldest, newest, 'DESC', (date) => {
    if (date.utcDateStartMs >= oldestKnown.utcDateStartMs && !isCertified(date.hashCode())) dates.push(date);
  });
  return dates;
}
