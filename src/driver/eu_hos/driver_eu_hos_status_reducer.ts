import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { mutations, queries } from '#documents/operations.ts';
import { isChangeOfViewingDriver } from '#driver/current_drivers/co_driver_actions.ts';
import {
  driverEuHosReplaceState,
  driverEuHosSetStatus,
  driverEuHosStatusChangeComponentSetSelectedStatusId,
} from '#driver/eu_hos/driver_eu_hos_status_actions.ts';
import { driverEuHosShowViewedDriversStatusCommand } from '#driver/eu_hos/driver_eu_hos_status_commands.ts';
import type {
  DriverEuHosStatusChangeComponentState,
  DriverEuHosStatusState,
  EuHosStatus,
} from '#driver/eu_hos/driver_eu_hos_status_state.ts';
import {
  initialDriverEuHosStatusState,
  initialDriverHosEuStatusChangeComponentState,
} from '#driver/eu_hos/driver_eu_hos_status_state.ts';
import { EuHosSource } from '#driver/eu_hos/eu_hours_view_mode_constants.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isFiniteNumber, isRecord, restoreFields } from '#frame/persistence/restored_values.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { makeClosePageCommand } from '#navigation/navigation_commands.ts';

export const driverEuHosStatusReducer: Reducer<DriverEuHosStatusState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialDriverEuHosStatusState;
  if (globalLoaded.guard(action)) return restoreStatus(action.payload.driverEuHosStatus);
  if (isChangeOfViewingDriver(action))
    return withSilentSideEffect(initialDriverEuHosStatusState, driverEuHosShowViewedDriversStatusCommand);
  if (guardSubscribedUpdateAction(queries.BrixDriverEuHosCurrentStatus, action))
    return withSilentSideEffect(state, driverEuHosShowViewedDriversStatusCommand);
  if (driverEuHosReplaceState.guard(action)) return action.payload;
  if (driverEuHosSetStatus.guard(action)) {
    const { newStatus, driverId, deviceId } = action.payload;
    if (!driverId) return state;
    const mutation = {
      mutation: mutations.BrixDriverEuHosSetStatus.name,
      variables: { deviceId, driverId, ...newStatus },
    };
    const leaving = withSilentSideEffect(newStatus, makeClosePageCommand(KorvaneDriverPaths.euHosStatusChange));
    return withQueueingMutation(leaving, action, mutation, QueueId.driverEuHosStatus);
  }
  return state;
};

function restoreStatus(stored: unknown): DriverEuHosStatusState {
  if (!isRecord(stored) || !isFiniteNumber(stored.status)) return initialDriverEuHosStatusState;
  return restoreFields<EuHosStatus>({ status: stored.status, setAtMs: 0, source: EuHosSource.Mobile }, stored, {
    status: isFiniteNumber,
    setAtMs: isFiniteNumber,
    source: isFiniteNumber,
  });
}

export const driverEuHosStatusChangeComponent: Reducer<DriverEuHosStatusChangeComponentState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialDriverHosEuStatusChangeComponentState;
  if (driverEuHosStatusChangeComponentSetSelectedStatusId.guard(action))
    return { selectedDutyStatusId: action.payload };
  if (globalNavigate.guard(action) && action.payload.cleanDestination === KorvaneDriverPaths.euHosStatusChange)
    return initialDriverHosEuStatusChangeComponentState;
  return state;
};
