import type { FleetMessage, FleetPendingMessage } from '#fleet/messages/fleet_messages_types.ts';

export interface FleetMessageChannel {
  /** The driver's id. */
  readonly id: number;
  readonly waitingToUpdateLastRead: boolean;
  /** Device time. */
  readonly lastReadTimerStartMs: number | null;
  readonly draftMessageText: string;
  /** A message that failed. Its text came back as the draft: sent again unchanged, it goes as the same message. */
  readonly failedMessage?: FleetPendingMessage | undefined;
  /** Sent since the page was opened, in that order. */
  readonly pendingMessages: readonly FleetPendingMessage[];
  readonly driverName: string | null;
  /** The oldest first. */
  readonly messages: readonly FleetMessage[];
  /** The time of the newest message that the driver has read; 0: none. */
  readonly driverLastReadAtMs: number;
  /** When the driver read that message; 0: unknown. */
  readonly driverLastSeenAtMs: number;
  /** Up to when the office has read the driver's messages; 0: unknown. */
  readonly orgLastReadAtMs: number;
}

export interface FleetMessagesState {
  /** The driver whose channel page is mounted. */
  readonly currentMessageChannelDriverId: number | null;
  readonly currentChannel: FleetMessageChannel | null;
  /** Messages on their way whose page was left: if one fails, its writer is still told. */
  readonly unansweredMessages?: readonly FleetPendingMessage[];
}

export const initialFleetMessageChannelState: FleetMessageChannel = {
  id: 0,
  waitingToUpdateLastRead: false,
  lastReadTimerStartMs: null,
  draftMessageText: '',
  pendingMessages: [],
  driverName: null,
  messages: [],
  driverLastReadAtMs: 0,
  driverLastSeenAtMs: 0,
  orgLastReadAtMs: 0,
};

export const initialFleetMessagesState: FleetMessagesState = {
  currentMessageChannelDriverId: null,
  currentChannel: null,
};

export const mockFleetMessagesState: FleetMessagesState = {
  ...initialFleetMessagesState,
  currentChannel: {
    id: 1001,
    waitingToUpdateLastRead: true,
    lastReadTimerStartMs: 1_717_420_000_000,
    draftMessageText: 'Call me when you are unloaded.',
    pendingMessages: [],
    driverName: 'Maria Lopez',
    messages: [
      {
        createdAtMs: 1_717_419_600_000,
        messageBody: 'Use dock 4.',
        senderUserId: 7001,
        senderDriverId: null,
        senderName: 'Ines Carter',
        shouldBlur: false,
      },
    ],
    driverLastReadAtMs: 1_717_419_600_000,
    driverLastSeenAtMs: 1_717_419_720_000,
    orgLastReadAtMs: 1_717_419_600_000,
  },
};
