import { expect, test } from 'vitest';
import type { GraphSeries } from '#safety_events/graph/graph_geometry.ts';
import {
  graphSeriesNames,
  labelOffsetAt,
  makeGraphScales,
  placeLabels,
  placeMarkers,
} from '#safety_events/graph/graph_geometry.ts';

const seriesOf = (label: string, ...values: readonly number[]) => values.map((y, x) => ({ x, y, label }));
const brakeOn = [
  { x: 0, y: -100, label: '' },
  { x: 1, y: -20, label: 'Brake' },
];
const none = { speed: null, acceleration: null, brakeOn: null };

test('with the brake alone the graph reaches from -21 to 10, and a touch finds the nearest point', () => {
  const { yOf, xOf, indexAt } = makeGraphScales({ ...none, brakeOn }, 10, 226, 80);
  expect([yOf(-21), yOf(10), xOf(0), xOf(10)]).toEqual([79, 5, 13, 213]);
  expect([-50, 22, 24, 400].map(indexAt)).toEqual([0, 0, 1, 10]);
});

test.each<[string, Partial<GraphSeries>, number, string]>([
  ['between two points', { speed: seriesOf(' mph', 40, 45) }, 0.4, '42 mph at 58'],
  [
    'a brake that is off has no text, and pushes nothing',
    { speed: seriesOf(' mph', 0, 0), brakeOn },
    0,
    ' at 200, 0 mph at 100',
  ],
  [
    'the higher of two close values moves up',
    { speed: seriesOf(' mph', 40), acceleration: seriesOf('% accel', 45) },
    0,
    '40 mph at 60, 45% accel at 38',
  ],
  [
    'three stand on one another',
    { speed: seriesOf(' mph', 0, 1), acceleration: seriesOf('% accel', 0, 0), brakeOn },
    1,
    'Brake at 120, 0% accel at 98, 1 mph at 76',
  ],
  ['a series that has ended has no marker', { speed: seriesOf(' mph', 40) }, 0.5, ''],
])('markers: %s', (_, series, index, expected) => {
  const markers = placeMarkers({ ...none, ...series }, index, (value) => 100 - value);
  expect(markers.map(({ text, y }) => `${text} at ${y}`).join(', ')).toBe(expected);
});

test('past 65 % of the points the labels change over to the left of the line', () => {
  expect([6, 6.5, 7, 9].map((index) => labelOffsetAt(index, 10))).toEqual([4, -44.5, -93, -93]);
});

test.each([
  ['stand beside their markers', [30, 60], [30, 60]],
  ['come down whole from the upper edge, and take a close one along', [5, 27, 70], [13, 35, 70]],
])('labels %s', (_, markerYs, labelYs) => {
  const markers = markerYs.map((y, i) => ({ name: graphSeriesNames[i] ?? 'speed', text: '58 mph', y }));
  expect([...placeLabels(markers).values()]).toEqual(labelYs);
});
