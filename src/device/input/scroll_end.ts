import { deviceClock } from '#device/time/clock.ts';

/**
 * A scroll is over after so many frames without a move. A glide that follows the finger's last touch has begun by then.
 */
const STILL_FRAMES = 8;

/** Calls back whenever a scroll to the side has come to its end. The returned function ends it. */
export function watchScrollEnd(element: HTMLElement, onEnd: () => void): () => void {
  if (Reflect.has(element, 'onscrollend')) {
    element.addEventListener('scrollend', onEnd);
    return () => element.removeEventListener('scrollend', onEnd);
  }
  // Safari tells nothing of it. Frames are counted, not time: a busy page hears late how far the glide has come.
  const clock = deviceClock.current;
  let frame: number | undefined;
  let stillFrames = 0;
  let lastLeft = element.scrollLeft;
  let isHeld = false;
  const look = () => {
    const { scrollLeft } = element;
    stillFrames = isHeld || scrollLeft !== lastLeft ? 0 : stillFrames + 1;
    lastLeft = scrollLeft;
    frame = stillFrames < STILL_FRAMES ? clock.requestFrame(look) : undefined;
    if (frame === undefined) onEnd();
  };
  const follow = (event: Event) => {
    if ('touches' in event) isHeld = (event as TouchEvent).touches.length > 0;
    stillFrames = 0;
    frame ??= clock.requestFrame(look);
  };
  const types = ['scroll', 'touchstart', 'touchend', 'touchcancel'];
  for (const type of types) element.addEventListener(type, follow, { passive: true });
  return () => {
    clock.cancelFrame(frame);
    for (const type of types) element.removeEventListener(type, follow);
  };
}
