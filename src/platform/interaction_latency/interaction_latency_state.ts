/** The four slices of the measuring. All outlive a sign-out, which is itself measured. */

import type { MobileInteractionLatencyBucket } from '#platform/interaction_latency/latency_bucket_constants.ts';
import type { MeasuredInteraction } from '#platform/interaction_latency/latency_measurement_types.ts';

/** Device time. */
export interface ActiveLatencyMeasurement {
  readonly startedAtMs: number;
  readonly timeoutAtMs: number;
  readonly measurementKey: MeasuredInteraction;
}

export interface GlobalInteractionLatencyStateMachineState {
  /** Stays 0: nothing sweeps, since a measurement past its time-out counts as absent. */
  readonly lastCheckedTimeoutsAtMs: number;
  readonly activeMeasurements: { readonly [K in MeasuredInteraction]?: ActiveLatencyMeasurement };
}

export const initialGlobalInteractionLatencyStateMachineState: GlobalInteractionLatencyStateMachineState = {
  lastCheckedTimeoutsAtMs: 0,
  activeMeasurements: {},
};
export const mockGlobalInteractionLatencyStateMachineState = initialGlobalInteractionLatencyStateMachineState;

/** The latest latencies in milliseconds, oldest first. */
export type GlobalInteractionLatencyHistoryState = readonly number[];

export const initialGlobalInteractionLatencyHistoryState: GlobalInteractionLatencyHistoryState = [];
export const mockGlobalInteractionLatencyHistoryState = initialGlobalInteractionLatencyHistoryState;

/** Milliseconds, but for the count. */
export interface LatencyMetric {
  readonly min: number;
  readonly max: number;
  readonly count: number;
  readonly avg: number;
}

export interface GlobalInteractionLatencyMetricsState {
  /** By interaction, in the order of their first records. */
  readonly metrics: Readonly<Record<string, LatencyMetric>>;
}

export const initialGlobalInteractionLatencyMetricsState: GlobalInteractionLatencyMetricsState = { metrics: {} };
export const mockGlobalInteractionLatencyMetricsState = initialGlobalInteractionLatencyMetricsState;

export interface InteractionHistogram {
  readonly histogram: Readonly<Record<MobileInteractionLatencyBucket, number>>;
}

export interface GlobalInteractionLatencyReportingState {
  /** When the latest latency was recorded. */
  readonly lastReportedAtDeviceMs: number;
  /** Latencies since the last report. */
  readonly size: number;
  readonly interactions: Readonly<Record<string, InteractionHistogram>>;
}

export const initialGlobalInteractionLatencyReportingState: GlobalInteractionLatencyReportingState = {
  lastReportedAtDeviceMs: 0,
  size: 0,
  interactions: {},
};
export const mockGlobalInteractionLatencyReportingState = initialGlobalInteractionLatencyReportingState;
