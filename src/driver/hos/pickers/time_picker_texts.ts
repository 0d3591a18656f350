/** What a picker says about the times that it takes. */

import { msToHourMinWithAmPm } from '#localization/duration_texts.ts';
import { translate } from '#localization/translate.ts';

/**
 * The bound may be the last millisecond of a minute: 15:41:59.999 reads as 3:41 PM.
 */
export function timeStringBefore(language: string, timezone: string, maxMs: number): string {
  return translate(language, 'timeSelector-label-enterTimeBeforeMax', {
    maxTimeString: msToHourMinWithAmPm(maxMs, timezone),
  });
}

/**
 * Used to refuse a time before the shift that can still get the exemption, since that picker's
 * hint names only the latest time.
 */
export function timeStringAfter(language: string, timezone: string, minMs: number): string {
  return translate(language, 'timeSelector-label-enterTimeAfterMin', {
    minTimeString: msToHourMinWithAmPm(minMs, timezone),
  });
}

/**
 * Serves the range picker once it has a lower bound.
 */
export function timeStringBetween(language: string, timezone: string, startMs: number, endMs: number): string {
  return translate(language, 'timeSelector-prompt-enterTimeBetween', {
    startString: msToHourMinWithAmPm(startMs, timezone),
    endString: msToHourMinWithAmPm(endMs, timezone),
  });
}
