import type { View } from 'react-native';
import { elementOf } from '#device/screen/view_element.ts';
import { deviceClock } from '#device/time/clock.ts';

export interface Point {
  readonly x: number;
  readonly y: number;
}

export interface PointerChange {
  /** Every finger that is on the view, or went from there on, in the order of their arrival. */
  readonly points: readonly Point[];
  readonly atMs: number;
  /** The phone has taken a finger away for something of its own. */
  readonly isCancelled: boolean;
}

/** Follows the fingers that come down on a view, in place of the browser's own scrolling and zooming there. */
export function watchPointers(view: View, onChange: (change: PointerChange) => void): () => void {
  const element = elementOf(view);
  element.style.touchAction = 'none';
  const points = new Map<number, Point>();
  const listening = new AbortController();

  const report = (timeStamp: number, isCancelled = false) => {
    // When the finger was there: a busy page hears it late, and would measure a fling as a slow drag.
    const atMs = deviceClock.current.monotonicMs() - Math.round(performance.now() - timeStamp);
    onChange({ points: [...points.values()], atMs, isCancelled });
  };
  const on = (target: HTMLElement | Window, type: string, handle: (event: PointerEvent) => void) =>
    target.addEventListener(type, handle as EventListener, { signal: listening.signal });

  on(element, 'pointerdown', ({ pointerId, clientX, clientY, button, timeStamp }) => {
    if (button !== 0) return;
    points.set(pointerId, { x: clientX, y: clientY });
    report(timeStamp);
  });
  // A finger may leave the view while it moves.
  on(window, 'pointermove', ({ pointerId, clientX, clientY, timeStamp }) => {
    if (!points.has(pointerId)) return;
    points.set(pointerId, { x: clientX, y: clientY });
    report(timeStamp);
  });
  on(window, 'pointerup', ({ pointerId, timeStamp }) => {
    if (points.delete(pointerId)) report(timeStamp);
  });
  on(window, 'pointercancel', ({ pointerId, timeStamp }) => {
    if (points.delete(pointerId)) report(timeStamp, true);
  });
  // After a quick drag Chromium runs an unseen fling, and takes the next tap for the one that stops it.
  on(element, 'touchmove', (event) => event.cancelable && event.preventDefault());
  // A mouse would drag the picture itself away.
  on(element, 'dragstart', (event) => event.preventDefault());
  return () => {
    listening.abort();
    element.style.touchAction = '';
  };
}
