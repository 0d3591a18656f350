/**
 * The Canadian rules about a single day: how much a driver may drive and work in it (SOR/2005-313, s. 12), and how much
 * of it he must be off duty.
 */
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs, timeRangesOverlap } from '#core/time/time_ranges.ts';
import type { RequiredOffDuty } from '#hos_engine/daily_off_duty.ts';
import { offDutyHours } from '#hos_engine/daily_off_duty.ts';
import type { Claim } from '#hos_engine/exemptions.ts';
import type { HosDay } from '#hos_engine/hos_days.ts';
import { DAYS_LOOKED_BACK } from '#hos_engine/hos_days.ts';
import type { Deferral } from '#hos_engine/off_duty_deferral.ts';
import { judgeDayTwo } from '#hos_engine/off_duty_deferral.ts';
import { isDailyOffDutyRequired } from '#hos_engine/regulation_constants.ts';
import type { Rules } from '#hos_engine/rules_in_force.ts';
import type { TimeLine } from '#hos_engine/time_line.ts';
import { reachedAt, totalBetween } from '#hos_engine/time_line.ts';
import type { Violation } from '#hos_engine/violation.ts';
import { violationsAfter } from '#hos_engine/violation.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import type { ExemptionSetting } from '#hos_rules/exemption_constants.ts';
import { ExemptionTypeCanadaAdverseDriving, ExemptionTypeDeferOffDuty } from '#hos_rules/exemption_constants.ts';

/**
 * One entry for each day judged, at the same place in the list as the day itself, so an index into
 * the days also finds the verdict on the day.
 */
export interface JudgedDay {
  readonly violations: readonly Violation[];
  readonly clocks: DailyClocks;
  /** A driver who splits his rest may not defer any of it (SOR/2005-313, s. 16). */
  readonly isDeferralBlocked: boolean;
}

/** -1: the rule doesn't apply, or nothing is missing. */
export interface DailyClocks {
  /**
   * Zero when the time is used up; -1 when the ruleset sets no daily limit of this kind.
   */
  readonly driveRemainingMs: number;
  readonly onDutyRemainingMs: number;
  readonly offDutyTakenMs: number;
  readonly nonResetTakenMs: number;
  /**
   * Unlike the clocks that use -1, this and the next one are zero on a day without a deferral.
   * Both come from the same deferral field, read on day one here and on day two there.
   */
  readonly deferredMs: number;
  readonly deferredYesterdayMs: number;
  readonly canDeferMs: number;
  /**
   * Zero means that the missing rest has to begin at once, or should have begun already.
   */
  readonly untilOffDutyMs: number;
  readonly untilTwoDayRestMs: number;
  readonly untilTwoDayDrivingMs: number;
  readonly untilDayTwoRestMs: number;
}

interface DayJudge {
  readonly rules: Rules;
  readonly line: TimeLine;
  readonly claims: readonly Claim[];
  /**
   * Reaches offDutyHours by the spread of this object in judgeDays, so it has to keep the name
   * that is expected there.
   */
  readonly countsTimeBeyondReset: boolean;
  /** By day. */
  readonly deferrals: readonly (Deferral | undefined)[];
  /** Periods in the berth that make a split rest with another. */
  readonly splitRests: readonly TimeRange[];
}

/** One for each day. Those that only serve to look back on have no violations. */
export function judgeDays(days: readonly HosDay[], judge: DayJudge): readonly JudgedDay[] {
  const { rules, line } = judge;
  const setting = rules.dailyOffDuty;
  const isRequired = setting !== undefined && isDailyOffDutyRequired.has(setting.Type);
  // A first pass settles what each day requires before any hours are counted: offDutyHours places
  // the core of a rest by the needs of the days it touches, so it asks for these by index.
  const conditions = days.map((day, index) => {
    const deferral = judge.deferrals[index];
    const isAdverse = judge.claims.some(
      ({ typeId, atMs }) => typeId === ExemptionTypeCanadaAdverseDriving && containsMs(day, atMs),
    );
    return { day, deferral, isAdverse, required: isRequired ? requiredOffDuty(rules, { deferral, isAdverse }) : [] };
  });
  // Undefined when the ruleset requires no daily time off duty; judgeDays then stops after the
  // driving and on-duty limits.
  const nonResetOf = (index: number) => conditions[index]?.required.find(({ part }) => part === 'nonReset');
  // Depends on the setting alone, not on whether it is a requirement, so the time taken is shown
  // even where nothing can be missing.
  const hours =
    setting &&
    offDutyHours(setting, line, { ...judge, days, requiredNonResetMs: (index) => nonResetOf(index)?.requiredMs ?? 0 });
  // Split rests matter here only under a ruleset that knows the deferral; otherwise there is
  // nothing to block.
  const splitRests = rules.shift.Exemptions?.[ExemptionTypeDeferOffDuty] ? judge.splitRests : [];
  return conditions.map(({ day, deferral, isAdverse, required }, index) => {
    const isDeferralBlocked = splitRests.some((half) => timeRangesOverlap(half, day));
    const limited = judgeLimits(day, judge, { isAdverse, isDayOne: deferral?.day === 'one' });
    // The state of a day without a requirement. The clocks that need one start at -1 and are
    // replaced further down.
    const clocks: DailyClocks = {
      ...limited.clocks,
      offDutyTakenMs: hours?.takenMs(day, 'total') ?? -1,
      nonResetTakenMs: hours?.takenMs(day, 'nonReset') ?? -1,
      deferredMs: deferral?.day === 'one' ? deferral.deferredMs : 0,
      deferredYesterdayMs: deferral?.day === 'two' ? deferral.deferredMs : 0,
      canDeferMs: -1,
      untilOffDutyMs: -1,
      untilTwoDayRestMs: -1,
      untilTwoDayDrivingMs: -1,
      untilDayTwoRestMs: -1,
    };
    const nonReset = nonResetOf(index);
    // Also narrows both values for the code below. Days that only serve to look back on still get
    // their clocks, but their violations are dropped.
    if (!nonReset || !hours)
      return { violations: index < DAYS_LOOKED_BACK ? [] : limited.violations, clocks, isDeferralBlocked };

    /** Until a rest that is still missing has to begin. */
    const untilMs = (missingMs: number) => (missingMs <= 0 ? -1 : Math.max(0, day.endMs - line.endMs - missingMs));
    // Keeps the order of requiredOffDuty, with the total first, which is why the two-day clock
    // reads place 0. If the day ends at hour 24, the time line at hour 14 and 3 hours are missing,
    // untilMs gives 24 - 14 - 3 = 7 hours.
    const missingMs = required.map((part) => hours.missingMs(day, part));
    const dayTwo = deferral?.day === 'two' && setting ? judgeDayTwo(day, deferral, setting, line) : undefined;
    // The rules are judged independently, so the same work may appear under several types.
    const violations = [
      ...limited.violations,
      ...required.flatMap((part) => hours.workTooLate(day, part)),
      ...hours.workBeforeShortReset(day, nonReset),
      ...(dayTwo?.violations ?? []),
    ];
    return {
      violations: index < DAYS_LOOKED_BACK ? [] : violations,
      isDeferralBlocked,
      clocks: {
        ...clocks,
        canDeferMs: isAdverse || dayTwo || isDeferralBlocked ? 0 : deferrableMs(rules, clocks.offDutyTakenMs),
        untilOffDutyMs: untilMs(Math.max(...missingMs)),
        untilTwoDayRestMs: dayTwo ? untilMs(missingMs[0] ?? 0) : -1,
        untilTwoDayDrivingMs: dayTwo?.drivingLeftMs ?? -1,
        untilDayTwoRestMs: untilMs(dayTwo?.restMissingMs ?? 0),
      },
    };
  });
}

/** Driving after the day's driving time or time on duty is used up. Exempt days have longer ones. */
function judgeLimits(
  day: HosDay,
  { rules: { shift }, line }: DayJudge,
  { isAdverse, isDayOne }: { isAdverse: boolean; isDayOne: boolean },
) {
  // An exemption that isn't used, or that the ruleset lacks, stays undefined and adds nothing
  // below.
  const exemptions = [
    isAdverse ? shift.Exemptions?.[ExemptionTypeCanadaAdverseDriving] : undefined,
    isDayOne ? shift.Exemptions?.[ExemptionTypeDeferOffDuty] : undefined,
  ];
  // Takes the larger change, not the sum: 13 hours with changes of 2 and 1 give 15. A limit of
  // zero hours or less means no limit, whatever the exemptions say.
  const limitMs = (hours: number, change: 'MaxDriveHoursChange' | 'MaxOnDutyHoursChange') => {
    const changes = exemptions.map((exemption: ExemptionSetting | undefined) => exemption?.[change] ?? 0);
    return hours > 0 ? (hours + Math.max(...changes)) * MILLISECONDS_IN_HOUR : Number.POSITIVE_INFINITY;
  };
  const driveMs = limitMs(shift.MaxDailyDrivingHours, 'MaxDriveHoursChange');
  const onDutyMs = limitMs(shift.MaxDailyOnDutyHours, 'MaxOnDutyHoursChange');
  const { driving, work, endMs } = line;
  // Turns the infinite limit into -1 and an overrun into zero. The time used runs from the start
  // of the day to the end of the time line, not of the day, so the clocks describe the day in
  // which the time line ends.
  const remainingMs = (allowedMs: number, usedMs: number) =>
    Number.isFinite(allowedMs) ? Math.max(0, allowedMs - usedMs) : -1;
  return {
    violations: [
      ...violationsAfter(AlertTypes.DAILY_DRIVING_HOURS, reachedAt(driving, day.startMs, driveMs), day, driving),
      ...violationsAfter(AlertTypes.DAILY_ON_DUTY_HOURS, reachedAt(work, day.startMs, onDutyMs), day, driving),
    ],
    clocks: {
      driveRemainingMs: remainingMs(driveMs, totalBetween(driving, day.startMs, endMs)),
      onDutyRemainingMs: remainingMs(onDutyMs, totalBetween(work, day.startMs, endMs)),
    },
  };
}

/** The whole time off duty, and its part outside the rests that end a shift. */
function requiredOffDuty(
  { dailyOffDuty }: Rules,
  { deferral, isAdverse }: { deferral: Deferral | undefined; isAdverse: boolean },
): readonly RequiredOffDuty[] {
  if (!dailyOffDuty) return [];
  // Both reductions are added up before they are applied, and the floor further down then limits
  // their sum.
  const exemptMs = isAdverse ? dailyOffDuty.AdverseWeatherExemptOffDutyHours * MILLISECONDS_IN_HOUR : 0;
  const lessMs = exemptMs + (deferral?.day === 'one' ? deferral.deferredMs : 0);
  // Day two owes what day one left out. With 10 hours in total, a reset of 8 and 2 deferred, day
  // one needs max(8, 10 - 2) = 8 hours and day two 10 + 2 = 12.
  const moreMs = deferral?.day === 'two' ? deferral.deferredMs : 0;
  // The alert tells which side of a deferral was broken; a day outside one has the plain type.
  const totalType = {
    none: AlertTypes.DAILY_OFF_DUTY_TOTAL_HOURS,
    one: AlertTypes.DAILY_OFF_DUTY_DEFERRAL_NOT_PART_MANDATORY,
    two: AlertTypes.DAILY_OFF_DUTY_DEFERRAL_TWO_DAY_OFF_DUTY,
  }[deferral?.day ?? 'none'];
  const totalMs = dailyOffDuty.RequiredTotalOffDutyHours * MILLISECONDS_IN_HOUR;
  // Neither exemption, nor both together, touches the eight hours in a row (SOR/2005-313, s. 16 and 76).
  const leastMs = dailyOffDuty.ResetBreakThresholdHours * MILLISECONDS_IN_HOUR;
  // A deferral lowers this part on day one, but what is owed on day two is added to the total
  // only.
  const nonResetMs = dailyOffDuty.RequiredNonResetOffDutyHours * MILLISECONDS_IN_HOUR;
  // The total has to stay first, as judgeDays takes the first missing time for it. The other part
  // is looked up by its name.
  return [
    { type: totalType, part: 'total', requiredMs: Math.max(leastMs, totalMs - lessMs) + moreMs },
    {
      type: AlertTypes.DAILY_OFF_DUTY_NON_RESET_HOURS,
      part: 'nonReset',
      requiredMs: Math.max(0, nonResetMs - lessMs),
    },
  ];
}

/** What the day doesn't hold yet, but never of the eight hours that a shift has to end with. */
function deferrableMs({ dailyOffDuty }: Rules, takenMs: number): number {
  if (!dailyOffDuty?.DailyOffDutyDeferralSetting) return 0;
  const { RequiredTotalOffDutyHours, ResetBreakThresholdHours, DailyOffDutyDeferralSetting } = dailyOffDuty;
  const leastMs = ResetBreakThresholdHours * MILLISECONDS_IN_HOUR;
  // Time taken below the reset counts as the whole reset. With 10 hours required and a reset of 8,
  // a driver with 5 hours taken has 2 open, with 9 he has 1, and with 11 none.
  const openMs = RequiredTotalOffDutyHours * MILLISECONDS_IN_HOUR - Math.max(takenMs, leastMs);
  // More than the ruleset's allowance can't be deferred, however much is open.
  return Math.min(Math.max(0, openMs), DailyOffDutyDeferralSetting.DeferralAllowanceHours * MILLISECONDS_IN_HOUR);
}
