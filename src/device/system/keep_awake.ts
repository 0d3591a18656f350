import { useEffect } from 'react';
import { makeService } from '#device/service.ts';

/** Keeps the screen from going dark. */
export interface KeepAwake {
  /** Holds it on until the returned function is called. */
  hold(): () => void;
}

export function makeBrowserKeepAwake(): KeepAwake {
  let holders = 0;
  let lock: WakeLockSentinel | undefined;
  let lastUpdate = Promise.resolve();

  /** One at a time: of two requests that overlap, one lock would never be released. */
  function update(): void {
    // Refused while the battery is low: the screen then goes dark as on any page.
    lastUpdate = lastUpdate.then(matchLockToHolders).catch(() => {});
  }

  async function matchLockToHolders(): Promise<void> {
    if (holders === 0) {
      await lock?.release();
      lock = undefined;
    } else if (document.visibilityState === 'visible' && (!lock || lock.released)) {
      lock = await navigator.wakeLock?.request('screen');
    }
  }

  // The browser lets go whenever the page is hidden.
  document.addEventListener('visibilitychange', update);

  return {
    hold() {
      let isHolding = true;
      holders += 1;
      update();
      return () => {
        if (!isHolding) return;
        isHolding = false;
        holders -= 1;
        update();
      };
    },
  };
}

export const keepAwake = makeService<KeepAwake>(makeBrowserKeepAwake);

/** Draws nothing; the screen stays on while it is there. */
export function KeepAwakeElement(): null {
  useEffect(() => keepAwake.current.hold(), []);
  return null;
}
KeepAwakeElement.displayName = 'KeepAwakeElement';
