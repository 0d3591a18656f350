import type { EditOfWhole } from '#connection/queues/edits_of_wholes_types.ts';
import { answerIfAny } from '#connection/queues/optional_answers_commands.ts';
import type { Action } from '#core/store/actions.ts';
import { queries } from '#documents/operations.ts';
import { editsOfTrip } from '#driver/trips/details/trip_drafts.ts';
import { driverTripPurposeAssignmentUpdate } from '#driver/trips/trips_actions.ts';
import { TripPurpose } from '#driver/trips/trips_constants.ts';

/** Only a work trip has them. */
const withoutWork = { businessPartner: '', company: '', reason: '' };

/** What he has changed in a trip's form, made in what the backend has now: the rest he may have saved from his other phone. */
export const editLatestTrip: EditOfWhole<'BrixDriverUpdateTripPurposeAssignment'> = async (
  { mutation: { variables }, triggeringSourceAction, cookieMetadata },
  ask,
  refusedBefore,
) => {
  const { endMs, deviceId } = variables;
  const findSeen = (action: Action) =>
    driverTripPurposeAssignmentUpdate.guard(action) &&
    action.payload.endMs === endMs &&
    action.payload.deviceId === deviceId
      ? action.payload.seen
      : undefined;
  // The first refused one saw the form without what this one takes along.
  const [seen] = [...refusedBefore.map((change) => change.triggeringSourceAction), triggeringSourceAction].flatMap(
    (action) => findSeen(action) ?? [],
  );
  const { driverId } = cookieMetadata.principal;
  if (!seen || !driverId) return variables;
  const answer = await answerIfAny(ask, queries.BrixDriverTripDetails, { driverId, endMs });
  const latest = answer?.driver?.tripPurposeAssignments?.find(({ trip }) => (trip.device?.id ?? 0) === deviceId);
  if (!latest) return variables;
  const form = { ...latest.assignment, ...editsOfTrip(variables, seen) };
  return { ...variables, ...form, ...(form.tripPurpose !== TripPurpose.work && withoutWork) };
};
