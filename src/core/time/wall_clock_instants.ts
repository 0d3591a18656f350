import type { WallClock } from '#core/time/date_time.ts';
import { utcOffsetMinutes } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';

/**
 * The instant at which a clock in the zone shows the time. Where the clock is set back and shows it twice, the one
 * nearer to `nearMs`; a time that the clock jumps over is taken as if it hadn't jumped yet.
 */
export function wallClockInstantMs(
  { year, month, day, hour, minute }: Pick<WallClock, 'year' | 'month' | 'day' | 'hour' | 'minute'>,
  timezone: string | undefined,
  nearMs: number,
): number {
  const asUtcMs = Date.UTC(year, month - 1, day, hour, minute);
  const instantAt = (offsetMinutes: number) => asUtcMs - offsetMinutes * MILLISECONDS_IN_MINUTE;
  const offsetBefore = utcOffsetMinutes(asUtcMs - MILLISECONDS_IN_DAY, timezone);
  const offsetAfter = utcOffsetMinutes(asUtcMs + MILLISECONDS_IN_DAY, timezone);
  const instants = [offsetBefore, offsetAfter]
    .filter((offset) => utcOffsetMinutes(instantAt(offset), timezone) === offset)
    .map(instantAt)
    .sort((a, b) => Math.abs(a - nearMs) - Math.abs(b - nearMs));
  return instants[0] ?? instantAt(offsetBefore);
}
