import { FORGOTTEN_USER } from '#accounts/principals.ts';
import { findMutationText } from '#connection/mutations/mutation_documents.ts';
import { fastStringHash } from '#connection/queues/fast_string_hash.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import type {
  MutationDocument,
  PendingActionQueue,
  PendingActionsState,
} from '#connection/queues/pending_actions_state.ts';
import { emptyPendingActionQueue, PendingActionUploaderStateKey } from '#connection/queues/pending_actions_state.ts';
import { REFUSALS_UNTIL_OTHERS_PASS } from '#connection/queues/queue_constants.ts';
import { arrange, isHeldBack, nextOrderAfter, withEnqueuedChange } from '#connection/queues/queue_order_producers.ts';
import { assert } from '#core/build/assertions.ts';

type Documents = PendingActionsState['mutationDocuments'];

export function queueOf({ queues }: PendingActionsState, queueId: string): PendingActionQueue {
  return (Object.hasOwn(queues, queueId) && queues[queueId]) || emptyPendingActionQueue;
}

export function withQueue(
  state: PendingActionsState,
  queueId: string,
  change: Partial<PendingActionQueue>,
): PendingActionsState {
  return { ...state, queues: { ...state.queues, [queueId]: { ...queueOf(state, queueId), ...change } } };
}

/** The queue that waits for the outcome of this mutation. */
export function findUploadingQueue(state: PendingActionsState, uuid: string) {
  for (const [queueId, { uploader }] of Object.entries(state.queues)) {
    const isUploading = uploader.state === PendingActionUploaderStateKey.uploading;
    if (isUploading && uploader.uploadingActionUuid === uuid) return { queueId, uploader };
  }
  return undefined;
}

/**
 * Whether there is nothing more to wait for. A change that was refused for good, or that waits for its author to sign
 * in, doesn't count.
 */
export function isAllSent({ queues }: PendingActionsState): boolean {
  return Object.values(queues).every(({ queue }) => queue.every(isHeldBack));
}

/** Gives the changes of one user to another. */
export function withAuthor(
  state: PendingActionsState,
  formerId: number,
  userId: number,
  marks: Pick<AnyPendingAction, 'refusalCount' | 'isOvertaken'> = {},
): PendingActionsState {
  const isHis = ({ cookieMetadata }: AnyPendingAction) => cookieMetadata.principal.userId === formerId;
  const concerned = Object.entries(state.queues).filter(([, { queue }]) => queue.some(isHis));
  return concerned.reduce(
    (given, [queueId, { queue }]) =>
      withQueue(given, queueId, {
        queue: arrange(
          queue.map((change) =>
            isHis(change) ? { ...change, ...marks, cookieMetadata: { principal: { userId } } } : change,
          ),
        ),
      }),
    state,
  );
}

/**
 * Gives this user the changes whose author nobody knows any more. They are never sent, and he reads that they weren't
 * accepted.
 */
export function withForgottenGivenTo(state: PendingActionsState, userId: number): PendingActionsState {
  return withAuthor(state, FORGOTTEN_USER, userId, { refusalCount: REFUSALS_UNTIL_OTHERS_PASS, isOvertaken: true });
}

export function withEnqueued(state: PendingActionsState, pendingAction: AnyPendingAction): PendingActionsState {
  const { documents, hash } = addDocument(state.mutationDocuments, pendingAction.mutation.mutation);
  const { queue, recentlySucceededActions, uploader } = queueOf(state, pendingAction.queueId);
  const enqueued = {
    ...pendingAction,
    order: pendingAction.order ?? nextOrderAfter([...recentlySucceededActions, ...queue]),
    ...(hash !== undefined && { mutationDocumentHash: hash }),
  };
  const arranged = withEnqueuedChange(queue, enqueued);
  // The change on its way stays at the head: its outcome is taken to be the head's.
  const [sent] = uploader.state === PendingActionUploaderStateKey.uploading ? queue : [];
  const next = sent ? [sent, ...arranged.filter((change) => change !== sent)] : arranged;
  return {
    ...withQueue(state, pendingAction.queueId, { queue: next }),
    mutationDocuments: documents,
  };
}

/** Keeps the text that the change was made for: the next version of the app may send another under the same name. */
function addDocument(documents: Documents, mutation: string): { documents: Documents; hash?: number } {
  const documentString = findMutationText(mutation);
  if (!documentString) return { documents };
  const hash = fastStringHash(documentString);
  const held = documents[hash] ?? { documentString, queuedCount: 0 };
  const isSame = held.documentString === documentString;
  assert('onlyDev', isSame, 'Hash collision occurred between two mutation documents!');
  // Without a hash the change is sent with the registry's text, never with another mutation's.
  if (!isSame) return { documents };
  return { documents: { ...documents, [hash]: { documentString, queuedCount: held.queuedCount + 1 } }, hash };
}

/** The stored texts, and those of what was queued since the start. */
export function joinDocuments(stored: Documents, current: Documents): Documents {
  const joined = Object.entries(current).map(([hash, document]) => {
    const queuedCount = document.queuedCount + (stored[hash]?.queuedCount ?? 0);
    return [hash, { ...document, queuedCount }];
  });
  return { ...stored, ...Object.fromEntries(joined) };
}

export function withoutDocumentOf(documents: Documents, { mutationDocumentHash }: AnyPendingAction): Documents {
  const held = findDocument(documents, mutationDocumentHash);
  if (!held || mutationDocumentHash === undefined) return documents;
  if (held.queuedCount > 1)
    return { ...documents, [mutationDocumentHash]: { ...held, queuedCount: held.queuedCount - 1 } };
  const { [mutationDocumentHash]: _, ...others } = documents;
  return others;
}

export function findDocument(documents: Documents, hash: number | undefined): MutationDocument | undefined {
  return hash === undefined ? undefined : documents[hash];
}
