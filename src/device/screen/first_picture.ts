import { deviceClock } from '#device/time/clock.ts';

/** A page that shows nothing of its own, as behind a web page that fills it, keeps nobody waiting for longer. */
const PATIENCE_MS = 1_000;

let shown: Promise<void> | undefined;

/**
 * Ends when the page has shown something. What the first picture doesn't need waits for it: a slow phone draws it the later for
 * each request that goes out before.
 */
export function firstPicture(): Promise<void> {
  shown ??= new Promise((resolve) => {
    if (!globalThis.PerformanceObserver?.supportedEntryTypes.includes('paint')) return resolve();
    new PerformanceObserver((paints) => {
      if (paints.getEntriesByName('first-contentful-paint').length > 0) resolve();
    }).observe({ type: 'paint', buffered: true });
    deviceClock.current.setTimeout(resolve, PATIENCE_MS);
  });
  return shown;
}
