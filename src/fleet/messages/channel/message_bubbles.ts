import { formatDateTime } from '#core/time/date_time.ts';
import { withMessageKeys } from '#design_system/messages/message_keys.ts';
import type { MessagePart } from '#design_system/messages/message_links.ts';
import { formatMessageWithLinks } from '#design_system/messages/message_links.ts';
import type { FleetMessage } from '#fleet/messages/fleet_messages_types.ts';
import { formatMessageBody } from '#fleet/messages/message_bodies.ts';
import { createDriverMessageSentAtTimeLabel } from '#localization/message_time_labels.ts';

export interface FleetMessageChannelBubble {
  /** Whether somebody in the office wrote the message. */
  readonly isSent: boolean;
  readonly isSentByCurrentUser: boolean;
  readonly timeLabel: string;
  readonly senderName: string;
  readonly messageBody: readonly MessagePart[];
  /** Whether the unread messages begin here. */
  readonly includeUnreadMarker: boolean;
  /** When the driver read up to this message. Empty under every other one. */
  readonly lastReadReceipt: string;
  readonly createdAtMs: number;
  readonly listKey: string;
}

export interface Conversation {
  readonly id: number;
  readonly driverName: string | null;
  readonly messages: readonly FleetMessage[];
  readonly pendingMessages: readonly FleetMessage[];
  readonly driverLastReadAtMs: number;
  readonly driverLastSeenAtMs: number;
  readonly orgLastReadAtMs: number;
}

interface Reader {
  readonly userId: number | null | undefined;
  readonly language: string;
  readonly nowMs: number;
}

/** The newest first. */
export function makeBubbles(
  conversation: Conversation,
  { userId, language, nowMs }: Reader,
): readonly FleetMessageChannelBubble[] {
  const { messages, pendingMessages, driverLastReadAtMs, driverLastSeenAtMs, orgLastReadAtMs } = conversation;
  const entries = withMessageKeys([
    ...messages,
    ...pendingMessages.filter((pending) => !isDelivered(pending, messages)),
  ]);
  const firstUnread = orgLastReadAtMs
    ? entries.findIndex(({ senderDriverId, createdAtMs }) => senderDriverId && createdAtMs > orgLastReadAtMs)
    : -1;
  const hasReceipt = driverLastReadAtMs !== 0 && driverLastSeenAtMs !== 0;
  return entries
    .map((entry, index) => {
      const { createdAtMs, senderName, listKey } = entry;
      const isSent = Boolean(entry.senderUserId);
      const isLastRead = hasReceipt && isSent && createdAtMs === driverLastReadAtMs;
      return {
        isSent,
        isSentByCurrentUser: isSent && entry.senderUserId === userId,
        timeLabel: createDriverMessageSentAtTimeLabel(createdAtMs, language, nowMs),
        senderName,
        messageBody: formatMessageWithLinks(formatMessageBody(entry, language)),
        // Above the very first message the marker would divide nothing.
        includeUnreadMarker: index > 0 && index === firstUnread,
        lastReadReceipt: isLastRead ? formatDateTime(driverLastSeenAtMs, 'LLL') : '',
        createdAtMs,
        listKey,
      };
    })
    .reverse();
}

/**
 * A download can bring a message before the answer to its send has come. Messages are stamped when they arrive, so an
 * earlier one with the same words is another.
 */
export function isDelivered(pending: FleetMessage, messages: readonly FleetMessage[]): boolean {
  return messages.some(
    ({ createdAtMs, senderUserId, messageBody }) =>
      createdAtMs >= pending.createdAtMs &&
      senderUserId === pending.senderUserId &&
      messageBody === pending.messageBody,
  );
}
