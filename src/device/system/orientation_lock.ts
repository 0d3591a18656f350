import { makeService } from '#device/service.ts';

export type Orientation = 'portrait' | 'landscape';

/** Keeps the app upright or lying, however the phone is held. */
export interface OrientationLock {
  lockTo(orientation: Orientation): void;
  unlockAll(): void;
}

export function makeBrowserOrientationLock(): OrientationLock {
  // Whatever the types say: Safari has neither method, and its older versions not even the object.
  const orientation: Partial<ScreenOrientation> | undefined = window.screen.orientation;
  return {
    lockTo(wanted) {
      orientation?.lock?.(wanted).catch(() => {
        // Browsers turn only what fills the whole screen: the page then lies as the phone is held.
      });
    },
    unlockAll() {
      orientation?.unlock?.();
    },
  };
}

export const orientationLock = makeService<OrientationLock>(makeBrowserOrientationLock);
