import { deviceInfoEntries } from '../diagnostics/telemetry.ts';
import type { ArgsOf, Resolvers } from '../graphql_schema.ts';

export const resolvers = {
  Mutation: {
    /** Every start of an app sends one, also before anybody has signed in. */
    createDeviceInfoEntry(_: unknown, { uuid, ...entry }: ArgsOf<'BrixGlobalCreateDeviceInfoEntry'>) {
      deviceInfoEntries.add(entry, uuid);
      return true;
    },
  },
} satisfies Resolvers;
