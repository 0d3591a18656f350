/*
 * Keeps the store's part of lag sampling: which control was pressed last, whether the next sample
 * is to be dropped, and which latency measurement waits for a lag. Coming to the front or leaving
 * it sets the drop flag, and the next press clears it. An action it doesn't know gives back the
 * same state object.
 */
import type { Reducer } from '#core/store/commands.ts';
import { withActions } from '#core/store/commands.ts';
import { deviceRandom } from '#device/system/random.ts';
import {
  globalRemovePerfSessionTag,
  globalSetLagginessLatencyMetricInteractableId,
  globalSetMaxLag,
  globalStartMeasurement,
  globalTagPerfSession,
} from '#frame/measurements/performance_measurement_actions.ts';
import { globalUpdateAppState } from '#frame/phone/app_state_listener_actions.ts';
import { globalInteractionLatencyStateMachineCaptureLagginess } from '#platform/interaction_latency/interaction_latency_actions.ts';
import type { GlobalRemotePerfState } from '#platform/performance_measurement/remote_perf_state.ts';

const TAG_LENGTH = 8;

export const globalRemotePerfReducer: Reducer<GlobalRemotePerfState> = (state, action) => {
  if (globalStartMeasurement.guard(action)) {
    const { measurementId } = action.payload;
    // A repeated press of the same control keeps the state object, unless a drop flag still has to
    // be cleared.
    if (measurementId === state.activeMeasurementId && !state.dropNextSample) return state;
    return { ...state, activeMeasurementId: measurementId, dropNextSample: false };
  }
  if (globalUpdateAppState.guard(action)) {
    // Only crossing 'active' counts: a change between two other values returns the old state, so
    // appState keeps the earlier one.
    const hasFlipped = (action.payload === 'active') !== (state.appState === 'active');
    return hasFlipped ? { ...state, appState: action.payload, dropNextSample: true } : state;
  }
  if (globalTagPerfSession.guard(action))
    return { ...state, perfSessionTag: deviceRandom.current.uuid().slice(0, TAG_LENGTH) };
  if (globalRemovePerfSessionTag.guard(action)) {
    const { perfSessionTag: _removed, ...untagged } = state;
    return untagged;
  }
  if (globalSetLagginessLatencyMetricInteractableId.guard(action))
    return { ...state, lagginessLatencyMetricInteractableId: action.payload };
  if (globalSetMaxLag.guard(action)) {
    // The waiting id leaves the state as its lag is stored, so a second lag without a new id
    // captures nothing.
    const { lagginessLatencyMetricInteractableId: waiting, ...rest } = state;
    const next = { ...rest, maxLag: action.payload };
    return waiting ? withActions(next, globalInteractionLatencyStateMachineCaptureLagginess(waiting)) : next;
  }
  return state;
};
