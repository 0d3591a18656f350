/*
 * Checks what the inspection report says of a day: the odometers and distances of its vehicles,
 * the readings at midnight, the malfunctions and the recap. Selectors are called through
 * `resultFunc` with inputs made by hand, so no store is needed, but work done by their input
 * selectors, such as sorting the logs by time, has to be done in the test's own data. For the
 * odometers, a short history of logs is cut to one day and measured against the whole history.
 * Readings are in metres and times are round, so each expected number can be worked out by hand.
 */
import { describe, expect, test } from 'vitest';
import { CivilDate } from '#core/time/civil_date.ts';
import { measureUseOfVehicle } from '#driver/hos/charts/vehicles_of_day.ts';
import { newHosChartTimeFromCivilDateAndTimezone } from '#driver/hos/days/hos_chart.ts';
import { cutHosLogsWithinTimeRange, isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { selectDriverHosDotInspectionRecapDays } from '#driver/roadside_inspection/recap_selectors.ts';
import {
  selectDriverHosDotInspectionDriverMalfunctionsAndDiagnosticsForSelectedChartDate,
  selectDriverHosDotInspectionOdometerMeters,
} from '#driver/roadside_inspection/us_report/vehicle_tables_selectors.ts';
import {
  selectDriverHosDotInspectionEngineHoursOfVehicle,
  selectDriverHosDotInspectionOdometerOfVehicle,
  selectDriverHosDotInspectionReadingsAtDayStart,
  selectDriverHosDotInspectionVehiclesUsed,
} from '#driver/roadside_inspection/vehicles_used_selectors.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID, PERSONAL_CONVEYANCE_ID } from '#hos_rules/duty_status_constants.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { at, between } from '#test/driver/driver_days.ts';

// The readings come in another order than the vehicles, so a name matched by position would show
// up as wrong.
test('each odometer stands beside the name of its own vehicle, and one without a reading is left out', () => {
  const reading = (VehicleId: number, StartOdometer: number) => ({ VehicleId, StartOdometer, EndOdometer: 900 });
  const vehicles = [1, 2, 3].map((id) => ({ id, name: `Truck ${id}`, licensePlate: '' }));
  // The second input, the vehicles in use, is empty, so each row has to fall back on the engine's
  // reading. Truck 3 starts at 0, which means unknown, and is dropped although its end is 900.
  const rows = selectDriverHosDotInspectionOdometerMeters.resultFunc(
    [reading(2, 500), reading(3, 0), reading(1, 700)],
    [],
    vehicles,
  );
  expect(rows).toEqual([
    { vehicleName: 'Truck 2', startOdometer: 500, endOdometer: 900 },
    { vehicleName: 'Truck 1', startOdometer: 700, endOdometer: 900 },
  ]);
});

describe('the odometer of a truck', () => {
  // Together with the stop below this makes a drive of four hours and 400 km, from 21:00 to 01:00:
  // 100 km for each hour, of which three lie before midnight.
  const driving = { logAtMs: at('06-09 21:00'), dutyStatus: DRIVING_ID, vehicleId: 5, odometerMeters: 1_000_000 };
  const stopped = { ...driving, logAtMs: at('06-10 01:00'), dutyStatus: ON_DUTY_ID, odometerMeters: 1_400_000 };
  // Takes the whole history in order of time, because the reading that settles a day's end may
  // come from the next day. The day's own logs are cut from those in force only, while the
  // odometer gets all of them and has to leave out mere proposals itself. No way measured by the
  // phone is given, so an unknown odometer comes out as three zeros.
  const readDay = (date: number, all: readonly HosLog[]) => {
    const day = newHosChartTimeFromCivilDateAndTimezone(new CivilDate(2025, 6, date), 'America/Chicago', 0);
    const logs = cutHosLogsWithinTimeRange(day, all.filter(isLogInForce));
    const vehicles = [{ id: 5, name: 'Truck 5', licensePlate: '' }];
    const odometerOf = selectDriverHosDotInspectionOdometerOfVehicle.resultFunc(all, []);
    return selectDriverHosDotInspectionVehiclesUsed
      .resultFunc(day, vehicles, [], logs, odometerOf, () => () => 0)
      .map(({ startOdometer, endOdometer, distanceToday }) => [startOdometer, endOdometer, distanceToday]);
  };

  // Three of the four hours are before midnight: 1,000,000 + 400,000 × 3/4 = 1,300,000. Both days
  // must arrive at that number, or miles would be lost or counted twice between them.
  test('that is driven over midnight ends the one day as it begins the next', () => {
    expect([9, 10].map((date) => readDay(date, [driving, stopped]))).toEqual([
      [[1_000_000, 1_300_000, 300_000]],
      [[1_300_000, 1_400_000, 100_000]],
    ]);
  });

  const withoutReading = { odometerMeters: undefined };
  const offDuty = { dutyStatus: OFF_DUTY_ID, vehicleId: undefined, odometerMeters: undefined };
  // The next known reading, 100 km on. The cases differ in how much of that distance belongs to
  // the day before.
  const nextDay = { ...driving, logAtMs: at('06-10 09:00'), odometerMeters: 1_100_000 };
  // In the first two cases the only driving between the readings is from 21:00 to 22:00, so all
  // 100 km fall on the first day, though the log at 22:00 has no reading. In the third the driving
  // is a mere proposal: with no drive in force the odometer stays at 1,000,000, whatever the next
  // day shows.
  test.each<[string, readonly HosLog[], readonly number[]]>([
    [
      'whose drive the driver has cut short by an edit has its miles',
      [driving, { ...stopped, ...withoutReading, logAtMs: at('06-09 22:00') }, nextDay],
      [1_000_000, 1_100_000, 100_000],
    ],
    [
      'that the driver has left without a status of its own is driven no longer',
      [driving, { ...driving, ...offDuty, logAtMs: at('06-09 22:00') }, nextDay],
      [1_000_000, 1_100_000, 100_000],
    ],
    [
      'is not driven by what the office only proposes',
      [
        { ...driving, dutyStatus: ON_DUTY_ID },
        {
          ...driving,
          ...withoutReading,
          logAtMs: at('06-09 22:00'),
          eventRecordStatus: BackendProtoEventRecordOrigin.INACTIVE_CHANGE_REQUESTED,
        },
        nextDay,
      ],
      [1_000_000, 1_000_000, 0],
    ],
  ])('%s', (_, logs, expected) => {
    expect(readDay(9, logs)).toEqual([expected]);
  });

  test('whose drive is claimed by a driver who goes on in another one includes that drive', () => {
    // The 400,000 metres are the backend's measure of the whole drive, and give its end as
    // 1,000,000 + 400,000.
    const claimed = { ...driving, id: 2, gpsDistanceMeters: 400_000 };
    // This log ends the drive but names another truck, so its 7000 must not be taken for the
    // reading of truck 5. Its id shows that the backend knows the drive to be over, without which
    // the measured way doesn't count as complete.
    const goesOn = { ...driving, id: 3, vehicleId: 6, dutyStatus: PERSONAL_CONVEYANCE_ID, odometerMeters: 7000 };
    const until = (end: HosLog) => readDay(9, [claimed, { ...end, logAtMs: at('06-09 23:00') }]);
    expect(until(goesOn)).toEqual([[1_000_000, 1_400_000, 400_000]]);
    // Without a network the way goes on after the backend's copy of it.
    expect(until({ ...goesOn, id: undefined })).toEqual([[0, 0, 0]]);
  });

  // Both cases drive the three hours from 21:00 to midnight, so the odometer is the same in both.
  // Engine hours grow only with drives that end with a stop: 500 + 3 = 503 for driving, and still
  // 500 for personal conveyance.
  test.each([
    ['as are the hours of its engine', DRIVING_ID, 503],
    ['and its engine may have been off since, where the driver went home with it', PERSONAL_CONVEYANCE_ID, 500],
  ])('is on the row of midnight what it showed then, %s', (_, dutyStatus, totalEngineHours) => {
    // The 504 hours are read at 01:00, after the midnight in question. They must not be used for
    // it, whereas the odometer of that log is needed to share out the miles.
    const all = [
      { ...driving, dutyStatus, totalEngineHours: 500 },
      { ...stopped, totalEngineHours: 504 },
    ];
    const nextDay = between('06-10 00:00', '06-11 00:00');
    // Cutting the logs to the day puts the running status at midnight as its first log. Readings
    // at the day's start are given only for such a log.
    const readings = selectDriverHosDotInspectionReadingsAtDayStart.resultFunc(
      cutHosLogsWithinTimeRange(nextDay, all),
      selectDriverHosDotInspectionOdometerOfVehicle.resultFunc(all, []),
      selectDriverHosDotInspectionEngineHoursOfVehicle.resultFunc(all),
    );
    expect(readings).toEqual({ logAtMs: nextDay.startMs, odometerMeters: 1_300_000, totalEngineHours });
  });

  // The odometer function returns the time it is asked for, so the result shows which instants
  // were read: 6 and 12, the bounds of the session, and not the log's start at 5 or the day's end
  // at 24. The expected distance is 0, though the two readings differ by 6.
  test('is that with which the driver handed it over, though he stays on duty', () => {
    const day = { startMs: 0, endMs: 24 };
    const session = { vehicleId: 5, startMs: 6, endMs: 12 };
    const logs = [{ ...stopped, logAtMs: 5 }];
    const use = measureUseOfVehicle(5, { day, sessions: [session], logs }, (atMs) => atMs);
    expect(use).toEqual({ startOdometer: 6, endOdometer: 12, distanceToday: 0 });
  });

  test('is not said to have stood still while it was driven without a network', () => {
    // Two drives after the last reading, with neither a reading of their own nor a way measured by
    // the phone. Repeating the 1,400,000 of the stop as the day's end would hide them, so the end
    // is unknown, and the known start is given up with it.
    const later = [10, 11].map((hour) => ({ ...driving, logAtMs: at(`06-10 ${hour}:00`), odometerMeters: undefined }));
    expect(readDay(10, [driving, stopped, ...later])).toEqual([[0, 0, 0]]);
    // The driver has claimed the drive on that day, and signed in to the truck only afterwards.
    const claimed = { ...driving, logAtMs: at('06-09 08:00'), odometerMeters: undefined };
    // The claimed hour from 08:00 to 09:00 lies before the first reading, at 10:00. That reading
    // can't be carried back over it, so here it is the start that is unknown.
    const left = { ...stopped, logAtMs: at('06-09 09:00'), odometerMeters: undefined };
    expect(readDay(9, [claimed, left, { ...stopped, logAtMs: at('06-09 10:00') }])).toEqual([[0, 0, 0]]);
  });
});

// The outer events miss the day by a minute on either side, which shows that both of its bounds
// are kept.
test('of a week of malfunctions a day lists its own', () => {
  const { resultFunc } = selectDriverHosDotInspectionDriverMalfunctionsAndDiagnosticsForSelectedChartDate;
  // The driver's type is taken from the selector's own parameter. The cast below is needed because
  // the list of events is the only field filled in.
  type Driver = NonNullable<Parameters<typeof resultFunc>[1]>;
  const events = ['06-08 23:59', '06-09 08:00', '06-10 00:01'].map((time) => ({ baseELDEvent: { timeMs: at(time) } }));
  const driver = { hosMalfunctionsAndDiagnosticsList: events } as unknown as Driver;
  expect(resultFunc(between('06-09 00:00', '06-10 00:00'), driver)).toEqual([events[1]]);
});

// The first duration belongs to the day before, 1 March, and the next ones go further back, over
// the end of a February with 28 days. With 4 as the last argument three days come back, and the 8
// is left out.
test('the recap begins with the day before the inspected one', () => {
  const day = newHosChartTimeFromCivilDateAndTimezone(new CivilDate(2025, 3, 2), 'America/Chicago', 0);
  expect(selectDriverHosDotInspectionRecapDays.resultFunc([5, 6, 7, 8], day, 4)).toEqual([
    { date: '03/01', cycleUsedDurationMs: 5 },
    { date: '02/28', cycleUsedDurationMs: 6 },
    { date: '02/27', cycleUsedDurationMs: 7 },
  ]);
});
