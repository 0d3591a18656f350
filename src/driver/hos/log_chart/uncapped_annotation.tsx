/*
 * Draws one annotation over the full height of the grid as a single rectangle. Whether an end is
 * given decides its width, its default opacity, its test id and how it sits on its start.
 */
import { memo } from 'react';
import { Rect } from 'react-native-svg';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { UncappedHosChartAnnotation } from '#driver/hos/charts/chart_graphic_types.ts';
import type { ChartGrid } from '#driver/hos/log_chart/chart_geometry.ts';
import { toSvgUnits } from '#driver/hos/log_chart/chart_geometry.ts';
import {
  annotationOpacity,
  annotationShadedRectOpacity,
  annotationVerticalStrokeWidth,
} from '#driver/hos/log_chart/chart_geometry_constants.ts';

export interface AnnotationPlace extends Pick<ChartGrid, 'chartStartYInUnits' | 'chartHeightInUnits'> {
  readonly annotationStartXInUnits: number;
  /** Absent for a single mark. */
  readonly annotationEndXInUnits: number | undefined;
}

interface Props extends AnnotationPlace {
  readonly annotation: UncappedHosChartAnnotation;
}

/** A shaded range or a line, from the top of the grid to its bottom. */
function UncappedAnnotation({
  annotation,
  annotationStartXInUnits: x,
  annotationEndXInUnits: endX,
  chartStartYInUnits,
  chartHeightInUnits,
}: Props) {
  // Compared with undefined, so an end at 0 still makes a range. A range from 10 to 14 is 4 units
  // wide, and an end before the start gives width 0. A mark is shifted left by half its stroke to
  // centre it on its time.
  const isRange = endX !== undefined;
  return (
    <Rect
      fill={annotation.color ?? colors.blue}
      height={toSvgUnits(chartHeightInUnits)}
      opacity={annotation.opacity || (isRange ? annotationShadedRectOpacity : annotationOpacity)}
      testID={isRange ? 'driver-hos-chart-range' : 'driver-hos-chart-mark'}
      width={toSvgUnits(isRange ? Math.max(0, endX - x) : annotationVerticalStrokeWidth)}
      x={toSvgUnits(isRange ? x : x - annotationVerticalStrokeWidth / 2)}
      y={toSvgUnits(chartStartYInUnits)}
    />
  );
}

/**
 * The comparison is shallow: an `annotation` object built anew draws again even when its contents
 * are equal.
 */
export const DriverHosChartGraphicUncappedAnnotation = memo(UncappedAnnotation);
