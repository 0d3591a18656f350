/*
 * Answers the time of the asker's clock, in milliseconds.
 */
import type { Asker, Resolvers } from '../graphql_schema.ts';

export const resolvers = {
  Query: { serverTimeMs: (_: unknown, __: unknown, asker: Asker) => asker.nowMs() },
} satisfies Resolvers;
