import { MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import { belongsTo, findCurrentUser } from '../access.ts';
import type { User } from '../demo/users.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { makeTable, Refusal } from '../records.ts';

/** Nobody is asked for his opinion of an app that he hardly knows. */
const MIN_USE_BEFORE_RATING_MS = 2 * MILLISECONDS_IN_WEEK;

/** What each user has done about the question for a rating, by his id. He is asked once. */
const fleetRatings = makeTable<{ readonly id: number; readonly action: string; readonly rating: number | null }>(
  'fleet app rating',
);

/**
 * Feedback also comes from people who aren't signed in: perhaps that is what they write about. It is read in the
 * program's terminal.
 */
function printFeedback(_: unknown, { text, url }: { text: string; url: string }): boolean {
  console.log(`Feedback from ${url}: ${text}`);
  return true;
}

export const resolvers = {
  User: {
    isEligibleForFleetRatingPrompt: (
      { id }: User,
      { orgId, installedAtMs }: ArgsOf<'BrixFleetIsEligibleForRatingPrompt'>,
      asker: Asker,
    ) => belongsTo(asker, orgId) && !fleetRatings.find(id) && asker.nowMs() - installedAtMs >= MIN_USE_BEFORE_RATING_MS,
  },
  Mutation: {
    createAdminAppUserFeedback: printFeedback,
    createDriverFeedbackForW6: printFeedback,
    recordFleetAppRatingAction(
      _: unknown,
      { orgId, action, rating }: ArgsOf<'BrixFleetAppRatingAction'>,
      asker: Asker,
    ) {
      const user = findCurrentUser(asker);
      if (!user || !belongsTo(asker, orgId)) throw new Refusal('Not signed in to this organization', 'unauthorized');
      fleetRatings.put({ id: user.id, action, rating: rating ?? null });
      return true;
    },
  },
} satisfies Resolvers;
