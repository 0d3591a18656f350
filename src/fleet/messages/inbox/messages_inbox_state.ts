import type { FleetMessageChannelListItem } from '#fleet/messages/fleet_messages_types.ts';

export interface FleetMessagesInboxState {
  /** The page that is awaited is the one after this channel. The empty text: the first. Null: none. */
  readonly loadingCursor?: string | null;
  readonly messageChannels: readonly FleetMessageChannelListItem[];
  /** How many channels have come to the top since the manager last saw it. */
  readonly numNewElements: number;
  readonly hasNextPage?: boolean | undefined;
}

export const initialFleetMessagesInboxState: FleetMessagesInboxState = {
  loadingCursor: '',
  messageChannels: [],
  numNewElements: 0,
};

export interface FleetMessagesInboxSearchState {
  readonly inboxSearchQuery: string;
  readonly messageChannels: readonly FleetMessageChannelListItem[];
  /** The search asks for the results after this channel. The empty text: from the first. */
  readonly loadingCursor: string;
  readonly isLoading: boolean;
  readonly hasNextPage?: boolean | undefined;
}

export const initialFleetMessagesInboxSearchState: FleetMessagesInboxSearchState = {
  inboxSearchQuery: '',
  messageChannels: [],
  loadingCursor: '',
  isLoading: false,
};

export const mockMessageChannelQ: Omit<FleetMessageChannelListItem, 'cursor'> = {
  driverId: 1001,
  driver: { id: 1001, name: 'Maria Lopez', isDeleted: false },
  latestMessage: {
    messageBody: 'At dock 4 now.',
    senderName: 'Maria Lopez',
    sentAtMs: 1_717_419_900_000,
    senderUserId: null,
    shouldBlur: false,
  },
  orgLastMessageSentAtMs: 1_717_419_600_000,
  driverLastMessageSentAtMs: 1_717_419_900_000,
  orgHasUnread: false,
  orgHasReplied: true,
};

export const mockMessageChannel: FleetMessageChannelListItem = { ...mockMessageChannelQ, cursor: 'channel-1001' };

export const mockFleetMessagesInboxState: FleetMessagesInboxState = {
  loadingCursor: mockMessageChannel.cursor,
  messageChannels: [mockMessageChannel],
  numNewElements: 0,
  hasNextPage: false,
};

export const mockFleetMessagesInboxSearchState: FleetMessagesInboxSearchState = {
  ...initialFleetMessagesInboxSearchState,
  inboxSearchQuery: 'Maria',
  messageChannels: [mockMessageChannel],
};
