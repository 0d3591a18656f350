/**
 * The Canadian rests of 24 hours: one in every 14 days (SOR/2005-313, s. 25), and in cycle 2 one before the driver goes
 * on after 70 hours of work (s. 27; 80 in the North).
 */
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { EngineFlags } from '#hos_engine/hos_engine_types.ts';
import type { TimeLine } from '#hos_engine/time_line.ts';
import { reachedAt, totalBetween } from '#hos_engine/time_line.ts';
import type { Violation } from '#hos_engine/violation.ts';
import { violationsAfter } from '#hos_engine/violation.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import type { CycleSetting } from '#hos_rules/cycle_constants.ts';

export interface JudgedRests {
  readonly violations: readonly Violation[];
  /** -1: the rule doesn't apply. */
  readonly untilRestMs: number;
  readonly untilCycle2RestMs: number;
}

export function judgeMandatoryRests(cycle: CycleSetting, line: TimeLine, flags: EngineFlags): JudgedRests {
  const { MaxDaysBeforeRequiredMandatoryRest: periodDays, MinMandatoryConsecutiveRestHours: restHours } = cycle;
  const { MaxOnHoursBeforeRequiredConsecutiveRest: workHours } = cycle;
  const everyDays = flags.Canada24HourBreakEnabled && restHours > 0;
  const afterWork = flags.CanadaCycle2RuleEnabled && workHours > 0;
  const violations: Violation[] = [];
  let untilRestMs = -1;
  let untilCycle2RestMs = -1;

  if (everyDays) {
    for (const { restedMs, nextMs } of stretchesBetweenRests(line, restHours)) {
      // The next rest has to be over within the period.
      const deadlineMs = restedMs + periodDays * MILLISECONDS_IN_DAY - restHours * MILLISECONDS_IN_HOUR;
      const stretch = { startMs: restedMs, endMs: nextMs };
      violations.push(...violationsAfter(AlertTypes.MANDATORY_24_HOURS_OFF_DUTY, deadlineMs, stretch, line.driving));
      untilRestMs = Math.max(0, deadlineMs - line.endMs);
    }
  }
  if (afterWork) {
    for (const { restedMs, nextMs } of stretchesBetweenRests(line, cycle.MinRequiredConsecutiveRestAfterMaxOnHours)) {
      const usedUpMs = reachedAt(line.work, restedMs, workHours * MILLISECONDS_IN_HOUR);
      const stretch = { startMs: restedMs, endMs: nextMs };
      violations.push(
        ...violationsAfter(AlertTypes.CYCLE_OFF_HOURS_AFTER_ON_DUTY_HOURS, usedUpMs, stretch, line.driving),
      );
      untilCycle2RestMs = Math.max(0, workHours * MILLISECONDS_IN_HOUR - totalBetween(line.work, restedMs, line.endMs));
    }
  }
  return { violations, untilRestMs, untilCycle2RestMs };
}

/** From the end of each long rest to the beginning of the next one. A running rest that is long enough ends now. */
function stretchesBetweenRests(line: TimeLine, hours: number): readonly { restedMs: number; nextMs: number }[] {
  const rests = line.rests.filter((rest) => rest.endMs - rest.startMs >= hours * MILLISECONDS_IN_HOUR);
  const restedMs = [line.segments[0]?.startMs ?? line.endMs, ...rests.map((rest) => rest.endMs)];
  return restedMs.map((ms, index) => ({ restedMs: ms, nextMs: rests[index]?.startMs ?? line.endMs }));
}
