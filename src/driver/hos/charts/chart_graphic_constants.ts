import type { HosChartRowMetadata } from '#driver/hos/charts/chart_graphic_types.ts';
import {
  AUTO_DUTY_ID,
  DISCONNECTED_ID,
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
  WAITING_TIME_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';

/** The four rows of the grid of 49 CFR 395.8(g), from the top. */
export const hosChartRows: readonly HosChartRowMetadata[] = [
  {
    label: 'OFF',
    dutyStatusIds: new Set([OFF_DUTY_ID, PERSONAL_CONVEYANCE_ID, DISCONNECTED_ID, WAITING_TIME_ID]),
  },
  { label: 'SB', dutyStatusIds: new Set([SLEEPER_ID]) },
  { label: 'D', dutyStatusIds: new Set([DRIVING_ID, AUTO_DUTY_ID]) },
  { label: 'ON', dutyStatusIds: new Set([ON_DUTY_ID, YARD_MOVE_ID]) },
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
