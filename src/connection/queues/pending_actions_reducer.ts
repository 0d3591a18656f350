import {
  globalMutateFromQueue,
  globalMutationFailure,
  globalMutationSuccess,
} from '#connection/mutations/mutation_actions.ts';
import { isFlushOver, isUploadDue, keepRecent, readClocks } from '#connection/queues/due_uploads_producers.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import type { DequeueRequest } from '#connection/queues/pending_actions_actions.ts';
import {
  globalDequeuePendingAction,
  globalEnqueuePendingAction,
  globalFlushPendingActionQueues,
  globalFlushPendingActionQueuesComplete,
  globalPendingActionAttemptUploadForQueue,
  PendingActionsFlushResultKey,
} from '#connection/queues/pending_actions_actions.ts';
import {
  makeGlobalDequeuePendingActionCommand,
  makeGlobalEnqueuePendingActionCommand,
  makeGlobalLoadedCommand,
  makeReportDamagedPendingActionsCommand,
  makeSaveWaitingChangeCommand,
} from '#connection/queues/pending_actions_commands.ts';
import {
  areAllEmpty,
  findDocument,
  findUploadingQueue,
  joinDocuments,
  queueOf,
  withEnqueued,
  withoutDocumentOf,
  withQueue,
} from '#connection/queues/pending_actions_producers.ts';
import type { PendingActionsState } from '#connection/queues/pending_actions_state.ts';
import {
  initialPendingActionsState,
  notFlushing,
  PendingActionsFlushStateKey,
  PendingActionUploaderStateKey,
  pendingActionUploaderStateWhileInactive,
} from '#connection/queues/pending_actions_state.ts';
import { LONGEST_DOWNLOAD_MS, WAIT_TIME_MS_AFTER_ACTION_SUCCESS } from '#connection/queues/queue_constants.ts';
import type { DamagedPendingAction } from '#connection/queues/restored_queues_producers.ts';
import { restoreMutationDocuments, restoreQueue } from '#connection/queues/restored_queues_producers.ts';
import { ErrorMutationTimeout, ErrorNotConnected } from '#connection/transports/graphql_errors.ts';
import { assert } from '#core/build/assertions.ts';
import type { Action, Dispatchable } from '#core/store/actions.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import type { QueryUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { globalUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded, globalLoadedUnsentChanges, globalLoadingFail } from '#frame/persistence/persistence_actions.ts';
import { isRecord } from '#frame/persistence/restored_values.ts';

type Result = ReducerResult<PendingActionsState>;

/**
 * The queues of changes. Each sends its head, one after the other, and drops it only when it has arrived: a failure is
 * tried again for as long as it takes, also after a restart, and also for a driver who has signed out since.
 */
export const pendingActionsReducer: Reducer<PendingActionsState> = (state, action) => {
  if (globalHeartbeat.guard(action)) return doDueWork(state, action);
  if (globalEnqueuePendingAction.guard(action)) return enqueue(state, action.payload);
  if (globalPendingActionAttemptUploadForQueue.guard(action)) return startUpload(state, action);
  if (globalMutationSuccess.guard(action)) {
    const { uuid, resubscribeToQueries = [] } = action.payload;
    const found = findUploadingQueue(state, uuid);
    if (!found) return state;
    const { queueId } = found;
    const hasForcedResubscription = resubscribeToQueries.length > 0;
    return withActions(
      state,
      globalDequeuePendingAction({ queueId, uuid, isSuccessful: true, hasForcedResubscription }),
    );
  }
  if (globalMutationFailure.guard(action)) return markAsFailed(state, action.payload);
  if (globalUpdate.guard(action)) return recallArrived(state, action);
  if (globalDequeuePendingAction.guard(action)) return dequeue(state, action.payload);
  if (globalFlushPendingActionQueues.guard(action)) {
    const { startAt: startedFlushingAt, timeoutDuration } = action.payload;
    if (areAllEmpty(state)) {
      return withActions(
        state,
        globalFlushPendingActionQueuesComplete({ state: PendingActionsFlushResultKey.flushed }),
      );
    }
    return { ...state, flush: { state: PendingActionsFlushStateKey.flushing, startedFlushingAt, timeoutDuration } };
  }
  if (globalLoaded.guard(action) || globalLoadedUnsentChanges.guard(action)) return restore(state, action.payload);
  if (globalLoadingFail.guard(action)) return startAll(state);
  if (globalResetStateOnSignout.guard(action)) {
    return action.payload.wasImpersonation ? initialPendingActionsState : state;
  }
  return state;
};

/** What was stored goes in front of what was queued since the start. */
function restore(state: PendingActionsState, loaded: Readonly<Record<string, unknown>>): Result {
  const stored = isRecord(loaded.pendingActions) ? loaded.pendingActions : {};
  const documents = isRecord(loaded.pendingActions) && restoreMutationDocuments(loaded.mutationDocuments);
  const damaged: DamagedPendingAction[] = [];
  let restored = documents ? { ...state, mutationDocuments: joinDocuments(documents, state.mutationDocuments) } : state;
  for (const queueId of Object.keys(stored)) {
    const { sound, damaged: lost } = restoreQueue(queueId, stored[queueId]);
    damaged.push(...lost);
    if (sound.length === 0) continue;
    restored = withQueue(restored, queueId, { queue: [...sound, ...queueOf(restored, queueId).queue] });
  }
  const started = startAll(restored);
  return damaged.length > 0 ? withSilentSideEffect(started, makeReportDamagedPendingActionsCommand(damaged)) : started;
}

function startAll(state: PendingActionsState): Result {
  const waiting = Object.entries(state.queues).filter(([, { queue }]) => queue.length > 0);
  if (waiting.length === 0) return state;
  return withSilentSideEffect(state, makeGlobalLoadedCommand(waiting.map(([queueId]) => queueId)));
}

function enqueue(state: PendingActionsState, pendingAction: AnyPendingAction): Result {
  const { uuid, queueId, mutation } = pendingAction;
  const { queue, uploader } = queueOf(state, queueId);
  const isNew = queue.every((queued) => queued.uuid !== uuid);
  assert('onlyDev', isNew, 'Trying to enqueue an action that is already enqueued');
  assert('onlyDev', Boolean(mutation.mutation), 'Mutation undefined- Try to regenerate your gql-schema please');
  if (!isNew || !mutation.mutation) return state;
  const enqueued = withEnqueued(state, pendingAction);
  if (uploader.state === PendingActionUploaderStateKey.inactive)
    return withSilentSideEffect(enqueued, makeGlobalEnqueuePendingActionCommand(queueId));
  if (uploader.state === PendingActionUploaderStateKey.failed)
    return withSilentSideEffect(enqueued, makeSaveWaitingChangeCommand(mutation.mutation));
  return enqueued;
}

function startUpload(
  state: PendingActionsState,
  { payload, meta }: Action<{ queueId: string; uploadAtMs: number }>,
): Result {
  const { queueId, uploadAtMs: uploadStartedAt } = payload;
  const { queue, uploader } = queueOf(state, queueId);
  const head = queue[0];
  assert('onlyDev', Boolean(head), 'Trying to upload action from empty queue!');
  if (!head) return state;
  const { uuid, mutation, variables, resubscribeToQueries } = head.mutation;
  const { failedAttemptCount, onlineFailureCount, lastInactiveAtMs } =
    uploader.state === PendingActionUploaderStateKey.inactive
      ? { failedAttemptCount: 0, onlineFailureCount: 0, lastInactiveAtMs: meta.happenedAtMs }
      : uploader;
  const uploading = withQueue(state, queueId, {
    uploader: {
      state: PendingActionUploaderStateKey.uploading,
      uploadStartedAt,
      uploadingActionUuid: uuid,
      failedAttemptCount,
      onlineFailureCount,
      lastInactiveAtMs,
    },
  });
  return withActions(
    uploading,
    globalMutateFromQueue({
      mutation,
      variables,
      uuid,
      queueingUploaderMutationMetadata: { queueId, mutationUuid: uuid },
      resubscribeToQueries,
      principal: head.cookieMetadata.principal,
      documentStringOverride: findDocument(state.mutationDocuments, head.mutationDocumentHash)?.documentString,
    }),
  );
}

function markAsFailed(
  state: PendingActionsState,
  { uuid, result, happenedAtMs }: { uuid: string; result: string; happenedAtMs: number },
): Result {
  const found = findUploadingQueue(state, uuid);
  if (!found) return state;
  const { queueId, uploader } = found;
  const isOffline = result === ErrorNotConnected || result === ErrorMutationTimeout;
  const failed = withQueue(state, queueId, {
    uploader: {
      state: PendingActionUploaderStateKey.failed,
      uploadFailedAt: happenedAtMs,
      failedActionUuid: uuid,
      failedAttemptCount: uploader.failedAttemptCount + 1,
      onlineFailureCount: uploader.onlineFailureCount + (isOffline ? 0 : 1),
      lastInactiveAtMs: uploader.lastInactiveAtMs,
    },
  });
  const head = queueOf(state, queueId).queue[0];
  if (result !== NETWORK_REQUEST_FAILED || !head || uploader.failedAttemptCount > 0) return failed;
  return withSilentSideEffect(failed, makeSaveWaitingChangeCommand(head.mutation.mutation));
}

function dequeue(state: PendingActionsState, request: DequeueRequest & { readonly nowMs: number }): Result {
  const { queueId, uuid, isSuccessful, nowMs } = request;
  const { arrivedActions = EMPTY_ARRAY } = state;
  const { queue, recentlySucceededActions } = queueOf(state, queueId);
  const [head, ...remaining] = queue;
  assert('onlyDev', Boolean(head), 'Trying to dequeue action from empty queue');
  if (head?.uuid !== uuid) return state;
  const succeeded = isSuccessful ? [{ ...head, succeededAtMs: nowMs }] : [];
  const dequeued = {
    ...withQueue(state, queueId, {
      queue: remaining,
      recentlySucceededActions: [...recentlySucceededActions, ...succeeded],
      uploader: pendingActionUploaderStateWhileInactive,
    }),
    mutationDocuments: withoutDocumentOf(state.mutationDocuments, head),
    arrivedActions: [...keepRecent(arrivedActions, LONGEST_DOWNLOAD_MS, nowMs), ...succeeded],
  };
  const hasEndedFlush = state.flush.state === PendingActionsFlushStateKey.flushing && areAllEmpty(dequeued);
  const hasMore = remaining.length > 0;
  const principal = isSuccessful ? head.cookieMetadata.principal : undefined;
  const settled = hasEndedFlush ? { ...dequeued, flush: notFlushing } : dequeued;
  if (!hasMore && !hasEndedFlush && !principal) return settled;
  return withSilentSideEffect(
    settled,
    makeGlobalDequeuePendingActionCommand({
      queueId,
      hasMore,
      hasEndedFlush,
      mutation: head.mutation.mutation,
      principal,
    }),
  );
}

/**
 * A download on a slow network may have left the backend before changes that arrived there long ago by now. They are laid
 * over it like those of the last seconds, or the screen would take them back and ask again what the driver has answered.
 * The next download, which may follow at once, has them, and perhaps what others have changed since.
 */
function recallArrived(
  state: PendingActionsState,
  { payload: { askedAtMs }, meta: { happenedAtMs: nowMs } }: Action<Pick<QueryUpdate, 'askedAtMs'>>,
): PendingActionsState {
  if (askedAtMs === undefined) return state;
  const { arrivedActions = EMPTY_ARRAY } = state;
  // One that lies ahead arrived before the clock was set back, and nobody knows how long ago.
  const missed = arrivedActions.filter(({ succeededAtMs }) => succeededAtMs >= askedAtMs && succeededAtMs <= nowMs);
  return Object.entries(state.queues).reduce((next, [queueId, { recentlySucceededActions: held }]) => {
    const recent = keepRecent(held, WAIT_TIME_MS_AFTER_ACTION_SUCCESS, nowMs);
    const older = missed.filter((action) => action.queueId === queueId && !recent.includes(action));
    if (older.length === 0 && recent === held) return next;
    return withQueue(next, queueId, { recentlySucceededActions: [...older, ...recent] });
  }, state);
}

/** Retries, uploads without an answer, a flush whose time is up, and successes that downloads contain by now. */
function doDueWork(state: PendingActionsState, heartbeat: Action<number>): Result {
  const clocks = readClocks(heartbeat);
  const queues = Object.entries(state.queues);
  const followUps: Dispatchable[] = [];
  let next = state;
  if (isFlushOver(state.flush, clocks)) {
    next = { ...next, flush: notFlushing };
    const remainingActionCounts = Object.fromEntries(queues.map(([name, { queue }]) => [name, queue.length]));
    followUps.push(
      globalFlushPendingActionQueuesComplete({ state: PendingActionsFlushResultKey.notFlushed, remainingActionCounts }),
    );
  }
  for (const [queueId, queue] of queues) {
    const recent = keepRecent(queue.recentlySucceededActions, WAIT_TIME_MS_AFTER_ACTION_SUCCESS, clocks.syncedMs);
    if (recent !== queue.recentlySucceededActions) {
      next = withQueue(next, queueId, { recentlySucceededActions: recent });
    }
    if (isUploadDue(queue, clocks)) {
      followUps.push(globalPendingActionAttemptUploadForQueue({ queueId, uploadAtMs: clocks.deviceMs }));
    }
  }
  return followUps.length > 0 ? withActions(next, ...followUps) : next;
}
