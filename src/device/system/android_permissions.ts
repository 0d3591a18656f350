import { makeService } from '#device/service.ts';

/** Android's permissions that the user is asked for while the app runs. */
export type AndroidPermission = 'ACCESS_COARSE_LOCATION';

export interface AndroidPermissions {
  /** Below 23 all permissions are given with the installation, and there is nothing to ask. */
  readonly apiLevel: number;
  check(permission: AndroidPermission): Promise<boolean>;
  /** Asks the user, unless the answer is known; whether it is granted. */
  request(permission: AndroidPermission): Promise<boolean>;
}

const ANDROID_14 = 34;

/** The browser's own permission for the position stands for Android's. */
export const androidPermissions = makeService<AndroidPermissions>(() => ({
  apiLevel: ANDROID_14,
  check: async () => (await navigator.permissions.query({ name: 'geolocation' })).state === 'granted',
  request: () =>
    new Promise((resolve) => {
      navigator.geolocation.getCurrentPosition(
        () => resolve(true),
        ({ code, PERMISSION_DENIED }) => resolve(code !== PERMISSION_DENIED),
        // Only the permission counts: no position is waited for.
        { timeout: 0, maximumAge: Number.POSITIVE_INFINITY },
      );
    }),
}));
