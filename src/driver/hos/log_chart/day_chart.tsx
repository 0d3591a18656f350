/*
 * Hands the fields of a selected day to the chart under the names that the chart knows.
 */
import type { HosChartAnnotation } from '#driver/hos/charts/chart_graphic_types.ts';
import { DriverHosChartGraphicComponent } from '#driver/hos/log_chart/driver_hos_chart_graphic_component.tsx';
import type { SelectedDay } from '#driver/hos/log_chart/selected_day_selectors.ts';

/**
 * The annotations stand apart from the day, so that a caller can swap them, as a range being
 * dragged does, and keep the day.
 */
export interface DayChartProps {
  readonly day: SelectedDay;
  readonly annotations: readonly HosChartAnnotation[] | undefined;
}

export function DayChart({ day, annotations }: DayChartProps) {
  return (
    <DriverHosChartGraphicComponent
      annotations={annotations}
      annotationTz={day.timezone}
      hosLogs={day.logs}
      hours={day.hours}
      logMaxEndMs={day.logMaxEndMs}
      rowMetadata={day.rowMetadata}
      startMsOfFirstDepictedHour={day.chartStartMs}
    />
  );
}
