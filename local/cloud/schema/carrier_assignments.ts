/*
 * Shows a driver's carrier assignment on his own device and records when he saw, accepted or
 * rejected it. The three mutations share one resolver factory and differ only in the time field
 * they fill.
 */
import { assertMayActFor, isOnDevice } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import type { CarrierAssignment } from '../equipment/carrier_assignments.ts';
import { assignmentOf, carrierAssignments } from '../equipment/carrier_assignments.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';

/** The first time counts, so a repeat changes nothing. */
function recording(time: 'firstSeenAt' | 'acceptedAt' | 'rejectedAt') {
  return (_: unknown, { uuid }: { uuid: string }, asker: Asker) => {
    // The assignment is read first because only it tells which driver the asker must be allowed to
    // act for.
    const assignment = carrierAssignments.get(uuid);
    assertMayActFor(assignment.driverId, asker);
    // A view at 1000 and another at 5000 leave firstSeenAt at 1000.
    if (!assignment[time]) carrierAssignments.change(uuid, { [time]: asker.nowMs() });
    return true;
  };
}

export const resolvers = {
  Driver: {
    carrierAssignment: ({ id }: Driver, _: unknown, asker: Asker) =>
      isOnDevice(id, asker) ? assignmentOf(id) : undefined,
  },
  DriverCarrierAssignment: {
    uuid: ({ id }: CarrierAssignment) => id,
  },
  Mutation: {
    viewedDriverCarrierAssignment: recording('firstSeenAt'),
    acceptedDriverCarrierAssignment: recording('acceptedAt'),
    rejectedDriverCarrierAssignment: recording('rejectedAt'),
  },
} satisfies Resolvers;
