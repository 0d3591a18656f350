/*
 * Keeps the buffer of the remote log and decides when it goes up. globalRemoteLogEvent adds
 * records, a heartbeat picks the oldest as a batch and starts the upload as a side effect, and the
 * mutation's success or failure ends it. In between, sizeOfTriedBatch marks the front of the logs
 * as under way. It holds back a second batch and tells the success how many records to remove, so
 * that front must not change meanwhile.
 */
import { isSamePlace } from '#connection/hosts/service_hosts.ts';
import { guardMutationFailure, guardMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import { msBetweenRetries } from '#connection/queues/queue_constants.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { mutations } from '#documents/operations.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { restoreList } from '#frame/persistence/restored_values.ts';
import { globalSafelyRestartApp } from '#frame/persistence/safe_restart_actions.ts';
import { globalClearEventLoggerState, globalRemoteLogEvent } from '#platform/event_logger/event_logger_actions.ts';
import {
  globalEnqueueRemoteLogEventCommand,
  saveEventLogsCommand,
} from '#platform/event_logger/event_logger_commands.ts';
import {
  LOG_THROTTLING_MINIMUM_WINDOW_DURATION,
  MAX_HEARTBEATS_BETWEEN_BATCHES,
  MAX_LOGS_BATCH_SIZE,
} from '#platform/event_logger/event_logger_constants.ts';
import type { GlobalEventLoggerState, LogEventRecord } from '#platform/event_logger/event_logger_state.ts';
import { findPlace, initialGlobalEventLoggerState } from '#platform/event_logger/event_logger_state.ts';
import { isLogEventRecord, withLoggedAction } from '#platform/event_logger/log_record_producers.ts';

/** The remote log. It outlives a sign-out: what led to one is worth reading. */
export const globalEventLoggerReducer: Reducer<GlobalEventLoggerState> = (state, action) => {
  if (globalHeartbeat.guard(action)) return onHeartbeat(state, action.payload);
  if (globalRemoteLogEvent.guard(action)) {
    const { action: logged, happenedAtMs, place } = action.payload;
    const next = withLoggedAction(state, logged, happenedAtMs, place);
    // The restart's own record is in the state before the save is asked for, so the stored log can
    // tell the reason.
    return globalSafelyRestartApp.guard(logged) ? withSilentSideEffect(next, saveEventLogsCommand) : next;
  }
  if (globalLoaded.guard(action)) {
    // Only the records are stored, not how many were under way. Those go up again, and the backend
    // knows them by their uuid.
    const stored = action.payload.globalEventLogs;
    return Array.isArray(stored) ? { ...state, logs: restoreList(stored, isLogEventRecord) } : state;
  }
  if (globalClearEventLoggerState.guard(action)) return initialGlobalEventLoggerState;
  if (guardMutationSuccess(mutations.BrixGlobalCreateLogEvents, action)) {
    const logs = state.logs.slice(state.sizeOfTriedBatch);
    return { ...state, logs, sizeOfTriedBatch: 0, consecutiveUploadFailures: 0, failedAtMs: 0 };
  }
  // The records stay. With no batch under way they can be picked again, once the wait after the
  // failure is over.
  if (guardMutationFailure(mutations.BrixGlobalCreateLogEvents, action)) {
    return {
      ...state,
      sizeOfTriedBatch: 0,
      consecutiveUploadFailures: state.consecutiveUploadFailures + 1,
      failedAtMs: action.payload.happenedAtDeviceMs,
    };
  }
  return state;
};

function onHeartbeat(state: GlobalEventLoggerState, deviceMs: number): ReducerResult<GlobalEventLoggerState> {
  // Only the counts start afresh; throttledTypes is left alone, so a muted type stays muted.
  const inWindow = hasPassed(LOG_THROTTLING_MINIMUM_WINDOW_DURATION, state.throttleWindowLastReset, deviceMs)
    ? { ...state, throttleWindowLastReset: deviceMs, throttleCounts: {} }
    : state;
  // Heartbeats count only while records wait, so a long quiet time doesn't bring the next batch
  // forward.
  if (state.logs.length === 0) return inWindow;
  if (!isBatchDue(state, deviceMs))
    return { ...inWindow, heartbeatsSinceLastBatch: state.heartbeatsSinceLastBatch + 1 };
  const batch = pickBatch(state.logs);
  // The size is set in the same step as the command is handed over, so the next heartbeat can't
  // send these records again.
  return withSilentSideEffect(
    { ...inWindow, heartbeatsSinceLastBatch: 0, sizeOfTriedBatch: batch.length },
    globalEnqueueRemoteLogEventCommand(batch),
  );
}

/** The oldest records, up to the first that goes to another region. What low-level code has logged names no region. */
function pickBatch(logs: readonly LogEventRecord[]): readonly LogEventRecord[] {
  const oldest = logs.slice(0, MAX_LOGS_BATCH_SIZE);
  const first = findPlace(oldest);
  if (!first) return oldest;
  // Places none, A, none, B give a batch of three. The cut never falls at 0, since the record that
  // named the first place comes before it.
  const end = oldest.findIndex(({ place }) => place && !isSamePlace(place, first));
  return end < 0 ? oldest : oldest.slice(0, end);
}

function isBatchDue(state: GlobalEventLoggerState, deviceMs: number): boolean {
  const { consecutiveUploadFailures: failures } = state;
  if (state.sizeOfTriedBatch > 0) return false;
  if (failures > 0 && !hasPassed(msBetweenRetries(failures), state.failedAtMs, deviceMs)) return false;
  return state.logs.length >= MAX_LOGS_BATCH_SIZE || state.heartbeatsSinceLastBatch >= MAX_HEARTBEATS_BETWEEN_BATCHES;
}

/** A clock that was set back ends the wait, which would else last until it has caught up. */
function hasPassed(durationMs: number, sinceMs: number, deviceMs: number): boolean {
  return deviceMs < sinceMs || deviceMs - sinceMs >= durationMs;
}
