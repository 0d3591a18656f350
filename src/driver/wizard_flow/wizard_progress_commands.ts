/** From node to node. A run of steps with nothing to do is one burst of dispatches, so no page shows in between. */

import type { RootState } from '#app/root_state.ts';
import type { Action, Dispatch } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { inspectedInStep } from '#driver/dvirs/reports/dvir_wizard_selectors.ts';
import { selectDriverShouldReviewAndCertifyLogs } from '#driver/hos/daily_log/certification_rows_selectors.ts';
import { isPaperSent, selectStopOfCurrentWizard } from '#driver/wizard_flow/sent_papers_selectors.ts';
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
  driverResumeWizard,
  driverResumeWizardSuccess,
  driverSetCurrentWizardActiveStatus,
  driverUpdateCurrentNodeStartedAtMs,
  driverUpdateCurrentWizardNode,
  driverWizardAlertCurrentNodeIsRequired,
  driverWizardAlertMissingPreconditions,
  driverWizardModuleDoneLoading,
} from '#driver/wizards/driver_wizards_actions.ts';
import {
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentWizardNode,
  selectDriverCurrentWizardTree,
  selectDriverWizardsState,
} from '#driver/wizards/driver_wizards_selectors.ts';
import {
  DriverWizardAbandonReason,
  loadingTimeoutForNode,
  WizardNodeCondition,
  WizardNodeName,
} from '#driver/wizards/wizard_node_constants.ts';
import { isReadableWizardNode, isWizardNodeName, listWizardNodesFrom } from '#driver/wizards/wizard_tree.ts';
import type { ReadableWizardNode, WizardNode, WizardTree } from '#driver/wizards/wizard_tree_types.ts';
import { globalToggleOff } from '#frame/toggles/toggles_actions.ts';
import { selectDriverShouldShowUnassignedDrivingTimeAlert } from '#frame/toggles/toggles_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalPopNavigationTo } from '#navigation/navigation_actions.ts';

/** The wizard has just been made active. At once, not a turn later: home would show behind the sign-in. */
export const driverEnterWizardCommand = makeCommand('driverEnterWizardCommand', async (_getState, dispatch) =>
  dispatch(driverExecuteNextWizardNode({})),
);

/** At once as well: the step's page would show for a moment as it does outside a wizard. */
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
    const stopId = selectStopOfCurrentWizard(state);
    if (!force && currentWizardNode?.requisiteCondition && !isDone(currentWizardNode, state)) {
      if (!isPaperSent(state, stopId, currentWizard, currentWizardNode))
        return dispatch(driverWizardAlertCurrentNodeIsRequired([currentWizardNode.requisiteCondition]));
    }
    const { nextNode, failedPrerequisites, shouldAbandon } = findNextWizardNode(
      state,
      currentWizard,
      stopId,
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

/** No condition knows whether a document has been sent. Its own submission forces the step on; what else asks comes early. */
function isDone({ name, requisiteCondition }: ReadableWizardNode, state: RootState): boolean {
  if (!requisiteCondition) return true;
  if (name === WizardNodeName.SubmitDocument && requisiteCondition === WizardNodeCondition.HasCompletedDocument)
    return false;
  return selectorForWizardCondition[requisiteCondition](state);
}

interface NextNode {
  readonly nextNode?: ReadableWizardNode;
  readonly failedPrerequisites: readonly WizardNodeCondition[];
  readonly shouldAbandon?: true;
}

/**
 * A node whose prerequisites fail is passed over, unless it is required: then the wizard stops in front of it. A
 * stop's paper that has been sent is passed over in any case.
 */
export function findNextWizardNode(
  state: RootState,
  tree: WizardTree,
  stopId: number | undefined,
  currentNode?: WizardNode,
): NextNode {
  for (const node of listWizardNodesFrom(tree, currentNode ? currentNode.child : tree.rootNodeId)) {
    if (!isReadableWizardNode(node)) return { failedPrerequisites: EMPTY_ARRAY, shouldAbandon: true };
    if (isPaperSent(state, stopId, tree, node)) continue;
    const failedPrerequisites = failedPrerequisitesOf(node, stopId, state);
    if (failedPrerequisites.length === 0 || node.requisiteCondition) return { nextNode: node, failedPrerequisites };
  }
  return { failedPrerequisites: EMPTY_ARRAY };
}

/** A truck has brought him to the stop. Where he has lost it on the phone, its inspection waits until he has taken one. */
function failedPrerequisitesOf(
  node: ReadableWizardNode,
  stopId: number | undefined,
  state: RootState,
): readonly WizardNodeCondition[] {
  const needsVehicle = stopId !== undefined && node.requisiteCondition && inspectedInStep(node) === 'vehicle';
  const conditions = needsVehicle
    ? new Set([...node.prerequisiteConditions, WizardNodeCondition.HasVehicle])
    : node.prerequisiteConditions;
  return failedWizardConditions(state, [...conditions]);
}

/**
 * Before he is led into a step again whose paper has come from his other phone, or was an inspection that he has begun from
 * their list. What he is filling in stays open.
 */
export const driverPassSentPapersCommand = makeCommand('driverPassSentPapersCommand', async (getState, dispatch) => {
  const state = getState();
  const tree = selectDriverCurrentWizardTree(state);
  const node = selectDriverCurrentWizardNode(state);
  const stopId = selectStopOfCurrentWizard(state);
  if (!tree || !node || selectDriverCurrentWizardIsActive(state) || !isPaperSent(state, stopId, tree, node)) return;
  const { nextNode } = findNextWizardNode(state, tree, stopId, node);
  dispatch(
    nextNode
      ? driverUpdateCurrentWizardNode({ nodeUuid: nextNode.id })
      : driverAbandonWizard({ abandonReason: DriverWizardAbandonReason.Expired }),
  );
});

/** He has said why he can't do the step. Where he couldn't even enter it, the wizard isn't active. */
export const driverPassExplainedStepCommand = makeCommand(
  'driverPassExplainedStepCommand',
  async (getState, dispatch) => {
    const state = getState();
    if (selectDriverCurrentWizardIsActive(state)) return dispatch(driverExecuteNextWizardNode({ force: true }));
    dispatch(globalPopNavigationTo(KorvaneDriverPaths.home));
    const tree = selectDriverCurrentWizardTree(state);
    const node = selectDriverCurrentWizardNode(state);
    if (!tree || !node) return;
    const { nextNode, shouldAbandon } = findNextWizardNode(state, tree, selectStopOfCurrentWizard(state), node);
    if (shouldAbandon) return dispatch(abandonUnreadableWizard());
    if (!nextNode) return dispatch(driverFinishWizard());
    dispatch(driverUpdateCurrentWizardNode({ nodeUuid: nextNode.id }));
    dispatch(driverResumeWizard(KorvaneDriverPaths.home));
  },
);

export function driverResumeWizardCommand(exitDestination: string): Command {
  return makeCommand('driverResumeWizardCommand', async (getState, dispatch) => {
    const state = getState();
    const node = selectDriverCurrentWizardNode(state);
    if (!node) return;
    if (!isReadableWizardNode(node)) return dispatch(abandonUnreadableWizard());
    const failed = failedPrerequisitesOf(node, selectStopOfCurrentWizard(state), state);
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
