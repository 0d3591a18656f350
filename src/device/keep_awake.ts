import { useEffect } from 'react';
import { makeService } from './service.ts';

/** Keeps the screen from going dark. */
export interface KeepAwake {
  /** Holds it on until the returned function is called. */
  hold(): () => void;
}

function makeBrowserKeepAwake(): KeepAwake {
  let holders = 0;
  let lock: WakeLockSentinel | undefined;

  async function update(): Promise<void> {
    if (holders === 0) {
      await lock?.release();
      lock = undefined;
    } else if (document.visibilityState === 'visible' && (!lock || lock.released)) {
      try {
        lock = await navigator.wakeLock?.request('screen');
      } catch {
        // Refused while the battery is low: the screen then goes dark as on any page.
      }
      if (holders === 0) await update();
    }
  }

  // The browser lets go whenever the page is hidden.
  document.addEventListener('visibilitychange', () => void update());

  return {
    hold() {
      let isHolding = true;
      holders += 1;
      void update();
      return () => {
        if (!isHolding) return;
        isHolding = false;
        holders -= 1;
        void update();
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
