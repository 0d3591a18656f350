import { createSelector, selectState } from '#core/store/selectors.ts';
import { floorSeconds } from '#core/time/time_arithmetic.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { isHistorical } from '#workforce_video/streams/stream_times.ts';
import { timeRangeOptionsByValue } from '#workforce_video/streams/streams_constants.ts';
import type { WorkforceVideoStreamsState } from '#workforce_video/streams/streams_state.ts';

export const selectWorkforceVideoStreamsState = createSelector(
  'selectWorkforceVideoStreamsState',
  selectState,
  (state) => state.workforceVideoStreams,
);

function selectField<K extends keyof WorkforceVideoStreamsState>(name: string, field: K) {
  return createSelector(name, selectWorkforceVideoStreamsState, (streams) => streams[field]);
}

export const selectWorkforceVideoSelectedStreamTime = selectField(
  'selectWorkforceVideoSelectedStreamTime',
  'selectedStreamTime',
);
export const selectWorkforceVideoSeekCount = selectField('selectWorkforceVideoSeekCount', 'seekCount');
export const selectWorkforceVideoActiveTimeRange = selectField(
  'selectWorkforceVideoActiveTimeRange',
  'activeTimeRange',
);
export const selectWorkforceVideoIsPaused = selectField('selectWorkforceVideoIsPaused', 'isPaused');
export const selectWorkforceVideoClipTimePlayedMs = selectField(
  'selectWorkforceVideoClipTimePlayedMs',
  'clipTimePlayedMs',
);
export const selectWorkforceVideoShowScrubberSelector = selectField(
  'selectWorkforceVideoShowScrubberSelector',
  'showScrubberSelector',
);
export const selectWorkforceVideoScrubberStreamId = selectField(
  'selectWorkforceVideoScrubberStreamId',
  'scrubberStreamId',
);
export const selectWorkforceVideoScrubberTime = selectField('selectWorkforceVideoScrubberTime', 'scrubberTime');
export const selectWorkforceVideoScrubberSelectorTimeRange = selectField(
  'selectWorkforceVideoScrubberSelectorTimeRange',
  'scrubberSelectedTimeRange',
);
export const selectWorkforceVideoScrubberWindowOffsets = selectField(
  'selectWorkforceVideoScrubberWindowOffsets',
  'scrubberWindowOffsets',
);

export const selectWorkforceVideoActiveTimeRangeOption = createSelector(
  'selectWorkforceVideoActiveTimeRangeOption',
  selectWorkforceVideoActiveTimeRange,
  (value) => timeRangeOptionsByValue[value],
);

export const selectWorkforceVideoScrubberTimeWithSecondsPrecision = createSelector(
  'selectWorkforceVideoScrubberTimeWithSecondsPrecision',
  selectWorkforceVideoScrubberTime,
  (timeMs) => (timeMs ? floorSeconds(timeMs) : undefined),
);

export const selectWorkforceVideoIsShowingWorkforceSettings = createSelector(
  'selectWorkforceVideoIsShowingWorkforceSettings',
  selectState,
  ({ toggles }) => Boolean(toggles.isShowingWorkforceSettings),
);

/** The instant that the classic player shows. */
export const selectWorkforceVideoPlayingTimeMs = createSelector(
  'selectWorkforceVideoPlayingTimeMs',
  selectWorkforceVideoStreamsState,
  selectGlobalNowMsWithSecondsPrecision,
  ({ selectedStreamTime, clipTimePlayedMs, isPaused, operatedAtMs }, nowMs) => {
    if (isHistorical(selectedStreamTime)) return selectedStreamTime + clipTimePlayedMs;
    return isPaused && operatedAtMs ? floorSeconds(operatedAtMs) : nowMs;
  },
);
