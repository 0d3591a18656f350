/*
 * Works out from the state which live queries the message pages need at the moment. Flags for the
 * current route are combined with the selected organization, the paging cursors and the search
 * text, and each selector yields either a subscription or undefined. The last selector gathers the
 * four results into one table. Nothing is opened or closed here by hand: leaving a page or
 * changing an input changes what the selectors return.
 */
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { selectSubscriptionsOf } from '#connection/live_queries/subscription_table_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { queries } from '#documents/operations.ts';
import { MESSAGE_CHANNELS_PER_PAGE } from '#fleet/messages/fleet_messages_types.ts';
import {
  selectFleetMessagesInboxLoadingCursor,
  selectFleetMessagesInboxSearchLoadingCursor,
  selectFleetMessagesInboxSearchQuery,
} from '#fleet/messages/inbox/messages_inbox_selectors.ts';
import { selectFleetCurrentRoute } from '#fleet/navigation/fleet_gate_selectors.ts';
import { selectIsOnFleetPage } from '#fleet/navigation/fleet_route_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { selectGlobalSelectedOrgId } from '#organizations/organizations_selectors.ts';

/**
 * Gates both inbox queries below, the paged one and the newest one.
 */
export const selectFleetCurrentRouteIsMessagesInbox = selectIsOnFleetPage(
  'selectFleetCurrentRouteIsMessagesInbox',
  KorvaneFleetPaths.messagesInbox,
);

export const selectFleetCurrentRouteIsMessagesInboxSearch = selectIsOnFleetPage(
  'selectFleetCurrentRouteIsMessagesInboxSearch',
  KorvaneFleetPaths.messagesInboxSearch,
);

export const selectFleetCurrentRouteIsMessageChannel = selectIsOnFleetPage(
  'selectFleetCurrentRouteIsMessageChannel',
  KorvaneFleetPaths.messageChannel,
);

/** -1 on every other page. */
export const selectFleetMessageChannelDriverId = createSelector(
  'selectFleetMessageChannelDriverId',
  selectFleetCurrentRoute,
  ({ path, routeParams }) => (path === KorvaneFleetPaths.messageChannel ? Number(routeParams.driverId) : -1),
);

/**
 * The name matters, since the queries receive it through shorthand as their `count` variable. All
 * three list queries share it, so each asks for 20 channels.
 */
const count = MESSAGE_CHANNELS_PER_PAGE;

/**
 * Exists only while a further page is wanted: a null cursor means that none is loading. The state
 * built from a query result has `loadingCursor: null`, so storing it as it is ends this
 * subscription.
 */
export const selectFleetMessagesInboxActiveSubscription = createSelector(
  'selectFleetMessagesInboxActiveSubscription',
  selectFleetCurrentRouteIsMessagesInbox,
  selectGlobalSelectedOrgId,
  selectFleetMessagesInboxLoadingCursor,
  (isOpen, orgId, cursor) =>
    isOpen && orgId !== null && cursor !== null
      ? makeSubscription(queries.BrixFleetMessageChannelListPaginated, { orgId, count, cursor })
      : undefined,
);

/**
 * Takes no cursor and so doesn't depend on paging: it stays up for as long as the inbox is open
 * with an organization selected, also while the paged query runs beside it.
 */
export const selectFleetMessagesInboxNewestSubscription = createSelector(
  'selectFleetMessagesInboxNewestSubscription',
  selectFleetCurrentRouteIsMessagesInbox,
  selectGlobalSelectedOrgId,
  (isOpen, orgId) =>
    isOpen && orgId !== null
      ? makeSubscription(queries.BrixFleetMessageChannelListNewest, { orgId, count })
      : undefined,
);

/**
 * Unlike in the paged inbox query, the cursor isn't tested, so a null one doesn't hold the search
 * back. What does is an empty search text.
 */
export const selectFleetMessagesInboxSearchSubscription = createSelector(
  'selectFleetMessagesInboxSearchSubscription',
  selectFleetCurrentRouteIsMessagesInboxSearch,
  selectGlobalSelectedOrgId,
  selectFleetMessagesInboxSearchLoadingCursor,
  selectFleetMessagesInboxSearchQuery,
  (isOpen, orgId, cursor, searchQuery) =>
    isOpen && orgId !== null && searchQuery !== ''
      ? makeSubscription(queries.BrixFleetMessageChannelListSearch, { orgId, cursor, searchQuery, count })
      : undefined,
);

/**
 * The flag is checked first so that the -1 used on other pages isn't sent as a driver. On a
 * channel's page the id comes from the route as text, so '42' is sent as 42. No organization is
 * needed here.
 */
export const selectFleetMessageChannelSubscription = createSelector(
  'selectFleetMessageChannelSubscription',
  selectFleetCurrentRouteIsMessageChannel,
  selectFleetMessageChannelDriverId,
  (isOpen, driverId) => (isOpen ? makeSubscription(queries.BrixFleetMessageChannel, { driverId }) : undefined),
);

export const selectFleetMessagesActiveSubscriptions = selectSubscriptionsOf('selectFleetMessagesActiveSubscriptions', {
  MessagesInboxActiveSubscription: selectFleetMessagesInboxActiveSubscription,
  MessagesInboxNewestSubscription: selectFleetMessagesInboxNewestSubscription,
  MessagesInboxSearchSubscription: selectFleetMessagesInboxSearchSubscription,
  MessageChannelSubscription: selectFleetMessageChannelSubscription,
});
