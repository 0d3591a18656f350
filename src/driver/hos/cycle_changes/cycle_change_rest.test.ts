/*
 * Checks when a rest is long enough to leave a Canadian cycle, with logs written as pairs of an
 * hour and a duty status. Each case gives the log, the present hour, the cycle to leave and the
 * expected answer.
 */
import { expect, test } from 'vitest';
import { driverAllowedToCycleChange } from '#driver/hos/cycle_changes/cycle_change_rest.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

const { OffDuty, SleeperBerth, Driving, OnDuty, PersonalConveyance } = DutyStatusId;
const HOUR = 3_600_000;

test.each<[string, [number, DutyStatusId][], number, number, boolean]>([
  ['who never drove may change', [[0, OnDuty]], 1, 1, true],
  [
    'after 36 hours of chained rest may leave cycle 1',
    [
      [0, Driving],
      [1, OffDuty],
      [9, PersonalConveyance],
      [10, SleeperBerth],
    ],
    37,
    1,
    true,
  ],
  [
    'a moment earlier may not',
    [
      [0, Driving],
      [1, OffDuty],
    ],
    36.999,
    1,
    false,
  ],
  [
    'needs 72 hours to leave cycle 2',
    [
      [0, Driving],
      [1, OffDuty],
    ],
    72,
    2,
    false,
  ],
  [
    'may not count two rests together',
    [
      [0, Driving],
      [1, OffDuty],
      [21, OnDuty],
      [22, OffDuty],
    ],
    42,
    1,
    false,
  ],
  [
    'may have worked since the rest',
    [
      [0, Driving],
      [1, OffDuty],
      [37, OnDuty],
    ],
    50,
    1,
    true,
  ],
  [
    'may not have driven since',
    [
      [0, OffDuty],
      [40, Driving],
    ],
    41,
    1,
    false,
  ],
])('a driver %s', (_, log, nowHour, cycle, expected) => {
  // Hours become milliseconds here, so fractions work: at 36.999 the rest that began at hour 1 has
  // lasted 35.999 hours, 3.6 seconds too little. At 37 it is exactly 36 hours, which is enough.
  const entries = log.map(([hour, state]) => ({ log_ms: hour * HOUR, state }));
  expect(driverAllowedToCycleChange(entries, nowHour * HOUR, cycle)).toBe(expected);
});
