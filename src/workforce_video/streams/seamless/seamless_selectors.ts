/*
 * Derives from the seamless player's state and the clock what the page shows: the plain fields,
 * the playhead, whether that is live, and the selection. The playhead is the centre, since the
 * live check and the default selection both build on it. The last two selectors answer for
 * whichever player the organization's features choose, so callers needn't know which one is in
 * use.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import {
  selectGlobalNowMsWithMinutesPrecision,
  selectGlobalNowMsWithSecondsPrecision,
} from '#frame/clocks/heartbeat_selectors.ts';
import { selectWorkforceVideoFeatures } from '#workforce_video/features/features_selectors.ts';
import type { WorkforceVideoSeamlessScrubberState } from '#workforce_video/streams/seamless/seamless_state.ts';
import type { SeamlessScrollState } from '#workforce_video/streams/seamless/seamless_types.ts';
import { isHistorical } from '#workforce_video/streams/stream_times.ts';
import { selectWorkforceVideoSelectedStreamTime } from '#workforce_video/streams/streams_selectors.ts';

export const selectWorkforceVideoSeamlessScrubberState = createSelector(
  'selectWorkforceVideoSeamlessScrubberState',
  selectState,
  (state) => state.workforceVideoSeamlessScrubber,
);

/**
 * Hands the field on as it is, undefined included, and keeps its type.
 */
function selectField<K extends keyof WorkforceVideoSeamlessScrubberState>(name: string, field: K) {
  return createSelector(name, selectWorkforceVideoSeamlessScrubberState, (seamless) => seamless[field]);
}

/**
 * Turns a flag that was never set into false, since the initial state is empty.
 */
function selectFlag(name: string, field: keyof WorkforceVideoSeamlessScrubberState) {
  return createSelector(name, selectWorkforceVideoSeamlessScrubberState, (seamless) => Boolean(seamless[field]));
}

export const selectWorkforceVideoSeamlessSeekTimeMs = selectField(
  'selectWorkforceVideoSeamlessSeekTimeMs',
  'seekTimeMs',
);
export const selectWorkforceVideoSeamlessRestartCount = selectField(
  'selectWorkforceVideoSeamlessRestartCount',
  'restartCount',
);
export const selectWorkforceVideoSeamlessScrubberTimeMs = selectField(
  'selectWorkforceVideoSeamlessScrubberTimeMs',
  'scrubberTimeMs',
);
/**
 * Counts from the start of the loaded video, not from midnight or the epoch.
 */
export const selectWorkforceVideoSeamlessVideoCurrentMs = selectField(
  'selectWorkforceVideoSeamlessVideoCurrentMs',
  'currentMs',
);
/**
 * Set from a seek inside the loaded video until the player's marked finish or another load.
 */
export const selectWorkforceVideoSeamlessVideoPendingSeekMs = selectField(
  'selectWorkforceVideoSeamlessVideoPendingSeekMs',
  'pendingSeekMs',
);

export const selectWorkforceVideoSeamlessVideoIsBuffering = selectFlag(
  'selectWorkforceVideoSeamlessVideoIsBuffering',
  'isBuffering',
);
export const selectWorkforceVideoSeamlessVideoIsPaused = selectFlag(
  'selectWorkforceVideoSeamlessVideoIsPaused',
  'isPaused',
);
export const selectWorkforceVideoSeamlessVideoIsSeeking = selectFlag(
  'selectWorkforceVideoSeamlessVideoIsSeeking',
  'isSeeking',
);
export const selectWorkforceVideoSeamlessOverlayIsShown = selectFlag(
  'selectWorkforceVideoSeamlessOverlayIsShown',
  'overlayIsShown',
);
export const selectWorkforceVideoSeamlessSelectionIsShown = selectFlag(
  'selectWorkforceVideoSeamlessSelectionIsShown',
  'selectionIsShown',
);

/**
 * Speaks of the loaded video only, so a drag into the past leaves it true until the seek.
 */
export const selectWorkforceVideoSeamlessVideoIsLive = createSelector(
  'selectWorkforceVideoSeamlessVideoIsLive',
  selectWorkforceVideoSeamlessSeekTimeMs,
  (seekTimeMs) => seekTimeMs === undefined,
);

/**
 * One shared object, so the selector returns the same reference as long as nothing has been
 * measured.
 */
const UNMEASURED_LIST: SeamlessScrollState = { offsetPx: 0, heightPx: 0 };

export const selectWorkforceVideoSeamlessScrollState = createSelector(
  'selectWorkforceVideoSeamlessScrollState',
  selectWorkforceVideoSeamlessScrubberState,
  ({ scrollState }) => scrollState ?? UNMEASURED_LIST,
);

/** Where letting go of the scrubber leads. Undefined for live. */
export const selectWorkforceVideoSeamlessSeekableTimeMs = createSelector(
  'selectWorkforceVideoSeamlessSeekableTimeMs',
  selectWorkforceVideoSeamlessScrubberTimeMs,
  selectGlobalNowMsWithSecondsPrecision,
  (scrubberMs, nowMs) => (scrubberMs !== undefined && scrubberMs <= nowMs ? scrubberMs : undefined),
);

/**
 * A dragged time comes first, then the present for live video, then a place in the recording.
 * There the pending target goes before the reported position: with 20,000 pending and 5000
 * reported, the playhead stands at the start plus 20,000, and doesn't jump back while the player
 * still moves.
 */
export const selectWorkforceVideoSeamlessPlayheadTimeMs = createSelector(
  'selectWorkforceVideoSeamlessPlayheadTimeMs',
  selectWorkforceVideoSeamlessScrubberState,
  selectGlobalNowMsWithSecondsPrecision,
  ({ scrubberTimeMs, seekTimeMs, pendingSeekMs, currentMs }, nowMs) =>
    scrubberTimeMs ?? (seekTimeMs === undefined ? nowMs : seekTimeMs + (pendingSeekMs || currentMs || 0)),
);

/**
 * A playhead dragged beyond the present counts as live too. Unlike the check on the loaded video,
 * this one turns false as soon as a drag goes into the past.
 */
export const selectWorkforceVideoSeamlessPlayheadIsLive = createSelector(
  'selectWorkforceVideoSeamlessPlayheadIsLive',
  selectWorkforceVideoSeamlessPlayheadTimeMs,
  selectGlobalNowMsWithSecondsPrecision,
  (playheadMs, nowMs) => playheadMs >= nowMs,
);

/**
 * The full length, of which half lies on each side of the playhead where there is room.
 */
const DEFAULT_SELECTION_MS = 5 * MILLISECONDS_IN_MINUTE;

/** The selection lies around the playhead until the user has changed it. */
export const selectWorkforceVideoSeamlessSelectionTimeRange = createSelector(
  'selectWorkforceVideoSeamlessSelectionTimeRange',
  selectWorkforceVideoSeamlessScrubberState,
  selectWorkforceVideoSeamlessPlayheadTimeMs,
  selectGlobalNowMsWithMinutesPrecision,
  ({ selectionTimeRange }, playheadMs, minuteMs): TimeRange => {
    // With the playhead at 11:30 and the present well after it, the range is 11:27:30 to 11:32:30.
    // At 11:59:45, with the minute at 12:00, the end is held at 12:00 and the start moves to
    // 11:55, so the length stays five minutes.
    const endMs = Math.min(playheadMs + DEFAULT_SELECTION_MS / 2, minuteMs);
    // The default is a new object each time, and a live playhead moves every second. The deep
    // comparison keeps the former result while its times are equal.
    return selectionTimeRange ?? { startMs: endMs - DEFAULT_SELECTION_MS, endMs };
  },
  { outputsAreEqual: deepEquals },
);

/** Where the player that the organization uses starts. 0 or undefined while it is live. */
export const selectWorkforceVideoOriginalOrSeamlessTimeMs = createSelector(
  'selectWorkforceVideoOriginalOrSeamlessTimeMs',
  selectWorkforceVideoFeatures,
  selectWorkforceVideoSeamlessSeekTimeMs,
  selectWorkforceVideoSelectedStreamTime,
  ({ hasSeamlessScrubbing }, seamlessMs, classicMs) => (hasSeamlessScrubbing ? seamlessMs : classicMs),
);

/**
 * The seamless player is judged by its playhead, so a drag counts before any seek, while the
 * classic one is judged by its selected time.
 */
export const selectWorkforceVideoOriginalOrSeamlessIsLive = createSelector(
  'selectWorkforceVideoOriginalOrSeamlessIsLive',
  selectWorkforceVideoFeatures,
  selectWorkforceVideoSeamlessPlayheadIsLive,
  selectWorkforceVideoSelectedStreamTime,
  ({ hasSeamlessScrubbing }, isPlayheadLive, classicMs) =>
    hasSeamlessScrubbing ? isPlayheadLive : !isHistorical(classicMs),
);
