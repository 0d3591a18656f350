/**
 * The ground close up, which no data tell of: a gently warped grid of blocks, which are fields in the country and houses and
 * parks in a town. Each block's looks follow from its numbers alone, so tiles meet.
 */

import { seededRandom } from '../seeded_random.ts';
import type { MapPoint, Tile } from './mercator.ts';
import { boxOf } from './mercator.ts';
import type { Sheet } from './sheet.ts';
import { byZoom } from './sheet.ts';
import type { Town } from './towns.ts';
import { isInTown, townsOn } from './towns.ts';

export const FIRST_ZOOM_OF_BLOCKS = 12;
const FIRST_ZOOM_OF_STREETS = 13;
const FIRST_ZOOM_OF_HOUSES = 15;

/** Around the world; a block is some 230 m wide in the Midwest. */
const BLOCKS = 2 ** 17;
/** Country roads run about a mile apart. */
const BLOCKS_IN_SECTION = 8;

export interface Block {
  readonly column: number;
  readonly row: number;
  readonly use: 'field' | 'woods' | 'houses' | 'park';
}

/** With a rim of those that the warp may push into the tile. */
export function blocksOn(tile: Tile): readonly Block[] {
  const towns = townsOn(tile);
  const { left, top, right, bottom } = boxOf(tile, 1 / BLOCKS);
  const blocks: Block[] = [];
  for (let row = Math.floor(top * BLOCKS); row < bottom * BLOCKS; row++) {
    for (let column = Math.floor(left * BLOCKS); column < right * BLOCKS; column++) {
      blocks.push({ column, row, use: findUse(column, row, towns) });
    }
  }
  return blocks;
}

function findUse(column: number, row: number, towns: readonly Town[]): Block['use'] {
  const middle = cornerAt(column + 0.5, row + 0.5);
  if (towns.some((town) => isInTown(middle, town))) return chance(column >> 1, row, 1) < 0.06 ? 'park' : 'houses';
  return chance(column >> 1, row >> 1, 2) < 0.07 ? 'woods' : 'field';
}

export function paintGround(sheet: Sheet, blocks: readonly Block[]): void {
  const { palette, tile } = sheet;
  const shapesByColor = new Map<string, (readonly MapPoint[])[]>();
  for (const block of blocks) {
    const { column, row, use } = block;
    // A farm's fields lie lengthwise or crosswise.
    const [wide, high] = chance(column >> 2, row >> 2, 3) < 0.5 ? [2, 1] : [1, 2];
    const field = palette.fields[Math.floor(chance(column >> wide, row >> high, 4) * palette.fields.length)];
    const color = { field: field ?? palette.land, woods: palette.woods, park: palette.woods, houses: palette.town }[
      use
    ];
    const shapes = shapesByColor.get(color) ?? [];
    shapes.push(patchOf(block, 0, 0, 1, 1));
    shapesByColor.set(color, shapes);
  }
  for (const [color, shapes] of shapesByColor) sheet.fill(shapes, color);
  if (tile.zoom >= FIRST_ZOOM_OF_HOUSES) sheet.fill(blocks.flatMap(housesOf), palette.house);
}

export function paintStreets(sheet: Sheet, blocks: readonly Block[]): void {
  const { palette, tile } = sheet;
  const throughRoads: (readonly MapPoint[])[] = [];
  const sideStreets: (readonly MapPoint[])[] = [];
  for (const block of blocks) {
    const { column, row, use } = block;
    const north = [cornerAt(column, row), cornerAt(column + 1, row)];
    const west = [cornerAt(column, row), cornerAt(column, row + 1)];
    const hasRoad = (along: number, salt: number) =>
      along % BLOCKS_IN_SECTION === 0 &&
      chance(Math.floor(column / BLOCKS_IN_SECTION), Math.floor(row / BLOCKS_IN_SECTION), salt) < 0.88;
    if (hasRoad(row, 5)) throughRoads.push(north);
    if (hasRoad(column, 6)) throughRoads.push(west);
    if (use !== 'houses' || tile.zoom < FIRST_ZOOM_OF_STREETS) continue;
    sideStreets.push(...[north, west].filter((_, side) => chance(column, row, 7 + side) < 0.93));
    if (tile.zoom > FIRST_ZOOM_OF_STREETS) sideStreets.push([spotIn(block, 0, 0.5), spotIn(block, 1, 0.5)]);
  }
  const sideWidth = byZoom(tile.zoom, FIRST_ZOOM_OF_STREETS, [0.9, 1.5, 3, 5, 9, 16]);
  const throughWidth = byZoom(tile.zoom, FIRST_ZOOM_OF_BLOCKS, [1.2, 2, 3, 5, 8, 13, 22]);
  sheet.stroke(throughRoads, palette.streetEdge, throughWidth + 1);
  sheet.strokeRoad(sideStreets, palette.street, palette.streetEdge, sideWidth);
  sheet.stroke(throughRoads, palette.street, throughWidth);
}

const HOUSES_IN_ROW = 7;
/** A row on either side of both its streets. */
const houseRows = [0.07, 0.33, 0.57, 0.83];

function housesOf(block: Block): readonly (readonly MapPoint[])[] {
  if (block.use !== 'houses') return [];
  return houseRows.flatMap((down, houseRow) =>
    Array.from({ length: HOUSES_IN_ROW }, (_, lot) => lot).flatMap((lot) => {
      const size = chance(block.column * HOUSES_IN_ROW + lot, block.row * houseRows.length + houseRow, 9);
      const across = 0.08 + (0.86 * lot) / HOUSES_IN_ROW;
      return size < 0.15 ? [] : [patchOf(block, across, down, 0.05 + 0.05 * size, 0.07 + 0.04 * ((size * 7) % 1))];
    }),
  );
}

/** In shares of the block. */
function patchOf(block: Block, across: number, down: number, width: number, height: number): readonly MapPoint[] {
  return [
    spotIn(block, across, down),
    spotIn(block, across + width, down),
    spotIn(block, across + width, down + height),
    spotIn(block, across, down + height),
  ];
}

/** Along its straight streets, however it is warped. */
function spotIn({ column, row }: Block, across: number, down: number): MapPoint {
  const blend = (from: MapPoint, to: MapPoint, share: number): MapPoint => [
    from[0] + (to[0] - from[0]) * share,
    from[1] + (to[1] - from[1]) * share,
  ];
  const onEdge = (edgeRow: number) => blend(cornerAt(column, edgeRow), cornerAt(column + 1, edgeRow), across);
  return blend(onEdge(row), onEdge(row + 1), down);
}

/** Off the straight grid by less than a block. */
function cornerAt(column: number, row: number): MapPoint {
  const east = 0.55 * Math.sin(row / 5.3 + column / 23) + 0.3 * Math.sin(column / 2.9 + row / 17);
  const south = 0.55 * Math.sin(column / 6.1 - row / 19) + 0.3 * Math.sin(row / 3.7 + column / 13);
  return [(column + east) / BLOCKS, (row + south) / BLOCKS];
}

/** From 0 up to 1, always the same for the same numbers. */
function chance(column: number, row: number, salt: number): number {
  return (
    seededRandom(Math.imul(column, 73_856_093) ^ Math.imul(row, 19_349_663) ^ Math.imul(salt, 83_492_791)).integer(
      0,
      999,
    ) / 1000
  );
}
