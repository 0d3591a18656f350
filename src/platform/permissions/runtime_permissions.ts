/** Android's permissions. Neither function fails: what the phone can't answer counts as refused. */
import type { AndroidPermission } from '#device/system/android_permissions.ts';
import { androidPermissions } from '#device/system/android_permissions.ts';
import { deviceIdentity } from '#device/system/identity.ts';

/** On iOS the system asks by itself, when the app first uses the thing. */
export async function checkPermission(name: AndroidPermission): Promise<boolean> {
  return deviceIdentity.current.operatingSystem === 'ios' || androidPermissions.current.check(name).catch(() => false);
}

export async function requestPermission(
  name: AndroidPermission,
  title: string,
  message: string,
): Promise<'granted' | 'denied'> {
  const ask = () =>
    androidPermissions.current.request(name, { title, message, buttonPositive: 'Allow' }).catch(() => false);
  return (await checkPermission(name)) || (await ask()) ? 'granted' : 'denied';
}
