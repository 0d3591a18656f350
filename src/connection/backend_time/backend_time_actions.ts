import type { RootState } from '#app/root_state.ts';
import type { BackendTimeSync, DriverBackendTimeState } from '#connection/backend_time/backend_time_state.ts';
import {
  makePayloadlessActionCreator,
  makeSimpleActionCreator,
  makeStateWrappedActionCreator,
} from '#core/store/actions.ts';

export const driverSyncBackendClock = makePayloadlessActionCreator('DRIVER_SYNC_BACKEND_CLOCK');

export const driverUpdateSyncedBackendClock = makeSimpleActionCreator<BackendTimeSync>(
  'DRIVER_UPDATE_SYNCED_BACKEND_CLOCK',
);

/**
 * The device's clock was moved by so many milliseconds: tells the last measurement again in the new device time, so that
 * the synced time doesn't jump along.
 */
export const driverMoveSyncedBackendClock = makeStateWrappedActionCreator({
  type: driverUpdateSyncedBackendClock.acType,
  actionCreator: (jumpMs: number) => (state: RootState) => ({
    type: driverUpdateSyncedBackendClock.acType,
    payload: movedBy(jumpMs, state.driverBackendTime),
  }),
});

function movedBy(jumpMs: number, { backendMs, backendTimeOffsetMs }: DriverBackendTimeState): BackendTimeSync {
  if (backendMs === undefined || backendTimeOffsetMs === undefined) {
    return { syncedAtLocalMs: undefined, backendMs, backendTimeOffsetMs };
  }
  // The slice's own `syncedAtLocalMs` may belong to a later attempt that failed.
  const measuredAtLocalMs = backendMs - backendTimeOffsetMs;
  return {
    syncedAtLocalMs: measuredAtLocalMs + jumpMs,
    backendMs,
    backendTimeOffsetMs: backendTimeOffsetMs - jumpMs,
  };
}
