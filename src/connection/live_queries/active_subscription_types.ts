import type { Variables } from '#connection/wire_types.ts';
import type { GraphqlOperation, QueryName, VariablesOf } from '#documents/operations.ts';

/** A live query that an app wants to be active. */
export interface Subscription {
  readonly query: GraphqlOperation<QueryName>;
  readonly variables?: Variables | undefined;
  /** Not sent. Another key makes another record of this, and so subscribes afresh. */
  readonly queryKey?: string | null;
}

/** By label; an entry without a value is not active now. Each query stands in it once. */
export type ActiveSubscriptions = Readonly<Record<string, Subscription | undefined>>;

/** Has the variables checked against the query's own. */
export function makeSubscription<Name extends QueryName>(
  query: GraphqlOperation<Name>,
  variables: VariablesOf<Name> & Variables,
): Subscription {
  return { query, variables };
}
