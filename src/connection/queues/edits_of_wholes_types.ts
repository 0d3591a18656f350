import type { MutationVariables } from '#connection/mutations/mutation_types.ts';
import type { AnyPendingAction, PendingAction } from '#connection/queues/pending_action_types.ts';
import type { GraphqlOperation, MutationName, QueryName, ResultOf } from '#documents/operations.ts';

/** Asks the backend in the session of the change's author. */
export type AskForAuthor = <Name extends QueryName>(
  query: GraphqlOperation<Name>,
  variables: MutationVariables<Name>,
) => Promise<ResultOf<Name>>;

/**
 * A list, a text or a record that goes up as a whole would take back what another phone or the office has changed in it
 * since. So just before it is sent the backend is asked for the latest one, and the edit is made in that: the answer is what
 * the mutation takes now.
 */
export type EditOfWhole<Name extends MutationName> = (
  change: PendingAction<Name>,
  ask: AskForAuthor,
  /** Earlier ones of the same that were refused, the oldest first. What he saw when he made this one holds them too. */
  refusedBefore: readonly AnyPendingAction[],
) => Promise<MutationVariables<Name>>;

export type EditsOfWholes = { readonly [Name in MutationName]?: EditOfWhole<Name> };
