/** What a stop asks for and the backend has already: the driver may have sent it from his other phone. */

import type { RootState } from '#app/root_state.ts';
import { selectDriverDispatchRoutesAll } from '#driver/dispatch/driver_dispatch_routes_selectors.ts';
import { findStop } from '#driver/dispatch/route_rules.ts';
import { selectDriverDocumentsDocuments } from '#driver/documents/driver_documents_selectors.ts';
import { DocumentState } from '#driver/documents/model/document_types.ts';
import { countInspectionsSince, inspectedInStep } from '#driver/dvirs/reports/dvir_wizard_selectors.ts';
import {
  selectDriverCurrentDispatchJobId,
  selectDriverCurrentWizardName,
  selectDriverWizardsState,
} from '#driver/wizards/driver_wizards_selectors.ts';
import { WizardNodeName } from '#driver/wizards/wizard_node_constants.ts';
import { listWizardNodesFrom } from '#driver/wizards/wizard_tree.ts';
import type { WizardNode, WizardTree } from '#driver/wizards/wizard_tree_types.ts';
import { DriverWizardTypes } from '#driver/wizards/wizard_type_constants.ts';

/** None in a wizard that belongs to no stop: nothing tells its papers from those of another day. */
export function selectStopOfCurrentWizard(state: RootState): number | undefined {
  return selectDriverCurrentWizardName(state) === DriverWizardTypes.driverStopArrivalWizard
    ? selectDriverCurrentDispatchJobId(state)
    : undefined;
}

/**
 * No paper says for which step it was made. So they are counted: the second step with a template is done by the second
 * document, and the second inspection of the truck by the second report.
 */
export function isPaperSent(state: RootState, stopId: number | undefined, tree: WizardTree, node: WizardNode): boolean {
  const sentCount = stopId ? countPapersSent(state, stopId, node) : 0;
  if (sentCount === 0) return false;
  const isAlike = (other: WizardNode) =>
    inspectedInStep(other) === inspectedInStep(node) && other.documentTemplateName === node.documentTemplateName;
  // Also the steps before the one from which the tree goes on after a sign-out.
  const stepsAlike = Object.values(tree.nodesById).filter(isAlike).length;
  const stepsAfter = listWizardNodesFrom(tree, node.child).filter(isAlike).length;
  return sentCount >= stepsAlike - stepsAfter;
}

function countPapersSent(state: RootState, stopId: number, node: WizardNode): number {
  const arrivalMs = findStop(selectDriverDispatchRoutesAll(state), stopId)?.job.arrivalTimeMs;
  if (!arrivalMs) return 0;
  const inspected = inspectedInStep(node);
  // No report names a stop. One that was signed while its tasks had to wait was asked for by the others.
  if (inspected) {
    const { currentStopSinceMs = arrivalMs } = selectDriverWizardsState(state) ?? {};
    return countInspectionsSince(state, Math.max(currentStopSinceMs, arrivalMs), inspected);
  }
  if (node.name !== WizardNodeName.SubmitDocument) return 0;
  // Only what he has begun himself since he arrived. What the office has asked for has a name.
  return (selectDriverDocumentsDocuments(state) ?? []).filter(
    (document) =>
      document.dispatchJobId === stopId &&
      document.template?.name === node.documentTemplateName &&
      document.state === DocumentState.submitted &&
      document.name === null &&
      document.driverCreatedAtMs >= arrivalMs,
  ).length;
}
