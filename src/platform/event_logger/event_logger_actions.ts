import type { BackendPlace } from '#connection/hosts/service_hosts.ts';
import { globalInfraRemoteLogEventType } from '#core/build/remote_log_reference.ts';
import type { UnstampedAction } from '#core/store/actions.ts';
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

export const globalLogFromErrorBoundary = makeSimpleActionCreator<{
  readonly message: string;
  /** The id of the crash report about the same error. */
  readonly uuid: string;
  readonly componentStack: string;
}>('GLOBAL_LOG_FROM_ERROR_BOUNDARY');

export const globalRemoteLogEvent = makeSimpleActionCreator<{
  readonly action: UnstampedAction;
  /** Synced time. */
  readonly happenedAtMs: number;
  readonly place?: BackendPlace;
}>(globalInfraRemoteLogEventType);

/** Never dispatched: the log holds it in place of a record that is too large. */
export const globalRemoteMetaLogEventTooLarge = makeSimpleActionCreator<{
  readonly actionType: string;
  readonly partialPayload: string;
  readonly payloadSize: number;
}>('GLOBAL_REMOTE_META_LOG_EVENT_TOO_LARGE');

/** Never dispatched: the log's last word about a type that floods it. */
export const globalRemoteMetaLogEventThrottled = makeSimpleActionCreator<string>(
  'GLOBAL_REMOTE_META_LOG_EVENT_THROTTLED',
);

/** A probe, from the devtools. */
export const globalLogSomethingForTesting = makePayloadlessActionCreator('GLOBAL_LOG_SOMETHING_FOR_TESTING');

export const globalClearEventLoggerState = makePayloadlessActionCreator('GLOBAL_CLEAR_EVENT_LOGGER_STATE');
