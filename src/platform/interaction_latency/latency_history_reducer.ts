/*
 * Keeps a short list of the newest latencies, whichever interaction they belong to.
 */
import type { Reducer } from '#core/store/commands.ts';
import { globalInteractionLatencyReportingRecordInteractionLatency } from '#platform/interaction_latency/interaction_latency_actions.ts';
import type { GlobalInteractionLatencyHistoryState } from '#platform/interaction_latency/interaction_latency_state.ts';

export const GLOBAL_INTERACTION_LATENCY_HISTORY_MAX_SIZE = 5;

/**
 * A negative start leaves shorter lists whole; once full, the oldest goes: [1, 2, 3, 4, 5] and 6
 * give [2, 3, 4, 5, 6].
 */
export const globalInteractionLatencyHistoryReducer: Reducer<GlobalInteractionLatencyHistoryState> = (state, action) =>
  globalInteractionLatencyReportingRecordInteractionLatency.guard(action)
    ? [...state, action.payload.latencyMs].slice(-GLOBAL_INTERACTION_LATENCY_HISTORY_MAX_SIZE)
    : state;
