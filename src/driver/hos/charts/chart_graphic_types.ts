/** What a day's chart is told to draw beside its logs. */

import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { Alert } from '#hos_engine/hos_engine_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

/** One band of the grid, and the statuses whose line runs in it. */
export interface HosChartRowMetadata {
  readonly label: string;
  readonly dutyStatusIds: ReadonlySet<DutyStatusId>;
}

/** An alert of the engine with the key under which the driver highlights it. */
export interface HosViolationProps extends Alert {
  readonly key: string;
}

/** Recorded driving inside an edit's range, which the edit leaves as it is. */
export interface HosEditConflictLog {
  readonly log: HosLog;
  readonly endMs: number;
}

/** A remark's line, or a violation's shaded range. */
export interface UncappedHosChartAnnotation {
  readonly type: 'uncapped';
  readonly timeMs: number;
  readonly endTimeMs?: number | undefined;
  readonly color?: string | undefined;
  readonly opacity?: number | undefined;
}

/** A time or a range that the driver is choosing, with tabs that name it. */
export interface CappedHosChartAnnotation {
  readonly type: 'capped';
  readonly timeMs: number;
  readonly endTimeMs?: number | undefined;
  /** The range as it would be after the edit. */
  readonly editHosLogs?: readonly HosLog[] | undefined;
  readonly editConflictLogs?: readonly HosEditConflictLog[] | undefined;
}

export type HosChartAnnotation = UncappedHosChartAnnotation | CappedHosChartAnnotation;
