/** The names on a tile. Whether one is shown depends on its neighbours alone, so that two tiles draw its two halves alike. */

import { FIRST_ZOOM_OF_STOPS, middleOfHall, stopsOn } from './fleet_roads.ts';
import { fontOf } from './fonts.ts';
import { stateCodes } from './geography.ts';
import type { MapPoint, Tile } from './mercator.ts';
import { boxAround, boxesOverlap, boxOf, pointAt } from './mercator.ts';
import type { Sheet } from './sheet.ts';
import { byZoom } from './sheet.ts';
import { townsIn } from './towns.ts';

/**
 * A candidate for the map, placed by its middle. Size is that of its letters in points, and counts
 * when names collide.
 */
export interface Name {
  readonly text: string;
  readonly at: MapPoint;
  /** Of two that collide, the lower gives way. */
  readonly rank: number;
  readonly size: number;
  readonly kind: 'town' | 'region' | 'stop';
}

const stopNames = { yard: 'Freight terminal', truckStop: 'Truck stop', customer: 'Warehouse' } as const;
/**
 * By zoom, starting at 1: the fewest people a town needs to be a candidate. From 8 million it
 * falls to 0 at zoom 10.
 */
const leastPopulations = [8e6, 3e6, 1.4e6, 450_000, 180_000, 60_000, 25_000, 10_000, 3000, 0];
const LAST_ZOOM_OF_DOTS = 9;
/**
 * A region competes with the towns as if it had 400,000 people.
 */
const REGION_ZOOMS = { from: 4, to: 6, rank: 400_000 };
/** In points. No name is wider. */
const WIDEST_NAME = 220;
const GAP = { across: 14, down: 16 };

let regionNames: readonly Name[] | undefined;

export function paintNames(sheet: Sheet): void {
  const { context, tile, palette } = sheet;
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.strokeStyle = palette.halo;
  context.lineWidth = 2.5;
  for (const { text, at, size, kind } of namesOn(tile)) {
    const [x, y] = sheet.place(at);
    const hasDot = kind === 'town' && tile.zoom <= LAST_ZOOM_OF_DOTS;
    context.fillStyle = kind === 'town' ? palette.name : palette.faintName;
    if (hasDot) {
      context.beginPath();
      context.arc(x, y, 1.8, 0, 2 * Math.PI);
      context.stroke();
      context.fill();
    }
    // Lifts the text clear of the dot: at size 12 its middle goes up by 9 points, so its lower
    // edge is 3 above the dot's centre.
    const textY = hasDot ? y - 0.5 * size - 3 : y;
    context.font = fontOf(size);
    // The halo goes first, or it would eat into the letters. Text wider than the limit is
    // squeezed, which keeps the margins below true.
    context.strokeText(text, x, textY, WIDEST_NAME);
    context.fillText(text, x, textY, WIDEST_NAME);
  }
}

/** The names that may reach into the tile, without any that collide with a higher one. */
export function namesOn(tile: Tile): readonly Name[] {
  const point = pointAt(tile.zoom);
  const candidates = candidatesAround(tile);
  // Compares the distances between middles, in points. Two names of ten letters at size 10 are 55
  // wide each, and collide when less than 26 apart down and less than 69 across.
  const collide = (a: Name, b: Name) =>
    Math.abs(a.at[1] - b.at[1]) / point < (a.size + b.size) / 2 + GAP.down &&
    Math.abs(a.at[0] - b.at[0]) / point < (widthOf(a) + widthOf(b)) / 2 + GAP.across;
  // Of equal ranks the one further east wins, so the outcome doesn't hang on the order of the
  // list.
  const outranks = (a: Name, b: Name) => (a.rank - b.rank || a.at[0] - b.at[0]) > 0;
  const near = boxOf(tile, (WIDEST_NAME / 2) * point);
  // A name gives way even to one that is itself hidden by a third. Testing against the shown names
  // instead would let far-off names decide, and neighbouring tiles could disagree.
  return candidates.filter(
    (name) =>
      boxesOverlap(boxAround([name.at]), near) &&
      !candidates.some((other) => outranks(other, name) && collide(other, name)),
  );
}

function candidatesAround(tile: Tile): readonly Name[] {
  const { zoom } = tile;
  // A name that reaches into the tile has its middle up to 110 points outside, and a rival's may
  // be 220 + 14 further: 344 in all.
  const around = boxOf(tile, (1.5 * WIDEST_NAME + GAP.across) * pointAt(zoom));
  const towns = townsIn(around, byZoom(zoom, 1, leastPopulations)).map(
    ({ name, at, population }): Name => ({
      text: name,
      at,
      rank: population,
      size: sizeOf(population, zoom),
      kind: 'town',
    }),
  );
  // Stops are named from zoom 15 on. Their rank of 0 makes them give way to any town with people.
  if (zoom > FIRST_ZOOM_OF_STOPS + 1) {
    const stops = stopsOn(tile).map(
      (stop): Name => ({ text: stopNames[stop.kind], at: middleOfHall(stop), rank: 0, size: 11, kind: 'stop' }),
    );
    return [...towns, ...stops];
  }
  if (zoom < REGION_ZOOMS.from || zoom > REGION_ZOOMS.to) return towns;
  regionNames ??= stateCodes().map(({ code, at }) => ({
    text: code,
    at,
    rank: REGION_ZOOMS.rank,
    size: 10,
    kind: 'region',
  }));
  return [...towns, ...regionNames];
}

function sizeOf(population: number, zoom: number): number {
  // A million people at zoom 8 give 12 + 4.8 - 3.5 = 13.3, so size 13. The result stays between 10
  // and 18.
  return Math.round(Math.max(10, Math.min(18, 2 * Math.log10(population) + 0.6 * zoom - 3.5)));
}

/** Near enough, and far quicker than measuring. */
function widthOf({ text, size }: Name): number {
  // Counts 0.55 of the size for a letter: ten letters at size 12 are 66 points.
  return Math.min(WIDEST_NAME, 0.55 * size * text.length);
}
