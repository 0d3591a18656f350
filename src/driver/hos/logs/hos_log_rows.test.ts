import { describe, expect, test } from 'vitest';
import { BorderCheckRegionInfo } from '#driver/hos/border_check/border_check_constants.ts';
import { generateHoursArrayForChart } from '#driver/hos/days/chart_hour_constants.ts';
import { getHosDayStartTime } from '#driver/hos/days/hos_day.ts';
import {
  canRemainInDutyStatusAfterSignout,
  createBorderCheckLog,
  cutHosLogsWithinTimeRange,
  getCollapsedLogs,
  getDutyStatusModifierLabelId,
  splitHosLogByDay,
  withPlacesOfMarks,
} from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { LOG_ATTRIBUTES, LOG_TYPE } from '#hos_rules/log_type_constants.ts';

const { OffDuty, SleeperBerth, Driving, OnDuty, PersonalConveyance, WaitingTime } = DutyStatusId;
const HOUR = 3_600_000;
const { EXPLICIT_DUTY_CHANGE, IMPLICIT_DUTY_CHANGE, VIRTUAL_DUTY_CHANGE } = LOG_TYPE;

function log(atHour: number, dutyStatus: DutyStatusId, fields: Partial<HosLog> = {}): HosLog {
  return { logAtMs: atHour * HOUR, dutyStatus, logType: EXPLICIT_DUTY_CHANGE, id: atHour + 1, ...fields };
}

describe('cut to a range', () => {
  const logs = [log(6, OffDuty), log(8, Driving), log(10, OnDuty)];
  test.each([
    [
      'the log in force moves to the start, as a virtual one',
      7,
      9,
      [
        [7, OffDuty, 26],
        [8, Driving, 18],
      ],
    ],
    ['a log exactly at the start stays itself', 8, 10, [[8, Driving, 18]]],
    ['nothing holds before the first log', 4, 6, []],
    ['the last log holds for ever', 20, 21, [[20, OnDuty, 26]]],
  ])('%s', (_, startHour, endHour, expected) => {
    const cut = cutHosLogsWithinTimeRange({ startMs: startHour * HOUR, endMs: endHour * HOUR }, logs);
    expect(cut.map(({ logAtMs, dutyStatus, logType }) => [logAtMs / HOUR, dutyStatus, logType])).toEqual(expected);
  });

  test('six months are cut into days in time proportional to the logs', () => {
    const readsFor = (days: number) => {
      let reads = 0;
      const rows = Array.from({ length: days * 14 }, (_row, i): HosLog => {
        const logAtMs = (i * 24 * HOUR) / 14;
        return Object.defineProperty({ dutyStatus: i % 2 ? Driving : OffDuty } as HosLog, 'logAtMs', {
          enumerable: true,
          get() {
            reads += 1;
            return logAtMs;
          },
        });
      });
      for (let day = 0; day < days; day += 1) {
        cutHosLogsWithinTimeRange({ startMs: day * 24 * HOUR, endMs: (day + 1) * 24 * HOUR }, rows);
      }
      return reads;
    };
    expect(readsFor(184) / readsFor(92)).toBeLessThan(2.2);
  });
});

describe('a log is repeated at each day start that it spans', () => {
  const timezone = 'America/Chicago';
  const at = (text: string) => Date.parse(`${text}:00-06:00`);
  test.each([
    ['from evening to midnight two days later', '2024-03-04T22:00', '2024-03-06T00:00', 0, ['2024-03-05T00:00']],
    ['from one midnight to the next', '2024-03-04T00:00', '2024-03-05T00:00', 0, []],
    ['with a noon start, from morning to morning', '2024-03-05T08:00', '2024-03-06T10:00', 12, ['2024-03-05T12:00']],
    ['with a noon start, within an afternoon', '2024-03-05T13:00', '2024-03-05T20:00', 12, []],
  ])('%s', (_, start, end, dayStartHour, expected) => {
    const row = log(0, OffDuty, { logAtMs: at(start), odometerMeters: 5, engineSeconds: 6 });
    const copies = splitHosLogByDay(row, timezone, at(start), at(end), dayStartHour);
    expect(copies).toEqual(expected.map((text) => ({ ...log(0, OffDuty), logAtMs: at(text), logType: 26 })));
  });

  test('on the days that clocks change, too', () => {
    const startMs = getHosDayStartTime(timezone, Date.UTC(2024, 2, 9, 12), 0, 0);
    const endMs = getHosDayStartTime(timezone, startMs, 4, 0);
    const copies = splitHosLogByDay(log(0, OffDuty), timezone, startMs, endMs, 0);
    expect(copies.map(({ logAtMs }) => (logAtMs - startMs) / HOUR)).toEqual([24, 47, 71]);
  });
});

test.each([
  ['rows that repeat the one before go', [log(1, Driving), log(2, Driving)], true, [1]],
  [
    'another remark or vehicle stays',
    [log(1, OnDuty), log(2, OnDuty, { annotation: 'Fuel' }), log(3, OnDuty)],
    true,
    [1, 2, 3],
  ],
  [
    'automatic and manual driving stay apart',
    [log(1, Driving, { logType: IMPLICIT_DUTY_CHANGE }), log(2, Driving)],
    true,
    [1, 2],
  ],
  ['or not, as asked', [log(1, Driving, { logType: IMPLICIT_DUTY_CHANGE }), log(2, Driving)], false, [1]],
  [
    'what the server has not seen stays',
    [log(1, OnDuty), log(2, OnDuty, { logType: IMPLICIT_DUTY_CHANGE, id: undefined })],
    true,
    [1, 2],
  ],
  [
    'what follows a virtual row stays',
    [log(1, OffDuty, { logType: VIRTUAL_DUTY_CHANGE }), log(2, OffDuty), log(3, OffDuty)],
    true,
    [1, 2],
  ],
])('collapsed logs: %s', (_, logs, separateDrivingByType, expected) => {
  expect(getCollapsedLogs(logs, separateDrivingByType).map(({ logAtMs }) => logAtMs / HOUR)).toEqual(expected);
});

test('a mark that the device sets hourly takes no miles from a log of the same instant', () => {
  const drive = log(8, Driving, { gpsDistanceMeters: 9000 });
  const mark = { ...drive, logType: LOG_TYPE.IMPLICIT_INTERMEDIATE, locState: 'IL' };
  const later = { ...mark, logAtMs: 9 * HOUR, gpsDistanceMeters: 0 };
  expect(withPlacesOfMarks([drive, mark, later])).toEqual([drive, later]);
});

test('the border check copies the last log into the region', () => {
  const { US, CS, CN } = BorderCheckRegionInfo.borderRegionDetailsMap;
  const last = log(3, Driving, { locState: 'BC', locLat: 49, locLng: -123 });
  const place = (region: typeof US) => region && createBorderCheckLog([log(1, OffDuty), last], region, 9 * HOUR);
  expect(place(CS)).toBeNull();
  expect(place(CN)).toMatchObject({ logAtMs: 9 * HOUR, dutyStatus: Driving, locState: 'YT', locLat: 60.684997, id: 4 });
  expect(place(US)).toMatchObject({ locState: 'TX', locLat: 49, annotation: 'Border Check Region' });
  expect(US && createBorderCheckLog([], US, 0)).toBeNull();
  // The list stays in order, whatever the clock says.
  expect(US && createBorderCheckLog([last], US, HOUR)?.logAtMs).toBe(3 * HOUR);
});

test.each([
  [Driving, IMPLICIT_DUTY_CHANGE, 'hosLog-labelModifier-eld'],
  [Driving, IMPLICIT_DUTY_CHANGE | LOG_ATTRIBUTES.UNASSIGNED_SEGMENT, 'hosLog-labelModifier-unassigned'],
  [PersonalConveyance, LOG_ATTRIBUTES.UNASSIGNED_SEGMENT, 'hosLog-labelModifier-unassigned'],
  [OnDuty, IMPLICIT_DUTY_CHANGE, undefined],
  [Driving, undefined, undefined],
])('status %i of type %s is marked %s', (dutyStatus, logType, expected) => {
  expect(getDutyStatusModifierLabelId(dutyStatus, logType)).toBe(expected);
});

test('after signing out a driver may stay at work or asleep, and waiting in the United States', () => {
  expect([OnDuty, SleeperBerth, Driving, OffDuty].map((id) => canRemainInDutyStatusAfterSignout(id))).toEqual([
    true,
    true,
    false,
    false,
  ]);
  expect(['TX', '', undefined, 'ON'].map((state) => canRemainInDutyStatusAfterSignout(WaitingTime, state))).toEqual([
    true,
    true,
    true,
    false,
  ]);
});

test('the chart has a label for each hour of its day', () => {
  expect(generateHoursArrayForChart(0, 'skip').slice(0, 4)).toEqual(['M', '1', '3', '4']);
  expect(generateHoursArrayForChart(12, 'extra').slice(11, 16)).toEqual(['11', 'M', '1', '1', '2']);
  expect(
    [0, 12].flatMap((hour) =>
      (['none', 'extra', 'skip'] as const).map((c) => generateHoursArrayForChart(hour, c).length),
    ),
  ).toEqual([24, 25, 23, 24, 25, 23]);
  expect(generateHoursArrayForChart(6)).toEqual([]);
});
