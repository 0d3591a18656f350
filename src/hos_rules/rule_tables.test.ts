import { expect, test } from 'vitest';
import { CycleSettings } from '#hos_rules/cycle_constants.ts';
import { LogTypes } from '#hos_rules/log_type_constants.ts';
import { ShiftCycleOptions } from '#hos_rules/ruleset_option_constants.ts';
import { ShiftSettings } from '#hos_rules/shift_constants.ts';

test('a pair of shift and cycle names one ruleset option, and no shift or cycle is out of reach', () => {
  const options = Object.values(ShiftCycleOptions);
  const pairs = options.map(({ Shift, Cycle }) => `${Shift.ShiftType}/${Cycle.CycleType}`);
  expect(new Set(pairs).size).toBe(options.length);
  expect(new Set(options.map(({ Shift }) => Shift))).toEqual(new Set(Object.values(ShiftSettings)));
  expect(new Set(options.map(({ Cycle }) => Cycle))).toEqual(new Set(Object.values(CycleSettings)));
});

// Stored logs and the backend hold these numbers.
test('log types keep their numbers', () => {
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
