/*
 * Draws a progress bar and turns drags of its knob into positions from 0 to 1. The position comes
 * from the caller's progress until a finger moves the knob, then from the drag, and from the
 * progress again after release. The laid out width of the track converts between pixels and
 * positions. A gesture runs from onScrubStart through any number of onScrub calls to onScrubEnd,
 * which carries no position, so the caller has to keep the last one it heard.
 */
import { useRef, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { borderRadii, hitSlops } from '#design_system/tokens/spacing_constants.ts';
import type { GlobalVideoScrubberProps } from '#design_system/video/video_types.ts';
import { HitSlopArea } from '#device/input/touchables.tsx';
import { draggableStyle } from '#device/screen/draggable_style.ts';

/**
 * Both values belong to the same move: where the finger was on the page and where that put the
 * knob.
 */
interface Drag {
  readonly touchX: number;
  readonly position: number;
}

/** A progress bar whose knob follows the finger's movement from where it was taken. */
function GlobalVideoScrubber(props: GlobalVideoScrubberProps) {
  const { progressPercent, hideScrubber, onScrubStart, onScrub, onScrubEnd, children } = props;
  const [barWidth, setBarWidth] = useState(0);
  // Undefined means that no drag decides the position; 0 is a real place at the start of the bar.
  const [draggedPosition, setDraggedPosition] = useState<number>();
  // A ref gives the next move the latest values even if no render came between.
  const drag = useRef<Drag>(undefined);
  // Undefined, NaN and infinite values, as from a division by an unknown duration, count as 0.
  const progress = Number.isFinite(progressPercent) ? Number(progressPercent) : 0;
  const position = draggedPosition ?? progress;

  const follow = ({ nativeEvent: { pageX } }: GestureResponderEvent) => {
    // Before it is laid out the bar has no places to drag to.
    if (barWidth === 0) return;
    // The first move only notes the finger's place and reports the current progress, so the knob
    // doesn't jump to the finger.
    const last = drag.current ?? { touchX: pageX, position: progress };
    // On a bar 200 wide, a knob at 0.3 and a finger 20 further right give 0.3 + 20 / 200 = 0.4.
    // The limited value is what gets stored, so a finger that overshot an end moves the knob as
    // soon as it turns back.
    const next = Math.min(1, Math.max(0, last.position + (pageX - last.touchX) / barWidth));
    drag.current = { touchX: pageX, position: next };
    setDraggedPosition(next);
    onScrub?.(next);
  };
  // Runs on release and also when the system takes the gesture away. Without clearing the ref, the
  // next drag would start from this one's last place.
  const letGo = () => {
    drag.current = undefined;
    setDraggedPosition(undefined);
    onScrubEnd?.();
  };

  // Refusing termination requests keeps a scrolling parent from taking over the drag. Half the
  // knob's size is subtracted to center it on the position: 0.3 of 200 puts its left edge at 50.
  return (
    <GlobalViewComponent style={styles.wrapper}>
      {hideScrubber === false && (
        <View
          onMoveShouldSetResponder={() => true}
          onResponderGrant={() => onScrubStart?.()}
          onResponderMove={follow}
          onResponderRelease={letGo}
          onResponderTerminate={letGo}
          onResponderTerminationRequest={() => false}
          onStartShouldSetResponder={() => true}
          style={[styles.knob, { left: position * barWidth - knobSize / 2 }]}
          testID="global-video-scrubber-knob"
        >
          <HitSlopArea {...knobSlop} />
        </View>
      )}
      <GlobalViewComponent
        style={[styles.bar, hideScrubber ? styles.buffering : styles.progress, { width: `${position * 100}%` }]}
        testID="global-video-scrubber-bar"
      />
      <GlobalViewComponent
        onLayout={({ nativeEvent: { layout } }) => setBarWidth(layout.width)}
        style={[styles.bar, styles.track]}
        testID="global-video-scrubber-track"
      />
      {children}
    </GlobalViewComponent>
  );
}

/**
 * The knob is higher than the bar, so its top becomes (4 - 20) / 2 = -8 and it sticks out equally
 * on both sides.
 */
const barHeight = 4;
const knobSize = 20;
const { small } = hitSlops;
const knobSlop = { top: small, bottom: small, left: small, right: small };

const styles = StyleSheet.create({
  wrapper: { height: barHeight, position: 'relative', width: '100%' },
  bar: { borderRadius: borderRadii.round, height: barHeight, position: 'absolute' },
  track: { backgroundColor: colors.neutral600, width: '100%' },
  // What the caller draws lies between the track and the bars of progress and buffering.
  progress: { backgroundColor: colors.gray500, zIndex: 1 },
  buffering: { backgroundColor: colors.gray900, zIndex: 1 },
  knob: {
    backgroundColor: colors.white,
    borderRadius: knobSize / 2,
    height: knobSize,
    position: 'absolute',
    shadowColor: colors.black,
    shadowOffset: { width: 0, height: 1 },
    shadowOpacity: 0.3,
    shadowRadius: 3,
    top: (barHeight - knobSize) / 2,
    width: knobSize,
    zIndex: 2,
    ...draggableStyle,
  },
});

export const GlobalVideoScrubberComponent = makeDumbComponent<GlobalVideoScrubberProps>({
  name: 'GlobalVideoScrubber',
  component: GlobalVideoScrubber,
  mocks: {
    progressPercent: [0.3, 0, 1, undefined],
    hideScrubber: [false, true, undefined],
    onScrubStart: [() => {}],
    onScrub: [() => {}],
    onScrubEnd: [() => {}],
  },
});
