import { expect, onTestFinished, test } from 'vitest';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { selectDriverOfflineAutoDutyReplayToMs } from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_selectors.ts';
import {
  findLogBeforeReplay,
  getReplayFromMs,
  splitHosLogsForReplay,
  withEditsKept,
} from '#driver/hos/offline_auto_duty/replay_window.ts';
import { DRIVING_ID, PERSONAL_CONVEYANCE_ID } from '#hos_rules/duty_status_constants.ts';
import { LogTypes } from '#hos_rules/log_type_constants.ts';

const recorded = (logAtMs: number, more = {}): HosLog => ({
  logAtMs,
  logType: LogTypes.IMPLICIT_DUTY_CHANGE,
  id: 1,
  ...more,
});
const chosen = (logAtMs: number, more = {}): HosLog => ({ logAtMs, logType: LogTypes.EXPLICIT_DUTY_CHANGE, ...more });
const NOW_MS = 1_000_000;
const around = (log: HosLog) => [recorded(1000), log, recorded(5000)];

test.each([
  [
    'the assignment’s start, without a recorded log of the backend',
    [chosen(10), recorded(900, { id: undefined })],
    500,
  ],
  ['its last recorded log', around(chosen(3000, { id: 2, createdAtMs: NOW_MS - 30_000 })), 5000],
  ['before a log that it has only just got', around(chosen(3000, { id: 2, createdAtMs: NOW_MS - 29_999 })), 2999],
  ['before one that it lacks', around(chosen(3000)), 2999],
  ['never before the assignment', [chosen(10), recorded(400)], 500],
])('a replay begins at %s', (_, logs, fromMs) => {
  onTestFinished(installFakePhone({ nowMs: NOW_MS }).restore);
  expect(getReplayFromMs(logs, 500)).toBe(fromMs);
});

test.each([
  [15, 35, [[10], [20, 30], [40]]],
  [20, 40, [[10, 20], [30, 40], []]],
  [15, undefined, [[10], [], [20, 30, 40]]],
  [25, 12, [[10, 20], [], [30, 40]]],
])('from %s to %s', (fromMs, toMs, parts) => {
  const split = splitHosLogsForReplay(
    [10, 20, 30, 40].map((atMs) => chosen(atMs)),
    fromMs,
    toMs,
  );
  expect(Object.values(split).map((logs) => logs.map(({ logAtMs }) => logAtMs))).toEqual(parts);
});

test.each([
  ['the last reply and 30 seconds', 1_000_000, 2_000_000, false, 1_030_000],
  ['over the cable the last event, where that is later', 1_000_000, 2_000_000, true, 2_030_000],
  ['the last event, without a reply', undefined, 2_000_000, false, 2_000_000],
  ['nowhere, without a word of the gateway', undefined, undefined, false, undefined],
])('a replay ends at %s', (_, replyMs, eventMs, isUsb, toMs) => {
  const event = eventMs ? { Type: 'gps', Data: { HappenedAtMs: eventMs } } : undefined;
  expect(selectDriverOfflineAutoDutyReplayToMs.resultFunc(replyMs, event, [], isUsb)).toBe(toMs);
});

test('a replay begins in the status that an edit has given to a drive, not in that of an hourly mark in it', () => {
  const edited = chosen(10, { logType: LogTypes.EXPLICIT_RANGE_START, dutyStatus: PERSONAL_CONVEYANCE_ID });
  const mark = recorded(20, { logType: LogTypes.IMPLICIT_INTERMEDIATE, dutyStatus: DRIVING_ID });
  expect(findLogBeforeReplay([edited, mark])).toEqual({ ...edited, logAtMs: 20 });
});

test('a replay adds nothing to a stretch that was edited, and records what comes after an edit up to now', () => {
  const start = chosen(10, { logType: LogTypes.EXPLICIT_RANGE_START });
  const end = chosen(30, { logType: LogTypes.EXPLICIT_RANGE_END });
  const next = chosen(30, { logType: LogTypes.EXPLICIT_RANGE_START });
  const chosenSince = chosen(35, { dutyStatus: DRIVING_ID });
  const made = [20, 40].map((atMs) => recorded(atMs));
  const timesAfter = (former: readonly HosLog[], logAfter?: HosLog) =>
    withEditsKept(
      [...former, ...made].sort((a, b) => a.logAtMs - b.logAtMs),
      new Set(former),
      undefined,
      logAfter,
    ).map(({ logAtMs }) => logAtMs);
  expect([
    timesAfter([start, end]),
    timesAfter([start, next, chosenSince]),
    timesAfter([start]),
    timesAfter([start], chosen(50)),
  ]).toEqual([[10, 30, 40], [10, 30, 35, 40], [10, 20, 40], [10]]);
});
