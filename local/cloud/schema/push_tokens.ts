import { phoneKey } from '../../phones.ts';
import { belongsTo, findCurrentUser, mayActFor } from '../access.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import type { PushRecipient } from '../push_messages.ts';
import { pushRegistrations, registrationIdOf } from '../push_messages.ts';

function maySpeakFor({ orgId, driverId, userId }: PushRecipient, asker: Asker): boolean {
  const isHimself =
    driverId == null ? userId != null && findCurrentUser(asker)?.id === userId : mayActFor(driverId, asker);
  return isHimself && belongsTo(asker, orgId);
}

const keyOf = ({ phone }: Asker) => phone && phoneKey(phone);

/**
 * Both mutations answer false where others refuse. A phone may send them under the next driver's session, and would ask
 * again for ever, with that driver's own registration waiting behind them.
 */
export const resolvers = {
  Mutation: {
    registerPushToken(_: unknown, args: PushRecipient & { pushToken: string }, asker: Asker) {
      if (!maySpeakFor(args, asker)) return false;
      pushRegistrations.put({ id: registrationIdOf(args), token: args.pushToken, phone: keyOf(asker) });
      return true;
    },
    unregisterPushToken(_: unknown, recipient: PushRecipient, asker: Asker) {
      const registered = pushRegistrations.find(registrationIdOf(recipient));
      // A user's session may have ended before the phone could unregister. The next user of that phone must not read
      // her messages.
      const isOnSamePhone = registered?.phone !== undefined && registered.phone === keyOf(asker);
      if (!isOnSamePhone && !maySpeakFor(recipient, asker)) return false;
      pushRegistrations.remove(registrationIdOf(recipient));
      return true;
    },
  },
} satisfies Resolvers;
