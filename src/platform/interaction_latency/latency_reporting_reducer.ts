/*
 * Counts latencies in a histogram per interaction and sends them all in one mutation after a quiet
 * minute. Each record moves the time that heartbeats are compared with, so steady use puts the
 * report off. Queueing the report empties the slice, and a load puts stored counts back after
 * checking them.
 */
import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { bundleId, bundleIdsToMobileAppAppIds } from '#core/build/app_identity.ts';
import type { Action } from '#core/store/actions.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { mutations } from '#documents/operations.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isFiniteNumber, isRecord, restoreFields, soundTableOf } from '#frame/persistence/restored_values.ts';
import { globalInteractionLatencyReportingRecordInteractionLatency } from '#platform/interaction_latency/interaction_latency_actions.ts';
import type {
  GlobalInteractionLatencyReportingState,
  InteractionHistogram,
} from '#platform/interaction_latency/interaction_latency_state.ts';
import { initialGlobalInteractionLatencyReportingState } from '#platform/interaction_latency/interaction_latency_state.ts';
import type { MobileInteractionLatencyBucket } from '#platform/interaction_latency/latency_bucket_constants.ts';
import {
  globalInteractionLatencyReportingEmptyHistogram,
  latencyBucketsByBound,
  MobileInteractionLatencyBucketUpperBounds,
} from '#platform/interaction_latency/latency_bucket_constants.ts';

type State = GlobalInteractionLatencyReportingState;

/** The histograms go up when nothing has been recorded for so long. */
export const GLOBAL_INTERACTION_LATENCY_REPORTING_REPORT_EVERY_PERIOD_MS = MILLISECONDS_IN_MINUTE;

export const globalInteractionLatencyReportingReducer: Reducer<State> = (state, action) => {
  if (globalHeartbeat.guard(action)) {
    // The heartbeat's payload has to be device time, like the stamp it is compared with.
    const dueAfterMs = state.lastReportedAtDeviceMs + GLOBAL_INTERACTION_LATENCY_REPORTING_REPORT_EVERY_PERIOD_MS;
    // Strictly later: after a record at 10,000 a heartbeat at 70,000 still waits and one at 70,001
    // reports. The size check keeps empty reports from going up.
    return state.size !== 0 && action.payload > dueAfterMs ? report(state, action) : state;
  }
  if (globalInteractionLatencyReportingRecordInteractionLatency.guard(action)) {
    const { interactionKey, latencyMs } = action.payload;
    const bucket = globalInteractionLatencyReportingAssignLatencyMsToBucket(latencyMs);
    // The shared empty histogram is never changed, since the spread below copies it. Overwriting a
    // key in a copy keeps its place, so the bucket order survives the counting.
    const counts =
      ownEntry(state.interactions, interactionKey)?.histogram ?? globalInteractionLatencyReportingEmptyHistogram;
    return {
      lastReportedAtDeviceMs: action.meta.happenedAtDeviceMs,
      size: state.size + 1,
      interactions: {
        ...state.interactions,
        [interactionKey]: { histogram: { ...counts, [bucket]: counts[bucket] + 1 } },
      },
    };
  }
  if (globalLoaded.guard(action)) return restore(state, action.payload.globalInteractionLatencyReporting);
  return state;
};

export function globalInteractionLatencyReportingAssignLatencyMsToBucket(
  latencyMs: number,
): MobileInteractionLatencyBucket {
  // Takes the first bound that is large enough, which relies on the bounds being listed in
  // ascending order: 51 fails 1 and 50 and lands in '100ms'. NaN fails every comparison and falls
  // through to 'infinity'.
  return (
    latencyBucketsByBound.find((bucket) => latencyMs <= MobileInteractionLatencyBucketUpperBounds[bucket]) ?? 'infinity'
  );
}

/**
 * Hands over the initial state together with the mutation, so counts that are queued cannot be
 * counted into the next report.
 */
function report({ interactions }: State, heartbeat: Action): ReducerResult<State> {
  // A bundle without an entry in the table reports under its own bundle id.
  const variables = {
    appId: ownEntry(bundleIdsToMobileAppAppIds, bundleId()) ?? bundleId(),
    histograms: Object.entries(interactions).map(([key, { histogram }]) => ({
      key,
      histogramJson: JSON.stringify(histogram),
    })),
  };
  return withQueueingMutation(
    initialGlobalInteractionLatencyReportingState,
    heartbeat,
    { mutation: mutations.BrixGlobalInteractionLatencyReportingReportHistograms.name, variables },
    QueueId.globalInteractionLatencyReporting,
  );
}

function restore(state: State, stored: unknown): State {
  if (!isRecord(stored)) return state;
  // Built from the initial state and the stored fields, each with its own check; the current state
  // is not merged in.
  return restoreFields(initialGlobalInteractionLatencyReportingState, stored, {
    lastReportedAtDeviceMs: isFiniteNumber,
    size: isFiniteNumber,
    interactions: soundTableOf(isInteractionHistogram),
  });
}

/**
 * Demands a finite number for every bucket: with one absent, the next count in it would be
 * undefined + 1, which is NaN and turns into null in the JSON.
 */
function isInteractionHistogram(value: unknown): value is InteractionHistogram {
  const histogram = isRecord(value) && value.histogram;
  return isRecord(histogram) && latencyBucketsByBound.every((bucket) => isFiniteNumber(histogram[bucket]));
}
