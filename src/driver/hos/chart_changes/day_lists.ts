/** A day's shipping ids and its trailers: each a list in one text, which two phones and the office may edit at once. */

import { splitStringSafely } from '#driver/carrier_assignments/shipping_ids.ts';
import type { ChartChange, ChartTrailerUpdate } from '#driver/hos/chart_changes/chart_change_types.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';

type DayList = 'shippingDocs' | 'trailerName';

/**
 * This chart's list, with the names added and removed that the driver has added and removed in the list that he saw.
 */
export function editDayList(
  list: DayList,
  chart: Pick<HosChart, DayList>,
  change: Pick<ChartChange, 'chartData'> & Partial<Pick<ChartTrailerUpdate, 'isAuto'> & Pick<HosChart, DayList>>,
): string {
  const text = chart[list];
  // The app carries lists over from the day before only into a day without any: another phone, or the office, may have
  // been first.
  if (change.isAuto && text) return text;
  const seenText = change.chartData.chart[list];
  const enteredText = change[list] ?? seenText;
  if (text === seenText) return enteredText;
  const [latest, seen, entered] = [text, seenText, enteredText].map(split(list)) as [string[], string[], string[]];
  const left = latest.filter((name) => entered.includes(name) || !seen.includes(name));
  const added = entered.filter((name) => !seen.includes(name) && !latest.includes(name));
  return left.length === latest.length && added.length === 0 ? text : [...left, ...added].join(', ');
}

/** The same text where it has none of the names. */
export function withoutNames(list: DayList, text: string, names: readonly string[]): string {
  const all = split(list)(text);
  const left = all.filter((name) => !names.includes(name));
  return left.length === all.length ? text : left.join(', ');
}

/** Drivers also type semicolons between trailers. A blank may be part of a name. */
const split = (list: DayList) => (text: string) =>
  splitStringSafely(',', list === 'trailerName' ? text.replaceAll(';', ',') : text);
