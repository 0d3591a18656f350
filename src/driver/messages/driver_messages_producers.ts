import type { ReadReceipt } from '#driver/messages/driver_messages_actions.ts';
import type { DriverMessagesState } from '#driver/messages/driver_messages_state.ts';

/** The queue holds the receipts of everybody on the phone, and "Play" can come for an old message after a new one. */
export function withReadMark(state: DriverMessagesState, { driverId, lastReadMs }: ReadReceipt): DriverMessagesState {
  const channel = state.driver?.id === driverId && state.driver.messageChannel;
  if (!channel || lastReadMs <= channel.driverLastMessageReadAtMs) return state;
  return { ...state, driver: { id: driverId, messageChannel: { ...channel, driverLastMessageReadAtMs: lastReadMs } } };
}
