import { formatDateTime, isKnownTimezone, startOfDayMs } from '#core/time/date_time.ts';

/** "9:00 AM - 5:00 PM", and with a zone "9:00 AM - 5:00 PM PDT": the zone's name at the end of the range. */
export function localizedRange(startMs: number, endMs: number, pattern: string, timezone?: string | null): string {
  const range = `${formatDateTime(startMs, pattern, timezone)} - ${formatDateTime(endMs, pattern, timezone)}`;
  return isKnownTimezone(timezone) ? `${range} ${formatDateTime(endMs, 'z', timezone)}` : range;
}

/** A range whose end is written shorter where it lies on the day of the start. */
export function localizedRangeWithShortSameDayFormat(
  startMs: number,
  endMs: number,
  startPattern: string,
  endPattern: string,
  sameDayEndPattern: string,
  timezone?: string | null,
): string {
  const isSameDay = startOfDayMs(startMs, timezone) === startOfDayMs(endMs, timezone);
  const start = formatDateTime(startMs, startPattern, timezone);
  return `${start} - ${formatDateTime(endMs, isSameDay ? sameDayEndPattern : endPattern, timezone)}`;
}
