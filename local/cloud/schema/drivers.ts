import { findCurrentDriver } from '../access.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';

export const resolvers = {
  Query: {
    currentDriver: (_: unknown, __: unknown, asker: Asker) => findCurrentDriver(asker),
  },
} satisfies Resolvers;
