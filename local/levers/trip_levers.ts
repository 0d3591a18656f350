/*
 * Reads back what the cloud holds of driving: one driver's trips of the past week, each with its
 * end and what `purposeOf` tells of it, and the whole mileage outbox.
 */
import { MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import { drivers } from '../cloud/demo/drivers.ts';
import { drivenTripsOf } from '../cloud/scores/driven_trips.ts';
import { mileageOutbox, purposeOf } from '../cloud/scores/trip_log.ts';
import { worldNowMs } from '../world_clock.ts';

export const tripLevers = {
  /** Of the last seven days, oldest first. */
  readTripLog({ driverId }: { driverId: number }) {
    const nowMs = worldNowMs();
    // The clock is read once, so the window is exactly a week long.
    const trips = drivenTripsOf(drivers.get(driverId), { startMs: nowMs - MILLISECONDS_IN_WEEK, endMs: nowMs });
    return trips.map((trip) => ({ endMs: trip.endMs, ...purposeOf(trip) }));
  },
  readMileageReports: () => mileageOutbox.all(),
};
