import { deviceRandom } from '#device/system/random.ts';
import type {
  DriverTrailer,
  DriverTrailerResult,
  OpenTrailerAssignment,
  TrailerSyncVariables,
} from '#driver/trailers/driver_trailers_types.ts';

/**
 * What tells the backend of a selection: a new session on each trailer for the driver and for each passenger, and the
 * sessions to end. Draws uuids, so it is called when an action is made and never for a screen.
 */
export function makeTrailerSyncVariables(
  orgId: number | null | undefined,
  steeringWheelDriver: { readonly id: number } | null | undefined,
  passengerIds: readonly number[],
  toSignIn: readonly DriverTrailerResult[],
  toSignOutOf: readonly DriverTrailerResult[],
  timeMs: number,
  allDriverIds: readonly number[],
  viewingDriverId: number | null | undefined,
): TrailerSyncVariables | null {
  if (!orgId) return null;
  const signsIn = toSignIn.length > 0;
  const driverId = (allDriverIds.length > 1 ? steeringWheelDriver?.id : undefined) ?? viewingDriverId ?? 0;
  const signOutSessionUuids = toSignOutOf.flatMap(
    ({ trailer }) => findOwnSession(trailer, allDriverIds)?.sessionUuid ?? [],
  );
  return {
    orgId,
    timeMs,
    ...(signsIn && { driver: makeSessions(driverId, toSignIn) }),
    ...(signOutSessionUuids.length > 0 && { signOutSessionUuids }),
    ...(signsIn && passengerIds.length > 0 && { passengers: passengerIds.map((id) => makeSessions(id, toSignIn)) }),
  };
}

function makeSessions(driverId: number, trailers: readonly DriverTrailerResult[]) {
  const trailerSessions = trailers.map(({ trailer }) => ({
    trailerId: trailer.id,
    hardTrailer: !trailer.fallbackSoftTrailer,
    sessionUuid: deviceRandom.current.uuid(),
  }));
  return { driverId, trailerSessions };
}

/** Somebody else may be signed into the trailer as well, and stand first. */
function findOwnSession({ openTrailerAssignments }: DriverTrailer, driverIds: readonly number[]) {
  return openTrailerAssignments.find(({ driverId }) => driverIds.includes(driverId)) ?? openTrailerAssignments[0];
}

/**
 * Puts the session that the latest of these changes opens on a trailer before those that the backend has told of. A
 * driver who picks a trailer and drops it again without a network has no other to end, and would stay signed into it.
 */
export function withUnconfirmedSessions(
  results: readonly DriverTrailerResult[],
  syncs: readonly TrailerSyncVariables[],
): readonly DriverTrailerResult[] {
  const opened = new Map<number, OpenTrailerAssignment>();
  for (const { driver } of syncs) {
    if (!driver) continue;
    for (const { trailerId, sessionUuid } of driver.trailerSessions) {
      opened.set(trailerId, { driverId: driver.driverId, isPassenger: false, sessionUuid });
    }
  }
  return results.map((result) => {
    const { trailer } = result;
    const session = opened.get(trailer.id);
    if (!session) return result;
    return { ...result, trailer: { ...trailer, openTrailerAssignments: [session, ...trailer.openTrailerAssignments] } };
  });
}
