/*
 * Checks across the rule tables what their types can't express: that ruleset options are distinct
 * and use up all shifts and cycles, that rows carry text, and that log types keep their numeric
 * values. The wording test runs one body over many tables of different shapes, with `textsOf`
 * bringing each row down to a list of texts. Each table comes with the keys that are expected to
 * have no text.
 */
import { expect, test } from 'vitest';
import { AlertDescriptions, BackendProtoDriverHosAlertDescriptions } from '#hos_rules/alert_constants.ts';
import { CanadaCycleLabels, CycleRestartOptions, CycleSettings } from '#hos_rules/cycle_constants.ts';
import { DailyOffDutySettings, DailyOffDutyTypes } from '#hos_rules/daily_off_duty_constants.ts';
import { MalfunctionDiagnosticLabels } from '#hos_rules/eld_event_constants.ts';
import { exemptionsByShift } from '#hos_rules/exemption_constants.ts';
import { LogTypes } from '#hos_rules/log_type_constants.ts';
import { RESTBREAK_OPTIONS } from '#hos_rules/rest_break_constants.ts';
import { ShiftCycleOptions } from '#hos_rules/ruleset_option_constants.ts';
import { ShiftSettings } from '#hos_rules/shift_constants.ts';
import {
  LabelRevisionsByUsShortHaulRulesetType,
  US_SHORT_HAUL_SHIFTS,
  UsShortHaulRulesetLabels,
  UsShortHaulRulesetTypeEnum,
  UsShortHaulRulesetTypeToLabel,
} from '#hos_rules/short_haul_constants.ts';

/**
 * The entry for no short haul is the one expected to be without words in three of the tables
 * below.
 */
const noShortHaul = UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_NONE;

// Each option becomes a text such as `1/2`, shift before cycle. Two options with the same pair
// would fall together in the set and leave it smaller than the list.
test('a pair of shift and cycle names one ruleset option, and no shift or cycle is out of reach', () => {
  const options = Object.values(ShiftCycleOptions);
  const pairs = options.map(({ Shift, Cycle }) => `${Shift.ShiftType}/${Cycle.CycleType}`);
  expect(new Set(pairs).size).toBe(options.length);
  // A row that no option uses makes the right-hand set larger, so a new shift or cycle needs an
  // option as well.
  expect(new Set(options.map(({ Shift }) => Shift))).toEqual(new Set(Object.values(ShiftSettings)));
  expect(new Set(options.map(({ Cycle }) => Cycle))).toEqual(new Set(Object.values(CycleSettings)));
});

// The types ask for a row for each name; that its text is written too only this can tell.
test.each([
  ['a shift', ShiftSettings, []],
  ['a cycle', CycleSettings, []],
  ['a restart', CycleRestartOptions, []],
  ['a daily time off duty', DailyOffDutySettings, [DailyOffDutyTypes.NONE_DAILY_OFFDUTY]],
  ['a ruleset option', ShiftCycleOptions, []],
  ['the choice of a rest break', RESTBREAK_OPTIONS, []],
  [
    'an exemption',
    Object.fromEntries(Object.entries(exemptionsByShift).map(([shift, row]) => [shift, Object.values(row)])),
    [],
  ],
  ['a violation', AlertDescriptions, []],
  ["a violation in the backend's numbering", BackendProtoDriverHosAlertDescriptions, []],
  ['a malfunction', MalfunctionDiagnosticLabels, []],
  ['a Canadian cycle', CanadaCycleLabels, []],
  ['a short haul', UsShortHaulRulesetLabels, [noShortHaul]],
  ['a short haul, in short', UsShortHaulRulesetTypeToLabel, [noShortHaul]],
  ['a short haul over the years', Object.fromEntries(LabelRevisionsByUsShortHaulRulesetType), [noShortHaul]],
  ['a shift of short hauls', Object.fromEntries(US_SHORT_HAUL_SHIFTS), []],
])('%s is told in words', (_, table: Readonly<Record<number | string, unknown>>, unnamed: readonly number[]) => {
  // One empty text is enough to make a row mute, even if its other texts are filled.
  const mute = Object.entries(table).filter(([, row]) => textsOf(row).some((text) => !text));
  // The match is exact in both directions: a missing text fails, and so does giving words to a key
  // listed as unnamed.
  expect(mute.map(([key]) => Number(key))).toEqual(unnamed);
});

/**
 * Arrays are flattened at any depth, which covers the exemptions of a shift. An empty array gives
 * no texts and so never counts as mute.
 */
function textsOf(row: unknown): unknown[] {
  if (typeof row === 'string') return [row];
  if (Array.isArray(row)) return row.flatMap(textsOf);
  // `Object(row)` turns null or undefined into an empty object, so such a row is reported as mute
  // instead of throwing here.
  const { Label, label, Name } = Object(row) as { Label?: unknown; label?: unknown; Name?: unknown };
  // `??` passes over a missing field but keeps an empty string, so a blank `Label` is still
  // caught.
  return [Label ?? label ?? Name];
}

test('each short haul has its names over the years', () => {
  // The order counts too: the map must list its keys in the order of the enum's values.
  expect([...LabelRevisionsByUsShortHaulRulesetType.keys()]).toEqual(Object.values(UsShortHaulRulesetTypeEnum));
});

// Stored logs and the backend hold these numbers.
test('log types keep their numbers', () => {
  // Each number is the maker's bit plus those of the reason: `EXPLICIT_SIGNOUT` is 2 + 16 + 256 =
  // 274. A new reason fails here until its number is added.
  expect(LogTypes).toEqual({
    EXPLICIT_DUTY_CHANGE: 18,
    IMPLICIT_DUTY_CHANGE: 20,
    VIRTUAL_DUTY_CHANGE: 24,
    EXPLICIT_RANGE_START: 34,
    VIRTUAL_RANGE_START: 40,
    EXPLICIT_RANGE_END: 66,
    VIRTUAL_RANGE_END: 72,
    IMPLICIT_PROMPT_TIMEOUT: 132,
    EXPLICIT_SIGNOUT: 274,
    IMPLICIT_ENGINE_RESTART: 2052,
    EXPLICIT_AUTO_DUTY_PROMPT_DISMISS: 4114,
    IMPLICIT_DUTY_CHANGE_OFFLINE_AUTO_DUTY: 262164,
    EXPLICIT_VEHICLE_SIGN_IN: 2097170,
    EXPLICIT_LEAVE_VEHICLE: 4194306,
    IMPLICIT_INTERMEDIATE: 134217732,
  });
});
