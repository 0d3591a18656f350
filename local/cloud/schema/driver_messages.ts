/*
 * Gives the office and the driver access to his message channel, and lets the driver open it,
 * write in it and report what he has read. A channel carries the id of its driver, so driver ids
 * serve as channel ids throughout. Reading depends on the message right or on the device, whereas
 * each mutation checks the driver it names before it changes anything.
 */
import { assertMayActFor, isOnDevice } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import { drivers } from '../demo/drivers.ts';
import type { Organization } from '../demo/organizations.ts';
import { dispatchSettingsOf } from '../dispatch/dispatch_settings.ts';
import type { ChannelRecord } from '../dispatch/dispatch_types.ts';
import {
  channelOf,
  markRead,
  messageChannels,
  messagesOf,
  openChannel,
  writeAsDriver,
} from '../dispatch/driver_messages.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';
import { mayForDriver } from '../rights.ts';

export const resolvers = {
  Driver: {
    messageChannel(driver: Driver, _: unknown, asker: Asker) {
      if (mayForDriver('readMessages', driver, asker)) return channelOf(driver.id);
      // The driver's own phone gets the channel only as it is found in the records, and anybody
      // else gets undefined.
      return isOnDevice(driver.id, asker) ? messageChannels.find(driver.id) : undefined;
    },
  },
  DriverMessageChannel: {
    // With the duration left out, now less Infinity is minus Infinity, so every message passes.
    messages: ({ id }: ChannelRecord, { durationMs = Infinity }: { durationMs?: number }, asker: Asker) =>
      messagesOf(id).filter(({ createdAtMs }) => createdAtMs >= asker.nowMs() - durationMs),
  },
  Organization: {
    messageTextToSpeechEnabled: ({ id }: Organization) => dispatchSettingsOf(id).readsMessagesAloud,
  },
  Mutation: {
    createDriverMessageChannel(_: unknown, { driverId }: ArgsOf<'BrixDriverCreateDriverMessageChannel'>, asker: Asker) {
      openChannel(assertMayActFor(driverId, asker).id);
      return true;
    },

    createDriverMessage(_: unknown, args: ArgsOf<'BrixDriverCreateDriverMessage'>, asker: Asker) {
      const { driverMessageChannelDriverId: driverId, senderDriverId, messageBody, sentAtMs } = args;
      // Both ids must name the same driver, and he must be on the asking device.
      if (senderDriverId !== driverId || !isOnDevice(driverId, asker)) {
        throw new Refusal('A driver writes only to his own channel', 'unauthorized');
      }
      writeAsDriver(drivers.get(driverId), messageBody, sentAtMs);
      return true;
    },

    updateDriverReadReceipt(_: unknown, args: ArgsOf<'BrixDriverUpdateDriverReadReceipt'>, asker: Asker) {
      // The seen time travels with the read time in one call, and the check on the driver runs
      // first, as it supplies the channel's id.
      markRead(
        assertMayActFor(args.driverMessageChannelDriverId, asker).id,
        'driverLastMessageReadAtMs',
        args.lastReadMs,
        { driverLastMessageSeenAtMs: args.lastSeenMs },
      );
      return true;
    },
  },
} satisfies Resolvers;
