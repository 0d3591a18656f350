/*
 * Keeps the manager's channel list in step with two live queries: one for the newest channels, one
 * for the page after loadingCursor. A page result is turned into a replace action, which merges it
 * into the list and ends the wait. A newest result is merged on top, or takes the place of the
 * whole list when a held channel has dropped out of it. Along the way numNewElements grows, until
 * the manager has viewed the new messages.
 */
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { withActions } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { uniqueBy } from '#core/values/lists.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import { queries } from '#documents/operations.ts';
import {
  fleetMessagesInboxLoadMoreItems,
  fleetMessagesInboxViewedNewMessages,
  fleetReplaceFleetMessagesInboxState,
} from '#fleet/messages/fleet_messages_actions.ts';
import type { FleetMessageChannelListItem } from '#fleet/messages/fleet_messages_types.ts';
import { MESSAGE_CHANNELS_PER_PAGE } from '#fleet/messages/fleet_messages_types.ts';
import {
  mapChannelListQueryResultToDownloadState,
  withChannelPage,
} from '#fleet/messages/inbox/channel_lists_producers.ts';
import type { FleetMessagesInboxState } from '#fleet/messages/inbox/messages_inbox_state.ts';
import { initialFleetMessagesInboxState } from '#fleet/messages/inbox/messages_inbox_state.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

type State = FleetMessagesInboxState;

export const fleetMessagesInboxReducer: Reducer<State> = (state, action) => {
  // The initial state has an empty loadingCursor, which stands for the first page, so the list
  // starts over from there.
  if (globalResetStateOnSignout.guard(action) || globalChangeSelectedOrgId.guard(action))
    return initialFleetMessagesInboxState;
  if (guardSubscribedUpdateAction(queries.BrixFleetMessageChannelListNewest, action)) {
    return onNewest(state, mapChannelListQueryResultToDownloadState(action.payload.result));
  }
  if (guardSubscribedUpdateAction(queries.BrixFleetMessageChannelListPaginated, action)) {
    return withActions(
      state,
      fleetReplaceFleetMessagesInboxState(mapChannelListQueryResultToDownloadState(action.payload.result)),
    );
  }
  if (fleetReplaceFleetMessagesInboxState.guard(action)) {
    const { hasNextPage, messageChannels } = action.payload;
    return {
      ...state,
      loadingCursor: null,
      hasNextPage,
      messageChannels: withChannelPage(state.messageChannels, messageChannels),
    };
  }
  // The last channel's cursor marks where the next page starts. A cursor that is already set means
  // a page is on its way, so further scrolling changes nothing.
  if (fleetMessagesInboxLoadMoreItems.guard(action)) {
    const last = state.messageChannels.at(-1);
    return state.hasNextPage && last && !state.loadingCursor ? { ...state, loadingCursor: last.cursor } : state;
  }
  return fleetMessagesInboxViewedNewMessages.guard(action) ? withTopSeen(state) : state;
};

function onNewest(state: State, page: State): ReducerResult<State> {
  const newest = page.messageChannels;
  const [head] = state.messageChannels;
  // An empty list has no head to count from, so a first result goes through the replace action and
  // counts as no news.
  if (!head) return newest.length === 0 ? state : withActions(state, fleetReplaceFleetMessagesInboxState(page));
  // The old head may be the very channel that is gone. Counting then starts from the topmost held
  // channel that is still in the new page, and from the old head only if none is left.
  if (holdsUnlisted(state, page)) {
    const stillHead = state.messageChannels.find(({ cursor }) => newest.some((channel) => channel.cursor === cursor));
    return { ...page, numNewElements: state.numNewElements + countNewAbove(stillHead ?? head, newest) };
  }
  if (newest.length === 0) return state;
  return {
    ...state,
    messageChannels: uniqueBy([...newest, ...state.messageChannels], ({ cursor }) => cursor),
    numNewElements: state.numNewElements + countNewAbove(head, newest),
  };
}

/**
 * Whether the list has a channel that would stand on the backend's first page and is missing there: the manager may no
 * longer see it. Channels from later pages are in doubt then, too.
 */
function holdsUnlisted({ messageChannels: held }: State, { messageChannels: newest, hasNextPage }: State): boolean {
  const listed = new Set(newest.map(({ driverId }) => driverId));
  const oldest = newest.at(-1);
  // With more pages to come, a missing channel belongs on the first page only if it is newer than
  // the oldest one listed: if that one is at 500, a channel at 700 should be there, and one at 300
  // may stand on a later page. Without further pages, every missing channel counts. An undefined
  // hasNextPage proves nothing.
  const isOnFirstPage = (channel: FleetMessageChannelListItem) =>
    hasNextPage ? oldest && latestMsOf(channel) > latestMsOf(oldest) : hasNextPage === false;
  return held.some((channel) => !listed.has(channel.driverId) && isOnFirstPage(channel));
}

function latestMsOf({ orgLastMessageSentAtMs, driverLastMessageSentAtMs }: FleetMessageChannelListItem): number {
  return Math.max(orgLastMessageSentAtMs, driverLastMessageSentAtMs);
}

function countNewAbove(head: FleetMessageChannelListItem, newest: readonly FleetMessageChannelListItem[]): number {
  // The old head's place in the new page is the number of channels now above it: in [a, b, head]
  // it is 2. If it isn't there at all, a full page is counted.
  const position = newest.findIndex(({ cursor }) => cursor === head.cursor);
  if (position === 0) return deepEquals(newest[0], head) ? 0 : 1;
  // The office's own messages move channels up too, and are no news.
  if (!newest[0]?.orgHasUnread) return 0;
  return position === -1 ? MESSAGE_CHANNELS_PER_PAGE : position;
}

/** Only the first page is kept up to date, so the later ones are fetched anew when the manager scrolls there again. */
function withTopSeen(state: State): State {
  const seen = { ...state, numNewElements: 0, loadingCursor: null };
  // Returning the same object when nothing differs keeps a repeated view from counting as a
  // change.
  if (state.messageChannels.length <= MESSAGE_CHANNELS_PER_PAGE) return shallowEqual(seen, state) ? state : seen;
  // What is cut off proves that there is more, so hasNextPage is set to let the next scroll ask
  // again from the new last channel.
  return { ...seen, hasNextPage: true, messageChannels: state.messageChannels.slice(0, MESSAGE_CHANNELS_PER_PAGE) };
}
