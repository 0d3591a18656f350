/*
 * Paints one map tile by calling the layers' painters in a fixed order on one shared `Sheet`.
 * `paintTilePicture` gives it a canvas of its own and encodes that as PNG, while route pictures
 * call `paintTile` on their own context, moved to the tile's corner. Later layers cover earlier
 * ones, so the order of the calls decides what stays visible.
 */
import type { SKRSContext2D } from '@napi-rs/canvas';
import { createCanvas } from '@napi-rs/canvas';
import { blocksOn, FIRST_ZOOM_OF_BLOCKS, paintGround, paintStreets } from './blocks.ts';
import { paintHighways, paintStops, paintVerges } from './fleet_roads.ts';
import { paintBorders, paintCounties, paintWater } from './geography.ts';
import type { Tile } from './mercator.ts';
import { TILE_POINTS } from './mercator.ts';
import { paintNames } from './names.ts';
import type { BaseLayer } from './palettes.ts';
import { palettes } from './palettes.ts';
import { Sheet } from './sheet.ts';
import { paintMainRoads, paintTownOutlines } from './towns.ts';

/** Pixels to a point: phones have fine screens. */
const TILE_SCALE = 2;

/** As PNG. */
export function paintTilePicture(tile: Tile, baseLayer: BaseLayer): Promise<Buffer> {
  const canvas = createCanvas(TILE_SCALE * TILE_POINTS, TILE_SCALE * TILE_POINTS);
  const context = canvas.getContext('2d');
  context.scale(TILE_SCALE, TILE_SCALE);
  paintTile(context, tile, baseLayer);
  return canvas.encode('png');
}

/** With its corner at the context's origin, from the ground up. */
export function paintTile(context: SKRSContext2D, tile: Tile, baseLayer: BaseLayer): void {
  const sheet = new Sheet(context, tile, palettes[baseLayer]);
  context.lineCap = 'round';
  context.lineJoin = 'round';
  context.fillStyle = sheet.palette.land;
  context.fillRect(0, 0, TILE_POINTS, TILE_POINTS);
  // Close up, ground and streets share one list of blocks, and the verges go between them. Farther
  // out come outlines and counties, and below zoom 5 neither.
  if (tile.zoom >= FIRST_ZOOM_OF_BLOCKS) {
    const blocks = blocksOn(tile);
    paintGround(sheet, blocks);
    paintVerges(sheet);
    paintStreets(sheet, blocks);
  } else if (tile.zoom >= 5) {
    paintTownOutlines(sheet);
    paintCounties(sheet);
  }
  paintMainRoads(sheet);
  // Over towns and main roads, whose made-up shapes may run into the water, but under borders,
  // highways and names.
  paintWater(sheet);
  paintBorders(sheet);
  paintHighways(sheet);
  paintStops(sheet);
  paintNames(sheet);
}
