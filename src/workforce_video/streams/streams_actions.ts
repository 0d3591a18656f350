import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { TimeRangeOptionValue } from '#workforce_video/streams/streams_constants.ts';

/** Plays from this instant on. 0, or an instant that has not passed yet, goes live. */
export const workforceVideoSetStreamTime = makeSimpleActionCreator<number>('WORKFORCE_VIDEO_SET_STREAM_TIME');
export const workforceVideoSetActiveTimeRange = makeSimpleActionCreator<TimeRangeOptionValue>(
  'WORKFORCE_VIDEO_SET_ACTIVE_TIME_RANGE',
);
export const workforceVideoSetPaused = makeSimpleActionCreator<boolean>('WORKFORCE_VIDEO_SET_PAUSED');
/** In seconds, from where the video is now. */
export const workforceVideoSetSeekFromCurrentVideoTime = makeSimpleActionCreator<number>(
  'WORKFORCE_VIDEO_SET_SEEK_FROM_CURRENT_VIDEO_TIME',
);
export const workforceVideoSetClipTimePlayedMs = makeSimpleActionCreator<number>(
  'WORKFORCE_VIDEO_SET_CLIP_TIME_PLAYED_MS',
);
export const workforceVideoSetScrubberTime = makeSimpleActionCreator<number>('WORKFORCE_VIDEO_SET_SCRUBBER_TIME');
/** Toggles the selection window, whatever the payload says. */
export const workforceVideoSetShowScrubberSelector = makeSimpleActionCreator<boolean>(
  'WORKFORCE_VIDEO_SET_SHOW_SCRUBBER_SELECTOR',
);
export const workforceVideoSetScrubberSelectorTimeRange = makeSimpleActionCreator<TimeRange>(
  'WORKFORCE_VIDEO_SET_SCRUBBER_SELECTOR_TIME_RANGE',
);

export const workforceVideoIncrementScrubberWindowStartOffset = makePayloadlessActionCreator(
  'WORKFORCE_VIDEO_INCREMENT_SCRUBBER_WINDOW_START_OFFSET',
);
export const workforceVideoIncrementScrubberWindowEndOffset = makePayloadlessActionCreator(
  'WORKFORCE_VIDEO_INCREMENT_SCRUBBER_WINDOW_END_OFFSET',
);
export const workforceVideoResetScrubberWindowOffsets = makePayloadlessActionCreator(
  'WORKFORCE_VIDEO_RESET_SCRUBBER_WINDOW_OFFSETS',
);

/** For analytics alone. */
export const workforceVideoTriggeredDeepLink = makeSimpleActionCreator<{ readonly orgId: number }>(
  'WORKFORCE_VIDEO_TRIGGERED_DEEP_LINK',
);
