/**
 * The Canadian rules about a single day: how much a driver may drive and work (SOR/2005-313, s. 12), how much of it he
 * must be off duty (s. 14), and how some of that moves to the next day (s. 16).
 */
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time_constants.ts';
import type { AlertType } from '#driver/hos/rules/alert_constants.ts';
import { AlertTypes } from '#driver/hos/rules/alert_constants.ts';
import type { DailyOffDutySetting } from '#driver/hos/rules/daily_off_duty_constants.ts';
import { ExemptionTypeCanadaAdverseDriving, ExemptionTypeDeferOffDuty } from '#driver/hos/rules/exemption_constants.ts';
import type { Claim } from '#hos_engine/exemptions.ts';
import type { HosDay } from '#hos_engine/hos_days.ts';
import { DAYS_LOOKED_BACK } from '#hos_engine/hos_days.ts';
import { isDailyOffDutyRequired } from '#hos_engine/regulation_constants.ts';
import type { Rules } from '#hos_engine/rules_in_force.ts';
import type { Range, Rest, TimeLine } from '#hos_engine/time_line.ts';
import { countWhile, reachedAt, totalBetween } from '#hos_engine/time_line.ts';
import type { Violation } from '#hos_engine/violation.ts';
import { violationsAfter } from '#hos_engine/violation.ts';

/** Of today. -1: the rule doesn't apply. */
export interface DailyClocks {
  readonly driveRemainingMs: number;
  readonly onDutyRemainingMs: number;
  readonly offDutyTakenMs: number;
  readonly nonResetTakenMs: number;
  readonly deferredMs: number;
  readonly deferredYesterdayMs: number;
  readonly canDeferMs: number;
  readonly untilOffDutyMs: number;
  readonly untilTwoDayRestMs: number;
  readonly untilTwoDayDrivingMs: number;
  readonly untilDayTwoRestMs: number;
}

export interface JudgedDays {
  readonly violations: readonly Violation[];
  readonly today: DailyClocks;
  /** How much off-duty time the driver can still defer on the day with this place in the list. */
  canDeferMs(dayIndex: number): number;
}

/** What holds for one day. */
interface Day extends Range {
  readonly index: number;
  /** Up to the end of the time line. */
  readonly judgedUntilMs: number;
  readonly driveLimitMs: number;
  readonly onDutyLimitMs: number;
  readonly hasAdverseConditions: boolean;
  readonly deferral: Deferral | undefined;
  readonly required: readonly RequiredRest[];
}

/** Day one has less off duty than a day asks for, day two makes up for it. */
type Deferral = { readonly day: 'one' | 'two'; readonly deferredMs: number };

interface RequiredRest {
  readonly type: AlertType;
  readonly requiredMs: number;
  readonly takenIn: (rest: Rest, day: Range, counting: RestCounting) => number;
}

interface RestCounting {
  /** A running rest counts from its first minute: what is still missing can be taken by going on with it. */
  readonly isRunningCounted: boolean;
}

export function judgeDays(
  rules: Rules,
  line: TimeLine,
  {
    days,
    claims,
    todayIndex,
    countsTimeBeyondReset,
  }: {
    days: readonly HosDay[];
    claims: readonly Claim[];
    todayIndex: number;
    /** Of a rest that ends a shift, what comes after its first hours counts as outside it. */
    countsTimeBeyondReset: boolean;
  },
): JudgedDays {
  const { shift, dailyOffDuty } = rules;
  const isRequired = dailyOffDuty !== undefined && isDailyOffDutyRequired.has(dailyOffDuty.Type);
  const deferring = isRequired ? dailyOffDuty.DailyOffDutyDeferralSetting : null;
  const offDuty = dailyOffDuty && offDutyCounting(dailyOffDuty, line, countsTimeBeyondReset);
  const allowanceMs = (deferring?.DeferralAllowanceHours ?? 0) * MILLISECONDS_IN_HOUR;
  const fullRestMs = (dailyOffDuty?.RequiredTotalOffDutyHours ?? 0) * MILLISECONDS_IN_HOUR;
  const resetMs = (dailyOffDuty?.ResetBreakThresholdHours ?? 0) * MILLISECONDS_IN_HOUR;

  const restsIn = (day: Range) => {
    const from = countWhile(line.rests, (rest) => rest.endMs <= day.startMs);
    return line.rests.slice(
      from,
      countWhile(line.rests, (rest) => rest.startMs < day.endMs),
    );
  };
  const taken = (day: Range, takenIn: RequiredRest['takenIn'], isRunningCounted = false) =>
    restsIn(day).reduce((sumMs, rest) => sumMs + takenIn(rest, day, { isRunningCounted }), 0);

  const known: Day[] = [];
  days.forEach(({ startMs, endMs, chart }, index) => {
    const before = known.at(-1);
    const deferral = deferring ? deferralOn() : undefined;
    const hasAdverseConditions = claims.some(
      ({ typeId, atMs }) => typeId === ExemptionTypeCanadaAdverseDriving && atMs >= startMs && atMs < endMs,
    );
    const exemptions = [
      hasAdverseConditions ? shift.Exemptions?.[ExemptionTypeCanadaAdverseDriving] : undefined,
      deferral?.day === 'one' ? shift.Exemptions?.[ExemptionTypeDeferOffDuty] : undefined,
    ];
    const longerBy = (hours: readonly (number | undefined)[]) => Math.max(0, ...hours.map((hour) => hour ?? 0));
    known.push({
      startMs,
      endMs,
      index,
      judgedUntilMs: Math.min(endMs, line.endMs),
      driveLimitMs: dailyLimit(shift.MaxDailyDrivingHours, longerBy(exemptions.map((row) => row?.MaxDriveHoursChange))),
      onDutyLimitMs: dailyLimit(
        shift.MaxDailyOnDutyHours,
        longerBy(exemptions.map((row) => row?.MaxOnDutyHoursChange)),
      ),
      hasAdverseConditions,
      deferral,
      required: isRequired && offDuty ? requiredRests(dailyOffDuty, offDuty, { deferral, hasAdverseConditions }) : [],
    });

    function deferralOn(): Deferral | undefined {
      if (before?.deferral?.day === 'one' && offDuty) {
        // What was really missing once day one is over.
        const missingMs = fullRestMs - taken(before, offDuty.total);
        return { day: 'two', deferredMs: clamp(missingMs, before.deferral.deferredMs) };
      }
      if (!chart?.DeferOffDutyEnabled) return undefined;
      return { day: 'one', deferredMs: Math.min(chart.DeferOffDutyMs ?? allowanceMs, allowanceMs) };
    }
  });

  /** Work after the moment from which the rest still missing no longer fits into the day. */
  function workTooLate(day: Day, { type, requiredMs, takenIn }: RequiredRest): readonly Violation[] {
    const violations: Violation[] = [];
    let takenMs = 0;
    let fromMs = day.startMs;
    const judgeUntil = (endMs: number) => {
      const tooLateMs = day.endMs - requiredMs + takenMs;
      violations.push(...violationsAfter(type, tooLateMs, { startMs: fromMs, endMs }, line.work));
    };
    for (const rest of restsIn(day)) {
      judgeUntil(Math.min(rest.startMs, day.judgedUntilMs));
      takenMs += takenIn(rest, day, { isRunningCounted: true });
      fromMs = Math.max(fromMs, rest.endMs);
    }
    judgeUntil(day.judgedUntilMs);
    return violations;
  }

  /** The one rest that day two needs: a usual one and the time deferred. */
  const dayTwoRestMs = ({ deferral }: Day) => resetMs + (deferral?.deferredMs ?? 0);
  const hasDayTwoRest = (day: Day) =>
    restsIn(day).some((rest) => Math.min(rest.endMs, day.endMs) - rest.startMs >= dayTwoRestMs(day));
  const twoDayDrivingMs = (deferring?.TwoDayMaxDrivingHours ?? 0) * MILLISECONDS_IN_HOUR;

  function violationsOn(day: Day): readonly Violation[] {
    const judged = { startMs: day.startMs, endMs: day.judgedUntilMs };
    const { driving, work } = line;
    const after = (type: AlertType, limitUsedUpMs: number, forbidden = driving) =>
      violationsAfter(type, limitUsedUpMs, judged, forbidden);
    const violations = [
      ...after(AlertTypes.DAILY_DRIVING_HOURS, reachedAt(driving, day.startMs, day.driveLimitMs)),
      ...after(AlertTypes.DAILY_ON_DUTY_HOURS, reachedAt(work, day.startMs, day.onDutyLimitMs)),
      ...day.required.flatMap((required) => workTooLate(day, required)),
    ];
    const dayOne = known[day.index - 1];
    if (day.deferral?.day !== 'two' || !dayOne) return violations;
    const { DAILY_OFF_DUTY_DEFERRAL_ADD_TO_DAY2_CONSECUTIVE, DAILY_OFF_DUTY_DEFERRAL_TWO_DAY_DRIVING_LIMIT } =
      AlertTypes;
    if (!hasDayTwoRest(day)) {
      violations.push(...after(DAILY_OFF_DUTY_DEFERRAL_ADD_TO_DAY2_CONSECUTIVE, day.endMs - dayTwoRestMs(day), work));
    }
    const drivenUpMs = reachedAt(driving, dayOne.startMs, twoDayDrivingMs);
    return [...violations, ...after(DAILY_OFF_DUTY_DEFERRAL_TWO_DAY_DRIVING_LIMIT, drivenUpMs)];
  }

  function canDeferMs(dayIndex: number): number {
    const day = known[dayIndex];
    if (!day || !deferring || !offDuty || day.hasAdverseConditions || day.deferral?.day === 'two') return 0;
    return clamp(fullRestMs - Math.max(taken(day, offDuty.total), resetMs), allowanceMs);
  }

  function clocksOf(day: Day): DailyClocks {
    const leftMs = day.endMs - line.endMs;
    /** Until a rest that is still missing must begin; -1: nothing is missing. */
    const untilRest = (missingMs: number) => (missingMs <= 0 ? -1 : Math.max(0, leftMs - missingMs));
    const missing = ({ requiredMs, takenIn }: RequiredRest) => requiredMs - taken(day, takenIn, true);
    const remaining = (limitMs: number, usedMs: number) =>
      Number.isFinite(limitMs) ? Math.max(0, limitMs - usedMs) : -1;
    const dayOne = day.deferral?.day === 'two' ? known[day.index - 1] : undefined;
    const runningMs = line.runningRest ? line.endMs - line.runningRest.startMs : 0;
    const ofTwoDays = day.required.filter(({ type }) => type === AlertTypes.DAILY_OFF_DUTY_DEFERRAL_TWO_DAY_OFF_DUTY);
    return {
      driveRemainingMs: remaining(day.driveLimitMs, totalBetween(line.driving, day.startMs, line.endMs)),
      onDutyRemainingMs: remaining(day.onDutyLimitMs, totalBetween(line.work, day.startMs, line.endMs)),
      offDutyTakenMs: offDuty ? taken(day, offDuty.total) : -1,
      nonResetTakenMs: offDuty ? taken(day, offDuty.nonReset) : -1,
      deferredMs: day.deferral?.day === 'one' ? day.deferral.deferredMs : 0,
      deferredYesterdayMs: day.deferral?.day === 'two' ? day.deferral.deferredMs : 0,
      canDeferMs: deferring ? canDeferMs(day.index) : -1,
      untilOffDutyMs: untilRest(Math.max(0, ...day.required.map(missing))),
      untilTwoDayRestMs: untilRest(Math.max(0, ...ofTwoDays.map(missing))),
      untilTwoDayDrivingMs: dayOne
        ? Math.max(0, twoDayDrivingMs - totalBetween(line.driving, dayOne.startMs, line.endMs))
        : -1,
      untilDayTwoRestMs: dayOne && !hasDayTwoRest(day) ? untilRest(dayTwoRestMs(day) - runningMs) : -1,
    };
  }

  const today = known[todayIndex];
  if (!today) throw new Error('The calculation has no day for its own instant.');
  return { violations: known.slice(DAYS_LOOKED_BACK).flatMap(violationsOn), today: clocksOf(today), canDeferMs };
}

type OffDutyCounting = Record<'total' | 'nonReset', RequiredRest['takenIn']>;

/** How much of a rest counts in a day. The 30 minutes it must last need not all lie in the day. */
function offDutyCounting(
  setting: DailyOffDutySetting,
  line: TimeLine,
  countsTimeBeyondReset: boolean,
): OffDutyCounting {
  const resetMs = setting.ResetBreakThresholdHours * MILLISECONDS_IN_HOUR;
  const inDay = ({ startMs, endMs }: Range, day: Range) =>
    Math.max(0, Math.min(endMs, day.endMs) - Math.max(startMs, day.startMs));
  const counts = (rest: Rest, { isRunningCounted }: RestCounting) =>
    rest.endMs - rest.startMs >= setting.QualifyingThresholdMinutes * MILLISECONDS_IN_MINUTE ||
    (isRunningCounted && rest === line.runningRest);
  return {
    total: (rest, day, counting) => (counts(rest, counting) ? inDay(rest, day) : 0),
    nonReset(rest, day, counting) {
      if (!counts(rest, counting)) return 0;
      if (rest.endMs - rest.startMs < resetMs) return inDay(rest, day);
      return countsTimeBeyondReset ? inDay({ startMs: rest.startMs + resetMs, endMs: rest.endMs }, day) : 0;
    },
  };
}

function requiredRests(
  setting: DailyOffDutySetting,
  { total, nonReset }: OffDutyCounting,
  { deferral, hasAdverseConditions }: Pick<Day, 'deferral' | 'hasAdverseConditions'>,
): readonly RequiredRest[] {
  const lessMs =
    (hasAdverseConditions ? setting.AdverseWeatherExemptOffDutyHours * MILLISECONDS_IN_HOUR : 0) +
    (deferral?.day === 'one' ? deferral.deferredMs : 0);
  const moreMs = deferral?.day === 'two' ? deferral.deferredMs : 0;
  const totalType = {
    none: AlertTypes.DAILY_OFF_DUTY_TOTAL_HOURS,
    one: AlertTypes.DAILY_OFF_DUTY_DEFERRAL_NOT_PART_MANDATORY,
    two: AlertTypes.DAILY_OFF_DUTY_DEFERRAL_TWO_DAY_OFF_DUTY,
  }[deferral?.day ?? 'none'];
  return [
    {
      type: totalType,
      requiredMs: setting.RequiredTotalOffDutyHours * MILLISECONDS_IN_HOUR - lessMs + moreMs,
      takenIn: total,
    },
    {
      type: AlertTypes.DAILY_OFF_DUTY_NON_RESET_HOURS,
      requiredMs: Math.max(0, setting.RequiredNonResetOffDutyHours * MILLISECONDS_IN_HOUR - lessMs),
      takenIn: nonReset,
    },
  ];
}

/** 0 hours mean that there is no limit. */
function dailyLimit(hours: number, moreHours: number): number {
  return hours > 0 ? (hours + moreHours) * MILLISECONDS_IN_HOUR : Number.POSITIVE_INFINITY;
}

function clamp(ms: number, maxMs: number): number {
  return Math.min(Math.max(0, ms), maxMs);
}
