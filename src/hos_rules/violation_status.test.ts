/*
 * Pins down how a driver's remaining times become a status, above all at the edges: exactly 30
 * minutes, zero, and a clock whose rule is not active.
 */
import { expect, test } from 'vitest';
import type { ViolationSummary } from '#hos_rules/violation_status.ts';
import { getViolationStatus, isNearViolationToday, ViolationStatus } from '#hos_rules/violation_status.ts';

const { NotAtRisk, Nearing, CurrentlyIn } = ViolationStatus;
/**
 * A driver just outside the warning: 1,800,000 ms is exactly 30 minutes, and only less than that
 * counts as near. The break clock's -1 means that its rule is not active.
 */
const calm: ViolationSummary = {
  drivingInViolationTodayMs: 0,
  driverIsOffDuty: false,
  eldExempt: false,
  cycleRemainingMs: 1_800_000,
  timeUntilBreakMs: -1,
  shiftDriveRemainingMs: 1_800_000,
  shiftRemainingMs: 1_800_000,
};

// Each row names only what differs from `calm`.
test.each<[string, Partial<ViolationSummary>, ViolationStatus]>([
  ['half an hour or more left', {}, NotAtRisk],
  ['less than that', { shiftRemainingMs: 600_000 }, Nearing],
  ['a clock that has run out hides a later one', { cycleRemainingMs: 0, timeUntilBreakMs: 600_000 }, NotAtRisk],
  ['driven in violation', { drivingInViolationTodayMs: 1 }, CurrentlyIn],
  ['but off duty now', { drivingInViolationTodayMs: 1, shiftRemainingMs: 1, driverIsOffDuty: true }, NotAtRisk],
  ['exempt', { drivingInViolationTodayMs: 1, eldExempt: true }, NotAtRisk],
])('%s', (_, summary, expected) => expect(getViolationStatus({ ...calm, ...summary })).toBe(expected));

test('a clock is near violation from 30 minutes on, and not when it is out or does not apply', () => {
  // The 9e9 and the first two arguments can't raise the warning, so each result depends on `ms`
  // alone.
  expect([1_799_999, 1_800_000, 0, -1].map((ms) => isNearViolationToday(0, -1, ms, 9e9))).toEqual([
    true,
    false,
    false,
    false,
  ]);
});
