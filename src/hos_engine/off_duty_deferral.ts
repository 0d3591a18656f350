/** Day one has up to two hours less off duty than a day asks for, and day two makes up for it (SOR/2005-313, s. 16). */
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { offDutyHours, restsIn } from '#hos_engine/daily_off_duty.ts';
import type { HosDay } from '#hos_engine/hos_days.ts';
import { isDailyOffDutyRequired } from '#hos_engine/regulation_constants.ts';
import type { TimeLine } from '#hos_engine/time_line.ts';
import { reachedAt, totalBetween } from '#hos_engine/time_line.ts';
import type { Violation } from '#hos_engine/violation.ts';
import { violationsAfter } from '#hos_engine/violation.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import type { DailyOffDutySetting } from '#hos_rules/daily_off_duty_constants.ts';

export type Deferral =
  | { readonly day: 'one'; readonly deferredMs: number }
  | { readonly day: 'two'; readonly deferredMs: number; readonly dayOne: TimeRange };

/** For each day its part in a deferral. The day after a day one can't be another. */
export function deferralByDay(
  days: readonly HosDay[],
  setting: DailyOffDutySetting | undefined,
  line: TimeLine,
): readonly (Deferral | undefined)[] {
  const allowanceMs = (setting?.DailyOffDutyDeferralSetting?.DeferralAllowanceHours ?? 0) * MILLISECONDS_IN_HOUR;
  const deferrals: (Deferral | undefined)[] = [];
  if (!setting || !isDailyOffDutyRequired.has(setting.Type) || allowanceMs === 0) return deferrals;
  const hours = offDutyHours(setting, line, { days: [], requiredNonResetMs: () => 0, countsTimeBeyondReset: false });
  days.forEach(({ chart }, index) => {
    const before = deferrals[index - 1];
    const dayOne = days[index - 1];
    if (before?.day === 'one' && dayOne) {
      // What was really missing, now that day one is over.
      const missingMs = setting.RequiredTotalOffDutyHours * MILLISECONDS_IN_HOUR - hours.takenMs(dayOne, 'total');
      deferrals.push({ day: 'two', deferredMs: Math.min(Math.max(0, missingMs), before.deferredMs), dayOne });
    } else if (chart?.DeferOffDutyEnabled) {
      deferrals.push({ day: 'one', deferredMs: Math.min(chart.DeferOffDutyMs ?? allowanceMs, allowanceMs) });
    } else {
      deferrals.push(undefined);
    }
  });
  return deferrals;
}

export interface JudgedDayTwo {
  readonly violations: readonly Violation[];
  /** Driving left of what the two days may hold. */
  readonly drivingLeftMs: number;
  /** What is missing of the one long rest, a running one counted; 0 once it was taken. */
  readonly restMissingMs: number;
}

/** The rules that only a day two has: driving over both days, and one rest that is longer by the deferred time. */
export function judgeDayTwo(
  day: TimeRange,
  { dayOne, deferredMs }: Extract<Deferral, { day: 'two' }>,
  setting: DailyOffDutySetting,
  line: TimeLine,
): JudgedDayTwo {
  const drivingMs = (setting.DailyOffDutyDeferralSetting?.TwoDayMaxDrivingHours ?? 0) * MILLISECONDS_IN_HOUR;
  const restMs = setting.ResetBreakThresholdHours * MILLISECONDS_IN_HOUR + deferredMs;
  // A rest that began the evening before counts whole: the clause doesn't say that it has to begin on the day.
  const hasRested = restsIn(line, day).some((rest) => Math.min(rest.endMs, day.endMs) - rest.startMs >= restMs);
  const runningMs = line.runningRest ? line.endMs - line.runningRest.startMs : 0;
  return {
    violations: [
      ...violationsAfter(
        AlertTypes.DAILY_OFF_DUTY_DEFERRAL_ADD_TO_DAY2_CONSECUTIVE,
        hasRested ? day.endMs : day.endMs - restMs,
        day,
        line.work,
      ),
      ...violationsAfter(
        AlertTypes.DAILY_OFF_DUTY_DEFERRAL_TWO_DAY_DRIVING_LIMIT,
        reachedAt(line.driving, dayOne.startMs, drivingMs),
        day,
        line.driving,
      ),
    ],
    drivingLeftMs: Math.max(0, drivingMs - totalBetween(line.driving, dayOne.startMs, line.endMs)),
    restMissingMs: hasRested ? 0 : restMs - runningMs,
  };
}
