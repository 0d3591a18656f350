/*
 * Draws the driver's current choice on the log chart, in two separate layers. The first takes
 * places already worked out in chart units, shades the grid outside the choice and sets a marker
 * at each end, or a single one when there is no end. A marker is one filled path, joined from the
 * cap pieces, with its label on top. The second layer, `EditLine`, hands the logs of the pending
 * edit to the ordinary chart line and decides their colour.
 */
import { memo, useCallback, useId } from 'react';
import { Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { colors } from '#design_system/themes/colors_constants.ts';
import { BLACK } from '#design_system/tokens/palette_constants.ts';
import type { CappedHosChartAnnotation, HosChartRowMetadata } from '#driver/hos/charts/chart_graphic_types.ts';
import {
  makeAnnotationBottomCapEndPath,
  makeAnnotationBottomCapStartPath,
  makeAnnotationTopCapEndPath,
  makeAnnotationTopCapStartPath,
  terminatePath,
} from '#driver/hos/log_chart/annotation_cap_paths.ts';
import type { ChartGrid, ChartSpan } from '#driver/hos/log_chart/chart_geometry.ts';
import { moveTo, toSvgUnits } from '#driver/hos/log_chart/chart_geometry.ts';
import {
  annotationBottomCapHeightInUnits,
  annotationBottomCapWidthInUnits,
  annotationOpacity,
  annotationShadedRectOpacity,
  annotationTopCapHeightInUnits,
  annotationTopCapWidthInUnits,
  annotationVerticalStrokeWidth,
  marginBelowHourLabelsInUnits,
} from '#driver/hos/log_chart/chart_geometry_constants.ts';
import { DriverHosChartGraphicLine } from '#driver/hos/log_chart/chart_line.tsx';
import { ChartText } from '#driver/hos/log_chart/chart_text.tsx';
import type { AnnotationPlace } from '#driver/hos/log_chart/uncapped_annotation.tsx';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';

interface Props extends AnnotationPlace, ChartGrid, ChartSpan {
  readonly annotationStartLabel: string;
  /**
   * Undefined for a single time. What decides whether a second marker is drawn is the end's x, not
   * this label; an end without a label gets an empty tab.
   */
  readonly annotationEndLabel: string | undefined;
}

/**
 * A marker's line is centred on its time, so it covers half a stroke on either side. Shades stop
 * at that edge, and the tabs of a range are aligned to it.
 */
const halfStroke = annotationVerticalStrokeWidth / 2;

/** The time or the range that the driver is choosing: tabs name it, and the grid darkens towards it. */
function CappedAnnotation(props: Props) {
  const {
    annotationStartLabel,
    annotationEndLabel,
    annotationStartXInUnits: x,
    annotationEndXInUnits: endX,
    chartHeightInUnits,
    ...chart
  } = props;
  const { chartStartXInUnits: left, chartStartYInUnits: top } = chart;
  const grid = { top, bottom: top + chartHeightInUnits };

  // SVG paints in document order, so the markers come after the shades to lie on top of them. The
  // range itself stays unshaded; with no end, the grid to the right of the time stays clear too.
  return (
    <G opacity={annotationOpacity} testID="driver-hos-chart-choice">
      <Shade {...grid} darkEdge="right" left={left} right={x - halfStroke} />
      {endX !== undefined && (
        <Shade {...grid} darkEdge="left" left={endX + halfStroke} right={left + chart.chartWidthInUnits} />
      )}
      <Marker
        {...grid}
        label={annotationStartLabel}
        shape={endX === undefined ? markerShapes.single : markerShapes.start}
        x={x}
      />
      {endX !== undefined && <Marker {...grid} label={annotationEndLabel ?? ''} shape={markerShapes.end} x={endX} />}
    </G>
  );
}

/**
 * The shapes passed to the markers are module constants, so a new render here doesn't by itself
 * defeat the memo of `Marker`.
 */
export const DriverHosChartGraphicCappedAnnotation = memo(CappedAnnotation);

interface EditLineProps extends ChartGrid, ChartSpan {
  readonly annotation: CappedHosChartAnnotation;
  readonly rowMetadata: readonly HosChartRowMetadata[];
  readonly logMaxEndMs: number;
}

/** What the driver is about to enter, in red where it meets driving that nobody may edit. */
export function EditLine({ annotation, ...chart }: EditLineProps) {
  const { editHosLogs = EMPTY_ARRAY, editConflictLogs, endTimeMs } = annotation;
  // The edit log's start alone is compared, with the conflict's start included and its end
  // excluded. For a conflict from 1000 to 2000, edit logs at 1000 and 1999 are red and one at 2000
  // is blue. The callback keeps its identity until the conflicts change.
  const colorOfEditLog = useCallback(
    ({ logAtMs }: HosLog) =>
      editConflictLogs?.some(({ log, endMs }) => log.logAtMs <= logAtMs && logAtMs < endMs) ? colors.red : colors.blue,
    [editConflictLogs],
  );
  // Has to stay below `useCallback`: React needs the same hooks in the same order on each render,
  // also when there is nothing to draw.
  if (editHosLogs.length === 0) return null;
  return (
    <DriverHosChartGraphicLine
      {...chart}
      absoluteCutoffMs={endTimeMs}
      hosLogs={editHosLogs}
      lineColor={colors.blue}
      lineColorOverrideForLog={colorOfEditLog}
      parentTestID="driver-hos-chart-choice"
    />
  );
}

/**
 * Both in chart units, with y growing downwards, so `bottom` is the larger.
 */
interface GridEdges {
  readonly top: number;
  readonly bottom: number;
}

/** A tab's outline from its left foot on the grid's edge, and how far left of the marked time that foot stands. */
interface TabShape {
  readonly outline: string;
  /**
   * In chart units, unlike the outline, whose numbers are already converted. A start tab of width
   * w reaches w - halfStroke to the left, so its right side falls on the right edge of the line;
   * an end tab reaches halfStroke, so its left side falls on the left edge.
   */
  readonly reachLeft: number;
}

/**
 * Each half runs w / 2 - r along the far edge plus r in its corner, so the two together are
 * exactly w wide.
 */
const half = { halfWidth: true };
/**
 * The outlines write a minus sign directly before these heights in places, so they must not be
 * negative.
 */
const topHeight = toSvgUnits(annotationTopCapHeightInUnits);
const bottomHeight = toSvgUnits(annotationBottomCapHeightInUnits);

/** Those of a range open outwards like brackets, flush with their line. */
const markerShapes = {
  single: {
    above: {
      outline: `${makeAnnotationTopCapStartPath(half)} ${makeAnnotationTopCapEndPath(half)}`,
      reachLeft: annotationTopCapWidthInUnits / 2,
    },
    below: {
      outline: `${makeAnnotationBottomCapStartPath(half)} ${makeAnnotationBottomCapEndPath(half)}`,
      reachLeft: annotationBottomCapWidthInUnits / 2,
    },
  },
  start: {
    above: {
      outline: `${makeAnnotationTopCapStartPath()} v ${topHeight}`,
      reachLeft: annotationTopCapWidthInUnits - halfStroke,
    },
    below: {
      outline: `${makeAnnotationBottomCapStartPath()} v -${bottomHeight}`,
      reachLeft: annotationBottomCapWidthInUnits - halfStroke,
    },
  },
  end: {
    above: { outline: `v -${topHeight} ${makeAnnotationTopCapEndPath()}`, reachLeft: halfStroke },
    below: { outline: `v ${bottomHeight} ${makeAnnotationBottomCapEndPath()}`, reachLeft: halfStroke },
  },
} satisfies Record<string, MarkerProps['shape']>;

interface MarkerProps extends GridEdges {
  readonly x: number;
  readonly label: string;
  readonly shape: { readonly above: TabShape; readonly below: TabShape };
}

const Marker = memo(function Marker({ x, label, shape: { above, below }, top, bottom }: MarkerProps) {
  // In the first minutes of the day the tab would leave the drawing, and take a digit with it.
  const tabLeft = Math.max(0, x - above.reachLeft);
  const stroke = toSvgUnits(annotationVerticalStrokeWidth);
  // The upper tab, the line and the lower tab are closed one by one, so each fills as its own
  // shape. Just the upper tab uses the clamped position; the line and the lower tab stay at the
  // true time.
  const pieces = [
    `${moveTo(tabLeft, top)} ${above.outline}`,
    `${moveTo(x - halfStroke, top)} h ${stroke} V ${toSvgUnits(bottom)} h -${stroke}`,
    `${moveTo(x - below.reachLeft, bottom)} ${below.outline}`,
  ];
  // The label is centred from the clamped `tabLeft`, so it moves along with the tab: with a width
  // of 2, a single time at x 0.5 has its tab at 0 and its label at 1. It shares its baseline with
  // the hour labels.
  return (
    <>
      <Path d={pieces.map((piece) => `${piece} ${terminatePath}`).join(' ')} fill={colors.blue} />
      <ChartText
        anchor="middle"
        color={colors.gray100}
        x={tabLeft + annotationTopCapWidthInUnits / 2}
        y={top - marginBelowHourLabelsInUnits}
      >
        {label}
      </ChartText>
    </>
  );
});

interface ShadeProps extends GridEdges {
  readonly left: number;
  readonly right: number;
  /**
   * The side that touches the choice; the gradient is fully transparent at the opposite side.
   */
  readonly darkEdge: 'left' | 'right';
}

const Shade = memo(function Shade({ left, right, top, bottom, darkEdge }: ShadeProps) {
  // An id holds for the whole page, and a chart that is hidden would take the other charts' gradients with it.
  const id = `grad-${darkEdge === 'right' ? 'start' : 'end'}-${useId()}`;
  // The gradient's 0 to 1 are fractions of the rectangle, so it stretches to any width. A choice
  // at the very start of the grid gives a width of -halfStroke, which the clamp turns into 0, as
  // SVG allows no negative width.
  return (
    <>
      <Defs>
        <LinearGradient id={id} x1="0" x2="1" y1="0" y2="0">
          <Stop offset="0" stopColor={BLACK} stopOpacity={darkEdge === 'left' ? 1 : 0} />
          <Stop offset="1" stopColor={BLACK} stopOpacity={darkEdge === 'right' ? 1 : 0} />
        </LinearGradient>
      </Defs>
      <Rect
        fill={`url(#${id})`}
        height={toSvgUnits(bottom - top)}
        opacity={annotationShadedRectOpacity}
        width={toSvgUnits(Math.max(0, right - left))}
        x={toSvgUnits(left)}
        y={toSvgUnits(top)}
      />
    </>
  );
});
