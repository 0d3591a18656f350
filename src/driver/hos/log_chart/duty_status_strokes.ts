/** The line of a day's logs, as straight strokes. */

import type { HosChartRowMetadata } from '#driver/hos/charts/chart_graphic_types.ts';
import type { ChartGrid, ChartSpan } from '#driver/hos/log_chart/chart_geometry.ts';
import { rowOfLog, xOnGrid } from '#driver/hos/log_chart/chart_geometry.ts';
import { chartRowHeightInUnits } from '#driver/hos/log_chart/chart_geometry_constants.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { PERSONAL_CONVEYANCE_ID, YARD_MOVE_ID } from '#hos_rules/duty_status_constants.ts';

export interface Stroke {
  readonly xStart: number;
  readonly yStart: number;
  readonly xEnd: number;
  readonly yEnd: number;
  readonly color: string;
  readonly isDashed: boolean;
}

export interface DutyStatusLine extends ChartSpan, Omit<ChartGrid, 'chartHeightInUnits'> {
  readonly rowMetadata: readonly HosChartRowMetadata[];
  readonly hosLogs: readonly HosLog[];
  /** Logs from here on are left out, and the last one before it ends here. */
  readonly logMaxEndMs: number;
  /** Ends the last log in place of `logMaxEndMs`. */
  readonly absoluteCutoffMs?: number | undefined;
  readonly lineColor: string;
  readonly lineColorOverrideForLog?: ((log: HosLog) => string) | undefined;
}

/** A segment along the row of each log, and a connector wherever the row changes. */
export function makeDutyStatusStrokes(line: DutyStatusLine): { segments: Stroke[]; connectors: Stroke[] } {
  const { logMaxEndMs, absoluteCutoffMs = logMaxEndMs, lineColor } = line;
  const logs = line.hosLogs.filter(({ logAtMs }) => logAtMs < logMaxEndMs);
  const segments = logs.flatMap((log, index): Stroke[] => {
    const row = rowOfLog(line.rowMetadata, log);
    if (row === -1) return [];
    const y = line.chartStartYInUnits + chartRowHeightInUnits * (row + 0.5);
    return [
      {
        xStart: xOnGrid(log.logAtMs, line),
        yStart: y,
        xEnd: xOnGrid(logs[index + 1]?.logAtMs ?? absoluteCutoffMs, line),
        yEnd: y,
        color: line.lineColorOverrideForLog?.(log) ?? lineColor,
        // These two share their rows with off duty and on duty, and an inspector must tell them apart.
        isDashed: log.dutyStatus === PERSONAL_CONVEYANCE_ID || log.dutyStatus === YARD_MOVE_ID,
      },
    ];
  });
  // Their round ends reach half a stroke beyond both segments, which closes the corners.
  const connectors = segments.flatMap(({ xStart, yStart, isDashed }, index): Stroke[] => {
    const before = segments[index - 1];
    if (!before || before.yEnd === yStart) return [];
    return [
      {
        xStart: before.xEnd,
        yStart: before.yEnd,
        xEnd: xStart,
        yEnd: yStart,
        color: lineColor,
        isDashed,
      },
    ];
  });
  return { segments, connectors };
}
