/*
 * Checks how the codes in a ruleset become settings and which of several rulesets counts in a
 * place. The settings come from tables, so the cases cover codes that override each other, codes
 * the tables lack, and results that must not share objects with the tables.
 */
import { describe, expect, test } from 'vitest';
import {
  getCycleSettings,
  getDailyOffDutySettings,
  getRestbreakSettings,
  getShiftCycle,
} from '#driver/hos/rules/ruleset_settings.ts';
import { getRulesetsByJurisdiction } from '#driver/hos/rules/rulesets_by_jurisdiction.ts';
import type { HosRuleset } from '#driver/hos_state/driver_hos_eld_types.ts';
import { RESTBREAK_MODIFIERS } from '#hos_rules/rest_break_constants.ts';

// Cycle 2 restarts after 34 hours by itself, yet restart 5 makes it 72. Restart 3 gives 0, a valid
// answer that must not be mistaken for a missing one. A known restart does not rescue an unknown
// cycle.
test.each([
  ["the ruleset's restart goes before the cycle's", { cycle: 2, restart: 5 }, 72],
  ['also when it is none at all', { cycle: 2, restart: 3 }, 0],
  ['under its other name', { cycle: 2, cycleRestart: 4 }, 36],
  ["an unknown restart leaves the cycle's own", { cycle: 10001, restart: 99 }, 72],
  ['and so does a missing one', { cycle: 2 }, 34],
  ['an unknown cycle has no settings', { cycle: 3, restart: 1 }, undefined],
])('hours off duty that restart the cycle: %s', (_, ruleset, expected) => {
  expect(getCycleSettings(ruleset)?.minOffHours).toBe(expected);
});

test('codes that the tables lack have no settings', () => {
  expect(getShiftCycle(2, 1)).toBe(1);
  expect(getShiftCycle(200, 1)).toBeUndefined();
});

// In the second row both modifiers are present and the break stays on, so the one for hazardous
// goods outweighs the one that switches it off.
test.each([
  ['as the table has them', { restbreak: 4 }, { enabled: true, minBreakMinutes: 30 }],
  ['with hazardous goods in any case', { restbreak: 1, restbreakModifiers: [1, 2] }, { enabled: true }],
  ['switched off', { restbreak: 3, restbreakModifiers: [2] }, { enabled: false }],
  ['none', {}, { enabled: false }],
])('rest-break settings: %s', (_, ruleset, expected) => {
  expect(getRestbreakSettings(ruleset)).toMatchObject(expected);
});

describe('which ruleset counts where', () => {
  // Fills in a complete ruleset that is bound to no state, so each case names just the fields that
  // matter to it.
  function ruleset(fields: Partial<HosRuleset>): HosRuleset {
    return {
      name: '',
      boundingUsState: '',
      cycle: 2,
      shift: 1,
      restart: 1,
      restbreak: 1,
      restbreakModifiers: [],
      dailyOffDuty: 0,
      ...fields,
    };
  }
  const group = ruleset({ name: 'group' });
  const ofDriver = ruleset({ name: 'driver', driverId: 7, cycle: 1, restart: 2 });
  const shortHaul = ruleset({ name: 'short haul', shift: 2, usShortHaulRulesetType: 2 });
  // Belongs to the same driver as ofDriver but is bound to a state, so it must not become the
  // default.
  const texas = ruleset({ name: 'Texas', boundingUsState: 'TX', cycle: 4300, driverId: 7 });

  // In the short-haul row the driver's own ruleset has already beaten the group's, so cycle 1 and
  // restart 2 are his; the shift and the other fields stay those of short haul.
  test.each([
    ["the group's by default", [group, texas], group],
    ["the driver's own goes before it", [ofDriver, group], ofDriver],
    [
      'short haul takes over their cycle and restart',
      [group, ofDriver, shortHaul],
      { ...shortHaul, cycle: 1, restart: 2 },
    ],
    ['nothing where nothing fits', [texas], undefined],
  ])('%s', (_, rulesets, expected) => expect(getRulesetsByJurisdiction(rulesets).default).toEqual(expected));

  test('and those of a state there', () =>
    expect(getRulesetsByJurisdiction([group, texas])).toMatchObject({ TX: texas }));
});

test.each([
  ['the daily off-duty time', () => getDailyOffDutySettings({ dailyOffDuty: 1 })],
  ['the rest break', () => getRestbreakSettings({ restbreak: 1 })],
  [
    'a modified rest break',
    () => getRestbreakSettings({ restbreak: 2, restbreakModifiers: [RESTBREAK_MODIFIERS.HAZMAT] }),
  ],
])('the settings of %s share nothing with the tables', (_, read) => {
  // Lists the value itself and the objects nested in it at any depth, so a shared inner object is
  // found too.
  const objectsOf = (value: unknown): unknown[] =>
    typeof value === 'object' && value !== null ? [value, ...Object.values(value).flatMap(objectsOf)] : [];
  const first = objectsOf(read());
  // The filter compares by identity. An object handed out from a table would turn up in both
  // reads, and a caller who changed it would change the settings for the next one.
  expect(objectsOf(read()).filter((object) => first.includes(object))).toEqual([]);
});
