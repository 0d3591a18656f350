/*
 * Checks when something that was read may still be taken for current. Each row names a read,
 * something that happens after it, and whether the read should still hold; the one test body runs
 * them in that order against two small tables.
 */
import { expect, test } from 'vitest';
import { worldNowMs } from '../world_clock.ts';
import type { Table } from './records.ts';
import { makeTable, noteChangeElsewhere, resetRecords, watchReads } from './records.ts';

interface Truck {
  readonly id: number;
  readonly name: string;
}

const trucks: Table<Truck> = makeTable<Truck>('watched truck', () => [{ id: 1, name: 'Truck 1' }]);
/**
 * Untold, yet a change here must still make a read of this table stale, as one of the rows
 * demands.
 */
const yards: Table<Truck> = makeTable<Truck>('watched yard', undefined, { isUntold: true });

test.each<[happening: string, read: () => unknown, happen: () => unknown, isStillCurrent: boolean]>([
  ['nothing', () => trucks.all(), () => undefined, true],
  ['a change of another table', () => trucks.find(1), () => yards.put({ id: 1, name: 'North' }), true],
  ['a change', () => trucks.find(1), () => trucks.change(1, { name: 'Truck 2' }), false],
  ['a new record', () => trucks.all(), () => trucks.put({ id: 2, name: 'Truck 2' }), false],
  ['a removed one', () => trucks.findEver(1), () => trucks.remove(1), false],
  ['a change that no phone is told of', () => yards.all(), () => yards.put({ id: 1, name: 'South' }), false],
  ['a change outside the tables', () => trucks.all(), noteChangeElsewhere, false],
  ['a new beginning', () => trucks.all(), resetRecords, false],
  ['nothing, of what depends on the time', () => worldNowMs(), () => undefined, false],
])('whether what was read is current is known after %s', (_, read, happen, isStillCurrent) => {
  // The rows share both tables, so each begins with Truck 1 alone and no yards.
  resetRecords();
  const { isCurrent } = watchReads(read);
  happen();
  expect(isCurrent()).toBe(isStillCurrent);
});
