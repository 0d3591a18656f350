/** The local cloud, as strict as the backend that the apps will meet. */

import type { GraphqlAnswer, GraphqlRequestBody } from '#connection/wire_types.ts';
import { wirePaths } from '#connection/wire_types.ts';
import type { QueryName } from '#documents/operations.ts';
import { graphqlDocumentsByPath } from '#documents/operations.ts';
import type { ScreenlessApp } from './screenless_app.ts';

export interface GivenBackend {
  /** Every operation that was answered with an error, and why. */
  readonly refused: string[];
  unreadableAnswers: number;
}

/**
 * It takes registered operations alone, and writes a list without entries as null. What has changed in one live query is
 * written in a way that the phone can't read.
 */
export function meetGivenBackend(app: ScreenlessApp, garbled?: QueryName): GivenBackend {
  const backend: GivenBackend = { refused: [], unreadableAnswers: 0 };
  const registered = new Set(graphqlDocumentsByPath.values());
  app.phone.http.answer = async (request) => {
    if (!new URL(request.url).pathname.endsWith(wirePaths.graphql)) return app.line.send(request);
    const { query, extensions }: GraphqlRequestBody = JSON.parse(request.body);
    const name = /^\w+ (\w+)/.exec(query)?.[1] ?? query;
    const answer = registered.has(query)
      ? await app.line.send(request)
      : { body: JSON.stringify({ error: 'not registered' }) };
    if (!answer?.body) return answer;
    const told: GraphqlAnswer = JSON.parse(answer.body, writeList);
    if (told.error) backend.refused.push(`${name}: ${JSON.stringify(told.error)}`);
    if (name !== garbled || !extensions?.diffBase || told.error) return { ...answer, body: JSON.stringify(told) };
    backend.unreadableAnswers += 1;
    const metadata = { ...told.metadata, diffBase: extensions.diffBase };
    return { ...answer, body: JSON.stringify({ output: [{ op: 'replace', path: '/' }], metadata }) };
  };
  return backend;
}

function writeList(_: string, value: unknown): unknown {
  return Array.isArray(value) && value.length === 0 ? null : value;
}
