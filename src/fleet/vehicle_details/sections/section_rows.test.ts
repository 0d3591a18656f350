/*
 * Checks the pure functions that turn a vehicle's readings into the texts and colors of its
 * sections. The cases concentrate on the edges: missing descriptions, zero readings, doubtful
 * engine reports and the exact limits of the level colors. No store or component is involved;
 * inputs are plain objects and results are compared directly.
 */
import { expect, test } from 'vitest';
import { defaultLocale } from '#core/texts/locale_constants.ts';
import { colors } from '#design_system/themes/colors_constants.ts';
import { lampsDescription } from '#fleet/vehicle_details/sections/lamp_descriptions.ts';
import type { Diagnostics } from '#fleet/vehicle_details/sections/section_rows.ts';
import {
  colorOfLevel,
  formatJ1939Code,
  makeDiagnosticsRows,
  makeSensorRows,
} from '#fleet/vehicle_details/sections/section_rows.ts';
import { getLocalizers } from '#localization/localizers.ts';

// An empty light differs from an empty `j1939` object: the first has nothing to tell and gives a
// dash, the second means that no lamp is lit. The third case has both kinds and shows that J1939
// is preferred.
test.each<[Parameters<typeof lampsDescription>[0], string]>([
  [{}, '-'],
  [{ j1939: {} }, 'Off'],
  [{ j1939: { protectIsOn: true }, passenger: { isOn: false } }, 'Protect'],
  [{ j1939: { emissionsIsOn: true, stopIsOn: true } }, 'Stop and Emissions'],
  [
    { j1939: { stopIsOn: true, warningIsOn: true, protectIsOn: true, emissionsIsOn: true } },
    'Stop, Warning, Protect and Emissions',
  ],
  [{ passenger: { is_on: true } }, 'On'],
  [{ passenger: { isOn: false } }, 'Off'],
])('the lamps %j read "%s"', (light, text) => expect(lampsDescription(light)).toBe(text));

test('a heavy vehicle’s code names the descriptions that it has', () => {
  const code = {
    txId: 0,
    spnId: 110,
    fmiId: 16,
    fmiText: 'High',
    occurrenceCount: 3,
    volvoRepairInstructionsUrl: null,
  };
  expect([
    formatJ1939Code({ ...code, dtcDescription: 'Too hot', spnDescription: 'Coolant' }, 'Count'),
    formatJ1939Code({ ...code, dtcDescription: null, spnDescription: null }, 'Count'),
  ]).toEqual([
    'TxId: 0 DTC: Too hot SPN: 110 - Coolant FMI: 16 (High) Count: 3',
    'TxId: 0 SPN: 110 FMI: 16 (High) Count: 3',
  ]);
});

// Three stats make two rows, as the second one of Cargo has an empty value. The space in "36.4 °F"
// is removed on the way.
test('sensors without a value have no row, and those out of reach are gray', () => {
  const stat = { type: 'temperature', name: 'Temperature', displayValue: '36.4 °F', channelName: '' };
  const widgets = [
    { id: 1, name: 'Cargo', connected: true, displayStats: [stat, { ...stat, displayValue: '' }] },
    { id: 2, name: 'Nose', connected: false, displayStats: [{ ...stat, channelName: 'Front zone' }] },
  ];
  expect(makeSensorRows(widgets, colors)).toEqual([
    { title: 'Cargo - Temperature', value: '36.4°F', valueFontColor: colors.black },
    { title: 'Front zone', value: '36.4°F', valueFontColor: colors.gray500 },
  ]);
});

/**
 * A vehicle that stands still, in touch, with its engine off: by itself it gives the rows "Off"
 * and "Buckled". Each case below changes a few fields of it.
 */
const off: Diagnostics = {
  showConnected: true,
  speed: 0,
  fuelLevel: null,
  defLevel: null,
  odometerMeters: null,
  engineCheckLight: null,
  driverSeatbeltState: 'reusable-adjective-buckled',
  engineState: 'reusable-engineState-off',
};

// A speed of 12 contradicts the engine that is off, so its row and the seatbelt's both go. Out of
// touch, the odometer remains: 2,000,000 meters are about 1,242.7 miles, which rounds to 1,243.
test.each<[string, Partial<Diagnostics>, string[]]>([
  ['zero is a reading', { fuelLevel: 0, defLevel: 0, odometerMeters: 0 }, ['0%', '0%', '0 mi', 'Off', 'Buckled']],
  ['an engine that is off while the vehicle moves is not believed', { speed: 12 }, []],
  ['nor one that is out of touch', { showConnected: false, odometerMeters: 2_000_000 }, ['1,243 mi']],
  ['the seatbelt needs the engine', { engineState: null }, []],
])('%s', (_, changes, values) => {
  const rows = makeDiagnosticsRows({ ...off, ...changes }, 'en-us', getLocalizers(defaultLocale));
  expect(rows.map(({ value }) => value)).toEqual(values);
});

// Both sides of each limit are tested, since 10 and 30 themselves belong to the lower color.
test('a tank is red up to 10 percent and amber up to 30', () => {
  expect([10, 11, 30, 31].map(colorOfLevel)).toEqual(['red', 'amber', 'amber', 'green']);
});
