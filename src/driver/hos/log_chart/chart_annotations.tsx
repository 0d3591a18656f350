/*
 * Turns the times of the annotations into places on the grid and picks a drawing for each by its
 * type. The grid and span props used to work out each x are also handed to the capped drawing, so
 * both rest on the same scale.
 */
import { memo } from 'react';
import { formatDateTime } from '#core/time/date_time.ts';
import type { HosChartAnnotation } from '#driver/hos/charts/chart_graphic_types.ts';
import { DriverHosChartGraphicCappedAnnotation } from '#driver/hos/log_chart/capped_annotation.tsx';
import type { ChartGrid, ChartSpan } from '#driver/hos/log_chart/chart_geometry.ts';
import { xOnGrid } from '#driver/hos/log_chart/chart_geometry.ts';
import { DriverHosChartGraphicUncappedAnnotation } from '#driver/hos/log_chart/uncapped_annotation.tsx';

interface Props extends ChartGrid, ChartSpan {
  readonly annotations: readonly HosChartAnnotation[] | undefined;
  readonly annotationTz: string | undefined;
}

function ChartAnnotations({ annotations, annotationTz = 'UTC', ...chart }: Props) {
  // The zone affects the label's text alone; the x comes from the chart's own props.
  const labelOf = (timeMs: number) => formatDateTime(timeMs, 'LT', annotationTz);
  return annotations?.map((annotation, index) => {
    const { timeMs, endTimeMs } = annotation;
    // Keyed by position, so an annotation whose time changes updates its mounted drawing instead
    // of replacing it.
    const key = `annotation-${index}`;
    // A missing end stays undefined and isn't given an x, because the capped drawing tells a
    // single time from a range by it.
    const place = {
      annotationStartXInUnits: xOnGrid(timeMs, chart),
      annotationEndXInUnits: endTimeMs === undefined ? undefined : xOnGrid(endTimeMs, chart),
      chartStartYInUnits: chart.chartStartYInUnits,
      chartHeightInUnits: chart.chartHeightInUnits,
    };
    switch (annotation.type) {
      case 'uncapped':
        return <DriverHosChartGraphicUncappedAnnotation key={key} {...place} annotation={annotation} />;
      case 'capped':
        return (
          <DriverHosChartGraphicCappedAnnotation
            key={key}
            {...chart}
            {...place}
            annotationEndLabel={endTimeMs === undefined ? undefined : labelOf(endTimeMs)}
            annotationStartLabel={labelOf(timeMs)}
          />
        );
      default:
        return null;
    }
  });
}

export const DriverHosChartGraphicAnnotations = memo(ChartAnnotations);
