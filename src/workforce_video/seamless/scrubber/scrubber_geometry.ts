/** Between time and the points of the seamless scrubber, in which later is higher. */
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangeDuration } from '#core/time/time_ranges.ts';
import type { PxRange } from '#device/input/range_selection.tsx';
import type {
  SeamlessScrollState,
  TimeBlockEvent,
  TimeBlockItem,
} from '#workforce_video/streams/seamless/seamless_types.ts';

export const TIME_BLOCK_HEIGHT_PX = 250;
/** From the top of the list's viewport to the playhead's line. */
export const PLAYHEAD_OFFSET_PX = 50;

export const getItemOffset = (index: number): number => TIME_BLOCK_HEIGHT_PX * index;

export function getItemLayout(_data: unknown, index: number) {
  return { length: TIME_BLOCK_HEIGHT_PX, offset: getItemOffset(index), index };
}

export function offsetPxToPlayheadMs(offsetPx: number, heightPx: number, shown: TimeRange): number {
  return Math.floor(shown.startMs + (1 - (offsetPx + PLAYHEAD_OFFSET_PX) / heightPx) * timeRangeDuration(shown));
}

export function playheadMsToOffsetPx(playheadMs: number, heightPx: number, shown: TimeRange): number {
  return Math.floor((1 - (playheadMs - shown.startMs) / timeRangeDuration(shown)) * heightPx - PLAYHEAD_OFFSET_PX);
}

function scaleOfViewport({ offsetPx, heightPx }: SeamlessScrollState, shown: TimeRange) {
  const msPerPx = timeRangeDuration(shown) / heightPx;
  return { msPerPx, topMs: shown.startMs + msPerPx * (heightPx - offsetPx) };
}

/** The points count from the top of the viewport, where later times are, so the points' start is the time's end. */
export function pxRangeToSelectionTimeRange(range: PxRange, scroll: SeamlessScrollState, shown: TimeRange): TimeRange {
  const { msPerPx, topMs } = scaleOfViewport(scroll, shown);
  return { startMs: topMs - msPerPx * range.endPx, endMs: topMs - msPerPx * range.startPx };
}

export function selectionTimeRangeToPxRange(range: TimeRange, scroll: SeamlessScrollState, shown: TimeRange): PxRange {
  const { msPerPx, topMs } = scaleOfViewport(scroll, shown);
  return { startPx: (topMs - range.endMs) / msPerPx, endPx: (topMs - range.startMs) / msPerPx };
}

/** An event's bar, from the top of its block. That of an event that outlasts the hour begins above the block. */
export function getEventAlignment(columnHeight: number, block: TimeRange, event: TimeRange) {
  const pxPerMs = columnHeight / timeRangeDuration(block);
  return { top: pxPerMs * (block.endMs - event.endMs), height: pxPerMs * timeRangeDuration(event) };
}

/** A still's edges, from the top of its block and from the top of the whole list. */
export interface StillAlignment {
  readonly top: number;
  readonly bottom: number;
  readonly scrollOffsetTop: number;
  readonly scrollOffsetBottom: number;
}

export const DEFAULT_STILL_ALIGNMENT: StillAlignment = { top: 0, bottom: 0, scrollOffsetTop: 0, scrollOffsetBottom: 0 };

/** A still is centered on its event's start. */
export function getStillAlignment(
  columnHeight: number,
  block: TimeRange,
  event: TimeRange,
  stillHeight: number,
  blockOffset: number,
): StillAlignment {
  const bar = getEventAlignment(columnHeight, block, event);
  const top = bar.top + bar.height - stillHeight / 2;
  const bottom = top + stillHeight;
  return { top, bottom, scrollOffsetTop: blockOffset + top, scrollOffsetBottom: blockOffset + bottom };
}

export function stillsOverlap(a: StillAlignment, b: StillAlignment): boolean {
  return a.scrollOffsetTop <= b.scrollOffsetBottom && b.scrollOffsetTop <= a.scrollOffsetBottom;
}

export interface PlacedStill {
  readonly event: TimeBlockEvent;
  readonly top: number;
}

/**
 * For each block, the stills that have room. They are chosen in one pass from the top, so no scrolling changes the
 * choice.
 */
export function placeStills(items: readonly TimeBlockItem[], stillHeight: number): (readonly PlacedStill[])[] {
  let last = DEFAULT_STILL_ALIGNMENT;
  return items.map(({ timeRange: block, events }, index) =>
    events.flatMap((event) => {
      if (!event.stillUrl) return [];
      const place = getStillAlignment(TIME_BLOCK_HEIGHT_PX, block, event.timeRange, stillHeight, getItemOffset(index));
      if (stillsOverlap(place, last)) return [];
      last = place;
      return { event, top: place.top };
    }),
  );
}
