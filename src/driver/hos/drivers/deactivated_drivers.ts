import { deviceNow } from '#core/time/synced_clock.ts';

/** A driver who was never deactivated has no time, or one long before the epoch. */
interface MaybeDeactivated {
  readonly deletedAt?: string | number | Date | null | undefined;
}

/** Leaves out the drivers who were deactivated longer ago than the window lasts. */
export function filterOutDeactivatedDrivers<Driver extends MaybeDeactivated>(
  drivers: readonly Driver[],
  nowMs: number | null | undefined,
  windowMs: number,
): Driver[] {
  if (drivers[0] && !('deletedAt' in drivers[0])) {
    throw new Error('filterOutDeactivatedDrivers requires that each element of drivers array has deletedAt property');
  }
  const windowStartMs = (nowMs || deviceNow()) - windowMs;
  return drivers.filter(({ deletedAt }) => {
    if (deletedAt == null) return true;
    const deletedAtMs = new Date(deletedAt).getTime();
    return deletedAtMs < 0 || deletedAtMs > windowStartMs;
  });
}
