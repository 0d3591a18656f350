import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import type { SeamlessSegment } from '#workforce_video/streams/seamless/seamless_types.ts';

export function rangeOfSegment({ startTimeMs, displayedDurationMs }: SeamlessSegment): TimeRange {
  return { startMs: startTimeMs, endMs: startTimeMs + displayedDurationMs };
}

export function makeSegmentUrl(hostUrl: string, segment: SeamlessSegment): string {
  const url = new URL(hostUrl);
  url.pathname = segment.urlPathname;
  return url.href;
}

/** Where in its own video a segment shows an instant. Undefined for an instant that it doesn't cover. */
export function getSegmentSeekMs(segment: SeamlessSegment, timeMs: number | undefined): number | undefined {
  const { startTimeMs, actualDurationMs, displayedDurationMs } = segment;
  if (!timeMs || !containsMs(rangeOfSegment(segment), timeMs, true)) return undefined;
  return displayedDurationMs > 0 ? Math.round(((timeMs - startTimeMs) * actualDurationMs) / displayedDurationMs) : 0;
}
