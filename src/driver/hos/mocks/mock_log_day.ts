/** One working day, with which the gallery shows the chart and the pages around it. */

import { CivilDate } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { hosChartRows } from '#driver/hos/charts/chart_graphic_constants.ts';
import type { CappedHosChartAnnotation } from '#driver/hos/charts/chart_graphic_types.ts';
import { defaultChartHours } from '#driver/hos/days/chart_hour_constants.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { nov_10_2020_12am_Pst } from '#mocks/test_instants_constants.ts';

/** The instant that lies this many hours into the day. */
export const sampleHour = (hours: number) => nov_10_2020_12am_Pst + hours * MILLISECONDS_IN_HOUR;

const log = (hours: number, dutyStatus: DutyStatusId): HosLog => ({ logAtMs: sampleHour(hours), dutyStatus });

export const sampleDayLogs: readonly HosLog[] = [
  log(0, DutyStatusId.SleeperBerth),
  log(6, DutyStatusId.OnDuty),
  log(6.5, DutyStatusId.Driving),
  log(11, DutyStatusId.OffDuty),
  log(12, DutyStatusId.YardMove),
  log(13.25, DutyStatusId.Driving),
  log(18.5, DutyStatusId.PersonalConveyance),
  log(20, DutyStatusId.OffDuty),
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
  editHosLogs: [log(11, DutyStatusId.OnDuty), log(13.25, DutyStatusId.Driving)],
  editConflictLogs: [{ log: log(13.25, DutyStatusId.Driving), endMs: sampleHour(18.5) }],
} satisfies CappedHosChartAnnotation;
