import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { Easing, StyleSheet, View } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii } from '#design_system/tokens/spacing_constants.ts';
import { viewMotion } from '#device/screen/view_motion.ts';
import { deviceClock } from '#device/time/clock.ts';

interface ProgressBarProps {
  readonly displayDurationMs: number;
  readonly onExpiration?: (() => void) | undefined;
}

/** Fills from left to right, and tells when it is full. */
function GlobalExpiringProgressBar({ displayDurationMs, onExpiration, theme }: ProgressBarProps & ThemedProps) {
  const fill = useRef<View>(null);
  const expire = useEffectEvent(() => onExpiration?.());
  // The duration counts from the first drawing on; a countdown that begins anew is another bar.
  const durationMs = useRef(displayDurationMs).current;

  // The picture may stand still while the phone's screen is off; the time goes on.
  useEffect(() => {
    const timer = deviceClock.current.setTimeout(() => expire(), durationMs);
    return () => deviceClock.current.clearTimeout(timer);
  }, [durationMs]);

  useLayoutEffect(() => {
    if (!fill.current) return;
    const grow = { view: fill.current, from: { x: '-100%' }, to: { x: 0 } } as const;
    const running = viewMotion.current.move([grow], { durationMs, easing: Easing.inOut(Easing.ease) }, () => {});
    return () => running.stop();
  }, [durationMs]);

  return (
    <View style={[styles.track, themedStyles[theme].track]}>
      <View ref={fill} style={[styles.fill, themedStyles[theme].fill]} />
    </View>
  );
}

export const GlobalExpiringProgressBarComponent = makeDumbComponent<ProgressBarProps>({
  name: 'GlobalExpiringProgressBar',
  component: withTheme(GlobalExpiringProgressBar),
  mocks: { displayDurationMs: [10_000], onExpiration: [undefined, () => {}] },
});

const styles = StyleSheet.create({
  track: { height: borderRadii.medium, borderRadius: borderRadii.medium, overflow: 'hidden' },
  fill: { height: '100%', borderRadius: borderRadii.medium },
});

const themedStyles = createThemedObject((colors) =>
  StyleSheet.create({ track: { backgroundColor: colors.gray200 }, fill: { backgroundColor: colors.blue } }),
);
