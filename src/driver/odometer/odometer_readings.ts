import { readTypedNumber } from '#core/texts/typed_number.ts';
import { addCalendarDays, formatDateTime } from '#core/time/date_time.ts';
import { deviceLocale } from '#device/system/locale.ts';
import {
  globalDistanceConvertToMeters,
  globalDistanceGetDisplayedVal,
  globalDistanceGetTarget,
  globalDistanceGetUnit,
} from '#localization/distances.ts';
import { formatWholeMeasure } from '#localization/measure_texts.ts';

/**
 * Whole metres for a typed reading in the country's unit. Undefined unless it starts with a number above 0. Decimals
 * are cut off.
 */
export function parseOdometerMeters(text: string, localeId: string): number | undefined {
  const [typed = ''] = /^[\s\d.,'’]+/.exec(text) ?? [];
  const reading = Math.trunc(readTypedNumber(typed, deviceLocale.current.groupSeparator()) ?? 0);
  return reading > 0
    ? Math.round(globalDistanceConvertToMeters(reading, globalDistanceGetTarget(localeId)))
    : undefined;
}

/** "61,250 mi"; a dash for a reading that is unknown or rounds to 0. */
export function formatOdometerReading(meters: number | undefined, localeId: string, language: string): string {
  const value = globalDistanceGetDisplayedVal(meters, localeId);
  return value ? formatWholeMeasure({ value, label: globalDistanceGetUnit(localeId) }, language) : '-';
}

/** A reading that is older asks for a new one. */
const DAYS_UNTIL_STALE = 30;

export function isStaleSubmission(submittedAt: string, nowMs: number): boolean {
  return Date.parse(submittedAt) < addCalendarDays(nowMs, -DAYS_UNTIL_STALE);
}

export function formatSubmissionDate(submittedAt: string): string {
  return formatDateTime(Date.parse(submittedAt), 'L');
}
