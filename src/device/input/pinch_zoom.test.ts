import { expect, test } from 'vitest';
import type { Grip } from '#device/input/pinch_zoom.ts';
import { followGrip, noZoom } from '#device/input/pinch_zoom.ts';

const grip = (x: number, span: number): Grip => ({ centre: { x, y: 0 }, span });

test.each([
  ['what is between the fingers stays there', noZoom, grip(50, 10), grip(50, 20), { scale: 2, x: -50 }],
  ['a pinch ends at the largest scale', noZoom, grip(0, 10), grip(0, 500), { scale: 10, x: 0 }],
  ['a drag ends at the picture’s edge', { scale: 2, x: 0, y: 0 }, grip(0, 1), grip(300, 1), { scale: 2, x: 200 }],
  [
    'closing the fingers fits the picture again',
    { scale: 2, x: 120, y: 0 },
    grip(0, 90),
    grip(0, 9),
    { scale: 1, x: 0 },
  ],
])('%s', (_, zoom, from, to, expected) => {
  expect(followGrip(zoom, from, to, { width: 400, height: 200 }, 10)).toMatchObject(expected);
});
