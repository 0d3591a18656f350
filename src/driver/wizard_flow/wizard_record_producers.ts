/** One driver's record in the slice. */

import { mapValues } from '#core/store/actions.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import type { DriverWizardState, DriverWizardsState } from '#driver/wizards/driver_wizards_state.ts';
import { initialDriverWizardsState } from '#driver/wizards/driver_wizards_state.ts';
import { findWizardNode, isWizardTree } from '#driver/wizards/wizard_tree.ts';
import type { WizardNode, WizardTree } from '#driver/wizards/wizard_tree_types.ts';
import { DriverWizardTypes } from '#driver/wizards/wizard_type_constants.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import {
  isFiniteNumber,
  isFlag,
  isOneOf,
  isRecord,
  isText,
  notRestored,
  restoreFields,
  restoreTable,
  soundTableOf,
} from '#frame/persistence/restored_values.ts';
import { isKorvaneDriverPath } from '#navigation/path_matchers.ts';

type DriverId = number | undefined;

export function findRecord(state: DriverWizardsState, driverId: DriverId): DriverWizardState | undefined {
  // An id of 0 counts as no driver, just like undefined.
  return driverId ? state.driverWizards[driverId] : undefined;
}

export function findCurrentTree({ wizards, currentWizardName }: DriverWizardState): WizardTree | undefined {
  // Nothing is found when no wizard is current, or when a newer table no longer holds the named
  // one.
  return ownEntry(wizards, currentWizardName);
}

export function findCurrentNode(record: DriverWizardState | undefined): WizardNode | undefined {
  const tree = record && findCurrentTree(record);
  return tree && findWizardNode(tree, record.currentNodeUuid);
}

/** A driver who has no record yet gets one. */
export function withRecord(state: DriverWizardsState, driverId: DriverId): DriverWizardsState {
  // The same state object comes back when there is nothing to add, so a comparison by reference
  // sees no change.
  if (!driverId || findRecord(state, driverId)) return state;
  return { driverWizards: { ...state.driverWizards, [driverId]: { wizards: {} } } };
}

/**
 * Changes a record but never creates one: for a driver without a record the changes are dropped,
 * so withRecord has to come first. A field given as undefined overwrites the old value, while a
 * field left out keeps it.
 */
export function changeRecord(
  state: DriverWizardsState,
  driverId: DriverId,
  changes: Partial<DriverWizardState>,
): DriverWizardsState {
  const record = findRecord(state, driverId);
  if (!driverId || !record) return state;
  const changed = { ...record, ...changes };
  // Setting isLoading to false where it is false already returns the old state itself. Records of
  // other drivers keep their identity in either case, as only this entry is replaced.
  return shallowEqual(changed, record) ? state : { driverWizards: { ...state.driverWizards, [driverId]: changed } };
}

export function withNobodyInWizard(state: DriverWizardsState): DriverWizardsState {
  // Object keys are strings, so each id is turned back into a number. Every pass builds on the
  // result of the one before, or only the last driver would be changed.
  return Object.keys(state.driverWizards).reduce(
    (current, driverId) => changeRecord(current, Number(driverId), { currentWizardIsActive: false }),
    state,
  );
}

/** The current wizard, entered or not, is that of this stop. */
export function isStopOfWizard(record: DriverWizardState | undefined, dispatchJobId: number | undefined): boolean {
  // The test for a node matters when both ids are undefined: they are equal then, and a driver
  // without a record would otherwise pass the first two tests.
  return (
    record?.currentDispatchJobId === dispatchJobId &&
    record?.currentNodeUuid !== undefined &&
    record.currentWizardName === DriverWizardTypes.driverStopArrivalWizard
  );
}

export function restoreDriverWizards(stored: unknown): DriverWizardsState {
  // Storage may hold anything, so the shape is tested before a field is read, and a wrong one
  // means starting from the initial state.
  if (!isRecord(stored) || !isRecord(stored.driverWizards)) return initialDriverWizardsState;
  return { driverWizards: mapValues(restoreRecord, restoreTable(stored.driverWizards, isRecord)) };
}

/** No wizard is active after a restart, and a filled path, such as a stop's page, may lead nowhere by then. */
function restoreRecord(stored: StoredRecord): DriverWizardState {
  return restoreFields<DriverWizardState>({ wizards: {} }, stored, {
    wizards: soundTableOf(isWizardTree),
    currentWizardName: isOneOf(Object.values(DriverWizardTypes)),
    currentWizardIsActive: notRestored,
    // The text test comes first because the path matcher is only to see strings. When no
    // destination is kept, the steps open above home.
    currentWizardExitDestination: (path): path is string => isText(path) && isKorvaneDriverPath(path),
    currentNodeUuid: isText,
    currentNodeStartedAtMs: isFiniteNumber,
    currentNodeStartedAtSyncedMs: isFiniteNumber,
    isLoading: isFlag,
    currentDispatchJobId: isFiniteNumber,
    currentDispatchJobName: isText,
    waitingDispatchJobId: isFiniteNumber,
  });
}
