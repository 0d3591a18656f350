/**
 * What an event that the driver enters by hand does to a route. It runs again over each download until the backend has
 * taken it in, so it reads no clock and draws no id.
 */

import { ownEntry } from '#core/values/own_keys.ts';
import {
  DispatchManualEventType,
  DispatchRouteEventType,
  DispatchRouteJobState,
  DispatchRouteState,
} from '#driver/dispatch/dispatch_constants.ts';
import type { DispatchManualEvent, DispatchPendingEvent, DispatchRoute } from '#driver/dispatch/dispatch_types.ts';
import {
  canDriverManuallyArrive,
  canDriverManuallyDepart,
  hasScheduledArrival,
  isJobIn,
  jobsOf,
  listOpenQuestions,
  stateOfRoute,
  withJob,
  withJobs,
} from '#driver/dispatch/route_rules.ts';

const { Completed, Cancelled, Arrived, EnRoute } = DispatchRouteJobState;

type Apply = <R extends DispatchRoute>(route: R, event: DispatchManualEvent) => R | undefined;

const appliers: Readonly<Record<DispatchManualEventType, Apply>> = {
  driverArrival: (route, { dispatchJobId, eventMs, driverHasStartLocationJobProcessingEnabled }) =>
    canDriverManuallyArrive(dispatchJobId, route, driverHasStartLocationJobProcessingEnabled)
      ? withJob(route, dispatchJobId, { jobState: Arrived, arrivalTimeMs: eventMs })
      : undefined,

  driverCompletion: (route, { dispatchJobId, eventMs, driverHasExplicitRouteEnd }) =>
    canDriverManuallyDepart(dispatchJobId, route, driverHasExplicitRouteEnd)
      ? withJob(route, dispatchJobId, { jobState: Completed, departureTimeMs: eventMs })
      : undefined,

  driverRouteStart(route, { currentTimeMs, driverHasStartLocationJobProcessingEnabled }) {
    const [first] = jobsOf(route.dispatchJobs);
    if (!first || stateOfRoute(route) !== DispatchRouteState.Scheduled) return undefined;
    const etaMs = first.scheduledArrivalTime;
    const eta = hasScheduledArrival(first, driverHasStartLocationJobProcessingEnabled)
      ? { etaMs, timeToArrival: Math.max(etaMs - currentTimeMs, 0) }
      : first.eta;
    return { ...withJob(route, first.id, { jobState: EnRoute, eta }), actualStartMs: currentTimeMs };
  },

  driverRouteEnd(route, { currentTimeMs }) {
    if (stateOfRoute(route) === DispatchRouteState.Scheduled) return undefined;
    const ended = withJobs(route, (job) => {
      if (job.jobState === Arrived) return { ...job, jobState: Completed, departureTimeMs: currentTimeMs };
      return isJobIn(job, Completed, Cancelled) ? job : { ...job, jobState: Cancelled };
    });
    return { ...ended, actualEndMs: currentTimeMs };
  },

  driverDismissPendingEvent(route, { dispatchJobId, eventMs, detectedAtMs }) {
    const pending = findQuestion(route, dispatchJobId, detectedAtMs);
    const dismissingEvent = { eventType: DispatchRouteEventType.DriverDismissPendingEvent, eventAt: eventMs };
    return pending && withAnswer(route, pending, { dismissingEvent });
  },

  // Over a download that has closed the question the confirmation does nothing: the stop keeps the time at which the
  // truck came.
  driverConfirmPendingEvent(route, { dispatchJobId, eventMs, detectedAtMs }) {
    const pending = findQuestion(route, dispatchJobId, detectedAtMs);
    if (!pending) return undefined;
    const resolvingEvent = { eventType: DispatchRouteEventType.DriverConfirmPendingEvent, eventAt: eventMs };
    const arrivalTimeMs = pending.event.eventAt > 0 ? pending.event.eventAt : eventMs;
    return withJob(withAnswer(route, pending, { resolvingEvent }), dispatchJobId, { jobState: Arrived, arrivalTimeMs });
  },
};

/** The route after the event. Undefined where the event doesn't fit it. */
export function applyManualEvent<R extends DispatchRoute>(route: R, event: DispatchManualEvent): R | undefined {
  return ownEntry(appliers, event.eventType)?.(route, event);
}

/** All other events are about one of the route's stops. */
export function isAboutWholeRoute(eventType: DispatchManualEventType): boolean {
  return eventType === DispatchManualEventType.driverRouteStart || eventType === DispatchManualEventType.driverRouteEnd;
}

function findQuestion(
  route: DispatchRoute,
  jobId: number,
  detectedAtMs: number | undefined,
): DispatchPendingEvent | undefined {
  const open = listOpenQuestions(route, jobId);
  return detectedAtMs === undefined ? open[0] : open.find(({ event }) => event.eventAt === detectedAtMs);
}

function withAnswer<R extends DispatchRoute>(
  route: R,
  pending: DispatchPendingEvent,
  answer: Partial<DispatchPendingEvent>,
): R {
  const events = route.latestAuditLog?.pendingEvents ?? [];
  const pendingEvents = events.map((event) => (event === pending ? { ...event, ...answer } : event));
  return { ...route, latestAuditLog: { pendingEvents } };
}
