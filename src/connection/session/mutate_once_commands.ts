import { withConnection } from '#connection/session/with_connection_commands.ts';
import type { Variables } from '#connection/wire_types.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import type { GraphqlOperation, MutationName, ResultOf, VariablesOf } from '#documents/operations.ts';
import { documentOf } from '#documents/operations.ts';

/** Sends a change at once and waits for its answer. It is neither queued nor tried again. */
export async function mutateOnce<Name extends MutationName>(
  getState: GetState,
  dispatch: Dispatch,
  mutation: GraphqlOperation<Name>,
  variables: VariablesOf<Name> & Variables,
): Promise<ResultOf<Name>> {
  const connection = await withConnection(getState, dispatch);
  const result = await connection.mutate({ query: documentOf(mutation), variables });
  return result as ResultOf<Name>;
}
