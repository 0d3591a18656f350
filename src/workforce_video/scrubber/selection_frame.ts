import type { TimeRange } from '#core/time/time_ranges.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';

/** The selection window on the visible part of the scrubber, in points. Its handles are no part of what it selects. */
export interface SelectionFrame {
  readonly left: number;
  readonly width: number;
}

export type SelectionPart = 'left' | 'middle' | 'right';

export const MIN_SELECTOR_WIDTH = 100;
export const SIDE_DRAG_BAR_WIDTH = distances.large;

export function makeDefaultFrame(screenWidth: number): SelectionFrame {
  return { left: (screenWidth - MIN_SELECTOR_WIDTH) / 2, width: MIN_SELECTOR_WIDTH };
}

/**
 * The frame after a finger that came down on one of its parts has gone this far to the right. The frame stays on the
 * screen.
 */
export function dragFrame(
  { left, width }: SelectionFrame,
  part: SelectionPart,
  distance: number,
  screenWidth: number,
): SelectionFrame {
  const within = (least: number, wanted: number, most: number) => Math.max(least, Math.min(wanted, most));
  if (part === 'middle') return { left: within(0, left + distance, screenWidth - width), width };
  if (part === 'right') return { left, width: within(MIN_SELECTOR_WIDTH, width + distance, screenWidth - left) };
  const right = left + width;
  const newLeft = within(0, left + distance, right - MIN_SELECTOR_WIDTH);
  return { left: newLeft, width: right - newLeft };
}

/** `leftEdgeMs` is the time at the screen's left edge. What has not happened yet is left out of the selection. */
export function selectionOfFrame(
  { left, width }: SelectionFrame,
  leftEdgeMs: number,
  msPerPoint: number,
  nowMs: number,
): TimeRange {
  const timeAt = (x: number) => Math.min(Math.round(leftEdgeMs + x * msPerPoint), nowMs);
  return { startMs: timeAt(left + SIDE_DRAG_BAR_WIDTH), endMs: timeAt(left + width - SIDE_DRAG_BAR_WIDTH) };
}
