/** The rest that restarts a driver's cycle, for his dials and for the calculation. */
import type { CycleSetting } from '#hos_rules/cycle_constants.ts';
import { CYCLE_RESTART_NONE, CycleRestartOptions } from '#hos_rules/cycle_constants.ts';
import { SHIFTS } from '#hos_rules/shift_constants.ts';

/**
 * The restart of 49 CFR 395.3(c) is for property: neither 395.5 nor Alaska's clause for passengers, 395.1(h)(2), has
 * one.
 */
const shiftsWithoutRestart: ReadonlySet<number> = new Set([
  SHIFTS.US_SHORT_HAUL_PASSENGER,
  SHIFTS.US_INTERSTATE_PASSENGER,
  SHIFTS.AK_INTRASTATE_PASSENGER,
]);

/** The ruleset's restart option, unless its shift knows none. */
export function restartOptionInForce<Option extends number | null | undefined>(
  shift: number | undefined,
  restart: Option,
) {
  return shift !== undefined && shiftsWithoutRestart.has(shift) ? CYCLE_RESTART_NONE : restart;
}

/**
 * 0: no rest restarts the cycle. The option goes before the cycle's own hours, but never below what a Canadian cycle
 * needs (SOR/2005-313, s. 28).
 */
export function restartHoursOf(cycle: CycleSetting, restart: number | null | undefined): number {
  const chosenHours = CycleRestartOptions[restart ?? 0]?.MinOffHours ?? cycle.MinOffHours;
  return chosenHours > 0 && isCanadian(cycle) ? Math.max(chosenHours, cycle.MinOffHours) : chosenHours;
}

/** Only Canadian cycles ask for a day off in every 14. */
export function isCanadian(cycle: CycleSetting): boolean {
  return cycle.MinMandatoryConsecutiveRestHours > 0;
}
