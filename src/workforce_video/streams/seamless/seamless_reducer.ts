/*
 * Holds the state of the seamless player: which video is loaded, where in it the player is, and
 * what the user drags or selects. A seek decides between moving inside the loaded video, loading
 * another and going live, and the video's own reports then fill in position and length. Jumps,
 * pauses of live video and the selection don't set a target here but lead to further actions,
 * which come back through this reducer. Times are floored to whole milliseconds before they are
 * stored.
 */
import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { floorSeconds } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import {
  workforceVideoSeamlessJumpSeek,
  workforceVideoSeamlessSeekToTimeMs,
  workforceVideoSeamlessSetOverlayIsShown,
  workforceVideoSeamlessSetScrollState,
  workforceVideoSeamlessSetScrubberTimeMs,
  workforceVideoSeamlessSetSelectionIsShown,
  workforceVideoSeamlessSetSelectionTimeRange,
  workforceVideoSeamlessSetVideoIsBuffering,
  workforceVideoSeamlessSetVideoIsPaused,
  workforceVideoSeamlessUpdateVideoProgress,
  workforceVideoSeamlessVideoFinishSeek,
  workforceVideoSeamlessVideoStartSeek,
} from '#workforce_video/streams/seamless/seamless_actions.ts';
import { jumpSeekCommand } from '#workforce_video/streams/seamless/seamless_commands.ts';
import type { WorkforceVideoSeamlessScrubberState } from '#workforce_video/streams/seamless/seamless_state.ts';
import { initialWorkforceVideoSeamlessScrubberState } from '#workforce_video/streams/seamless/seamless_state.ts';
import { isStreamPage } from '#workforce_video/streams/stream_routes.ts';
import { isFullyBuffered, isHistorical } from '#workforce_video/streams/stream_times.ts';
import { LIVE_STREAM_TIME } from '#workforce_video/streams/streams_constants.ts';

type State = WorkforceVideoSeamlessScrubberState;

const toMs = (seconds: number) => Math.floor(seconds * MILLISECONDS_IN_SECOND);

export const workforceVideoSeamlessScrubberReducer: Reducer<State> = (state, action) => {
  // Comes first, so that nothing of one user's session remains for the next.
  if (globalResetStateOnSignout.guard(action)) return initialWorkforceVideoSeamlessScrubberState;
  if (globalNavigate.guard(action) && isStreamPage(action.payload.cleanDestination)) {
    // The loaded video and its position stay, and only the pause and what lies over the video are
    // reset.
    return { ...state, isPaused: false, overlayIsShown: false, selectionIsShown: false, selectionTimeRange: undefined };
  }

  if (workforceVideoSeamlessSetScrollState.guard(action)) return { ...state, scrollState: action.payload };
  if (workforceVideoSeamlessSetScrubberTimeMs.guard(action)) {
    const scrubberTimeMs = action.payload === undefined ? undefined : Math.floor(action.payload);
    return { ...state, scrubberTimeMs, overlayIsShown: false, selectionIsShown: false };
  }
  if (workforceVideoSeamlessSeekToTimeMs.guard(action)) {
    // A missing target becomes the live time, which is not historical and so takes the live branch
    // below.
    const targetMs = Math.floor(action.payload ?? LIVE_STREAM_TIME);
    // A seek ends the drag, any move under way and the user's own range, wherever it leads.
    const settled = { ...state, scrubberTimeMs: undefined, isSeeking: false, selectionTimeRange: undefined };
    // Compared with the start of the second in which the action happened: at 12:00:00.700, a
    // target of 12:00:00.200 is not below 12:00:00.000 and goes live.
    return isHistorical(targetMs) && targetMs < floorSeconds(action.meta.happenedAtMs)
      ? withTarget(settled, targetMs)
      : { ...withVideoFrom(settled, undefined), isPaused: false };
  }
  // The state stays as it is, and the command dispatches a seek once it has read the playhead.
  if (workforceVideoSeamlessJumpSeek.guard(action)) return withSilentSideEffect(state, jumpSeekCommand(action.payload));

  if (workforceVideoSeamlessUpdateVideoProgress.guard(action)) {
    const progress = action.payload;
    // Until the video is fully buffered the former length is kept, which is undefined after a
    // load, so that seeks load anew instead of moving in a part.
    const seekableMs = isFullyBuffered(progress) ? toMs(progress.playableDuration) : state.seekableMs;
    // A progress report means that the video runs, so it ends the buffering.
    return { ...state, currentMs: toMs(progress.currentTime), isBuffering: false, seekableMs };
  }
  if (workforceVideoSeamlessSetVideoIsBuffering.guard(action)) return { ...state, isBuffering: action.payload };
  if (workforceVideoSeamlessSetVideoIsPaused.guard(action)) {
    const next = { ...state, isPaused: action.payload };
    // A live video that is paused becomes a recording, since the present can't stand still.
    const pausesLive = action.payload && state.seekTimeMs === undefined;
    // The pause is set first, and the seek that follows the jump leaves it alone, so the recording
    // comes up paused.
    return pausesLive ? withActions<State>(next, workforceVideoSeamlessJumpSeek('backward')) : next;
  }
  if (workforceVideoSeamlessVideoStartSeek.guard(action)) return { ...state, isSeeking: true };
  // A finish without a start falls through to the end and changes nothing, so a stray report can't
  // drop the pending target.
  if (workforceVideoSeamlessVideoFinishSeek.guard(action) && state.isSeeking) {
    return { ...state, currentMs: toMs(action.payload.currentTime), isSeeking: false, pendingSeekMs: undefined };
  }

  if (workforceVideoSeamlessSetOverlayIsShown.guard(action)) return { ...state, overlayIsShown: action.payload };
  if (workforceVideoSeamlessSetSelectionIsShown.guard(action)) {
    // While the list is dragged, a request to show counts as one to hide.
    const selectionIsShown = action.payload && state.scrubberTimeMs === undefined;
    // The pause follows the selection both ways, and each change returns to the default range.
    return withActions<State>(
      { ...state, selectionIsShown, selectionTimeRange: undefined },
      workforceVideoSeamlessSetVideoIsPaused(selectionIsShown),
    );
  }
  if (workforceVideoSeamlessSetSelectionTimeRange.guard(action)) {
    const { startMs, endMs } = action.payload;
    return { ...state, selectionTimeRange: { startMs: Math.floor(startMs), endMs: Math.floor(endMs) } };
  }
  return state;
};

/** Inside the loaded video the player only moves; anywhere else it loads another. */
function withTarget(state: State, targetMs: number): State {
  // An unknown length counts as 0, so no target lies inside the video.
  const { seekTimeMs, seekableMs = 0, restartCount = 0 } = state;
  // Both ends are left out. In a video of 60,000 ms from T, T + 59,999 moves, while T + 60,000
  // loads another and T starts it again.
  if (seekTimeMs !== undefined && targetMs > seekTimeMs && targetMs < seekTimeMs + seekableMs) {
    return { ...state, pendingSeekMs: targetMs - seekTimeMs };
  }
  const loading = { ...withVideoFrom(state, targetMs), isBuffering: true };
  // The count grows only when the start stays the same. Another start is a change in itself.
  return targetMs === seekTimeMs ? { ...loading, restartCount: restartCount + 1 } : loading;
}

/**
 * Position, length and pending move count from the old start, so they have to go together with it.
 */
function withVideoFrom(state: State, seekTimeMs: number | undefined): State {
  return { ...state, seekTimeMs, currentMs: undefined, seekableMs: undefined, pendingSeekMs: undefined };
}
