/*
 * Shows one trip as a map with a summary below it. It keeps no state: the trip supplies the route,
 * distance, times and vehicle, and the assignment supplies the purpose.
 */
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { DriverTripMapComponent } from '#driver/trips/details/driver_trip_map_component.tsx';
import { DriverTripSummaryComponent } from '#driver/trips/details/driver_trip_summary_component.tsx';
import type { TripMap } from '#driver/trips/details/trip_map_address.ts';
import { mockDriverTrip, mockDriverTrip2, mockTripForm } from '#driver/trips/trip_samples.ts';
import { TripMapSize } from '#driver/trips/trips_constants.ts';
import type { TripPurposeAssignment } from '#driver/trips/trips_types.ts';

/**
 * The coordinates are left out because the card takes them from the trip itself.
 */
interface Props extends TripPurposeAssignment, Omit<TripMap, 'coordinates'> {}

/**
 * What remains after trip and assignment goes to the map as it is. A trip without locations gives
 * the map an empty route, and one without a device gives the summary an empty vehicle name.
 */
function DriverTripCard({ trip, assignment, ...map }: Props) {
  return (
    <>
      <DriverTripMapComponent {...map} coordinates={trip.locations ?? EMPTY_ARRAY} />
      <DriverTripSummaryComponent
        distance={trip.distance}
        endMs={trip.end.time}
        startMs={trip.start.time}
        tripPurpose={assignment.tripPurpose}
        vehicleName={trip.device?.name ?? ''}
      />
    </>
  );
}

export const DriverTripCardComponent = makeDumbComponent<Props>({
  name: 'DriverTripCard',
  component: DriverTripCard,
  mocks: {
    trip: [mockDriverTrip, mockDriverTrip2],
    assignment: [mockTripForm],
    mapSize: [TripMapSize.lg],
    width: [320],
    language: ['de-de'],
  },
});
