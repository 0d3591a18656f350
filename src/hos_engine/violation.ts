import type { TimeRange } from '#core/time/time_ranges.ts';
import type { Tally } from '#hos_engine/time_line.ts';
import { partsBetween } from '#hos_engine/time_line.ts';
import type { AlertType } from '#hos_rules/alert_constants.ts';

export interface Violation extends TimeRange {
  readonly type: AlertType;
}

/** The stretches of a kind of time, driving for most rules, that come after a limit was used up. */
export function violationsAfter(
  type: AlertType,
  limitUsedUpMs: number,
  { startMs, endMs }: TimeRange,
  forbidden: Tally,
): readonly Violation[] {
  const parts = partsBetween(forbidden, Math.max(startMs, limitUsedUpMs), endMs);
  return parts.map((part) => ({ type, ...part }));
}
