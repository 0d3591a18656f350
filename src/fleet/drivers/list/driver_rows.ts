/** What a row of the drivers list says. */

import { greatestBy } from '#core/values/lists.ts';
import type { FleetListedDriver } from '#fleet/driver_hours/fleet_hos_types.ts';
import { latestViolationsOf, splitHosViolationsDescription, violationStatusOf } from '#fleet/drivers/hos_violations.ts';
import { ViolationStatus } from '#hos_rules/violation_status.ts';
import { msToHoursMinutesString } from '#localization/hos_duration_texts.ts';

export interface UrgentClock {
  /** Negative for a violation: the time by which the limit is passed. */
  readonly timeMs: number;
  readonly label: string;
}

/** Of equal times the earlier row wins. */
const clocks = [
  ['cycleRemainingMs', 'Cycle Remaining'],
  ['timeUntilBreakMs', 'Break Remaining'],
  ['shiftDriveRemainingMs', 'Drive Remaining'],
  ['shiftRemainingMs', 'Shift Remaining'],
] as const;

/** The clock that runs out first, or today's longest violation. */
export function mostUrgentClockOf(driver: FleetListedDriver): UrgentClock | undefined {
  const summary = driver.hosLogsSummary;
  if (!summary) return undefined;
  const candidates: UrgentClock[] = clocks
    .map(([clock, label]) => ({ timeMs: summary[clock], label }))
    .filter(({ timeMs }) => timeMs >= 0);
  const worst = greatestBy(latestViolationsOf(driver.hosAlerts), ({ totalTimeMs }) => totalTimeMs);
  if (worst && violationStatusOf(driver) === ViolationStatus.CurrentlyIn) {
    candidates.push({
      timeMs: -worst.totalTimeMs,
      label: splitHosViolationsDescription(worst.description).violationsHeader,
    });
  }
  return greatestBy(candidates, ({ timeMs }) => -timeMs);
}

export function formatUrgentClock({ timeMs, label }: UrgentClock): string {
  return `${msToHoursMinutesString(Math.abs(timeMs))} ${label}`;
}

/** Undefined for a driver in no vehicle. */
export function formatWhereabouts({ currentVehicle }: FleetListedDriver): string | undefined {
  if (!currentVehicle?.name) return undefined;
  return `${currentVehicle.name} • ${currentVehicle.location?.[0]?.formatted || 'Location Unknown'}`;
}

export function formatDriverCount(shown: number, total: number): string {
  return `Showing ${shown} of ${total} driver${total === 1 ? '' : 's'}`;
}
