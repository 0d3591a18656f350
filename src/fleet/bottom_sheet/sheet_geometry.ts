/** Where the sheet can rest. A translation is a distance below its open position. */
import type { SnapHeight } from '#fleet/bottom_sheet/bottom_sheet_constants.ts';
import { HEIGHT_OF_BOTTOM_NAV } from '#fleet/navigation/bottom_nav_constants.ts';

/** What shows of a closed sheet above the bottom navigation. */
const CLOSED_HEIGHT = 84;

export interface SheetSurroundings {
  readonly appHeight: number;
  readonly topInset: number;
  readonly bottomInset: number;
  readonly hasBottomNav: boolean;
}

export interface SheetGeometry {
  readonly openHeight: number;
  /** The translations, from open to closed. */
  readonly rests: readonly number[];
  /** For each of the heights as they were given, its place among the rests. */
  readonly restIndices: readonly number[];
}

export function makeSheetGeometry(snapHeights: readonly SnapHeight[], around: SheetSurroundings): SheetGeometry {
  const sorted = snapHeights
    .map((height, given) => ({ height: toPoints(height, around.appHeight), given }))
    .sort((a, b) => b.height - a.height);
  const openHeight = (sorted[0]?.height ?? around.appHeight) - around.topInset;
  const closedHeight = (around.hasBottomNav ? HEIGHT_OF_BOTTOM_NAV : 0) + around.bottomInset + CLOSED_HEIGHT;
  const rests = sorted.map(({ height }, place) => {
    if (place === 0) return 0;
    return openHeight - (place === sorted.length - 1 ? closedHeight : height);
  });
  return {
    openHeight,
    rests,
    restIndices: snapHeights.map((_, index) => sorted.findIndex(({ given }) => given === index)),
  };
}

function toPoints(height: SnapHeight, appHeight: number): number {
  if (typeof height === 'number') return height;
  if (typeof height === 'string') return (Number(height.split('%')[0]) * appHeight) / 100;
  throw new Error(`Invalid type for value ${height}: ${typeof height}`);
}

/** The rest nearest to where the sheet would be in a second; from a midpoint, the lower one. */
export function chooseRest(rests: readonly number[], translation: number, velocity: number): number {
  const projected = translation + velocity;
  return rests.findIndex((rest, place) => projected < (rest + (rests[place + 1] ?? Number.POSITIVE_INFINITY)) / 2);
}

const OPEN_TILT_RADIANS = 0.5;
const FLAT_FROM_RATIO = 0.35;

/** The handle is a chevron while the sheet is open, and flattens on the way down. */
export function handleTiltAt(translation: number, closedTranslation: number): number {
  const ratio = closedTranslation > 0 ? Math.max(0, translation) / closedTranslation : 0;
  return OPEN_TILT_RADIANS * Math.max(0, 1 - ratio / FLAT_FROM_RATIO);
}
