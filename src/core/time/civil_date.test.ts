import { expect, test } from 'vitest';
import { CivilDate, forEachCivilDateInRange, newCivilDateFromTime } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';

const newYork = 'America/New_York';

test.each([
  ['2020/12/31', 1, '2021/1/1'],
  ['2020/3/1', -1, '2020/2/29'],
  ['2021/3/13', 2, '2021/3/15'],
])('%s and %d days is %s', (start, days, end) => {
  const [year = 0, month = 0, day = 0] = start.split('/').map(Number);
  expect(new CivilDate(year, month, day).addDays(days).hashCode()).toBe(end);
});

test('a 32nd of January stays as given, and its instant is the 1st of February', () => {
  const date = new CivilDate(2020, 1, 32);
  expect(date.hashCode()).toBe('2020/1/32');
  expect(date.utcDateStartMs).toBe(Date.UTC(2020, 1, 1));
});

test('a day starts at an hour of a zone', () => {
  const date = new CivilDate(2020, 1, 15);
  expect(date.utcDateStartMs).toBe(1_579_046_400_000);
  expect(date.dayStartMs(newYork)).toBe(1_579_064_400_000);
  expect(date.dayEndMs(newYork)).toBe(1_579_150_800_000);
  expect(date.dayStartMs(newYork, 12)).toBe(1_579_064_400_000 + 12 * MILLISECONDS_IN_HOUR);
});

test.each([
  ['in spring', new CivilDate(2024, 3, 10), 23],
  ['on a usual day', new CivilDate(2024, 3, 11), 24],
  ['in autumn', new CivilDate(2024, 11, 3), 25],
])('a day that starts at midnight or at 3 lasts %s', (_, date, hours) => {
  expect((date.dayEndMs(newYork) - date.dayStartMs(newYork)) / MILLISECONDS_IN_HOUR).toBe(hours);
  const before = date.addDays(-1);
  expect((before.dayEndMs(newYork, 3) - before.dayStartMs(newYork, 3)) / MILLISECONDS_IN_HOUR).toBe(hours);
});

test('the date of an instant is that of the zone, moved by whole days', () => {
  const lateInNewYork = Date.UTC(2024, 2, 11, 3, 30);
  expect(newCivilDateFromTime(lateInNewYork, 'UTC').hashCode()).toBe('2024/3/11');
  expect(newCivilDateFromTime(lateInNewYork, newYork).hashCode()).toBe('2024/3/10');
  expect(newCivilDateFromTime(lateInNewYork, newYork, -1).hashCode()).toBe('2024/3/9');
});

test('a date is written as itself, wherever the device is', () => {
  expect(new CivilDate(2020, 9, 29).format('YYYY-MM-DD HH:mm')).toBe('2020-09-29 00:00');
});

test('a range is visited in either order, and not at all when it ends before it starts', () => {
  const visited = (first: CivilDate, last: CivilDate, order?: 'ASC' | 'DESC') => {
    const days: number[] = [];
    forEachCivilDateInRange(first, last, order, ({ day }) => days.push(day));
    return days;
  };
  const first = new CivilDate(2020, 2, 28);
  const last = new CivilDate(2020, 3, 1);
  expect(visited(first, last)).toEqual([28, 29, 1]);
  expect(visited(first, last, 'DESC')).toEqual([1, 29, 28]);
  expect(visited(first, first, 'DESC')).toEqual([28]);
  expect([...visited(last, first), ...visited(last, first, 'DESC')]).toEqual([]);
});
