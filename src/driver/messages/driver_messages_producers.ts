import type { ReadReceipt } from '#driver/messages/driver_messages_actions.ts';
import type { DriverMessagesState } from '#driver/messages/driver_messages_state.ts';
import { initialDriverMessagesState } from '#driver/messages/driver_messages_state.ts';
import type { DriverMessage, DriverMessageChannel } from '#driver/messages/driver_messages_types.ts';
import {
  isFiniteNumber,
  isFlag,
  isRecord,
  isText,
  restoreFields,
  restoreList,
  restoreValue,
} from '#frame/persistence/restored_values.ts';

type Downloaded = Pick<DriverMessagesState, 'driver' | 'organization'>;

/** A download, or what was stored of one. A damaged message costs only itself. */
export function readDownloadedMessages({
  driver,
  organization,
}: {
  readonly driver?: unknown;
  readonly organization?: unknown;
}): Downloaded {
  return {
    driver:
      isRecord(driver) && isFiniteNumber(driver.id)
        ? { id: driver.id, messageChannel: readChannel(driver.messageChannel) }
        : null,
    organization: isRecord(organization)
      ? { messageTextToSpeechEnabled: organization.messageTextToSpeechEnabled === true }
      : null,
  };
}

function readChannel(channel: unknown): DriverMessageChannel | null {
  if (!isRecord(channel)) return null;
  return {
    driverLastMessageReadAtMs: restoreValue(channel.driverLastMessageReadAtMs, isFiniteNumber, 0),
    orgLastMessageReadAtMs: restoreValue(channel.orgLastMessageReadAtMs, isFiniteNumber, 0),
    messages: restoreList(channel.messages, isMessage),
  };
}

function isMessage(value: unknown): value is DriverMessage {
  return isRecord(value) && isFiniteNumber(value.createdAtMs) && isText(value.messageBody) && isText(value.senderName);
}

/** No send is under way after a start: its answer could never come, and the input would stay locked. */
export function restoreMessages(state: DriverMessagesState, stored: unknown): DriverMessagesState {
  if (!isRecord(stored)) return state;
  const checks = { driverLastNotifiedAtMs: isFiniteNumber, newMessageValue: isText, hasDriverMessageChannel: isFlag };
  return { ...restoreFields(initialDriverMessagesState, stored, checks), ...readDownloadedMessages(stored) };
}

/** The queue holds the receipts of everybody on the phone, and "Play" can come for an old message after a new one. */
export function withReadMark(state: DriverMessagesState, { driverId, lastReadMs }: ReadReceipt): DriverMessagesState {
  const channel = state.driver?.id === driverId && state.driver.messageChannel;
  if (!channel || lastReadMs <= channel.driverLastMessageReadAtMs) return state;
  return { ...state, driver: { id: driverId, messageChannel: { ...channel, driverLastMessageReadAtMs: lastReadMs } } };
}
