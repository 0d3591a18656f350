import type { Reducer } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { queries } from '#documents/operations.ts';
import {
  fleetMessagesChangeInboxSearchQuery,
  fleetMessagesInboxSearchLoadMoreItems,
} from '#fleet/messages/fleet_messages_actions.ts';
import {
  mapChannelListQueryResultToDownloadState,
  withChannelPage,
} from '#fleet/messages/inbox/channel_lists_producers.ts';
import type { FleetMessagesInboxSearchState } from '#fleet/messages/inbox/messages_inbox_state.ts';
import { initialFleetMessagesInboxSearchState } from '#fleet/messages/inbox/messages_inbox_state.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

export const fleetMessagesInboxSearchReducer: Reducer<FleetMessagesInboxSearchState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action) || globalChangeSelectedOrgId.guard(action))
    return initialFleetMessagesInboxSearchState;
  if (fleetMessagesChangeInboxSearchQuery.guard(action)) {
    const text = action.payload;
    // The same text is the same query, which would not answer again.
    if (text === state.inboxSearchQuery) return state;
    return { ...state, inboxSearchQuery: text, isLoading: text !== '', messageChannels: [], loadingCursor: '' };
  }
  if (guardSubscribedUpdateAction(queries.BrixFleetMessageChannelListSearch, action)) {
    const { messageChannels, hasNextPage } = mapChannelListQueryResultToDownloadState(action.payload.result);
    // A later page is also empty when the manager may no longer see the channel before it. The search then begins anew.
    if (messageChannels.length === 0 && state.loadingCursor !== '') return { ...state, loadingCursor: '' };
    const found = new Set(messageChannels.map(({ driverId }) => driverId));
    // The first page is complete: a channel that it lacks is no longer found, or the manager may no longer see it.
    const listed =
      state.loadingCursor === ''
        ? state.messageChannels.filter(({ driverId }) => found.has(driverId))
        : state.messageChannels;
    return {
      ...state,
      messageChannels: withChannelPage(listed, messageChannels),
      hasNextPage,
      isLoading: false,
    };
  }
  // The manager may no longer open one of the channels. Only the page that was asked for last is kept up to date, so
  // all are asked for anew.
  if (guardSubscribedUpdateAction(queries.BrixFleetMessageChannel, action)) {
    const isRefused = !action.payload.result.driver?.messageChannel;
    return isRefused && state.loadingCursor !== '' ? { ...state, loadingCursor: '' } : state;
  }
  if (fleetMessagesInboxSearchLoadMoreItems.guard(action)) {
    const cursor = state.messageChannels.at(-1)?.cursor;
    return state.hasNextPage && cursor && cursor !== state.loadingCursor
      ? { ...state, loadingCursor: cursor, isLoading: true }
      : state;
  }
  return state;
};
