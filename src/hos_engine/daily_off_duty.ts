/** How much of a day a driver was off duty, and whether what is missing still fits into it (SOR/2005-313, s. 14). */

import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { countLeading } from '#core/values/lists.ts';
import type { Rest, TimeLine } from '#hos_engine/time_line.ts';
import { reachedAt, totalBetween } from '#hos_engine/time_line.ts';
import type { Violation } from '#hos_engine/violation.ts';
import { violationsAfter } from '#hos_engine/violation.ts';
import type { AlertType } from '#hos_rules/alert_constants.ts';
import type { DailyOffDutySetting } from '#hos_rules/daily_off_duty_constants.ts';

/** All time off duty, or the part of it that lies outside the rests that end a shift. */
export type OffDutyPart = 'total' | 'nonReset';

export interface RequiredOffDuty {
  readonly type: AlertType;
  readonly part: OffDutyPart;
  readonly requiredMs: number;
}

export interface OffDutyHours {
  takenMs(day: TimeRange, part: OffDutyPart): number;
  /** What a driver still has to take; a running rest counts from its first minute, as it only has to go on. */
  missingMs(day: TimeRange, required: RequiredOffDuty): number;
  /** Work after the moment from which the missing time no longer fits into the day. */
  workTooLate(day: TimeRange, required: RequiredOffDuty): readonly Violation[];
  /**
   * s. 14(3), for a day that ends in a reset: only when that rest is over is it known how much of it lies outside its
   * core. As much of the day's last work is a violation as time off duty is missing then.
   */
  workBeforeShortReset(day: TimeRange, nonReset: RequiredOffDuty): readonly Violation[];
}

interface Counting {
  readonly days: readonly TimeRange[];
  /** What the day with this place in the list must hold outside the rests that end a shift. */
  readonly requiredNonResetMs: (dayIndex: number) => number;
  /** Whether the time that such a rest has beyond its core counts for that. */
  readonly countsTimeBeyondReset: boolean;
}

export function offDutyHours(setting: DailyOffDutySetting, line: TimeLine, counting: Counting): OffDutyHours {
  const shortestMs = setting.QualifyingThresholdMinutes * MILLISECONDS_IN_MINUTE;
  const resetMs = setting.ResetBreakThresholdHours * MILLISECONDS_IN_HOUR;
  const isLongEnough = (rest: Rest) => rest.endMs - rest.startMs >= shortestMs;
  const isReset = (rest: Rest) => rest.endMs - rest.startMs >= resetMs;

  // The core of a reset is the eight unbroken hours of s. 13. It begins as much later than the rest as the evening
  // still needs, so that the hours beyond the eighth count for one day only.
  const coreStartsMs = new Map<Rest, number>();
  function outsideCoreMs(rest: Rest, day: TimeRange): number {
    const startMs = coreStartsMs.get(rest) ?? rest.startMs;
    return overlapMs(rest, day) - (isReset(rest) ? overlapMs({ startMs, endMs: startMs + resetMs }, day) : 0);
  }
  counting.days.forEach((day, index) => {
    let lackingMs = counting.requiredNonResetMs(index);
    for (const rest of restsIn(line, day).filter(isLongEnough)) {
      if (isReset(rest) && rest.startMs >= day.startMs) {
        coreStartsMs.set(rest, Math.min(rest.startMs + Math.max(0, lackingMs), day.endMs, rest.endMs - resetMs));
      }
      lackingMs -= outsideCoreMs(rest, day);
    }
  });

  /** The rest's time in the day. The half hour that it has to last need not lie in the day. */
  function countedMs(rest: Rest, day: TimeRange, part: OffDutyPart): number {
    if (part === 'total') return overlapMs(rest, day);
    return counting.countsTimeBeyondReset || !isReset(rest) ? outsideCoreMs(rest, day) : 0;
  }
  const sumMs = (rests: readonly Rest[], day: TimeRange, part: OffDutyPart) =>
    rests.reduce((sum, rest) => sum + countedMs(rest, day, part), 0);

  return {
    takenMs: (day, part) => sumMs(restsIn(line, day).filter(isLongEnough), day, part),
    missingMs(day, { part, requiredMs }) {
      const rests = restsIn(line, day).filter((rest) => isLongEnough(rest) || rest === line.runningRest);
      return requiredMs - sumMs(rests, day, part);
    },
    workTooLate(day, { type, part, requiredMs }) {
      const violations: Violation[] = [];
      let tooLateMs = day.endMs - requiredMs;
      let startMs = day.startMs;
      for (const rest of restsIn(line, day)) {
        violations.push(...violationsAfter(type, tooLateMs, { startMs, endMs: rest.startMs }, line.work));
        if (isLongEnough(rest)) tooLateMs += countedMs(rest, day, part);
        startMs = Math.max(startMs, rest.endMs);
      }
      return [...violations, ...violationsAfter(type, tooLateMs, { startMs, endMs: day.endMs }, line.work)];
    },
    workBeforeShortReset(day, { type, requiredMs }) {
      const rests = restsIn(line, day).filter(isLongEnough);
      const last = rests.at(-1);
      if (!last || last.endMs < day.endMs || !isReset(last) || last === line.runningRest) return [];
      const shortMs = rests.reduce((lackingMs, rest) => lackingMs - outsideCoreMs(rest, day), requiredMs);
      if (shortMs <= 0) return [];
      const allowedMs = totalBetween(line.work, day.startMs, day.endMs) - shortMs;
      return violationsAfter(type, reachedAt(line.work, day.startMs, allowedMs), day, line.work);
    },
  };
}

export function restsIn({ rests }: TimeLine, day: TimeRange): readonly Rest[] {
  const first = countLeading(rests, (rest) => rest.endMs <= day.startMs);
  const next = countLeading(rests, (rest) => rest.startMs < day.endMs);
  return rests.slice(first, next);
}

function overlapMs(a: TimeRange, b: TimeRange): number {
  return Math.max(0, Math.min(a.endMs, b.endMs) - Math.max(a.startMs, b.startMs));
}
