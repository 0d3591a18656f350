/*
 * Builds a whole app state around one wizard and checks two selectors on it: whether a required
 * node remains, and the translation key of the current task. Each row gives the node where the
 * driver stands and the links between the nodes. The tree goes straight into the state, without
 * the check for circles that parsing makes, so that a circular one can reach the selectors.
 */
import { expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { mockDriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_state.ts';
import {
  selectDriverCurrentNodeTaskName,
  selectDriverHasRemainingRequiredNodes,
} from '#driver/wizards/driver_wizards_selectors.ts';
import type { DriverWizardState } from '#driver/wizards/driver_wizards_state.ts';
import type { WizardNode } from '#driver/wizards/wizard_tree_types.ts';

/**
 * The name of each node is its id, so the expected task name follows from the node id. Only
 * `goOnDuty` gets a requisite condition.
 */
function makeState(currentNodeUuid: string, links: Readonly<Record<string, string | undefined>>): RootState {
  const nodes = Object.entries(links).map(([id, child]): [string, WizardNode] => [
    id,
    {
      id,
      child,
      type: 'linear',
      name: id,
      prerequisiteConditions: [],
      requisiteCondition: id === 'goOnDuty' ? 'isOnDuty' : undefined,
    },
  ]);
  const wizard: DriverWizardState = {
    wizards: { driverSigninWizard: { rootNodeId: 'selectVehicle', nodesById: Object.fromEntries(nodes) } },
    currentWizardName: 'driverSigninWizard',
    currentNodeUuid,
  };
  // One id serves as the viewing driver and as the key of the record, because the selectors look
  // the record up by driver id.
  const { id } = mockDriverCurrentDriver;
  return {
    ...defaultReduxState,
    driverAuth: { ...defaultReduxState.driverAuth, viewingDriverId: id },
    driverCurrentDrivers: { ...defaultReduxState.driverCurrentDrivers, currentDrivers: [mockDriverCurrentDriver] },
    driverWizards: { driverWizards: { [id]: wizard } },
  };
}

const chain = { selectVehicle: 'goOnDuty', goOnDuty: 'certifyLogs', certifyLogs: undefined };

// In the circle the walk lists `newer` and `certifyLogs`, meets `newer` again and stops. Neither
// is required, and `newer` is no known task, hence false and undefined.
test.each([
  ['a required node lies ahead', 'selectVehicle', chain, true, 'wizard-node-selectVehicle'],
  ['the current one counts', 'goOnDuty', chain, true, 'wizard-node-goOnDuty'],
  ['one behind does not', 'certifyLogs', chain, false, 'wizard-node-certifyLogs'],
  ['a circle ends', 'newer', { newer: 'certifyLogs', certifyLogs: 'newer' }, false, undefined],
  ['an inherited name is no node', 'constructor', chain, false, undefined],
])('%s', (_, nodeId, links, hasRequired, taskName) => {
  const state = makeState(nodeId, links);
  expect([selectDriverHasRemainingRequiredNodes(state), selectDriverCurrentNodeTaskName(state)]).toEqual([
    hasRequired,
    taskName,
  ]);
});
