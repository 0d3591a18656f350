/** Where a message to many drivers was begun. */
export const ComposeFlowSource = {
  /** The recipients are picked first. */
  MessagesInbox: 1,
  /** From a vehicle or a driver: the recipient is given. */
  VehicleShow: 2,
} as const;
export type ComposeFlowSource = (typeof ComposeFlowSource)[keyof typeof ComposeFlowSource];

/** A message from the office has a `senderUserId`, one from the driver a `senderDriverId`. */
export interface FleetMessage {
  /** When it arrived at the backend. */
  readonly createdAtMs: number;
  readonly messageBody: string;
  readonly senderUserId: number | null;
  readonly senderDriverId: number | null;
  readonly senderName: string;
  /** Whether the message is redacted: its body must not be shown. */
  readonly shouldBlur: boolean;
}

/** A message that was sent, and isn't confirmed yet. Its time is the whole second in which it was sent. */
export interface FleetPendingMessage extends FleetMessage {
  readonly mutationUuid: string;
  readonly recipientId: number;
  readonly recipientName: string | null;
}

export interface FleetBatchMessage {
  readonly tagIds: readonly number[];
  readonly driverIds: readonly number[];
  readonly messageBody: string;
  readonly sentAtMs: number;
  readonly numRecipients: number;
  /** Of the picked drivers and tags. */
  readonly recipientNames: readonly string[];
}

export interface FleetSentBatch extends FleetBatchMessage {
  readonly uuid: string;
}

/** A driver's channel, as the inbox and the search list it. */
export interface FleetMessageChannelListItem {
  /** The position for paging; it stays the same when the channel moves in the list. */
  readonly cursor: string;
  readonly driverId: number;
  readonly driver?: { readonly id: number; readonly name: string; readonly isDeleted: boolean } | null;
  readonly latestMessage?: LatestMessage | null;
  readonly orgLastMessageSentAtMs: number;
  readonly driverLastMessageSentAtMs: number;
  readonly orgHasUnread: boolean;
  readonly orgHasReplied: boolean;
}

interface LatestMessage extends Pick<FleetMessage, 'messageBody' | 'senderName' | 'senderUserId' | 'shouldBlur'> {
  readonly sentAtMs: number;
}

export const MESSAGE_CHANNELS_PER_PAGE = 20;
