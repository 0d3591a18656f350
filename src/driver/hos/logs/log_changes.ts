import type { TimeRange } from '#core/time/time_ranges.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { logInForceAt } from '#driver/hos/logs/logs_in_force.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

type Logs = readonly HosLog[];

/**
 * The times at which another status or remark is in force than before. The end of an edit only repeats what was there,
 * and is no change. The last log lasts until `untilMs`. Half a year of logs costs no more than the few that are not the
 * same objects.
 */
export function changedRanges(before: Logs, after: Logs, untilMs: number): readonly TimeRange[] {
  const [former, current] = withoutCommonEnds(before, after);
  const instants = [...new Set([...former, ...current].map(({ logAtMs }) => logAtMs))].sort((a, b) => a - b);
  const readAt = (logs: Logs, atMs: number) => {
    const { dutyStatus = OFF_DUTY_ID, annotation = '' } = logInForceAt(logs, atMs) ?? {};
    return `${dutyStatus} ${annotation}`;
  };
  return instants
    .map((startMs, i) => ({ startMs, endMs: instants[i + 1] ?? Math.max(untilMs, startMs + 1) }))
    .filter(({ startMs }) => readAt(former, startMs) !== readAt(current, startMs));
}

/** The lists without the logs that both have at their beginning and at their end, but for one log in force at each. */
function withoutCommonEnds(before: Logs, after: Logs): readonly [Logs, Logs] {
  const shorter = Math.min(before.length, after.length);
  let leading = 0;
  while (leading < shorter && before[leading] === after[leading]) leading += 1;
  let trailing = 0;
  while (trailing < shorter - leading && before.at(-1 - trailing) === after.at(-1 - trailing)) trailing += 1;
  const isMark = (log: HosLog | undefined) => log !== undefined && !isLogInForce(log);
  while (isMark(before[leading - 1])) leading -= 1;
  while (trailing > 0 && isMark(before.at(-trailing))) trailing -= 1;
  const cut = (logs: Logs) =>
    logs.slice(Math.max(0, leading - 1), logs.length - Math.max(0, trailing - 1)).filter(isLogInForce);
  return [cut(before), cut(after)];
}
