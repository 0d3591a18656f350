/** What the gallery shows the screens of the hours with. */

import { CivilDate } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';

export const dutyStatusEntries: readonly DutyStatusEntry[] = [
  DutyStatuses.OffDuty,
  DutyStatuses.SleeperBerth,
  DutyStatuses.Driving,
  DutyStatuses.OnDuty,
  DutyStatuses.YardMove,
  DutyStatuses.PersonalConveyance,
  DutyStatuses.Disconnected,
  DutyStatuses.WaitingTime,
];

const chartListRow = (daysAgo: number) => ({
  hasPendingCarrierEdits: false,
  submitted: false,
  hasViolations: false,
  isToday: daysAgo === 0,
  civilDate: new CivilDate(2020, 11, 10 - daysAgo),
  dayStartHour: 0 as const,
  cycleUsedDurationMs: 0,
  distanceMeters: 1000 * (daysAgo + 1),
  useMetricUnits: true,
  hasQueuedEdits: false,
});

export const mockHosChartListRowsProps = [
  chartListRow(0),
  { ...chartListRow(1), hasPendingCarrierEdits: true, submitted: true, cycleUsedDurationMs: MILLISECONDS_IN_HOUR },
  { ...chartListRow(2), hasViolations: true },
  { ...chartListRow(3), cycleUsedDurationMs: MILLISECONDS_IN_HOUR + 30 * MILLISECONDS_IN_MINUTE },
  { ...chartListRow(4), submitted: true, hasViolations: true },
];
