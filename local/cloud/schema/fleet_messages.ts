/** The office's side of the drivers' channels. */

import { searchItems } from '#core/texts/search_items.ts';
import { uniqueBy } from '#core/values/lists.ts';
import { worldNowMs } from '../../world_clock.ts';
import { findCurrentUser } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import { drivers, driversOf } from '../demo/drivers.ts';
import type { Organization } from '../demo/organizations.ts';
import { tagIdsOfDriver, tags } from '../demo/tags.ts';
import type { ChannelRecord, CloudMessage } from '../dispatch/dispatch_types.ts';
import { channelOf, markRead, messagesOf, writeAsOffice } from '../dispatch/driver_messages.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import type { PageRequest } from '../pages.ts';
import { pageOf } from '../pages.ts';
import { Refusal } from '../records.ts';
import { assertMay, assertMayForDriver, makeRightFilter, mayForDriver } from '../rights.ts';

/**
 * A driver together with the messages of his channel.
 */
interface Conversation {
  readonly driver: Driver;
  /** The oldest first; never empty. */
  readonly messages: readonly CloudMessage[];
}

type Batch = ArgsOf<'BrixFleetCreateMessageBatch'>;

/**
 * The conversations that the asker may read, the one with the latest message first. Drivers with
 * whom nothing has been written are left out, which keeps the promise that messages is never
 * empty.
 */
function conversationsOf(organizationId: number, asker: Asker): readonly Conversation[] {
  const isVisible = makeRightFilter('readMessages', organizationId, asker);
  const latestMsOf = ({ messages }: Conversation) => messages.at(-1)?.createdAtMs ?? 0;
  return driversOf(organizationId)
    .filter((driver) => isVisible(tagIdsOfDriver(driver)))
    .map((driver) => ({ driver, messages: messagesOf(driver.id) }))
    .filter(({ messages }) => messages.length > 0)
    .sort((a, b) => latestMsOf(b) - latestMsOf(a));
}

/**
 * Sums up a conversation for the list of channels. The times of the last message from either side
 * are found from the newest backwards, and a side that hasn't written counts as 0.
 */
function asListed({ driver, messages }: Conversation) {
  const orgLastMessageSentAtMs = messages.findLast(({ senderUserId }) => senderUserId)?.createdAtMs ?? 0;
  const driverLastMessageSentAtMs = messages.findLast(({ senderDriverId }) => senderDriverId)?.createdAtMs ?? 0;
  // If the office wrote at 1000, the driver at 2000, and the office has read up to 1500, then
  // orgHasUnread is true and orgHasReplied is false. Where the driver hasn't written, his 0 makes
  // the office count as having replied.
  return {
    driverId: driver.id,
    driver,
    latestMessage: messages.at(-1),
    orgLastMessageSentAtMs,
    driverLastMessageSentAtMs,
    orgHasUnread: driverLastMessageSentAtMs > channelOf(driver.id).orgLastMessageReadAtMs,
    orgHasReplied: orgLastMessageSentAtMs >= driverLastMessageSentAtMs,
  };
}

/** What is redacted can't be found either. */
function searchableTextsOf({ driver, messages }: Conversation): readonly string[] {
  // The driver's name is searched too, so his conversation can be found by it even if every
  // message is redacted.
  return [driver.name, ...messages.flatMap(({ isRedacted, messageBody }) => (isRedacted ? [] : messageBody))];
}

/**
 * The recipients, each once. A tag reaches the drivers who carry it themselves and to whom the sender may write: those
 * are the drivers that his phone has counted. Everything is checked before the first message is written.
 */
function recipientsOf({ driverIds, tagIds }: Batch, asker: Asker): readonly Driver[] {
  // A driver who is named must be one to whom the sender may write, or the whole batch is refused.
  // One reached by a tag is passed over instead.
  const named = driverIds.map((id) => drivers.get(id));
  for (const driver of named) assertMayForDriver('writeMessages', driver, asker);
  const tagged = tagIds.flatMap((tagId) => {
    // The organization is taken from the tag, and the sender needs the right there before its
    // drivers are looked through.
    const { organizationId } = tags.get(tagId);
    assertMay('writeMessages', organizationId, asker);
    return driversOf(organizationId).filter(
      (driver) => tagIdsOfDriver(driver).includes(tagId) && mayForDriver('writeMessages', driver, asker),
    );
  });
  // A driver who is named and also carries a tag, or who carries two of the tags, would otherwise
  // get the message twice.
  return uniqueBy([...named, ...tagged], ({ id }) => id);
}

/**
 * Shared by both message types, so that the latest message in the list hides its text just as the
 * conversation does.
 */
const redaction = {
  shouldBlur: ({ isRedacted }: CloudMessage) => Boolean(isRedacted),
  // The text is emptied for a user of the office. An asker without a signed-in user, such as a
  // driver's phone, still gets it along with shouldBlur.
  messageBody: ({ isRedacted, messageBody }: CloudMessage, _: unknown, asker: Asker) =>
    isRedacted && findCurrentUser(asker) ? '' : messageBody,
};

export const resolvers = {
  Organization: {
    messageChannelsConnection(
      { id }: Organization,
      request: PageRequest & { searchQuery?: string | null },
      asker: Asker,
    ) {
      // The search goes over the complete conversations, before they are summed up and cut into
      // pages. Searching after that would miss older messages and other pages.
      const found = searchItems(conversationsOf(id, asker), request.searchQuery ?? '', searchableTextsOf);
      // The key of an entry comes from the driver, not from its place, which changes as new
      // messages arrive: driver 42 has 'channel-42'.
      return pageOf(found.map(asListed), request, ({ driverId }) => `channel-${driverId}`);
    },
  },
  DriverMessage: redaction,
  LatestMessage: redaction,
  DriverMessageChannel: {
    // A channel that the driver hasn't opened has no such time, and 0 stands for it.
    driverLastMessageSeenAtMs: ({ driverLastMessageSeenAtMs = 0 }: ChannelRecord) => driverLastMessageSeenAtMs,
  },
  Mutation: {
    createMessageBatch(_: unknown, batch: Batch, asker: Asker) {
      // This throws before anything is written, so a refused batch leaves no driver with a message
      // that the others didn't get.
      const recipients = recipientsOf(batch, asker);
      const sender = findCurrentUser(asker);
      // Tags that lead to no driver can leave the list empty. Answering true then would tell the
      // sender that his message had gone out.
      if (!sender || recipients.length === 0) throw new Refusal('This message would reach nobody', 'invalid');
      for (const { id } of recipients) writeAsOffice(sender, id, batch.messageBody, batch.sentAtMs);
      return true;
    },

    updateMessageChannelOrgLastRead(
      _: unknown,
      { driverId, lastReadMs }: ArgsOf<'BrixFleetUpdateMessageChannelOrgLastRead'>,
      asker: Asker,
    ) {
      // The driver's id comes from the request, so the right to read his messages is checked
      // before his channel is touched.
      assertMayForDriver('readMessages', drivers.get(driverId), asker);
      // A phone whose clock is ahead must not mark as read what the driver has yet to write.
      markRead(driverId, 'orgLastMessageReadAtMs', Math.min(lastReadMs, worldNowMs()));
      return true;
    },
  },
} satisfies Resolvers;
