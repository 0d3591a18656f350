import { makeService } from '#device/service.ts';

export type Orientation = 'portrait' | 'landscape';

/** Keeps the app upright or lying, however the phone is held. */
export interface OrientationLock {
  lockTo(orientation: Orientation): void;
  unlockAll(): void;
}

function makeBrowserOrientationLock(): OrientationLock {
  const { orientation } = window.screen;
  return {
    lockTo(wanted) {
      // Missing in some browsers, whatever the types say.
      orientation.lock?.(wanted).catch(() => {
        // Browsers turn only what fills the whole screen: the page then lies as the phone is held.
      });
    },
    unlockAll() {
      orientation.unlock();
    },
  };
}

export const orientationLock = makeService<OrientationLock>(makeBrowserOrientationLock);
