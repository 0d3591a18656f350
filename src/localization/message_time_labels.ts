import {
  addCalendarDays,
  formatDateTime,
  formatRelativeTime,
  startOfDayMs,
  wallClockAt,
} from '#core/time/date_time.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { translate } from '#localization/translate.ts';

/** When a message was sent, as exactly as its age asks for. `language` chooses the words, the program's date language the rest. */
export function createDriverMessageSentAtTimeLabel(sentAtMs: number, language: string, nowMs: number): string {
  const ageMs = nowMs - sentAtMs;
  if (ageMs < MILLISECONDS_IN_MINUTE) return translate(language, 'messages-timeLabel-justNow');
  if (ageMs < MILLISECONDS_IN_HOUR) return formatRelativeTime(sentAtMs, nowMs);
  if (wallClockAt(sentAtMs).year !== wallClockAt(nowMs).year) return formatDateTime(sentAtMs, 'LLLL');
  const onDay = (key: string) => `${translate(language, key)}, ${formatDateTime(sentAtMs, 'LT')}`;
  if (sentAtMs >= startOfDayMs(nowMs)) return onDay('reusable-noun-today');
  if (sentAtMs >= startOfDayMs(addCalendarDays(nowMs, -1))) return onDay('reusable-noun-yesterday');
  return formatDateTime(sentAtMs, 'LLL');
}
