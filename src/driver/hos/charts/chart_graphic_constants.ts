import type { HosChartRowMetadata } from '#driver/hos/charts/chart_graphic_types.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

/** The four rows of the grid of 49 CFR 395.8(g), from the top. */
export const hosChartRows: readonly HosChartRowMetadata[] = [
  {
    label: 'OFF',
    dutyStatusIds: new Set([
      DutyStatusId.OffDuty,
      DutyStatusId.PersonalConveyance,
      DutyStatusId.Disconnected,
      DutyStatusId.WaitingTime,
    ]),
  },
  { label: 'SB', dutyStatusIds: new Set([DutyStatusId.SleeperBerth]) },
  { label: 'D', dutyStatusIds: new Set([DutyStatusId.Driving, DutyStatusId.AutoDuty]) },
  { label: 'ON', dutyStatusIds: new Set([DutyStatusId.OnDuty, DutyStatusId.YardMove]) },
];

/** A day's remarks take these in turn. */
export const driverHosRemarkColors: readonly string[] = [
  '#3366cc',
  '#109618',
  '#990099',
  '#0099c6',
  '#66aa00',
  '#316395',
  '#994499',
  '#22aa99',
  '#aaaa11',
  '#6633cc',
  '#e67300',
  '#8b0707',
  '#651067',
  '#329262',
  '#5574a6',
  '#3b3eac',
];
