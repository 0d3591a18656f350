/*
 * Asks for a measurement of the backend's clock, and carries its result back to the reducer that
 * started the fetching.
 */
import type { BackendTimeSync } from '#connection/backend_time/backend_time_state.ts';
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

export const driverSyncBackendClock = makePayloadlessActionCreator('DRIVER_SYNC_BACKEND_CLOCK');

export const driverUpdateSyncedBackendClock = makeSimpleActionCreator<BackendTimeSync>(
  'DRIVER_UPDATE_SYNCED_BACKEND_CLOCK',
);
