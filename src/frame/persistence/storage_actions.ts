import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { makeSimpleActionCreator, makeStateWrappedActionCreator } from '#core/store/actions.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';

// The first three go into the remote log and reach no reducer.

/** With the keys that are about to be removed. */
export const globalPersistenceDangerouslyClearStorage = makeSimpleActionCreator<readonly string[]>(
  'GLOBAL_PERSISTENCE_DANGEROUSLY_CLEAR_STORAGE',
);

export const globalPersistenceAsyncStorageReadFailed = makeSimpleActionCreator<{
  readonly key: string;
  readonly message: string;
}>('GLOBAL_PERSISTENCE_ASYNC_STORAGE_READ_FAILED');

export const globalPersistenceAsyncStorageBatchSyncError = makeSimpleActionCreator<{ readonly message: string }>(
  'GLOBAL_PERSISTENCE_ASYNC_STORAGE_BATCH_SYNC_ERROR',
);

const STORAGE_ERROR = 'GLOBAL_ASYNC_STORAGE_ERROR';

/** The device refused to keep something: for a driver, a malfunction that the law wants recorded. */
export const globalAsyncStorageError = makeStateWrappedActionCreator({
  type: STORAGE_ERROR,
  actionCreator: (errorMsg: string) => (state: RootState) => {
    const vehicleId = selectDriverCurrentVehicleId(state);
    return {
      type: STORAGE_ERROR,
      payload: {
        orgId: selectDriverOrgId(state),
        driverId: selectDriverCurrentDriverId(state),
        nowMs: selectGlobalNowMsWithSecondsPrecision(state),
        ...(vehicleId && { vehicleId }),
        errorMsg,
      },
    };
  },
});
