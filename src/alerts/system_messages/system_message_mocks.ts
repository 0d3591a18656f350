import { now } from '#core/time/synced_clock.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';

/** Messages from the backend for the gallery, visible from now on for an hour. */
export function createMockDriverSystemMessages(count = 0, withTitles = false) {
  // Windows are looked at by the minute.
  const visibleAt = floorMinutes(now());
  return Array.from({ length: count }, (_, id) => ({
    id,
    title: withTitles ? `Title ${id + 1}` : null,
    message: `This is a message about system message #${id + 1}`,
    visibleAt,
    visibleUntil: visibleAt + MILLISECONDS_IN_HOUR,
  }));
}
