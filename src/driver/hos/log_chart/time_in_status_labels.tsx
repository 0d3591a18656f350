/*
 * Draws a column of durations to the right of the chart's grid, with a short bar at the grid's
 * lower edge. The labels share one x, and each takes its y from its index in `msInStatus`, so the
 * order of that array must match the order of the rows.
 */
import { memo } from 'react';
import { G, Rect } from 'react-native-svg';
import { deepEquals } from '#core/values/deep_equality.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import type { ChartGrid } from '#driver/hos/log_chart/chart_geometry.ts';
import { rowBaselineY, toSvgUnits } from '#driver/hos/log_chart/chart_geometry.ts';
import {
  chartRowHeightInUnits,
  timeInStatusColumnTextLeftDistanceFromChartInUnits,
} from '#driver/hos/log_chart/chart_geometry_constants.ts';
import { ChartText } from '#driver/hos/log_chart/chart_text.tsx';
import { getDurationString } from '#localization/hos_duration_texts.ts';

interface Props extends Omit<ChartGrid, 'chartHeightInUnits'>, ThemedProps {
  /** One value for each row, then the day's total. */
  readonly msInStatus: readonly number[];
}

function TimeInStatusLabels({ msInStatus, chartStartXInUnits, chartStartYInUnits, chartWidthInUnits, theme }: Props) {
  const { black } = themedColors[theme];
  const x = chartStartXInUnits + chartWidthInUnits + timeInStatusColumnTextLeftDistanceFromChartInUnits;
  // The last value is the day's total and has no grid row: five values put the bar four row
  // heights below the top.
  const gridBottom = chartStartYInUnits + chartRowHeightInUnits * (msInStatus.length - 1);
  return (
    <G>
      {msInStatus.map((ms, row) => {
        // The total's index is one past the last row, so its label falls below the grid.
        const y = rowBaselineY(chartStartYInUnits, row);
        return (
          <ChartText key={y} anchor="start" color={black} testID="driver-hos-chart-time-in-status" x={x} y={y}>
            {getDurationString(ms, true)}
          </ChartText>
        );
      })}
      <Rect
        fill={black}
        height={toSvgUnits(0.05)}
        rx={toSvgUnits(0.1)}
        width={toSvgUnits(2.4)}
        x={toSvgUnits(x)}
        y={toSvgUnits(gridBottom)}
      />
    </G>
  );
}

/**
 * Contents are compared, so a newly built `msInStatus` with the same numbers does not redraw the
 * column.
 */
export const DriverHosChartGraphicTimeInStatusLabels = memo(TimeInStatusLabels, deepEquals);
