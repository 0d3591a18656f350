import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { deviceClock } from '#device/time/clock.ts';

export type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** Longer than the time between two scroll events of a busy page. */
const REST_MS = 150;

/**
 * Tells when a list has come to rest, for the toolkit's `onMomentumScrollEnd`: a browser says nothing of the momentum
 * that goes on after the finger has left. Feed it every `onScroll`.
 */
export function makeScrollRestWatch(onRest: (event: ScrollEvent) => void) {
  let timer: number | undefined;
  return {
    onScroll(event: ScrollEvent) {
      deviceClock.current.clearTimeout(timer);
      timer = deviceClock.current.setTimeout(() => onRest(event), REST_MS);
    },
    stop() {
      deviceClock.current.clearTimeout(timer);
    },
  };
}
