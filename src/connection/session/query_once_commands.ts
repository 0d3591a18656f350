import { withConnection } from '#connection/session/with_connection_commands.ts';
import type { Variables } from '#connection/wire_types.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import type { GraphqlOperation, QueryName, ResultOf, VariablesOf } from '#documents/operations.ts';
import { documentOf } from '#documents/operations.ts';

/** Asks a query once, without subscribing to it. Rejects where the backend refuses, or when the time is up. */
export async function queryOnce<Name extends QueryName>(
  getState: GetState,
  dispatch: Dispatch,
  query: GraphqlOperation<Name>,
  variables: VariablesOf<Name> & Variables,
  timeoutMs?: number,
): Promise<ResultOf<Name>> {
  const connection = await withConnection(getState, dispatch);
  const result = await connection.oneShot({
    query: documentOf(query),
    variables,
    timeoutMs,
  });
  return result as ResultOf<Name>;
}
