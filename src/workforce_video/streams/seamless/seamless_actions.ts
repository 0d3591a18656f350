/*
 * Names everything that can happen to the seamless player, as actions that its reducer answers.
 * They fall into three groups: what the user does to the timeline, what the video reports or is
 * told, and what is shown on top. Some lead to others: a jump ends in a seek, and showing the
 * selection also sets the pause.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { VideoProgress, VideoSeek } from '#device/media/video_view.tsx';
import type { JumpDirection } from '#workforce_video/streams/seamless/seamless_constants.ts';
import type { SeamlessScrollState } from '#workforce_video/streams/seamless/seamless_types.ts';

/** Plays from an instant on. Without one, or with one that has not passed yet, the video goes live. */
export const workforceVideoSeamlessSeekToTimeMs = makeSimpleActionCreator<number | undefined>(
  'WORKFORCE_VIDEO_SEAMLESS_SEEK_TO_TIME_MS',
);
export const workforceVideoSeamlessSetScrollState = makeSimpleActionCreator<SeamlessScrollState>(
  'WORKFORCE_VIDEO_SEAMLESS_SET_SCROLL_STATE',
);
/**
 * A time while the list moves, and undefined to clear it. Either one hides the overlay and the
 * selection.
 */
export const workforceVideoSeamlessSetScrubberTimeMs = makeSimpleActionCreator<number | undefined>(
  'WORKFORCE_VIDEO_SEAMLESS_SET_SCRUBBER_TIME_MS',
);
/**
 * Changes no state itself. The target is worked out from the playhead when the command runs.
 */
export const workforceVideoSeamlessJumpSeek = makeSimpleActionCreator<JumpDirection>(
  'WORKFORCE_VIDEO_SEAMLESS_JUMP_SEEK',
);

/**
 * Positions and durations come in seconds, and the reducer turns them into whole milliseconds.
 */
export const workforceVideoSeamlessUpdateVideoProgress = makeSimpleActionCreator<VideoProgress>(
  'WORKFORCE_VIDEO_SEAMLESS_UPDATE_VIDEO_PROGRESS',
);
export const workforceVideoSeamlessSetVideoIsBuffering = makeSimpleActionCreator<boolean>(
  'WORKFORCE_VIDEO_SEAMLESS_SET_VIDEO_IS_BUFFERING',
);
export const workforceVideoSeamlessSetVideoIsPaused = makeSimpleActionCreator<boolean>(
  'WORKFORCE_VIDEO_SEAMLESS_SET_VIDEO_IS_PAUSED',
);
/**
 * Has to come before the finish, which is ignored without it.
 */
export const workforceVideoSeamlessVideoStartSeek = makePayloadlessActionCreator(
  'WORKFORCE_VIDEO_SEAMLESS_VIDEO_START_SEEK',
);
export const workforceVideoSeamlessVideoFinishSeek = makeSimpleActionCreator<VideoSeek>(
  'WORKFORCE_VIDEO_SEAMLESS_VIDEO_FINISH_SEEK',
);

export const workforceVideoSeamlessSetOverlayIsShown = makeSimpleActionCreator<boolean>(
  'WORKFORCE_VIDEO_SEAMLESS_SET_OVERLAY_IS_SHOWN',
);
/**
 * Hiding the selection makes the video play again.
 */
export const workforceVideoSeamlessSetSelectionIsShown = makeSimpleActionCreator<boolean>(
  'WORKFORCE_VIDEO_SEAMLESS_SET_SELECTION_IS_SHOWN',
);
/**
 * Replaces the default range, until a seek, a stream page's opening or a toggled selection clears
 * it.
 */
export const workforceVideoSeamlessSetSelectionTimeRange = makeSimpleActionCreator<TimeRange>(
  'WORKFORCE_VIDEO_SEAMLESS_SET_SELECTION_TIME_RANGE',
);
