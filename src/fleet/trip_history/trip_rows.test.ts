/*
 * Feeds two trips to makeTripHistoryRows and groupRowsByDay and compares the rows that come out.
 * The first trip stays the same, so its three rows end each expected list, while variants of the
 * second change what stands above them.
 */
import { expect, test } from 'vitest';
import type { TripEntry } from '#fleet/trip_history/trip_history_types.ts';
import { groupRowsByDay, makeTripHistoryRows } from '#fleet/trip_history/trip_rows.ts';

/**
 * Month 5 is June. The times are local, as are the days by which groupRowsByDay splits.
 */
const at = (day: number, hour: number, minute = 0, second = 0) =>
  new Date(2024, 5, day, hour, minute, second).getTime();
const still = (triggerTime: number) => ({ triggerTime, forwardStillUrl: 'forward', driverStillUrl: 'driver' });

function trip(from: string, startMs: number, to: string, endMs: number, others: Partial<TripEntry> = {}): TripEntry {
  const crew = { driver: null, codrivers: [], tractor: null, trailers: [] };
  const ends = { start: { name: from, time: startMs }, end: { name: to, time: endMs } };
  return { ...crew, ...ends, dashcamEvents: [], startsAtPrevEnd: true, ongoing: false, ...others };
}

/**
 * Runs over midnight, from 23:00 to 0:05. Its four stills tell the rows apart: the departure takes
 * the first, the drive the one at index 2, which is 3, and the stop the last.
 */
const first = trip('Joliet', at(2, 23), 'Gary', at(3, 0, 5), { dashcamEvents: [1, 2, 3, 4].map(still) });
/**
 * Lasts only 40 seconds, which the header is still expected to give as 1m.
 */
const second = trip('Gary', at(3, 1), 'Elkhart', at(3, 1, 0, 40));

/**
 * The columns are header, start, end, line color, icon and the trigger time of the still. The stop
 * at Gary ends at 1:00 because the second trip starts then.
 */
const rowsOfFirst = [
  ['Stopped at Gary', at(3, 0, 5), at(3, 1), 'black', 'dot', 4],
  ['Drove for 1h 5m', at(2, 23), at(3, 0, 5), 'black', 'vehicle', 3],
  ['Departed from Joliet', at(2, 23), null, null, 'dot', 1],
];
const stopAndDriveOfSecond = [
  ['Stopped at Elkhart', at(3, 1, 0, 40), null, 'black', 'dot', undefined],
  ['Drove for 1m', at(3, 1), at(3, 1, 0, 40), 'black', 'vehicle', undefined],
];

test.each<[string, TripEntry, unknown[]]>([
  ['a trip that starts where the last one ended has no departure', second, stopAndDriveOfSecond],
  [
    'after a gap it has one, on a gray line',
    { ...second, startsAtPrevEnd: false },
    [...stopAndDriveOfSecond, ['Departed from Gary', at(3, 1), null, 'neutral', 'dot', undefined]],
  ],
  [
    'one that goes on has no stop, and shows its latest still',
    { ...second, ongoing: true, dashcamEvents: [5, 6, 7].map(still) },
    [['Driving', at(3, 1), null, 'black', 'arrow', 7]],
  ],
])('%s', (_, last, rowsOfLast) => {
  const rows = makeTripHistoryRows([first, last], 'en-us').map((row) => [
    row.header,
    row.startMs,
    row.endMs,
    row.timelineColor,
    row.timelineIcon,
    row.dashcamEvent?.triggerTime,
  ]);
  expect(rows).toEqual([...rowsOfLast, ...rowsOfFirst]);
});

test('a drive over midnight belongs to the earlier day, and the line runs on into that day', () => {
  // The gap before the second trip gives it a departure with a neutral line, and that color must
  // reach the stop at Gary below it.
  const days = groupRowsByDay(makeTripHistoryRows([first, { ...second, startsAtPrevEnd: false }], 'en-us'));
  expect(days.map(({ data }) => data.map((row) => `${row.header} after ${row.prevTimelineColor}`))).toEqual([
    [
      'Stopped at Elkhart after undefined',
      'Drove for 1m after black',
      'Departed from Gary after black',
      'Stopped at Gary after neutral',
    ],
    ['Drove for 1h 5m after black', 'Departed from Joliet after black'],
  ]);
});
