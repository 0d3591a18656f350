/** A sample driver's day, written as people write it: "OFF 00:00, D* 08:00, ON 09:30:15". A star marks an automatic log. */
import { CivilDate } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isImplicit } from '#driver/hos/logs/log_type.ts';
import { sampleTime } from '#driver/hos/mocks/downloads/download_builders.ts';
import { sampleLog } from '#driver/hos/mocks/mock_hos_logs.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { initialDriverHosEldState, makeEldStateWithLogs } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DriverHosDriverState } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { PersistedDriverHosLog } from '#driver/hos_state/hos_download_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
  WAITING_TIME_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { getDriverId1, getGroupId1, getOrgId1 } from '#mocks/mock_identities_constants.ts';

/**
 * The day to which the clock readings in this file belong: atClock counts from its start, and
 * formatClock counts back to it.
 */
export const sampleDate = new CivilDate(2020, 11, 10);
export const firstDriver = { orgId: getOrgId1(), groupId: getGroupId1(), driverId: getDriverId1() };

/**
 * formatDayLogs also reads this table from status to name and takes the first match, so each
 * status needs a single name.
 */
const statuses: Readonly<Record<string, DutyStatusId>> = {
  OFF: OFF_DUTY_ID,
  SB: SLEEPER_ID,
  D: DRIVING_ID,
  ON: ON_DUTY_ID,
  YM: YARD_MOVE_ID,
  PC: PERSONAL_CONVEYANCE_ID,
  WT: WAITING_TIME_ID,
};

export function atClock(clock: string): number {
  const [hours = 0, minutes = 0, seconds = 0] = clock.split(':').map(Number);
  // 09:30:15 is (9 * 60 + 30) * 60 + 15 = 34,215 seconds after the start of the day; absent
  // seconds count as 0.
  return sampleTime(sampleDate) + ((hours * 60 + minutes) * 60 + seconds) * MILLISECONDS_IN_SECOND;
}

export function formatClock(ms: number): string {
  // The time since the day's start is printed as a UTC time, so the machine's zone has no part in
  // it. Seconds are dropped only when they are zero, which gives back the text that atClock reads:
  // 08:00:00 becomes 08:00. After 24 hours the clock starts again at 00:00.
  return new Date(ms - sampleTime(sampleDate)).toISOString().slice(11, 19).replace(/:00$/, '');
}

export function statusNamed(name: string): DutyStatusId {
  const status = statuses[name];
  if (status === undefined) throw new Error(`No status is called ${name}`);
  return status;
}

export function readDayLogs(text: string): HosLog[] {
  // Splitting an empty text gives one empty entry; the filter drops it, so an empty day has no
  // logs.
  return text
    .split(', ')
    .filter(Boolean)
    .map((entry) => {
      const [name = '', clock = ''] = entry.split(' ');
      const logType = name.endsWith('*') ? LOG_TYPE.IMPLICIT_DUTY_CHANGE : LOG_TYPE.EXPLICIT_DUTY_CHANGE;
      return { ...firstDriver, logAtMs: atClock(clock), dutyStatus: statusNamed(name.replace('*', '')), logType };
    });
}

/** The same logs as the backend sends them. */
export function downloadedDayLogs(text: string, fields?: Partial<PersistedDriverHosLog>): PersistedDriverHosLog[] {
  // Ids count from 1 in the order of the text. `fields` goes to every log alike, so an id in it
  // would be shared by all.
  return readDayLogs(text).map(({ logAtMs, dutyStatus = OFF_DUTY_ID, logType = 0 }, i) =>
    sampleLog(logAtMs, dutyStatus, logType, { id: i + 1, ...fields }),
  );
}

export function formatDayLogs(state: DriverHosEldState, driverId = firstDriver.driverId): string {
  // Writes the format that readDayLogs reads, so a test can compare states as text. A driver
  // without state gives an empty text.
  return (state.stateByDriverId[driverId]?.hosLogs ?? [])
    .map(({ dutyStatus, logType = 0, logAtMs }) => {
      const name = Object.keys(statuses).find((key) => statuses[key] === dutyStatus);
      return `${name}${isImplicit(logType) ? '*' : ''} ${formatClock(logAtMs)}`;
    })
    .join(', ');
}

/** The slice of the hours with this one day. */
export function hoursWithDay(logs: string, fields?: Partial<DriverHosDriverState>): DriverHosEldState {
  const { driverId, groupId } = firstDriver;
  // `fields` is spread last: hosLogs given there replaces the logs read from the text.
  const driverState = { ...makeEldStateWithLogs(driverId, readDayLogs(logs)), ...fields };
  return { ...initialDriverHosEldState, groupId, stateByDriverId: { [driverId]: driverState } };
}
