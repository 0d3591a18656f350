import { describe, expect, test } from 'vitest';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import {
  getLogsForRangeEdit,
  getRangeEditLogs,
  mergeLogEdits,
  shouldRevertToOriginalDutyStatus,
} from '#driver/hos/logs/log_range_edit.ts';
import { hasAttribute, isAutoDutyDrivingLog, isUnassignedDrivingLog, isYmPc } from '#driver/hos/logs/log_type.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { LOG_ATTRIBUTES, LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { seededRandom } from '#local/seeded_random.ts';

const { OffDuty, SleeperBerth, Driving, OnDuty, YardMove, PersonalConveyance, WaitingTime } = DutyStatusId;
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const context = { orgId: 1, groupId: 2, driverId: 3 };

function log(atHour: number, dutyStatus: DutyStatusId, logType: number = LOG_TYPE.EXPLICIT_DUTY_CHANGE): HosLog {
  return { ...context, logAtMs: atHour * HOUR, dutyStatus, logType };
}

interface Edit {
  readonly to: DutyStatusId;
  readonly from: number;
  readonly until: number;
  readonly allowEditUnassigned?: boolean;
}

function edited(logs: readonly HosLog[], { to, from, until, allowEditUnassigned = false }: Edit): HosLog[] {
  return getLogsForRangeEdit(logs, 1, 2, 3, to, from, until, until + HOUR, allowEditUnassigned, 'Lunch');
}

function summary(logs: readonly HosLog[]) {
  return logs.map(({ logAtMs, dutyStatus, logType }) => [logAtMs / HOUR, dutyStatus, logType]);
}

const recordedDriving = [log(6, OffDuty), log(8, Driving, LOG_TYPE.IMPLICIT_DUTY_CHANGE), log(10, OnDuty)];
const unassigned = LOG_TYPE.EXPLICIT_DUTY_CHANGE | LOG_ATTRIBUTES.UNASSIGNED_SEGMENT;
const unassignedDriving = [log(6, OffDuty), log(8, Driving, unassigned), log(10, OnDuty)];

describe('a range edit', () => {
  test.each<[string, readonly HosLog[], Edit, unknown]>([
    [
      'leaves recorded driving as driving',
      recordedDriving,
      { to: OnDuty, from: 7 * HOUR, until: 9 * HOUR },
      [
        [6, OffDuty, 18],
        [7, OnDuty, 34],
        [8, Driving, 1058],
        [9, Driving, 1090],
        [10, OnDuty, 18],
      ],
    ],
    [
      'may turn recorded driving into personal conveyance',
      recordedDriving,
      { to: PersonalConveyance, from: 7 * HOUR, until: 9 * HOUR },
      [
        [6, OffDuty, 18],
        [7, PersonalConveyance, 34],
        [8, PersonalConveyance, 1058],
        [9, Driving, 1090],
        [10, OnDuty, 18],
      ],
    ],
    [
      'leaves driving that was claimed from nobody',
      unassignedDriving,
      { to: OffDuty, from: 8 * HOUR, until: 9 * HOUR },
      [
        [6, OffDuty, 18],
        [8, Driving, 17442],
        [9, Driving, 17474],
        [10, OnDuty, 18],
      ],
    ],
    [
      'replaces what lies in the range, logs at its edges included',
      [log(6, OffDuty), log(7, OnDuty), log(8, SleeperBerth), log(9, OnDuty)],
      { to: OffDuty, from: 7 * HOUR, until: 9 * HOUR },
      [
        [6, OffDuty, 18],
        [7, OffDuty, 34],
        [9, OnDuty, 66],
      ],
    ],
    [
      'returns to off duty before the first log',
      [],
      { to: OnDuty, from: 7 * HOUR, until: 9 * HOUR },
      [
        [7, OnDuty, 34],
        [9, OffDuty, 66],
      ],
    ],
  ])('%s', (_, logs, edit, expected) => expect(summary(edited(logs, edit))).toEqual(expected));

  test('gives its remark to the new status, and the old one back to what follows', () => {
    const logs = [{ ...log(6, OffDuty), annotation: 'Home' }];
    expect(edited(logs, { to: OnDuty, from: 7 * HOUR, until: 8 * HOUR }).map(({ annotation }) => annotation)).toEqual([
      'Home',
      'Lunch',
      'Home',
    ]);
  });

  test('keeps the remark with which personal conveyance became driving again', () => {
    const correct = { to: Driving, from: 8 * HOUR, until: 10 * HOUR };
    const corrected = edited(edited(recordedDriving, { ...correct, to: PersonalConveyance }), correct);
    expect(corrected.find(({ logAtMs }) => logAtMs === 8 * HOUR)).toMatchObject({
      dutyStatus: Driving,
      annotation: 'Lunch',
    });
    expect(edited(corrected, correct)).toEqual(corrected);
  });
});

test.each([
  ['returns to the old status when it ended a minute ago', MINUTE, true],
  ['goes on when it ended less than a minute ago', MINUTE - 1, false],
  ['goes on when it ends in the future', -MINUTE, false],
])('an edit %s', (_, sinceMs, expected) => {
  const edit = { endMs: 9 * HOUR, timezone: 'America/Chicago', hosDayStartHour: 0, nowMs: 9 * HOUR + sinceMs };
  expect(shouldRevertToOriginalDutyStatus(edit)).toBe(expected);
});

describe('for any list and any edit', () => {
  const types = [
    LOG_TYPE.EXPLICIT_DUTY_CHANGE,
    LOG_TYPE.IMPLICIT_DUTY_CHANGE,
    LOG_TYPE.IMPLICIT_DUTY_CHANGE,
    LOG_TYPE.EXPLICIT_RANGE_END,
    LOG_TYPE.VIRTUAL_DUTY_CHANGE,
    LOG_TYPE.EXPLICIT_RANGE_START | LOG_ATTRIBUTES.WAS_AUTO_DRIVING,
    unassigned,
  ];
  const statuses = [OffDuty, SleeperBerth, Driving, Driving, OnDuty, YardMove, PersonalConveyance, WaitingTime];

  // Times are few, so that logs often share one and edits often end exactly at a log.
  function randomCase(seed: number): { logs: HosLog[]; edit: Edit } {
    const random = seededRandom(seed);
    const logs = Array.from({ length: random.integer(0, 12) }, () => ({
      ...log(random.integer(0, 24), random.pick(statuses), random.pick(types)),
      annotation: random.pick([undefined, 'Fuel']),
    })).sort((a, b) => a.logAtMs - b.logAtMs);
    const from = random.integer(0, 23);
    const until = random.integer(from + 1, 24);
    const allowEditUnassigned = random.pick([true, false]);
    return { logs, edit: { to: random.pick(statuses), from: from * HOUR, until: until * HOUR, allowEditUnassigned } };
  }

  const inForceAt = (logs: readonly HosLog[], ms: number) => logs.findLast(({ logAtMs }) => logAtMs <= ms);

  function isProtected(holds: HosLog | undefined, allowEditUnassigned = false): boolean {
    const { dutyStatus: state, logType = 0 } = holds ?? {};
    if (state !== Driving && !isYmPc(state ?? OffDuty)) return false;
    const kind = { state: Driving, logType };
    if (isUnassignedDrivingLog(kind)) return !allowEditUnassigned;
    return hasAttribute(logType, LOG_ATTRIBUTES.WAS_AUTO_DRIVING) || isAutoDutyDrivingLog({ state, logType });
  }

  test('only the range changes, recorded driving stays, and doing it twice is doing it once', () => {
    for (let seed = 0; seed < 500; seed += 1) {
      const { logs, edit } = randomCase(seed);
      const after = edited(logs, edit);

      const times = after.map(({ logAtMs }) => logAtMs);
      expect(times, `seed ${seed}`).toEqual(times.toSorted((a, b) => a - b));
      for (let ms = 0; ms <= 25 * HOUR; ms += HOUR / 2) {
        const before = inForceAt(logs, ms);
        const isInside = edit.from <= ms && ms < edit.until;
        const isRecorded = isInside && isProtected(before, edit.allowEditUnassigned);
        const keepsStatus = !isInside || (isRecorded && edit.to !== Driving && !isYmPc(edit.to));
        const holds = inForceAt(after, ms);
        expect(holds?.dutyStatus ?? OffDuty, `seed ${seed}, hour ${ms / HOUR}`).toBe(
          keepsStatus ? (before?.dutyStatus ?? OffDuty) : edit.to,
        );
        // Without the mark, the next edit could shorten it.
        if (isRecorded) expect(hasAttribute(holds?.logType ?? 0, LOG_ATTRIBUTES.WAS_AUTO_DRIVING)).toBe(true);
      }
      expect(edited(after, edit), `seed ${seed}`).toEqual(after);
    }
  });

  test('the graph shows before the edit what is stored after it', () => {
    for (let seed = 0; seed < 100; seed += 1) {
      const { logs, edit } = randomCase(seed);
      if (logs.length === 0) continue;
      const editTimeRange = { startMs: edit.from, endMs: edit.until };
      const editLogs = getRangeEditLogs({
        hosLogs: logs,
        editTimeRange,
        newDutyStatus: edit.to,
        timezone: 'America/Chicago',
        hosDayStartHour: 0,
        nowMs: edit.until + HOUR,
        hasEnableEditingPreviouslyUnassignedTime: edit.allowEditUnassigned ?? false,
      });
      const shown = mergeLogEdits({ hosLogs: logs, editLogs, editTimeRange });
      expect(summary(shown), `seed ${seed}`).toEqual(summary(edited(logs, edit)));
    }
  });
});
