/*
 * Answers the whole stored list of system messages, the same for whoever asks.
 */
import { driverAppSystemMessages } from '../demo/system_messages.ts';
import type { Resolvers } from '../graphql_schema.ts';

export const resolvers = {
  Query: {
    driverAppSystemMessages: () => ({ messages: driverAppSystemMessages.all() }),
  },
} satisfies Resolvers;
