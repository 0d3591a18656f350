/**
 * The driver's clocks. The engine runs about once a minute; between two runs a clock is moved by the time since the
 * last one, on the assumption that the duty status has held: a change of status starts a new run.
 */

import { createSelector } from '#core/store/selectors.ts';
import { roundWithPrecision } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import {
  selectDriverHosEldCurrentStateResultForTimeMsForCurrentDriver,
  selectDriverHosEldCurrentStateSummaryForCurrentDriver,
} from '#driver/hos/calculations/driver_hos_eld_calculations_selectors.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import type { HosCurrentStateSummary } from '#hos_engine/hos_engine_types.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { RuleIsNotActive } from '#hos_rules/rule_setting_constants.ts';

/**
 * RuleRanges is left out because the selectors below return the field they read as a number.
 */
type Clock = Exclude<keyof HosCurrentStateSummary, 'RuleRanges'>;

/**
 * How a clock runs between two calculations: the elapsed time is multiplied by the direction and
 * added, but only in the listed statuses. In any other status the clock keeps its stored value.
 */
interface Movement {
  readonly direction: -1 | 1;
  readonly statuses: readonly DutyStatusId[];
}

const { Driving, OnDuty, YardMove, OffDuty, SleeperBerth, PersonalConveyance } = DutyStatusId;
/**
 * These movements must stand above the selectors: selectRunningClock is hoisted, but it is called
 * while the module loads and takes its movement apart at once.
 */
const downWhileDriving: Movement = { direction: -1, statuses: [Driving] };
const downWhileWorking: Movement = { direction: -1, statuses: [Driving, OnDuty, YardMove] };
/**
 * Narrower than the next one: a clock with this movement stands still in the sleeper berth and
 * during personal conveyance.
 */
const upWhileOffDuty: Movement = { direction: 1, statuses: [OffDuty] };
const upWhileResting: Movement = { direction: 1, statuses: [OffDuty, SleeperBerth, PersonalConveyance] };

/**
 * The milliseconds by which the running clocks are moved: a run at 12:00:00 read at 12:01:30 gives
 * 90,000. It is 0 when there has been no run, and also when the present time lies before that of
 * the run, so that no clock moves backwards.
 */
export const selectDriverHosTimeSinceLastEldCalculationMs = createSelector(
  'selectDriverHosTimeSinceLastEldCalculationMs',
  selectGlobalNowMsWithSecondsPrecision,
  selectDriverHosEldCurrentStateResultForTimeMsForCurrentDriver,
  (nowMs, resultMs) => (resultMs ? Math.max(nowMs - resultMs, 0) : 0),
);

export const selectDriverHosSummaryTimeUntilBreakMs = selectRunningClock(
  'selectDriverHosSummaryTimeUntilBreakMs',
  'TimeUntilBreakMs',
  downWhileDriving,
  undefined,
);

export const selectDriverHosSummaryDriveTimeRemainingMs = selectRunningClock(
  'selectDriverHosSummaryDriveTimeRemainingMs',
  'DriveRemainingMs',
  downWhileDriving,
  undefined,
);

/**
 * Unlike the drive clocks, this one also runs down while the driver is on duty without driving or
 * moves in the yard.
 */
export const selectDriverHosSummaryShiftTimeRemainingMs = selectRunningClock(
  'selectDriverHosSummaryShiftTimeRemainingMs',
  'ShiftRemainingMs',
  downWhileWorking,
  undefined,
);

export const selectDriverHosSummaryCycleTimeRemainingMs = selectRunningClock(
  'selectDriverHosSummaryCycleTimeRemainingMs',
  'CycleRemainingMs',
  downWhileWorking,
  undefined,
);

/**
 * Reads 0 before the first run, where the drive, shift and cycle clocks above read undefined; a
 * caller can't tell that 0 from time that is used up.
 */
export const selectDriverHosSummaryOnDutyTimeRemainingMs = selectRunningClock(
  'selectDriverHosSummaryOnDutyTimeRemainingMs',
  'OnDutyRemainingMs',
  downWhileWorking,
  0,
);

export const selectDriverHosSummaryDailyOnDutyTimeRemainingMs = selectRunningClock(
  'selectDriverHosSummaryDailyOnDutyTimeRemainingMs',
  'DailyOnDutyRemainingMs',
  downWhileWorking,
  0,
);

export const selectDriverHosSummaryDailyDriveTimeRemainingMs = selectRunningClock(
  'selectDriverHosSummaryDailyDriveTimeRemainingMs',
  'DailyDriveRemainingMs',
  downWhileDriving,
  0,
);

/**
 * The only clock here that grows in the off duty status alone; the two after it count the sleeper
 * berth and personal conveyance as well.
 */
export const selectDriverHosSummaryCurrentConsecutiveRestTakenMs = selectRunningClock(
  'selectDriverHosSummaryCurrentConsecutiveRestTakenMs',
  'CurrentConsecutiveRestMs',
  upWhileOffDuty,
  undefined,
);

export const selectDriverHosSummaryCurrentCycleConsecutiveRestTakenMs = selectRunningClock(
  'selectDriverHosSummaryCurrentCycleConsecutiveRestTakenMs',
  'CycleConsecutiveRestMs',
  upWhileResting,
  undefined,
);

/**
 * Reads the same field as selectDriverHosSummaryShiftConsecutiveRestMs, but adds the time since
 * the last run, so the two differ while the driver rests.
 */
export const selectDriverHosSummaryCurrentShiftConsecutiveRestTakenMs = selectRunningClock(
  'selectDriverHosSummaryCurrentShiftConsecutiveRestTakenMs',
  'ShiftConsecutiveRestMs',
  upWhileResting,
  undefined,
);

/** Like the next one, this is the time off duty that was taken today, whatever its name says. */
export const selectDriverHosSummaryDailyNonResetOffDutyTimeRemainingMs = selectRunningClock(
  'selectDriverHosSummaryDailyNonResetOffDutyTimeRemainingMs',
  'DailyNonResetOffDutyRemainingMs',
  upWhileResting,
  0,
);

export const selectDriverHosSummaryDailyOffDutyTimeRemainingMs = selectRunningClock(
  'selectDriverHosSummaryDailyOffDutyTimeRemainingMs',
  'DailyOffDutyRemainingMs',
  upWhileResting,
  0,
);

export const selectDriverHosSummaryMaxTimeUntilBreakMs = selectStandingClock(
  'selectDriverHosSummaryMaxTimeUntilBreakMs',
  'MaxTimeUntilBreakMs',
  0,
);

/**
 * The rest as the last run stored it. It changes only with a new summary, whatever the duty status
 * and the time.
 */
export const selectDriverHosSummaryShiftConsecutiveRestMs = selectStandingClock(
  'selectDriverHosSummaryShiftConsecutiveRestMs',
  'ShiftConsecutiveRestMs',
  undefined,
);

export const selectDriverHosSummaryCurrentConsecutiveOffDutyTakenMs = selectStandingClock(
  'selectDriverHosSummaryCurrentConsecutiveOffDutyTakenMs',
  'CurrentConsecutiveOffDutyTakenMs',
  0,
);

export const selectDriverHosSummaryTimeRemainingMsUntilCycleMandatoryConsecutiveRest = selectStandingClock(
  'selectDriverHosSummaryTimeRemainingMsUntilCycleMandatoryConsecutiveRest',
  'TimeRemainingMsUntilCycleMandatoryConsecutiveRest',
  undefined,
);

/**
 * Takes the time left until the mandatory rest of cycle 2, not the time left in a cycle, which
 * comes from CycleRemainingMs.
 */
export const selectDriverHosSummaryCycleTwoTimeRemainingMs = selectStandingClock(
  'selectDriverHosSummaryCycleTwoTimeRemainingMs',
  'TimeRemainingMsUntilCycle2MandatoryConsecutiveRest',
  undefined,
);

export const selectDriverHosSummaryDailyRemainingUntilStartOfOffDutyRemainingMs = selectStandingClock(
  'selectDriverHosSummaryDailyRemainingUntilStartOfOffDutyRemainingMs',
  'DailyRemainingUntilStartOfOffDutyRemainingMs',
  undefined,
);

export const selectDriverHosSummaryTwoDayRestTimeRemainingMs = selectStandingClock(
  'selectDriverHosSummaryTwoDayRestTimeRemainingMs',
  'DailyRemainingBeforeMinRestWithinLastTwoDaysMs',
  undefined,
);

export const selectDriverHosSummaryTwoDayDriveTimeRemainingMs = selectStandingClock(
  'selectDriverHosSummaryTwoDayDriveTimeRemainingMs',
  'DailyRemainingBeforeMaxDriveWithinLastTwoDaysMs',
  undefined,
);

export const selectDriverHosSummaryDayTwoConsecutiveRestTimeRemainingMs = selectStandingClock(
  'selectDriverHosSummaryDayTwoConsecutiveRestTimeRemainingMs',
  'DailyRemainingBeforeMinConsecutiveDayTwoRestMs',
  undefined,
);

/**
 * Before the first run this reads as a rule that doesn't apply, not as 0. Once there is a summary,
 * a missing field does give 0, meaning that nothing can be put off.
 */
export const selectDriverHosSummaryMaxTimeAvailableToDefer = selectStandingClock(
  'selectDriverHosSummaryMaxTimeAvailableToDefer',
  'DailyMaxTimeAvailableToDefer',
  RuleIsNotActive,
);

export const selectDriverHosSummaryDeferredTimeYesterdayMs = selectStandingClock(
  'selectDriverHosSummaryDeferredTimeYesterdayMs',
  'DailyOffDutyTimeDeferredPreviousDayMs',
  0,
);

export const selectDriverHosSummaryDeferredTimeMs = selectStandingClock(
  'selectDriverHosSummaryDeferredTimeMs',
  'DailyOffDutyTimeDeferredMs',
  0,
);

/** What today's time off duty grows by: yesterday's debt, less what is put off until tomorrow. */
export const selectDriverHosSummaryNetDeferredTimeMs = createSelector(
  'selectDriverHosSummaryNetDeferredTimeMs',
  selectDriverHosSummaryDeferredTimeYesterdayMs,
  selectDriverHosSummaryDeferredTimeMs,
  (yesterdayMs, todayMs) => yesterdayMs - todayMs,
);

/**
 * Negative when more is put off today than was put off yesterday: 0 less 5,400,000 ms gives -1.5
 * hours.
 */
export const selectDriverHosSummaryNetDeferredTimeHours = createSelector(
  'selectDriverHosSummaryNetDeferredTimeHours',
  selectDriverHosSummaryNetDeferredTimeMs,
  (deferredMs) => roundWithPrecision(deferredMs / MILLISECONDS_IN_HOUR, 1),
);

/**
 * Reads a field just as the last run left it. The fallback is used only when there is no summary
 * at all; an absent field in an existing summary gives 0. The type parameter carries the fallback
 * into the result, so callers that pass 0 get a plain number and needn't check for undefined.
 * Negative values pass through, RuleIsNotActive among them.
 */
function selectStandingClock<Absent extends number | undefined>(name: string, clock: Clock, withoutSummary: Absent) {
  return createSelector(name, selectDriverHosEldCurrentStateSummaryForCurrentDriver, (summary): number | Absent =>
    summary ? (summary[clock] ?? 0) : withoutSummary,
  );
}

/**
 * Reads a field of the last summary and carries it forward to the present second. It depends on
 * the status and the elapsed time too, so its value can change while the summary stays the same.
 */
function selectRunningClock<Absent extends number | undefined>(
  name: string,
  clock: Clock,
  { direction, statuses }: Movement,
  withoutSummary: Absent,
) {
  return createSelector(
    name,
    selectDriverHosEldCurrentStateSummaryForCurrentDriver,
    selectDriverHosCurrentDutyStatusId,
    selectDriverHosTimeSinceLastEldCalculationMs,
    (summary, status, elapsedMs): number | Absent => {
      if (!summary) return withoutSummary;
      const storedMs = summary[clock] ?? 0;
      // Must come before the arithmetic: the marker is negative, so the lower bound of 0 would
      // turn a rule that doesn't apply into a clock that has run out.
      if (storedMs === RuleIsNotActive) return storedMs;
      // With 600,000 ms stored and 90,000 elapsed, a downward clock gives 510,000 in a listed
      // status and 600,000 in any other. The bound of 0 holds for both cases, so a negative stored
      // value also reads as 0.
      return Math.max(statuses.includes(status) ? storedMs + direction * elapsedMs : storedMs, 0);
    },
  );
}
