import { expect, test } from 'vitest';
import { dragRange } from '#device/input/range_selection.tsx';

test.each([
  ['start', -500, 20, 150],
  ['start', 80, 150, 150],
  ['end', -80, 100, 100],
  ['end', 500, 100, 300],
  ['band', -500, 20, 70],
  ['band', 500, 250, 300],
] as const)('the %s, dragged by %d, stops at its limit', (part, distance, startPx, endPx) => {
  const room = { startPx: 20, endPx: 300 };
  expect(dragRange({ startPx: 100, endPx: 150 }, part, distance, room)).toEqual({ startPx, endPx });
});
