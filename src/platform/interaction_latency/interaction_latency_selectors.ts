/*
 * Reads the slices of the measuring for the overlay, the metrics report and persistence. Just the
 * metrics are reshaped, from a record into rows.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import type { LatencyMetric } from '#platform/interaction_latency/interaction_latency_state.ts';

export const selectGlobalInteractionLatencyHistory = createSelector(
  'selectGlobalInteractionLatencyHistory',
  selectState,
  (state) => state.globalInteractionLatencyHistory,
);

export const selectGlobalInteractionLatencyMetricsState = createSelector(
  'selectGlobalInteractionLatencyMetricsState',
  selectState,
  (state) => state.globalInteractionLatencyMetrics,
);

/**
 * Carries the record's key along, which the metric itself does not hold.
 */
export interface InteractionLatencyRow extends LatencyMetric {
  readonly interactionId: string;
}

export const selectGlobalInteractionLatencyMetrics = createSelector(
  'selectGlobalInteractionLatencyMetrics',
  selectGlobalInteractionLatencyMetricsState,
  ({ metrics }): readonly InteractionLatencyRow[] =>
    Object.entries(metrics).map(([interactionId, metric]) => ({ interactionId, ...metric })),
);

/**
 * Hands out the slice whole, because its fields depend on each other: histograms restored with a
 * size of 0 would wait for another latency before going up.
 */
export const selectGlobalPersistableInteractionLatencyReporting = createSelector(
  'selectGlobalPersistableInteractionLatencyReporting',
  selectState,
  (state) => state.globalInteractionLatencyReporting,
);
