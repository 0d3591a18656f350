/** Where things lie on the log chart. */

import { roundWithPrecision } from '#core/time/time_arithmetic.ts';
import { windowMetrics } from '#device/screen/window_metrics.ts';
import type { HosChartRowMetadata } from '#driver/hos/charts/chart_graphic_types.ts';
import {
  chartRowHeightInUnits,
  hourWidthInUnits,
  labelColumnWidthInUnits,
  labelRowHeightInUnits,
  marginBottomInUnits,
  marginLeftInUnits,
  marginRightInUnits,
  marginTopInUnits,
  textVerticalOffsetForCentering,
  timeInStatusColumnWidthInUnits,
} from '#driver/hos/log_chart/chart_geometry_constants.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';

/** The grid, without the texts around it. */
export interface ChartGrid {
  readonly chartStartXInUnits: number;
  readonly chartStartYInUnits: number;
  readonly chartWidthInUnits: number;
  readonly chartHeightInUnits: number;
}

/** The time that the grid spans. */
export interface ChartSpan {
  readonly startMsOfFirstDepictedHour: number;
  readonly chartEndMs: number;
}

export function makeChartGrid(hourCount: number, rowCount: number): ChartGrid {
  return {
    chartStartXInUnits: marginLeftInUnits + labelColumnWidthInUnits,
    chartStartYInUnits: marginTopInUnits + labelRowHeightInUnits + chartRowHeightInUnits / 2,
    chartWidthInUnits: hourWidthInUnits * hourCount,
    chartHeightInUnits: chartRowHeightInUnits * rowCount,
  };
}

/** The whole drawing. */
export function getChartSizeInUnits(hourCount: number, rowCount: number) {
  const { chartStartXInUnits, chartWidthInUnits, chartHeightInUnits } = makeChartGrid(hourCount, rowCount);
  return {
    graphicWidthInUnits: chartStartXInUnits + chartWidthInUnits + timeInStatusColumnWidthInUnits + marginRightInUnits,
    graphicHeightInUnits: labelRowHeightInUnits + chartHeightInUnits + marginBottomInUnits,
  };
}

/** With its size in points as well: it is as wide as the window. Asking for that makes the browser lay the page out. */
export function getHosChartGraphicDimensions(hourCount: number, rowCount: number) {
  const size = getChartSizeInUnits(hourCount, rowCount);
  const { width } = windowMetrics.current.read();
  return { ...size, width, height: (width * size.graphicHeightInUnits) / size.graphicWidthInUnits };
}

/** The drawing counts in thousandths of a chart unit, since a browser sets a font of size 0.75 badly. */
export function toSvgUnits(units: number): string {
  // Without the rounding 1.1 units would read 1100.0000000000002.
  return String(roundWithPrecision(1000 * units, 3));
}

/** A time outside the span lands outside the width. */
export function msToXInUnits(timeMs: number, startMs: number, endMs: number, startX: number, width: number): number {
  return startX + (width * (timeMs - startMs)) / (endMs - startMs);
}

export function xOnGrid(
  timeMs: number,
  chart: ChartSpan & Pick<ChartGrid, 'chartStartXInUnits' | 'chartWidthInUnits'>,
): number {
  return msToXInUnits(
    timeMs,
    chart.startMsOfFirstDepictedHour,
    chart.chartEndMs,
    chart.chartStartXInUnits,
    chart.chartWidthInUnits,
  );
}

/** The baseline of a text beside that row. */
export function rowBaselineY(chartStartYInUnits: number, row: number): number {
  return chartStartYInUnits + chartRowHeightInUnits * (row + 1) + textVerticalOffsetForCentering;
}

/** The first row that holds the log's status; -1 where none does. */
export function rowOfLog(rowMetadata: readonly HosChartRowMetadata[], { dutyStatus }: HosLog): number {
  return rowMetadata.findIndex(({ dutyStatusIds }) => dutyStatus !== undefined && dutyStatusIds.has(dutyStatus));
}

/** The command with which a path of the drawing starts there. */
export function moveTo(x: number, y: number): string {
  return `M${toSvgUnits(x)} ${toSvgUnits(y)}`;
}
