/*
 * Checks the converters made for a locale and the unit converter beneath them. A table covers the
 * quantities in the different unit systems; further tests cover money, the reverse direction,
 * targets given by the caller and units that can't be joined. The last one tries every pair of
 * labelled units there and back.
 */
import { expect, test } from 'vitest';
import type { UnitSystem } from '#core/texts/locale_constants.ts';
import { defaultLocale } from '#core/texts/locale_constants.ts';
import type { Localizers } from '#localization/localizers.ts';
import { getLocalizers } from '#localization/localizers.ts';
import { UNIT_LABEL_MAP } from '#localization/unit_constants.ts';
import { unitConverter } from '#localization/unit_conversions.ts';

const localizers = (unitSystem: UnitSystem, reverse = false) =>
  getLocalizers({ ...defaultLocale, unitSystem }, reverse);

// Each row gives the quantity, the unit system, the stored unit and value, then the expected
// value, unit and label. Litres per 100 km run inversely to miles per gallon: 10 mpg is 23.521,
// and 0 mpg is infinite rather than an error.
test.each<[keyof Localizers, UnitSystem, string, number, number, string, string]>([
  ['distance', 'imperial', 'meter', 1609.34, 1, 'mi', 'mi'],
  ['distance', 'metric', 'meter', 1609.34, 1.60934, 'km', 'km'],
  ['speed', 'metric', 'mph', 60, 96.5604, 'km/h', 'km/h'],
  ['speed', 'imperial', 'milliknots', 1000, 1.15078, 'mph', 'mph'],
  ['temperature', 'imperial', 'celsius', 100, 212, 'fahrenheit', '°F'],
  ['temperature', 'british', 'celsius', 100, 100, 'celsius', '°C'],
  ['fuelEconomy', 'metric', 'mpg', 10, 23.521, 'L/100 km', 'L/100km'],
  ['fuelEconomy', 'british', 'mpg', 10, 12.0095, 'mpg (Imp)', 'MPG'],
  ['fuelEconomy', 'metric', 'mpg', 0, Number.POSITIVE_INFINITY, 'L/100 km', 'L/100km'],
  ['volume', 'british', 'litre', 4.546, 0.99999, 'gallon (Imp)', 'gal'],
  ['weight', 'metric', 'lb', 100, 45.3592, 'kg', 'kg'],
  ['pressure', 'metric', 'psi', 100, 6.89474, 'bar', 'bar'],
  ['dryMaterialSpreadRateUnit', 'imperial', 'mg/m', 1000, 3.54799, 'lb/mi', 'lb/mi'],
  ['wetMaterialSpreadRateUnit', 'imperial', 'ml/m', 1000, 425.143, 'gal/mi', 'gal/mi'],
])('%s, %s: %s %d is %d %s', (quantity, unitSystem, unit, value, expected, expectedUnit, label) => {
  const converted = localizers(unitSystem)[quantity](unit, value);
  // Unit and label must match exactly; the number is compared on its own below, within 0.0005.
  expect(converted).toEqual({ value: expect.any(Number), unit: expectedUnit, label });
  expect(converted.value).toBeCloseTo(expected, 3);
});

test('money goes over dollars into the currency of the locale', () => {
  const { currency } = getLocalizers({ ...defaultLocale, currency: 'EUR' });
  // 10 CAD is divided by 1.32 to get dollars, then multiplied by 0.92, about 6.97 EUR. The
  // comparison is exact, so the order of the operations counts.
  expect(currency('CAD', 10)).toEqual({ value: (10 / 1.32) * 0.92, unit: 'EUR', label: '€' });
  expect(currency('CAD').value).toBe(0);
});

test('in reverse, a value in the unit of the locale comes back in the stored one', () => {
  // In reverse the 2 is taken as miles, the locale's unit, and the named unit is the result: 2 ×
  // 1609.34.
  expect(localizers('imperial', true).distance('meter', 2).value).toBeCloseTo(3218.68, 6);
  expect(() => localizers('metric', true).dryMaterialSpreadRateUnit('mg/m', 1)).toThrow(
    'Cannot convert from kg/km to mg/m',
  );
});

test('a caller can ask for other units', () => {
  // Targets passed in the call replace the quantity's own, so metric gives metres here instead of
  // kilometres.
  const targets = { metric: 'meter', imperial: 'ft', british: 'ft' };
  expect(localizers('metric').distance('meter', 5, targets)).toEqual({ value: 5, unit: 'meter', label: 'm' });
});

test('units that no conversion joins are an error, and a unit is always itself', () => {
  expect(() => unitConverter.convert(1, 'mph', 'litre')).toThrow('Cannot convert from mph to litre');
  expect(() => unitConverter.convert(1, 'constructor', 'km')).toThrow('Cannot convert from constructor to km');
  // A unit without a label still converts to itself, with the label undefined.
  expect(unitConverter.convert(7, 'kelvin', 'kelvin')).toEqual({ value: 7, unit: 'kelvin', label: undefined });
  // A unit system that the backend made up.
  expect(() => localizers('constructor' as UnitSystem).distance('meter', 1)).toThrow('Cannot convert from meter to');
});

test('whatever can be converted there and back gives the same value', () => {
  const units = [...UNIT_LABEL_MAP.keys()];
  const pairs = units.flatMap((from) => units.map((to) => [from, to] as const));
  // Counts the pairs that worked: without it, the test would pass even if every conversion threw.
  let count = 0;
  for (const [from, to] of pairs) {
    let back: number;
    try {
      // A pair counts only if both directions exist; a throw from either one skips it.
      back = unitConverter.convert(unitConverter.convert(50, from, to).value, to, from).value;
    } catch {
      continue; // The spread rates go one way only, and most quantities not at all into one another.
    }
    count += 1;
    expect(back, `${from} to ${to}`).toBeCloseTo(50, 8);
  }
  // 4 speeds, 4 distances, 2 temperatures, 3 volumes, 3 economies, 5 currencies and so on, each with each.
  expect(count).toBeGreaterThan(90);
});
