/**
 * Hours of work within a rolling number of days (49 CFR 395.3(b) and 395.5(b); SOR/2005-313, s. 26 and 27), counted
 * anew after a rest that is long enough (49 CFR 395.3(c); SOR/2005-313, s. 28).
 */

import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { countLeading } from '#core/values/lists.ts';
import { governingAt } from '#hos_engine/governing_rulesets.ts';
import type { HosDay } from '#hos_engine/hos_days.ts';
import { DAYS_LOOKED_BACK } from '#hos_engine/hos_days.ts';
import type { EngineRuleset } from '#hos_engine/hos_engine_types.ts';
import type { Rules } from '#hos_engine/rules_in_force.ts';
import { cycleInForce, restartMsOf } from '#hos_engine/rules_in_force.ts';
import type { TimeLine } from '#hos_engine/time_line.ts';
import { reachedAt, totalBetween } from '#hos_engine/time_line.ts';
import type { Violation } from '#hos_engine/violation.ts';
import { violationsAfter } from '#hos_engine/violation.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import { isCanadian } from '#hos_rules/cycle_restart.ts';

export interface Cycle {
  readonly violations: readonly Violation[];
  readonly limitMs: number;
  /** Hours worked in the cycle, at an instant of the day with this place in the list; no later than the time line. */
  workedAt(dayIndex: number, ms: number): number;
  /** Left at the start of a day after the time line, if the driver is off duty until then. */
  remainingAtStartOf(dayIndex: number): number;
}

export function judgeCycle(
  { cycle, restartMs }: Pick<Rules, 'cycle' | 'restartMs'>,
  line: TimeLine,
  { days, history }: { days: readonly HosDay[]; history: readonly EngineRuleset[] },
): Cycle {
  const limitMs = cycle.MaxOnHours * MILLISECONDS_IN_HOUR;
  /**
   * A driver who switches between the Canadian cycles needs the rest of the one that he leaves (SOR/2005-313, s. 29 and
   * 54).
   */
  const restartMsFrom = (startMs: number) => {
    const former = isCanadian(cycle) ? governingAt(history, startMs) : undefined;
    const formerCycle = former && cycleInForce(former.Cycle);
    return formerCycle && isCanadian(formerCycle) ? restartMsOf(formerCycle, former.Restart) : restartMs;
  };
  const restarts = line.rests
    .map(({ startMs, endMs }) => ({ reachedMs: startMs + restartMsFrom(startMs), endMs }))
    .filter(({ reachedMs, endMs }) => reachedMs <= endMs);
  const firstDayMs = (dayIndex: number) => days[dayIndex - cycle.MaxDays + 1]?.startMs ?? 0;

  /** A rest that still goes on restarts the cycle when it reaches the length, so until its end nothing has counted. */
  function countedFrom(dayIndex: number, ms: number): number {
    const restart = restarts[countLeading(restarts, (rest) => rest.reachedMs <= ms) - 1];
    return Math.max(firstDayMs(dayIndex), Math.min(restart?.endMs ?? 0, ms));
  }

  const violations: Violation[] = [];
  days.forEach(({ startMs, endMs: dayEndMs }, dayIndex) => {
    // The days before only serve to look back on.
    if (dayIndex < DAYS_LOOKED_BACK) return;
    const endMs = Math.min(dayEndMs, line.endMs);
    const restartedMs = restarts.map((rest) => rest.endMs).filter((ms) => ms > startMs && ms < endMs);
    [startMs, ...restartedMs].forEach((fromMs, index) => {
      const part = { startMs: fromMs, endMs: restartedMs[index] ?? endMs };
      const usedUpMs = reachedAt(line.work, countedFrom(dayIndex, fromMs), limitMs);
      violations.push(...violationsAfter(AlertTypes.CYCLE_HOURS_ON, usedUpMs, part, line.driving));
    });
  });

  return {
    violations,
    limitMs,
    workedAt: (dayIndex, ms) => totalBetween(line.work, countedFrom(dayIndex, ms), ms),
    remainingAtStartOf(dayIndex) {
      const startMs = days[dayIndex]?.startMs ?? line.endMs;
      const restingSinceMs = line.runningRest?.startMs ?? line.endMs;
      if (startMs - restingSinceMs >= restartMsFrom(restingSinceMs)) return limitMs;
      const fromMs = Math.max(firstDayMs(dayIndex), countedFrom(dayIndex - 1, line.endMs));
      return Math.max(0, limitMs - totalBetween(line.work, fromMs, line.endMs));
    },
  };
}
