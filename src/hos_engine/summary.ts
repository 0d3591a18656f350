/*
 * Flattens one verdict into a single record of remaining and taken times. Daily figures come from
 * the judged day at the given index, the others from the verdict's shift clocks, cycle, breaks and
 * mandatory rests. The running rest is measured here, once whole and once only since the last
 * waiting time.
 */
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { HosCurrentStateSummary, RuleRange } from '#hos_engine/hos_engine_types.ts';
import type { TimeLine } from '#hos_engine/time_line.ts';
import { runsOf } from '#hos_engine/time_line.ts';
import type { Verdict } from '#hos_engine/verdict.ts';
import { WAITING_TIME_ID } from '#hos_rules/duty_status_constants.ts';

/** The clocks at the end of the time line, under the ruleset that governs there. */
export function summaryOf(
  verdict: Verdict,
  todayIndex: number,
  RuleRanges: readonly RuleRange[],
): HosCurrentStateSummary {
  const { rules, line, clocks, cycle, breaks, rests } = verdict;
  const today = verdict.days[todayIndex]?.clocks;
  // The index must point into the verdict's days; otherwise the call fails rather than report
  // made-up daily clocks.
  if (!today) throw new Error('The instant of the calculation lies outside its days.');
  const restMs = line.runningRest ? line.endMs - line.runningRest.startMs : 0;
  // Minus one means that no such limit applies: an infinite on-duty clock, or no break rule. An
  // overrun cycle stops at zero: 71 hours worked of 70 give 0, not -1.
  return {
    DriveRemainingMs: clocks.driveRemainingMs,
    ShiftRemainingMs: clocks.shiftRemainingMs,
    CycleRemainingMs: Math.max(0, cycle.limitMs - cycle.workedAt(todayIndex, line.endMs)),
    OnDutyRemainingMs: Number.isFinite(clocks.onDutyRemainingMs) ? clocks.onDutyRemainingMs : -1,
    CycleTomorrowMs: cycle.remainingAtStartOf(todayIndex + 1),
    TimeUntilBreakMs: breaks?.untilBreakMs ?? -1,
    MaxTimeUntilBreakMs: (rules.restBreak?.MaxOnHours ?? 0) * MILLISECONDS_IN_HOUR,
    DailyDriveRemainingMs: today.driveRemainingMs,
    DailyOnDutyRemainingMs: today.onDutyRemainingMs,
    DailyOffDutyRemainingMs: today.offDutyTakenMs,
    DailyNonResetOffDutyRemainingMs: today.nonResetTakenMs,
    DailyOffDutyTimeDeferredMs: today.deferredMs,
    DailyOffDutyTimeDeferredPreviousDayMs: today.deferredYesterdayMs,
    DailyMaxTimeAvailableToDefer: today.canDeferMs,
    DailyRemainingUntilStartOfOffDutyRemainingMs: today.untilOffDutyMs,
    DailyRemainingBeforeMinRestWithinLastTwoDaysMs: today.untilTwoDayRestMs,
    DailyRemainingBeforeMaxDriveWithinLastTwoDaysMs: today.untilTwoDayDrivingMs,
    DailyRemainingBeforeMinConsecutiveDayTwoRestMs: today.untilDayTwoRestMs,
    TimeRemainingMsUntilCycleMandatoryConsecutiveRest: rests.untilRestMs,
    TimeRemainingMsUntilCycle2MandatoryConsecutiveRest: rests.untilCycle2RestMs,
    CurrentConsecutiveRestMs: restMs,
    CycleConsecutiveRestMs: restMs,
    ShiftConsecutiveRestMs: restMs,
    CurrentConsecutiveOffDutyTakenMs: offDutyMs(line),
    RuleRanges,
  };
}

/** The running rest since the driver last waited at a well site. */
function offDutyMs({ runningRest, endMs }: TimeLine): number {
  const offDuty = runsOf(runningRest?.segments ?? [], ({ status }) => status !== WAITING_TIME_ID).at(-1);
  // A wait that still goes on leaves the last run ending before the line does, hence zero. Off
  // duty 18-20, waiting 20-21, berth 21-23 gives two hours.
  return offDuty?.endMs === endMs ? endMs - offDuty.startMs : 0;
}
