import type { SafetyInboxBucket, SafetyInboxEvent } from '#fleet/safety/inbox/safety_inbox_types.ts';

/** Both lists have the newest first. */
export interface SafetyInboxBucketState {
  /** Newer than all that is shown, and held back until the manager asks for them. */
  readonly incomingSafetyEvents: readonly SafetyInboxEvent[];
  readonly safetyEvents: readonly SafetyInboxEvent[];
  /** An older event that comes in isn't held back, but listed at once. 0 for none. */
  readonly lastTrackedEventMs: number;
  readonly loadingNextPage: boolean;
  readonly loadingInitialPayload: boolean;
  /** The page after this cursor is kept current. */
  readonly activeCursor?: string | undefined;
  /** Where the next page begins. Not the list's last event: that may have been moved in from far below. */
  readonly oldestDownloaded?: Pick<SafetyInboxEvent, 'cursor' | 'harshEventMs'> | undefined;
  /** Whether the first page is one that the connection had kept. It gives way to the backend's. */
  readonly isFilledFromCache?: boolean;
}

/** A set as a record: the keys count. */
export type KeySet = Readonly<Record<string, null>>;

export interface SafetyEventsState extends Readonly<Record<SafetyInboxBucket, SafetyInboxBucketState>> {
  readonly searchQuery: string;
  /** Keys of labels, and ids of safety managers. */
  readonly filterKeys: KeySet;
  /** What the manager has ticked on the filter page, while he picks tags on a page of their own. */
  readonly unappliedFilterKeys?: KeySet | undefined;
  /** Of the request for a video. */
  readonly selectedCameras: KeySet;
}

const initialBucketState: SafetyInboxBucketState = {
  incomingSafetyEvents: [],
  safetyEvents: [],
  lastTrackedEventMs: 0,
  loadingNextPage: false,
  loadingInitialPayload: true,
};

export const initialSafetyEventsState: SafetyEventsState = {
  needsReview: initialBucketState,
  investigated: initialBucketState,
  searchQuery: '',
  filterKeys: {},
  selectedCameras: {},
};
