/*
 * Finds the organizations whose name contains the wanted text, without regard to case, among those
 * the asker belongs to; an empty text gives all of these.
 */
import { belongsTo } from '../access.ts';
import { organizations } from '../demo/organizations.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';

export const resolvers = {
  Query: {
    search(_: unknown, { query }: { query: string }, asker: Asker) {
      const wanted = query.toLowerCase();
      return {
        organizations: organizations
          .all()
          .filter(({ id, name }) => belongsTo(asker, id) && name.toLowerCase().includes(wanted)),
      };
    },
  },
} satisfies Resolvers;
