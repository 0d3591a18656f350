/**
 * Finds out whether new routes say that the driver has reached a stop. Nothing here waits: the routes are looked up,
 * replaced and judged within one dispatch, and a wizard that has been set up can be read in the next line.
 */

import type { BlockingAlert } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { globalDismissBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { selectGlobalBlockingAlertAlertsQueue } from '#alerts/blocking_alerts/blocking_alerts_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import type { StopArrival } from '#driver/dispatch/arrivals/arrival_alert_commands.ts';
import { isPlainArrivalAlert, showArrivalAlert } from '#driver/dispatch/arrivals/arrival_alert_commands.ts';
import { driverRescheduleDispatchRoutesNotifications } from '#driver/dispatch/arrivals/arrival_notifications_actions.ts';
import {
  selectDriverDispatchOutOfSeqArrivalEvent,
  selectDriverDispatchRoutePendingEvents,
} from '#driver/dispatch/arrivals/out_of_sequence_selectors.ts';
import { DispatchRouteJobState } from '#driver/dispatch/dispatch_constants.ts';
import type { DispatchJob, DispatchJobEntry, PlacedStop } from '#driver/dispatch/dispatch_types.ts';
import type { FormerArrivals } from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import {
  driverReplaceDriverDispatchRoutesState,
  driverReplaceDriverDispatchRoutesStateAfterLookup,
  makePrepareWizardAction,
} from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import {
  selectDriverDispatchJobArrived,
  selectDriverDispatchJobsAll,
  selectDriverDispatchJobsCompleted,
  selectDriverDispatchRoutesAll,
  selectDriverDispatchRoutesFromState,
} from '#driver/dispatch/driver_dispatch_routes_selectors.ts';
import type { DriverDispatchRoutesState } from '#driver/dispatch/driver_dispatch_routes_state.ts';
import { findStop, isJobIn, isLastStop, jobsOf } from '#driver/dispatch/route_rules.ts';
import { selectDriverOrgHasRoutesFeatureEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverIsFillingInForm } from '#driver/routes/form_pages_selectors.ts';
import { driverAttemptAbandonRouteStopWizard } from '#driver/wizards/driver_wizards_actions.ts';
import {
  selectDriverCurrentDispatchJobId,
  selectDriverCurrentNodeUuid,
  selectDriverCurrentWizardIsActive,
} from '#driver/wizards/driver_wizards_selectors.ts';
import {
  selectDriverHasDispatchMobileOutOfSequenceArrivalAlert,
  selectDriverHasStopArrivalNotifications,
  selectDriverHasWizardsPhase3,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { selectGlobalAppForegroundStateStatus } from '#frame/phone/app_state_listener_selectors.ts';

export const driverReplaceDriverDispatchRoutesStateAfterLookupCommand = (newState: DriverDispatchRoutesState) =>
  makeCommand('driverReplaceDriverDispatchRoutesStateAfterLookupCommand', async (getState, dispatch) => {
    const state = getState();
    dispatch(
      driverReplaceDriverDispatchRoutesStateAfterLookup({
        newState,
        dispatchJobIdsArrived: listArrivedStops(state).map(({ id }) => id),
        dispatchJobIdsCompleted: [
          ...selectDriverDispatchJobsCompleted(state),
          ...listStopsLeftBefore(newState, selectDriverDispatchJobsAll(state)),
        ].map(({ id }) => id),
        pendingEvents: selectDriverDispatchRoutePendingEvents(state),
      }),
    );
  });

/** At a sign-in, or with a co-driver, routes come whose stops were completed before the phone knew them. */
function listStopsLeftBefore(
  { driversDispatchRoutes }: DriverDispatchRoutesState,
  knownEntries: readonly DispatchJobEntry[],
): readonly DispatchJob[] {
  const knownIds = new Set(jobsOf(knownEntries).map(({ id }) => id));
  return driversDispatchRoutes
    .flatMap(({ dispatchJobs }) => jobsOf(dispatchJobs))
    .filter((job) => isJobIn(job, DispatchRouteJobState.Completed) && !knownIds.has(job.id));
}

export const driverEvaluateRoutesAgainCommand = makeCommand(
  'driverEvaluateRoutesAgainCommand',
  async (getState, dispatch) =>
    dispatch(driverReplaceDriverDispatchRoutesState(selectDriverDispatchRoutesFromState(getState()))),
);

export const driverEvaluateStopArrivalCommand = (former: FormerArrivals) =>
  makeCommand(
    'driverDispatchRoutesReducer.driverReplaceDriverDispatchRoutesStateAfterLookup',
    async (getState, dispatch) => {
      const state = getState();
      // Only those that he has left since: the last stop of a route may be completed by the arrival itself.
      for (const { id } of selectDriverDispatchJobsCompleted(state))
        if (!former.dispatchJobIdsCompleted.includes(id))
          dispatch(driverAttemptAbandonRouteStopWizard({ dispatchJobId: id }));
      if (!selectDriverOrgHasRoutesFeatureEnabled(state) || !selectDriverHasStopArrivalNotifications(state)) return;

      for (const { id } of findStaleAlerts(state, former)) dispatch(globalDismissBlockingAlert(id));
      const arrival = findArrival(state, former);
      if (!arrival) return;
      const offersTasks = prepareTasks(arrival, getState, dispatch);

      const isInFront = selectGlobalAppForegroundStateStatus(getState()) === 'active';
      const isFillingInForm = selectDriverIsFillingInForm(getState());
      const isStopShown = !isFillingInForm && (!isInFront || selectDriverCurrentWizardIsActive(getState()));
      if (!isStopShown) showArrivalAlert(arrival, offersTasks, getState, dispatch);
      if ((isStopShown || !isInFront) && !arrival.question?.isRepeated)
        dispatch(driverRescheduleDispatchRoutesNotifications());
    },
  );

/** They tell of a stop at which he no longer stands. */
function findStaleAlerts(state: RootState, { dispatchJobIdsCompleted }: FormerArrivals): readonly BlockingAlert[] {
  const arrived = selectDriverDispatchJobArrived(state)?.job;
  if (arrived && !dispatchJobIdsCompleted.includes(arrived.id)) return EMPTY_ARRAY;
  return selectGlobalBlockingAlertAlertsQueue(state).filter(isPlainArrivalAlert);
}

function findArrival(state: RootState, former: FormerArrivals): StopArrival | undefined {
  const routes = selectDriverDispatchRoutesAll(state);
  const open = selectDriverHasDispatchMobileOutOfSequenceArrivalAlert(state)
    ? selectDriverDispatchOutOfSeqArrivalEvent(state)
    : undefined;
  const latest = listArrivedStops(state)
    .filter((job) => isNewSince(former, job))
    .toSorted((a, b) => a.arrivalTimeMs - b.arrivalTimeMs)
    .at(-1);
  const stop = findStop(routes, latest?.id) ?? findStopJustCompleted(state, former) ?? findStop(routes, open?.jobId);
  if (!stop || stop.job.id !== open?.jobId) return stop;
  const before = former.pendingEvents.find(
    ({ jobId, event }) => jobId === open.jobId && event.eventAt === open.event.eventAt,
  );
  const isDeclined = Boolean(open.dismissingEvent ?? before?.dismissingEvent);
  return { ...stop, question: { detectedAtMs: open.event.eventAt, isDeclined, isRepeated: before !== undefined } };
}

/** One at which he stood on an earlier route, and that he has never left, may be among them. */
function listArrivedStops(state: RootState): readonly DispatchJob[] {
  return jobsOf(selectDriverDispatchJobsAll(state)).filter((job) => isJobIn(job, DispatchRouteJobState.Arrived));
}

function isNewSince({ dispatchJobIdsArrived, dispatchJobIdsCompleted }: FormerArrivals, { id }: DispatchJob): boolean {
  return !dispatchJobIdsArrived.includes(id) && !dispatchJobIdsCompleted.includes(id);
}

function findStopJustCompleted(state: RootState, former: FormerArrivals): PlacedStop | undefined {
  const last = selectDriverDispatchJobsCompleted(state).at(-1);
  const stop = last && isNewSince(former, last) ? findStop(selectDriverDispatchRoutesAll(state), last.id) : undefined;
  // The last stop of a route may be completed by the arrival itself.
  return stop && (selectDriverDispatchJobArrived(state) || isLastStop(stop)) ? stop : undefined;
}

/** Whether the stop's tasks wait for him now. Those of a stop that he is asked about again are not begun anew. */
function prepareTasks(arrival: StopArrival, getState: GetState, dispatch: Dispatch): boolean {
  const state = getState();
  const prepare = selectDriverHasWizardsPhase3(state) && makePrepareWizardAction(arrival);
  if (!prepare) return false;
  if (!selectDriverDispatchRoutesFromState(state).preparedWizardJobIds.includes(arrival.job.id)) dispatch(prepare);
  // Else they wait behind an open form, or are done.
  return (
    selectDriverCurrentDispatchJobId(getState()) === arrival.job.id &&
    selectDriverCurrentNodeUuid(getState()) !== undefined
  );
}

export const driverEndTasksOfStopCommand = (dispatchJobId: number) =>
  makeCommand('driverEndTasksOfStopCommand', async (_getState, dispatch) =>
    dispatch(driverAttemptAbandonRouteStopWizard({ dispatchJobId })),
  );
