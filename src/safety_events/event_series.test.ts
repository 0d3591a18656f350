import { expect, test } from 'vitest';
import {
  makeAccelerationSeries,
  makeBrakeSeries,
  makeSpeedSeries,
  pointsDuringClip,
} from '#safety_events/event_series.ts';

const points = Array.from({ length: 20 }, (_, second) => ({
  timeMs: 1000 * second,
  speed: 10_000,
  accelPedalPosition: 0,
}));

test.each([
  ['12.5 seconds have 13 points', { startTime: 1500, endTime: 14_000 }, [2000, 13]],
  ['the list may end first', { startTime: 18_000, endTime: 28_000 }, [18_000, 2]],
  ['a clip without a start has none', { startTime: 0, endTime: 5000 }, [undefined, 0]],
  ['nor has one without an end', { startTime: 1000 }, [undefined, 0]],
])('%s', (_, clip, expected) => {
  const during = pointsDuringClip(points, clip);
  expect([during[0]?.timeMs, during.length]).toEqual(expected);
});

test('the series are in miles an hour and percent, and a pedal that never moved has none', () => {
  const pressed = [...points.slice(0, 1), { timeMs: 1000, speed: 0, accelPedalPosition: 250, brakeOn: true }];
  expect(makeSpeedSeries(pressed)?.[0]?.y).toBeCloseTo(11.507_794_5);
  expect(makeAccelerationSeries(pressed)?.map(({ y }) => y)).toEqual([0, 25]);
  expect(makeBrakeSeries(pressed)?.map(({ y }) => y)).toEqual([-100, -20]);
  expect([makeAccelerationSeries(points), makeSpeedSeries([])]).toEqual([null, null]);
});
