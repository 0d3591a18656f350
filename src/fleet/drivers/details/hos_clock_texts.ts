/** How a driver's clocks read on his page. */

import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { FleetDriverHosDetails } from '#fleet/driver_hours/fleet_hos_types.ts';
import { RuleIsNotActive } from '#hos_rules/rule_setting_constants.ts';
import { NEAR_VIOLATION_MS, ViolationStatus } from '#hos_rules/violation_status.ts';
import { TimeRemaining } from '#localization/time_remaining.ts';

type Clocks = Pick<NonNullable<FleetDriverHosDetails['hosLogsSummary']>, 'cycleRemainingMs' | 'cycleTomorrowMs'>;

/** "52 h/70 h". A cycle that doesn't apply to the driver has no hours that are used up: "- h/70 h". */
export function formatCycleUse({ cycleRemainingMs }: Clocks, limitHours: number | undefined): string {
  const applies = limitHours && cycleRemainingMs !== RuleIsNotActive;
  const usedHours = applies ? Math.round(limitHours - cycleRemainingMs / MILLISECONDS_IN_HOUR) : 0;
  return `${usedHours || '-'} h/${limitHours || '-'} h`;
}

export function formatAvailableTomorrow({ cycleTomorrowMs }: Clocks, limitHours: number | undefined): string {
  return limitHours ? new TimeRemaining(cycleTomorrowMs, limitHours * MILLISECONDS_IN_HOUR).toString() : '-';
}

/** Only the clocks that are the reason for the driver's status warn. */
export function statusOfClock(clockMs: number, driverStatus: ViolationStatus | undefined): ViolationStatus {
  if (driverStatus === ViolationStatus.CurrentlyIn && clockMs === 0) return driverStatus;
  const isLow = clockMs !== RuleIsNotActive && clockMs <= NEAR_VIOLATION_MS;
  return driverStatus === ViolationStatus.Nearing && isLow ? driverStatus : ViolationStatus.NotAtRisk;
}
