/*
 * Checks the dials from a written duty log through to what the driver sees: times, fill, colors,
 * which dials appear and how large they are. Most tests build a root state from a log such as 'D
 * 08:00', run the calculation and read the selectors; some replace single results of the summary
 * to reach cases that a log would make clumsy. A fake phone supplies the window size and is put
 * back after each test. The last tests cover the countdowns of a rest.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { CivilDate } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { DialsCanadaSouth } from '#driver/hos/dials/dial_constants.ts';
import {
  selectDriverDialsInfo,
  selectDriverHosDrivingDialsMap,
  selectDriverHosGaugeInfos,
} from '#driver/hos/dials/driver_hos_dials_selectors.ts';
import {
  selectDriverRestModeResetDriveDialInfo,
  selectDriverRestModeResetShiftCycleCardsInfo,
} from '#driver/hos/dials/rest_mode_selectors.ts';
import { mockHosChart } from '#driver/hos/mocks/mock_hos_charts.ts';
import type { HosCurrentStateSummary } from '#hos_engine/hos_engine_types.ts';
import { RESTBREAK_MODIFIERS } from '#hos_rules/rest_break_constants.ts';
import type { HoursOptions } from '#test/driver/driver_hours_state.ts';
import { atTime, inCanada, makeCalculatedState, makeHoursState, usRuleset } from '#test/driver/driver_hours_state.ts';

const HOUR = MILLISECONDS_IN_HOUR;
let phone: FakePhone;

// A fresh phone of known size for each test, since the size of the dials depends on the screen and
// one test reports other sizes.
beforeEach(() => {
  phone = installFakePhone();
  phone.window.report({ width: 400, height: 800 });
});
afterEach(() => phone.restore());

/** "drive 7:00 64% warning", for each dial that is shown. */
function read(state: RootState): readonly string[] {
  // Dials without info are dropped, so an expected list also proves which dials are absent. The
  // primary color is left out of the text; any other color is spelled out.
  return selectDriverHosGaugeInfos(state).flatMap((info) =>
    info
      ? [`${info.type} ${info.progressLabel} ${info.fillPercent}%${info.color === 'primary' ? '' : ` ${info.color}`}`]
      : [],
  );
}

const noBreak = [usRuleset({ restbreak: 3, restbreakModifiers: [RESTBREAK_MODIFIERS.NONE] })];
const utilityDay = mockHosChart(new CivilDate(2024, 6, 3), 'UTC', 0, { utilityExemptionEnabled: true });

// The rows can be checked by hand, with now at 12:00 unless given. In the first, 4 hours of
// driving leave 7:00 of 11, and 4:30 on duty leave 9:30 of 14. In the third, 8:31 driven would
// leave 2:29, but the shift has 0:29 left and caps it; with independent clocks the 6:00 stay
// although the shift is over. Together the second and third rows fix the edge of the warning: 0:30
// is calm, 0:29 is not.
test.each<[string, HoursOptions, string[]]>([
  [
    'a morning of driving',
    { log: 'ON 07:30, D 08:00' },
    ['break 4:00 50%', 'drive 7:00 64%', 'shift 9:30 68%', 'cycle 65:30 94%'],
  ],
  [
    'half an hour is no warning yet',
    { log: 'D 04:30' },
    ['break 0:30 6%', 'drive 3:30 32%', 'shift 6:30 46%', 'cycle 62:30 89%'],
  ],
  [
    'the end of the shift ends the driving',
    { log: 'ON 00:00, D 05:00', now: '13:31' },
    ['break 0:00 0% danger', 'drive 0:29 4% warning', 'shift 0:29 3% warning', 'cycle 56:29 81%'],
  ],
  [
    'unless the clocks are independent',
    { log: 'ON 00:00, D 09:00', now: '14:00', features: { hasIndependentDriveShiftClocks: true } },
    ['break 3:00 38%', 'drive 6:00 55%', 'shift 0:00 0% danger', 'cycle 56:00 80%'],
  ],
  [
    'rules without a break',
    { log: 'D 11:00', rulesets: noBreak },
    ['break 0:00 100% inactive', 'drive 10:00 91%', 'shift 13:00 93%', 'cycle 69:00 99%'],
  ],
  [
    'the north of Canada',
    { ...inCanada('north'), log: 'D 06:00, OFF 10:00' },
    ['canadaDrive 11:00 73%', 'canadaOnDuty 14:00 78%', 'shift 14:00 70%', 'canadaNorthShiftReset 6:00 75%'],
  ],
])('the dials: %s', (_, options, expected) => {
  expect(read(makeCalculatedState(options))).toEqual(expected);
});

test('no dial warns on a day of utility work, and none but that of driving has a time before the first run', () => {
  // Driving at 0 and a shift with 1 ms left would both color their dials on an ordinary day, so
  // the exemption alone keeps them calm.
  const state = makeCalculatedState(
    { log: 'D 00:00', hosCharts: [utilityDay] },
    { DriveRemainingMs: 0, ShiftRemainingMs: 1 },
  );
  expect(read(state).join()).not.toMatch(/warning|danger/);
  // Before any calculation the summary has no times. Driving falls back to 0 and still gets a
  // dial; the others are left out.
  expect(read(makeHoursState())).toEqual(['drive 0:00 0%']);
});

// `toBe` compares identity, so an equal copy within the same minute would fail. Driving since
// 08:05 leaves 7:03:59 of 11 hours at 12:01:01, which is expected as 7:03.
test('a dial is a new record only when it shows something else', () => {
  const state = makeCalculatedState({ log: 'D 08:05', now: '12:00:10' });
  const dials = selectDriverHosDrivingDialsMap(state);
  expect(selectDriverHosDrivingDialsMap(atTime(state, '12:00:59'))).toBe(dials);
  expect(selectDriverHosDrivingDialsMap(atTime(state, '12:01:01')).drive?.progressLabel).toBe('7:03');
});

// The hours in the rows are rest already taken, the daily one out of 10 and the other out of 2. At
// 19:40 the 4 hours owed leave 20 minutes to spare before midnight, hence the warning, while the 2
// hours are complete and stay calm. At 22:30 neither the 4 nor the 2 hours owed fit into the 1:30
// left.
describe('the time off duty of a Canadian day', () => {
  test.each([
    ['rested long ago, late in the day', '23:50', 10 * HOUR, 2 * HOUR, 'primary primary'],
    ['four hours owed, five left', '19:00', 6 * HOUR, 2 * HOUR, 'primary primary'],
    ['twenty minutes to spare', '19:40', 6 * HOUR, 2 * HOUR, 'primary warning'],
    ['it no longer fits', '22:30', 6 * HOUR, 0, 'danger danger'],
  ])('%s', (_, now, DailyOffDutyRemainingMs, DailyNonResetOffDutyRemainingMs, colors) => {
    const state = makeCalculatedState(
      { ...inCanada(), log: 'ON 18:00', now },
      { DailyOffDutyRemainingMs, DailyNonResetOffDutyRemainingMs },
    );
    const { canadaNonResetOffDuty, canadaDailyOffDuty } = selectDriverHosDrivingDialsMap(state);
    expect(`${canadaNonResetOffDuty?.color} ${canadaDailyOffDuty?.color}`).toBe(colors);
  });

  test('what is put off until tomorrow is not asked for today', () => {
    // Putting off 2.5 hours lowers the day's 10 to 7.5, of which 6 taken are 80%, and uses up the
    // other requirement of 2 hours, which becomes 0. A quarter of an hour of running rest is half
    // of the threshold, hence the bar at 50.
    const deferred = {
      DailyOffDutyTimeDeferredMs: 2.5 * HOUR,
      DailyOffDutyRemainingMs: 6 * HOUR,
      CurrentConsecutiveOffDutyTakenMs: HOUR / 4,
    };
    // The driver has not driven yet, but driving shows 10:00 like the time on duty, which would
    // end first.
    expect(selectDriverHosGaugeInfos(makeCalculatedState({ ...inCanada(), log: 'ON 08:00' }, deferred))).toMatchObject([
      { type: 'canadaDrive', progressLabel: '10:00' },
      { type: 'canadaOnDuty', progressLabel: '10:00' },
      { type: 'shift', progressLabel: '12:00' },
      { type: 'canadaNonResetOffDuty', fillPercent: 0, labelNumHours: 0, progressBarFill: 50 },
      { type: 'canadaDailyOffDuty', fillPercent: 80, labelNumHours: 7.5 },
    ]);
  });
});

/**
 * All four clocks tie, so the result shows the order of preference; each row then changes what it
 * needs.
 */
const equalTimes = { TimeUntilBreakMs: HOUR, DriveRemainingMs: HOUR, ShiftRemainingMs: HOUR, CycleRemainingMs: HOUR };

// The break of -1 is numerically the smallest yet must not win, as its rule is off. A clock at 0
// empties the list instead of being chosen, and in Canada the smart dial does not narrow the set.
test.each<[string, HoursOptions, Partial<HosCurrentStateSummary>, string[]]>([
  ['the first of equal ones', {}, equalTimes, ['break']],
  ['never a break that does not apply', { rulesets: noBreak }, { ...equalTimes, TimeUntilBreakMs: -1 }, ['drive']],
  ['the clock that ends first', {}, { ...equalTimes, CycleRemainingMs: 5 }, ['cycle']],
  ['none once a clock has run out', {}, { DriveRemainingMs: 0 }, []],
  ['all five in Canada', inCanada(), {}, [...DialsCanadaSouth]],
])('the smart dial shows %s', (_, options, summary, dials) => {
  const state = makeCalculatedState({ log: 'D 11:00', ...options }, summary);
  // The smart dial is switched on through this slice, which replaces the one in the calculated
  // state.
  const driverDrivingRestModePopup = { isSmartDial: true, isThemeOverridden: false };
  expect(selectDriverDialsInfo({ ...state, driverDrivingRestModePopup }).dials).toEqual(dials);
});

// The same kind of dials grow with the screen, while a wide, low screen with the five Canadian
// dials gives smaller ones.
test.each<[number, number, HoursOptions, number]>([
  [400, 800, {}, 190],
  [1000, 1400, {}, 250],
  [800, 400, { ...inCanada(), log: 'ON 08:00' }, 152],
])('on a screen of %d by %d', (width, height, options, size) => {
  // The phone's window and the stored layout are given the same size, so the two sources can't
  // contradict each other.
  phone.window.report({ width, height });
  const state = { ...makeCalculatedState(options), appLayoutListener: { appLayout: { x: 0, y: 0, width, height } } };
  expect(selectDriverDialsInfo(state).size).toBeCloseTo(size);
});

test('a rest counts down to the break, the new shift and the new cycle, in minutes rounded up', () => {
  // At 12:00:30 the rest has lasted 10:30 of 30 minutes. The 19:30 left are shown as 0:20, while
  // the fill uses the exact time: 19.5 of 30 is 65%.
  const state = atTime(makeCalculatedState({ log: 'D 06:00, OFF 11:50' }), '12:00:30');
  expect(selectDriverRestModeResetDriveDialInfo(state)).toEqual({
    color: 'primary',
    labelId: 'restMode-guageLabel-untilDriveReset',
    progressLabel: '0:20',
    fillPercent: 65,
    size: 160,
  });
  // Ten hours after 11:50 the shift is reset and its label changes from the countdown to the
  // finished form; the cycle still needs 24 of its 34 hours.
  expect(selectDriverRestModeResetShiftCycleCardsInfo(atTime(state, '21:50'))).toEqual([
    { timeLeftLabel: '0:00', resetLabelId: 'restMode-label-shiftReset' },
    { timeLeftLabel: '24:00', resetLabelId: 'restMode-label-untilCycleReset' },
  ]);
  // With no break required there is nothing to wait for, so the dial shows success at once.
  const withoutBreak = selectDriverRestModeResetDriveDialInfo(makeCalculatedState({ rulesets: noBreak }));
  expect(withoutBreak).toMatchObject({ color: 'success', progressLabel: '0:00', fillPercent: 0 });
});

test.each<[string, HoursOptions]>([
  ['a driver of passengers', { rulesets: [usRuleset({ shift: 200, restart: 1 })] }],
  ['a ruleset without a restart', { rulesets: [usRuleset({ restart: 3 })] }],
])('%s has no time to the restart of his cycle', (_, options) => {
  const state = makeCalculatedState({ log: 'D 06:00, OFF 11:50', ...options });
  // For arrays `toMatchObject` also checks the length, so this proves that the cycle's card is
  // missing, not merely that the shift's card is there.
  expect(selectDriverRestModeResetShiftCycleCardsInfo(state)).toMatchObject([
    { resetLabelId: 'restMode-label-untilShiftReset' },
  ]);
});
