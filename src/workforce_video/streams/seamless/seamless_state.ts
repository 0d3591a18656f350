import type { TimeRange } from '#core/time/time_ranges.ts';
import type { SeamlessScrollState } from '#workforce_video/streams/seamless/seamless_types.ts';

/** Positions in the loaded video count from `seekTimeMs`. */
export interface WorkforceVideoSeamlessScrubberState {
  /** Where the loaded video starts. Undefined while it is live. */
  readonly seekTimeMs?: number | undefined;
  /** How often the video has been started again where it began, which its address doesn't tell. */
  readonly restartCount?: number | undefined;
  readonly currentMs?: number | undefined;
  /** The length of the loaded video, once all of it is there. */
  readonly seekableMs?: number | undefined;
  /** Where the player still has to go inside the loaded video. */
  readonly pendingSeekMs?: number | undefined;
  readonly isSeeking?: boolean | undefined;
  readonly isBuffering?: boolean | undefined;
  readonly isPaused?: boolean | undefined;
  /** The time under the playhead, while the list is dragged or glides. */
  readonly scrubberTimeMs?: number | undefined;
  readonly scrollState?: SeamlessScrollState | undefined;
  readonly overlayIsShown?: boolean | undefined;
  readonly selectionIsShown?: boolean | undefined;
  /** Undefined until the user has changed the default selection. */
  readonly selectionTimeRange?: TimeRange | undefined;
}

export const initialWorkforceVideoSeamlessScrubberState: WorkforceVideoSeamlessScrubberState = {};

export const mockWorkforceVideoSeamlessScrubberState = initialWorkforceVideoSeamlessScrubberState;
