import { curveMonotoneY, line } from 'd3-shape';
import { useState } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { Circle, G, Line, Path, Rect, Svg, Text as SvgText } from 'react-native-svg';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { fontSizes } from '#design_system/tokens/type_constants.ts';
import { draggableStyle } from '#device/screen/draggable_style.ts';
import type { GraphPoint, GraphSeries, GraphSeriesName } from '#safety_events/graph/graph_geometry.ts';
import {
  graphSeriesNames,
  labelBox,
  labelOffsetAt,
  makeGraphScales,
  placeLabels,
  placeMarkers,
} from '#safety_events/graph/graph_geometry.ts';
import type { ScrubHandlers } from '#safety_events/graph/graph_scrubbing.ts';
import { useGraphScrubbing } from '#safety_events/graph/graph_scrubbing.ts';

export interface SafetyEventGraphProps extends GraphSeries, ScrubHandlers {
  readonly pointCount: number;
  /** The played share of the clip. */
  readonly progress: number;
  /** The graph's height where its container has the room. */
  readonly height: number;
}

const seriesColors = { acceleration: 'amber900', speed: 'blue', brakeOn: 'red' } as const;
const STROKE_WIDTH = 2;
const LABEL_RADIUS = 2;

/** Speed and pedals during a clip, with a line that moves with its video and scrubs it. It stands on a dark page. */
function SafetyEventGraph(props: SafetyEventGraphProps & ThemedProps) {
  const { pointCount, progress, theme } = props;
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const lastIndex = Math.max(0, pointCount - 1);
  const lineIndex = Math.min(progress, 1) * lastIndex;
  const { touch, letGo } = useGraphScrubbing(lineIndex, lastIndex, props);
  if (graphSeriesNames.every((name) => !props[name])) return null;

  const { xOf, yOf, indexAt } = makeGraphScales(props, lastIndex, width, height);
  const pathOf = line<GraphPoint>(
    ({ x }) => xOf(x),
    ({ y }) => yOf(y),
  ).curve(curveMonotoneY);
  const colorOf = (name: GraphSeriesName) => themedColors[theme][seriesColors[name]];
  // The brake runs along the bottom edge, which would cut its label in two.
  const markerYOf = (value: number) => {
    const y = yOf(value);
    return y > height ? y : Math.min(y, height - labelBox.height / 2);
  };
  const lineX = xOf(lineIndex);
  const labelX = lineX + labelOffsetAt(lineIndex, pointCount);
  const markers = placeMarkers(props, lineIndex, markerYOf);
  const labelYs = placeLabels(markers);
  const follow = ({ nativeEvent }: GestureResponderEvent) => touch(indexAt(nativeEvent.locationX));

  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: height || layout.height })}
      onResponderGrant={follow}
      onResponderMove={follow}
      onResponderRelease={letGo}
      onResponderTerminate={letGo}
      onResponderTerminationRequest={() => false}
      onStartShouldSetResponder={() => true}
      style={[safetyEventReviewGraphStyles[theme].graphs, draggableStyle, { height: props.height }]}
      testID="fleet-safety-event-graph"
    >
      {height > 0 && (
        <Svg aria-hidden height={height} width={width}>
          {graphSeriesNames.map((name) => {
            const path = props[name] && pathOf(props[name]);
            return path ? (
              <Path key={name} d={path} fill="none" stroke={colorOf(name)} strokeWidth={STROKE_WIDTH} />
            ) : null;
          })}
          <Line
            stroke={themedColors[theme].gray800}
            strokeWidth={STROKE_WIDTH}
            x1={lineX}
            x2={lineX}
            y1={distances.xxs}
            y2={height}
          />
          {markers.map(({ name, text, y }) => (
            <G key={name}>
              <Circle
                cx={lineX}
                cy={y}
                fill={colorOf(name)}
                r={distances.xxs}
                stroke={colors.white}
                strokeWidth={STROKE_WIDTH}
              />
              {text ? (
                <MarkerLabel color={colorOf(name)} left={labelX} middleY={labelYs.get(name) ?? y} text={text} />
              ) : null}
            </G>
          ))}
        </Svg>
      )}
    </View>
  );
}

interface MarkerLabelProps {
  readonly left: number;
  readonly middleY: number;
  readonly color: string;
  readonly text: string;
}

function MarkerLabel({ left, middleY, color, text }: MarkerLabelProps) {
  const { width, height, frame } = labelBox;
  const top = middleY - height / 2 - frame;
  return (
    <>
      <Rect fill={color} height={height + frame} rx={LABEL_RADIUS} width={width + frame} x={left} y={top} />
      <Rect
        fill={colors.neutral900}
        height={height}
        rx={LABEL_RADIUS}
        width={width}
        x={left + frame / 2}
        y={top + frame / 2}
      />
      <SvgText
        fill={colors.white}
        fontFamily="Roboto, sans-serif"
        fontSize={fontSizes.small}
        fontWeight="600"
        textAnchor="middle"
        x={left + (width + frame) / 2}
        y={top + height - frame / 2}
      >
        {text}
      </SvgText>
    </>
  );
}

export const safetyEventReviewGraphStyles = createThemedObject(() =>
  StyleSheet.create({ graphs: { maxHeight: '100%' } }),
);

const mockSeries = (label: string, ...values: readonly number[]) => values.map((y, x) => ({ x, y, label }));

export const SafetyEventGraphComponent = makeDumbComponent<SafetyEventGraphProps>({
  name: 'SafetyEventGraph',
  component: withTheme(SafetyEventGraph),
  mocks: {
    speed: [mockSeries(' mph', 58, 58, 44, 31, 33)],
    acceleration: [mockSeries('% accel', 34, 34, 0, 0, 48), null],
    brakeOn: [mockSeries('Brake', -100, -100, -20, -20, -100), null],
    pointCount: [5],
    progress: [0.5, 1],
    height: [80],
    onScrubStart: [() => {}],
    onScrub: [() => {}],
    onScrubEnd: [() => {}],
  },
});
