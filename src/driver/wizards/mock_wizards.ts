/*
 * Turns plain lists of steps into wizard trees for tests and mock state. Both ready-made trees
 * share the list of sign-in steps and go through the same chain builder, so a change to that list
 * reaches both.
 */
import type { WizardNode, WizardTree } from '#driver/wizards/wizard_tree_types.ts';

/** A node without its place in a tree. */
export type WizardStepSample = Pick<WizardNode, 'name'> &
  Partial<Pick<WizardNode, 'id' | 'prerequisiteConditions' | 'requisiteCondition' | 'documentTemplateName'>>;

/** One step after the other. A step without an id goes by its name and its position. */
export function makeWizardChain(steps: readonly WizardStepSample[]): WizardTree {
  // All ids are needed before the first node is built, since a node links forward too. The
  // position keeps steps of one name apart: two `goOnDuty` without ids become `goOnDuty-0` and
  // `goOnDuty-1`.
  const ids = steps.map(({ id, name }, index) => id ?? `${name}-${index}`);
  const nodes = steps.map((step, index): [string, WizardNode] => {
    const id = ids[index] ?? '';
    // Beyond either end the index finds undefined: the first step has no parent, and the last no
    // child, which ends the chain.
    const links = { parent: ids[index - 1], child: ids[index + 1] };
    return [id, { type: 'linear', prerequisiteConditions: [], ...step, id, ...links }];
  });
  // Without steps the table is empty, so no node is found from the root.
  return { rootNodeId: ids[0] ?? '', nodesById: Object.fromEntries(nodes) };
}

/**
 * The order here is the order of the chain. `mockDriverWizardsState` points at the id
 * `vehicleSelection`, so the two must change together.
 */
function listSigninSteps(documentTemplateName: string): readonly WizardStepSample[] {
  return [
    { id: 'vehicleSelection', name: 'selectVehicle' },
    { id: 'reviewUnassignedHours', name: 'reviewUnassignedHours', prerequisiteConditions: ['hasVehicle'] },
    { id: 'trailerSelection', name: 'selectTrailer' },
    { id: 'enterShippingIds', name: 'enterShippingIds' },
    { id: 'certifyLogs', name: 'certifyLogs' },
    { id: 'reviewCarrierEdits', name: 'reviewCarrierEdits' },
    { id: 'goOnDuty', name: 'goOnDuty' },
    {
      id: 'performVehicleDvir',
      name: 'performVehicleDvirV2',
      prerequisiteConditions: ['isOnDutyOrEldExempt', 'hasVehicle'],
    },
    {
      id: 'performTrailerDvir',
      name: 'performTrailerDvirV2',
      prerequisiteConditions: ['isOnDutyOrEldExempt', 'hasTrailer'],
    },
    { id: 'submitDocument', name: 'submitDocument', documentTemplateName },
  ];
}

export function premadeSigninWizard(): WizardTree {
  return makeWizardChain(listSigninSteps('default'));
}

/** Each of the eleven kinds of task, and none required. */
export function allWizardNodes(documentTemplateName = 'default'): WizardTree {
  return makeWizardChain([
    ...listSigninSteps(documentTemplateName),
    { id: 'reviewCarrierAssignment', name: 'reviewCarrierAssignment' },
  ]);
}
