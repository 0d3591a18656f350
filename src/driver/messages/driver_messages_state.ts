import type { DriverMessageChannel } from '#driver/messages/driver_messages_types.ts';

export interface DriverMessagesState {
  readonly driver: { readonly id: number; readonly messageChannel: DriverMessageChannel | null } | null;
  readonly organization: { readonly messageTextToSpeechEnabled: boolean } | null;
  /** The newest message that he has been told of. */
  readonly driverLastNotifiedAtMs: number | null;
  readonly newMessageValue: string;
  readonly newMessagePending: boolean;
  /** Device time at which he pressed "Send". */
  readonly newMessagePendingSinceMs: number | null;
  /** The request whose answer the send waits for. That to any other is of a send that was given up. */
  readonly newMessageRequestUuid: string | null;
  /** The backend was asked to create it since he signed in. */
  readonly hasDriverMessageChannel: boolean;
  readonly waitingToUpdateReadReceipt: boolean;
  /** Device time. */
  readonly readReceiptTimerStartMs: number | null;
}

export const initialDriverMessagesState: DriverMessagesState = {
  driver: null,
  organization: null,
  driverLastNotifiedAtMs: null,
  newMessageValue: '',
  newMessagePending: false,
  newMessagePendingSinceMs: null,
  newMessageRequestUuid: null,
  hasDriverMessageChannel: false,
  waitingToUpdateReadReceipt: false,
  readReceiptTimerStartMs: null,
};
