/*
 * Checks the selectors that find the governing ruleset and what is read from it: labels, the rest
 * break, cycle hours and days, and the Canadian reset. Most cases build a whole state with
 * rulesets and a mocked engine summary, then call the selectors on it, so the path from stored
 * rulesets through the jurisdiction map to the result is covered together. Two cases go around the
 * state: the break settings are computed straight from their inputs, and TimeRemaining is tested
 * by itself.
 */
import { expect, test } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { BorderCheckRegion } from '#driver/hos/border_check/border_check_constants.ts';
import { BorderCheckRegions } from '#driver/hos/border_check/border_check_constants.ts';
import { mockRuleRange } from '#driver/hos/mocks/mock_engine_records.ts';
import {
  selectDriverHosActiveRuleset,
  selectDriverHosMaxCycleDays,
} from '#driver/hos/rules/active_ruleset_selectors.ts';
import { selectDriverCanadaCycleResetRemainingMs } from '#driver/hos/rules/canada_cycle_reset_selectors.ts';
import { selectDriverCurrentCanadaCycleNumber } from '#driver/hos/rules/driver_hos_rulesets_selectors.ts';
import { selectDriverHosActiveRulesetBreakSettings } from '#driver/hos/rules/rest_break_selectors.ts';
import {
  selectDriverHosActiveRulesetCycleRestartDescription,
  selectDriverHosActiveRulesetRestBreakDescription,
  selectDriverHosActiveShiftCycleDescription,
  selectDriverHosCycleAvailableTomorrowDescriptionVariables,
  selectDriverHosCycleDurationUsedDescriptionVariables,
} from '#driver/hos/rules/ruleset_description_selectors.ts';
import type { HosRuleset } from '#driver/hos_state/driver_hos_eld_types.ts';
import { RESTBREAK_MODIFIERS } from '#hos_rules/rest_break_constants.ts';
import { TimeRemaining } from '#localization/time_remaining.ts';
import type { HoursOptions } from '#test/driver/driver_hours_state.ts';
import {
  atTime,
  inCanada,
  makeCalculatedState,
  makeHoursState,
  timeOfDayMs,
  usRuleset,
} from '#test/driver/driver_hours_state.ts';

const HOUR = MILLISECONDS_IN_HOUR;
/**
 * Its codes differ from those of the federal ruleset, so the two cannot pass for each other in a
 * comparison.
 */
const texas = usRuleset({ boundingUsState: 'TX', shift: 4300, cycle: 4300 });

// The engine's range puts the driver in the given state until 13:00. The end is exclusive: 12:59
// still gives Texas, 13:00 gives the federal default. A place without a ruleset of its own, such
// as OK here, falls back to that default too.
test('the ruleset of the place governs where the engine says so, and stays one object as time passes', () => {
  const inState = (GeoState: string) =>
    makeCalculatedState(
      { rulesets: [usRuleset(), texas] },
      { RuleRanges: [mockRuleRange(0, timeOfDayMs('13:00'), GeoState)] },
    );
  const state = inState('TX');
  const active = selectDriverHosActiveRuleset(state);
  expect(active).toEqual(texas);
  // The copy has equal contents but new references, so the selector has to compute again. It
  // returns the very same object because its outputs are compared by depth; without that, a fresh
  // download would look like a change to whatever depends on the ruleset.
  expect(selectDriverHosActiveRuleset(atTime(downloadedAgain(state), '12:59'))).toBe(active);
  expect(selectDriverHosActiveRuleset(atTime(state, '13:00'))).toEqual(usRuleset());
  expect(selectDriverHosActiveRuleset(inState('OK'))).toEqual(usRuleset());
});

// Both rows have a Texas ruleset in the state that must not count. The first is marked deleted and
// is filtered out. In the second the feature switches the source to the historical list, which
// holds just the federal one, so the current list is not consulted.
test.each<[string, HoursOptions, HosRuleset]>([
  ['one that was withdrawn', { rulesets: [usRuleset(), { ...texas, deleted: true }] }, usRuleset()],
  [
    'one of the history',
    {
      rulesets: [usRuleset(), texas],
      historicalRulesets: [usRuleset()],
      features: { hasCanadaHOSHistoricRulesetsEnabled: true },
    },
    usRuleset(),
  ],
])('in Texas no ruleset of Texas governs where there is only %s', (_, options, expected) => {
  const state = makeCalculatedState(options, { RuleRanges: [mockRuleRange(0, timeOfDayMs('13:00'), 'TX')] });
  expect(selectDriverHosActiveRuleset(state)).toEqual(expected);
});

/**
 * Stands for a download that brought nothing new: the hours branch is cloned in depth, the rest of
 * the state is shared.
 */
function downloadedAgain(state: RootState): RootState {
  return { ...state, driverHosEld: structuredClone(state.driverHosEld) };
}

// The short-haul row shows two precedences: the shift's own label replaces that of the shift and
// cycle pair, and the modifier NONE overrides the restbreak code 3. Without a ruleset the texts
// are empty strings, not undefined.
test.each<[string, HosRuleset[], string[]]>([
  [
    'the federal rules',
    [usRuleset()],
    ['USA Property (8/70)', '34-hour Restart', 'Property (on-duty/off-duty/sleeper)'],
  ],
  [
    'short haul without a break',
    [usRuleset({ shift: 2, restbreak: 3, restbreakModifiers: [RESTBREAK_MODIFIERS.NONE] })],
    ['US 150 Air-Mile (Property)', '34-hour Restart', 'None'],
  ],
  ['no ruleset', [], ['', '', '']],
])('the settings page describes %s', (_, rulesets, expected) => {
  const state = makeHoursState({ rulesets });
  expect([
    selectDriverHosActiveShiftCycleDescription(state),
    selectDriverHosActiveRulesetCycleRestartDescription(state),
    selectDriverHosActiveRulesetRestBreakDescription(state),
  ]).toEqual(expected);
});

test.each([
  ['is waived', [], false],
  ['stays for explosives', [RESTBREAK_MODIFIERS.HAZMAT], true],
])('on a day of short haul the break %s', (_, restbreakModifiers, enabled) => {
  // Calling resultFunc skips the input selectors, so no chart with a short-haul day has to be
  // built; the second argument says that short haul is active today.
  const settings = selectDriverHosActiveRulesetBreakSettings.resultFunc(usRuleset({ restbreakModifiers }), true);
  expect(settings?.enabled).toBe(enabled);
});

// The hours taken are rounded to the nearest hour. With 45 h 31 min left of 70, 24 h 29 min are
// taken and read as 24; with 45 h 29 min left, 24 h 31 min read as 25. Tomorrow's time is kept to
// the minute, and a negative one reads as 0:00.
test.each([
  [45 * HOUR + 31 * 60_000, 10.5 * HOUR, 24, '10:30'],
  [45 * HOUR + 29 * 60_000, -5, 25, '0:00'],
  [70 * HOUR, 0.5, 0, '-'],
])(
  'with %d ms left today and %d tomorrow the cycle reads %d h and %s',
  (CycleRemainingMs, CycleTomorrowMs, taken, tomorrow) => {
    const state = makeCalculatedState({}, { CycleRemainingMs, CycleTomorrowMs });
    expect(selectDriverHosCycleDurationUsedDescriptionVariables(state)).toEqual({
      cycleTakenHours: taken,
      maxOnHours: 70,
    });
    expect(selectDriverHosCycleAvailableTomorrowDescriptionVariables(state)).toEqual({ hoursAvailTomorrow: tomorrow });
  },
);

// Without a check the ruleset's own cycle counts, 7 days here. With one, the longest of the chosen
// country does: 8 days in the United States, 14 in Canada, even though the driver's own cycle is
// known.
test('a border check counts the longest cycle of its country', () => {
  const state = makeCalculatedState({ ...inCanada(), log: 'ON 08:00' });
  const checking = (region: BorderCheckRegion) =>
    selectDriverHosMaxCycleDays({ ...state, driverBorderCheck: { region } });
  expect([BorderCheckRegions.NONE, BorderCheckRegions.US, BorderCheckRegions.CN].map(checking)).toEqual([7, 8, 14]);
});

// The expected 2 comes from cycle 10001 of the CS entry. The withdrawn CS entry stands last in the
// list, so it has to be dropped before the map by jurisdiction is built, or it could take the
// place of the valid one.
test('of several Canadian cycles that of the south is the driver’s, unless it was withdrawn', () => {
  const rulesets = [
    usRuleset({ boundingUsState: 'CN', cycle: 10002 }),
    usRuleset(),
    usRuleset({ boundingUsState: 'CS', cycle: 10001 }),
    usRuleset({ boundingUsState: 'CS', cycle: 10000, deleted: true }),
  ];
  expect(selectDriverCurrentCanadaCycleNumber(makeHoursState({ rulesets }))).toBe(2);
});

// The first cycle needs 36 hours of rest: after 10 of them 26 are left, given as separate hour and
// minute texts. At exactly 36 nothing is left and the list is empty.
test.each([
  [10 * HOUR, ['26', '00']],
  [36 * HOUR, []],
])('after %d ms of rest the first Canadian cycle still needs %j', (ShiftConsecutiveRestMs, expected) => {
  const state = makeCalculatedState({ ...inCanada(), log: 'OFF 02:00' }, { ShiftConsecutiveRestMs });
  expect(selectDriverCanadaCycleResetRemainingMs(state)).toEqual(expected);
});

// The minimum of -5 ms replaces the 30 minutes, and both the share and the text then stop at zero.
// A total of zero gives a share of 1 instead of a division by zero.
test('a time that is left is never negative, and a total of nothing is full', () => {
  const left = new TimeRemaining(30 * 60_000, HOUR);
  left.setMinimumTime(new TimeRemaining(-5, HOUR));
  expect([left.getPercent(), String(left), new TimeRemaining(5, 0).getPercent()]).toEqual([0, '0:00', 1]);
});
