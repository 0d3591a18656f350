import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { isHistorical } from '#workforce_video/streams/stream_times.ts';
import type { TimeRangeOptionValue } from '#workforce_video/streams/streams_constants.ts';
import { timeRangeOptionsByValue } from '#workforce_video/streams/streams_constants.ts';
import type { WorkforceVideoStreamsState } from '#workforce_video/streams/streams_state.ts';

/** The time that the scrubber's strip covers. */
export interface ScrubberRange {
  readonly rangeStartMs: number;
  readonly rangeEndMs: number;
}

/** The scrubber's strip begins at a multiple of this, counted from the epoch, so that its labels are round times. */
const boundariesMs: Readonly<Record<TimeRangeOptionValue, number>> = {
  ONE_DAY: MILLISECONDS_IN_DAY,
  ONE_HOUR: MILLISECONDS_IN_HOUR / 2,
  ONE_MINUTE: MILLISECONDS_IN_MINUTE / 2,
};

/** The strip of a live video begins where it did when the player was mounted, and grows with the present. */
export function makeScrubberRange(streams: WorkforceVideoStreamsState, mountMs: number, nowMs: number): ScrubberRange {
  const { activeTimeRange, selectedStreamTime, clipTimePlayedMs, scrubberWindowOffsets } = streams;
  const { ms } = timeRangeOptionsByValue[activeTimeRange];
  const isRecorded = isHistorical(selectedStreamTime);
  const anchorMs = isRecorded ? selectedStreamTime : mountMs;
  const reachMs = selectedStreamTime + scrubberWindowOffsets.endOffset * ms + clipTimePlayedMs;
  return {
    rangeStartMs: anchorMs - (anchorMs % boundariesMs[activeTimeRange]) - scrubberWindowOffsets.startOffset * ms,
    rangeEndMs: isRecorded ? Math.min(nowMs, reachMs) : nowMs,
  };
}
