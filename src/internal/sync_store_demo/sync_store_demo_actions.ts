import { makeSimpleActionCreator } from '#core/store/actions.ts';

/** Somebody renames the demo gateway. */
export const internalSyncStoreDemoChangeDeviceName = makeSimpleActionCreator<string>(
  'INTERNAL_SYNC_STORE_DEMO_CHANGE_DEVICE_NAME',
  { INTERNAL_SYNC_STORE_DEMO_CHANGE_DEVICE_NAME: 'Truck 17' },
);
