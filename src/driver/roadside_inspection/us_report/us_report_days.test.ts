import { expect, test } from 'vitest';
import { CivilDate } from '#core/time/civil_date.ts';
import { newHosChartTimeFromCivilDateAndTimezone } from '#driver/hos/days/hos_chart.ts';
import { selectDriverHosDotInspectionRecapDays } from '#driver/roadside_inspection/recap_selectors.ts';
import {
  selectDriverHosDotInspectionDriverMalfunctionsAndDiagnosticsForSelectedChartDate,
  selectDriverHosDotInspectionOdometerMeters,
} from '#driver/roadside_inspection/us_report/vehicle_tables_selectors.ts';
import { at, between } from '../../../../test/driver/driver_days.ts';

test('each odometer stands beside the name of its own vehicle, and one without a reading is left out', () => {
  const reading = (VehicleId: number, StartOdometer: number) => ({ VehicleId, StartOdometer, EndOdometer: 900 });
  const vehicles = [1, 2, 3].map((id) => ({ id, name: `Truck ${id}`, licensePlate: '' }));
  const rows = selectDriverHosDotInspectionOdometerMeters.resultFunc(
    [reading(2, 500), reading(3, 0), reading(1, 700)],
    vehicles,
  );
  expect(rows).toEqual([
    { vehicleName: 'Truck 2', startOdometer: 500, endOdometer: 900 },
    { vehicleName: 'Truck 1', startOdometer: 700, endOdometer: 900 },
  ]);
});

test('of a week of malfunctions a day lists its own', () => {
  const { resultFunc } = selectDriverHosDotInspectionDriverMalfunctionsAndDiagnosticsForSelectedChartDate;
  type Driver = NonNullable<Parameters<typeof resultFunc>[1]>;
  const events = ['06-08 23:59', '06-09 08:00', '06-10 00:01'].map((time) => ({ baseELDEvent: { timeMs: at(time) } }));
  const driver = { hosMalfunctionsAndDiagnosticsList: events } as unknown as Driver;
  expect(resultFunc(between('06-09 00:00', '06-10 00:00'), driver)).toEqual([events[1]]);
});

test('the recap begins with the day before the inspected one', () => {
  const day = newHosChartTimeFromCivilDateAndTimezone(new CivilDate(2025, 3, 2), 'America/Chicago', 0);
  expect(selectDriverHosDotInspectionRecapDays.resultFunc([5, 6, 7, 8], day, 4)).toEqual([
    { date: '03/01', cycleUsedDurationMs: 5 },
    { date: '02/28', cycleUsedDurationMs: 6 },
    { date: '02/27', cycleUsedDurationMs: 7 },
  ]);
});
