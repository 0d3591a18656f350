import type { ResultOf } from '#documents/operations.ts';
import type { FleetMessageChannelListItem } from '#fleet/messages/fleet_messages_types.ts';
import type { FleetMessagesInboxState } from '#fleet/messages/inbox/messages_inbox_state.ts';

type Channels = readonly FleetMessageChannelListItem[];

/** The three queries of channels answer alike. */
export function mapChannelListQueryResultToDownloadState(
  result: ResultOf<'BrixFleetMessageChannelListNewest'>,
): FleetMessagesInboxState {
  const connection = result.organization?.messageChannelsConnection;
  return {
    messageChannels: connection?.edges.map(({ node, cursor }) => ({ ...node, cursor })) ?? [],
    hasNextPage: connection?.pageInfo.hasNextPage,
    numNewElements: 0,
    loadingCursor: null,
  };
}

/**
 * Pages overlap, and a live query brings its page again: a driver who is listed already is brought up to date where he
 * stands.
 */
export function withChannelPage(listed: Channels, page: Channels): Channels {
  const byDriverId = new Map([...listed, ...page].map((channel) => [channel.driverId, channel]));
  return [...byDriverId.values()];
}
