import type { MutationVariables } from '#connection/mutations/mutation_types.ts';
import type { AskForAuthor } from '#connection/queues/edits_of_wholes_types.ts';
import { GraphqlError } from '#connection/transports/graphql_errors.ts';
import { HTTPStatusError } from '#connection/transports/http_transports.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import type { GraphqlOperation, QueryName, ResultOf } from '#documents/operations.ts';
import { queries } from '#documents/operations.ts';

const LONGEST_WAIT_MS = 45 * MILLISECONDS_IN_SECOND;

/**
 * Asks a question whose answer a driver's change can do without. A backend that refuses the question, or is stuck over
 * it, may still take the change. Without a network neither arrives, and both are tried again.
 */
export async function answerIfAny<Name extends QueryName>(
  ask: AskForAuthor,
  query: GraphqlOperation<Name>,
  variables: MutationVariables<Name>,
): Promise<ResultOf<Name> | undefined> {
  let isAwaited = true;
  // On a weak network nothing is answered for minutes, and a change that is then sent without the answer may still
  // arrive. So the question is given up only where the backend has answered another one, and still not this.
  const untilStuck = async () => {
    await timeout(LONGEST_WAIT_MS);
    if (isAwaited) await ask(queries.BrixDriverCurrentDrivers, {});
    await timeout(LONGEST_WAIT_MS);
    return undefined;
  };
  try {
    return await Promise.race([ask(query, variables), untilStuck()]);
  } catch (error) {
    if (error instanceof GraphqlError || error instanceof HTTPStatusError) return undefined;
    throw error;
  } finally {
    isAwaited = false;
  }
}
