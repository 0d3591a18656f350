import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import { startOfDayMs } from '#core/time/date_time.ts';
import { groupBy } from '#core/values/lists.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { TripPurpose } from '#driver/trips/trips_constants.ts';
import type { TripPurposeAssignment, TripsOfDay } from '#driver/trips/trips_types.ts';

export const selectDriverTripsUnsorted = createSelector(
  'selectDriverTripsUnsorted',
  selectState,
  ({ driverTripsList }) => driverTripsList.tripPurposeAssignments,
);

export const selectDriverTripsIsLoading = createSelector(
  'selectDriverTripsIsLoading',
  selectDriverTripsUnsorted,
  (trips) => !trips,
);

/** The newest first. */
export const selectDriverTrips = createSelector(
  'selectDriverTrips',
  selectDriverTripsUnsorted,
  (trips): readonly TripPurposeAssignment[] =>
    trips?.toSorted((a, b) => b.trip.start.time - a.trip.start.time) ?? EMPTY_ARRAY,
);

export const selectDriverTripsPending = createSelector('selectDriverTripsPending', selectDriverTrips, (trips) =>
  trips.filter(({ assignment }) => assignment.tripPurpose === TripPurpose.unset),
);

export const selectDriverTripsReviewed = createSelector('selectDriverTripsReviewed', selectDriverTrips, (trips) =>
  trips.filter(({ assignment }) => assignment.tripPurpose !== TripPurpose.unset),
);

/** By the day on which each began, in the phone's zone. */
export function groupTripsByDay(trips: readonly TripPurposeAssignment[]): readonly TripsOfDay[] {
  return [...groupBy(trips, ({ trip }) => startOfDayMs(trip.start.time))].map(([dayMs, data]) => ({
    title: String(dayMs),
    data,
  }));
}

export const selectDriverTripsPendingByDay = createSelector(
  'selectDriverTripsPendingByDay',
  selectDriverTripsPending,
  groupTripsByDay,
);

export const selectDriverTripsReviewedByDay = createSelector(
  'selectDriverTripsReviewedByDay',
  selectDriverTripsReviewed,
  groupTripsByDay,
);

/** The vehicle of which a mileage report tells. */
export const selectDriverTripsDeviceId = createSelector(
  'selectDriverTripsDeviceId',
  selectDriverTrips,
  selectDriverCurrentVehicleId,
  ([newest], currentId) => newest?.trip.device?.id ?? currentId,
);
