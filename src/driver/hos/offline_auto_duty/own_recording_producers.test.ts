import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { mergeOwnRecording } from '#driver/hos/offline_auto_duty/own_recording_producers.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { LogTypes } from '#hos_rules/log_type_constants.ts';

const { Driving, OffDuty, OnDuty, PersonalConveyance, YardMove } = DutyStatusId;
const statuses = { D: Driving, OFF: OffDuty, ON: OnDuty, PC: PersonalConveyance, YM: YardMove } as const;
const types: Readonly<Record<string, number>> = {
  '': LogTypes.EXPLICIT_DUTY_CHANGE,
  '*': LogTypes.IMPLICIT_DUTY_CHANGE,
  '+': LogTypes.IMPLICIT_INTERMEDIATE,
  '!': LogTypes.EXPLICIT_LEAVE_VEHICLE,
  '>': LogTypes.EXPLICIT_VEHICLE_SIGN_IN,
  '(': LogTypes.EXPLICIT_RANGE_START,
  ')': LogTypes.EXPLICIT_RANGE_END,
  ']': LogTypes.EXPLICIT_RANGE_END,
};

/**
 * "PC 0, #D* 5": the minute of each. "*" was recorded, "+" is an hourly mark, with "!" the driver left the vehicle,
 * with ">" he entered another one. "D( 1, ON) 3" is driving of that other vehicle which he claims, "]" ends an edit.
 * Those with "#" have an id of the backend.
 */
function logsFrom(text: string): HosLog[] {
  return [...text.matchAll(/(#?)([A-Z]+)([*+!>()\]]?) (\d+)/g)].map(([, hash, status, type, minute]) => ({
    ...(hash && { id: Number(minute) + 1 }),
    dutyStatus: statuses[status as keyof typeof statuses],
    logType: types[type ?? ''],
    vehicleId: type && '>()'.includes(type) ? 2 : 1,
    logAtMs: Number(minute) * MILLISECONDS_IN_MINUTE,
  }));
}

test.each([
  ['what the backend recorded stays while nothing waits', '#PC 0, #D* 5', 'PC 0', '#PC 0, #D* 5'],
  ['so does driving of which the phone knows nothing', 'OFF 0, #D* 5, #ON* 9', 'OFF 0', 'OFF 0, #D* 5, #ON* 9'],
  ['personal conveyance neither turns into driving nor ends with a stop', 'PC 0, #D* 5, #ON* 9', 'PC 0', 'PC 0'],
  ['unless the phone has found it too long', 'PC 0, #D* 5, #ON* 9', 'PC 0, D* 7, ON* 9', 'PC 0, D* 7, #ON* 9'],
  [
    'driving that goes on behind an entry of the driver’s stays as the phone recorded it',
    '#D* 0, OFF 6, #D+ 60, #ON* 70',
    '#D* 0, OFF 6, D* 8, D+ 68, ON* 70',
    '#D* 0, OFF 6, D* 8, D+ 68, #ON* 70',
  ],
  [
    'a stop that the backend takes back until it knows of the driving before it',
    '#PC 0, D 3',
    'PC 0, D 3, #ON* 9',
    '#PC 0, D 3, #ON* 9',
  ],
  [
    'what the vehicle drove stays also where the driver has chosen driving',
    '#ON 0, D 3, #D* 5, #ON* 9',
    '#ON 0, D 3, D* 6',
    '#ON 0, D 3, #D* 5, #ON* 9',
  ],
  ['also where the backend knows nothing of it', '#ON 0, D 3', '#ON 0, D 3, D* 5, ON* 9', '#ON 0, D 3, D* 5, ON* 9'],
  ['nobody drives in the name of one who has left the vehicle', 'ON! 0, #D* 5, #ON* 9', 'ON! 0', 'ON! 0'],
  ['nobody drives in the name of one who has entered another vehicle', 'OFF> 0, #D* 5', 'OFF> 0', 'OFF> 0'],
  [
    'a driver who claims what another vehicle has driven keeps his own driving',
    '#ON 0, D( 1, ON) 3, #D* 5',
    '#ON 0',
    '#ON 0, D( 1, ON) 3, #D* 5',
  ],
  [
    'an edit of when the driver came back doesn’t hide what he drives',
    '#ON> 0, ON] 3, #D* 5',
    '#ON> 0',
    '#ON> 0, ON] 3, #D* 5',
  ],
  [
    'before the driver’s first waiting entry the backend decides',
    '#D* 3, #ON* 4, PC 5',
    'D* 2, PC 5',
    '#D* 3, #ON* 4, PC 5',
  ],
])('%s', (_, downloaded, shown, merged) =>
  expect(mergeOwnRecording(logsFrom(downloaded), logsFrom(shown))).toEqual(logsFrom(merged)),
);
