/** How an entry of the feed reads, and whose picture it has. */
import type { PicturedUser, SafetyEventActivity } from '#fleet/safety/comments/activities_types.ts';

export interface FeedViewer extends PicturedUser {
  readonly name: string;
  readonly googleName?: string | null;
}

export function describeActivity({ activityTypeEnum, content, prevContent }: SafetyEventActivity): {
  readonly prefix: string;
  readonly body: string;
} {
  switch (activityTypeEnum) {
    case 'CoachingStateActivityType':
      return { prefix: 'Marked as', body: content.replaceAll('_', ' ') };
    case 'SafetyManagerAssignmentActivityType':
      return { prefix: content ? 'Assigned to' : 'Unassigned from', body: content || prevContent };
    case 'BehaviorLabelActivityType':
      return { prefix: content ? 'Added' : 'Removed', body: content || prevContent };
    default:
      return { prefix: '', body: content };
  }
}

/** A comment that still waits has no author but the name. */
export function findAuthorPicture(
  { authorName, author }: SafetyEventActivity,
  viewer: FeedViewer | null | undefined,
): string | undefined {
  const isOwn = authorName === viewer?.name || authorName === viewer?.googleName;
  return findPicture(isOwn ? viewer : author);
}

export function findPicture(user: PicturedUser | null | undefined): string | undefined {
  return user?.pictureUrl || user?.googlePictureUrl || undefined;
}
