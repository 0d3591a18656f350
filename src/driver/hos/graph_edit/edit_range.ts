/** The range that a form names while the driver is choosing it. */

import type { TimeRange } from '#core/time/time_ranges.ts';
import type { CappedHosChartAnnotation } from '#driver/hos/charts/chart_graphic_types.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { CleanFormValue } from '#frame/forms/forms_constants.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';

export type FormTimeMs = number | CleanFormValue;

export function rangeOfForm(startMs: FormTimeMs, endMs: FormTimeMs): TimeRange | undefined {
  return startMs === cleanFormValue || endMs === cleanFormValue ? undefined : { startMs, endMs };
}

/** A mark at the start until the end is set too. */
export function makeRangeAnnotation(
  startMs: number,
  endMs: FormTimeMs,
  editHosLogs: readonly HosLog[] | undefined,
): CappedHosChartAnnotation {
  const start = { type: 'capped', timeMs: startMs } as const;
  return endMs === cleanFormValue ? start : { ...start, endTimeMs: endMs, ...(editHosLogs && { editHosLogs }) };
}
