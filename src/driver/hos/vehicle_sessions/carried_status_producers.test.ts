/*
 * Each case writes three logs in a short notation: the log before a change, the entries that are
 * added, and the log that withCarriedStatuses should give. The parser turns the text into entries
 * that hold just a time, a status and a type, the added ones are sorted in by time, and the result
 * is compared entry by entry. A sign behind the status picks the type, which decides whether an
 * entry may follow a new status or stands as it is.
 */
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { withCarriedStatuses } from '#driver/hos/vehicle_sessions/carried_status_producers.ts';
import { LOG_ATTRIBUTES, LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { statusesByName } from '#test/hours/hos_scenarios.ts';

const types: Readonly<Record<string, number>> = {
  '': LOG_TYPE.EXPLICIT_DUTY_CHANGE,
  '*': LOG_TYPE.IMPLICIT_DUTY_CHANGE,
  '~': LOG_TYPE.IMPLICIT_INTERMEDIATE,
  '>': LOG_TYPE.EXPLICIT_VEHICLE_SIGN_IN,
  '!': LOG_TYPE.EXPLICIT_LEAVE_VEHICLE,
  '[': LOG_TYPE.EXPLICIT_RANGE_START | LOG_ATTRIBUTES.WAS_AUTO_DRIVING,
  ']': LOG_TYPE.EXPLICIT_RANGE_END,
  '(': LOG_TYPE.EXPLICIT_RANGE_START | LOG_ATTRIBUTES.VEHICLE_ASSIGNMENT_SIGN_IN,
  ')': LOG_TYPE.EXPLICIT_RANGE_END | LOG_ATTRIBUTES.VEHICLE_ASSIGNMENT_SIGN_IN,
};

/**
 * "OFF> 10": minute 10; "*" was recorded, "~" is an hourly mark; with ">" the driver entered a vehicle, with "!" he
 * left it; "PC[ 5, ON] 12" is an edit, "PC( 5, ON) 12" an edit of what ">" had carried on.
 */
const parse = (text: string): HosLog[] =>
  text.split(', ').map((entry) => {
    // "PC[ 5" gives the status PC, the type "[" and minute 5. An entry that doesn't match leaves
    // the minute undefined, so its time becomes NaN.
    const [, status = '', type = '', minute] = /^(\w+)(\W?) (\d+)$/.exec(entry) ?? [];
    return {
      logAtMs: Number(minute) * MILLISECONDS_IN_MINUTE,
      dutyStatus: statusesByName[status],
      logType: types[type],
    } as HosLog;
  });

test.each([
  ['a status goes on through both', 'ON 0, ON> 10, ON! 20, D* 30', 'SB 5', 'ON 0, SB 5, SB> 10, SB! 20, D* 30'],
  ['as far as the next choice', 'ON 0, ON> 10, OFF 15, OFF> 20', 'SB 5', 'ON 0, SB 5, SB> 10, OFF 15, OFF> 20'],
  ['personal conveyance ends', 'ON 0, ON> 10', 'PC 5', 'ON 0, PC 5, OFF> 10'],
  ['it does with an hourly mark, too', 'YM 0, YM~ 8, ON> 10', 'PC 5', 'YM 0, PC 5, YM~ 8, OFF> 10'],
  ['an entry that was edited stands', 'ON 0, SB> 10, SB! 20', 'OFF 5', 'ON 0, OFF 5, SB> 10, SB! 20'],
  ['it goes on behind an edit', 'ON 0, ON> 10, OFF( 20, ON) 30', 'SB 5', 'ON 0, SB 5, SB> 10, OFF( 20, SB) 30'],
  [
    'not behind an edit that ends with a choice of the driver’s',
    'ON 0, ON> 10, OFF( 20, ON] 30',
    'SB 5',
    'ON 0, SB 5, SB> 10, OFF( 20, ON] 30',
  ],
  ['a driver who parks and leaves at once is off duty', 'D* 0, OFF! 12', 'ON* 10', 'D* 0, ON* 10, OFF! 12'],
  [
    'also if the driver has edited his drive in between',
    'D* 0, OFF! 13',
    'PC[ 5, ON] 11',
    'D* 0, PC[ 5, ON] 11, OFF! 13',
  ],
  ['not if the driver was at work since', 'D* 0, ON* 5, ON! 13', 'PC[ 2, ON] 4', 'D* 0, PC[ 2, ON] 4, ON* 5, ON! 13'],
])('%s', (_, before, added, after) => {
  const logs = parse(before);
  // The old entries must go in as the same objects, because withCarriedStatuses finds the
  // untouched end of the log with ===. With "SB 5" added to "ON 0, ON> 10, ON! 20, D* 30" the last
  // three are untouched: 10 and 20 held the ON of before and now take SB, and D* 30 ends it.
  const changed = [...logs, ...parse(added)].sort((a, b) => a.logAtMs - b.logAtMs);
  expect(withCarriedStatuses(logs, changed)).toEqual(parse(after));
});
