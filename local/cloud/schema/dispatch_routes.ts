/*
 * Serves dispatch routes to the office and to drivers' phones, works out arrival times for their
 * stops, and takes in what drivers report or claim. Queries narrow the organization's routes by
 * driver and by time. Arrival figures are computed at each read from the stored estimate, arrival
 * and schedule. The mutations check the asker before they touch a route.
 */
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { DispatchManualEventType } from '#driver/dispatch/dispatch_constants.ts';
import type { DispatchJob, DispatchJobEntry, DispatchJobEta } from '#driver/dispatch/dispatch_types.ts';
import { isOneOf } from '#frame/persistence/restored_values.ts';
import { assertMayActFor, authorIn, findCurrentUser, getCurrentDriver, isOnDevice, mayActFor } from '../access.ts';
import type { Organization } from '../demo/organizations.ts';
import { dispatchRoutes, recordManualEvent, routesOfOrganization, takeRoute } from '../dispatch/dispatch_routes.ts';
import { dispatchSettingsOf } from '../dispatch/dispatch_settings.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';

/** The time is in whole minutes: otherwise every look at the records would find the routes changed. */
function timeUntil(etaMs: number, asker: Asker): number {
  // Both times are floored before the subtraction: an arrival at 10:05:10 seen from 10:03:50 gives
  // 10:05 less 10:03, two minutes. An arrival already past gives 0, not a negative time.
  return Math.max(0, floorMinutes(etaMs) - floorMinutes(asker.nowMs()));
}

/** How far behind its schedule the truck was at the stop, or is expected there. */
function deviationOf({ arrivalTimeMs, eta, scheduledArrivalTime }: DispatchJob): number {
  // The real arrival goes before the estimate. For a stop planned at 10:00, an arrival at 10:12
  // gives plus twelve minutes and one at 9:55 minus five. Without a schedule, or without both
  // arrival and estimate, the result is 0, which timeliness below counts as on time.
  const atMs = arrivalTimeMs || eta?.etaMs;
  return atMs && scheduledArrivalTime ? atMs - scheduledArrivalTime : 0;
}

export const resolvers = {
  Organization: {
    driversDispatchRoutes(
      { id }: Organization,
      args: { driverIds: number[]; endMs: number; durationMs: number },
      asker: Asker,
    ) {
      const isOffice = findCurrentUser(asker) !== undefined;
      // A signed-in office user keeps all the driver ids asked for; a phone keeps only those of
      // drivers who are on it.
      const driverIds = args.driverIds.filter((driverId) => isOffice || isOnDevice(driverId, asker));
      // A route stays if it overlaps the window that ends at endMs. With endMs 1000 and durationMs
      // 300, a route from 600 to 750 stays, as 750 is at least 700, and one from 600 to 650 goes.
      // A route without an end counts as a single moment at its start.
      return routesOfOrganization(id).filter(
        ({ driverId, scheduledStartMs, scheduledEndMs }) =>
          driverId !== null &&
          driverIds.includes(driverId) &&
          scheduledStartMs <= args.endMs &&
          (scheduledEndMs || scheduledStartMs) >= args.endMs - args.durationMs,
      );
    },
    unassignedDispatchRoutes: ({ id }: Organization, _: unknown, asker: Asker) =>
      routesOfOrganization(id).filter(
        ({ driverId, scheduledEndMs }) => driverId === null && scheduledEndMs > asker.nowMs(),
      ),
    driverRouteSelfAssignmentEnabled: ({ id }: Organization) => dispatchSettingsOf(id).allowsSelfAssignment,
    routingSetting({ id }: Organization, { type }: { type: number }) {
      const value = dispatchSettingsOf(id).routing[type];
      // An unset routing type gives no object at all, while a set value of 0 or false is still
      // wrapped and sent.
      return value === undefined ? undefined : { value };
    },
  },
  DispatchJobEntry: {
    timeToArrival: ({ job }: DispatchJobEntry, _: unknown, asker: Asker) => job?.eta && timeUntil(job.eta.etaMs, asker),
  },
  DispatchJobEta: {
    timeToArrival: ({ etaMs }: DispatchJobEta, _: unknown, asker: Asker) => timeUntil(etaMs, asker),
  },
  DispatchJob: {
    timeliness: (job: DispatchJob) => deviationOf(job) <= 0,
    arrivalDeviationMs: deviationOf,
    sortOrderByActualTime: ({ arrivalTimeMs, scheduledArrivalTime }: DispatchJob) =>
      arrivalTimeMs || scheduledArrivalTime,
  },
  Mutation: {
    createDispatchManualEvent(_: unknown, args: ArgsOf<'BrixDriverCreateDispatchManualEvent'>, asker: Asker) {
      const { orgId, dispatchRouteId, dispatchJobId, eventType, eventMs, clientCreatedAtMs } = args;
      getCurrentDriver(asker);
      authorIn(orgId, asker);
      // An unknown event type is refused before the route is looked up, so it fails even when the
      // route is gone.
      if (!isOneOf(Object.values(DispatchManualEventType))(eventType))
        throw new Refusal(`There is no event "${eventType}"`);
      const route = dispatchRoutes.find(dispatchRouteId);
      // The office may have taken the route from the driver since. A refusal would hold up all that waits behind this
      // event on his phone.
      if (route?.driverId && mayActFor(route.driverId, asker)) {
        recordManualEvent(route, { eventType, dispatchJobId, eventMs, clientCreatedAtMs });
      }
      return true;
    },

    updateDispatchRouteDriverAssignment(
      _: unknown,
      args: ArgsOf<'BrixDriverUpdateDispatchRouteDriverAssignment'>,
      asker: Asker,
    ) {
      // The check is an argument, so it runs before takeRoute and a refusal leaves the route as it
      // was.
      takeRoute(args.dispatchRouteId, assertMayActFor(args.driverId, asker));
      return true;
    },
  },
} satisfies Resolvers;
