import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action } from '#core/store/actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { mutations, queries } from '#documents/operations.ts';
import type { SentComment } from '#fleet/safety/comments/activities_actions.ts';
import {
  fleetReplaceSafetyEventActivitiesState,
  fleetSafetyEventReviewAddComment,
  fleetSafetyEventReviewTagSafetyManagers,
} from '#fleet/safety/comments/activities_actions.ts';
import {
  askAgainForRefusedEventCommand,
  refuseSafetyEventCommand,
} from '#fleet/safety/comments/activities_commands.ts';
import { isFeedOf } from '#fleet/safety/comments/activities_selectors.ts';
import type { FleetSafetyEventReviewActivitiesState } from '#fleet/safety/comments/activities_state.ts';
import { initialFleetSafetyEventReviewActivitiesState } from '#fleet/safety/comments/activities_state.ts';
import type { ActivityDownload, SafetyEventActivity } from '#fleet/safety/comments/activities_types.ts';
import { COMMENT_ACTIVITY_TYPE, countComments } from '#fleet/safety/comments/activities_types.ts';
import { guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

type State = FleetSafetyEventReviewActivitiesState;

export const fleetSafetyEventReviewActivitiesReducer: Reducer<State> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialFleetSafetyEventReviewActivitiesState;
  if (fleetReplaceSafetyEventActivitiesState.guard(action)) return action.payload;
  if (guardUpdateAction(queries.BrixFleetSafetyEventReviewActivity, action)) {
    const { result, state: origin } = action.payload;
    // A kept answer refuses nobody: the right may have been given back since.
    const isRefused = origin === 'subscribed' && !result.safetyActivityView?.hasReadPermission;
    return withOptimisticUpdate(
      state,
      {
        queueId: QueueId.safetyEventActivity,
        query: queries.BrixFleetSafetyEventReviewActivity,
        downloadedState: mapDownloadToState(result),
        reducer: (feed, change) => (fleetSafetyEventReviewAddComment.guard(change) ? withComment(feed, change) : feed),
        replacerAction: fleetReplaceSafetyEventActivitiesState,
        stateKey: 'fleetSafetyEventReviewActivities',
        // The queue holds the comments on all events.
        isReplayed: ({ triggeringSourceAction: change }) =>
          fleetSafetyEventReviewAddComment.guard(change) && isFeedOf(result, change.payload.eventPath),
      },
      isRefused ? refuseSafetyEventCommand : undefined,
    );
  }
  if (globalPopNavigation.guard(action)) return withSilentSideEffect(state, askAgainForRefusedEventCommand);
  if (fleetSafetyEventReviewAddComment.guard(action)) {
    const { groupId, eventPath, comment } = action.payload;
    if (!eventPath || !groupId) return state;
    const variables = { groupId, ...eventPath, activityTypeEnum: COMMENT_ACTIVITY_TYPE, content: comment };
    const mutation = { mutation: mutations.BrixFleetSafetyEventReviewAddComment.name, variables };
    const feed = action.payload.isFeedAwaited ? state : withComment(state, action);
    return withQueueingMutation(feed, action, mutation, QueueId.safetyEventActivity);
  }
  if (fleetSafetyEventReviewTagSafetyManagers.guard(action)) {
    const { orgId, eventPath, userIds, customMessage } = action.payload;
    if (!eventPath || !orgId) return state;
    const variables = { orgId, ...eventPath, userIds, customMessage };
    const mutation = { mutation: mutations.BrixFleetSafetyEventReviewTagSafetyManagers.name, variables };
    return withQueueingMutation(state, action, mutation, QueueId.safetyEventActivity);
  }
  return state;
};

function mapDownloadToState({ safetyActivityView }: ActivityDownload): State {
  return safetyActivityView?.activities ?? initialFleetSafetyEventReviewActivitiesState;
}

/** A waiting comment is laid over each download, which may have it already. */
function withComment(feed: State, { payload, meta }: Action<SentComment>): State {
  const { comment, shownComment, currentUser, googleName, earlierCount } = payload;
  const countOwn = (entries: State) => countComments(entries, [currentUser, googleName], [comment, shownComment]);
  const hasArrived = countOwn(feed) > earlierCount;
  const repeatsLast = countOwn(feed.slice(-1)) > 0;
  if (hasArrived || repeatsLast) return feed;
  const activity: SafetyEventActivity = {
    activityTypeEnum: COMMENT_ACTIVITY_TYPE,
    content: comment,
    prevContent: '',
    createdAtMs: meta.happenedAtMs,
    authorName: currentUser,
    authorType: 'KORVANE_USER',
    author: null,
  };
  return [...feed, activity];
}
