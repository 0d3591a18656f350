import { describe, expect, test } from 'vitest';
import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { asRangeEnd, asRangeStart } from '#driver/hos/logs/log_type.ts';
import { initialDriverHosCanadaHosReportState } from '#driver/roadside_inspection/canada_report/canada_hos_report_state.ts';
import type { DriverHosCanadaHosReport } from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import { getFormattedTimezone } from '#driver/roadside_inspection/canada_report/canada_report_texts.ts';
import { selectDriverHosCanadaHosReportMalfunctionDiagnosticEventsForSelectedChartDate } from '#driver/roadside_inspection/canada_report/day_events_selectors.ts';
import { makeDutyStatusRow } from '#driver/roadside_inspection/canada_report/event_rows.ts';
import {
  selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEventsForUnassignedDriver,
  selectDriverHosDotInspectionPageDutyStatusChangeEventsForUnassignedDriver,
  selectDriverHosDotInspectionPageEngineEventsForUnassignedDriver,
} from '#driver/roadside_inspection/canada_report/event_rows_selectors.ts';
import { makeLogEventMaker, prepareLogsForCanadaReport } from '#driver/roadside_inspection/canada_report/log_events.ts';
import {
  selectDriverHosCanadaHosReportDutyStatusEvents,
  selectDriverHosCanadaHosReportSpecialDrivingEvents,
} from '#driver/roadside_inspection/canada_report/log_events_selectors.ts';
import { assignSequenceNumbersTo } from '#driver/roadside_inspection/canada_report/sequence_number_producers.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import { LogAttributes, LogTypes } from '#hos_rules/log_type_constants.ts';

const HOUR = MILLISECONDS_IN_HOUR;
const DAY_START = Date.UTC(2024, 5, 3);
const at = (hours: number) => DAY_START + hours * HOUR;
const event = (hours: number, more = {}) => ({ timeMs: at(hours), eventCode: 1, ...more });
const reportWith = (fields: Partial<DriverHosCanadaHosReport>) => ({
  ...initialDriverHosCanadaHosReportState,
  ...fields,
});

describe('sequence numbers', () => {
  const threeSessions = { vehicleAssignments: [{ id: 1000 }, { id: 2 }, { id: 3 }] };
  test.each<[string, Partial<DriverHosCanadaHosReport>, string]>([
    [
      'both passes begin at one number',
      { dutyStatusEvents: [event(-2), event(-1), event(1), event(2)] },
      '0009 000a 000a 000b',
    ],
    [
      'below zero they rise again',
      { initialSequenceNumber: 1, dutyStatusEvents: [event(-3), event(-2), event(-1)] },
      '0001 0000 0001',
    ],
    ['they wrap before ffff', { initialSequenceNumber: 0xfffe, dutyStatusEvents: [event(1), event(2)] }, 'fffe 0000'],
    [
      'one list and instant share one',
      { engineActivityEvents: [event(1)], dutyStatusEvents: [event(1), event(1)] },
      '000a 000c 000c',
    ],
    [
      'at the day start only the status stands apart',
      { engineActivityEvents: [event(0)], dutyStatusEvents: [event(0)], specialDrivingEvents: [event(0)] },
      '000a 1233 ',
    ],
    ['its number follows the last vehicle', { lastVehicle: threeSessions, specialDrivingEvents: [event(0)] }, '131b'],
  ])('%s', (_, fields, numbers) => {
    const report = assignSequenceNumbersTo(reportWith({ initialSequenceNumber: 10, ...fields }), DAY_START);
    const events = [...report.engineActivityEvents, ...report.dutyStatusEvents, ...report.specialDrivingEvents];
    expect(events.map(({ sequenceNumber }) => sequenceNumber).join(' ')).toBe(numbers);
  });
});

describe('events from logs', () => {
  const log = (hours: number, dutyStatus: DutyStatusId, logType: number = LogTypes.EXPLICIT_DUTY_CHANGE): HosLog => ({
    logAtMs: at(hours),
    dutyStatus,
    logType,
  });
  const virtual = { logAtMs: 0, dutyStatus: OFF_DUTY_ID, logType: LogTypes.VIRTUAL_DUTY_CHANGE } as const;
  const makeEvent = makeLogEventMaker([], []);

  test.each<[string, number, HosLog[], string, string]>([
    [
      'a yard move lies within being on duty',
      0,
      [log(8, YARD_MOVE_ID), log(9, ON_DUTY_ID)],
      '03 00:00 1, 03 07:59 4, 03 09:00 4',
      '03 08:00 2, 03 08:59 0',
    ],
    [
      'an hourly mark neither repeats nor ends it',
      0,
      [
        log(8, PERSONAL_CONVEYANCE_ID),
        log(9, PERSONAL_CONVEYANCE_ID, LogTypes.IMPLICIT_INTERMEDIATE),
        log(10, OFF_DUTY_ID),
      ],
      '03 00:00 1, 03 07:59 1, 03 10:00 1',
      '03 08:00 1, 03 09:59 0',
    ],
    [
      'it ends with the day and begins again',
      0,
      [log(-1, YARD_MOVE_ID)],
      '02 00:00 1, 02 22:59 4',
      '02 23:00 2, 02 23:59 0, 03 00:00 2',
    ],
    [
      'a sign-in shows only as the status of the next day',
      0,
      [log(-4, ON_DUTY_ID, LogTypes.EXPLICIT_VEHICLE_SIGN_IN)],
      '02 00:00 1, 03 00:00 4',
      '',
    ],
    [
      'a driver who parks and leaves his vehicle is off duty, and what he edits in that evening shows',
      0,
      [
        log(6, DRIVING_ID, LogTypes.IMPLICIT_DUTY_CHANGE),
        log(7, ON_DUTY_ID, LogTypes.IMPLICIT_DUTY_CHANGE),
        log(8, OFF_DUTY_ID, LogTypes.EXPLICIT_LEAVE_VEHICLE),
        log(9, ON_DUTY_ID, asRangeStart(LogTypes.EXPLICIT_LEAVE_VEHICLE)),
        log(10, OFF_DUTY_ID, asRangeEnd(LogTypes.EXPLICIT_LEAVE_VEHICLE)),
      ],
      '03 00:00 1, 03 06:00 3, 03 07:00 4, 03 08:00 1, 03 09:00 4, 03 10:00 1',
      '',
    ],
    [
      'so is a driver who signs out, and a yard move ends with the next vehicle',
      0,
      [
        log(6, YARD_MOVE_ID),
        log(7, ON_DUTY_ID, LogTypes.EXPLICIT_VEHICLE_SIGN_IN),
        log(8, OFF_DUTY_ID, LogTypes.EXPLICIT_SIGNOUT),
      ],
      '03 00:00 1, 03 05:59 4, 03 07:00 4, 03 08:00 1',
      '03 06:00 2, 03 06:59 0',
    ],
    ['a first log in the morning follows the noon before', 12, [log(8, ON_DUTY_ID)], '02 12:00 1, 03 08:00 4', ''],
    [
      'a refused change ends no status, and is not carried into the next day',
      0,
      [
        log(-4, YARD_MOVE_ID),
        { ...log(-3, DRIVING_ID), eventRecordStatus: 4 },
        { ...log(-2, PERSONAL_CONVEYANCE_ID), eventRecordStatus: 4 },
        log(2, ON_DUTY_ID),
      ],
      '02 00:00 1, 02 19:59 4, 02 21:00 3, 02 21:59 1, 03 02:00 4',
      '02 20:00 2, 02 23:59 0, 02 22:00 1, 03 00:00 2, 03 01:59 0',
    ],
  ])('%s', (_, dayStartHour, logs, statuses, specialDriving) => {
    const prepared = prepareLogsForCanadaReport(logs, virtual, 'UTC', dayStartHour, at(11)).slice(1);
    const lists = [
      selectDriverHosCanadaHosReportDutyStatusEvents,
      selectDriverHosCanadaHosReportSpecialDrivingEvents,
    ].map(({ resultFunc }) =>
      resultFunc(prepared, makeEvent)
        .map(({ timeMs, eventCode }) => `${formatDateTime(timeMs, 'DD HH:mm', 'UTC')} ${eventCode}`)
        .join(', '),
    );
    expect(lists).toEqual([statuses, specialDriving]);
  });

  test('a driver who takes the next truck in the yard ends the yard move in the truck in which he began it', () => {
    const logs = [
      { ...log(8, YARD_MOVE_ID), vehicleId: 7, odometerMeters: 500_000, gpsDistanceMeters: 2000 },
      { ...log(9, ON_DUTY_ID, LogTypes.EXPLICIT_VEHICLE_SIGN_IN), vehicleId: 8, odometerMeters: 900_000 },
    ];
    const events = selectDriverHosCanadaHosReportSpecialDrivingEvents.resultFunc(logs, makeEvent);
    expect(events.map(({ vehicle, totalOdometerMeters }) => [vehicle?.id, totalOdometerMeters])).toEqual([
      [7, 500_000],
      [7, 502_000],
    ]);
  });

  test('hours and distance count from the last start of the same engine before the log', () => {
    const powerUp = (hours: number, id: number, totalEngineHours: number) =>
      event(hours, { vehicle: { id }, totalEngineHours, totalOdometerMeters: 5000 });
    const engine = [
      powerUp(1, 7, 1),
      powerUp(2, 7, 8.05),
      powerUp(3, 8, 9),
      { ...powerUp(3, 7, 9), eventCode: 3 },
      powerUp(4, 7, 10),
    ];
    const readings = { vehicleId: 7, engineSeconds: 36_000, odometerMeters: 9000, eventRecordStatus: 4 };
    const make = (hours: number) =>
      makeLogEventMaker(engine, [])(
        { ...log(hours, DRIVING_ID, LogAttributes.CARRIER_EDIT | LogAttributes.IMPLICIT), ...readings },
        3,
      );
    expect(make(4)).toMatchObject({
      accumulatedEngineHours: 2,
      accumulatedOdometerMeters: 4000,
      recordOrigin: 3,
      recordStatus: 4,
    });
    expect(make(1)).toMatchObject({ accumulatedEngineHours: 0, accumulatedOdometerMeters: 0 });
  });
});

describe('rows', () => {
  const vehicle = { id: 7 };
  const fault = (hours: number, eventCode: number, malfunctionDiagnosticCode = 'L', more = {}) => ({
    timeMs: at(hours),
    eventCode,
    malfunctionDiagnosticCode,
    vehicle,
    ...more,
  });

  test.each([
    ['coordinates, or X', [], undefined, '43.58 X'],
    ['M for a place that the driver named', [], 'Dock 4', 'M M'],
    ['E while the positioning is at fault', [fault(1, 1), fault(6, 2)], 'Dock 4', 'E E'],
    ['not once that is cleared', [fault(1, 1), fault(2, 2)], undefined, '43.58 X'],
    ['nor for another vehicle', [fault(1, 1, 'L', { vehicle: { id: 8 } })], undefined, '43.58 X'],
  ])('%s', (_, malfunctionDiagnosticEvents, manualLocation, text) => {
    const row = makeDutyStatusRow(
      event(5, { vehicle, lat: 43.579, lng: 0 }),
      reportWith({ malfunctionDiagnosticEvents }),
      manualLocation,
    );
    expect([`${row.latitude} ${row.longitude}`, row.hoursAcc, row.distanceAcc]).toEqual([text, '', undefined]);
  });

  test("the unidentified driver's rows read like the driver's: in kilometres, and with E for coordinates", () => {
    const report = reportWith({ malfunctionDiagnosticEvents: [fault(1, 1)] });
    const placed = event(5, { vehicle, lat: 43.579, lng: -79.6 });
    const faults = selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEventsForUnassignedDriver;
    const changes = selectDriverHosDotInspectionPageDutyStatusChangeEventsForUnassignedDriver;
    const engine = selectDriverHosDotInspectionPageEngineEventsForUnassignedDriver;
    const marked = { latitude: 'E', longitude: 'E' };
    expect([
      faults.resultFunc([[fault(2, 3, '5', { totalVehicleMeters: 310_540_900 })]], report, 'UTC', 0),
      changes.resultFunc([[placed], [placed]], report, 'UTC', 0),
      engine.resultFunc([[placed]], report, 'UTC', 0),
    ]).toMatchObject([[{ values: [{ distance: '310540' }] }], [{ values: [marked, marked] }], [{ values: [marked] }]]);
  });

  test("the last ten malfunctions that concern the driver or the day's vehicles come before the diagnostics", () => {
    const events = [
      fault(0, 3, '3', { driverId: 1 }),
      ...Array.from({ length: 12 }, (_, hour) => fault(hour + 1, 1, 'P')),
      fault(20, 1, 'T', { driverId: 2 }),
      fault(21, 1, 'O'),
      fault(22, 1, 'P', { vehicle: null }),
    ];
    const used = { id: 7, name: '', vehicleVin: '', startOdometer: 0, endOdometer: 0, distanceToday: 0 };
    const kept = selectDriverHosCanadaHosReportMalfunctionDiagnosticEventsForSelectedChartDate.resultFunc(
      events,
      [used],
      1,
    );
    expect(kept.map(({ timeMs }) => (timeMs - DAY_START) / HOUR)).toEqual([3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 0]);
  });

  test.each([
    ['UTC', ' 00:00'],
    ['Asia/Kolkata', ' 05:30'],
    ['America/Regina', '-06:00'],
    ['Mars/Olympus', ''],
  ])('the offset of %s reads "%s"', (timezone, text) => expect(getFormattedTimezone(timezone)).toBe(text));
});
