import { expect, test } from 'vitest';
import { filterOutDeactivatedDrivers } from '#driver/hos/drivers/deactivated_drivers.ts';

test('a deactivated driver stays listed for the window, and one who never was for good', () => {
  const drivers = [null, '0001-01-01T00:00:00Z', '2024-06-02T12:00:01Z', '2024-06-02T12:00:00Z'].map((deletedAt) => ({
    deletedAt,
  }));
  const nowMs = Date.parse('2024-06-03T12:00:00Z');
  expect(filterOutDeactivatedDrivers(drivers, nowMs, 86_400_000)).toEqual(drivers.slice(0, 3));
});

test('drivers without the field are refused: all of them would pass for active', () => {
  expect(() => filterOutDeactivatedDrivers([{}], 0, 0)).toThrow('requires that each element of drivers array');
});
