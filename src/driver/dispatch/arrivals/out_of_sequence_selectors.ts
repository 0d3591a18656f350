/** The truck has come to a stop before its turn, and the backend asks the driver whether that was an arrival. */
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import type { DispatchJob } from '#driver/dispatch/dispatch_types.ts';
import {
  selectDriverDispatchJobsCompletedByScheduledArrival,
  selectDriverDispatchRoutesAll,
} from '#driver/dispatch/driver_dispatch_routes_selectors.ts';
import { findStop, isOpenQuestion } from '#driver/dispatch/route_rules.ts';

export const selectDriverDispatchRoutePendingEvents = createSelector(
  'selectDriverDispatchRoutePendingEvents',
  selectDriverDispatchRoutesAll,
  (routes) => routes.flatMap(({ latestAuditLog }) => latestAuditLog?.pendingEvents ?? []),
);

/** The earliest question that the driver has not answered. */
export const selectDriverDispatchOutOfSeqArrivalEvent = createSelector(
  'selectDriverDispatchOutOfSeqArrivalEvent',
  selectDriverDispatchRoutePendingEvents,
  (events) =>
    events
      .filter(isOpenQuestion)
      .sort((a, b) => a.event.eventAt - b.event.eventAt)
      .at(0),
);

export const selectDriverDispatchOutOfSeqArrivalJob = createSelector(
  'selectDriverDispatchOutOfSeqArrivalJob',
  selectDriverDispatchRoutesAll,
  selectDriverDispatchOutOfSeqArrivalEvent,
  (routes, event) => event && findStop(routes, event.jobId)?.job,
);

export const selectDriverDispatchJobsCompletedBeforeOutOfSequenceJob = createSelector(
  'selectDriverDispatchJobsCompletedBeforeOutOfSequenceJob',
  selectDriverDispatchJobsCompletedByScheduledArrival,
  selectDriverDispatchOutOfSeqArrivalJob,
  (completed, job): readonly DispatchJob[] =>
    job && completed.length > 0
      ? completed.filter(({ scheduledArrivalTime }) => scheduledArrivalTime < job.scheduledArrivalTime)
      : EMPTY_ARRAY,
);
