/*
 * Keeps the trip that the driver has opened: backend as it was received, form as he edits it.
 * Navigating to the trip's page empties the state and starts the fetch, whose answer fills both
 * fields; after that the edits touch form alone. Saving queues a mutation and leaves the page.
 */
import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { mutations } from '#documents/operations.ts';
import { isChangeOfViewingDriver } from '#driver/current_drivers/co_driver_actions.ts';
import { fetchTripDetailsCommand } from '#driver/trips/details/trip_details_commands.ts';
import {
  driverTripDetailsChangeBusinessPartner,
  driverTripDetailsChangeComment,
  driverTripDetailsChangeCompany,
  driverTripDetailsChangeReason,
  driverTripDetailsReceiveTripData,
  driverTripPurposeAssignmentUpdate,
  driverTripPurposeSelection,
} from '#driver/trips/trips_actions.ts';
import type { DriverTripsState } from '#driver/trips/trips_state.ts';
import { initialDriverTripsState } from '#driver/trips/trips_state.ts';
import type { TripForm } from '#driver/trips/trips_types.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalForgetPages, globalNavigate, popNavigationCallback } from '#navigation/navigation_actions.ts';

export const driverTripsReducer: Reducer<DriverTripsState> = (state, action) => {
  // Edits go into a copy, so backend.assignment stays as the measure of what has changed. Before a
  // trip has arrived there is no form to edit, and the same state comes back.
  const withForm = (changes: Partial<TripForm>) =>
    state.form ? { ...state, form: { ...state.form, ...changes } } : state;
  if (globalResetStateOnSignout.guard(action)) return initialDriverTripsState;
  // The other driver would see the trip that was open, and save it as his.
  if (isChangeOfViewingDriver(action))
    return withActions(initialDriverTripsState, globalForgetPages([KorvaneDriverPaths.tripDetails]));
  // Emptied before the fetch, so the former trip is not shown under the new address. Navigating to
  // the same trip again also drops its unsaved edits.
  if (globalNavigate.guard(action) && action.payload.cleanDestination === KorvaneDriverPaths.tripDetails) {
    return withSilentSideEffect(initialDriverTripsState, fetchTripDetailsCommand);
  }
  if (driverTripDetailsReceiveTripData.guard(action)) {
    // Only the first entry counts, the one that withSavedForm completes with a change still on its
    // way. An answer without entries changes nothing.
    const backend = action.payload.driver?.tripPurposeAssignments?.[0];
    return backend ? { backend, form: backend.assignment } : state;
  }
  if (driverTripPurposeSelection.guard(action)) return withForm({ tripPurpose: action.payload.tripPurpose });
  if (driverTripDetailsChangeComment.guard(action)) return withForm({ comment: action.payload });
  if (driverTripDetailsChangeCompany.guard(action)) return withForm({ company: action.payload });
  if (driverTripDetailsChangeReason.guard(action)) return withForm({ reason: action.payload });
  if (driverTripDetailsChangeBusinessPartner.guard(action)) return withForm({ businessPartner: action.payload });
  if (driverTripPurposeAssignmentUpdate.guard(action)) {
    // The queue has to be the one that withSavedForm searches, or a trip reopened before the
    // confirmation would show its old values.
    const mutation = { mutation: mutations.BrixDriverUpdateTripPurposeAssignment.name, variables: action.payload };
    return withActions(withQueueingMutation(state, action, mutation, QueueId.driverTripsList), popNavigationCallback());
  }
  return state;
};
