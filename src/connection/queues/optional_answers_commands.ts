import { GraphqlError } from '#connection/transports/graphql_errors.ts';
import { HTTPStatusError } from '#connection/transports/http_transports.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';

const LONGEST_WAIT_MS = 30 * MILLISECONDS_IN_SECOND;

/**
 * For a question without whose answer a change goes as it is: a backend that refuses the question, or is stuck over it, may
 * still take the change. Without a network neither arrives, and both are tried again.
 */
export async function answerIfAny<T>(question: Promise<T>): Promise<T | undefined> {
  try {
    return await Promise.race([question, timeout(LONGEST_WAIT_MS).then(() => undefined)]);
  } catch (error) {
    if (error instanceof GraphqlError || error instanceof HTTPStatusError) return undefined;
    throw error;
  }
}
