/*
 * Draws a thin bar that fades in once and then has a segment sweep across it until the component
 * unmounts. One effect runs the chain: a timer waits for `initialDelay`, the fade starts, and its
 * end calls `waitForSweep`, which waits for `loopDelay`, moves the segment and is called again
 * when the sweep ends. The timer and the motions are kept in variables of that effect, where its
 * cleanup can reach them.
 */
import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { Easing, StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { GlobalIndeterminateProgressBarProps } from '#design_system/notices/notices_types.ts';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { RunningMotion } from '#device/screen/view_motion.ts';
import { viewMotion } from '#device/screen/view_motion.ts';
import { deviceClock } from '#device/time/clock.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';

interface Props extends GlobalIndeterminateProgressBarProps {
  readonly appLayout: { readonly width: number };
}

/**
 * Also how far left of the bar the segment starts, so that it enters from outside. In an app 390
 * wide it travels from -120 to 390.
 */
const segmentWidth = 120;
const fadeMs = 500;
const easing = Easing.inOut(Easing.ease);

/** For work of open length: a segment that sweeps over the width of the app again and again. */
function GlobalIndeterminateProgressBar(props: Props) {
  const { width } = props.appLayout;
  const bar = useRef<View>(null);
  const segment = useRef<View>(null);
  // Each sweep takes the width that the app has when it starts. All of them take the times that the bar began with.
  const latestWidth = useRef(width);
  // `useRef` ignores its argument after the first render, so these three stay constant and the
  // effect that depends on them isn't restarted by new props. A new `duration` needs a new mount.
  const { duration, loopDelay, initialDelay } = useRef(props).current;
  useEffect(() => {
    // Kept in a ref because `width` as a dependency of the effect below would stop the running
    // sweep and begin again with the initial delay.
    latestWidth.current = width;
  }, [width]);

  useEffect(() => {
    // One variable is enough for both delays, as the next timer is set only after the previous one
    // has fired.
    let timer: number | undefined;
    let fade: RunningMotion | undefined;
    let sweep: RunningMotion | undefined;
    const waitForSweep = () => {
      timer = deviceClock.current.setTimeout(() => {
        // Without a view the chain ends here, since nothing calls `waitForSweep` again.
        if (!segment.current) return;
        const motion = { view: segment.current, from: { x: -segmentWidth }, to: { x: latestWidth.current } };
        sweep = viewMotion.current.move([motion], { durationMs: duration, easing }, waitForSweep);
      }, loopDelay);
    };
    timer = deviceClock.current.setTimeout(() => {
      if (!bar.current) return;
      const motion = { view: bar.current, from: { opacity: 0 }, to: { opacity: 1 } };
      fade = viewMotion.current.move([motion], { durationMs: fadeMs, easing }, waitForSweep);
    }, initialDelay);
    // Each sweep's end sets another timer, so without this the loop would outlive the bar.
    return () => {
      deviceClock.current.clearTimeout(timer);
      fade?.stop();
      sweep?.stop();
    };
  }, [duration, loopDelay, initialDelay]);

  return (
    <GlobalViewComponent forwardRef={bar} style={[styles.bar, { width }]} testID="global-indeterminate-progress-bar">
      <GlobalViewComponent style={styles.track} />
      <GlobalViewComponent forwardRef={segment} style={styles.segment} />
    </GlobalViewComponent>
  );
}

const height = 3;
/**
 * Bar and segment start as the `from` values of their motions have them, invisible and out to the
 * left, so neither jumps when it begins to move.
 */
const styles = StyleSheet.create({
  bar: { height, opacity: 0, overflow: 'hidden' },
  track: { backgroundColor: colors.blue, flex: 1, opacity: 0.1 },
  segment: {
    backgroundColor: colors.blue,
    height,
    position: 'absolute',
    transform: [{ translateX: -segmentWidth }],
    width: segmentWidth,
  },
});

export const GlobalIndeterminateProgressBarComponent = makeConnectedComponent({
  name: 'GlobalIndeterminateProgressBar',
  component: GlobalIndeterminateProgressBar,
  selectors: { appLayout: selectGlobalAppLayout },
  mapDispatchToProps: {},
  mocks: {
    duration: [500],
    loopDelay: [100],
    initialDelay: [0],
    appLayout: [{ width: 320 }],
  },
});
