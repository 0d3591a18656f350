/** How routes and stops are written on the screens, and where they lead. */

import { formatDateTime } from '#core/time/date_time.ts';
import { DispatchRouteJobState } from '#driver/dispatch/dispatch_constants.ts';
import type {
  DispatchJob,
  DispatchRoute,
  DispatchRouteJobItemData,
  PlacedStop,
} from '#driver/dispatch/dispatch_types.ts';
import { hasScheduledArrival, isJobIn, isPlannedTime, jobsOf } from '#driver/dispatch/route_rules.ts';
import type { TranslatableText } from '#localization/translate.ts';
import { translate } from '#localization/translate.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { makePath } from '#navigation/route_matching.ts';

const { EnRoute, Completed, Cancelled, Arrived } = DispatchRouteJobState;

export function getDriverDispatchRouteJobItemData(
  jobs: readonly DispatchJob[],
  language: string,
  route: DispatchRoute,
  hasStartLocationJob: boolean,
): readonly DispatchRouteJobItemData[] {
  const all = jobsOf(route.dispatchJobs);
  return jobs.map((job) => ({
    dispatchJobId: job.id,
    name: job.destinationName,
    destinationDetail: getDestinationDetail(job, language, hasStartLocationJob),
    isSkipped: isJobIn(job, Cancelled),
    isArrived: isJobIn(job, Arrived, Completed),
    isActive: isJobIn(job, Arrived, EnRoute),
    isStartOfRoute: hasStartLocationJob && job.id === all[0]?.id,
    isEndOfRoute: job.id === all.at(-1)?.id,
  }));
}

/** When the stop is due, or what has happened there. */
export function getDestinationDetail(
  job: Pick<DispatchJob, 'timezone' | 'scheduledArrivalTime' | 'scheduledDepartureTime' | 'jobState'>,
  language: string,
  hasStartLocationJob: boolean,
): string {
  const isArrivedAt = hasScheduledArrival(job, hasStartLocationJob);
  if (job.jobState === Arrived) return translate(language, 'reusable-verb-arrived');
  if (job.jobState === Completed)
    return translate(language, isArrivedAt ? 'reusable-verb-completed' : 'reusable-verb-departed');
  const dueMs = isPlannedTime(job.scheduledArrivalTime) ? job.scheduledArrivalTime : job.scheduledDepartureTime;
  return formatPlannedTime(dueMs, 'L LT z', job.timezone);
}

/** Empty where nothing is planned. */
export function formatPlannedTime(atMs: number, pattern: string, timezone: string | null | undefined): string {
  return isPlannedTime(atMs) ? formatDateTime(atMs, pattern, timezone) : '';
}

export function makeStartLocationItemData(
  route: DispatchRoute,
  hasLeft: boolean,
  language: string,
): DispatchRouteJobItemData {
  return {
    dispatchJobId: 0,
    name: route.startLocationName,
    destinationDetail: hasLeft ? translate(language, 'reusable-verb-departed') : formatScheduledStart(route, 'L LT z'),
    isSkipped: false,
    isArrived: hasLeft,
    isActive: false,
    isStartOfRoute: true,
    isEndOfRoute: false,
  };
}

export function formatScheduledStart(route: DispatchRoute, pattern: string): string {
  return formatDateTime(route.scheduledStartMs, pattern, route.startLocationTimezone);
}

export function nameLastStop(lastJob: DispatchJob | null | undefined): TranslatableText {
  return lastJob ? lastJob.destinationName || lastJob.destinationAddress : { id: 'dispatch-label-lastStop' };
}

export function makeJobPath({ route, job }: Pick<PlacedStop, 'route' | 'job'>): string {
  return makePath(KorvaneDriverPaths.dispatchJob, { dispatchRouteId: route.id, dispatchJobId: job.id });
}
