import type { TimeRange } from '#core/time/time_ranges.ts';
import type { EventType } from '#workforce_video/streams/detection_constants.ts';
import type { FootagePeriod } from '#workforce_video/streams/streams_types.ts';

/** A short video of stills, which previews a much longer time. */
export interface SeamlessSegment {
  readonly startTimeMs: number;
  /** How much time the segment covers. */
  readonly displayedDurationMs: number;
  /** The length of the segment's own video. */
  readonly actualDurationMs: number;
  /** Tells the segment apart from others, too. */
  readonly urlPathname: string;
}

export interface SeamlessEvent extends FootagePeriod {
  readonly stringKey: string;
  readonly eventType: EventType;
}

export interface TimeBlockEvent {
  readonly key: string;
  readonly eventType: EventType;
  readonly timeRange: TimeRange;
  readonly stillMs: number;
  /** Only for an event with a person. */
  readonly stillUrl?: string | undefined;
}

export interface TimeBlockItem {
  /** From the hour's first millisecond to its last. */
  readonly timeRange: TimeRange;
  /** The events that start in the hour, the latest first. */
  readonly events: readonly TimeBlockEvent[];
}

export interface SeamlessScrollState {
  readonly offsetPx: number;
  /** Of the list's content. */
  readonly heightPx: number;
}
