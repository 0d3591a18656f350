/** The words of the Canadian report's rows. They are the standard's own, in every language of the app. */

import { isKnownTimezone, utcOffsetMinutes } from '#core/time/date_time.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { DeferralOffDutyDayOne, DeferralOffDutyDayTwo } from '#hos_rules/daily_off_duty_constants.ts';
import { CanadaNorth, CanadaSouth, UnitedStates } from '#hos_rules/jurisdiction_constants.ts';
import { msToHourMin } from '#localization/duration_texts.ts';

/**
 * A code outside a table has no entry, so the lookup gives undefined at run time although the type
 * promises a string.
 */
type Texts = Readonly<Record<number, string>>;

export const dutyStatusEventTexts: Texts = { 1: 'OFF', 2: 'SB', 3: 'DR', 4: 'ON' };
/**
 * Two codes share each text, so the code can't be read back from the words.
 */
export const engineEventTexts: Texts = { 1: 'Power Up', 2: 'Power Up', 3: 'Shut Down', 4: 'Shut Down' };

/**
 * Codes 1 and 2 are malfunctions, 3 and 4 diagnostics; keepRelevantFaults splits the events along
 * the same line.
 */
export const malfunctionEventTexts: Texts = {
  1: 'Malfunction Diagnostic (active)',
  2: 'Malfunction Diagnostic (inactive)',
  3: 'Data Diagnostic (active)',
  4: 'Data Diagnostic (inactive)',
};

export const operatingZoneTexts: Readonly<Record<number, { readonly event: string; readonly location: string }>> = {
  1: { event: 'Operating Zone 1\n(South of latitude 60°N in Canada)', location: CanadaSouth },
  2: { event: 'Operating Zone 2\n(North of latitude 60°N in Canada)', location: CanadaNorth },
  3: { event: 'Operating Zone 3\n(United States)', location: UnitedStates },
};

export function isDeferralDay(eventCode: number): boolean {
  return eventCode === DeferralOffDutyDayOne || eventCode === DeferralOffDutyDayTwo;
}

/** "X" stands for a position that the device didn't have. */
export function formatCoordinate(degrees: number | null | undefined, decimals: number): string {
  return degrees ? degrees.toFixed(decimals) : 'X';
}

/** "-05:00", " 05:30": the offset of today, whatever the day of the report. */
export function getFormattedTimezone(timezone: string | null | undefined): string {
  // The guard also rules out null and undefined, so the offset is worked out only for a known
  // zone.
  if (!isKnownTimezone(timezone)) return '';
  const minutes = utcOffsetMinutes(now(), timezone);
  // The sign is set apart and the absolute value formatted, so that negative offsets with a part
  // of an hour come out right: -210 minutes become 12,600,000 ms and "-03:30". A space takes the
  // place of a plus.
  return `${minutes < 0 ? '-' : ' '}${msToHourMin(Math.abs(minutes) * MILLISECONDS_IN_MINUTE, true)}`;
}
