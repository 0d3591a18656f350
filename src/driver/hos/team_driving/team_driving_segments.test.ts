/*
 * Checks four pure functions with small whole numbers in place of real times, so that each
 * boundary can be read off the data. Segments are first built from vehicle assignments; the other
 * tests then feed hand-made segments to the role lookup and to the insertion of logs, and plain
 * ranges to the overlap check. An end of 0 stands for a segment that is still open, and the
 * expected values depend on that throughout.
 */
import { expect, test } from 'vitest';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { TeamDriverType } from '#driver/hos/team_driving/team_driving_constants.ts';
import {
  getTeamDriverTypeForLog,
  getTeamDrivingSegments,
  insertMaterializedTeamDrivingLogs,
  overlapsWithPendingTeamDriverSwap,
} from '#driver/hos/team_driving/team_driving_segments.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

const { OffDuty, Driving, OnDuty } = DutyStatusId;

test('team driving is riding along, and driving with a co-driver who came and left meanwhile', () => {
  const codriver = (startMs: number, endMs?: number) => ({
    codriverId: 9,
    name: 'Ann',
    username: 'ann',
    startMs,
    endMs,
  });
  const assignment = (fields: Partial<VehicleAssignment>): VehicleAssignment => ({
    orgId: 1,
    driverId: 2,
    vehicleId: 3,
    startMs: 0,
    isPassenger: false,
    sessionUuid: '',
    codriverRecords: [],
    ...fields,
  });
  // The day ends at 100. In the assignment from 20 to 40, the record 25 to 30 fits; the one from
  // 35 is open, which counts as ending after 40, and the one from 5 began before 20, so both drop
  // out. In the open assignment from 50, the record from 60 stays and the one from 200 is past the
  // day, as is the last assignment.
  const assignments = [
    assignment({ startMs: 10, endMs: 20, isPassenger: true }),
    assignment({ startMs: 20, endMs: 40, codriverRecords: [codriver(25, 30), codriver(35), codriver(5, 30)] }),
    assignment({ startMs: 50, codriverRecords: [codriver(60), codriver(200)] }),
    assignment({ startMs: 200, isPassenger: true }),
  ];
  expect(getTeamDrivingSegments(100, assignments)).toEqual([
    { startMs: 10, endMs: 20, isPassenger: true },
    { startMs: 25, endMs: 30, isPassenger: false, codriver: { id: 9, name: 'Ann' } },
    { startMs: 60, endMs: 0, isPassenger: false, codriver: { id: 9, name: 'Ann' } },
  ]);
});

test('of several segments the latest tells the role, up to its end', () => {
  // The open segment from 10 covers all four times but the first. At 25 both cover, and the later
  // start wins; at 30 the second is over, since an end is exclusive, and the passenger role
  // returns.
  const segments = [
    { startMs: 10, endMs: 0, isPassenger: true },
    { startMs: 20, endMs: 30, isPassenger: false },
  ];
  expect([5, 15, 25, 30].map((ms) => getTeamDriverTypeForLog(ms, segments))).toEqual([
    undefined,
    TeamDriverType.Passenger,
    TeamDriverType.Driver,
    TeamDriverType.Passenger,
  ]);
});

test.each([
  [
    'between two logs',
    { startMs: 15, endMs: 18 },
    [
      [10, OnDuty],
      [15, OnDuty],
      [20, Driving],
    ],
  ],
  [
    'before the first log, off duty',
    { startMs: 5, endMs: 0 },
    [
      [5, OffDuty],
      [10, OnDuty],
      [20, Driving],
    ],
  ],
  [
    'after the last log',
    { startMs: 25, endMs: 0 },
    [
      [10, OnDuty],
      [20, Driving],
      [25, Driving],
    ],
  ],
  [
    'not where a log begins',
    { startMs: 20, endMs: 0 },
    [
      [10, OnDuty],
      [20, Driving],
    ],
  ],
  [
    'not on the day before',
    { startMs: 1, endMs: 0 },
    [
      [10, OnDuty],
      [20, Driving],
    ],
  ],
])('team driving gets a log of its own %s', (_, segment, expected) => {
  // The day starts at 2, so a segment from 1 gets no log. A segment from 20 meets a log made at
  // that very time and needs no copy.
  const logs: HosLog[] = [
    { logAtMs: 10, dutyStatus: OnDuty },
    { logAtMs: 20, dutyStatus: Driving },
  ];
  // A second co-driver who begins at the same time adds nothing.
  const result = insertMaterializedTeamDrivingLogs(logs, [segment, segment], 2);
  expect(result.map(({ logAtMs, dutyStatus }) => [logAtMs, dutyStatus])).toEqual(expected);
  // Where nothing is added, the very same array must come back, not an equal copy.
  if (expected.length === logs.length) expect(result).toBe(logs);
});

test('a swap that only touches a time leaves it free', () => {
  // At 19 the swap still covers one millisecond; at 20 it has just ended.
  const swaps = [{ startMs: 10, endMs: 20 }];
  expect([overlapsWithPendingTeamDriverSwap(19, 30, swaps), overlapsWithPendingTeamDriverSwap(20, 30, swaps)]).toEqual([
    true,
    false,
  ]);
});
