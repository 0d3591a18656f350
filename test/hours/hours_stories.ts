/**
 * A driver's hours as the local cloud holds them, in a few lines. Of an entry, time and status are followed by the place,
 * which holds until another is named: "06:00 ON IL, 07:00 D, 13:00 ~ MB 49.9". The "~" is a device's hourly mark, which
 * repeats the status. "120km" is what was driven until the next entry.
 */
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID, toDutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import type { Flags } from '#local/cloud/demo/driver_app_flags.ts';
import { driverAppSetups, flagsOf } from '#local/cloud/demo/driver_app_setup.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { changeHours } from '#local/cloud/hours/driver_hours.ts';
import type { HoursSettings } from '#local/cloud/hours/hours_settings.ts';
import { changeHoursSettings, hoursSettingsOf, ownerOf } from '#local/cloud/hours/hours_settings.ts';
import type { DriverHours } from '#local/cloud/hours/hours_types.ts';
import { makeEmptyHours } from '#local/cloud/hours/hours_types.ts';
import { changeUsRulesets } from '#local/cloud/hours/rulesets.ts';
import { instantOf, statusesByName } from './hos_scenarios.ts';

export interface RecordedHours {
  readonly driver: DemoDriver;
  /** "2024-06-03: 06:00 ON IL, 07:00 D", in the driver's zone; or a range of dates, "2024-06-01..2024-06-03: ...". */
  readonly log: readonly string[];
  readonly settings?: Partial<HoursSettings>;
  /** The feature flags of the driver's firm. */
  readonly flags?: Flags;
  /** In place of the rules of the driver's firm, which are the federal property rules with 70 hours in 8 days. */
  readonly usRulesets?: Parameters<typeof changeUsRulesets>[1];
  readonly records?: (driverId: number) => Partial<DriverHours>;
}

/** Gives the driver these hours in the cloud, in the place of all that it has. */
export function recordHours({ driver, log, settings = {}, flags = {}, usRulesets, records }: RecordedHours): void {
  const driverId = demoDrivers[driver];
  changeHoursSettings(driverId, settings);
  if (usRulesets) changeUsRulesets(driverId, usRulesets);
  const { orgId } = ownerOf(driverId);
  driverAppSetups.put({ ...driverAppSetups.get(orgId), flags: { ...flagsOf(orgId), ...flags } });
  const hosLogs = readStoryLogs(log, hoursSettingsOf(driverId).timezone);
  changeHours(driverId, () => ({
    ...makeEmptyHours(driverId),
    hosLogs: hosLogs.map((entry, i) => ({ ...entry, ...ownerOf(driverId), id: i + 1 })),
    ...records?.(driverId),
  }));
}

export function readStoryLogs(lines: readonly string[], zone: string): readonly Omit<HosLog, 'id'>[] {
  let place: Pick<HosLog, 'locState' | 'locLat'> = {};
  let dutyStatus: DutyStatusId = OFF_DUTY_ID;
  return lines.flatMap(datesOf).flatMap(({ date, entries }) =>
    entries.split(', ').map((entry) => {
      const [clock = '', status = '', ...more] = entry.trim().split(' ');
      const isMark = status === '~';
      if (!isMark) dutyStatus = toDutyStatusId(statusesByName[status] ?? OFF_DUTY_ID);
      const distance = more.find((word) => word.endsWith('km'));
      const [locState, latitude] = more.filter((word) => word !== distance);
      if (locState) place = { locState, locLat: Number(latitude ?? 45) };
      return {
        ...place,
        locLng: -90,
        logAtMs: instantOf(`${date} ${clock}`, zone),
        dutyStatus,
        logType: isMark ? LOG_TYPE.IMPLICIT_INTERMEDIATE : LOG_TYPE.EXPLICIT_DUTY_CHANGE,
        eventRecordStatus: BackendProtoEventRecordOrigin.ACTIVE,
        gpsDistanceMeters: 1000 * Number.parseFloat(distance ?? '0'),
      };
    }),
  );
}

function datesOf(line: string): { date: string; entries: string }[] {
  const colon = line.indexOf(': ');
  const [first = '', last = first] = line.slice(0, colon).split('..');
  const dates: { date: string; entries: string }[] = [];
  for (const day = new Date(first); day <= new Date(last); day.setUTCDate(day.getUTCDate() + 1)) {
    dates.push({ date: day.toISOString().slice(0, 10), entries: line.slice(colon + 2) });
  }
  return dates;
}
