import type { EditOfWhole } from '#connection/queues/edits_of_wholes_types.ts';
import { answerIfAny } from '#connection/queues/optional_answers_commands.ts';
import type { Action } from '#core/store/actions.ts';
import { queries } from '#documents/operations.ts';
import { driverSignInToTrailer, driverSyncTrailerSelections } from '#driver/trailers/driver_trailers_actions.ts';

/**
 * Each pick names all trailers that the driver's phone shows. Those that he has dropped since with another phone, or
 * that somebody else has taken, stay as they are: only what he has picked is taken.
 */
export const keepLatestTrailers: EditOfWhole<'BrixDriverSyncTrailerSelections'> = async (
  { mutation: { variables }, triggeringSourceAction },
  ask,
  refusedBefore,
) => {
  const { driver, passengers } = variables;
  const picked = findPicked(triggeringSourceAction);
  if (!driver || !picked) return variables;
  const pickedIds = [...picked, ...refusedBefore.flatMap((change) => findPicked(change.triggeringSourceAction) ?? [])];
  const namedIds = driver.trailerSessions.map(({ trailerId }) => trailerId);
  if (namedIds.every((id) => pickedIds.includes(id))) return variables;
  const answer = await answerIfAny(ask, queries.BrixDriverTrailers, {
    searchTerm: '',
    pendingSelectedTrailerIds: namedIds,
    pendingToggleTrailerIds: [],
  });
  const latest = answer?.currentDriver?.driverAppTrailers?.results;
  if (!latest) return variables;
  const crewIds = [driver, ...(passengers ?? [])].map(({ driverId }) => driverId);
  const heldIds = latest.flatMap(({ trailer }) =>
    trailer.openTrailerAssignments.some(({ driverId }) => crewIds.includes(driverId)) ? [trailer.id] : [],
  );
  const withLatest = (member: typeof driver) => ({
    ...member,
    trailerSessions: member.trailerSessions.filter(({ trailerId }) => [...pickedIds, ...heldIds].includes(trailerId)),
  });
  return { ...variables, driver: withLatest(driver), ...(passengers && { passengers: passengers.map(withLatest) }) };
};

/** Undefined for a driver who puts off a sign-out: he takes all of his trailers back. */
function findPicked(action: Action): readonly number[] | undefined {
  if (driverSyncTrailerSelections.guard(action)) return action.payload.pickedTrailerIds;
  return driverSignInToTrailer.guard(action) ? [action.payload.trailer.id] : undefined;
}
