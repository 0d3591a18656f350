import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { RuleIsNotActive } from '#hos_rules/rule_setting_constants.ts';

/** With less time than this left on a clock, the driver is warned. */
export const NEAR_VIOLATION_MS = 30 * MILLISECONDS_IN_MINUTE;

export const ViolationStatus = { NotAtRisk: 0, Nearing: 1, CurrentlyIn: 2 } as const;
export type ViolationStatus = (typeof ViolationStatus)[keyof typeof ViolationStatus];

export interface ViolationSummary {
  readonly drivingInViolationTodayMs: number;
  readonly driverIsOffDuty: boolean;
  readonly eldExempt: boolean;
  readonly cycleRemainingMs: number;
  readonly timeUntilBreakMs: number;
  readonly shiftDriveRemainingMs: number;
  readonly shiftRemainingMs: number;
}

/** How the fleet's list of drivers marks a driver. */
export function getViolationStatus(summary: ViolationSummary): ViolationStatus {
  if (summary.eldExempt || summary.driverIsOffDuty) return ViolationStatus.NotAtRisk;
  if (isInViolationToday(summary.drivingInViolationTodayMs)) return ViolationStatus.CurrentlyIn;
  const clocks = [
    summary.cycleRemainingMs,
    summary.timeUntilBreakMs,
    summary.shiftDriveRemainingMs,
    summary.shiftRemainingMs,
  ];
  // The first low clock decides, also when it has run out: a later one that is merely low doesn't count then.
  const lowClock = clocks.find((ms) => ms < NEAR_VIOLATION_MS && ms !== RuleIsNotActive);
  return lowClock !== undefined && lowClock > 0 ? ViolationStatus.Nearing : ViolationStatus.NotAtRisk;
}

export function isNearViolationToday(cycleMs: number, breakMs: number, shiftDriveMs: number, shiftMs: number): boolean {
  return [cycleMs, breakMs, shiftDriveMs, shiftMs].some(
    (ms) => Boolean(ms) && ms !== RuleIsNotActive && ms < NEAR_VIOLATION_MS,
  );
}

export function isInViolationToday(ms: number | null | undefined): boolean {
  return (ms ?? 0) > 0;
}
