/** Lays the carrier's edits over a list of logs, in whichever form the list has them. */

import { countLeading } from '#core/values/lists.ts';
import type { PendingCarrierEdit } from '#driver/hos_state/driver_hos_eld_types.ts';

export interface EditOverlay<Log, Change> {
  readonly timeOf: (log: Log) => number;
  /** What the log at an edit's start gets. */
  readonly startOf: (edit: PendingCarrierEdit) => Change;
  /**
   * Marks the edit's end, where no log starts there. What is in force goes on from there, also if the driver has
   * entered it since.
   */
  readonly endOf: (edit: PendingCarrierEdit) => Change;
  /** The same for an end before the driver's first log, where nothing goes on but what the edit names. */
  readonly endBeforeLogsOf: (edit: PendingCarrierEdit) => Change;
}

/**
 * The edits come ascending and don't overlap. Logs inside an edit's range stay as they are; a log that is added takes
 * what its change doesn't say from the one in force before it.
 */
export function overlayCarrierEdits<Log extends object, Change extends { readonly pending: boolean }>(
  logs: readonly Log[],
  edits: readonly PendingCarrierEdit[],
  { timeOf, startOf, endOf, endBeforeLogsOf }: EditOverlay<Log, Change>,
): (Log & { readonly pending: boolean })[] {
  const [first] = logs;
  if (!first || edits.length === 0) return logs.map((log) => ({ pending: false, ...log }));

  const logTimes = new Set(logs.map(timeOf));
  const changes = new Map<number, Change>();
  for (const edit of edits) {
    const isBeforeLogs = edit.endMs < timeOf(first);
    if (!logTimes.has(edit.endMs)) changes.set(edit.endMs, isBeforeLogs ? endBeforeLogsOf(edit) : endOf(edit));
    // Where two edits meet, this takes the place of the former one's end.
    changes.set(edit.startMs, startOf(edit));
  }
  const kept = logs.map((log) => ({ ...log, pending: false, ...changes.get(timeOf(log)) }));
  const added = [...changes]
    .filter(([timeMs]) => !logTimes.has(timeMs))
    .map(([timeMs, change]) => ({
      ...(logs[countLeading(logs, (log) => timeOf(log) < timeMs) - 1] ?? first),
      ...change,
    }));
  return [...kept, ...added].sort((a, b) => timeOf(a) - timeOf(b));
}
