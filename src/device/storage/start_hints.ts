import { deviceIdentity } from '#device/system/identity.ts';

/** What a start is faster for knowing before the stored state has been read. A hint may be missing, and costs only time then. */
type StartHint = 'language' | 'scriptPackage';

const keyOf = (hint: StartHint) => `startHint/${deviceIdentity.current.bundleId}/${hint}`;

export function readStartHint(hint: StartHint): string | undefined {
  try {
    return localStorage.getItem(keyOf(hint)) ?? undefined;
  } catch {
    return undefined;
  }
}

export function leaveStartHint(hint: StartHint, value: string): void {
  try {
    localStorage.setItem(keyOf(hint), value);
  } catch {
    // The disk is full, or the browser keeps nothing.
  }
}
