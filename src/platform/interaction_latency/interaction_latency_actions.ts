import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { LatencyMetric } from '#platform/interaction_latency/interaction_latency_state.ts';

const mocks = { id: 'interactableId' };

/** A screen, or a part of one, can be used. Its id is the path pattern of the page, or a measurement's key. */
export const globalInteractionLatencyStateMachineInteractable = makeSimpleActionCreator<string>(
  'GLOBAL_INTERACTION_LATENCY_STATE_MACHINE_INTERACTABLE',
  mocks,
);

/** The largest delay of the script thread since the interaction is known. */
export const globalInteractionLatencyStateMachineCaptureLagginess = makeSimpleActionCreator<string>(
  'GLOBAL_INTERACTION_LATENCY_STATE_MACHINE_CAPTURE_LAGGINESS',
  mocks,
);

/** A measurement has ended. */
export const globalInteractionLatencyReportingRecordInteractionLatency = makeSimpleActionCreator<{
  readonly interactionKey: string;
  readonly latencyMs: number;
}>('GLOBAL_INTERACTION_LATENCY_REPORTING_RECORD_INTERACTION_LATENCY', { eg: { interactionKey: 'eg', latencyMs: 100 } });

export const globalClearInternalLatencyMetrics = makePayloadlessActionCreator('GLOBAL_CLEAR_INTERNAL_LATENCY_METRICS');

/** From the devtools. The action below follows for each interaction that is measured by itself. */
export const globalReportInternalLatencyMetrics = makePayloadlessActionCreator(
  'GLOBAL_REPORT_INTERNAL_LATENCY_METRICS',
);

export const globalReportInternalLatencyMetric = makeSimpleActionCreator<
  LatencyMetric & { readonly interactionKey: string }
>('GLOBAL_REPORT_INTERNAL_LATENCY_METRIC');
