import type { AnyPendingAction, SucceededPendingAction } from '#connection/queues/pending_action_types.ts';
import { QueueId, queueIds } from '#connection/queues/queue_constants.ts';
import { EMPTY_OBJECT } from '#core/store/selectors.ts';

export const PendingActionUploaderStateKey = {
  inactive: 'inactive',
  uploading: 'uploading',
  failed: 'failed',
} as const;

/** How the upload of a queue's head goes; counted since the queue was last inactive. */
interface UploadCounts {
  readonly failedAttemptCount: number;
  /** Failures while the phone had a connection. */
  readonly onlineFailureCount: number;
  /** Synced time. */
  readonly lastInactiveAtMs: number;
}

export type PendingActionUploaderState =
  | { readonly state: typeof PendingActionUploaderStateKey.inactive }
  | (UploadCounts & {
      readonly state: typeof PendingActionUploaderStateKey.uploading;
      /** Device time. */
      readonly uploadStartedAt: number;
      readonly uploadingActionUuid: string;
    })
  | (UploadCounts & {
      readonly state: typeof PendingActionUploaderStateKey.failed;
      /** Synced time. */
      readonly uploadFailedAt: number;
      readonly failedActionUuid: string;
    });

export interface PendingActionQueue {
  /** The head is sent first. */
  readonly queue: readonly AnyPendingAction[];
  /** Changes that have arrived, the oldest first: see `arrived_changes_selectors.ts`. */
  readonly recentlySucceededActions: readonly SucceededPendingAction[];
  readonly uploader: PendingActionUploaderState;
}

export const PendingActionsFlushStateKey = { notFlushing: 'not flushing', flushing: 'flushing' } as const;

/** While the queues are flushed, somebody waits until everything is sent. All times are device time. */
export type PendingActionsFlushState =
  | { readonly state: typeof PendingActionsFlushStateKey.notFlushing }
  | {
      readonly state: typeof PendingActionsFlushStateKey.flushing;
      readonly startedFlushingAt: number;
      readonly timeoutDuration: number;
    };

export interface MutationDocument {
  readonly documentString: string;
  readonly queuedCount: number;
}

export interface PendingActionsState {
  readonly flush: PendingActionsFlushState;
  /** By the queue's name: those of `QueueId` in their order, then any that another version has left on the disk. */
  readonly queues: Readonly<Record<string, PendingActionQueue>>;
  /** The text of each document once, by its hash. */
  readonly mutationDocuments: Readonly<Record<string, MutationDocument>>;
  /** By query: when the answer that the slices hold was asked for. Uptime. */
  readonly downloadsAskedAtMs: Readonly<Record<string, number>>;
  /** The same for the answers that came since the last heartbeat: the slices are only just taking them in. */
  readonly newDownloadsAskedAtMs: Readonly<Record<string, number>>;
}

/** The one record that every inactive uploader holds. */
export const pendingActionUploaderStateWhileInactive: PendingActionUploaderState = Object.freeze({
  state: PendingActionUploaderStateKey.inactive,
});

export const notFlushing: PendingActionsFlushState = Object.freeze({ state: PendingActionsFlushStateKey.notFlushing });

export const emptyPendingActionQueue: PendingActionQueue = Object.freeze({
  queue: [],
  recentlySucceededActions: [],
  uploader: pendingActionUploaderStateWhileInactive,
});

export const initialPendingActionsState: PendingActionsState = {
  flush: notFlushing,
  queues: Object.fromEntries(queueIds.map((id) => [id, emptyPendingActionQueue])),
  mutationDocuments: {},
  downloadsAskedAtMs: {},
  newDownloadsAskedAtMs: EMPTY_OBJECT,
};

/** What the disk holds of an app that has nothing to send. */
export const emptyPersistedPendingActionsState: Readonly<Record<string, readonly AnyPendingAction[]>> =
  Object.fromEntries(queueIds.map((id) => [id, []]));

export const mockPendingActionsState: PendingActionsState = {
  ...initialPendingActionsState,
  queues: Object.fromEntries(
    Object.values(QueueId).map((queueId) => [
      queueId,
      {
        ...emptyPendingActionQueue,
        queue: [
          {
            uuid: `mock-${queueId}`,
            queueId,
            triggeringSourceAction: {
              type: 'MOCK_ACTION',
              payload: {},
              meta: { happenedAtMs: 1_000_000, happenedAtDeviceMs: 1_000_000 },
            },
            mutation: { uuid: `mock-${queueId}`, mutation: 'MockTestMutation', variables: {} },
            cookieMetadata: { principal: { driverId: 1000 } },
          },
        ],
      },
    ]),
  ),
};
