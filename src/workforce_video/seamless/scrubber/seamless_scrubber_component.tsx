/*
 * Draws the hours as one tall scrolling column and keeps it in step with the playhead, in both
 * directions. While nobody scrubs, a layout effect scrolls the list to the playhead. While
 * somebody does, each move sets the scrubber's time in the store, and the end of the scrub seeks
 * the video. The offset and height also go to the store, from which the selection that lies over
 * the list computes its own points.
 */
import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { WHITE } from '#design_system/tokens/palette_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import type { ScrubViewHandle } from '#device/input/scrub_view.tsx';
import { ScrubView } from '#device/input/scrub_view.tsx';
import { useStore } from '#frame/store_binding.tsx';
import { mockSiteStillUrl } from '#mocks/sites/site_samples_constants.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';
import {
  getItemOffset,
  offsetPxToPlayheadMs,
  playheadMsToOffsetPx,
  TIME_BLOCK_HEIGHT_PX,
} from '#workforce_video/seamless/scrubber/scrubber_geometry.ts';
import { ScrubberLabel } from '#workforce_video/seamless/scrubber/scrubber_label.tsx';
import { workforceVideoSeamlessScrubberStyles } from '#workforce_video/seamless/scrubber/seamless_scrubber_styles_constants.ts';
import { WorkforceVideoSeamlessSelectionComponent } from '#workforce_video/seamless/scrubber/seamless_selection_component.tsx';
import { DEFAULT_LAYOUT_RECTANGLE, TimeBlocks } from '#workforce_video/seamless/scrubber/time_blocks.tsx';
import {
  selectWorkforceVideoSeamlessTimeBlockItems,
  selectWorkforceVideoSeamlessTimeRange,
} from '#workforce_video/seamless/timeline_selectors.ts';
import { PersonDetectionEventType } from '#workforce_video/streams/detection_constants.ts';
import {
  workforceVideoSeamlessSeekToTimeMs,
  workforceVideoSeamlessSetScrollState,
  workforceVideoSeamlessSetScrubberTimeMs,
} from '#workforce_video/streams/seamless/seamless_actions.ts';
import {
  selectWorkforceVideoSeamlessPlayheadIsLive,
  selectWorkforceVideoSeamlessPlayheadTimeMs,
  selectWorkforceVideoSeamlessScrollState,
  selectWorkforceVideoSeamlessSeekableTimeMs,
  selectWorkforceVideoSeamlessSelectionIsShown,
} from '#workforce_video/streams/seamless/seamless_selectors.ts';
import type {
  SeamlessScrollState,
  TimeBlockEvent,
  TimeBlockItem,
} from '#workforce_video/streams/seamless/seamless_types.ts';
import { formatPlayhead } from '#workforce_video/streams/stream_times.ts';

const styles = workforceVideoSeamlessScrubberStyles;

interface Props {
  /**
   * Later times are higher and index 0 is at the top, so the items have to run from the latest
   * hour to the earliest.
   */
  readonly items: readonly TimeBlockItem[];
  /**
   * Spans the whole height of the list, not just the part in view. The conversions are linear, so
   * this range and the items must cover the same hours, or the playhead's line would point at the
   * wrong time.
   */
  readonly shownRange: TimeRange;
  readonly playheadMs: number;
  readonly isLive: boolean;
  readonly scrollState: SeamlessScrollState;
  readonly isSelecting: boolean;
  readonly setScrollState: (scroll: SeamlessScrollState) => void;
  /**
   * Called for every step of a scrub or glide, whereas seek waits for its end.
   */
  readonly setScrubberTime: (timeMs: number) => void;
  /**
   * An undefined time is handed on as it is; this component gives it no meaning of its own.
   */
  readonly seek: (timeMs: number | undefined) => void;
}

/** A list of hours under a playhead that stands still. It follows the video, and the video follows whoever moves it. */
export function WorkforceVideoSeamlessScrubber(props: Props) {
  const { items, shownRange, playheadMs, isSelecting, setScrollState, seek } = props;
  const { offsetPx } = props.scrollState;
  const { getState } = useStore();
  const list = useRef<ScrubViewHandle>(null);
  const [isScrubbing, setIsScrubbing] = useState(false);
  // Its height decides how many blocks are asked for. With an offset of 600 and a viewport of 700,
  // the first index is floor(2.4) - 1 = 1 and the end index ceil(5.2) + 1 = 7, so there are spare
  // blocks beyond both edges when the list moves.
  const [viewport, setViewport] = useState(DEFAULT_LAYOUT_RECTANGLE);
  // Follows from the number of items alone: 24 hours are 6000 px. Without items it is 0, and
  // SelectionBand then draws nothing.
  const heightPx = getItemOffset(items.length);

  // An effect event sees the latest offset without being a dependency. Were offsetPx a dependency
  // of the effect below, every scroll would report the height again.
  const reportHeight = useEffectEvent((height: number) => setScrollState({ offsetPx, heightPx: height }));
  // Stands before the effect that scrolls, because layout effects run in the order they are
  // declared: the store has the new height before the list is moved to an offset that was computed
  // with it.
  useLayoutEffect(() => reportHeight(heightPx), [heightPx]);

  // The start of the range at the effect's last run, undefined before the first. It is a ref,
  // since changing it must not cause a render.
  const followedStartMs = useRef<number>(undefined);
  useLayoutEffect(() => {
    const isSameRange = followedStartMs.current === shownRange.startMs;
    // Recorded during a scrub too, so the first scroll after it is compared with the latest range
    // and not with the one from before the scrub.
    followedStartMs.current = shownRange.startMs;
    // Left alone during a scrub, or the list would be pulled from under the finger. The flag is
    // false on the first run and whenever the range's start has moved, as the same time then lies
    // at another offset.
    if (!isScrubbing) list.current?.scrollTo(playheadMsToOffsetPx(playheadMs, heightPx, shownRange), isSameRange);
  }, [playheadMs, isScrubbing, shownRange, heightPx]);

  // Three layers: the list, the playhead's row, and the selection. The row lets all touches
  // through to the list. The selection's layer catches them only while selecting, when it covers
  // the list; otherwise just its button does.
  return (
    <GlobalViewComponent
      onLayout={({ nativeEvent }) => setViewport(nativeEvent.layout)}
      style={styles.scrubber}
      testID="WorkforceVideoSeamlessScrubber"
    >
      <ScrubView
        ref={list}
        contentLength={heightPx}
        onScroll={({ offset, cause }) => {
          setScrollState({ offsetPx: offset, heightPx });
          // Scrolls made by the effect above must not set the time, or following the video would
          // count as scrubbing. For the rest, in a list of 6000 px an offset of 2950 puts the line
          // at 3000, which is the middle of the range.
          if (cause !== 'program') props.setScrubberTime(offsetPxToPlayheadMs(offset, heightPx, shownRange));
        }}
        onScrubEnd={() => {
          // The time is read from the store: the last step of a glide has not been drawn yet.
          seek(selectWorkforceVideoSeamlessSeekableTimeMs(getState()));
          // Following resumes only after the seek has been sent. The change of this flag reruns
          // the effect above, which brings the list to the playhead that the store then holds.
          setIsScrubbing(false);
        }}
        onScrubStart={() => setIsScrubbing(true)}
        style={flexOne}
        testID="WorkforceVideoSeamlessScrubber-flatList"
      >
        <TimeBlocks
          endIndex={Math.ceil((offsetPx + viewport.height) / TIME_BLOCK_HEIGHT_PX) + 1}
          firstIndex={Math.max(0, Math.floor(offsetPx / TIME_BLOCK_HEIGHT_PX) - 1)}
          items={items}
          onSeek={seek}
        />
      </ScrubView>
      <GlobalViewComponent pointerEvents="none" style={styles.playhead}>
        <GlobalViewComponent style={styles.playheadLine} />
        <GlobalViewComponent style={[styles.playheadDot, props.isLive && styles.liveDot]} />
        <GlobalViewComponent>
          <ScrubberLabel color={WHITE} testID="seamless-playhead">
            {formatPlayhead(playheadMs)}
          </ScrubberLabel>
        </GlobalViewComponent>
      </GlobalViewComponent>
      <GlobalViewComponent
        pointerEvents={isSelecting ? 'auto' : 'box-none'}
        style={[styles.selection, isSelecting && styles.shownSelection]}
      >
        <WorkforceVideoSeamlessSelectionComponent />
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

const mockHour = { startMs: jan_2_2019_12pm_Utc, endMs: jan_2_2019_12pm_Utc + MILLISECONDS_IN_HOUR - 1 };
const mockStillMs = mockHour.startMs + 25 * MILLISECONDS_IN_MINUTE;
/**
 * Lasts from minute 24 to minute 26, with the still's instant in the middle. At 250 px an hour,
 * that is a bar of about 8 px.
 */
const mockEvent: TimeBlockEvent = {
  key: 'person',
  eventType: PersonDetectionEventType,
  timeRange: { startMs: mockStillMs - MILLISECONDS_IN_MINUTE, endMs: mockStillMs + MILLISECONDS_IN_MINUTE },
  stillMs: mockStillMs,
  stillUrl: mockSiteStillUrl,
};

/**
 * The mocked playhead is derived from the mocked offset, so the two agree: at offset 0 the line is
 * 50 px down a block of 250, which is four fifths of the hour, or about 12:48.
 */
export const WorkforceVideoSeamlessScrubberComponent = makeConnectedComponent({
  name: 'WorkforceVideoSeamlessScrubber',
  component: WorkforceVideoSeamlessScrubber,
  selectors: {
    items: selectWorkforceVideoSeamlessTimeBlockItems,
    shownRange: selectWorkforceVideoSeamlessTimeRange,
    playheadMs: selectWorkforceVideoSeamlessPlayheadTimeMs,
    isLive: selectWorkforceVideoSeamlessPlayheadIsLive,
    scrollState: selectWorkforceVideoSeamlessScrollState,
    isSelecting: selectWorkforceVideoSeamlessSelectionIsShown,
  },
  mapDispatchToProps: {
    setScrollState: workforceVideoSeamlessSetScrollState,
    setScrubberTime: workforceVideoSeamlessSetScrubberTimeMs,
    seek: workforceVideoSeamlessSeekToTimeMs,
  },
  mocks: {
    items: [[{ timeRange: mockHour, events: [mockEvent] }], []],
    shownRange: [mockHour],
    playheadMs: [offsetPxToPlayheadMs(0, TIME_BLOCK_HEIGHT_PX, mockHour)],
    isLive: [false, true],
    scrollState: [{ offsetPx: 0, heightPx: TIME_BLOCK_HEIGHT_PX }],
    isSelecting: [false],
  },
});
