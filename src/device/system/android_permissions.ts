import { alertDialogs } from '#device/screen/alert_dialog.ts';
import { makeService } from '#device/service.ts';

/** Android's permissions that the user is asked for while the app runs. */
export type AndroidPermission = 'ACCESS_COARSE_LOCATION' | 'ACCESS_FINE_LOCATION' | 'WRITE_EXTERNAL_STORAGE';

/** Tells the user what a permission is good for, before the system asks him. */
export interface PermissionRationale {
  readonly title: string;
  readonly message: string;
  readonly buttonPositive: string;
}

export interface AndroidPermissions {
  /** Below 23 all permissions are given with the installation, and there is nothing to ask. */
  readonly apiLevel: number;
  check(permission: AndroidPermission): Promise<boolean>;
  /** Asks the user, unless the answer is known; whether it is granted. */
  request(permission: AndroidPermission, rationale?: PermissionRationale): Promise<boolean>;
}

const ANDROID_14 = 34;

/** The browser's own permission for the position stands for Android's. It saves files without one. */
export const androidPermissions = makeService<AndroidPermissions>(() => ({
  apiLevel: ANDROID_14,
  check: async (permission) =>
    permission === 'WRITE_EXTERNAL_STORAGE' ||
    (await navigator.permissions.query({ name: 'geolocation' })).state === 'granted',
  async request(permission, rationale) {
    if (permission === 'WRITE_EXTERNAL_STORAGE') return true;
    // One question at a time: a caller that asks while it stands waits for its answer.
    asked ??= askForPosition(rationale).finally(() => {
      asked = undefined;
    });
    return asked;
  },
}));

let asked: Promise<boolean> | undefined;

async function askForPosition(rationale: PermissionRationale | undefined): Promise<boolean> {
  const { state } = await navigator.permissions.query({ name: 'geolocation' });
  // A user who has blocked the location would press a button that does nothing.
  if (state !== 'prompt') return state === 'granted';
  if (rationale) await explain(rationale);
  return requestPosition();
}

function explain({ title, message, buttonPositive }: PermissionRationale): Promise<void> {
  return new Promise((resolve) =>
    alertDialogs.current.show({ title, message, buttons: [{ text: buttonPositive, onPress: resolve }] }),
  );
}

async function requestPosition(): Promise<boolean> {
  const permission = await navigator.permissions.query({ name: 'geolocation' });
  return new Promise((resolve) => {
    // Only the permission counts: after a yes, the position itself may take long.
    permission.onchange = () => resolve(permission.state === 'granted');
    // Without a time limit: one of 0 is over before the user has answered.
    navigator.geolocation.getCurrentPosition(
      () => resolve(true),
      ({ code, PERMISSION_DENIED }) => resolve(code !== PERMISSION_DENIED),
      { maximumAge: Number.POSITIVE_INFINITY },
    );
  });
}
