import type { SKRSContext2D } from '@napi-rs/canvas';
import type { MapPoint, Tile } from './mercator.ts';
import { meterAt, pointAt, TILE_POINTS } from './mercator.ts';
import type { Palette } from './palettes.ts';

/** One tile being painted. Its context counts in points from the tile's corner; its methods take places on the map's plane. */
export class Sheet {
  readonly context: SKRSContext2D;
  readonly tile: Tile;
  readonly palette: Palette;

  constructor(context: SKRSContext2D, tile: Tile, palette: Palette) {
    this.context = context;
    this.tile = tile;
    this.palette = palette;
  }

  place([x, y]: MapPoint): [x: number, y: number] {
    const point = pointAt(this.tile.zoom);
    return [x / point - this.tile.x * TILE_POINTS, y / point - this.tile.y * TILE_POINTS];
  }

  /** Points on the screen for so many metres, on the plane's parallel `y`. */
  pointsFor(meters: number, y: number): number {
    return (meters * meterAt(y)) / pointAt(this.tile.zoom);
  }

  /** Overlapping shapes join, if they run the same way round. */
  fill(shapes: readonly (readonly MapPoint[])[], color: string): void {
    this.trace(shapes);
    this.context.fillStyle = color;
    this.context.fill();
  }

  stroke(lines: readonly (readonly MapPoint[])[], color: string, width: number): void {
    this.trace(lines);
    this.context.strokeStyle = color;
    this.context.lineWidth = width;
    this.context.stroke();
  }

  /** A line with an edge on both sides. */
  strokeRoad(lines: readonly (readonly MapPoint[])[], color: string, edgeColor: string, width: number): void {
    this.stroke(lines, edgeColor, width + Math.min(1.5, 0.6 * width));
    this.context.strokeStyle = color;
    this.context.lineWidth = width;
    this.context.stroke();
  }

  trace(lines: readonly (readonly MapPoint[])[]): void {
    this.context.beginPath();
    for (const line of lines) {
      for (const [at, point] of line.entries()) {
        if (at === 0) this.context.moveTo(...this.place(point));
        else this.context.lineTo(...this.place(point));
      }
    }
  }
}

/** From a row of values for one zoom after the other; before and after it, its ends hold. */
export function byZoom(zoom: number, firstZoom: number, values: readonly number[]): number {
  return values[Math.max(0, Math.min(values.length - 1, zoom - firstZoom))] ?? 0;
}
