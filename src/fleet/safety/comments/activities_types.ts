import type { ResultOf } from '#documents/operations.ts';

export type ActivityDownload = ResultOf<'BrixFleetSafetyEventReviewActivity'>;

export const COMMENT_ACTIVITY_TYPE = 'CommentActivityType';

export interface PicturedUser {
  readonly pictureUrl?: string | null;
  readonly googlePictureUrl?: string | null;
}

/** A comment, or a change of the event. */
export interface SafetyEventActivity {
  readonly activityTypeEnum: string;
  readonly content: string;
  readonly prevContent: string;
  readonly createdAtMs: number;
  readonly authorName: string;
  readonly authorType: string;
  readonly author?: PicturedUser | null;
}

/** Somebody who can be mentioned. */
export interface EventSafetyManager extends PicturedUser {
  readonly id: number;
  readonly displayName: string;
}

/** How often the feed has a comment by the author in one of these wordings. */
export function countComments(
  activities: readonly SafetyEventActivity[],
  authorNames: readonly (string | null | undefined)[],
  wordings: readonly string[],
): number {
  return activities.filter(
    ({ activityTypeEnum, authorName, content }) =>
      activityTypeEnum === COMMENT_ACTIVITY_TYPE && authorNames.includes(authorName) && wordings.includes(content),
  ).length;
}
