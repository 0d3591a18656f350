/*
 * Draws the chart of the selected day from a separate list of logs, which takes the place of the
 * day's own. The store supplies the day, those logs and the remarks through the connected
 * component; the inner one joins day and logs and hands the result to `DayChart`. Until a day is
 * selected nothing is drawn.
 */
import { useMemo } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { selectDriverHosChartRemarkAnnotationsForSelectedChartDate } from '#driver/hos/charts/chart_annotations_selectors.ts';
import type { HosChartAnnotation } from '#driver/hos/charts/chart_graphic_types.ts';
import { DayChart } from '#driver/hos/log_chart/day_chart.tsx';
import type { SelectedDay } from '#driver/hos/log_chart/selected_day_selectors.ts';
import { selectDriverHosSelectedDay } from '#driver/hos/log_chart/selected_day_selectors.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { sampleDay } from '#driver/hos/mocks/mock_log_day.ts';
import { selectDriverHosObfuscatedHosLogsForSelectedChartDate } from '#driver/roadside_inspection/obfuscated_logs_selectors.ts';

interface Props {
  readonly day: SelectedDay | undefined;
  readonly logs: readonly HosLog[];
  readonly annotations: readonly HosChartAnnotation[] | undefined;
}

/** With the remarks, and without the violations that the driver's own pages shade. */
function DriverHosDotInspectionChart({ day, logs, annotations }: Props) {
  // `logs` must come after the spread, or the day's own logs would win. The copy leaves the day in
  // the store as it is, and the memo keeps the same object between renders while neither input
  // changes.
  const shownDay = useMemo(() => day && { ...day, logs }, [day, logs]);
  return shownDay ? <DayChart annotations={annotations} day={shownDay} /> : null;
}

export const DriverHosDotInspectionChartComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionChart',
  component: DriverHosDotInspectionChart,
  selectors: {
    day: selectDriverHosSelectedDay,
    logs: selectDriverHosObfuscatedHosLogsForSelectedChartDate,
    annotations: selectDriverHosChartRemarkAnnotationsForSelectedChartDate,
  },
  mapDispatchToProps: {},
  mocks: { day: [sampleDay], logs: [sampleDay.logs] },
});
