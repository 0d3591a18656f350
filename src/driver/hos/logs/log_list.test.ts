import { describe, expect, test } from 'vitest';
import {
  convertCommonHosLogEntryToHosLog,
  convertHosLogToCommonHosLogEntry,
  makeCommonHosLogEntry,
} from '#driver/hos/logs/hos_log_entry.ts';
import type { CommonHosLogEntry, HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { HosLogs } from '#driver/hos/logs/hos_logs.ts';
import {
  filterByMinimumDuration,
  findLastConsecutiveEnd,
  getCollapsedLogs,
  getDedupedLogs,
  getLogsForTimeRange,
  getRawLogsForTimeRange,
  getTimeInStates,
} from '#driver/hos/logs/log_list.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';

const { OffDuty, Driving, OnDuty, YardMove, PersonalConveyance } = DutyStatusId;
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

function entry(atHour: number, state: DutyStatusId, fields: Partial<CommonHosLogEntry> = {}): CommonHosLogEntry {
  return makeCommonHosLogEntry({ log_ms: atHour * HOUR, state, id: 1, ...fields });
}

function summary(entries: readonly CommonHosLogEntry[]) {
  return entries.map(({ log_ms, state, logType }) => [log_ms / HOUR, state, logType]);
}

const day = [entry(8, OnDuty), entry(9, Driving, { gpsDistanceMeters: 5 }), entry(12, OffDuty)];

describe('a window has an entry at each edge', () => {
  test.each<[string, readonly CommonHosLogEntry[], [number, number, number], unknown]>([
    [
      'of an empty list',
      [],
      [8, 9, 20],
      [
        [8, OffDuty, 24],
        [9, OffDuty, 24],
      ],
    ],
    [
      'cut from the entries in force',
      day,
      [10, 11, 20],
      [
        [10, Driving, 26],
        [11, Driving, 26],
      ],
    ],
    [
      'or being the entry itself',
      day,
      [8, 12, 20],
      [
        [8, OnDuty, 18],
        [9, Driving, 18],
        [12, OffDuty, 18],
      ],
    ],
    [
      'off duty before the first one',
      day,
      [7, 8, 20],
      [
        [7, OffDuty, 24],
        [8, OnDuty, 18],
      ],
    ],
    [
      'and ends now at the latest',
      day,
      [8, 24, 10],
      [
        [8, OnDuty, 18],
        [9, Driving, 18],
        [10, Driving, 26],
      ],
    ],
    [
      'where two share the start, with the later',
      [entry(8, OnDuty), entry(8, Driving)],
      [8, 9, 20],
      [
        [8, Driving, 18],
        [9, Driving, 26],
      ],
    ],
    ['one for both, without any length', day, [10, 10, 20], [[10, Driving, 26]]],
  ])('%s', (_, entries, [from, until, now], expected) => {
    expect(summary(getRawLogsForTimeRange(entries, from * HOUR, until * HOUR, now * HOUR))).toEqual(expected);
  });

  test('the entry at an edge is not the stored log, and the one at the end has no distance', () => {
    const [first, last] = getRawLogsForTimeRange(day, 10 * HOUR, 11 * HOUR, 20 * HOUR);
    expect([first?.id, first?.gpsDistanceMeters, last?.id, last?.gpsDistanceMeters]).toEqual([
      undefined,
      5,
      undefined,
      0,
    ]);
  });
});

test('repetitions go, but not the last entry, nor what follows a virtual one', () => {
  const virtual = { logType: LOG_TYPE.VIRTUAL_DUTY_CHANGE };
  const entries = [
    entry(1, OffDuty, virtual),
    entry(2, OffDuty, virtual),
    entry(3, OnDuty),
    entry(4, OnDuty),
    entry(5, OnDuty),
  ];
  expect(getDedupedLogs(entries, true).map(({ log_ms }) => log_ms / HOUR)).toEqual([1, 2, 3, 5]);
  expect(getDedupedLogs(entries, false).map(({ log_ms }) => log_ms / HOUR)).toEqual([1, 2, 3]);
  const offline = entry(4, OnDuty, { logType: LOG_TYPE.IMPLICIT_DUTY_CHANGE, id: undefined });
  expect(getCollapsedLogs([entry(3, OnDuty), offline], false)).toHaveLength(2);
  expect(getCollapsedLogs([entry(3, OnDuty), { ...offline, id: 0 }], false)).toHaveLength(1);
});

test('inner entries shorter than a second go, unless a virtual one follows', () => {
  const short = entry(2, OnDuty);
  const next = { ...entry(2, Driving), log_ms: 2 * HOUR + 999 };
  expect(filterByMinimumDuration([entry(1, OffDuty), short, next])).toHaveLength(2);
  expect(filterByMinimumDuration([short, next])).toHaveLength(2);
  expect(
    filterByMinimumDuration([entry(1, OffDuty), short, { ...next, logType: LOG_TYPE.VIRTUAL_DUTY_CHANGE }]),
  ).toHaveLength(3);
});

test('the daily log keeps a change that the driver made to the same status', () => {
  const entries = [
    entry(1, Driving),
    entry(2, Driving, { logType: LOG_TYPE.IMPLICIT_DUTY_CHANGE }),
    entry(3, Driving, { logType: LOG_TYPE.EXPLICIT_RANGE_END }),
  ];
  expect(summary(getLogsForTimeRange(entries, HOUR, 4 * HOUR, 9 * HOUR))).toEqual([
    [1, Driving, 18],
    [3, Driving, 66],
    [4, Driving, 74],
  ]);
});

test('time counts for the row of the chart that draws it, up to now', () => {
  const entries = [entry(0, OffDuty), entry(6, PersonalConveyance), entry(7, YardMove), entry(8, Driving)];
  expect(getTimeInStates(entries, 24 * HOUR, 10 * HOUR).map((ms) => ms / HOUR)).toEqual([7, 0, 2, 1]);
});

test('a run of states is found by its last entry once it is long enough', () => {
  const entries = [
    entry(0, OffDuty),
    entry(4, PersonalConveyance),
    entry(6, Driving),
    entry(7, OffDuty),
    entry(8, Driving),
  ];
  const find = (hours: number) => findLastConsecutiveEnd(entries, [OffDuty, PersonalConveyance], hours * HOUR, 4);
  expect([find(1), find(2), find(6), find(7)]).toEqual([3, 1, 1, null]);
});

test('the current status began with the first entry of its run', () => {
  const logs = new HosLogs({ logs: [entry(1, Driving), entry(2, OnDuty), entry(3, OnDuty, { notes: 'Fuel' })] });
  expect([logs.LastStateAtMs / HOUR, logs.LastState]).toEqual([2, OnDuty]);
  logs.AddLog(entry(4, OffDuty));
  expect([logs.LastStateAtMs / HOUR, logs.LastState]).toEqual([4, OffDuty]);
  expect([new HosLogs({}).LastStateAtMs, new HosLogs({}).LastState]).toEqual([0, OffDuty]);
});

test('a row comes back from an entry with what entries carry', () => {
  const row: HosLog = {
    orgId: 1,
    groupId: 2,
    driverId: 3,
    logAtMs: 4,
    dutyStatus: Driving,
    logType: LOG_TYPE.IMPLICIT_DUTY_CHANGE,
    annotation: 'Fuel',
    manualLocation: 'Depot',
    vehicleId: 5,
    vehicle: { name: 'Truck' },
    id: 0,
    locCity: 'Austin',
    locState: 'TX',
    locLat: 30,
    locLng: -97,
    gpsDistanceMeters: 6,
    gpsDistanceIsComplete: false,
    odometerMeters: 0,
    totalEngineHours: 0,
    eventRecordStatus: 0,
  };
  const throughEntry = (log: HosLog) => convertCommonHosLogEntryToHosLog(convertHosLogToCommonHosLogEntry(log), row);
  expect(throughEntry({ ...row, engineSeconds: 9 })).toEqual(row);
  expect(throughEntry({ logAtMs: 4, vehicle: { name: '' } })).toEqual({
    orgId: 1,
    groupId: 2,
    driverId: 3,
    logAtMs: 4,
    dutyStatus: OffDuty,
    logType: LOG_TYPE.EXPLICIT_DUTY_CHANGE,
    gpsDistanceMeters: 0,
    gpsDistanceIsComplete: true,
  });
});
