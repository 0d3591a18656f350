/*
 * Sends a driver's logs, either by one of two transfer types or to an e-mail address, and lists
 * the reasons that stand against a transfer. Both mutations require the asker to be on the
 * driver's device, build one request and hand it to sendLogs with the present time. Reading the
 * reasons needs only the right to read his hours.
 */
import { LogTransferTypeEmail, LogTransferTypeWebservice } from '#hos_rules/log_transfer_constants.ts';
import { assertIsOnDevice, assertMayReadHoursOf } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { sendLogs, vetTransfer } from '../hours/log_transfers.ts';
import { Refusal } from '../records.ts';

/** The phone's word for the address of the Canadian authority. */
const TRANSPORT_CANADA = 'TRANSPORT_CANADA_EMAIL_PLACEHOLDER';

export const resolvers = {
  Driver: {
    transferEldLogsVetErrors({ id }: Driver, _: unknown, asker: Asker) {
      assertMayReadHoursOf(id, asker);
      // Each reason code gets an object of its own, and an empty list means that nothing stands
      // against the transfer.
      return vetTransfer(id).map((reasonCode) => ({ reasonCode }));
    },
  },
  Mutation: {
    transferEldLogs(
      _: unknown,
      { driverId, driverComment, transferType }: ArgsOf<'BrixDriverHosTransferLogs'>,
      asker: Asker,
    ) {
      assertIsOnDevice(driverId, asker);
      if (transferType !== LogTransferTypeEmail && transferType !== LogTransferTypeWebservice) {
        throw new Refusal(`There is no transfer by ${transferType}`, 'invalid');
      }
      // The reasons are worked out again here, so a phone that didn't ask for them beforehand is
      // refused as well.
      if (vetTransfer(driverId).length > 0) throw new Refusal('The file of these logs would be invalid', 'invalid');
      // The transfer type itself takes the place of the recipient. This path is always encrypted
      // and never Canadian, whereas the one by e-mail leaves both to the driver.
      sendLogs({
        driverId,
        recipient: transferType,
        comment: driverComment ?? '',
        isCanadaTransfer: false,
        isEncrypted: true,
        sentAtMs: asker.nowMs(),
      });
      return true;
    },

    transferEldLogsByEmail(_: unknown, args: ArgsOf<'BrixDriverHosTransferLogsEmail'>, asker: Asker) {
      const { driverId, emailRecipient: recipient } = args;
      assertIsOnDevice(driverId, asker);
      // The placeholder has no @ and would fail the pattern, so it is compared first. The pattern
      // asks for one @ with text on both sides and no blanks: "a@b" passes, "a@" doesn't.
      if (recipient !== TRANSPORT_CANADA && !/^[^\s@]+@[^\s@]+$/.test(recipient)) {
        throw new Refusal(`"${recipient}" is no e-mail address`, 'invalid');
      }
      sendLogs({
        driverId,
        recipient,
        comment: args.driverComment ?? '',
        isCanadaTransfer: Boolean(args.isCanadaTransfer),
        isEncrypted: Boolean(args.shouldEncrypt),
        sentAtMs: asker.nowMs(),
      });
      return true;
    },
  },
} satisfies Resolvers;
