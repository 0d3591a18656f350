/*
 * Reads the open channel from the messages slice and prepares it for display. The selectors of
 * single fields build on selectFleetMessagesCurrentChannel, which gives null while no driver is
 * current. The bubbles take a path of their own through selectConversation, so that makeBubbles
 * runs again only when something it depends on has changed.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import type { Conversation, FleetMessageChannelBubble } from '#fleet/messages/channel/message_bubbles.ts';
import { makeBubbles } from '#fleet/messages/channel/message_bubbles.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectGlobalCurrentLocale } from '#localization/current_locale_selectors.ts';
import { selectGlobalCurrentUserId } from '#organizations/current_user_selectors.ts';

export const selectFleetMessages = createSelector('selectFleetMessages', selectState, (state) => state.fleetMessages);

export const selectFleetMessagesCurrentDriverId = createSelector(
  'selectFleetMessagesCurrentDriverId',
  selectFleetMessages,
  (slice) => slice.currentMessageChannelDriverId,
);

/**
 * The driver id decides, not the channel: a state can hold a channel while no driver is current,
 * as the mock state does.
 */
export const selectFleetMessagesCurrentChannel = createSelector(
  'selectFleetMessagesCurrentChannel',
  selectFleetMessages,
  (slice) => (slice.currentMessageChannelDriverId === null ? null : slice.currentChannel),
);

/**
 * Null stands for no channel, an empty list for a channel without messages.
 */
export const selectFleetMessagesCurrentChannelMessages = createSelector(
  'selectFleetMessagesCurrentChannelMessages',
  selectFleetMessagesCurrentChannel,
  (channel) => channel?.messages ?? null,
);

export const selectFleetMessagesCurrentChannelPendingMessages = createSelector(
  'selectFleetMessagesCurrentChannelPendingMessages',
  selectFleetMessagesCurrentChannel,
  (channel) => channel?.pendingMessages ?? null,
);

export const selectFleetMessagesCurrentChannelDraftText = createSelector(
  'selectFleetMessagesCurrentChannelDraftText',
  selectFleetMessagesCurrentChannel,
  (channel) => channel?.draftMessageText ?? null,
);

/** Without the draft and the timer: a typed letter must not make the bubbles of a long channel anew. */
const selectConversation = createSelector(
  'selectConversation',
  selectFleetMessagesCurrentChannel,
  (channel): Conversation | null => {
    if (!channel) return null;
    // The first four are named only to keep them out of the rest. That rest is a new object each
    // time, so outputsAreEqual has to compare its fields; by identity alone, each typed letter
    // would count as a change.
    const { draftMessageText, failedMessage, waitingToUpdateLastRead, lastReadTimerStartMs, ...conversation } = channel;
    return conversation;
  },
  { outputsAreEqual: (a, b) => a === b || (a !== null && b !== null && shallowEqual(a, b)) },
);

export interface FleetMessageChannelView {
  /**
   * Copied from the channel, so it is 0 for a channel that typing or sending created before the
   * first download.
   */
  readonly driverId: number;
  readonly name: string | null;
  /** The newest first. */
  readonly messages: readonly FleetMessageChannelBubble[];
}

/**
 * Besides the conversation, the user, the clock and the locale feed the bubbles, and a change in
 * one of them makes them anew. A clock of finer precision would do so more often. Without a
 * conversation the view is null and makeBubbles isn't called.
 */
export const selectFleetMessageChannelMessages = createSelector(
  'selectFleetMessageChannelMessages',
  selectConversation,
  selectGlobalCurrentUserId,
  selectGlobalNowMsWithMinutesPrecision,
  selectGlobalCurrentLocale,
  (conversation, userId, nowMs, { language }): FleetMessageChannelView | null =>
    conversation && {
      driverId: conversation.id,
      name: conversation.driverName,
      messages: makeBubbles(conversation, { userId, nowMs, language }),
    },
);
