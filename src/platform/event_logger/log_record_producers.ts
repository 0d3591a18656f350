/** How an action becomes a record of the remote log, which no size and no number of them can overwhelm. */

import type { BackendPlace } from '#connection/hosts/service_hosts.ts';
import { isBackendPlace } from '#connection/hosts/service_hosts.ts';
import { globalSkippedLogs } from '#connection/queues/pending_actions_actions.ts';
import type { UnstampedAction } from '#core/store/actions.ts';
import { messageOf } from '#core/texts/error_messages.ts';
import { withoutSecrets } from '#core/texts/secret_masking.ts';
import { parseJsonOrNothing } from '#core/values/json_texts.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { deviceRandom } from '#device/system/random.ts';
import { isFiniteNumber, isRecord, isText, restoreFields } from '#frame/persistence/restored_values.ts';
import {
  globalRemoteMetaLogEventThrottled,
  globalRemoteMetaLogEventTooLarge,
} from '#platform/event_logger/event_logger_actions.ts';
import {
  LOG_EVENT_MAX_SIZE,
  LOG_EVENT_MAX_TRIM_SIZE,
  LOG_THROTTLING_IMMUNE_ACTIONS,
  LOG_THROTTLING_SPAM_THRESHOLD,
  MAX_LOGS_LENGTH,
} from '#platform/event_logger/event_logger_constants.ts';
import type { GlobalEventLoggerState, LogEventRecord } from '#platform/event_logger/event_logger_state.ts';
import { isKeptFromLog } from '#platform/event_logger/log_filters.ts';

export function withLoggedAction(
  state: GlobalEventLoggerState,
  action: UnstampedAction,
  happenedAtMs: number,
  place?: BackendPlace,
): GlobalEventLoggerState {
  const { type } = action;
  const add = (to: GlobalEventLoggerState, record: LogEventRecord) =>
    withRecord(to, place ? { ...record, place } : record);
  if (isKeptFromLog(action) || state.throttledTypes.includes(type)) return state;
  const count = (ownEntry(state.throttleCounts, type) ?? 0) + (LOG_THROTTLING_IMMUNE_ACTIONS.has(type) ? 0 : 1);
  const counted = { ...state, throttleCounts: { ...state.throttleCounts, [type]: count } };
  if (count <= LOG_THROTTLING_SPAM_THRESHOLD) return add(counted, makeRecord(action, happenedAtMs));
  const marker = makeMarker(globalRemoteMetaLogEventThrottled(type), happenedAtMs);
  return add({ ...counted, throttledTypes: [...state.throttledTypes, type] }, marker);
}

function makeRecord(action: UnstampedAction, happenedAtMs: number): LogEventRecord {
  const jsonParams = writeParams(action);
  if (jsonParams.length <= LOG_EVENT_MAX_SIZE) {
    return { eventType: action.type, jsonParams, happenedAtMs, uuid: deviceRandom.current.uuid() };
  }
  const tooLarge = globalRemoteMetaLogEventTooLarge({
    actionType: action.type,
    partialPayload: jsonParams.slice(0, LOG_EVENT_MAX_TRIM_SIZE),
    payloadSize: jsonParams.length,
  });
  return makeMarker(tooLarge, happenedAtMs);
}

function writeParams({ type, payload }: UnstampedAction): string {
  try {
    return JSON.stringify(withoutSecrets(payload, type) || null) ?? 'null';
  } catch (error) {
    // A reducer that throws restarts the app; no line of a log is worth that.
    return JSON.stringify({ unwritablePayload: messageOf(error) });
  }
}

function makeMarker({ type, payload }: UnstampedAction, happenedAtMs: number): LogEventRecord {
  return { eventType: type, jsonParams: JSON.stringify(payload), happenedAtMs };
}

function withRecord(state: GlobalEventLoggerState, record: LogEventRecord): GlobalEventLoggerState {
  const logs = [...state.logs, record];
  // The records of a batch are removed by their number when it has arrived, so they must stay as they were sent.
  const [oldest, next] = logs.slice(state.sizeOfTriedBatch);
  if (logs.length > MAX_LOGS_LENGTH && oldest && next) logs.splice(state.sizeOfTriedBatch, 2, fold(oldest, next));
  return { ...state, logs };
}

/** One marker that counts both; either may be such a marker already. */
function fold(older: LogEventRecord, newer: LogEventRecord): LogEventRecord {
  const [first, second] = [countSkipped(older), countSkipped(newer)];
  const skipped = globalSkippedLogs({
    numSkipped: first.numSkipped + second.numSkipped,
    firstSkippedTimestampMs: first.firstSkippedTimestampMs,
    lastSkippedTimestampMs: second.lastSkippedTimestampMs,
  });
  return { ...older, ...makeMarker(skipped, older.happenedAtMs) };
}

function countSkipped({ eventType, jsonParams, happenedAtMs }: LogEventRecord) {
  const single = { numSkipped: 1, firstSkippedTimestampMs: happenedAtMs, lastSkippedTimestampMs: happenedAtMs };
  if (eventType !== globalSkippedLogs.acType) return single;
  // The marker may have come from the disk.
  return restoreFields(single, parseJsonOrNothing(jsonParams), {
    numSkipped: isFiniteNumber,
    firstSkippedTimestampMs: isFiniteNumber,
    lastSkippedTimestampMs: isFiniteNumber,
  });
}

/** The backend refuses a whole batch for one record that isn't sound, and the log would be stuck on it. */
export function isLogEventRecord(value: unknown): value is LogEventRecord {
  return (
    isRecord(value) &&
    isText(value.eventType) &&
    isText(value.jsonParams) &&
    Number.isSafeInteger(value.happenedAtMs) &&
    (value.uuid === undefined || isText(value.uuid)) &&
    (value.place === undefined || isBackendPlace(value.place))
  );
}
