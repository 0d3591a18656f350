import { describe, expect, test } from 'vitest';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import {
  selectDriverHosChartAnnotationsForSelectedChartDate,
  selectDriverHosChartViolationAnnotationsForSelectedChartDate,
  selectDriverHosViolationPropsForSelectedChartDate,
} from '#driver/hos/charts/chart_annotations_selectors.ts';
import {
  selectDriverHosChartDetailForNextDayOfSelectedChartDate,
  selectDriverHosChartDetailForPrevDayOfSelectedChartDate,
  selectDriverHosChartDetailForSelectedChartDate,
} from '#driver/hos/charts/chart_details_selectors.ts';
import {
  selectDriverCurrentShippingIds,
  selectDriverHasSetCurrentShippingIds,
  selectDriverSuggestedShippingIds,
} from '#driver/hos/charts/chart_shipping_ids_selectors.ts';
import {
  selectDriverHosCarrierInfoForSelectedChartDate,
  selectDriverHosEldIdentifierForSelectedChartDate,
  selectDriverHosVehiclesForSelectedChartDate,
} from '#driver/hos/charts/selected_chart_carrier_selectors.ts';
import { selectDriverHosCodriversJoinString } from '#driver/hos/charts/selected_chart_codrivers_selectors.ts';
import {
  selectDriverHosCollapsedLogsWithMaterializedLogsForSelectedChartDate,
  selectDriverHosDaylightSavingsSkipTypeForSelectedChart,
  selectDriverHosHoursForSelectedChartDate,
  selectDriverHosLogMaxEndMsForSelectedChartDate,
} from '#driver/hos/charts/selected_chart_logs_selectors.ts';
import {
  selectDriverHosIsEldExemptForSelectedChartDate,
  selectDriverHosStartMsForSelectedChart,
} from '#driver/hos/charts/selected_chart_selectors.ts';
import type { ChartHourChange } from '#driver/hos/days/chart_hour_constants.ts';
import { lycheeTeaVehicle } from '#driver/vehicles/mock_vehicles.ts';
import type { DaysOptions } from '#test/driver/driver_days.ts';
import { assignment, at, between, dayOf, describeLogs, makeDaysState, noon } from '#test/driver/driver_days.ts';
import { DRIVER_ID, usRuleset } from '#test/driver/driver_hours_state.ts';

const log = ['2025-06-08: 22:00 SB', '2025-06-09: 04:00 D, 16:00 OFF'];

test('a day without a stored chart is blank, and the first day has none before it', () => {
  const state = makeDaysState({ selected: '05-03' });
  expect(selectDriverHosChartDetailForSelectedChartDate(state)).toMatchObject({
    ...between('05-03 00:00', '05-04 00:00'),
    submitted: false,
    shippingDocs: '',
    remarks: [],
  });
  expect(selectDriverHosChartDetailForPrevDayOfSelectedChartDate(state)).toBeUndefined();
  expect(dayOf(selectDriverHosChartDetailForNextDayOfSelectedChartDate(state)?.civilDate)).toBe('05-04');
});

test("a chart that was copied from the day doesn't freeze its hours", () => {
  const copied = { ...selectDriverHosChartDetailForSelectedChartDate(makeDaysState()), trailerName: 'T1' };
  const state = makeDaysState({ log, charts: { '06-09': copied } });
  expect(selectDriverHosChartDetailForSelectedChartDate(state)).toMatchObject({
    trailerName: 'T1',
    DrivingTimeMs: 12 * MILLISECONDS_IN_HOUR,
  });
});

test.each<[string, DaysOptions, ChartHourChange, number, string]>([
  ['a plain day', { selected: '03-08' }, 'none', 24, 'M'],
  ['the clocks go forward', { selected: '03-09' }, 'skip', 23, 'M'],
  ['they go forward in a day from noon', { ...noon, selected: '03-08' }, 'skip', 23, 'N'],
  ['they went forward before noon', { ...noon, selected: '03-09' }, 'none', 24, 'N'],
  ['they go back', { selected: '11-02', now: '11-05 10:00' }, 'extra', 25, 'M'],
  ['they go back in a day from noon', { ...noon, selected: '11-01', now: '11-05 10:00' }, 'extra', 25, 'N'],
])('the grid when %s', (_, options, change, hours, firstLabel) => {
  const state = makeDaysState({ now: '03-12 10:00', ...options });
  const labels = selectDriverHosHoursForSelectedChartDate(state);
  const lengthMs =
    (selectDriverHosLogMaxEndMsForSelectedChartDate(state) ?? 0) - (selectDriverHosStartMsForSelectedChart(state) ?? 0);
  expect([selectDriverHosDaylightSavingsSkipTypeForSelectedChart(state), labels.length, labels[0]]).toEqual([
    change,
    hours,
    firstLabel,
  ]);
  expect(lengthMs).toBe(hours * MILLISECONDS_IN_HOUR);
});

test.each<[string, DaysOptions, string | undefined, number | undefined]>([
  ['a past day', {}, 'SB 00:00, D 04:00, OFF 16:00', at('06-10 00:00')],
  ['today', { now: '17:30' }, 'SB 00:00, D 04:00, OFF 16:00', at('17:30')],
  ['a day from noon', noon, 'D 12:00, OFF 16:00', at('06-10 12:00')],
  [
    'a day on which a co-driver gets in',
    { assignments: [assignment('04:00', '16:00', [8, 'Eli', '09:00', '16:00'])] },
    'SB 00:00, D 04:00, D 09:00, OFF 16:00',
    at('06-10 00:00'),
  ],
  ['no day', { selected: null }, undefined, undefined],
])('the logs of %s', (_, options, logs, endMs) => {
  const state = makeDaysState({ log, ...options });
  expect(describeLogs(selectDriverHosCollapsedLogsWithMaterializedLogsForSelectedChartDate(state))).toBe(logs);
  expect(selectDriverHosLogMaxEndMsForSelectedChartDate(state)).toBe(endMs);
});

test('remarks have colours in turn; a selected violation stands out on its day; an equal chart is not redrawn', () => {
  const remarks = Array.from({ length: 17 }, (_, id) => ({ id, timeMs: at('05:00') + id, notes: 'Gate' }));
  const options = { log, charts: { '06-09': { remarks } } };
  const state = makeDaysState(options);
  const annotations = selectDriverHosChartAnnotationsForSelectedChartDate(state);
  expect(annotations.slice(15)).toEqual([
    { type: 'uncapped', timeMs: at('05:00') + 15, color: '#3b3eac' },
    { type: 'uncapped', timeMs: at('05:00') + 16, color: '#3366cc' },
    expect.objectContaining({ endTimeMs: at('16:00'), color: 'red', opacity: 0.4 }),
    expect.objectContaining({ endTimeMs: at('16:00'), color: 'red', opacity: 0.4 }),
  ]);
  expect(selectDriverHosChartAnnotationsForSelectedChartDate(makeDaysState(options))).toBe(annotations);

  const opacitiesWith = (selectedViolationKey: string | undefined) =>
    selectDriverHosChartViolationAnnotationsForSelectedChartDate({
      ...state,
      driverHosDailyLog: { selectedViolationKey },
    }).map(({ opacity }) => opacity);
  expect(opacitiesWith(selectDriverHosViolationPropsForSelectedChartDate(state)?.[1]?.key)).toEqual([0.1, 0.9]);
  expect(opacitiesWith('one of another day')).toEqual([0.4, 0.4]);
});

describe('the head of the record', () => {
  const truck = {
    ...lycheeTeaVehicle,
    id: 1,
    licensePlate: 'P 123',
    vehicleEldIdentifier: 'OEM001',
    carrierNameOverride: 'Of the truck',
    carrierAddressOverride: 'Truck Road',
    carrierUsDotNumberOverride: 11,
  };
  const inTruck = { vehicle: { id: 1, name: 'Truck 1' } };
  const driven: DaysOptions = {
    assignments: [
      { ...assignment('06-08 10:00', '06-09 00:00', [9, 'Gone', '06-08 10:00']), vehicleId: 2 },
      { ...assignment('04:00', '08:00', [8, 'Elias', '04:00', '08:00']), ...inTruck },
      {
        // This session goes on for days. One co-driver has left it before, and one joins later.
        ...assignment(
          '06-08 12:00',
          undefined,
          [8, 'Eli', '09:00'],
          [6, 'Dana', '10:00'],
          [5, '', '11:00'],
          [4, 'Early', '06-08 12:00', '06-08 20:00'],
          [3, 'Late', '06-10 07:00'],
        ),
        ...inTruck,
      },
    ],
    slices: { driverVehicles: { vehicles: [truck] } },
  };

  test('names each co-driver and each vehicle of the day once', () => {
    const state = makeDaysState(driven);
    expect(selectDriverHosCodriversJoinString(state)).toBe('Dana (dana), Eli (eli)');
    expect(selectDriverHosVehiclesForSelectedChartDate(state)).toEqual([
      { id: 1, name: 'Truck 1', licensePlate: 'P 123' },
    ]);
  });

  test('takes each fact of the carrier from the chart, else from the driver, else from the vehicle', () => {
    const state = makeDaysState({
      ...driven,
      charts: { '06-09': { carrierAddress: 'Chart Street' } },
      eldSettings: {
        carrierNameOverride: 'Of the driver',
        carrierAddressOverride: 'Driver Lane',
        homeTerminalAddress: 'Terminal Way',
      },
    });
    expect(selectDriverHosCarrierInfoForSelectedChartDate(state)).toEqual({
      carrierAddress: 'Chart Street',
      carrierName: 'Of the driver',
      carrierUsDotNumber: 11,
      homeTerminalAddress: 'Chart Street',
      homeTerminalName: 'Of the driver',
    });
  });

  test('is that of the truck which the driver drove last, whichever he sat in first', () => {
    const later = { ...truck, id: 2, vehicleEldIdentifier: 'OEM002', carrierUsDotNumberOverride: 22 };
    const state = makeDaysState({
      assignments: [assignment('04:00', '08:00'), { ...assignment('09:00', '12:00'), vehicleId: 2 }],
      slices: { driverVehicles: { vehicles: [truck, later] } },
      features: { hasSwitchEldIdByOemType: { enabled: true } },
    });
    expect(selectDriverHosCarrierInfoForSelectedChartDate(state).carrierUsDotNumber).toBe(22);
    expect(selectDriverHosEldIdentifierForSelectedChartDate(state)).toBe('OEM002');
  });

  test.each([
    [false, 'QX4TKV'],
    [true, 'OEM001'],
  ])("with vehicles' own identifiers %s the device is %s", (enabled, identifier) => {
    const state = makeDaysState({ ...driven, features: { hasSwitchEldIdByOemType: { enabled } } });
    expect(selectDriverHosEldIdentifierForSelectedChartDate(state)).toBe(identifier);
  });
});

test.each([
  [true, true],
  [false, false],
])('a short-haul day that is certified (%s) needs no record (%s)', (submitted, isExempt) => {
  const state = makeDaysState({
    log: ['2025-06-09: 08:00 D, 10:00 OFF'],
    rulesets: [usRuleset(), usRuleset({ shift: 2, usShortHaulRulesetType: 2 })],
    features: { hasUsShortHaulEnabled: true },
    charts: { '06-09': { submitted } },
  });
  expect(selectDriverHosIsEldExemptForSelectedChartDate(state)).toBe(isExempt);
});

test("shipping ids: the last week's are suggested, and today's count until the driver confirms others", () => {
  const state = makeDaysState({
    charts: { '06-03': { shippingDocs: 'old' }, '06-04': { shippingDocs: 'A, B' }, '06-10': { shippingDocs: 'C,A' } },
  });
  expect(selectDriverSuggestedShippingIds(state)).toEqual(['C', 'A', 'B']);
  expect(selectDriverCurrentShippingIds(state)).toEqual(['C', 'A']);
  const confirm = (...ids: string[]) => ({
    ...state,
    driverCarrierAssignments: { ...state.driverCarrierAssignments, currentShippingIds: { [DRIVER_ID]: ids } },
  });
  expect(selectDriverHasSetCurrentShippingIds(confirm())).toBe(false);
  expect(selectDriverCurrentShippingIds(confirm('A'))).toEqual(['A']);
  // The driver confirmed that id on an earlier day.
  expect(selectDriverCurrentShippingIds(confirm('old'))).toEqual(['C', 'A']);
});
