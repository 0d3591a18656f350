import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import { withMessageKeys } from '#design_system/messages/message_keys.ts';
import { selectDriverCurrentDriverIsInDrivingStatus } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { selectDriverIsEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import { driverMessagesRules } from '#driver/messages/driver_messages_state.ts';
import type { DriverMessage } from '#driver/messages/driver_messages_types.ts';
import { selectDriverOrgInEldLocale } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverCurrentRoute } from '#driver/routes/driver_route_selectors.ts';
import { restoredPartOf } from '#frame/persistence/restored_values.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

export const selectDriverMessages = createSelector(
  'selectDriverMessages',
  selectState,
  (state) => state.driverMessages,
);

/** Without what is under way: the timer of the read receipts alone would have the whole channel written every three seconds. */
export const selectDriverPersistableMessages = createSelector(
  'selectDriverPersistableMessages',
  selectDriverMessages,
  (messages) => restoredPartOf(messages, driverMessagesRules),
  { outputsAreEqual: shallowEqual },
);

/**
 * The viewed driver's channel, and never that of his co-driver, whose download may come in while the phone changes
 * hands.
 */
export const selectDriverMessagesMessageChannel = createSelector(
  'selectDriverMessagesMessageChannel',
  selectDriverMessages,
  selectDriverCurrentDriverId,
  ({ driver }, driverId) => (driver && driver.id === driverId && driver.messageChannel) || undefined,
);

export const selectDriverMessagesDriverLastMessageReadAtMs = createSelector(
  'selectDriverMessagesDriverLastMessageReadAtMs',
  selectDriverMessagesMessageChannel,
  (channel) => channel?.driverLastMessageReadAtMs,
);

export const selectDriverMessagesMessages = createSelector(
  'selectDriverMessagesMessages',
  selectDriverMessagesMessageChannel,
  (channel): readonly DriverMessage[] => channel?.messages ?? EMPTY_ARRAY,
);

export const selectDriverUnreadMessages = createSelector(
  'selectDriverUnreadMessages',
  selectDriverMessagesMessages,
  selectDriverMessagesDriverLastMessageReadAtMs,
  (messages, readAtMs) =>
    messages.filter(({ senderUserId, createdAtMs }) => senderUserId && (!readAtMs || createdAtMs > readAtMs)),
);

export const selectDriverNumUnreadMessages = createSelector(
  'selectDriverNumUnreadMessages',
  selectDriverUnreadMessages,
  (unread) => unread.length,
);

export interface MessageForBubble extends DriverMessage {
  readonly isSentByCurrentUser: boolean;
  readonly includeUnreadMarker: boolean;
  readonly listKey: string;
}

/**
 * The newest message first. Links and labels of the time are made when a message is drawn: most of a long channel never
 * is.
 */
export const selectDriverMessagesMessagesForMessageBubble = createSelector(
  'selectDriverMessagesMessagesForMessageBubble',
  selectDriverMessagesMessages,
  selectDriverUnreadMessages,
  selectDriverMessagesDriverLastMessageReadAtMs,
  (messages, [firstUnread], readAtMs): readonly MessageForBubble[] =>
    withMessageKeys(messages)
      .map((message, i) => ({
        ...message,
        isSentByCurrentUser: Boolean(message.senderDriverId),
        includeUnreadMarker: Boolean(readAtMs) && i > 0 && messages[i] === firstUnread,
      }))
      .reverse(),
);

export const selectDriverMessagesNewMessageValue = createSelector(
  'selectDriverMessagesNewMessageValue',
  selectDriverMessages,
  (slice) => slice.newMessageValue,
);

export const selectDriverMessagesNewMessagePending = createSelector(
  'selectDriverMessagesNewMessagePending',
  selectDriverMessages,
  (slice) => slice.newMessagePending,
);

export const selectDriverOrgMessageTextToSpeechEnabled = createSelector(
  'selectDriverOrgMessageTextToSpeechEnabled',
  selectDriverMessages,
  ({ organization }) => organization?.messageTextToSpeechEnabled ?? false,
);

/** The driver is at the wheel, where the law wants his eyes on the road. */
export const selectDriverMessagesDisabled = createSelector(
  'selectDriverMessagesDisabled',
  selectDriverOrgInEldLocale,
  selectDriverCurrentDriverIsInDrivingStatus,
  selectDriverIsEldExempt,
  (isInEldLocale, isDriving, isExempt) => Boolean(isInEldLocale && isDriving && !isExempt),
);

export const selectDriverIsOnMessagesPage = createSelector(
  'selectDriverIsOnMessagesPage',
  selectDriverCurrentRoute,
  ({ path }) => path === KorvaneDriverPaths.messages,
);
