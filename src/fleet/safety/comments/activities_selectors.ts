/** The feed of the event under review, and who may do what with it. What is left of another event reads as nothing. */

import type { RootState } from '#app/root_state.ts';
import { createSelector, EMPTY_ARRAY, EMPTY_OBJECT } from '#core/store/selectors.ts';
import type { ActivityDownload } from '#fleet/safety/comments/activities_types.ts';
import { COMMENT_ACTIVITY_TYPE } from '#fleet/safety/comments/activities_types.ts';
import { selectFleetSafetyEventIdUnderReview } from '#fleet/safety/review_state/active_event_selectors.ts';
import { getValue } from '#frame/forms/form_values_selectors.ts';
import { selectGlobalForms } from '#frame/forms/forms_selectors.ts';
import { isAnswerFor, selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';
import { safetyEventKey } from '#safety_events/safety_event_types.ts';

export const selectFleetSafetyEventReviewActivityView = createSelector(
  'selectFleetSafetyEventReviewActivityView',
  (state: RootState) => selectGlobalSubscriptionState(state).BrixFleetSafetyEventReviewActivity?.value,
  selectFleetSafetyEventIdUnderReview,
  (download, id) => (download?.safetyActivityView && isFeedOf(download, id) ? download : undefined),
);

export function isFeedOf({ safetyActivityView: view }: ActivityDownload, event: SafetyEventId | null): boolean {
  return isAnswerFor(event?.deviceId, view?.deviceId) && isAnswerFor(event?.eventMs, view?.eventMs);
}

export const selectFleetSafetyEventReviewActivities = createSelector(
  'selectFleetSafetyEventReviewActivities',
  (state: RootState) => state.fleetSafetyEventReviewActivities,
  selectFleetSafetyEventReviewActivityView,
  (activities, download) => (download ? activities : EMPTY_ARRAY),
);

export const selectFleetSafetyEventReviewSafetyManagers = createSelector(
  'selectFleetSafetyEventReviewSafetyManagers',
  (state: RootState) => state.fleetSafetyEventReviewSafetyManagers,
  selectFleetSafetyEventReviewActivityView,
  (managers, download) => (download ? managers : EMPTY_ARRAY),
);

export const selectFleetSafetyEventReviewActivtiesCommentCount = createSelector(
  'selectFleetSafetyEventReviewActivtiesCommentCount',
  selectFleetSafetyEventReviewActivities,
  (activities) => activities.filter(({ activityTypeEnum }) => activityTypeEnum === COMMENT_ACTIVITY_TYPE).length,
);

export const selectFleetSafetyEventReviewActivtiesUser = createSelector(
  'selectFleetSafetyEventReviewActivtiesUser',
  selectFleetSafetyEventReviewActivityView,
  (download) => download?.currentUser,
);

/** The draft on the event under review, with ids for its mentions. */
export const selectFleetSafetyEventReviewAddComment = createSelector(
  'selectFleetSafetyEventReviewAddComment',
  selectGlobalForms,
  selectFleetSafetyEventIdUnderReview,
  (forms, id) => {
    const event = getValue('eventReviewAddComment.event', undefined, forms);
    const key = id ? safetyEventKey(id) : event;
    if (event === undefined || event === key) return getValue('eventReviewAddComment.comment', '', forms);
    return (key && getValue('eventReviewAddComment.others', EMPTY_OBJECT, forms)[key]) || '';
  },
);

function selectViewFlag(
  name: string,
  flag: 'hasCreatePermissions' | 'hasReadPermission' | 'shouldDisplayCoachingScripts',
) {
  return createSelector(
    name,
    selectFleetSafetyEventReviewActivityView,
    (download) => download?.safetyActivityView?.[flag] ?? false,
  );
}

export const selectFleetSafetyEventReviewHasWriteCommentPermission = selectViewFlag(
  'selectFleetSafetyEventReviewHasWriteCommentPermission',
  'hasCreatePermissions',
);
export const selectFleetSafetyEventReviewHasReadCommentPermission = selectViewFlag(
  'selectFleetSafetyEventReviewHasReadCommentPermission',
  'hasReadPermission',
);
export const selectFleetSafetyEventReviewShouldDisplayCoachingScripts = selectViewFlag(
  'selectFleetSafetyEventReviewShouldDisplayCoachingScripts',
  'shouldDisplayCoachingScripts',
);
