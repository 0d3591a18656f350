/** What the safety and video pages read from the current route. */

import { createSelector } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectFleetCurrentRoute } from '#fleet/navigation/fleet_gate_selectors.ts';
import { selectIsOnFleetPage } from '#fleet/navigation/fleet_route_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';

/**
 * The route's pattern is compared as a whole, so this is false on the inbox's search and filter
 * pages.
 */
export const selectFleetCurrentRouteIsSafetyInbox = selectIsOnFleetPage(
  'selectFleetCurrentRouteIsSafetyInbox',
  KorvaneFleetPaths.safety,
);
export const selectFleetCurrentRouteIsSafetyInboxSearch = selectIsOnFleetPage(
  'selectFleetCurrentRouteIsSafetyInboxSearch',
  KorvaneFleetPaths.safetySearch,
);
export const selectFleetCurrentRouteIsSafetyFilters = selectIsOnFleetPage(
  'selectFleetCurrentRouteIsSafetyFilters',
  KorvaneFleetPaths.safetyFilters,
);
export const selectFleetCurrentRouteIsVideoRetrievalModal = selectIsOnFleetPage(
  'selectFleetCurrentRouteIsVideoRetrievalModal',
  KorvaneFleetPaths.safetyVideoRetrievalRequest,
);

/**
 * Reads a tab number from the route, but only while `page` is shown. With `safetyTabIdx` at '1'
 * the safety page gives 1, and every other page gives `elsewhere`. The default of -1 is no index
 * of an array, so it can't be taken for the first tab. If the page is shown without the parameter,
 * the result is NaN and not `elsewhere`.
 */
function selectTabIndex(name: string, page: KorvaneFleetPaths, parameter: string, elsewhere = -1) {
  return createSelector(name, selectFleetCurrentRoute, ({ path, routeParams }) =>
    path === page ? Number(routeParams[parameter]) : elsewhere,
  );
}

export const selectFleetSafetyTabIdx = selectTabIndex(
  'selectFleetSafetyTabIdx',
  KorvaneFleetPaths.safety,
  'safetyTabIdx',
);
export const selectFleetSafetySearchTabIdx = selectTabIndex(
  'selectFleetSafetySearchTabIdx',
  KorvaneFleetPaths.safetySearch,
  'safetySearchTabIdx',
);
export const selectFleetSafetyVideoRetrievalRequestTabIdx = selectTabIndex(
  'selectFleetSafetyVideoRetrievalRequestTabIdx',
  KorvaneFleetPaths.safetyVideoRetrievalRequest,
  'safetyVideoRetrievalRequestTabIdx',
);
/** For writing back into a path, so the first tab where the page isn't open. */
export const selectFleetCurrentVideoRetrievalRequestIndex = selectTabIndex(
  'selectFleetCurrentVideoRetrievalRequestIndex',
  KorvaneFleetPaths.safetyVideoRetrievalRequest,
  'safetyVideoRetrievalRequestTabIdx',
  0,
);

/**
 * The modal's name while `page` is shown. Another page, a missing parameter and an empty one all
 * come out as null, so callers have a single value to test for.
 */
function selectModal(name: string, page: KorvaneFleetPaths) {
  return createSelector(
    name,
    selectFleetCurrentRoute,
    ({ path, routeParams }) => (path === page && routeParams.modal) || null,
  );
}

export const selectFleetCurrentSafetyEventReviewModal = selectModal(
  'selectFleetCurrentSafetyEventReviewModal',
  KorvaneFleetPaths.safetyEventReview,
);
export const selectFleetCurrentVideoRetrievalViewModal = selectModal(
  'selectFleetCurrentVideoRetrievalViewModal',
  KorvaneFleetPaths.safetyVideoRetrievalView,
);
export const selectFleetCurrentVideoRetrievalRequestModal = selectModal(
  'selectFleetCurrentVideoRetrievalRequestModal',
  KorvaneFleetPaths.safetyVideoRetrievalRequest,
);

/** Stays the same object while a modal opens over the page, so that the page's live queries stay as they are. */
function selectEvent(name: string, ...pages: readonly string[]) {
  // Route parameters are strings, so both are turned into numbers here. A modal changes the route
  // and makes this run again; comparing by content is what lets the earlier object stand.
  return createSelector(
    name,
    selectFleetCurrentRoute,
    ({ path, routeParams: { deviceId, eventMs } }) =>
      pages.includes(path) ? { deviceId: Number(deviceId), eventMs: Number(eventMs) } : null,
    { outputsAreEqual: deepEquals },
  );
}

/**
 * Both pages go through one selector, so opening the comments of an event keeps the same object as
 * long as device and time stay the same.
 */
export const selectFleetCurrentSafetyEventReview = selectEvent(
  'selectFleetCurrentSafetyEventReview',
  KorvaneFleetPaths.safetyEventReview,
  KorvaneFleetPaths.safetyEventReviewComments,
);
/**
 * Null on the review page itself, as only the path of the label options is given.
 */
export const selectFleetCurrentSafetyEventReviewLabelOptions = selectEvent(
  'selectFleetCurrentSafetyEventReviewLabelOptions',
  KorvaneFleetPaths.safetyEventReviewLabelOptions,
);

/**
 * Not built with `selectEvent`, because this path names its subject by `startMs` and `eventId` and
 * has no `eventMs`. The comparison by content serves the same end as there.
 */
export const selectFleetVideoRetrievalView = createSelector(
  'selectFleetVideoRetrievalView',
  selectFleetCurrentRoute,
  ({ path, routeParams: { deviceId, startMs, eventId } }) =>
    path === KorvaneFleetPaths.safetyVideoRetrievalView
      ? { deviceId: Number(deviceId), startMs: Number(startMs), eventId: Number(eventId) }
      : null,
  { outputsAreEqual: deepEquals },
);
