import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action } from '#core/store/actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { queries } from '#documents/operations.ts';
import {
  driverChangeViewingDriverId,
  driverReplaceDriverAuthViewingDriver,
} from '#driver/current_drivers/co_driver_actions.ts';
import { driverReplaceDriverTripsListState, driverTripPurposeAssignmentUpdate } from '#driver/trips/trips_actions.ts';
import { TripPurpose } from '#driver/trips/trips_constants.ts';
import type { DriverTripsListState } from '#driver/trips/trips_state.ts';
import { initialDriverTripsListState } from '#driver/trips/trips_state.ts';
import { guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';

export const driverTripsListReducer: Reducer<DriverTripsListState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialDriverTripsListState;
  // A co-driver has no business with the other's trips and addresses.
  const viewedId = viewedDriverIdOf(action);
  if (viewedId) return viewedId === state.driverId ? state : initialDriverTripsListState;
  if (driverTripPurposeAssignmentUpdate.guard(action)) {
    const { endMs, tripPurpose = TripPurpose.unset } = action.payload;
    const trips = state.tripPurposeAssignments ?? EMPTY_ARRAY;
    const at = trips.findIndex(({ trip }) => trip.end.time === endMs);
    const entry = trips[at];
    return entry
      ? {
          ...state,
          tripPurposeAssignments: trips.with(at, { ...entry, assignment: { ...entry.assignment, tripPurpose } }),
        }
      : state;
  }
  if (guardUpdateAction(queries.BrixDriverTrips, action)) {
    const { driver } = action.payload.result;
    return withOptimisticUpdate(state, {
      queueId: QueueId.driverTripsList,
      query: queries.BrixDriverTrips,
      downloadedState: { driverId: driver?.id, tripPurposeAssignments: driver?.tripPurposeAssignments ?? undefined },
      reducer: driverTripsListReducer,
      replacerAction: driverReplaceDriverTripsListState,
      stateKey: 'driverTripsList',
    });
  }
  if (driverReplaceDriverTripsListState.guard(action)) return action.payload;
  return state;
};

/** The backend also tells who is viewed when that hasn't changed. */
function viewedDriverIdOf(action: Action): number | null | undefined {
  if (driverChangeViewingDriverId.guard(action)) return action.payload;
  return driverReplaceDriverAuthViewingDriver.guard(action) ? action.payload.viewingDriverId : undefined;
}
