/*
 * Draws the draggable window over the scrubber and turns its place on the screen into a start and
 * end time in the store. The position is local state: a FramePart turns pointer moves into a new
 * frame through dragFrame and hands it up. The times are worked out in report, which runs when a
 * finger lifts, when isShown changes and when nowMs changes. So a scroll alone reaches the stored
 * selection only at the next change of the clock.
 */
import type { ReactNode } from 'react';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { View } from 'react-native';
import { StyleSheet } from 'react-native';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangeEquals } from '#core/time/time_ranges.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { NEUTRAL_300, WHITE } from '#design_system/tokens/palette_constants.ts';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import type { PointerChange } from '#device/input/pointers.ts';
import { watchPointers } from '#device/input/pointers.ts';
import { grabbableStyle } from '#device/screen/draggable_style.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import type { ScrubberRange } from '#workforce_video/scrubber/scrubber_range_selectors.ts';
import type { SelectionFrame, SelectionPart } from '#workforce_video/scrubber/selection_frame.ts';
import {
  dragFrame,
  makeDefaultFrame,
  SIDE_DRAG_BAR_WIDTH,
  selectionOfFrame,
} from '#workforce_video/scrubber/selection_frame.ts';
import { mockScrubberRange } from '#workforce_video/streams/stream_mocks_constants.ts';
import { workforceVideoSetScrubberSelectorTimeRange } from '#workforce_video/streams/streams_actions.ts';
import {
  selectWorkforceVideoScrubberSelectorTimeRange,
  selectWorkforceVideoShowScrubberSelector,
} from '#workforce_video/streams/streams_selectors.ts';

interface Props extends ScrubberRange {
  /**
   * The width in points of the whole strip, from rangeStartMs to rangeEndMs, not of the part on
   * the screen.
   */
  readonly widthOfScrubber: number;
  /** How far the strip is scrolled. */
  readonly xOffset: number;
  readonly appLayout: { readonly width: number };
  readonly isShown: boolean;
  readonly nowMs: number;
  readonly selection: TimeRange | undefined;
  readonly setSelection: (selection: TimeRange) => void;
}

/** The window that marks a stretch for download. It stands still on the screen, so its time moves on with the video. */
function WorkforceVideoScrubberSelector(props: Props) {
  const { rangeStartMs, rangeEndMs, appLayout, isShown, nowMs, selection } = props;
  const [movedFrame, setMovedFrame] = useState<SelectionFrame>();
  // Until the first drag the window is centred from the current screen width: 320 points give left
  // 110 and width 100. After a drag the stored frame wins.
  const frame = movedFrame ?? makeDefaultFrame(appLayout.width);

  function report(reported: SelectionFrame): void {
    // A strip of three hours on 960 points has 11,250 ms per point, so an xOffset of 400 puts the
    // screen's left edge 75 minutes after rangeStartMs.
    const msPerPoint = (rangeEndMs - rangeStartMs) / props.widthOfScrubber;
    const range = selectionOfFrame(reported, rangeStartMs + props.xOffset * msPerPoint, msPerPoint, nowMs);
    if (!selection || !timeRangeEquals(range, selection)) props.setSelection(range);
  }

  // An effect event sees the frame and scroll offset of the latest render, though neither is a
  // dependency of the effect below.
  const reportFrame = useEffectEvent(() => report(frame));
  // biome-ignore lint/correctness/useExhaustiveDependencies: once a second, and when the window shows; not at each step of a scroll
  useEffect(() => reportFrame(), [nowMs, isShown]);

  // Must stay below the hooks, which React needs in the same order at every render. The component
  // stays mounted while it draws nothing, so a moved frame keeps its place.
  if (!isShown) return null;
  const dragging = { frame, screenWidth: appLayout.width, onMove: setMovedFrame, onRelease: report };
  const grip = <GlobalViewComponent style={styles.grip} />;
  return (
    <GlobalViewComponent style={[styles.frame, frame]}>
      <FramePart {...dragging} part="left">
        {grip}
      </FramePart>
      <FramePart {...dragging} part="middle" />
      <FramePart {...dragging} part="right">
        {grip}
      </FramePart>
    </GlobalViewComponent>
  );
}

interface FramePartProps {
  readonly part: SelectionPart;
  readonly frame: SelectionFrame;
  readonly screenWidth: number;
  readonly onMove: (frame: SelectionFrame) => void;
  readonly onRelease: (frame: SelectionFrame) => void;
  readonly children?: ReactNode;
}

function FramePart({ part, frame, screenWidth, onMove, onRelease, children }: FramePartProps) {
  const view = useRef<View>(null);
  const drag = useRef<{ readonly startX: number; readonly start: SelectionFrame; reached: SelectionFrame }>(undefined);
  const follow = useEffectEvent(({ points: [finger] }: PointerChange) => {
    if (!finger) {
      if (drag.current) onRelease(drag.current.reached);
      drag.current = undefined;
      return;
    }
    // Only the first event of a drag sets the start, and the distance is measured from there, not
    // from the last step. A window of width 100 at left 110 on a 320 point screen stops at 220; a
    // finger that went 150 to the right must come back to 110 before the window moves again.
    drag.current ??= { startX: finger.x, start: frame, reached: frame };
    drag.current.reached = dragFrame(drag.current.start, part, finger.x - drag.current.startX, screenWidth);
    onMove(drag.current.reached);
  });
  // Subscribed once per mount; follow is an effect event, so it still works with the latest props.
  // What watchPointers returns becomes the effect's cleanup.
  useEffect(() => (view.current ? watchPointers(view.current, follow) : undefined), []);
  return (
    <GlobalViewComponent forwardRef={view} style={[styles[part], grabbableStyle]} testID={`stream-selection-${part}`}>
      {children}
    </GlobalViewComponent>
  );
}

/**
 * The width must stay the one that selectionOfFrame takes off at both ends. Then the middle part,
 * which fills the rest of the row, covers just the time that is selected.
 */
const handle = {
  alignItems: 'center',
  backgroundColor: WHITE,
  justifyContent: 'center',
  width: SIDE_DRAG_BAR_WIDTH,
} as const;

const styles = StyleSheet.create({
  frame: { flexDirection: 'row', height: 3 * distances.large, position: 'absolute' },
  left: { ...handle, borderBottomLeftRadius: borderRadii.medium, borderTopLeftRadius: borderRadii.medium },
  right: { ...handle, borderBottomRightRadius: borderRadii.medium, borderTopRightRadius: borderRadii.medium },
  middle: { backgroundColor: 'rgba(31, 106, 251, 0.3)', borderColor: WHITE, borderWidth: borderWidths.large, flex: 1 },
  grip: { backgroundColor: NEUTRAL_300, height: distances.large, width: 1 },
});

export const WorkforceVideoScrubberSelectorComponent = makeConnectedComponent({
  name: 'WorkforceVideoScrubberSelector',
  component: WorkforceVideoScrubberSelector,
  selectors: {
    appLayout: selectGlobalAppLayout,
    isShown: selectWorkforceVideoShowScrubberSelector,
    nowMs: selectGlobalNowMsWithSecondsPrecision,
    selection: selectWorkforceVideoScrubberSelectorTimeRange,
  },
  mapDispatchToProps: { setSelection: workforceVideoSetScrubberSelectorTimeRange },
  mocks: {
    ...mockScrubberRange,
    widthOfScrubber: [960],
    xOffset: [400],
    appLayout: [{ width: 320 }],
    isShown: [true, false],
    nowMs: mockScrubberRange.rangeEndMs,
    selection: [undefined],
  },
});
