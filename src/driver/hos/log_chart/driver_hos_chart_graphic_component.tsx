/*
 * Draws one day as an SVG whose height follows from its width. The number of hour labels gives the
 * end of the day and the width of the grid, and the logs are cut to that day before the line and
 * the totals use them. Background, annotations, line and totals share one grid, so that they agree
 * on where an hour or a row lies. Their order is the painting order: later children cover earlier
 * ones, which puts the edit lines over the day's line.
 */
import { memo, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { G } from 'react-native-svg';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { hosChartRows } from '#driver/hos/charts/chart_graphic_constants.ts';
import type { HosChartAnnotation, HosChartRowMetadata } from '#driver/hos/charts/chart_graphic_types.ts';
import {
  chartHoursMidnightAddDaylightSavings,
  chartHoursMidnightSubDaylightSavings,
  defaultChartHours,
} from '#driver/hos/days/chart_hour_constants.ts';
import { EditLine } from '#driver/hos/log_chart/capped_annotation.tsx';
import { DriverHosChartGraphicAnnotations } from '#driver/hos/log_chart/chart_annotations.tsx';
import { DriverHosChartGraphicBackground } from '#driver/hos/log_chart/chart_background.tsx';
import { getChartSizeInUnits, makeChartGrid, toSvgUnits } from '#driver/hos/log_chart/chart_geometry.ts';
import { textSizeInUnits } from '#driver/hos/log_chart/chart_geometry_constants.ts';
import { DriverHosChartGraphicLine } from '#driver/hos/log_chart/chart_line.tsx';
import { sumTimeInStatus } from '#driver/hos/log_chart/time_in_status.ts';
import { DriverHosChartGraphicTimeInStatusLabels } from '#driver/hos/log_chart/time_in_status_labels.tsx';
import { cutHosLogsWithinTimeRange } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { sampleChosenRange, sampleDay, sampleDayLogs, sampleHour } from '#driver/hos/mocks/mock_log_day.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

export interface DriverHosChartGraphicProps {
  /** One label for each hour of the day: 24, or 23 or 25 when the clocks change. */
  readonly hours: readonly string[];
  /**
   * The left edge of the grid. The right edge is derived from it, one hour further for each label.
   */
  readonly startMsOfFirstDepictedHour: number;
  /**
   * From top to bottom. Their number sets the height, and a log whose status is in none of them
   * gets no segment.
   */
  readonly rowMetadata: readonly HosChartRowMetadata[];
  /** Ascending; they may reach beyond the day on both sides. */
  readonly hosLogs: readonly HosLog[];
  /**
   * Those of type "capped" also get an edit line, drawn later than the day's own.
   */
  readonly annotations?: readonly HosChartAnnotation[] | undefined;
  /** The zone of the times on the annotations; UTC when absent. */
  readonly annotationTz?: string | undefined;
  /** Where the line stops: the present, on today's chart. */
  readonly logMaxEndMs?: number | undefined;
}

/** The graph grid of one day: the line of the duty statuses, what is marked on it, and the totals. */
function DriverHosChartGraphic(props: DriverHosChartGraphicProps & ThemedProps) {
  const { hours, startMsOfFirstDepictedHour: startMs, rowMetadata, hosLogs, theme } = props;
  // Counts elapsed hours, not clock hours: 23 labels end the day 23 hours after its start. A fixed
  // 24 would squeeze the line against the labels on a day when the clocks change.
  const endMs = startMs + hours.length * MILLISECONDS_IN_HOUR;
  // Falls back to the end of the day, so it has to come after endMs. On a day that is over, the
  // line then runs to the right edge.
  const { logMaxEndMs = endMs } = props;
  // The cut is repeated when the day or the array of logs changes, not on other renders such as
  // one for new annotations.
  const logs = useMemo(() => cutHosLogsWithinTimeRange({ startMs, endMs }, hosLogs), [startMs, endMs, hosLogs]);

  const grid = makeChartGrid(hours.length, rowMetadata.length);
  // This object is new on each render, but it is spread into the children. They receive its
  // numbers one by one, so the comparison in the memoized line can still find them equal.
  const chart = { ...grid, startMsOfFirstDepictedHour: startMs, chartEndMs: endMs, rowMetadata, logMaxEndMs };
  // The whole drawing with labels and margins, larger than the grid above: 37 by 7.4 units for 24
  // hours and four rows.
  const { graphicWidthInUnits: width, graphicHeightInUnits: height } = getChartSizeInUnits(
    hours.length,
    rowMetadata.length,
  );
  // The ratio gives the frame its height, 5 to 1 for that size, and the SVG fills the frame. The
  // viewBox has the same ratio in thousandths, 37000 by 7400, so nothing is stretched. The font is
  // set once on the group, at 750 of these units, and the texts inherit it. The totals stop at the
  // end of the day even where logMaxEndMs lies beyond it.
  return (
    <GlobalViewComponent style={[styles.chart, { aspectRatio: width / height }]} testID="driver-hos-chart">
      <Svg
        height="100%"
        style={StyleSheet.absoluteFill}
        viewBox={`0 0 ${toSvgUnits(width)} ${toSvgUnits(height)}`}
        width="100%"
      >
        <G fontFamily="Roboto, sans-serif" fontSize={Number(toSvgUnits(textSizeInUnits))} fontWeight="bold">
          <DriverHosChartGraphicBackground {...grid} hours={hours} rowMetadata={rowMetadata} theme={theme} />
          <DriverHosChartGraphicAnnotations
            {...chart}
            annotations={props.annotations}
            annotationTz={props.annotationTz}
          />
          <DriverHosChartGraphicLine
            {...chart}
            hosLogs={logs}
            lineColor={themedColors[theme].neutral700}
            parentTestID="driver-hos-chart"
          />
          {/* Over the day's own line, which stands in the same row where the driver repeats what is there. */}
          {props.annotations?.map((annotation) =>
            annotation.type === 'capped' ? (
              <EditLine key={annotation.timeMs} {...chart} annotation={annotation} />
            ) : null,
          )}
          <DriverHosChartGraphicTimeInStatusLabels
            {...grid}
            msInStatus={sumTimeInStatus(rowMetadata, logs, Math.min(endMs, logMaxEndMs))}
            theme={theme}
          />
        </G>
      </Svg>
    </GlobalViewComponent>
  );
}

/**
 * The full width is what the aspect ratio works from. Without userSelect a mouse dragged across
 * the chart would select its labels on the web.
 */
const styles = StyleSheet.create({ chart: { width: '100%', userSelect: 'none' } });

/**
 * The memo outside the theme wrapper compares props by identity, so callers should keep the arrays
 * of logs and annotations stable between renders. The mocks include a single row that holds all
 * statuses, 1 + 1.1 + 2 = 4.1 units high in total, and the rows in reverse, since no row has a
 * fixed place.
 */
export const DriverHosChartGraphicComponent = makeDumbComponent<DriverHosChartGraphicProps>({
  name: 'DriverHosChartGraphic',
  component: memo(withTheme(DriverHosChartGraphic)),
  mocks: {
    hours: [defaultChartHours, chartHoursMidnightAddDaylightSavings, chartHoursMidnightSubDaylightSavings],
    startMsOfFirstDepictedHour: [sampleHour(0)],
    rowMetadata: [
      hosChartRows,
      [{ label: 'ALL', dutyStatusIds: new Set(Object.values(DutyStatusId)) }],
      hosChartRows.toReversed(),
    ],
    hosLogs: [sampleDayLogs, []],
    annotations: [
      undefined,
      [
        { type: 'uncapped', timeMs: sampleHour(9) },
        { type: 'uncapped', timeMs: sampleHour(17), endTimeMs: sampleHour(18.5), color: 'red' },
      ],
      [{ type: 'capped', timeMs: sampleHour(9) }],
      [sampleChosenRange],
    ],
    annotationTz: [sampleDay.timezone, undefined],
    logMaxEndMs: [undefined, sampleHour(16)],
  },
});
