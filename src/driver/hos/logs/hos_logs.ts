import type { DownloadedHosLog } from '#driver/hos/logs/hos_log_entry.ts';
import { makeHosLogEntry } from '#driver/hos/logs/hos_log_entry.ts';
import type { CommonHosLogEntry } from '#driver/hos/logs/hos_log_types.ts';
import {
  getCollapsedLogsForTimeRange,
  getFilteredLogs,
  getLogsForTimeRange,
  getRawLogsForTimeRange,
} from '#driver/hos/logs/log_list.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

const VERSION = 2;

interface HosLogsFields {
  readonly logs?: readonly CommonHosLogEntry[];
  readonly startMs?: number | null;
  readonly endMs?: number | null;
  readonly version?: number;
}

/** A driver's entries with the window for which they were fetched. It is the one log list that grows in place. */
export class HosLogs {
  readonly logs: CommonHosLogEntry[];
  readonly startMs: number | null;
  readonly endMs: number | null;
  readonly version: number;

  constructor({ logs = [], startMs, endMs, version }: HosLogsFields) {
    this.logs = [...logs];
    this.startMs = startMs || null;
    this.endMs = endMs || null;
    this.version = version || VERSION;
  }

  static initializeHosLogsFromGraphql(logs: readonly DownloadedHosLog[] | null | undefined): HosLogs {
    return new HosLogs({ logs: (logs ?? []).map(makeHosLogEntry) });
  }

  /** When the current status began; 0 without entries. */
  get LastStateAtMs(): number {
    const logs = getFilteredLogs(this.logs);
    const currentState = logs.at(-1)?.state;
    const lastOther = logs.findLastIndex(({ state }) => state !== currentState);
    return logs[lastOther + 1]?.log_ms ?? 0;
  }

  get LastState(): DutyStatusId {
    return this.LastLog?.state ?? OFF_DUTY_ID;
  }

  get LastLog(): CommonHosLogEntry | undefined {
    return this.logs.at(-1);
  }

  AddLog(entry: CommonHosLogEntry): void {
    this.logs.push(entry);
  }

  getLogsForTimeRange(startMs: number, endMs: number, nowMs: number): CommonHosLogEntry[] {
    return getLogsForTimeRange(this.logs, startMs, endMs, nowMs);
  }

  getCollapsedLogsForTimeRange(startMs: number, endMs: number, nowMs: number): CommonHosLogEntry[] {
    return getCollapsedLogsForTimeRange(this.logs, startMs, endMs, nowMs);
  }

  getRawLogsForTimeRange(startMs: number, endMs: number, nowMs: number): CommonHosLogEntry[] {
    return getRawLogsForTimeRange(this.logs, startMs, endMs, nowMs);
  }

  toJSON(): object {
    return { endMs: this.endMs, logs: this.logs, startMs: this.startMs, version: VERSION };
  }
}
