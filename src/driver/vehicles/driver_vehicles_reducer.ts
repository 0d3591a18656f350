import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Reducer } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { ResultOf } from '#documents/operations.ts';
import { mutations, queries } from '#documents/operations.ts';
import { driverReplaceDriverVehiclesState, driverUpdateVehicleName } from '#driver/vehicles/driver_vehicles_actions.ts';
import type { DriverVehiclesState } from '#driver/vehicles/driver_vehicles_state.ts';
import { initialDriverVehiclesState } from '#driver/vehicles/driver_vehicles_state.ts';
import { readVehicles } from '#driver/vehicles/vehicle_records.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { readBy, restoreFields } from '#frame/persistence/restored_values.ts';

export const driverVehiclesReducer: Reducer<DriverVehiclesState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialDriverVehiclesState;
  if (globalLoaded.guard(action)) {
    return restoreFields(initialDriverVehiclesState, action.payload.driverVehicles, { vehicles: readBy(readVehicles) });
  }
  if (guardSubscribedUpdateAction(queries.BrixDriverVehicleList, action)) {
    return withOptimisticUpdate(state, {
      queueId: QueueId.driverVehicles,
      query: queries.BrixDriverVehicleList,
      downloadedState: mapDriverVehiclesDownloadToState(action.payload.result),
      reducer: driverVehiclesReducer,
      replacerAction: driverReplaceDriverVehiclesState,
      stateKey: 'driverVehicles',
    });
  }
  if (driverReplaceDriverVehiclesState.guard(action)) return action.payload;
  if (driverUpdateVehicleName.guard(action)) {
    const { vehicleId, newValue: name } = action.payload;
    const mutation = { mutation: mutations.BrixDriverUpdateVehicleName.name, variables: { vehicleId, name } };
    return withQueueingMutation(renamed(state, vehicleId, name), action, mutation, QueueId.driverVehicles);
  }
  return state;
};

export function mapDriverVehiclesDownloadToState(result: ResultOf<'BrixDriverVehicleList'>): DriverVehiclesState {
  const vehicles = result.currentDriver?.truncatedVehicles;
  return vehicles ? { vehicles: readVehicles(vehicles) } : initialDriverVehiclesState;
}

function renamed(state: DriverVehiclesState, vehicleId: number, name: string): DriverVehiclesState {
  if (!state.vehicles.some(({ id }) => id === vehicleId)) return state;
  return { vehicles: state.vehicles.map((vehicle) => (vehicle.id === vehicleId ? { ...vehicle, name } : vehicle)) };
}
