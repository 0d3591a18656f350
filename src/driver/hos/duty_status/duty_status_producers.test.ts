import { describe, expect, test } from 'vitest';
import { makeEdit } from '#driver/hos/carrier_edits/edit_proposals.ts';
import {
  setCurrentDutyStatus,
  setDutyStatusForTimeRange,
  updateDutyStatusForDrivingStoppedPrompt,
  updateDutyStatusForEngineRestartPrompt,
} from '#driver/hos/duty_status/duty_status_producers.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { statusAt } from '#driver/hos/logs/logs_in_force.ts';
import { mockVehicleAssignment } from '#driver/hos/mocks/mock_hos_records.ts';
import { withDrivingEndedAfterSession } from '#driver/hos/vehicle_sessions/driving_end_producers.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { initialDriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { ON_DUTY_ID, PERSONAL_CONVEYANCE_ID, SLEEPER_ID, YARD_MOVE_ID } from '#hos_rules/duty_status_constants.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { atClock, firstDriver, formatDayLogs, hoursWithDay, readDayLogs, statusNamed } from '#test/hours/hours_day.ts';

describe('a change of the current status', () => {
  test.each([
    ['joins the logs in order', 'OFF 00:00, SB 09:00', 'ON 08:00', 'OFF 00:00, ON 08:00, SB 09:00'],
    ['replaces a log of the same instant', 'OFF 00:00, SB 08:00', 'ON 08:00', 'OFF 00:00, ON 08:00'],
    ['overrules the automatic stop after it', 'D* 07:00, ON* 08:01', 'OFF 08:00', 'D* 07:00, OFF 08:00'],
    ['only the first', 'ON* 08:01, ON* 08:02', 'OFF 08:00', 'OFF 08:00, ON* 08:02'],
    ["not the driver's own", 'ON 08:01', 'OFF 08:00', 'OFF 08:00, ON 08:01'],
    ['a yard move overrules automatic driving', 'D* 08:01, ON* 08:30', 'YM 08:00', 'YM 08:00, ON* 08:30'],
    ['off duty does not', 'D* 08:01', 'OFF 08:00', 'OFF 08:00, D* 08:01'],
    ['driving overrules nothing', 'ON* 08:01', 'D 08:00', 'D 08:00, ON* 08:01'],
  ])('%s, and done again gives the same', (_, before, change, after) => {
    const [log] = readDayLogs(change) as [HosLog];
    const once = setCurrentDutyStatus(hoursWithDay(before), log);
    expect(formatDayLogs(once)).toBe(after);
    expect(setCurrentDutyStatus(once, log)).toEqual(once);
  });

  test('makes the record of a driver who has none', () => {
    const [log] = readDayLogs('ON 08:00') as [HosLog];
    expect(setCurrentDutyStatus(initialDriverHosEldState, log).stateByDriverId).toEqual(
      hoursWithDay('ON 08:00').stateByDriverId,
    );
  });
});

const change = { ...firstDriver, createdAtMs: atClock('12:00'), hasEnableEditingPreviouslyUnassignedTime: false };

describe('an edit of a range', () => {
  const edit = { ...change, startMs: atClock('08:00'), endMs: atClock('10:00'), dutyStatus: SLEEPER_ID };

  test.each([
    ['returns to the former status', 'OFF 00:00, ON 11:00', 'OFF 00:00, SB 08:00, OFF 10:00, ON 11:00'],
    ['takes the place of logs at its edges', 'OFF 00:00, ON 08:00, YM 10:00', 'OFF 00:00, SB 08:00, YM 10:00'],
    ['keeps recorded driving', 'OFF 00:00, D* 08:30, ON* 09:00', 'OFF 00:00, SB 08:00, D 08:30, SB 09:00, ON 10:00'],
    ['without logs ends off duty', '', 'SB 08:00, OFF 10:00'],
  ])('%s, and done again gives the same', (_, before, after) => {
    const once = setDutyStatusForTimeRange(hoursWithDay(before), edit);
    expect(formatDayLogs(once)).toBe(after);
    expect(formatDayLogs(setDutyStatusForTimeRange(once, edit))).toBe(after);
  });

  test.each([
    ['up to the next day’s first log', 'ON 07:00, ON 10:00', ['ON 1', 'SB 1', 'ON 2'], 70],
    ['that ends in the middle of nothing', 'ON 07:00, OFF 11:00', ['ON 1', 'SB 1', 'ON 1', 'OFF 2'], 70],
    ['over a recorded drive', 'ON 07:00, D* 08:30, ON* 09:00', ['ON 1', 'SB 1', 'D 2', 'SB 3', 'ON 3'], 105],
  ])('%s keeps what the vehicle read, and how far it went', (_, before, after, meters) => {
    const hosLogs = readDayLogs(before).map((log, i) => ({ ...log, odometerMeters: i + 1, gpsDistanceMeters: 35 }));
    const edited = setDutyStatusForTimeRange(hoursWithDay('', { hosLogs }), edit);
    const logs = edited.stateByDriverId[firstDriver.driverId]?.hosLogs ?? [];
    const names = formatDayLogs(edited)
      .split(', ')
      .map((text) => text.split(' ')[0]);
    expect(logs.map(({ odometerMeters }, i) => `${names[i]} ${odometerMeters}`)).toEqual(after);
    expect(logs.reduce((sum, { gpsDistanceMeters = 0 }) => sum + gpsDistanceMeters, 0)).toBe(meters);
  });

  test('leaves the marks alone that the device sets hourly', () => {
    const [drive, mark, stop] = readDayLogs('D* 07:00, D* 08:30, ON* 11:00') as [HosLog, HosLog, HosLog];
    const hosLogs = [drive, { ...mark, logType: LOG_TYPE.IMPLICIT_INTERMEDIATE }, stop];
    const edited = setDutyStatusForTimeRange(hoursWithDay('', { hosLogs }), { ...edit, annotation: 'Fog' });
    expect(edited.stateByDriverId[firstDriver.driverId]?.hosLogs).toContain(hosLogs[1]);
    expect(formatDayLogs(edited)).toBe('D* 07:00, D 08:00, D* 08:30, D 10:00, ON* 11:00');
  });

  test('counts also behind such a mark, which keeps the status of its time', () => {
    const [drive, mark, stop] = readDayLogs('D* 07:00, D* 08:30, ON* 11:00') as [HosLog, HosLog, HosLog];
    const hosLogs = [drive, { ...mark, logType: LOG_TYPE.IMPLICIT_INTERMEDIATE }, stop];
    const propose = (from: string, to: string, pendingStatusCode: DutyStatusId) =>
      makeEdit(hosLogs, { startMs: atClock(from), endMs: atClock(to), pendingStatusCode, notes: '' });
    const pendingCarrierEdits = [
      propose('08:00', '09:00', PERSONAL_CONVEYANCE_ID),
      propose('09:00', '10:00', YARD_MOVE_ID),
    ];
    const toYardMove = { ...edit, startMs: drive.logAtMs, endMs: stop.logAtMs, dutyStatus: YARD_MOVE_ID };
    const edited = setDutyStatusForTimeRange(hoursWithDay('', { hosLogs, pendingCarrierEdits }), toYardMove);
    const state = edited.stateByDriverId[firstDriver.driverId];
    const logs = state?.hosLogs ?? [];
    expect(statusAt(logs, atClock('09:00'))).toBe(YARD_MOVE_ID);
    // The second edit says by now what the driver has entered himself.
    expect(state?.pendingCarrierEdits).toMatchObject([
      { startMs: atClock('08:00'), endMs: atClock('09:00'), currentStatusCode: YARD_MOVE_ID },
    ]);
    const session = mockVehicleAssignment(drive.logAtMs, atClock('09:30'));
    expect(withDrivingEndedAfterSession(logs, session, 0)).toBe(logs);
  });

  test('neither returns to a change that the driver refused, nor takes it off the record', () => {
    const eventRecordStatus = BackendProtoEventRecordOrigin.INACTIVE_CHANGE_REJECTED;
    const hosLogs = readDayLogs('OFF 00:00, ON 09:00').map((log, i) => (i === 1 ? { ...log, eventRecordStatus } : log));
    const edited = setDutyStatusForTimeRange(hoursWithDay('', { hosLogs }), edit);
    expect(formatDayLogs(edited)).toBe('OFF 00:00, SB 08:00, ON 09:00, OFF 10:00');
    expect(edited.stateByDriverId[firstDriver.driverId]?.hosLogs[2]).toBe(hosLogs[1]);
  });

  test('leaves the logs around it as they are, with the fields that only the backend knows', () => {
    const hosLogs = readDayLogs('OFF 00:00, ON 07:00, OFF 11:00').map((log) => ({
      ...log,
      createdAtMs: 5,
      engineSeconds: 7,
    }));
    const edited = setDutyStatusForTimeRange(hoursWithDay('', { hosLogs }), { ...edit, annotation: 'Nap' });
    expect(edited.stateByDriverId[firstDriver.driverId]?.hosLogs).toEqual([
      hosLogs[0],
      hosLogs[1],
      expect.objectContaining({ annotation: 'Nap', logType: LOG_TYPE.EXPLICIT_RANGE_START }),
      expect.objectContaining({ annotation: undefined, logType: LOG_TYPE.EXPLICIT_RANGE_END }),
      hosLogs[2],
    ]);
  });
});

test("done again over the download that brings them, changes leave the backend's copies of their logs", () => {
  const [log] = readDayLogs('ON 11:00') as [HosLog];
  const edit = {
    ...change,
    startMs: atClock('08:00'),
    endMs: atClock('10:00'),
    dutyStatus: SLEEPER_ID,
    annotation: 'Nap',
  };
  const produce = (state: DriverHosEldState) => setCurrentDutyStatus(setDutyStatusForTimeRange(state, edit), log);
  const made = produce(hoursWithDay('OFF 00:00')).stateByDriverId[firstDriver.driverId]?.hosLogs ?? [];
  const downloaded = hoursWithDay('', { hosLogs: made.map((held, id) => ({ ...held, id, odometerMeters: 5000 })) });
  expect(produce(downloaded)).toEqual(downloaded);
});

test('done again over a download, a status leaves what followed it within its second', () => {
  const [choice, later] = readDayLogs('D 11:00, ON 11:00') as [HosLog, HosLog];
  const signIn = { ...later, id: 2, logType: LOG_TYPE.EXPLICIT_VEHICLE_SIGN_IN };
  const downloaded = hoursWithDay('', { hosLogs: [{ ...choice, id: 1 }, signIn] });
  expect(setCurrentDutyStatus(downloaded, choice)).toEqual(downloaded);
});

test.each([
  ['still driving', updateDutyStatusForDrivingStoppedPrompt, 'D', undefined, 'D* 07:00, D 11:55, D 12:00', 18],
  ['on duty', updateDutyStatusForDrivingStoppedPrompt, 'ON', 4114, 'D* 07:00, ON* 11:55, ON 12:00', 18],
  [
    'still in personal conveyance',
    updateDutyStatusForEngineRestartPrompt,
    'PC',
    undefined,
    'D* 07:00, PC 11:55, PC 12:00',
    4114,
  ],
  [
    'off duty after a restart',
    updateDutyStatusForEngineRestartPrompt,
    'OFF',
    2050,
    'D* 07:00, ON* 11:55, OFF 12:00',
    2050,
  ],
])('the answer "%s" to a prompt', (_, produce, status, addedLogType, after, logType) => {
  const answer = {
    ...change,
    vehicleId: 7,
    oldDutyStatus: ON_DUTY_ID,
    newDutyStatus: statusNamed(status),
    promptedAtMs: atClock('11:55'),
    addedLogType,
  };
  const answered = produce(hoursWithDay('D* 07:00, ON* 11:55'), answer);
  expect(formatDayLogs(answered)).toBe(after);
  expect(answered.stateByDriverId[firstDriver.driverId]?.hosLogs.at(-1)).toMatchObject({ logType, vehicleId: 7 });
});
