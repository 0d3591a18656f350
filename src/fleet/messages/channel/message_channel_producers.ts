/*
 * Turns a query result into a whole slice state in which at most currentChannel differs from the
 * initial one.
 */
import type { ResultOf } from '#documents/operations.ts';
import type { FleetMessagesState } from '#fleet/messages/channel/message_channel_state.ts';
import {
  initialFleetMessageChannelState,
  initialFleetMessagesState,
} from '#fleet/messages/channel/message_channel_state.ts';

export function mapDownloadToState({ driver }: ResultOf<'BrixFleetMessageChannel'>): FleetMessagesState {
  const channel = driver?.messageChannel;
  // Without a driver or a channel, currentChannel stays null. No driver id is set in either case,
  // so the reducer compares the channel's id itself.
  if (!channel) return initialFleetMessagesState;
  return {
    ...initialFleetMessagesState,
    currentChannel: {
      ...initialFleetMessageChannelState,
      id: driver.id,
      driverName: driver.name,
      messages: channel.messages,
      driverLastSeenAtMs: channel.driverLastMessageSeenAtMs,
      driverLastReadAtMs: channel.driverLastMessageReadAtMs,
      orgLastReadAtMs: channel.orgLastMessageReadAtMs,
    },
  };
}
