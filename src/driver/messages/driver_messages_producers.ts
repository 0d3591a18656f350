import type { ReadReceipt } from '#driver/messages/driver_messages_actions.ts';
import type { DriverMessagesState } from '#driver/messages/driver_messages_state.ts';
import { initialDriverMessagesState } from '#driver/messages/driver_messages_state.ts';
import type {
  DriverMessage,
  DriverMessageChannel,
  DriverMessageSend,
  SentDriverMessage,
} from '#driver/messages/driver_messages_types.ts';

/** The queue holds the receipts of everybody on the phone, and "Play" can come for an old message after a new one. */
export function withReadMark(state: DriverMessagesState, { driverId, lastReadMs }: ReadReceipt): DriverMessagesState {
  const channel = state.driver?.id === driverId && state.driver.messageChannel;
  if (!channel || lastReadMs <= channel.driverLastMessageReadAtMs) return state;
  return { ...state, driver: { id: driverId, messageChannel: { ...channel, driverLastMessageReadAtMs: lastReadMs } } };
}

type Channels = Pick<DriverMessagesState, 'driver'>;

const emptyChannel: DriverMessageChannel = { driverLastMessageReadAtMs: 0, orgLastMessageReadAtMs: 0, messages: [] };
/** More than anybody writes while one download is on its way. */
const KEPT_SENT_MESSAGES = 20;

/** The sent message stands in the channel at once: the next download may be ten seconds away. */
export function withSentMessage(
  state: DriverMessagesState,
  { driverId, messageBody, sentAtMs }: DriverMessageSend,
  arrivedAtUptimeMs: number,
): DriverMessagesState {
  const channel = (state.driver?.id === driverId && state.driver.messageChannel) || emptyChannel;
  const formerCount = countLike(channel.messages, { senderDriverId: driverId, messageBody });
  const own = channel.messages.findLast(({ senderDriverId }) => senderDriverId === driverId);
  const message: SentDriverMessage = {
    createdAtMs: sentAtMs,
    messageBody,
    senderDriverId: driverId,
    senderUserId: null,
    senderName: own?.senderName ?? '',
    arrivedAtUptimeMs,
    formerCount,
  };
  return {
    ...state,
    driver: { id: driverId, messageChannel: withMessages(channel, [message]) },
    sentMessages: [...state.sentMessages.slice(1 - KEPT_SENT_MESSAGES), message],
  };
}

/** A message that has arrived is no longer to be sent, even if the answer to it was lost. */
export function withoutArrivedSends(
  state: DriverMessagesState,
  hasArrived: (send: DriverMessageSend) => boolean,
): DriverMessagesState {
  const leftSends = state.leftSends.filter((send) => !hasArrived(send));
  if (!state.unconfirmedSend || !hasArrived(state.unconfirmedSend)) return { ...state, leftSends };
  return { ...withoutSend(state), newMessageValue: '', unconfirmedSend: null, leftSends };
}

export function withoutSend(state: DriverMessagesState): DriverMessagesState {
  if (!state.newMessagePending) return state;
  return { ...state, newMessagePending: false, newMessagePendingSinceMs: null, newMessageRequestUuid: null };
}

/** The phone is another driver's now. Each driver finds what he had begun to write when the phone is his again. */
export function withWriter(state: DriverMessagesState, viewedDriverId: number | null): DriverMessagesState {
  const { viewedDriverId: formerId, newMessageValue, unconfirmedSend, leftSends, leftTexts } = state;
  if (viewedDriverId !== null && viewedDriverId === formerId) return state;
  const isBegun = formerId !== null && newMessageValue !== '' && !unconfirmedSend;
  const texts = isBegun ? { ...leftTexts, [formerId]: newMessageValue } : leftTexts;
  const { [String(viewedDriverId)]: ownText = '', ...otherTexts } = texts;
  return {
    ...initialDriverMessagesState,
    viewedDriverId,
    newMessageValue: ownText,
    leftTexts: otherTexts,
    leftSends: unconfirmedSend ? [...leftSends, unconfirmedSend] : leftSends,
  };
}

/**
 * Once the channel has shown that a message didn't arrive, the text that its writer left behind is his to send again.
 */
export function withReturnedSend(state: DriverMessagesState): DriverMessagesState {
  const returned = state.leftSends.find(({ driverId }) => driverId === state.driver?.id);
  if (!returned || state.newMessageValue) return state;
  const leftSends = state.leftSends.filter((send) => send !== returned);
  return { ...state, newMessageValue: returned.messageBody, unconfirmedSend: returned, leftSends };
}

/** Messages are stamped when they arrive, so an earlier one with the same words is another. */
export function isInChannel({ driverId, messageBody, sentAtMs }: DriverMessageSend, { driver }: Channels): boolean {
  const messages = driver?.id === driverId ? driver.messageChannel?.messages : undefined;
  return Boolean(
    messages?.some(
      (message) =>
        message.senderDriverId === driverId && message.messageBody === messageBody && message.createdAtMs >= sentAtMs,
    ),
  );
}

/** A download that was asked for before a message arrived may lack it. */
export function withMissingMessages(
  driver: DriverMessagesState['driver'],
  sentMessages: readonly SentDriverMessage[],
  askedAtUptimeMs: number,
): DriverMessagesState['driver'] {
  const channel = driver?.messageChannel ?? emptyChannel;
  const missing = sentMessages.filter(
    (sent) =>
      sent.senderDriverId === driver?.id &&
      sent.arrivedAtUptimeMs >= askedAtUptimeMs &&
      countLike(channel.messages, sent) <= sent.formerCount,
  );
  return driver && missing.length > 0 ? { ...driver, messageChannel: withMessages(channel, missing) } : driver;
}

function countLike(
  messages: readonly DriverMessage[],
  { senderDriverId, messageBody }: Pick<DriverMessage, 'senderDriverId' | 'messageBody'>,
): number {
  return messages.filter((other) => other.senderDriverId === senderDriverId && other.messageBody === messageBody)
    .length;
}

function withMessages(channel: DriverMessageChannel, added: readonly SentDriverMessage[]): DriverMessageChannel {
  const shown = added.map(({ arrivedAtUptimeMs: _, formerCount: __, ...message }) => message);
  return { ...channel, messages: [...channel.messages, ...shown].toSorted((a, b) => a.createdAtMs - b.createdAtMs) };
}
