/** A day's log names its trailers in one text, which drivers also type by hand. */

import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { splitStringSafely } from '#driver/carrier_assignments/shipping_ids.ts';
import type { DriverTrailerResult } from '#driver/trailers/driver_trailers_types.ts';

export function splitTrailersStrToArray(text: string | null | undefined): readonly string[] {
  for (const separator of [',', ';', ' ']) {
    const names = splitStringSafely(separator, text);
    if (names.length > 1) return names;
  }
  return text ? [text] : EMPTY_ARRAY;
}

/** "T1 (AB-1), T2" */
export function convertTrailerArrToStrWithLicenses(
  names: readonly string[],
  plates: Readonly<Record<string, string>>,
): string {
  return names
    .map((untrimmed) => {
      const name = untrimmed.trim();
      const plate = ownEntry(plates, name);
      return plate ? `${name} (${plate})` : name;
    })
    .join(', ');
}

/** A log's trailer text with the plates that the results know. A name with a blank stays whole where a trailer bears it. */
export function formatTrailersWithPlates(text: string, results: readonly DriverTrailerResult[]): string {
  const plates = new Map<string, string>();
  for (const { trailer } of results) {
    if (!trailer.deleted && !plates.get(trailer.name)) plates.set(trailer.name, trailer.licensePlate);
  }
  return convertTrailerArrToStrWithLicenses(
    plates.has(text) ? [text] : splitTrailersStrToArray(text),
    Object.fromEntries(plates),
  );
}

/** Adds the names that the day's text lacks. None is ever removed: the log keeps every trailer of the day. */
export function genDriverAutoUpdateDailyLogTrailerName(
  chart: { readonly trailerName?: string | null | undefined },
  names: readonly string[],
): string {
  let text = chart.trailerName ?? '';
  for (const name of names) {
    if (name.trim() !== '' && !delimited(text).includes(delimited(name)))
      text = text === '' ? name : `${text}, ${name}`;
  }
  return text;
}

/** ",T1,T10,": only whole names are found in it. A blank is no border here, or "Trailer 7" would hide a trailer "7". */
function delimited(text: string): string {
  return `,${splitStringSafely(',', text.replaceAll(';', ',')).join(',')},`;
}
