/** One driver's record in the slice. */

import { mapValues } from '#core/store/actions.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import type { DriverWizardState, DriverWizardsState } from '#driver/wizards/driver_wizards_state.ts';
import { initialDriverWizardsState } from '#driver/wizards/driver_wizards_state.ts';
import {
  findWizardNode,
  isWizardTree,
  parseWizardTreeString,
  wizardTreeToWizardList,
} from '#driver/wizards/wizard_tree.ts';
import type { StopWithWizard, WizardNode, WizardTree } from '#driver/wizards/wizard_tree_types.ts';
import { DriverWizardTypes } from '#driver/wizards/wizard_type_constants.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import {
  isFiniteNumber,
  isFlag,
  isOneOf,
  isRecord,
  isText,
  notRestored,
  readBy,
  restoreFields,
  restoreList,
  restoreTable,
  soundTableOf,
} from '#frame/persistence/restored_values.ts';
import { isKorvaneDriverPath } from '#navigation/path_matchers.ts';

type DriverId = number | undefined;

export function findRecord(state: DriverWizardsState, driverId: DriverId): DriverWizardState | undefined {
  return driverId ? state.driverWizards[driverId] : undefined;
}

export function findCurrentTree({ wizards, currentWizardName }: DriverWizardState): WizardTree | undefined {
  return ownEntry(wizards, currentWizardName);
}

export function findCurrentNode(record: DriverWizardState | undefined): WizardNode | undefined {
  const tree = record && findCurrentTree(record);
  return tree && findWizardNode(tree, record.currentNodeUuid);
}

/** He gets one where he has none yet. */
export function withRecord(state: DriverWizardsState, driverId: DriverId): DriverWizardsState {
  if (!driverId || findRecord(state, driverId)) return state;
  return { driverWizards: { ...state.driverWizards, [driverId]: { wizards: {} } } };
}

export function changeRecord(
  state: DriverWizardsState,
  driverId: DriverId,
  changes: Partial<DriverWizardState>,
): DriverWizardsState {
  const record = findRecord(state, driverId);
  if (!driverId || !record) return state;
  const changed = { ...record, ...changes };
  return shallowEqual(changed, record) ? state : { driverWizards: { ...state.driverWizards, [driverId]: changed } };
}

export function withNobodyInWizard(state: DriverWizardsState): DriverWizardsState {
  return Object.keys(state.driverWizards).reduce(
    (current, driverId) => changeRecord(current, Number(driverId), { currentWizardIsActive: false }),
    state,
  );
}

/** The current wizard, entered or not, is that of this stop. */
export function isStopOfWizard(record: DriverWizardState, dispatchJobId: number): boolean {
  return (
    record.currentDispatchJobId === dispatchJobId &&
    record.currentNodeUuid !== undefined &&
    record.currentWizardName === DriverWizardTypes.driverStopArrivalWizard
  );
}

/** A stop waits once, and not for itself. */
export function withStopWaiting(
  record: DriverWizardState | undefined,
  stop: StopWithWizard,
): Pick<DriverWizardState, 'waitingStops'> {
  if (record && isStopOfWizard(record, stop.dispatchJobId)) return { waitingStops: record.waitingStops };
  return { waitingStops: [...(withoutStop(record, stop.dispatchJobId) ?? []), stop] };
}

export function withoutStop(record: DriverWizardState | undefined, jobId: number): DriverWizardState['waitingStops'] {
  const waiting = record?.waitingStops;
  return waiting?.some(({ dispatchJobId }) => dispatchJobId === jobId)
    ? waiting.filter(({ dispatchJobId }) => dispatchJobId !== jobId)
    : waiting;
}

export function hasRequiredTasks({ wizard }: StopWithWizard): boolean {
  return wizardTreeToWizardList(parseWizardTreeString(wizard.wizardTree)).some((node) => node.requisiteCondition);
}

/** After a sign-out: what a stop requires is asked for when he is back, from the step at which he left it. */
export function withRequiredStopsAlone({ driverWizards }: DriverWizardsState): DriverWizardsState {
  const kept = Object.entries(driverWizards).flatMap(([driverId, record]) => {
    const waitingStops = listUnfinishedStops(record).filter(hasRequiredTasks);
    return waitingStops.length > 0 ? [[driverId, { wizards: {}, waitingStops }] as const] : [];
  });
  return { driverWizards: Object.fromEntries(kept) };
}

/** What a run that this one knew nothing of has left. Whoever has signed in since may have tasks already. */
export function withLeftStops({ driverWizards }: DriverWizardsState, left: DriverWizardsState): DriverWizardsState {
  const joined = mapValues(({ waitingStops = [] }, driverId): DriverWizardState => {
    const record = driverWizards[driverId] ?? { wizards: {} };
    const later = record.waitingStops ?? [];
    const isKnown = (id: number) =>
      isStopOfWizard(record, id) || later.some(({ dispatchJobId }) => dispatchJobId === id);
    return {
      ...record,
      waitingStops: [...waitingStops.filter(({ dispatchJobId }) => !isKnown(dispatchJobId)), ...later],
    };
  }, left.driverWizards);
  return { driverWizards: { ...driverWizards, ...joined } };
}

/** The current one from the step at which he is, and those that wait. */
export function listUnfinishedStops(record: DriverWizardState): readonly StopWithWizard[] {
  const { currentStop: stop, currentWizardName, currentNodeUuid: rootNodeId, waitingStops = [] } = record;
  const tree = currentWizardName === DriverWizardTypes.driverStopArrivalWizard && findCurrentTree(record);
  if (!stop || !tree || !rootNodeId) return waitingStops;
  const wizard = { ...stop.wizard, wizardTree: JSON.stringify({ ...tree, rootNodeId }) };
  return [{ ...stop, wizard }, ...waitingStops];
}

export function restoreDriverWizards(stored: unknown): DriverWizardsState {
  if (!isRecord(stored) || !isRecord(stored.driverWizards)) return initialDriverWizardsState;
  return { driverWizards: mapValues(restoreRecord, restoreTable(stored.driverWizards, isRecord)) };
}

/** No wizard is active after a restart, and a filled path, such as a stop's page, may lead nowhere by then. */
function restoreRecord(stored: StoredRecord): DriverWizardState {
  return restoreFields<DriverWizardState>({ wizards: {} }, stored, {
    wizards: soundTableOf(isWizardTree),
    currentWizardName: isOneOf(Object.values(DriverWizardTypes)),
    currentWizardIsActive: notRestored,
    currentWizardExitDestination: (path): path is string => isText(path) && isKorvaneDriverPath(path),
    currentNodeUuid: isText,
    currentNodeStartedAtMs: isFiniteNumber,
    currentNodeStartedAtSyncedMs: isFiniteNumber,
    isLoading: isFlag,
    currentDispatchJobId: isFiniteNumber,
    currentDispatchJobName: isText,
    currentStop: isStopWithWizard,
    currentStopSinceMs: isFiniteNumber,
    waitingStops: readBy((stops) => (stops === undefined ? undefined : restoreList(stops, isStopWithWizard))),
  });
}

function isStopWithWizard(value: unknown): value is StopWithWizard {
  return (
    isRecord(value) &&
    isFiniteNumber(value.dispatchJobId) &&
    isText(value.dispatchJobName) &&
    isFiniteNumber(value.dispatchRouteId) &&
    isRecord(value.wizard) &&
    isText(value.wizard.wizardType) &&
    isText(value.wizard.wizardTree)
  );
}
