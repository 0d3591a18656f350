import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { colors } from '#design_system/themes/colors_constants.ts';

interface IndicatorProps {
  /** 0 to 1; anything beyond is drawn as empty or full. */
  readonly progress: number;
  readonly color?: string | undefined;
  readonly unfilledColor?: string | undefined;
}

const changeMs = 300;

/** The first drawing shows the progress at once, later changes glide. */
function useGlidingProgress(progress: number): number {
  const target = Math.min(1, Math.max(0, progress || 0));
  const [shown, setShown] = useState(target);
  const [value] = useState(() => new Animated.Value(target));
  useEffect(() => {
    const listener = value.addListener((current) => setShown(current.value));
    return () => value.removeListener(listener);
  }, [value]);
  useEffect(() => {
    const change = Animated.timing(value, { toValue: target, duration: changeMs, useNativeDriver: false });
    change.start();
    return () => change.stop();
  }, [value, target]);
  return shown;
}

interface ProgressRingProps extends IndicatorProps {
  readonly diameter: number;
  readonly strokeWidth: number;
}

/** Fills clockwise from the top. */
export function ProgressRing(props: ProgressRingProps) {
  const { diameter, strokeWidth, progress, color = colors.blue, unfilledColor = colors.gray200 } = props;
  const shown = useGlidingProgress(progress);
  const center = diameter / 2;
  const radius = center - strokeWidth / 2;
  const length = 2 * Math.PI * radius;
  const circle = { cx: center, cy: center, r: radius, strokeWidth, fill: 'none' };
  return (
    <Svg width={diameter} height={diameter} viewBox={`0 0 ${diameter} ${diameter}`}>
      <Circle {...circle} stroke={unfilledColor} />
      <Circle
        {...circle}
        stroke={color}
        strokeDasharray={[length, length]}
        strokeDashoffset={length * (1 - shown)}
        transform={`rotate(-90 ${center} ${center})`}
      />
    </Svg>
  );
}

interface ProgressBarProps extends IndicatorProps {
  readonly width: number;
}

export function ProgressBar({ width, progress, color = colors.blue, unfilledColor }: ProgressBarProps) {
  const shown = useGlidingProgress(progress);
  return (
    <View style={[styles.bar, { width, borderColor: color, backgroundColor: unfilledColor }]}>
      <View style={{ height: '100%', width: `${100 * shown}%`, backgroundColor: color }} />
    </View>
  );
}

const styles = StyleSheet.create({ bar: { height: 6, borderWidth: 1, overflow: 'hidden' } });
