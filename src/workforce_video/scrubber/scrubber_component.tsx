/*
 * Draws a time line under a fixed cursor and turns its scroll offset into a time and back. While
 * nobody touches it, the playing time sets the offset and the strip is scrolled along. During a
 * scrub a local offset takes over, the time under the cursor goes out as a preview, and the
 * release makes it the new stream time. Near either end the component asks the store for a longer
 * strip, which comes back as new range props.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { hexToRGB, NEUTRAL_900, WHITE } from '#design_system/tokens/palette_constants.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { ScrubScroll } from '#device/input/scrub_motion.ts';
import type { ScrubViewHandle } from '#device/input/scrub_view.tsx';
import { ScrubView } from '#device/input/scrub_view.tsx';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import { dropPreview, previewSoon } from '#workforce_video/scrubber/previews.ts';
import type { ScrubberRange } from '#workforce_video/scrubber/scrubber_range_selectors.ts';
import { WorkforceVideoScrubberSelectorComponent } from '#workforce_video/scrubber/scrubber_selector_component.tsx';
import {
  TICKS_PER_SCREEN,
  WorkforceVideoScrubberStripComponent,
} from '#workforce_video/scrubber/scrubber_strip_component.tsx';
import { mockScrubberRange } from '#workforce_video/streams/stream_mocks_constants.ts';
import { formatSegment, isHistorical, msAsDateTime } from '#workforce_video/streams/stream_times.ts';
import {
  workforceVideoIncrementScrubberWindowEndOffset,
  workforceVideoIncrementScrubberWindowStartOffset,
  workforceVideoSetScrubberTime,
  workforceVideoSetStreamTime,
} from '#workforce_video/streams/streams_actions.ts';
import type { TimeRangeOption } from '#workforce_video/streams/streams_constants.ts';
import { LIVE_STREAM_TIME, timeRangeOptionsByValue } from '#workforce_video/streams/streams_constants.ts';
import {
  selectWorkforceVideoActiveTimeRangeOption,
  selectWorkforceVideoPlayingTimeMs,
  selectWorkforceVideoScrubberSelectorTimeRange,
  selectWorkforceVideoScrubberWindowOffsets,
  selectWorkforceVideoSelectedStreamTime,
  selectWorkforceVideoShowScrubberSelector,
} from '#workforce_video/streams/streams_selectors.ts';
import { initialWorkforceVideoStreamsState } from '#workforce_video/streams/streams_state.ts';
import type { ScrubberWindowOffsets } from '#workforce_video/streams/streams_types.ts';

interface Props extends ScrubberRange {
  readonly landscapeMode: boolean;
  readonly appLayout: { readonly width: number };
  readonly option: TimeRangeOption;
  /**
   * Can be the marker for live instead of a moment, so isHistorical is asked before it is used as
   * a date. The playing time below is a moment in both cases.
   */
  readonly streamTimeMs: number;
  readonly playingMs: number;
  readonly isSelecting: boolean;
  readonly selection: TimeRange | undefined;
  /**
   * Compared by identity in extendNearEnds, so the record must be replaced, not altered, when the
   * window grows.
   */
  readonly offsets: ScrubberWindowOffsets;
  readonly setStreamTime: (timeMs: number) => void;
  readonly setScrubberTime: (timeMs: number) => void;
  readonly extendStart: () => void;
  readonly extendEnd: () => void;
  readonly showDatePicker: (options: DateTimePickerOptions) => void;
}

/** The time line that moves under a fixed cursor: by itself with the video, and under a finger to another time. */
function WorkforceVideoScrubber(props: Props) {
  const { rangeStartMs, rangeEndMs, landscapeMode, option, streamTimeMs, playingMs, isSelecting, selection } = props;
  // The app has no width until it is first laid out.
  const width = Math.max(1, props.appLayout.width);
  // With an option of one hour and a width of 400, a point is 9000 ms and a range of four hours is
  // 1600 points long.
  const msPerPoint = option.ms / width;
  const stripWidth = (rangeEndMs - rangeStartMs) / msPerPoint;
  // An offset is the strip's left edge on the screen, while the cursor stands half a screen
  // further. In the example above, offset 0 is thus 30 minutes after the start of the range.
  const timeAt = (offset: number) => rangeStartMs + (offset + width / 2) * msPerPoint;
  // The inverse of timeAt. A playing time at the end of the 1600 points gives offset 1400, which
  // is also as far as the content scrolls: its length is the strip plus half a screen, 1800, less
  // the 400 in view.
  const playingOffset = (playingMs - rangeStartMs) / msPerPoint - width / 2;

  /** Undefined unless the user is moving the strip. */
  const [scrubbedOffset, setScrubbedOffset] = useState<number>();
  const offset = scrubbedOffset ?? playingOffset;
  // No offset is passed during a scrub, or the program would pull the strip away from the finger.
  // The key names what makes old offsets meaningless or calls for a jump: another start, another
  // scale or another chosen time.
  const strip = useFollowing(
    scrubbedOffset === undefined ? playingOffset : undefined,
    `${rangeStartMs} ${msPerPoint} ${streamTimeMs}`,
  );

  // The time under the cursor is kept for each drawing: a strip that is extended moves under a finger that rests.
  const cursorMs = useRef(0);
  // Has no dependency list, so it runs after each render. When the range starts earlier, the same
  // offset means another time, and a preview that is still waiting reads the corrected one.
  useLayoutEffect(() => {
    cursorMs.current = timeAt(offset);
  });

  // One scroll decides for each record of offsets whether the strip must reach further.
  const decidedOffsets = useRef<ScrubberWindowOffsets>(undefined);
  // Scroll events arrive faster than the store answers. Remembering the record keeps them from
  // extending the strip again before new offsets have come.
  function extendNearEnds(reached: number): void {
    if (decidedOffsets.current === props.offsets) return;
    decidedOffsets.current = props.offsets;
    // Near means less than one screen. With a strip of 1600 and a width of 400, offsets below 400
    // ask for an earlier start and those above 1200 for a later end. On a strip so short that both
    // hold, the start goes first.
    if (reached < width) props.extendStart();
    else if (stripWidth - reached < width) props.extendEnd();
  }

  function onScroll({ offset: reached, cause }: ScrubScroll): void {
    // Scrolls made by useFollowing must not set the local offset, since that would count as a
    // scrub and stop the strip from following the video.
    if (cause !== 'program') {
      setScrubbedOffset(reached);
      // Set here as well as in the effect, because previewSoon may run its callback at once,
      // before the next render.
      cursorMs.current = timeAt(reached);
    }
    // The callback reads the ref when it runs, so a delayed preview shows the latest place and not
    // the one where it was requested.
    if (cause === 'drag') previewSoon(() => props.setScrubberTime(cursorMs.current));
    // A glide drops the waiting preview and leaves the length of the strip alone. The other branch
    // serves drags and also the program's scrolls, so playback can extend the strip too.
    if (cause === 'glide') dropPreview();
    else extendNearEnds(reached);
  }

  // The waiting preview goes first, so that none is sent after the new stream time. The time is
  // computed from the offset handed in, as the state may be a render behind. Clearing the local
  // offset then lets the strip follow the video again.
  function onScrubEnd(reached: number): void {
    dropPreview();
    props.setStreamTime(timeAt(reached));
    setScrubbedOffset(undefined);
  }

  function pickDate(): void {
    // While live there is no chosen moment, so the picker opens at the time that is playing.
    const selectedMs = isHistorical(streamTimeMs) ? streamTimeMs : playingMs;
    props.showDatePicker({ mode: 'date', selectedMs, onConfirm: props.setStreamTime });
  }

  const look = landscapeMode ? turnedStyles : uprightStyles;
  // Stays undefined until a selection has been reported, and the caption then goes on showing the
  // time under the cursor.
  const shownSelection = isSelecting ? selection : undefined;
  return (
    <GlobalViewComponent>
      <GlobalViewComponent style={[styles.caption, look.caption]}>
        <GlobalTouchableComponent onPress={pickDate} testID="stream-time" withoutFeedback>
          <GlobalTextComponent
            fontColor={WHITE}
            fontSize={shownSelection ? 'small' : 'large'}
            fontWeight="bold"
            styleOverrideDesignSystemWithDesignerApproval={styles.digits}
          >
            {shownSelection
              ? formatSegment(shownSelection)
              : msAsDateTime(scrubbedOffset === undefined ? playingMs : timeAt(scrubbedOffset))}
          </GlobalTextComponent>
        </GlobalTouchableComponent>
      </GlobalViewComponent>
      <GlobalViewComponent style={[styles.timeLine, look.timeLine]}>
        <ScrubView
          ref={strip}
          contentLength={stripWidth + width / 2}
          isDisabled={isSelecting}
          isHorizontal
          onScroll={onScroll}
          onScrubEnd={onScrubEnd}
          onScrubStart={() => setScrubbedOffset(playingOffset)}
          style={StyleSheet.absoluteFill}
          testID="stream-scrubber"
        >
          <WorkforceVideoScrubberStripComponent
            landscapeMode={landscapeMode}
            option={option}
            rangeStartMs={rangeStartMs}
            screen={Math.floor(offset / width)}
            tickCount={Math.ceil(((rangeEndMs - rangeStartMs) * TICKS_PER_SCREEN) / option.ms)}
            width={width}
          />
        </ScrubView>
        <GlobalViewComponent
          pointerEvents="none"
          style={[styles.cursor, { left: width / 2 - 1 }, isSelecting && !landscapeMode && styles.shortCursor]}
        />
        <WorkforceVideoScrubberSelectorComponent
          rangeEndMs={rangeEndMs}
          rangeStartMs={rangeStartMs}
          widthOfScrubber={stripWidth}
          xOffset={offset}
        />
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/** Keeps the strip at an offset, while there is one. The strip glides there, unless it is another strip than before. */
function useFollowing(offset: number | undefined, stripKey: string) {
  const strip = useRef<ScrubViewHandle>(null);
  // Undefined at first, so the first scroll after the mount goes straight to its place instead of
  // gliding from the start.
  const followedKey = useRef<string>(undefined);
  // A layout effect runs before the browser paints, so the strip is not first seen at its old
  // offset.
  useLayoutEffect(() => {
    // The key is not recorded here. If the strip was extended during a scrub, the first scroll
    // afterwards sees another key and jumps.
    if (offset === undefined) return;
    strip.current?.scrollTo(offset, followedKey.current === stripKey);
    followedKey.current = stripKey;
  }, [offset, stripKey]);
  return strip;
}

/**
 * The cursor is 2 wide and placed at half the width less 1, which puts its middle on the point
 * that timeAt computes.
 */
const styles = StyleSheet.create({
  caption: { alignItems: 'center', justifyContent: 'center' },
  digits: { fontVariant: ['tabular-nums'] },
  timeLine: { justifyContent: 'center', overflow: 'hidden' },
  cursor: { backgroundColor: WHITE, height: '100%', position: 'absolute', width: 2 },
  shortCursor: { height: 3 * distances.large },
});

const uprightStyles = StyleSheet.create({
  caption: { height: 2 * distances.xxl },
  timeLine: { height: 9.5 * distances.small },
});

const turnedStyles = StyleSheet.create({
  caption: { height: distances.xxl },
  timeLine: { backgroundColor: hexToRGB(NEUTRAL_900, 0.6), height: 3.75 * distances.large },
});

/**
 * The range and landscapeMode are not selected here, so the parent has to pass them in.
 */
export const WorkforceVideoScrubberComponent = makeConnectedComponent({
  name: 'WorkforceVideoScrubber',
  component: WorkforceVideoScrubber,
  selectors: {
    appLayout: selectGlobalAppLayout,
    option: selectWorkforceVideoActiveTimeRangeOption,
    streamTimeMs: selectWorkforceVideoSelectedStreamTime,
    playingMs: selectWorkforceVideoPlayingTimeMs,
    isSelecting: selectWorkforceVideoShowScrubberSelector,
    selection: selectWorkforceVideoScrubberSelectorTimeRange,
    offsets: selectWorkforceVideoScrubberWindowOffsets,
  },
  mapDispatchToProps: {
    setStreamTime: workforceVideoSetStreamTime,
    setScrubberTime: workforceVideoSetScrubberTime,
    extendStart: workforceVideoIncrementScrubberWindowStartOffset,
    extendEnd: workforceVideoIncrementScrubberWindowEndOffset,
    showDatePicker: globalShowDateTimePicker,
  },
  mocks: {
    ...mockScrubberRange,
    landscapeMode: [true, false],
    appLayout: [{ width: 320 }],
    option: [timeRangeOptionsByValue.ONE_HOUR],
    streamTimeMs: [LIVE_STREAM_TIME],
    playingMs: mockScrubberRange.rangeEndMs,
    isSelecting: [false, true],
    selection: [undefined],
    offsets: [initialWorkforceVideoStreamsState.scrubberWindowOffsets],
  },
});
