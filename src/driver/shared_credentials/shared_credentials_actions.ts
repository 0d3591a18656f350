import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

/** A task of all three flows. */
export const driverWriteSharedCredentials = makePayloadlessActionCreator('DRIVER_WRITE_SHARED_CREDENTIALS');

/** Changes no slice: analytics forwards it. */
export const driverFailedToBindToForegroundService = makeSimpleActionCreator<{ readonly error: string }>(
  'DRIVER_FAILED_TO_BIND_TO_FOREGROUND_SERVICE',
);
