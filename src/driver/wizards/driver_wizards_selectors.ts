/*
 * Finds the wizard record of the current driver in the store and derives from it what the pages
 * ask for. The path runs from the slice to the driver's record, from there to the tree under the
 * current wizard's name, and then to the current node. Where a link of this path is missing,
 * undefined travels on, and the last selectors turn it into false or an empty list. Only the
 * selector for persisting takes the slice as a whole, since it has to keep the records of all
 * drivers.
 */
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { mapValues } from '#core/store/actions.ts';
import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { selectDriverIsFillingInForm } from '#driver/routes/form_pages_selectors.ts';
import type { DriverWizardState, DriverWizardsState } from '#driver/wizards/driver_wizards_state.ts';
import { findWizardNode, listWizardNodesFrom, taskNameOfWizardNode } from '#driver/wizards/wizard_tree.ts';
import { DriverWizardTypes } from '#driver/wizards/wizard_type_constants.ts';

/**
 * The slice with the records of all drivers. Whatever concerns only the current one goes through
 * `selectDriverWizardsState` instead.
 */
export const selectDriverWizardsStateStore = createSelector(
  'selectDriverWizardsStateStore',
  selectState,
  ({ driverWizards }) => driverWizards,
);

/** The record of the driver whose data the app shows. */
export const selectDriverWizardsState = createSelector(
  'selectDriverWizardsState',
  selectDriverWizardsStateStore,
  selectDriverCurrentDriverId,
  ({ driverWizards }, driverId) => (driverId === undefined ? undefined : driverWizards[driverId]),
);

/**
 * False both without a record and without the flag, which `selectDriverPersistableWizards` takes
 * out of every record.
 */
export const selectDriverCurrentWizardIsActive = createSelector(
  'selectDriverCurrentWizardIsActive',
  selectDriverWizardsState,
  (wizard) => Boolean(wizard?.currentWizardIsActive),
);

/**
 * `K` ties the result to the field: 'isLoading' gives a boolean or undefined. Undefined can mean
 * that there is no record or that the field is not set; callers cannot tell which.
 */
function selectField<K extends keyof DriverWizardState>(name: string, field: K) {
  return createSelector(name, selectDriverWizardsState, (wizard) => wizard?.[field]);
}

export const selectDriverWizards = selectField('selectDriverWizards', 'wizards');
export const selectDriverCurrentWizardName = selectField('selectDriverCurrentWizardName', 'currentWizardName');
export const selectDriverCurrentNodeUuid = selectField('selectDriverCurrentNodeUuid', 'currentNodeUuid');
export const selectDriverCurrentDispatchJobId = selectField('selectDriverCurrentDispatchJobId', 'currentDispatchJobId');
export const selectDriverCurrentDispatchJobName = selectField(
  'selectDriverCurrentDispatchJobName',
  'currentDispatchJobName',
);
/**
 * On the synced clock, so it must not be compared with `currentNodeStartedAtMs`, which is on the
 * phone's.
 */
export const selectDriverCurrentNodeStartedAtSyncedMs = selectField(
  'selectDriverCurrentNodeStartedAtSyncedMs',
  'currentNodeStartedAtSyncedMs',
);
export const selectDriverCurrentWizardExitDestination = selectField(
  'selectDriverCurrentWizardExitDestination',
  'currentWizardExitDestination',
);
export const selectDriverCurrentWizardIsLoading = selectField('selectDriverCurrentWizardIsLoading', 'isLoading');

/**
 * Asks for a tree under one of the known types. An empty collection therefore gives false,
 * although the record exists.
 */
export const selectDriverHasAnyWizards = createSelector('selectDriverHasAnyWizards', selectDriverWizards, (wizards) =>
  Object.values(DriverWizardTypes).some((type) => wizards?.[type]),
);

/**
 * The tree is looked up among the collection's own entries, so a name that every object inherits
 * finds nothing.
 */
export const selectDriverCurrentWizardTree = createSelector(
  'selectDriverCurrentWizardTree',
  selectDriverWizards,
  selectDriverCurrentWizardName,
  (wizards, name) => wizards && ownEntry(wizards, name),
);

/**
 * Undefined when the tree has no node under this id. The node that comes back carries the key it
 * was found by as its id.
 */
export const selectDriverCurrentWizardNode = createSelector(
  'selectDriverCurrentWizardNode',
  selectDriverCurrentWizardTree,
  selectDriverCurrentNodeUuid,
  (tree, nodeId) => tree && findWizardNode(tree, nodeId),
);

/**
 * The shared empty list keeps the result the same object from one call to the next. A fresh `[]`
 * would look like a change to whoever compares by reference.
 */
export const selectDriverCurrentWizardNodePrereqs = createSelector(
  'selectDriverCurrentWizardNodePrereqs',
  selectDriverCurrentWizardNode,
  (node): readonly string[] => node?.prerequisiteConditions ?? EMPTY_ARRAY,
);

/**
 * Looks at the current node alone. With `selectVehicle` before a required `goOnDuty`, this is
 * false on the first node while `selectDriverHasRemainingRequiredNodes` is already true.
 */
export const selectDriverCurrentWizardNodeIsRequired = createSelector(
  'selectDriverCurrentWizardNodeIsRequired',
  selectDriverCurrentWizardNode,
  (node) => Boolean(node?.requisiteCondition),
);

/** A translation key. */
export const selectDriverCurrentNodeTaskName = createSelector(
  'selectDriverCurrentNodeTaskName',
  selectDriverCurrentWizardNode,
  taskNameOfWizardNode,
);

/** The current node counts too. While one lies ahead, the driver cannot pause the wizard. */
export const selectDriverHasRemainingRequiredNodes = createSelector(
  'selectDriverHasRemainingRequiredNodes',
  selectDriverCurrentWizardTree,
  selectDriverCurrentNodeUuid,
  (tree, nodeId) => tree !== undefined && listWizardNodesFrom(tree, nodeId).some((node) => node.requisiteCondition),
);

/** The driver's present step is a form that he is filling in: nothing that happens on the road ends it. */
export const selectDriverIsFillingInWizardForm = createSelector(
  'selectDriverIsFillingInWizardForm',
  selectDriverCurrentWizardIsActive,
  selectDriverIsFillingInForm,
  (isActive, isFillingInForm) => isActive && isFillingInForm,
);

/** After a restart no page is a step of a wizard. */
export const selectDriverPersistableWizards = createSelector(
  'selectDriverPersistableWizards',
  selectDriverWizardsStateStore,
  ({ driverWizards }): DriverWizardsState => ({
    driverWizards: mapValues(({ currentWizardIsActive, ...kept }): DriverWizardState => kept, driverWizards),
  }),
);
