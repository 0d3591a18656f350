/** What the driver can do at the stop on the screen. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { listStopTasks } from '#driver/dispatch/arrivals/stop_wizards.ts';
import {
  selectDriverDispatchJob,
  selectDriverDispatchJobIsDeparting,
  selectDriverDispatchRoute,
} from '#driver/dispatch/current_route_selectors.ts';
import { DispatchRouteJobState } from '#driver/dispatch/dispatch_constants.ts';
import { canDriverManuallyDepart, hasScheduledArrival, isJobIn } from '#driver/dispatch/route_rules.ts';
import {
  selectDriverCurrentDispatchJobId,
  selectDriverCurrentNodeUuid,
} from '#driver/wizards/driver_wizards_selectors.ts';
import type { WizardNode } from '#driver/wizards/wizard_tree_types.ts';
import {
  selectDriverHasExplicitRouteEnd,
  selectDriverHasStartLocationJobProcessingEnabled,
  selectDriverHasWizardsPhase3,
} from '#frame/feature_flags/driver_features_selectors.ts';

export interface StopOptions {
  readonly canDepart: boolean;
  readonly hasScheduledArrival: boolean;
  /** There is an arrival or a departure left to record. */
  readonly hasManualEvent: boolean;
  readonly tasks: readonly WizardNode[];
  /** The driver files documents here by himself: the stop has no tasks, or no longer leads him through them. */
  readonly hasDocuments: boolean;
  /** The wizard that is set up is this stop's. */
  readonly isWizardsJob: boolean;
  /** The task that the wizard has come to, if it is among this stop's. */
  readonly currentTaskId: string | undefined;
}

export const selectDriverDispatchStopOptions = createSelector(
  'selectDriverDispatchStopOptions',
  selectDriverDispatchRoute,
  selectDriverDispatchJob,
  selectDriverDispatchJobIsDeparting,
  selectDriverHasExplicitRouteEnd,
  selectDriverHasStartLocationJobProcessingEnabled,
  selectDriverHasWizardsPhase3,
  selectDriverCurrentDispatchJobId,
  selectDriverCurrentNodeUuid,
  (
    route,
    job,
    isDeparting,
    hasExplicitRouteEnd,
    hasStartLocationJob,
    hasStopWizards,
    wizardJobId,
    nodeId,
  ): StopOptions | undefined => {
    if (!route || !job) return undefined;
    const canDepart = canDriverManuallyDepart(job.id, route, hasExplicitRouteEnd);
    const tasks = hasStopWizards ? listStopTasks(job) : EMPTY_ARRAY;
    const isWizardsJob = wizardJobId === job.id;
    const currentTaskId = isWizardsJob ? tasks.find(({ id }) => id === nodeId)?.id : undefined;
    const isReached = isJobIn(job, DispatchRouteJobState.Arrived, DispatchRouteJobState.Completed);
    return {
      canDepart,
      hasScheduledArrival: hasScheduledArrival(job, hasStartLocationJob),
      hasManualEvent: !isDeparting || (canDepart && job.jobState !== DispatchRouteJobState.Completed),
      tasks,
      hasDocuments: tasks.length === 0 || (isReached && currentTaskId === undefined),
      isWizardsJob,
      currentTaskId,
    };
  },
);
