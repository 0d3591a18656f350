import { expect, test } from 'vitest';
import type { Action } from '#core/store/actions.ts';
import { wrapActionWithMetadata } from '#core/store/actions.ts';
import { getReducedState } from '#core/store/commands.ts';
import type { SentComment } from '#fleet/safety/comments/activities_actions.ts';
import { fleetSafetyEventReviewAddComment } from '#fleet/safety/comments/activities_actions.ts';
import { fleetSafetyEventReviewActivitiesReducer } from '#fleet/safety/comments/activities_reducer.ts';
import { mockComment } from '#fleet/safety/comments/comment_mocks.ts';

const sent: Action<SentComment> = wrapActionWithMetadata({
  type: fleetSafetyEventReviewAddComment.acType,
  payload: {
    groupId: 1,
    eventPath: { deviceId: 1, eventMs: 2 },
    comment: 'seen',
    shownComment: 'seen',
    currentUser: 'Ines Carter',
    googleName: 'ines.carter',
    earlierCount: 0,
  },
});

test.each([
  ['under the author’s name', 'Ines Carter', ['seen']],
  ['under the name of the author’s Google account', 'ines.carter', ['seen']],
  ['but a colleague’s is another', 'Vera Lind', ['seen', 'seen']],
])('a waiting comment is not laid over a feed that has it: %s', (_, authorName, contents) => {
  const feed = [{ ...mockComment, content: 'seen', authorName }];
  const shown = getReducedState(fleetSafetyEventReviewActivitiesReducer(feed, sent));
  expect(shown.map(({ content }) => content)).toEqual(contents);
});
