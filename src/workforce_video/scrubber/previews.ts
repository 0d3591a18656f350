import { deviceClock } from '#device/time/clock.ts';

/** Each preview is a query and a picture. */
const PREVIEW_PERIOD_MS = 500;

// One for all scrubbers: a turned phone has another one.
let lastShownAtMs = Number.NEGATIVE_INFINITY;
let waiting: number | undefined;

/** Shows at once, or as soon as the preview before is old enough: a finger that rests would see the place it came from. */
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

/** One that came after the finger has gone would call its place back. */
export function dropPreview(): void {
  deviceClock.current.clearTimeout(waiting);
}
