import { expect, test } from 'vitest';
import { changedRanges } from '#driver/hos/logs/log_changes.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { atClock, formatClock, readDayLogs } from '#test/hours/hours_day.ts';

const mark = readDayLogs('D* 08:30').map((log) => ({ ...log, logType: LOG_TYPE.IMPLICIT_INTERMEDIATE }));
const drive = readDayLogs('D* 07:00');

test.each([
  ['a drive with an hourly mark in it', 'YM 07:00', '', '07:00-12:00'],
  ['what follows such a mark', '', 'OFF 10:00', '10:00-12:00'],
])('a change of %s reaches from its start to its end', (_, instead, added, expected) => {
  const after = [...(instead ? readDayLogs(instead) : drive), ...mark, ...readDayLogs(added)];
  const changed = changedRanges([...drive, ...mark], after, atClock('12:00'));
  expect(changed.map(({ startMs, endMs }) => `${formatClock(startMs)}-${formatClock(endMs)}`)).toEqual([expected]);
});
