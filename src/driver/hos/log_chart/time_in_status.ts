import { floorMsToNearestMinuteMs } from '#core/time/time_arithmetic.ts';
import type { HosChartRowMetadata } from '#driver/hos/charts/chart_graphic_types.ts';
import { rowOfLog } from '#driver/hos/log_chart/chart_geometry.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';

/**
 * The time in each row and then that of the whole day, each down to whole minutes. The last log ends on the last
 * millisecond before `cutoffMs`, which the day's total gets back.
 */
export function sumTimeInStatus(
  rowMetadata: readonly HosChartRowMetadata[],
  logs: readonly HosLog[],
  cutoffMs: number,
): number[] {
  const totals = rowMetadata.map(() => 0);
  for (const [index, log] of logs.entries()) {
    const row = rowOfLog(rowMetadata, log);
    // A status that has only just begun starts on the cut-off itself.
    const durationMs = Math.max(0, (logs[index + 1]?.logAtMs ?? cutoffMs - 1) - log.logAtMs);
    if (row !== -1) totals[row] = (totals[row] ?? 0) + durationMs;
  }
  const dayMs = totals.reduce((sum, ms) => sum + ms, 1);
  return [...totals, dayMs].map(floorMsToNearestMinuteMs);
}
