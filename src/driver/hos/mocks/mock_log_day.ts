/** One working day, with which the gallery shows the chart and the pages around it. */

import { CivilDate } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { hosChartRows } from '#driver/hos/charts/chart_graphic_constants.ts';
import type { CappedHosChartAnnotation } from '#driver/hos/charts/chart_graphic_types.ts';
import { defaultChartHours } from '#driver/hos/days/chart_hour_constants.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import { nov_10_2020_12am_Pst } from '#mocks/test_instants_constants.ts';

/** The instant that lies this many hours into the day. */
export const sampleHour = (hours: number) => nov_10_2020_12am_Pst + hours * MILLISECONDS_IN_HOUR;

const log = (hours: number, dutyStatus: DutyStatusId): HosLog => ({ logAtMs: sampleHour(hours), dutyStatus });

export const sampleDayLogs: readonly HosLog[] = [
  log(0, SLEEPER_ID),
  log(6, ON_DUTY_ID),
  log(6.5, DRIVING_ID),
  log(11, OFF_DUTY_ID),
  log(12, YARD_MOVE_ID),
  log(13.25, DRIVING_ID),
  log(18.5, PERSONAL_CONVEYANCE_ID),
  log(20, OFF_DUTY_ID),
];

export const sampleDate = new CivilDate(2020, 11, 10);

export const sampleDay = {
  timezone: 'America/Los_Angeles',
  chartStartMs: sampleHour(0),
  chartEndMs: sampleHour(24),
  logMaxEndMs: sampleHour(24),
  hours: defaultChartHours,
  rowMetadata: hosChartRows,
  logs: sampleDayLogs,
};

/** An edit to on duty that runs into recorded driving. */
export const sampleChosenRange = {
  type: 'capped',
  timeMs: sampleHour(11),
  endTimeMs: sampleHour(15),
  editHosLogs: [log(11, ON_DUTY_ID), log(13.25, DRIVING_ID)],
  editConflictLogs: [{ log: log(13.25, DRIVING_ID), endMs: sampleHour(18.5) }],
} satisfies CappedHosChartAnnotation;
