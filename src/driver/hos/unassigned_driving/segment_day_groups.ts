import { formatDateTime } from '#core/time/date_time.ts';
import { formatDuration } from '#core/time/time_arithmetic.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangeDuration } from '#core/time/time_ranges.ts';
import type { SegmentDayGroups, SegmentDayItem } from '#driver/hos/unassigned_driving/unassigned_driving_types.ts';
import type { UnassignedDrivingSegment } from '#driver/hos_state/driver_hos_eld_types.ts';

/** A piece that runs past midnight stands under the day on which it starts. */
export function groupSegmentsByDays(pieces: readonly UnassignedDrivingSegment[], timezone: string): SegmentDayGroups {
  const groups: Record<string, SegmentDayItem[]> = {};
  for (const segment of pieces) {
    const day = formatDateTime(segment.startMs, 'LL', timezone);
    const duration = formatDuration(timeRangeDuration(segment), '');
    groups[day] ??= [];
    groups[day].push({ timeRange: getTimeRangeStr(segment, timezone), duration, segment });
  }
  return groups;
}

/** "9:05 AM - 9:40 AM" */
export function getTimeRangeStr({ startMs, endMs }: TimeRange, timezone: string): string {
  return [startMs, endMs].map((atMs) => formatDateTime(atMs, 'LT', timezone)).join(' - ');
}
