/*
 * Gives a driver's wizard text once it is asserted that the driver is on the asker's device.
 */
import { assertIsOnDevice } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import { driverWizards } from '../demo/wizards.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';

export const resolvers = {
  Driver: {
    mobileAppWizards({ id }: Driver, _: unknown, asker: Asker) {
      assertIsOnDevice(id, asker);
      return driverWizards.find(id)?.text;
    },
  },
} satisfies Resolvers;
