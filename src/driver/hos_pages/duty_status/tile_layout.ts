/** The grid in which the tiles of the duty statuses come out largest. */

export interface TileGrid {
  readonly numRows: number;
  readonly numCols: number;
  /** The side of one tile. */
  readonly size: number;
}

export interface TileLayout extends TileGrid {
  readonly width: number;
  readonly height: number;
}

/** Rows and columns. Of two that give tiles of one size the earlier is taken. */
const candidateGrids = [
  [1, 6],
  [1, 5],
  [1, 4],
  [2, 3],
  [2, 4],
  [4, 2],
  [3, 2],
  [2, 2],
] as const;

const AREA_PADDING = 20;
const TILE_GAP = 10;
/** Sides are quotients: two that are equal on paper may differ in their last digits. */
const ROUNDING_ERROR = 1e-6;

export function getBestLayout(height: number, width: number, count: number): TileGrid {
  let best: TileGrid = { numRows: 0, numCols: 0, size: 0 };
  for (const [rows, cols] of candidateGrids) {
    const numRows = Math.min(count, rows);
    const numCols = Math.min(count, cols);
    if (count === 0 || !checkItemsFitGridLayout(count, numRows, numCols)) continue;
    const size = tileSize(height, width, numRows, numCols);
    if (size > best.size + ROUNDING_ERROR) best = { numRows, numCols, size };
  }
  return best;
}

/** There is room for every tile, and the last row isn't empty. */
export function checkItemsFitGridLayout(count: number, rows: number, cols: number): boolean {
  return cols * (rows - 1) < count && count <= cols * rows;
}

export function makeTileLayout(height: number, width: number, count: number): TileLayout {
  return { height, width, ...getBestLayout(height, width, count) };
}

/**
 * The grid is chosen anew only when the phone was turned. When a row under the tiles grows by a line they just shrink:
 * a tile must not jump away from under the driver's thumb.
 */
export function resizeTileLayout(layout: TileLayout, height: number, width: number, count: number): TileLayout {
  if (height === layout.height) return layout;
  if (width !== layout.width || layout.numCols === 0) return makeTileLayout(height, width, count);
  return { ...layout, height, size: Math.max(tileSize(height, width, layout.numRows, layout.numCols), 0) };
}

function tileSize(height: number, width: number, numRows: number, numCols: number): number {
  return Math.min((height - AREA_PADDING) / numRows, (width - AREA_PADDING) / numCols) - TILE_GAP;
}
