/*
 * Derives from the route and the form which live queries are wanted: the week's requests, the
 * verdict on a request and a single retrieved video. Each selector yields undefined while its
 * query isn't needed.
 */
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import {
  selectFleetCurrentRouteIsSafetyInbox,
  selectFleetCurrentRouteIsVideoRetrievalModal,
  selectFleetVideoRetrievalView,
} from '#fleet/navigation/fleet_safety_route_selectors.ts';
import { selectFleetVideoRetrievalRequestQuestion } from '#fleet/video_retrieval/request/retrieval_request_selectors.ts';
import { selectGlobalCurrentGroupId } from '#organizations/current_org_selectors.ts';

/**
 * Compared with null rather than tested for truth, so a group id of 0 would still subscribe.
 */
export const selectFleetSafetyVideoRetrievalSubscription = createSelector(
  'selectFleetSafetyVideoRetrievalSubscription',
  selectGlobalCurrentGroupId,
  selectFleetCurrentRouteIsSafetyInbox,
  (groupId, isShown) =>
    groupId === null || !isShown
      ? undefined
      : makeSubscription(queries.BrixFleetSafetyVideoRetrieval, { groupId, duration: MILLISECONDS_IN_WEEK }),
);

/**
 * The variables are the very question that the verdict selector later compares the answer with, so
 * a change of vehicle, time or tab asks anew.
 */
export const selectFleetSafetyVideoRetrievalRequestModalSubscription = createSelector(
  'selectFleetSafetyVideoRetrievalRequestModalSubscription',
  selectFleetCurrentRouteIsVideoRetrievalModal,
  selectFleetVideoRetrievalRequestQuestion,
  (isShown, question) =>
    isShown && question ? makeSubscription(queries.BrixFleetSafetyRetrievalRequestValidation, question) : undefined,
);

/**
 * The route's own parameters serve as the query's variables.
 */
export const selectFleetSafetyVideoRetrievalViewSubscription = createSelector(
  'selectFleetSafetyVideoRetrievalViewSubscription',
  selectFleetVideoRetrievalView,
  (route) => (route ? makeSubscription(queries.BrixFleetSafetyVideoRetrievalView, route) : undefined),
);
