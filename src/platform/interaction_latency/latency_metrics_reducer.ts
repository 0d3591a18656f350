/*
 * Folds each recorded latency into a running minimum, maximum, count and average per interaction,
 * so the single values need not be kept. A request to report changes no state: the reducer
 * attaches a command, which reads the rows through the selector and dispatches an action for each
 * interaction that passes its filter. Clearing starts all figures afresh.
 */
import type { Reducer } from '#core/store/commands.ts';
import { makeCommand, withSilentSideEffect } from '#core/store/commands.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import {
  globalClearInternalLatencyMetrics,
  globalInteractionLatencyReportingRecordInteractionLatency,
  globalReportInternalLatencyMetric,
  globalReportInternalLatencyMetrics,
} from '#platform/interaction_latency/interaction_latency_actions.ts';
import { GlobalAutomaticallyMeasuredInteractionLatencyStateMachineMeasurementKey } from '#platform/interaction_latency/interaction_latency_key_constants.ts';
import { selectGlobalInteractionLatencyMetrics } from '#platform/interaction_latency/interaction_latency_selectors.ts';
import type {
  GlobalInteractionLatencyMetricsState,
  LatencyMetric,
} from '#platform/interaction_latency/interaction_latency_state.ts';
import { initialGlobalInteractionLatencyMetricsState } from '#platform/interaction_latency/interaction_latency_state.ts';

const reportMetricsCommand = makeCommand(
  'globalInteractionLatencyMetricsReducer.globalReportInternalLatencyMetrics',
  async (getState, dispatch) => {
    for (const { interactionId, ...metric } of selectGlobalInteractionLatencyMetrics(getState())) {
      // Tasks such as 'DRIVER_AUTH' are skipped here. `hasOwn` also keeps out names that objects
      // inherit, such as 'toString'.
      if (!Object.hasOwn(GlobalAutomaticallyMeasuredInteractionLatencyStateMachineMeasurementKey, interactionId))
        continue;
      dispatch(globalReportInternalLatencyMetric({ interactionKey: interactionId, ...metric }));
    }
  },
);

export const globalInteractionLatencyMetricsReducer: Reducer<GlobalInteractionLatencyMetricsState> = (
  state,
  action,
) => {
  if (globalInteractionLatencyReportingRecordInteractionLatency.guard(action)) {
    const { interactionKey, latencyMs } = action.payload;
    return {
      metrics: { ...state.metrics, [interactionKey]: withLatency(ownEntry(state.metrics, interactionKey), latencyMs) },
    };
  }
  if (globalClearInternalLatencyMetrics.guard(action)) return initialGlobalInteractionLatencyMetricsState;
  // The figures stay after a report, so a second request gives the same totals plus whatever was
  // recorded since.
  if (globalReportInternalLatencyMetrics.guard(action)) return withSilentSideEffect(state, reportMetricsCommand);
  return state;
};

function withLatency(metric: LatencyMetric | undefined, latencyMs: number): LatencyMetric {
  // The first latency sets all figures; starting from zeros instead would pin the minimum at 0.
  if (!metric) return { min: latencyMs, max: latencyMs, count: 1, avg: latencyMs };
  const { min, max, count, avg } = metric;
  // The average is weighted with the old count: 100 once, then 200, gives (1 * 100 + 200) / 2 =
  // 150.
  return {
    min: Math.min(min, latencyMs),
    max: Math.max(max, latencyMs),
    count: count + 1,
    avg: (count * avg + latencyMs) / (count + 1),
  };
}
