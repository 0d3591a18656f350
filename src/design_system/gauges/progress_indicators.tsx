/*
 * Draws progress as a ring of two SVG circles or as a bar of two nested views. Both take a share
 * of 1, pass it through the same clamp and animate only the one property that shows it: the dash
 * offset of the arc or the width of the filling.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { colors } from '#design_system/themes/colors_constants.ts';
import { makeGlidingStyle } from '#device/screen/gliding_style.ts';

interface IndicatorProps {
  /** 0 to 1; anything beyond is drawn as empty or full. */
  readonly progress: number;
  readonly color?: string | undefined;
  readonly unfilledColor?: string | undefined;
}

const changeMs = 300;

// The first drawing shows the progress at once, later changes glide.
const glidingArc = { style: makeGlidingStyle(['stroke-dashoffset'], changeMs) };
const glidingBar = makeGlidingStyle(['width'], changeMs);

/**
 * NaN becomes 0 through the fallback, since Math.max would pass it on. 1.2 becomes 1, and -0.1
 * becomes 0.
 */
function clamped(progress: number): number {
  return Math.min(1, Math.max(0, progress || 0));
}

interface ProgressRingProps extends IndicatorProps {
  readonly diameter: number;
  readonly strokeWidth: number;
}

/** Fills clockwise from the top. */
export function ProgressRing(props: ProgressRingProps) {
  const { diameter, strokeWidth, progress, color = colors.blue, unfilledColor = colors.gray200 } = props;
  const center = diameter / 2;
  // A stroke is centered on its path, so half of it is taken off to keep the outer edge inside the
  // box: 50 - 3.125 = 46.875 for diameter 100 and stroke 6.25.
  const radius = center - strokeWidth / 2;
  const length = 2 * Math.PI * radius;
  const circle = { cx: center, cy: center, r: radius, strokeWidth, fill: 'none' };
  // One dash as long as the circle is pushed back by the unfilled share: at 0.25 the offset is
  // 0.75 of the length, and a quarter shows. SVG circles start at the right, hence the turn by -90
  // degrees.
  return (
    <Svg aria-hidden width={diameter} height={diameter} viewBox={`0 0 ${diameter} ${diameter}`}>
      <Circle {...circle} stroke={unfilledColor} />
      <Circle
        {...circle}
        {...glidingArc}
        stroke={color}
        strokeDasharray={`${length} ${length}`}
        strokeDashoffset={length * (1 - clamped(progress))}
        transform={`rotate(-90 ${center} ${center})`}
      />
    </Svg>
  );
}

interface ProgressBarProps extends IndicatorProps {
  readonly width: number;
  readonly borderColor?: string | undefined;
}

/**
 * The border's default reads color, so color has to stand before it in the parameter list.
 */
export function ProgressBar({
  width,
  progress,
  color = colors.blue,
  unfilledColor,
  borderColor = color,
}: ProgressBarProps) {
  return (
    <View style={[styles.bar, { width, borderColor, backgroundColor: unfilledColor }]}>
      <View style={[styles.filled, { width: `${100 * clamped(progress)}%`, backgroundColor: color }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 6, borderWidth: 1, overflow: 'hidden' },
  filled: { height: '100%', ...glidingBar },
});
