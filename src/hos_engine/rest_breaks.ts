/**
 * The break that is due after so many hours: 30 unbroken minutes (49 CFR 395.3(a)(3)(ii); in California 8 CCR 11090).
 */
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeLine } from '#hos_engine/time_line.ts';
import { makeTally, reachedAt, runsOf, totalBetween } from '#hos_engine/time_line.ts';
import type { Violation } from '#hos_engine/violation.ts';
import { violationsAfter } from '#hos_engine/violation.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import type { RestbreakSetting } from '#hos_rules/rest_break_constants.ts';
import { RESTBREAK } from '#hos_rules/rest_break_constants.ts';

export interface JudgedBreaks {
  readonly violations: readonly Violation[];
  /**
   * What is left of the limit at the end of the time line, counted from the last sufficient break;
   * zero once the limit is used up.
   */
  readonly untilBreakMs: number;
}

/**
 * Each sufficient break starts the count afresh, and the stretches between breaks are judged one
 * by one. With a five-hour limit, work from 05:00 is in violation from 10:00 until a break at
 * 11:00; work again from 11:30 reaches the limit at 16:30.
 */
export function judgeRestBreaks(
  setting: RestbreakSetting,
  line: TimeLine,
  fromMs: number,
  isBreakDue: boolean,
): JudgedBreaks {
  const { BreakStates, ChargeStates, ViolationStates } = setting;
  const type =
    setting.RestbreakType === RESTBREAK.CALIFORNIA_MEALBREAK
      ? AlertTypes.CALIFORNIA_MEALBREAK_MISSED
      : AlertTypes.RESTBREAK_MISSED;
  const limitMs = setting.MaxOnHours * MILLISECONDS_IN_HOUR;
  if (!isBreakDue) return { violations: [], untilBreakMs: limitMs };
  const charged = makeTally(line.segments, ({ status }) => ChargeStates.includes(status));
  const forbidden = makeTally(line.segments, ({ status }) => ViolationStates.includes(status));
  const breaks = runsOf(line.segments, ({ status }) => BreakStates.includes(status)).filter(
    (run) => run.endMs - run.startMs >= setting.MinBreakMinutes * MILLISECONDS_IN_MINUTE,
  );
  const violations: Violation[] = [];
  let startMs = line.segments[0]?.startMs ?? line.endMs;
  const judgeUntil = (endMs: number) => {
    // A stretch that reaches past fromMs is still judged from its own start, because its earlier
    // hours count towards the limit.
    if (endMs <= fromMs) return;
    violations.push(...violationsAfter(type, reachedAt(charged, startMs, limitMs), { startMs, endMs }, forbidden));
  };
  for (const taken of breaks) {
    // judgeUntil reads startMs, so the stretch before the break has to be judged before startMs
    // moves to the break's end.
    judgeUntil(taken.startMs);
    startMs = taken.endMs;
  }
  judgeUntil(line.endMs);
  return { violations, untilBreakMs: Math.max(0, limitMs - totalBetween(charged, startMs, line.endMs)) };
}
