/** Routes for the gallery and for tests. */

import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { DispatchRouteJobState } from '#driver/dispatch/dispatch_constants.ts';
import type { DispatchJob, DispatchRoute, UnassignedDispatchRoute } from '#driver/dispatch/dispatch_types.ts';
import { isJobIn } from '#driver/dispatch/route_rules.ts';

const { Scheduled, EnRoute, Completed } = DispatchRouteJobState;

/** A Monday, at eight in the morning in Chicago. */
const START_MS = Date.UTC(2024, 5, 3, 13);
const stopNames = ['Dunes Steel Supply', 'Northfield Foods', 'Maple Coachworks', 'Glass City Depot'];

/** One stop an hour, in these states. A stop's id is a hundred times the route's, and its number. */
export function makeMockRoute(
  id: number,
  states: readonly DispatchRouteJobState[],
  changes: Partial<DispatchRoute> = {},
): DispatchRoute {
  const startMs = changes.scheduledStartMs ?? START_MS;
  const dispatchJobs = states.map((jobState, i) => {
    const dueMs = startMs + (i + 1) * MILLISECONDS_IN_HOUR;
    const leaveMs = dueMs + 20 * MILLISECONDS_IN_MINUTE;
    const timeToArrival = jobState === EnRoute ? 25 * MILLISECONDS_IN_MINUTE : null;
    const job: DispatchJob = {
      id: id * 100 + i + 1,
      destinationName: stopNames[i] ?? `Store ${i + 1}`,
      destinationAddress: `${100 + i} Chase St, Gary, IN`,
      destinationLat: 41.5992,
      destinationLng: -87.3754,
      notes: '',
      jobState,
      scheduledArrivalTime: dueMs,
      scheduledDepartureTime: leaveMs,
      arrivalTimeMs: isJobIn({ jobState }, DispatchRouteJobState.Arrived, Completed) ? dueMs : 0,
      departureTimeMs: jobState === Completed ? leaveMs : 0,
      eta: timeToArrival ? { etaMs: dueMs, timeToArrival } : null,
      timeliness: true,
      timezone: 'America/Chicago',
      wizard: null,
      sortOrderByActualTime: dueMs,
      arrivalDeviationMs: 0,
    };
    return { job, timeToArrival };
  });
  return {
    id,
    name: 'Toll Road east',
    notes: '',
    startLocationName: 'Joliet terminal',
    startLocationTimezone: 'America/Chicago',
    scheduledStartMs: startMs,
    scheduledEndMs: startMs + states.length * MILLISECONDS_IN_HOUR,
    actualStartMs: null,
    actualEndMs: null,
    completeLastStopOnDeparture: false,
    trailerDevice: null,
    dispatchJobs,
    latestAuditLog: null,
    ...changes,
  };
}

export const mockDispatchRouteToday = makeMockRoute(1, [Completed, EnRoute, Scheduled, Scheduled], {
  actualStartMs: START_MS,
});

export const mockUnassignedRoute: UnassignedDispatchRoute = {
  id: 2,
  name: 'Aurora express',
  scheduledStartMs: START_MS,
};
