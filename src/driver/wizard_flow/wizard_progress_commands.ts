/** From node to node. A run of steps with nothing to do is one burst of dispatches, so no page shows in between. */

import type { RootState } from '#app/root_state.ts';
import type { Action, Dispatch } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { selectDriverShouldReviewAndCertifyLogs } from '#driver/hos/daily_log/certification_rows_selectors.ts';
import {
  failedWizardConditions,
  selectDriverWizardsHasUnassignedSegmentsForReview,
  selectorForWizardCondition,
} from '#driver/wizard_flow/wizard_condition_selectors.ts';
import {
  abandonUnreadableWizard,
  acForWizardNode,
  driverAbandonWizard,
  driverExecuteNextWizardNode,
  driverFinishWizard,
  driverResumeWizardSuccess,
  driverSetCurrentWizardActiveStatus,
  driverUpdateCurrentNodeStartedAtMs,
  driverUpdateCurrentWizardNode,
  driverWizardAlertCurrentNodeIsRequired,
  driverWizardAlertMissingPreconditions,
  driverWizardModuleDoneLoading,
} from '#driver/wizards/driver_wizards_actions.ts';
import { selectDriverCurrentWizardNode, selectDriverWizardsState } from '#driver/wizards/driver_wizards_selectors.ts';
import type { WizardNodeCondition } from '#driver/wizards/wizard_node_constants.ts';
import {
  DriverWizardAbandonReason,
  loadingTimeoutForNode,
  WizardNodeName,
} from '#driver/wizards/wizard_node_constants.ts';
import { isReadableWizardNode, isWizardNodeName, listWizardNodesFrom } from '#driver/wizards/wizard_tree.ts';
import type { ReadableWizardNode, WizardNode, WizardTree } from '#driver/wizards/wizard_tree_types.ts';
import { DriverWizardTypes } from '#driver/wizards/wizard_type_constants.ts';
import { globalToggleOff } from '#frame/toggles/toggles_actions.ts';
import { selectDriverShouldShowUnassignedDrivingTimeAlert } from '#frame/toggles/toggles_selectors.ts';
import { globalPopNavigationTo } from '#navigation/navigation_actions.ts';

/**
 * The wizard has just been made active. Its first step opens at once, not a turn later: home would show behind the
 * sign-in.
 */
export const driverEnterWizardCommand = makeCommand('driverEnterWizardCommand', async (_getState, dispatch) =>
  dispatch(driverExecuteNextWizardNode({})),
);

/** The page of the step is left at once as well: for a moment it would show as it does outside a wizard. */
export function driverLeaveWizardCommand(exitDestination: string): Command {
  return makeCommand('driverLeaveWizardCommand', async (_getState, dispatch) =>
    dispatch(globalPopNavigationTo(exitDestination)),
  );
}

interface NextNodeRequest {
  readonly currentWizard: WizardTree;
  /** None before the first. */
  readonly currentWizardNode: ReadableWizardNode | undefined;
  readonly force: boolean;
}

export function driverExecuteNextWizardNodeCommand({
  currentWizard,
  currentWizardNode,
  force,
}: NextNodeRequest): Command {
  return makeCommand('driverExecuteNextWizardNodeCommand', async (getState, dispatch) => {
    const state = getState();
    const requisite = force ? undefined : currentWizardNode?.requisiteCondition;
    if (requisite && !selectorForWizardCondition[requisite](state)) {
      return dispatch(driverWizardAlertCurrentNodeIsRequired([requisite]));
    }
    // The stop that the driver has reached meanwhile has waited for no more than the form that he has just closed.
    const { waitingDispatchJobId, currentWizardName } = selectDriverWizardsState(state) ?? {};
    if (waitingDispatchJobId !== undefined && currentWizardName === DriverWizardTypes.driverStopArrivalWizard)
      return dispatch(driverAbandonWizard({ abandonReason: DriverWizardAbandonReason.OverrideWizard }));
    const { nextNode, failedPrerequisites, shouldAbandon } = findNextWizardNode(
      state,
      currentWizard,
      currentWizardNode,
    );
    if (shouldAbandon) return dispatch(abandonUnreadableWizard());
    if (!nextNode) return dispatch(driverFinishWizard());
    if (failedPrerequisites.length > 0) {
      dispatch(driverWizardAlertMissingPreconditions(failedPrerequisites));
      dispatch(driverSetCurrentWizardActiveStatus({ isActive: false }));
      return dispatch(driverUpdateCurrentWizardNode({ nodeUuid: nextNode.id }));
    }
    dispatch(driverUpdateCurrentWizardNode({ nodeUuid: nextNode.id }));
    startNode(nextNode, dispatch);
  });
}

interface NextNode {
  readonly nextNode?: ReadableWizardNode;
  readonly failedPrerequisites: readonly WizardNodeCondition[];
  readonly shouldAbandon?: true;
}

/** A node whose prerequisites fail is passed over, unless it is required: then the wizard stops in front of it. */
export function findNextWizardNode(state: RootState, tree: WizardTree, currentNode?: WizardNode): NextNode {
  for (const node of listWizardNodesFrom(tree, currentNode ? currentNode.child : tree.rootNodeId)) {
    if (!isReadableWizardNode(node)) return { failedPrerequisites: EMPTY_ARRAY, shouldAbandon: true };
    const failedPrerequisites = failedWizardConditions(state, node.prerequisiteConditions);
    if (failedPrerequisites.length === 0 || node.requisiteCondition) return { nextNode: node, failedPrerequisites };
  }
  return { failedPrerequisites: EMPTY_ARRAY };
}

export function driverResumeWizardCommand(exitDestination: string): Command {
  return makeCommand('driverResumeWizardCommand', async (getState, dispatch) => {
    const state = getState();
    const node = selectDriverCurrentWizardNode(state);
    if (!node) return;
    if (!isReadableWizardNode(node)) return dispatch(abandonUnreadableWizard());
    const failed = failedWizardConditions(state, node.prerequisiteConditions);
    dispatch(
      failed.length > 0
        ? driverWizardAlertMissingPreconditions(failed)
        : driverResumeWizardSuccess({ exitDestination }),
    );
  });
}

/** The step starts afresh. */
export const driverResumeWizardSuccessCommand = makeCommand(
  'driverResumeWizardSuccessCommand',
  async (getState, dispatch) => {
    const node = selectDriverCurrentWizardNode(getState());
    if (node && isReadableWizardNode(node)) startNode(node, dispatch);
  },
);

function startNode(node: ReadableWizardNode, dispatch: Dispatch): void {
  dispatch(driverUpdateCurrentNodeStartedAtMs());
  dispatch(acForWizardNode[node.name]());
}

/** Once its data has had the time to arrive, a task with nothing to do is left: at that heartbeat, or any later one. */
export function driverWizardCheckForNodeLoadTimeoutCommand(heartbeat: Action<number>): Command {
  return makeCommand('driverWizardCheckForNodeLoadTimeoutCommand', async (getState, dispatch) => {
    const state = getState();
    const name = selectDriverCurrentWizardNode(state)?.name;
    const timeoutMs = isWizardNodeName(name) ? loadingTimeoutForNode[name] : undefined;
    const { currentNodeStartedAtMs: startMs, isLoading, currentWizardIsActive } = selectDriverWizardsState(state) ?? {};
    if (timeoutMs === undefined || startMs === undefined || heartbeat.payload < startMs + timeoutMs) return;

    // An action that would change nothing is left out: it would cost as much as the heartbeat itself, every second.
    if (isLoading) dispatch(driverWizardModuleDoneLoading());
    const isReview = name === WizardNodeName.ReviewUnassignedHours;
    const selectHasWork = isReview
      ? selectDriverWizardsHasUnassignedSegmentsForReview
      : selectDriverShouldReviewAndCertifyLogs;
    if (!selectHasWork(state)) {
      if (currentWizardIsActive) dispatch(driverExecuteNextWizardNode({ force: true }));
    } else if (isReview && selectDriverShouldShowUnassignedDrivingTimeAlert(state)) {
      dispatch(globalToggleOff('shouldShowUnassignedDrivingTimeAlert'));
    }
  });
}
