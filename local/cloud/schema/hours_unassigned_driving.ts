/*
 * Lists the driving of a vehicle that no driver has taken on, and lets a driver claim, ignore or
 * unignore pieces of it. The three mutations differ only in the change they hand to one shared
 * wrapper, which checks the access and then applies that change segment by segment. The query
 * never refuses; it narrows its list by organization and by time.
 */
import type { VehicleStretch } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import { assertMayActFor, belongsTo } from '../access.ts';
import { vehicles } from '../demo/vehicles.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import { phoneOf } from '../hours/phone_producers.ts';
import { claimSegment, ignoreSegment, unassignedSegmentsOf, unignoreSegment } from '../hours/unassigned_driving.ts';
import { assertWasVehicleOfDriver } from '../hours/vehicle_sessions.ts';

/** Changes each segment, or none where the driver may not change all of them. */
function forEachSegment(change: (driverId: number, segment: VehicleStretch, phone: string) => void) {
  return (
    _: unknown,
    { driverId, segments }: { driverId: number; segments: readonly VehicleStretch[] },
    asker: Asker,
  ) => {
    assertMayActFor(driverId, asker);
    // Runs to its end before the first change. Inside the loop below, a refusal at the third
    // segment would leave two already changed.
    for (const { vehicleId } of segments) assertWasVehicleOfDriver(driverId, vehicleId);
    for (const { vehicleId, startMs, endMs } of segments)
      change(driverId, { vehicleId, startMs, endMs }, phoneOf(asker));
    return true;
  };
}

export const resolvers = {
  Group: {
    hosUnassignedReportForVehicle(
      _: unknown,
      { vehicleId, durationMs }: { vehicleId: number; durationMs: number },
      asker: Asker,
    ) {
      const vehicle = vehicles.find(vehicleId);
      // An unknown vehicle and one of another organization both give an empty list, not an error.
      const segments = vehicle && belongsTo(asker, vehicle.organizationId) ? unassignedSegmentsOf(vehicleId) : [];
      // A segment counts by its end: with a duration of one hour, one that ended 59 minutes ago is
      // listed whole, however early it began, and one that ended exactly an hour ago is left out.
      return {
        vehicleId,
        segments: segments
          .filter(({ endMs }) => endMs > asker.nowMs() - durationMs)
          .map((segment) => ({ ...segment, vehicle, annotation: '', statusCode: DRIVING_ID })),
      };
    },
  },
  Mutation: {
    driverHosAssignUnassignedSegments: forEachSegment(claimSegment),
    driverHosIgnoreUnassignedSegments: forEachSegment(ignoreSegment),
    driverHosUnignoreDrivingSegments: forEachSegment(unignoreSegment),
  },
} satisfies Resolvers;
