import type { Driver } from '../cloud/demo/drivers.ts';
import { drivers } from '../cloud/demo/drivers.ts';
import { issueOneTimeToken } from '../cloud/demo/one_time_tokens.ts';
import type { DriverAppSystemMessage } from '../cloud/demo/system_messages.ts';
import { driverAppSystemMessages } from '../cloud/demo/system_messages.ts';

type Account = Pick<Driver, 'isDeactivated' | 'isEligibleForRatingPrompt' | 'signInMessages'>;

/** What the office does with a driver's account, and the maker with all of them. */
export const driverLevers = {
  changeDriverAccount({ driverId, ...changes }: { driverId: number } & Account) {
    drivers.change(driverId, changes);
  },
  /** Every driver app shows it in a banner. */
  announceToDrivers(message: Omit<DriverAppSystemMessage, 'id'>) {
    driverAppSystemMessages.put({ ...message, id: driverAppSystemMessages.all().length + 1 });
  },
  /** Support staff type it in place of his password, after seven taps on the sign-in page's logo. */
  issueImpersonationToken: ({ driverId }: { driverId: number }) =>
    issueOneTimeToken('impersonation', drivers.get(driverId).id),
};
