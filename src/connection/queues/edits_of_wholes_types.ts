import type { MutationVariables } from '#connection/mutations/mutation_types.ts';
import type { AnyPendingAction, PendingAction } from '#connection/queues/pending_action_types.ts';
import type { GraphqlOperation, MutationName, QueryName, ResultOf } from '#documents/operations.ts';

/** Asks the backend in the session of the change's author. */
export type AskForAuthor = <Name extends QueryName>(
  query: GraphqlOperation<Name>,
  variables: MutationVariables<Name>,
) => Promise<ResultOf<Name>>;

/**
 * Makes an edit anew in a list, a text or a record that is sent as a whole. As first made, it would take back what
 * another phone or the office has changed there since. So just before it is sent, the backend is asked for the latest
 * version, and the edit is made in that. The result is what the mutation takes now.
 */
export type EditOfWhole<Name extends MutationName> = (
  change: PendingAction<Name>,
  ask: AskForAuthor,
  /**
   * Earlier changes of the same record that were refused, the oldest first. The driver saw the record with them when he
   * made this one.
   */
  refusedBefore: readonly AnyPendingAction[],
) => Promise<MutationVariables<Name>>;

export type EditsOfWholes = { readonly [Name in MutationName]?: EditOfWhole<Name> };
