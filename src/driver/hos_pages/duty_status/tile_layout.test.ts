import { expect, test } from 'vitest';
import { getBestLayout, makeTileLayout, resizeTileLayout } from '#driver/hos_pages/duty_status/tile_layout.ts';

test.each([
  [400, 360, 4, 2, 2, 160],
  [500, 360, 7, 4, 2, 110],
  [380, 360, 6, 3, 2, 110],
  [300, 400, 5, 2, 3, 116.67],
  [400, 360, 2, 1, 2, 160],
  [400, 360, 1, 1, 1, 330],
  [175, 360, 5, 2, 3, 67.5],
  [175, 360, 7, 2, 4, 67.5],
  [0, 360, 4, 0, 0, 0],
  [400, 360, 0, 0, 0, 0],
])('%d by %d holds %d tiles in %d rows of %d, each %d wide', (height, width, count, numRows, numCols, size) => {
  expect(getBestLayout(height, width, count)).toEqual({ numRows, numCols, size: expect.closeTo(size) });
});

test('no fraction of a point gives a worse grid', () => {
  const heights = Array.from({ length: 1000 }, (_, i) => 400 + i / 10);
  expect(new Set(heights.map((height) => getBestLayout(height, 360, 6).numRows))).toEqual(new Set([3]));
});

test('the tiles keep their places when the height alone changes, and find new ones when the phone is turned', () => {
  const upright = resizeTileLayout(makeTileLayout(0, 360, 4), 400, 360, 4);
  expect(resizeTileLayout(upright, 120, 360, 4)).toMatchObject({ numRows: 2, numCols: 2, size: 40 });
  expect(resizeTileLayout(upright, 120, 740, 4)).toMatchObject({ numRows: 1, numCols: 4, size: 90 });
  expect(resizeTileLayout(upright, 400, 500, 4)).toBe(upright);
});
