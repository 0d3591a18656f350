/*
 * Holds the chart's place with a centered spinner, in a box shaped like the drawing of a day of 24
 * hours.
 */
import type { ViewStyle } from 'react-native';
import { HOURS_IN_DAY } from '#core/time/time_constants.ts';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { hosChartRows } from '#driver/hos/charts/chart_graphic_constants.ts';
import { getChartSizeInUnits } from '#driver/hos/log_chart/chart_geometry.ts';

/**
 * Measured once, when the module loads. With four rows the drawing is 37 by 7.4 units, an aspect
 * ratio of 5, so a box 370 points wide is 74 points high.
 */
const { graphicWidthInUnits, graphicHeightInUnits } = getChartSizeInUnits(HOURS_IN_DAY, hosChartRows.length);

/** As high as the chart of an ordinary day, so that nothing jumps when that takes the spinner's place. */
export const spinnerContainerStyle = {
  flexGrow: 1,
  width: '100%',
  aspectRatio: graphicWidthInUnits / graphicHeightInUnits,
  alignItems: 'center',
  justifyContent: 'center',
} as const satisfies ViewStyle;

/**
 * A day of 23 or 25 hours has a slightly different ratio, so there the height still shifts a
 * little when the chart arrives.
 */
export function ChartPlaceholder() {
  return (
    <GlobalViewComponent style={spinnerContainerStyle}>
      <GlobalSpinnerComponent />
    </GlobalViewComponent>
  );
}
