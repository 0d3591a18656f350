/*
 * Reads the inbox and the inbox search out of the root state and makes their channels ready to
 * show. Each of the two slices has one base selector, from which the narrower ones take single
 * fields. Both channel lists then pass through prepareForDisplay with the current user and locale,
 * so a change of either is reflected in the names and texts. A selector has to stand above those
 * built on it, while prepareForDisplay is a hoisted function and can come last.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import type { Locale } from '#core/texts/locale_constants.ts';
import type { FleetMessageChannelListItem } from '#fleet/messages/fleet_messages_types.ts';
import { formatMessageBody } from '#fleet/messages/message_bodies.ts';
import { selectGlobalCurrentLocale } from '#localization/current_locale_selectors.ts';
import { translate } from '#localization/translate.ts';
import { selectGlobalCurrentUserId } from '#organizations/current_user_selectors.ts';

export const selectFleetMessagesInbox = createSelector(
  'selectFleetMessagesInbox',
  selectState,
  (state) => state.fleetMessagesInbox,
);

export const selectFleetMessagesInboxLoadingCursor = createSelector(
  'selectFleetMessagesInboxLoadingCursor',
  selectFleetMessagesInbox,
  (slice) => slice.loadingCursor,
);

/**
 * Only null means that nothing is awaited. The empty text is a wait for the first page, so a check
 * for a truthy cursor would miss the first load.
 */
export const selectFleetMessagesInboxIsLoading = createSelector(
  'selectFleetMessagesInboxIsLoading',
  selectFleetMessagesInbox,
  (slice) => slice.loadingCursor !== null,
);

export const selectFleetMessagesNumNewElements = createSelector(
  'selectFleetMessagesNumNewElements',
  selectFleetMessagesInbox,
  (slice) => slice.numNewElements,
);

export const selectFleetMessagesChannelList = createSelector(
  'selectFleetMessagesChannelList',
  selectFleetMessagesInbox,
  (slice) => slice.messageChannels,
);

export const selectFleetMessagesInboxItems = createSelector(
  'selectFleetMessagesInboxItems',
  selectGlobalCurrentUserId,
  selectFleetMessagesChannelList,
  selectGlobalCurrentLocale,
  prepareForDisplay,
);

export const selectFleetMessagesInboxSearch = createSelector(
  'selectFleetMessagesInboxSearch',
  selectState,
  (state) => state.fleetMessagesInboxSearch,
);

export const selectFleetMessagesInboxSearchQuery = createSelector(
  'selectFleetMessagesInboxSearchQuery',
  selectFleetMessagesInboxSearch,
  (slice) => slice.inboxSearchQuery,
);

export const selectFleetMessagesInboxSearchIsLoading = createSelector(
  'selectFleetMessagesInboxSearchIsLoading',
  selectFleetMessagesInboxSearch,
  (slice) => slice.isLoading,
);

export const selectFleetMessagesInboxSearchLoadingCursor = createSelector(
  'selectFleetMessagesInboxSearchLoadingCursor',
  selectFleetMessagesInboxSearch,
  (slice) => slice.loadingCursor,
);

const selectFoundChannels = createSelector(
  'selectFoundChannels',
  selectFleetMessagesInboxSearch,
  (slice) => slice.messageChannels,
);

export const selectFleetMessagesInboxSearchResults = createSelector(
  'selectFleetMessagesInboxSearchResults',
  selectGlobalCurrentUserId,
  selectFoundChannels,
  selectGlobalCurrentLocale,
  prepareForDisplay,
);

/** The manager's own message is by "You", and a redacted one doesn't show its text. */
function prepareForDisplay(
  userId: number | null | undefined,
  channels: readonly FleetMessageChannelListItem[],
  { language }: Pick<Locale, 'language'>,
): readonly FleetMessageChannelListItem[] {
  return channels.map((channel) => {
    const message = channel.latestMessage;
    // A channel without a latest message has nothing to rewrite and is passed on as the same
    // object.
    if (!message) return channel;
    // Without the check on userId, a missing user and a message without a sender's user id would
    // both be null and match, and a driver's message would be shown as by "You".
    const isOwn = Boolean(userId) && message.senderUserId === userId;
    const senderName = isOwn ? translate(language, 'reusable-pronoun-you') : message.senderName;
    // The channel and its message are copied, since the originals belong to the store.
    return { ...channel, latestMessage: { ...message, senderName, messageBody: formatMessageBody(message, language) } };
  });
}
