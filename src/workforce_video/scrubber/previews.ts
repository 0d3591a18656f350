import { deviceClock } from '#device/time/clock.ts';

/** Each preview is a query and a picture. */
const PREVIEW_PERIOD_MS = 500;

// Kept outside of the scrubber, since a phone that is turned gets another one.
let lastShownAtMs = Number.NEGATIVE_INFINITY;
let waiting: number | undefined;

/**
 * Shows a preview at once, or as soon as the one before is old enough. Without the delayed one, a finger that rests
 * would see the place from which it came.
 */
export function previewSoon(show: () => void): void {
  dropPreview();
  const clock = deviceClock.current;
  const run = () => {
    lastShownAtMs = clock.monotonicMs();
    show();
  };
  const waitMs = lastShownAtMs + PREVIEW_PERIOD_MS - clock.monotonicMs();
  if (waitMs > 0) waiting = clock.setTimeout(run, waitMs);
  else run();
}

/** Drops the preview that waits. If it came after the finger has gone, it would call the finger's place back. */
export function dropPreview(): void {
  deviceClock.current.clearTimeout(waiting);
}
