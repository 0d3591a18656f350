import { expect, test } from 'vitest';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import {
  offsetPxToPlayheadMs,
  placeStills,
  playheadMsToOffsetPx,
  pxRangeToSelectionTimeRange,
  selectionTimeRangeToPxRange,
} from '#workforce_video/seamless/scrubber/scrubber_geometry.ts';
import { getSegmentSeekMs, rangeOfSegment } from '#workforce_video/seamless/segments.ts';
import { TimeRangeCache } from '#workforce_video/seamless/time_range_cache.ts';
import {
  selectWorkforceVideoSeamlessQueryRange,
  selectWorkforceVideoSeamlessTimeBlockItems,
  selectWorkforceVideoSeamlessTimeBlockRanges,
  selectWorkforceVideoSeamlessTimeRange,
} from '#workforce_video/seamless/timeline_selectors.ts';
import { PersonDetectionEventType } from '#workforce_video/streams/detection_constants.ts';
import type { SeamlessEvent } from '#workforce_video/streams/seamless/seamless_types.ts';

const HOUR = MILLISECONDS_IN_HOUR;
/** "5 14:20" is that time on 5 June, in the phone's zone. */
const at = (time: string) => new Date(`2024-06-0${time.replace(' ', 'T')}`).getTime();
const until = (start: string, after: string) => ({ startMs: at(start), endMs: at(after) - 1 });

test.each([
  ['live', undefined, until('4 23:00', '5 15:00'), until('4 04:00', '5 16:00')],
  ['an earlier day', at('3 09:00'), until('2 23:00', '4 00:00'), until('2 13:00', '4 01:00')],
])('the hours that are asked for and shown: %s', (_, seekTimeMs, queried, shown) => {
  expect(selectWorkforceVideoSeamlessQueryRange.resultFunc(seekTimeMs, at('5 14:20'))).toEqual(queried);
  expect(selectWorkforceVideoSeamlessTimeRange.resultFunc(queried)).toEqual(shown);
});

const shown = until('4 04:00', '5 16:00');

function makeItems(...starts: number[]) {
  const events = starts.map(
    (startMs): SeamlessEvent => ({
      stringKey: `${startMs}`,
      eventType: PersonDetectionEventType,
      startMs,
      durationMs: 1001,
    }),
  );
  const hours = selectWorkforceVideoSeamlessTimeBlockRanges.resultFunc(shown);
  return selectWorkforceVideoSeamlessTimeBlockItems.resultFunc(1, 2, hours, events);
}

test('an event belongs to the hour in which it starts, the latest first', () => {
  const { startMs } = shown;
  const items = makeItems(startMs - 1, startMs, startMs + HOUR - 1, startMs + HOUR, shown.endMs + 1);
  expect(items.map(({ events }) => events.map(({ key }) => Number(key) - startMs))).toEqual([
    ...Array(34).fill([]),
    [HOUR],
    [HOUR - 1, 0],
  ]);
  expect(items[34]?.events[0]?.stillUrl).toContain(`/streams/2/stills/proximal?timestamp_ms=${startMs + HOUR + 501}&`);
});

test('of stills that would overlap the later is shown, also across the edge of an hour', () => {
  // A still of 60 points spans 14.4 minutes.
  const items = makeItems(...['5 13:40', '5 13:55', '5 14:05', '5 14:15'].map(at), at('5 14:18'));
  const placed = placeStills(items, 60).flatMap((stills) => stills.map(({ event }) => event.timeRange.startMs));
  expect(placed).toEqual(['5 14:18', '5 13:55', '5 13:40'].map(at));
});

test('points and times lead to each other', () => {
  expect(offsetPxToPlayheadMs(0, 9000, shown)).toBe(shown.endMs - 720_000);
  expect(playheadMsToOffsetPx(at('5 13:59'), 9000, shown)).toBe(454);
  const scroll = { offsetPx: 250, heightPx: 9000 };
  const band = selectionTimeRangeToPxRange({ startMs: at('5 14:00'), endMs: at('5 14:30') }, scroll, shown);
  expect(band).toEqual({ startPx: expect.closeTo(125), endPx: expect.closeTo(250) });
  expect(pxRangeToSelectionTimeRange(band, scroll, shown).endMs).toBeCloseTo(at('5 14:30'), 1);
});

test.each([
  [999, undefined, undefined],
  [1000, 'a', 0],
  [2000, 'a', 100],
  [2255, 'b', 26],
  [3001, undefined, undefined],
  [5000, 'c', 0],
  [6001, undefined, undefined],
])('the instant %d is previewed by %s at %s ms', (timeMs, path, positionMs) => {
  const segments = Object.entries({ c: 5000, a: 1000, b: 2000 }).map(([urlPathname, startTimeMs]) => ({
    urlPathname,
    startTimeMs,
    displayedDurationMs: 1000,
    actualDurationMs: 100,
  }));
  const found = new TimeRangeCache(segments, rangeOfSegment).closest(timeMs);
  expect([found?.urlPathname, found && getSegmentSeekMs(found, timeMs)]).toEqual([path, positionMs]);
});
