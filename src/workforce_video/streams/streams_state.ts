import type { TimeRange } from '#core/time/time_ranges.ts';
import {
  LIVE_STREAM_TIME,
  MIN_SCRUBBER_WINDOW_OFFSET,
  TimeRangeOptionValue,
} from '#workforce_video/streams/streams_constants.ts';
import type { ScrubberWindowOffsets } from '#workforce_video/streams/streams_types.ts';

export interface WorkforceVideoStreamsState {
  readonly activeTimeRange: TimeRangeOptionValue;
  /** Where playback starts; 0 is live. */
  readonly selectedStreamTime: number;
  /** When the user last went to another time, in either player, or paused. A paused live picture is from this time. */
  readonly operatedAtMs?: number;
  /** How often playback has been started. The same time keeps its address, and must start anew all the same. */
  readonly seekCount: number;
  readonly isPaused: boolean;
  /** How far the player has come since it loaded its address. */
  readonly clipTimePlayedMs: number;
  readonly showScrubberSelector: boolean;
  /** Each new record, even an equal one, lets the scrubber ask for one more extension. */
  readonly scrubberWindowOffsets: ScrubberWindowOffsets;
  /** The stream whose page was opened last. */
  readonly scrubberStreamId?: number | undefined;
  /** The time under the cursor, while the scrubber is dragged. */
  readonly scrubberTime?: number | undefined;
  readonly scrubberSelectedTimeRange?: TimeRange | undefined;
}

export const initialWorkforceVideoStreamsState: WorkforceVideoStreamsState = {
  activeTimeRange: TimeRangeOptionValue.oneHour,
  selectedStreamTime: LIVE_STREAM_TIME,
  seekCount: 0,
  isPaused: false,
  clipTimePlayedMs: 0,
  showScrubberSelector: false,
  scrubberWindowOffsets: { startOffset: MIN_SCRUBBER_WINDOW_OFFSET, endOffset: MIN_SCRUBBER_WINDOW_OFFSET },
};

export const mockWorkforceVideoStreamsState = initialWorkforceVideoStreamsState;
