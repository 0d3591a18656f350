/*
 * Checks how the driver's clocks move between two runs of the engine. A calculated state is built
 * and then read again at another time, so what differs between the two readings comes from the
 * selectors and not from a new run. Further cases cover the limits of a clock, the values read
 * before a first run and the rounding of deferred time.
 */
import { expect, test } from 'vitest';
import {
  selectDriverHosSummaryCurrentConsecutiveRestTakenMs,
  selectDriverHosSummaryCurrentCycleConsecutiveRestTakenMs,
  selectDriverHosSummaryCurrentShiftConsecutiveRestTakenMs,
  selectDriverHosSummaryCycleTimeRemainingMs,
  selectDriverHosSummaryDailyDriveTimeRemainingMs,
  selectDriverHosSummaryDailyNonResetOffDutyTimeRemainingMs,
  selectDriverHosSummaryDailyOffDutyTimeRemainingMs,
  selectDriverHosSummaryDailyOnDutyTimeRemainingMs,
  selectDriverHosSummaryDriveTimeRemainingMs,
  selectDriverHosSummaryMaxTimeAvailableToDefer,
  selectDriverHosSummaryNetDeferredTimeHours,
  selectDriverHosSummaryOnDutyTimeRemainingMs,
  selectDriverHosSummaryShiftTimeRemainingMs,
  selectDriverHosSummaryTimeUntilBreakMs,
} from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import { atTime, inCanada, makeCalculatedState, makeHoursState } from '#test/driver/driver_hours_state.ts';

/**
 * The entries stand in the order in which the expected strings name them, because Object.entries
 * keeps that order; moving one changes what the tests must expect.
 */
const clocks = {
  break: selectDriverHosSummaryTimeUntilBreakMs,
  drive: selectDriverHosSummaryDriveTimeRemainingMs,
  dailyDrive: selectDriverHosSummaryDailyDriveTimeRemainingMs,
  shift: selectDriverHosSummaryShiftTimeRemainingMs,
  cycle: selectDriverHosSummaryCycleTimeRemainingMs,
  onDuty: selectDriverHosSummaryOnDutyTimeRemainingMs,
  dailyOnDuty: selectDriverHosSummaryDailyOnDutyTimeRemainingMs,
  rest: selectDriverHosSummaryCurrentConsecutiveRestTakenMs,
  shiftRest: selectDriverHosSummaryCurrentShiftConsecutiveRestTakenMs,
  cycleRest: selectDriverHosSummaryCurrentCycleConsecutiveRestTakenMs,
  offDuty: selectDriverHosSummaryDailyOffDutyTimeRemainingMs,
  nonReset: selectDriverHosSummaryDailyNonResetOffDutyTimeRemainingMs,
};

const working = '-shift -cycle -onDuty -dailyOnDuty';
const resting = '+shiftRest +cycleRest +offDuty +nonReset';

test.each([
  ['D', `-break -drive -dailyDrive ${working}`],
  ['ON', working],
  ['YM', working],
  ['OFF', `+rest ${resting}`],
  ['SB', resting],
  ['PC', resting],
])('in %s, between two runs, move: %s', (status, expected) => {
  const state = makeCalculatedState({ ...inCanada(), log: `ON 08:00, ${status} 09:00` }, { TimeUntilBreakMs: 600_000 });
  const later = atTime(state, '12:01:30');
  const moved = Object.entries(clocks).flatMap(([name, select]) => {
    // A clock that moves by anything but 90 seconds appears with its number, so a drive clock that
    // lost one minute would read "-60drive".
    const seconds = ((select(later) ?? 0) - (select(state) ?? 0)) / 1000;
    return seconds === 0 ? [] : [`${seconds === 90 ? '+' : seconds === -90 ? '-' : seconds}${name}`];
  });
  expect(moved.join(' ')).toBe(expected);
});

// The run is at 12:00, so by 12:02 two minutes of driving would take 60,000 ms down to -60,000,
// which is held at 0. The -1 marks a rule that doesn't apply and comes back as it is.
test.each([
  ['stops at zero', 60_000, '12:02', 0],
  ['never moves where its rule does not apply', -1, '12:02', -1],
  ['stands while the time is before that of its run', 60_000, '11:00', 60_000],
])('a clock %s', (_, DriveRemainingMs, time, expected) => {
  expect(clocks.drive(atTime(makeCalculatedState({ log: 'D 08:00' }, { DriveRemainingMs }), time))).toBe(expected);
});

test('before the first run', () => {
  const selectors = [
    clocks.drive,
    clocks.rest,
    clocks.onDuty,
    clocks.offDuty,
    selectDriverHosSummaryMaxTimeAvailableToDefer,
  ];
  expect(selectors.map((select) => select(makeHoursState()))).toEqual([undefined, undefined, 0, 0, -1]);
});

// 4,500,000 less 9,000,000 ms is -1.25 hours, and the half is expected to round up, to -1.2 and
// not -1.3.
test('the time off duty that was put off counts in tenths of an hour', () => {
  const deferred = { DailyOffDutyTimeDeferredPreviousDayMs: 4_500_000, DailyOffDutyTimeDeferredMs: 9_000_000 };
  expect(selectDriverHosSummaryNetDeferredTimeHours(makeCalculatedState({}, deferred))).toBe(-1.2);
});
