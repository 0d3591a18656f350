import { useEffect, useRef } from 'react';
import { useLatestCallback } from '#design_system/primitives/latest_callback.ts';
import { deviceClock } from '#device/time/clock.ts';

export interface ScrubHandlers {
  readonly onScrubStart: () => void;
  readonly onScrub: (fraction: number) => void;
  readonly onScrubEnd: () => void;
}

/** A finger that slips off the small graph and comes back within this time goes on scrubbing. */
const RELEASE_MS = 500;

/** The moving line is taken where it stands, and then dragged; a touch elsewhere does nothing. */
export function useGraphScrubbing(lineIndex: number, lastIndex: number, handlers: ScrubHandlers) {
  const scrub = useRef<{ isScrubbing: boolean; release?: number }>({ isScrubbing: false });
  const endScrub = useLatestCallback(() => {
    scrub.current.isScrubbing = false;
    handlers.onScrubEnd();
  });
  useEffect(() => () => deviceClock.current.clearTimeout(scrub.current.release), []);

  return {
    touch(index: number): void {
      const { isScrubbing, release } = scrub.current;
      deviceClock.current.clearTimeout(release);
      if (Math.abs(index - lineIndex) >= 1) {
        if (isScrubbing) handlers.onScrub(index / lastIndex);
      } else if (!isScrubbing) {
        scrub.current.isScrubbing = true;
        handlers.onScrubStart();
      }
    },
    letGo(): void {
      if (scrub.current.isScrubbing) scrub.current.release = deviceClock.current.setTimeout(endScrub, RELEASE_MS);
    },
  };
}
