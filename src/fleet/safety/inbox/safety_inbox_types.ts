import type { ResultOf } from '#documents/operations.ts';

export const safetyInboxPageSize = 20;

export type SafetyInboxBucket = 'needsReview' | 'investigated';

export type SafetyInboxDownload = ResultOf<'BrixFleetSafetyNeedsReviewIncomingEvents'>;

type Edge = NonNullable<SafetyInboxDownload['group']>['safetyInboxConnection']['edges'][number];

export interface SafetyInboxEvent extends NonNullable<Edge['node']['event']> {
  readonly cursor: string;
  /** The manager has moved it here, and no download of this tab has listed it since. */
  readonly wasMovedIn?: boolean;
}
