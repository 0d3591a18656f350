/*
 * Lists trailers for the driver app, keeps the sessions that say who is pulling which trailer, and
 * creates trailers on a driver's request. The list marks a trailer as selected when the driver has
 * an open session on it, and those sessions are what syncTrailerSelections ends and opens. That
 * mutation checks the whole request before it changes any session.
 */
import { DispatchRouteState } from '#driver/dispatch/dispatch_constants.ts';
import { stateOfRoute } from '#driver/dispatch/route_rules.ts';
import { assertMayActFor, authorIn, findCurrentDrivers, getCurrentDriver, isOnDevice } from '../access.ts';
import { settingsOf } from '../demo/driver_app_setup.ts';
import type { Driver } from '../demo/drivers.ts';
import { routesOfDriver } from '../dispatch/dispatch_routes.ts';
import { assignmentOf } from '../equipment/carrier_assignments.ts';
import { leaveTrailerOfSession, openSessionsOfTrailer, openTrailerSession } from '../equipment/trailer_sessions.ts';
import type { Trailer } from '../equipment/trailers.ts';
import { createTrailer, trailers, trailersOf } from '../equipment/trailers.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { notAfterNow } from '../hours/phone_producers.ts';
import { Refusal } from '../records.ts';

/** The most hits of a search that are listed. The others are found by typing more. */
const MAX_HITS = 25;

/**
 * The search only adds to the list. Trailers that the driver has selected, is assigned, has
 * pending or has created are listed whether or not their names match.
 */
function listTrailers(driver: Driver, searchTerm: string, pendingIds: readonly number[]) {
  const all = trailersOf(driver.organizationId);
  const hits = all.filter(({ name }) => name.toLowerCase().includes(searchTerm.toLowerCase()));
  // The phone offers to create a trailer of the searched name unless it sees one.
  const isExact = ({ name }: Trailer) => name.toLowerCase() === searchTerm.toLowerCase();
  // The set keeps an exact match from counting twice when it is already among the first 25. With
  // 40 hits and one exact match in place 30, 26 are listed and isTruncated is true; with 25 hits
  // it is false.
  const listedHits = new Set([...hits.slice(0, MAX_HITS), ...hits.filter(isExact)]);
  const liveRoutes = routesOfDriver(driver.id).filter((route) => stateOfRoute(route) === DispatchRouteState.Live);
  // Assignments know trailers by name, not by id, and the comparison below is exact, unlike the
  // search, which ignores case. Routes without a trailer add nothing.
  const assignedNames = [
    ...(assignmentOf(driver.id)?.trailerNames ?? []),
    ...liveRoutes.flatMap(({ trailerDevice }) => trailerDevice?.name ?? []),
  ];
  // The walk goes over all trailers of the organization rather than over the hits, which also
  // keeps the order of trailersOf.
  const results = all.flatMap((trailer) => {
    const resultMetadata = {
      isCurrentlySelected: openSessionsOfTrailer(trailer.id).some(({ driverId }) => driverId === driver.id),
      isSearchResult: listedHits.has(trailer),
      isRouteAssigned: assignedNames.includes(trailer.name),
    };
    // Pending and self-created trailers have no flag of their own, so a listed trailer may carry
    // three false flags.
    const isListed =
      Object.values(resultMetadata).includes(true) ||
      pendingIds.includes(trailer.id) ||
      trailer.createdByDriverIds.includes(driver.id);
    return isListed ? [{ resultMetadata, trailer }] : [];
  });
  return { isTruncated: hits.length > listedHits.size, searchTerm, results };
}

export const resolvers = {
  Driver: {
    driverAppTrailers: (driver: Driver, args: ArgsOf<'BrixDriverTrailers'>, asker: Asker) =>
      isOnDevice(driver.id, asker)
        ? listTrailers(driver, args.searchTerm, [...args.pendingSelectedTrailerIds, ...args.pendingToggleTrailerIds])
        : undefined,
  },
  Trailer: {
    deleted: () => false,
    dvirAllowed: () => true,
    // No trailer of the demo carries a device.
    fallbackSoftTrailer: () => true,
    openTrailerAssignments: ({ id }: Trailer) =>
      openSessionsOfTrailer(id).map((session) => ({ ...session, sessionUuid: session.id })),
  },
  Mutation: {
    syncTrailerSelections(_: unknown, args: ArgsOf<'BrixDriverSyncTrailerSelections'>, asker: Asker) {
      const { orgId, driver } = args;
      // One start serves the whole request: the sessions that end and those that begin share this
      // instant.
      const startMs = notAfterNow(args.timeMs, asker);
      authorIn(orgId, asker);
      // The driver and the passengers may each be missing. They are brought into one list so that
      // the same checks apply to both, and only isPassenger tells them apart.
      const members = [
        ...(driver ? [{ ...driver, isPassenger: false }] : []),
        ...(args.passengers ?? []).map((passenger) => ({ ...passenger, isPassenger: true })),
      ];
      const sessions = members.flatMap(({ driverId, isPassenger, trailerSessions: wanted }) => {
        assertMayActFor(driverId, asker);
        return wanted.map(({ trailerId, sessionUuid: id }) => ({ id, trailerId, driverId, isPassenger, startMs }));
      });
      // This must stay ahead of the loops below: one foreign trailer refuses the entire request
      // while no session has been touched yet.
      if (sessions.some(({ trailerId }) => trailers.recall(trailerId).organizationId !== orgId)) {
        throw new Refusal('Not a trailer of this organization', 'unauthorized');
      }
      const crewIds = findCurrentDrivers(asker).map(({ id }) => id);
      // The crew is everyone currently signed in for this asker, not just the members named in the
      // request. Sessions are left before new ones open; as both carry the same startMs, only this
      // order puts the leaving first.
      for (const uuid of args.signOutSessionUuids ?? []) leaveTrailerOfSession(uuid, crewIds, startMs);
      for (const session of sessions) openTrailerSession(session, crewIds);
      return true;
    },

    createTrailer(_: unknown, { orgId, trailerName, trailerPlate }: ArgsOf<'BrixDriverCreateTrailer'>, asker: Asker) {
      authorIn(orgId, asker);
      // This doesn't refuse: the office may have forbidden new trailers since, and the phone would try for ever, before
      // all later changes.
      if (!settingsOf(orgId).driverTrailerCreationEnabled) return undefined;
      // The trailer is created in the name of the current driver, and a missing plate is stored as
      // an empty text.
      return createTrailer(getCurrentDriver(asker), trailerName, trailerPlate ?? '');
    },
  },
} satisfies Resolvers;
