/** For the gallery and for tests. */

import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { TripPurpose } from '#driver/trips/trips_constants.ts';
import type { DriverTrip, TripForm } from '#driver/trips/trips_types.ts';

const START_MS = Date.UTC(2024, 5, 3, 7, 12);

export const mockDriverTrip: DriverTrip = {
  device: { id: 3, name: 'Van 3' },
  distance: 41_512,
  start: { time: START_MS, name: 'Am Depot 3, Köln' },
  end: { time: START_MS + 52 * MILLISECONDS_IN_MINUTE, name: 'Uferweg 48, Düsseldorf' },
  locations: [
    { latitude: 50.94, longitude: 6.96 },
    { latitude: 51.05, longitude: 6.98 },
    { latitude: 51.22, longitude: 6.78 },
  ],
};

export const mockDriverTrip2: DriverTrip = {
  ...mockDriverTrip,
  start: { ...mockDriverTrip.end, time: START_MS + 6 * MILLISECONDS_IN_HOUR },
  end: { ...mockDriverTrip.start, time: START_MS + 7 * MILLISECONDS_IN_HOUR },
  locations: mockDriverTrip.locations?.toReversed() ?? [],
};

export const mockTripForm: TripForm = {
  tripPurpose: TripPurpose.unset,
  businessPartner: '',
  company: '',
  reason: '',
  comment: '',
};
