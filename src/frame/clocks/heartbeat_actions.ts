import { makeSimpleActionCreator } from '#core/actions.ts';

/** Once a second, with the device time: every periodic task compares it with a device time that it kept. */
export const globalHeartbeat = makeSimpleActionCreator<number>('GLOBAL_HEARTBEAT', { GLOBAL_HEARTBEAT: 1_000_000 });
