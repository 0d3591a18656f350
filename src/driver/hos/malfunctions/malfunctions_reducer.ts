import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action } from '#core/store/actions.ts';
import type { Command, ReducerResult } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { queries } from '#documents/operations.ts';
import { hasDriverState, withDriverState } from '#driver/hos/download/driver_state_producers.ts';
import {
  driverHosClearTimingMalfunction,
  driverHosRecordTimingMalfunction,
} from '#driver/hos/malfunctions/timing_malfunction_actions.ts';
import {
  driverHosClearTimingMalfunctionCommand,
  driverHosRecordTimingMalfunctionCommand,
} from '#driver/hos/malfunctions/timing_malfunction_commands.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { defaultActiveMalfunctionAndDiagnosticState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalAsyncStorageError } from '#frame/persistence/storage_actions.ts';

/**
 * The part of the hours' reducer for the malfunctions, downloaded or the phone's own. Undefined for any other action.
 */
export function reduceMalfunctions(
  state: DriverHosEldState,
  action: Action,
): ReducerResult<DriverHosEldState> | undefined {
  if (guardSubscribedUpdateAction(queries.BrixDriverHosEldMalfunctionIndicator, action)) {
    const { currentDriver } = action.payload.result;
    if (!currentDriver) return state;
    const malfunctionsByDriverId = { ...state.malfunctionsByDriverId, [currentDriver.id]: currentDriver };
    return { ...state, malfunctionsByDriverId };
  }
  if (driverHosRecordTimingMalfunction.guard(action)) {
    return withTimingMalfunction(state, action.payload.driverId, true, driverHosRecordTimingMalfunctionCommand(action));
  }
  if (driverHosClearTimingMalfunction.guard(action)) {
    return withTimingMalfunction(state, action.payload.driverId, false, driverHosClearTimingMalfunctionCommand(action));
  }
  if (globalAsyncStorageError.guard(action)) {
    const { orgId, driverId, nowMs, vehicleId, errorMsg } = action.payload;
    // A forced save that fails, such as that of a sign-out, reports an error without a text. The failure itself has
    // been reported before, and would be recorded twice.
    if (!orgId || !driverId || !errorMsg) return state;
    const variables = { orgId, driverId, triggeredAtMs: nowMs, vehicleId };
    return withQueueingMutation(
      state,
      action,
      { mutation: 'BrixDriverRecordDataRecordingMalfunction', variables },
      QueueId.driverHosEld,
    );
  }
  return undefined;
}

function withTimingMalfunction(
  state: DriverHosEldState,
  driverId: number | undefined,
  hasActiveTimingMalfunction: boolean,
  report: Command,
): ReducerResult<DriverHosEldState> {
  if (!hasDriverState(state, driverId)) return state;
  const changed = withDriverState(state, driverId, ({ activeMalfunctionsAndDiagnostics: flags }) => ({
    activeMalfunctionsAndDiagnostics: {
      ...defaultActiveMalfunctionAndDiagnosticState,
      ...flags,
      hasActiveTimingMalfunction,
    },
    hasTimingMalfunctionElsewhere: undefined,
  }));
  return withSilentSideEffect(changed, report);
}
