/*
 * Turns the stream of store actions into latency measurements. Each action that can matter is
 * looked up in prebuilt indices, which give the measurement keys that it starts or finishes. A
 * start writes an entry with its start time and deadline into activeMeasurements; a finish removes
 * the entry and records the latency. One action does at most one of the two, and a start comes
 * first. The functions stay pure: further dispatches are handed back as commands beside the new
 * state.
 */
import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/store/actions.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { makeCommand, withSilentSideEffect } from '#core/store/commands.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { globalSetLagginessLatencyMetricInteractableId } from '#frame/measurements/performance_measurement_actions.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import {
  globalInteractionLatencyReportingRecordInteractionLatency,
  globalInteractionLatencyStateMachineCaptureLagginess,
  globalInteractionLatencyStateMachineInteractable,
} from '#platform/interaction_latency/interaction_latency_actions.ts';
import type {
  ActiveLatencyMeasurement,
  GlobalInteractionLatencyStateMachineState,
} from '#platform/interaction_latency/interaction_latency_state.ts';
import type { MeasurementIndex } from '#platform/interaction_latency/latency_measurement_constants.ts';
import {
  globalInteractionLatencyStateMachineIndices,
  globalInteractionLatencyStateMachineMeasurements,
} from '#platform/interaction_latency/latency_measurement_constants.ts';
import type { MeasuredInteraction } from '#platform/interaction_latency/latency_measurement_types.ts';
import { selectGlobalRemotePerfMaxLag } from '#platform/performance_measurement/remote_perf_selectors.ts';

type State = GlobalInteractionLatencyStateMachineState;

/**
 * Each index leads from a trigger's value, such as an action type or an interactable id, to the
 * keys of the measurements that it starts or finishes.
 */
const {
  measurementKeysIndexedByActionTypeStartTriggerActionType: startedByAction,
  measurementKeysIndexedByNavigateStartTriggerCleanDestination: startedByPage,
  measurementKeysIndexedByFieldChangeStartTriggerFormKey: startedByField,
  measurementKeysIndexedByActionTypeFinishTriggerActionType: finishedByAction,
  measurementKeysIndexedByInteractableFinishTriggerInteractableId: finishedByInteractable,
  measurementKeysIndexedByLagginessFinishTriggerInteractableId: finishedByLag,
} = globalInteractionLatencyStateMachineIndices;

/**
 * Actions outside this set leave the reducer at its first line. A trigger that listens to a
 * further action type has to be represented here, or its lookup below is never reached.
 */
const triggeringTypes: ReadonlySet<string> = new Set([
  ...startedByAction.keys(),
  ...finishedByAction.keys(),
  globalNavigate.acType,
  globalChangeField.acType,
  globalInteractionLatencyStateMachineInteractable.acType,
  globalInteractionLatencyStateMachineCaptureLagginess.acType,
]);

/** Times an interaction from the action that starts it to the moment at which its screen can be used. */
export const globalInteractionLatencyStateMachineReducer: Reducer<State> = (state, action) => {
  if (!triggeringTypes.has(action.type)) return state;
  // The time comes with the action, so the reducer reads no clock and gives the same result for
  // the same input.
  const atMs = action.meta.happenedAtDeviceMs;
  // A key that is already running isn't started again, so a repeated start keeps the first start
  // time and the action goes on to the finish lookups.
  const toStart = findStartedKeys(action).find((key) => !findRunning(state, key, atMs));
  if (toStart) return start(state, toStart, atMs);
  // This latency is a lag and no time span. It lies outside this slice of the state, so a selector
  // is passed on and reads it from the root state when the command runs.
  if (globalInteractionLatencyStateMachineCaptureLagginess.guard(action)) {
    const [key] = keysOf(finishedByLag, action.payload);
    return key ? finish(state, key, selectGlobalRemotePerfMaxLag) : state;
  }
  // Keys without a running measurement drop out, and the first that remains is finished. With keys
  // A and B of which only B runs, B is finished.
  const [running] = findFinishedKeys(action).flatMap((key) => findRunning(state, key, atMs) ?? []);
  // Started at 1,000 and finished at 1,850, a measurement records 850 ms. Where nothing runs, the
  // same state object goes back.
  return running ? finish(state, running.measurementKey, () => atMs - running.startedAtMs) : state;
};

/** One past its time-out counts as absent, or a page would never be measured again after one slow opening. */
function findRunning(state: State, key: MeasuredInteraction, atMs: number): ActiveLatencyMeasurement | undefined {
  // The deadline itself still counts: with a start at 1,000 and a time-out of 5,000, an action at
  // 6,000 finds the measurement and one at 6,001 doesn't. The expired entry isn't deleted here; a
  // new start under its key overwrites it.
  const measurement = state.activeMeasurements[key];
  return measurement && atMs <= measurement.timeoutAtMs ? measurement : undefined;
}

function keysOf(index: MeasurementIndex, value: string): MeasuredInteraction[] {
  return [...(index.get(value) ?? [])];
}

function findStartedKeys(action: Action): MeasuredInteraction[] {
  const keys = keysOf(startedByAction, action.type);
  if (globalNavigate.guard(action)) return [...keys, ...keysOf(startedByPage, action.payload.cleanDestination)];
  return globalChangeField.guard(action) ? [...keys, ...keysOf(startedByField, action.payload.field)] : keys;
}

function findFinishedKeys(action: Action): MeasuredInteraction[] {
  const keys = keysOf(finishedByAction, action.type);
  return globalInteractionLatencyStateMachineInteractable.guard(action)
    ? [...keys, ...keysOf(finishedByInteractable, action.payload)]
    : keys;
}

/**
 * Writes the entry under its key, replacing an expired one. A measurement that ends by lagginess
 * also announces its interactable id through a command, since a reducer can't dispatch by itself.
 */
function start(state: State, measurementKey: MeasuredInteraction, startedAtMs: number): ReducerResult<State> {
  const { timeoutMs, finishTrigger } = globalInteractionLatencyStateMachineMeasurements[measurementKey];
  const measurement = { startedAtMs, timeoutAtMs: startedAtMs + timeoutMs, measurementKey };
  const started = { ...state, activeMeasurements: { ...state.activeMeasurements, [measurementKey]: measurement } };
  if (finishTrigger.type !== 'lagginess') return started;
  return withSilentSideEffect(
    started,
    makeCommand('globalInteractionLatencyStateMachineReducer.start', async (_getState, dispatch) =>
      dispatch(globalSetLagginessLatencyMetricInteractableId(finishTrigger.interactableId)),
    ),
  );
}

function finish(
  state: State,
  interactionKey: MeasuredInteraction,
  readLatencyMs: (root: RootState) => number,
): ReducerResult<State> {
  // The rest pattern copies all entries but the finished one, so the previous state isn't mutated.
  const { [interactionKey]: _finished, ...activeMeasurements } = state.activeMeasurements;
  return withSilentSideEffect(
    { ...state, activeMeasurements },
    makeCommand('globalInteractionLatencyStateMachineReducer.finish', async (getState, dispatch) =>
      dispatch(
        globalInteractionLatencyReportingRecordInteractionLatency({
          interactionKey,
          latencyMs: readLatencyMs(getState()),
        }),
      ),
    ),
  );
}
