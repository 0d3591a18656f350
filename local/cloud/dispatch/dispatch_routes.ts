/** Routes, and how they move: by the driver's word, and by where his truck is seen. */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { DispatchManualEventType } from '#driver/dispatch/dispatch_constants.ts';
import {
  DispatchRouteEventType,
  DispatchRouteJobState,
  DispatchRouteState,
  PendingEventTrigger,
} from '#driver/dispatch/dispatch_constants.ts';
import type { DispatchJob, DispatchManualEvent, DispatchPendingEvent } from '#driver/dispatch/dispatch_types.ts';
import { applyManualEvent, isAboutWholeRoute } from '#driver/dispatch/manual_events.ts';
import {
  findStop,
  hasScheduledArrival,
  isJobIn,
  isLastStop,
  jobsOf,
  listOpenQuestions,
  stateOfRoute,
  withJob,
  withJobs,
} from '#driver/dispatch/route_rules.ts';
import { worldNowMs } from '../../world_clock.ts';
import { makeDemoRoutes } from '../demo/dispatch_routes.ts';
import { flagsOf } from '../demo/driver_app_setup.ts';
import type { Driver } from '../demo/drivers.ts';
import { drivers } from '../demo/drivers.ts';
import { makeTable, Refusal, tellChange } from '../records.ts';
import { dispatchSettingsOf } from './dispatch_settings.ts';
import type { RouteHappening, RouteRecord } from './dispatch_types.ts';

const { Unassigned, Scheduled, EnRoute, Completed, Cancelled, Arrived } = DispatchRouteJobState;

/** Where the schedule doesn't say how long the way to a stop is. */
const USUAL_DRIVE_MS = 30 * MILLISECONDS_IN_MINUTE;

/**
 * Records are replaced, not altered: the functions below build a changed copy and put it, so a
 * route read earlier still shows the state before.
 */
export const dispatchRoutes = makeTable<RouteRecord>('route', makeDemoRoutes);

/** The earliest first. */
export function routesOfOrganization(organizationId: number): readonly RouteRecord[] {
  // The filter yields a new array, so the sorting in place doesn't touch the table's own order.
  return dispatchRoutes
    .all()
    .filter((route) => route.organizationId === organizationId)
    .sort((a, b) => a.scheduledStartMs - b.scheduledStartMs);
}

/**
 * Looks only among the routes of the driver's present organization, and keeps their order, the
 * earliest first.
 */
export function routesOfDriver(driverId: number): readonly RouteRecord[] {
  return routesOfOrganization(drivers.get(driverId).organizationId).filter((route) => route.driverId === driverId);
}

/**
 * The firm and its setting are checked before the holder, so without self-assignment even a repeat
 * by the holder is refused. With it, a repeat changes nothing.
 */
export function takeRoute(routeId: number, driver: Driver): void {
  const route = dispatchRoutes.get(routeId);
  if (
    route.organizationId !== driver.organizationId ||
    !dispatchSettingsOf(route.organizationId).allowsSelfAssignment
  ) {
    throw new Refusal('This route is not his to take', 'unauthorized');
  }
  if (route.driverId === driver.id) return;
  if (route.driverId !== null) throw new Refusal('Another driver has this route');
  // Every stop becomes Scheduled along with the new driver. This is put directly, without `save`,
  // so taking a route leaves no entry in the history and sets no start.
  dispatchRoutes.put({ ...withJobs(route, (job) => ({ ...job, jobState: Scheduled })), driverId: driver.id });
}

/** The time that is left until an ETA changes while no record does. The returned function ends it. */
export function startCountingDownEtas(): () => void {
  // Subscribers are told once a minute though no record has changed. `unref` keeps the timer from
  // holding the process open.
  const timer = setInterval(tellChange, MILLISECONDS_IN_MINUTE).unref();
  return () => clearInterval(timer);
}

// The driver's word

interface ReportedEvent extends Pick<DispatchManualEvent, 'eventType' | 'dispatchJobId' | 'eventMs'> {
  /**
   * Serves twice: as the mark by which a repeat is known, and as the time of events about the
   * whole route.
   */
  readonly clientCreatedAtMs: number;
}

/** An event that doesn't fit the route any more changes nothing, and neither does a repeat. */
export function recordManualEvent(route: RouteRecord, { clientCreatedAtMs, ...event }: ReportedEvent): void {
  const { eventType, dispatchJobId } = event;
  // The event's own time isn't compared: a second report with the same kind, stop and stamp is
  // dropped even if its `eventMs` differs.
  const isRepeat = route.history.some(
    (known) =>
      known.kind === eventType &&
      known.dispatchJobId === dispatchJobId &&
      known.clientCreatedAtMs === clientCreatedAtMs,
  );
  const applied = applyManualEvent(route, {
    ...event,
    dispatchRouteId: route.id,
    currentTimeMs: clientCreatedAtMs,
    // The driver's phone has already refused what his flags forbid.
    driverHasExplicitRouteEnd: false,
    driverHasStartLocationJobProcessingEnabled: false,
  });
  if (isRepeat || !applied) return;
  // A start or an end counts from when the driver said it. With `eventMs` 0 and
  // `clientCreatedAtMs` 5000, a route ends at 5000.
  const atMs = isAboutWholeRoute(eventType) ? clientCreatedAtMs : event.eventMs;
  // Any end that `applyManualEvent` has set gives way to the one recorded before, so that `save`
  // alone decides on a first end and dates it with `atMs`.
  const moved = followManualEvent({ ...applied, actualEndMs: route.actualEndMs }, eventType, dispatchJobId, atMs);
  save(moved, { kind: eventType, dispatchJobId, atMs, clientCreatedAtMs });
}

/** What follows from an event beyond what the phone has done itself. */
function followManualEvent(
  route: RouteRecord,
  eventType: DispatchManualEventType,
  jobId: number,
  atMs: number,
): RouteRecord {
  switch (eventType) {
    case 'driverRouteStart':
      return route;
    case 'driverRouteEnd':
      return withoutPendingEvents(route, () => true);
    case 'driverArrival':
      return afterArrival(route, jobId);
    case 'driverCompletion':
      return afterDeparture(route, jobId, atMs);
    case 'driverDismissPendingEvent':
      return withoutPendingEvents(route, (event) => event.jobId === jobId);
    case 'driverConfirmPendingEvent': {
      // Confirming says that the stops before this one were skipped. With A Completed, B EnRoute
      // and C Scheduled before D, B and C are cancelled and A stays. They are matched by identity,
      // so the list must come from this same route object.
      const passed = openStopsBefore(route, jobId);
      return afterArrival(
        withJobs(route, (job) => (passed.includes(job) ? { ...job, jobState: Cancelled } : job)),
        jobId,
      );
    }
  }
}

// Where the truck is seen

/**
 * The truck comes to a stop. Where earlier stops are still open, a firm that checks the sequence asks the driver first.
 */
export function enterStop(jobId: number): void {
  const { route: before, job } = getStop(jobId);
  // A stop already reached or finished, or one with a question still open, ignores another entry,
  // so a truck that is seen there repeatedly doesn't add questions or history.
  if (isJobIn(job, Arrived, Completed) || listOpenQuestions(before, jobId).length > 0) return;
  const atMs = worldNowMs();
  const hasStarted = stateOfRoute(before) !== DispatchRouteState.Scheduled;
  // The truck has left wherever it stood, and so the place where the route starts.
  const left = jobsOf(before.dispatchJobs).filter(
    (other) =>
      other !== job &&
      (isJobIn(other, Arrived) || (!hasScheduledArrival(other, true) && (!hasStarted || isJobIn(other, EnRoute)))),
  );
  // Each departure works on the result of the last one, so only the ids are taken from the old
  // route. This comes before the sequence check: a starting place that is still open would
  // otherwise count as a skipped stop.
  const route = left.reduce((current, { id }) => depart(current, id, atMs), before);
  const happening = { kind: 'geofenceEntry', dispatchJobId: jobId, atMs, clientCreatedAtMs: 0 } as const;

  const checksSequence = flagsOf(route.organizationId).hasDispatchMobileOutOfSequenceArrivalAlert;
  if (!checksSequence || openStopsBefore(route, jobId).length === 0) {
    // The stop has to be Arrived first, because `afterArrival` turns whatever is still EnRoute
    // back to Scheduled, and reads the arrival time if this is the last stop.
    save(afterArrival(withJob(route, jobId, { jobState: Arrived, arrivalTimeMs: atMs }), jobId), happening);
    return;
  }
  // The stop keeps its state while the question is open. The driver's confirmation or dismissal
  // comes in through `recordManualEvent` and takes the question away.
  const pending: DispatchPendingEvent = {
    jobId,
    trigger: PendingEventTrigger.OutOfSequenceArrival,
    event: { eventType: DispatchRouteEventType.DispatchGeofenceEntryEvent, eventAt: atMs },
    resolvingEvent: null,
    dismissingEvent: null,
  };
  // The question joins those about other stops. The departures worked out above are saved too,
  // whatever the driver answers.
  save(
    { ...route, latestAuditLog: { pendingEvents: [...(route.latestAuditLog?.pendingEvents ?? []), pending] } },
    happening,
  );
}

export function leaveStop(jobId: number): void {
  const { route, job } = getStop(jobId);
  // A place without a scheduled arrival never needs to be Arrived at: the truck may leave it
  // straight from Scheduled or EnRoute.
  const isStartPlace = !hasScheduledArrival(job, true) && isJobIn(job, Scheduled, EnRoute);
  if (!isJobIn(job, Arrived) && !isStartPlace) throw new Refusal('The truck is not at this stop');
  const atMs = worldNowMs();
  save(depart(route, jobId, atMs), {
    kind: 'geofenceExit',
    dispatchJobId: jobId,
    atMs,
    clientCreatedAtMs: 0,
  });
}

export function changeEta(jobId: number, etaMs: number): void {
  const { route, job } = getStop(jobId);
  // Only a stop EnRoute has an ETA to change; `save` clears it from the others.
  if (!isJobIn(job, EnRoute)) throw new Refusal('The truck is not on its way to this stop');
  dispatchRoutes.put(withJob(route, jobId, { eta: { etaMs, timeToArrival: 0 } }));
}

/**
 * Finds the stop by its id across all routes, and refuses if its route has no driver. `enterStop`
 * tells the job from its neighbours by identity, so the job and the route must come from the same
 * stored record.
 */
function getStop(jobId: number): { readonly route: RouteRecord; readonly job: DispatchJob } {
  const stop = findStop(dispatchRoutes.all(), jobId);
  const route = stop && dispatchRoutes.get(stop.route.id);
  if (!stop || !route?.driverId) throw new Refusal(`No driver has a stop ${jobId}`, 'not found');
  return { route, job: stop.job };
}

// What follows from both

const isOpen = (job: DispatchJob) => isJobIn(job, Scheduled, EnRoute, Unassigned);

/**
 * Expects a stop of this route. Arrived, Completed and Cancelled stops are not open and so don't
 * count as passed by.
 */
function openStopsBefore(route: RouteRecord, jobId: number): readonly DispatchJob[] {
  const jobs = jobsOf(route.dispatchJobs);
  return jobs
    .slice(
      0,
      jobs.findIndex(({ id }) => id === jobId),
    )
    .filter(isOpen);
}

/** While the truck stands at a stop it is on its way to none. */
function afterArrival(route: RouteRecord, jobId: number): RouteRecord {
  const standing = withJobs(route, (job) => (job.jobState === EnRoute ? { ...job, jobState: Scheduled } : job));
  // Looked up in the changed route, so that the last stop is judged by its new state.
  const stop = findStop([standing], jobId);
  const isEnd = stop && isLastStop(stop) && !route.completeLastStopOnDeparture;
  // Unless the route waits for a departure, its last stop is completed on arrival, with the
  // arrival time as departure time too. An arrival at 5000 thus also departs at 5000.
  const arrived = isEnd ? depart(standing, jobId, stop.job.arrivalTimeMs) : standing;
  return withoutPendingEvents(arrived, (event) => event.jobId === jobId);
}

/**
 * Completes the stop before looking for the next: while it was still Arrived, `afterDeparture`
 * would put nothing en route.
 */
function depart(route: RouteRecord, jobId: number, atMs: number): RouteRecord {
  return afterDeparture(withJob(route, jobId, { jobState: Completed, departureTimeMs: atMs }), jobId, atMs);
}

/** The next open stop comes en route, and after the last one any that he has passed by. */
function afterDeparture(route: RouteRecord, jobId: number, atMs: number): RouteRecord {
  const jobs = jobsOf(route.dispatchJobs);
  const index = jobs.findIndex(({ id }) => id === jobId);
  // Later stops go first. If A is Completed, B Scheduled and the last stop C has just been left,
  // nothing is open after C, and so B is next.
  const next = jobs.slice(index + 1).find(isOpen) ?? jobs.find(isOpen);
  const closed = withoutPendingEvents(route, (event) => event.jobId === jobId);
  // At most one stop is made EnRoute, and none while the truck stands at another.
  if (!next || jobs.some((job) => isJobIn(job, EnRoute, Arrived))) return closed;
  // The planned drive is added to the real departure: planned from 10:00 to 10:45 and left at
  // 10:10, the ETA is 10:55. Without a planned departure the difference is 0, and on the way back
  // to an earlier stop it may be negative; both fall back on 30 minutes.
  const plannedMs = next.scheduledArrivalTime - (jobs[index]?.scheduledDepartureTime || next.scheduledArrivalTime);
  const etaMs = atMs + (plannedMs > 0 ? plannedMs : USUAL_DRIVE_MS);
  return withJob(closed, next.id, { jobState: EnRoute, eta: { etaMs, timeToArrival: 0 } });
}

/**
 * The predicate picks the questions to drop, not those to keep. A route without an audit log gets
 * one with an empty list.
 */
function withoutPendingEvents(route: RouteRecord, isClosed: (event: DispatchPendingEvent) => boolean): RouteRecord {
  const pendingEvents = (route.latestAuditLog?.pendingEvents ?? []).filter((event) => !isClosed(event));
  return { ...route, latestAuditLog: { pendingEvents } };
}

/** A start or an end that the route already has stays as it is. */
function save(route: RouteRecord, happening: RouteHappening): void {
  // Judged on the finished route, after all that follows from the event: the first happening that
  // brings it out of Scheduled dates its start, and the one that completes it dates its end.
  const state = stateOfRoute(route);
  dispatchRoutes.put({
    ...withJobs(route, (job) => (job.jobState === EnRoute && job.eta?.etaMs ? job : { ...job, eta: null })),
    actualStartMs: route.actualStartMs ?? (state === DispatchRouteState.Scheduled ? null : happening.atMs),
    actualEndMs: route.actualEndMs ?? (state === DispatchRouteState.Completed ? happening.atMs : null),
    history: [...route.history, happening],
  });
}
