import type { Resolvers } from '../graphql_schema.ts';

/** Also from those who aren't signed in: perhaps that is what they write about. Read in the program's terminal. */
function printFeedback(_: unknown, { text, url }: { text: string; url: string }): boolean {
  console.log(`Feedback from ${url}: ${text}`);
  return true;
}

export const resolvers = {
  Mutation: { createAdminAppUserFeedback: printFeedback, createDriverFeedbackForW6: printFeedback },
} satisfies Resolvers;
