import type { Action } from '#core/store/actions.ts';
import { makeSimpleActionCreator } from '#core/store/actions.ts';

/** Once a second, with the device time: every periodic task compares it with a device time that it kept. */
export const globalHeartbeat = makeSimpleActionCreator<number>('GLOBAL_HEARTBEAT', { GLOBAL_HEARTBEAT: 1_000_000 });

/** Somebody set the device's clock, by so many milliseconds: a negative number when he set it back. */
export const globalDeviceClockSet = makeSimpleActionCreator<number>('GLOBAL_DEVICE_CLOCK_SET');
/** The synced time of a heartbeat, to be compared with what was stamped by `now()`. */
export function syncedMsOf({ payload: deviceMs, meta }: Action<number>): number {
  return deviceMs + meta.happenedAtMs - meta.happenedAtDeviceMs;
}
