/**
 * What follows from a route and its stops. Two flags of the driver's take part: with `hasStartLocationJob` a route's
 * first stop stands for the place where it starts, and with `hasExplicitRouteEnd` he ends routes by hand.
 */

import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { DispatchRouteJobState, DispatchRouteState, PendingEventTrigger } from '#driver/dispatch/dispatch_constants.ts';
import type {
  DispatchJob,
  DispatchJobEntry,
  DispatchPendingEvent,
  DispatchRoute,
  PlacedStop,
} from '#driver/dispatch/dispatch_types.ts';

const { Unassigned, Scheduled, Completed, Cancelled, Arrived } = DispatchRouteJobState;

/** An entry may come without its stop. */
export function jobsOf(entries: readonly DispatchJobEntry[]): readonly DispatchJob[] {
  return entries.flatMap(({ job }) => job ?? []);
}

export function isJobIn(
  job: Pick<DispatchJob, 'jobState'> | null | undefined,
  ...states: readonly DispatchRouteJobState[]
): boolean {
  return job != null && states.includes(job.jobState);
}

export function dispatchRouteStateFromJobStates(states: readonly DispatchRouteJobState[]): DispatchRouteState {
  if (states.every((state) => state === Scheduled || state === Unassigned)) return DispatchRouteState.Scheduled;
  if (states.every((state) => state === Completed || state === Cancelled)) return DispatchRouteState.Completed;
  return DispatchRouteState.Live;
}

export function stateOfRoute({ dispatchJobs }: DispatchRoute): DispatchRouteState {
  return dispatchRouteStateFromJobStates(jobsOf(dispatchJobs).map(({ jobState }) => jobState));
}

/** The backend has two ways to say that nothing is planned. */
export function isPlannedTime(ms: number): boolean {
  return Boolean(ms) && ms !== MILLISECONDS_IN_DAY;
}

/** By their planned arrival. One without a time stays behind the stop that it follows on the route. */
export function inPlannedOrder(entries: readonly DispatchJobEntry[]): readonly DispatchJobEntry[] {
  let lastMs = Number.NEGATIVE_INFINITY;
  const placed = entries.map((entry) => {
    const plannedMs = entry.job?.scheduledArrivalTime ?? 0;
    if (isPlannedTime(plannedMs)) lastMs = plannedMs;
    return { entry, atMs: lastMs };
  });
  // Not by the difference, which is no number between two places without any time before them.
  return placed.sort((a, b) => (a.atMs === b.atMs ? 0 : a.atMs - b.atMs)).map(({ entry }) => entry);
}

/** The place of some stops is unknown. Nobody is led to 0°/0°. */
export function hasPosition(
  job: DispatchJob,
): job is DispatchJob & Readonly<Record<'destinationLat' | 'destinationLng', number>> {
  return Boolean(job.destinationLat || job.destinationLng);
}

/** A stop without one is the place where the route starts: it is left, and never arrived at. */
export function hasScheduledArrival(
  { scheduledArrivalTime }: Pick<DispatchJob, 'scheduledArrivalTime'>,
  hasStartLocationJob: boolean,
): boolean {
  return !hasStartLocationJob || isPlannedTime(scheduledArrivalTime);
}

/** A driver may also arrive at a stop that he has skipped. */
export function canDriverManuallyArrive(jobId: number, route: DispatchRoute, hasStartLocationJob: boolean): boolean {
  const job = findStop([route], jobId)?.job;
  return job !== undefined && hasScheduledArrival(job, hasStartLocationJob) && !isJobIn(job, Arrived, Completed);
}

/** Whatever the stop's state. */
export function canDriverManuallyDepart(jobId: number, route: DispatchRoute, hasExplicitRouteEnd: boolean): boolean {
  const stop = findStop([route], jobId);
  return stop !== undefined && !(hasExplicitRouteEnd && isLastStop(stop) && !route.completeLastStopOnDeparture);
}

export function isLastStop({ route, stopNumber }: PlacedStop): boolean {
  return stopNumber === route.dispatchJobs.length;
}

/**
 * The stop to which the driver goes next. That is not the place where the route starts, as long as there is another.
 */
export function getNextJob(
  hasStartLocationJob: boolean,
  firstJobId: number | undefined,
  futureEntries: readonly DispatchJobEntry[],
  enRouteEntry: DispatchJobEntry | undefined,
): DispatchJobEntry | undefined {
  const isStart = ({ job }: DispatchJobEntry) =>
    job !== null && job.id === firstJobId && !hasScheduledArrival(job, hasStartLocationJob);
  const [first, second] = futureEntries;
  if (enRouteEntry && !(first && isStart(enRouteEntry))) return enRouteEntry;
  return first && second && isStart(first) ? second : first;
}

/** The numbers, from 1, of the stops in one of these states. */
export function listStopNumbers(route: DispatchRoute, ...states: readonly DispatchRouteJobState[]): readonly number[] {
  return route.dispatchJobs.flatMap(({ job }, i) => (isJobIn(job, ...states) ? [i + 1] : []));
}

export interface TrackingWindow {
  readonly startBufferMs: number;
  readonly endBufferMs: number;
}

/** The backend follows a route from a while before its start until a while after its end. */
export function isInTrackingWindow(route: DispatchRoute, window: TrackingWindow, nowMs: number): boolean {
  return nowMs > route.scheduledStartMs - window.startBufferMs && nowMs < route.scheduledEndMs + window.endBufferMs;
}

/** The first stop with the id, in the order of the routes. */
export function findStop(routes: readonly DispatchRoute[], jobId: number | undefined): PlacedStop | undefined {
  for (const route of routes) {
    const index = route.dispatchJobs.findIndex(({ job }) => job !== null && job.id === jobId);
    const job = route.dispatchJobs[index]?.job;
    if (job) return { route, job, stopNumber: index + 1 };
  }
  return undefined;
}

/** An arrival out of sequence that the driver has neither confirmed nor declined. The backend may keep a declined one. */
export function isOpenQuestion({ trigger, resolvingEvent, dismissingEvent }: DispatchPendingEvent): boolean {
  return trigger === PendingEventTrigger.OutOfSequenceArrival && !resolvingEvent && !dismissingEvent;
}

/** The open questions about one stop, to which the truck may have come more than once. */
export function listOpenQuestions(route: DispatchRoute, jobId: number): readonly DispatchPendingEvent[] {
  const events = route.latestAuditLog?.pendingEvents ?? [];
  return events.filter((event) => event.jobId === jobId && isOpenQuestion(event));
}

export function withJobs<R extends DispatchRoute>(route: R, change: (job: DispatchJob) => DispatchJob): R {
  const dispatchJobs = route.dispatchJobs.map((entry) => {
    const job = entry.job && change(entry.job);
    return job === entry.job ? entry : { ...entry, job };
  });
  return { ...route, dispatchJobs };
}

export function withJob<R extends DispatchRoute>(route: R, jobId: number, changes: Partial<DispatchJob>): R {
  return withJobs(route, (job) => (job.id === jobId ? { ...job, ...changes } : job));
}
