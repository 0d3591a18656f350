import type { Resolvers } from '../graphql_schema.ts';

export const resolvers = {
  Mutation: {
    /** Every start of an app sends one, also before anybody has signed in. Nobody in the demo world reads them. */
    createDeviceInfoEntry: () => true,
  },
} satisfies Resolvers;
