/*
 * Gathers what is known about the selected chart day into one value and tests times against it.
 * The selector combines six others and stays undefined while the time zone, the start, the latest
 * log end or the logs are missing. `isOutsideDay` takes the finished value and looks at the
 * chart's bounds, not at `logMaxEndMs`.
 */
import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { HosChartRowMetadata } from '#driver/hos/charts/chart_graphic_types.ts';
import {
  selectDriverHosChartGraphicRowMetadata,
  selectDriverHosHoursForSelectedChartDate,
  selectDriverHosLogMaxEndMsForSelectedChartDate,
  selectDriverHosLogsForSelectedChartDate,
} from '#driver/hos/charts/selected_chart_logs_selectors.ts';
import { selectDriverHosStartMsForSelectedChart } from '#driver/hos/charts/selected_chart_selectors.ts';
import { selectDriverHosTimezoneForSelectedChartDate } from '#driver/hos/days/chart_date_selectors.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { CleanFormValue } from '#frame/forms/forms_constants.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';

/** What the chart of the selected day is drawn from. */
export interface SelectedDay {
  readonly timezone: string;
  readonly chartStartMs: number;
  readonly chartEndMs: number;
  readonly logMaxEndMs: number;
  readonly hours: readonly string[];
  readonly rowMetadata: readonly HosChartRowMetadata[];
  readonly logs: readonly HosLog[];
}

/** Undefined until all of it is known. */
export const selectDriverHosSelectedDay = createSelector(
  'selectDriverHosSelectedDay',
  selectDriverHosTimezoneForSelectedChartDate,
  selectDriverHosStartMsForSelectedChart,
  selectDriverHosLogMaxEndMsForSelectedChartDate,
  selectDriverHosHoursForSelectedChartDate,
  selectDriverHosChartGraphicRowMetadata,
  selectDriverHosLogsForSelectedChartDate,
  (timezone, chartStartMs, logMaxEndMs, hours, rowMetadata, logs): SelectedDay | undefined => {
    // The two times are compared with undefined because 0 is a valid time, while an empty time
    // zone counts as missing.
    if (!timezone || chartStartMs === undefined || logMaxEndMs === undefined || !logs) return undefined;
    // The length follows the hour entries: 25 of them put the end 25 hours after the start.
    const chartEndMs = chartStartMs + hours.length * MILLISECONDS_IN_HOUR;
    return { timezone, chartStartMs, chartEndMs, logMaxEndMs, hours, rowMetadata, logs };
  },
);

/**
 * An unset form value is never outside. The end is exclusive: `chartEndMs` itself is outside, one
 * millisecond earlier is inside.
 */
export function isOutsideDay(timeMs: number | CleanFormValue, day: SelectedDay): boolean {
  return timeMs !== cleanFormValue && (timeMs < day.chartStartMs || timeMs >= day.chartEndMs);
}
