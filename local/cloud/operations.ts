/** Runs the documents that the phones send, and keeps what it needs to answer the next time with less. */
import { randomUUID } from 'node:crypto';
import type { DocumentNode, GraphQLSchema, OperationDefinitionNode } from 'graphql';
import { execute, Kind, OperationTypeNode, parse, validate } from 'graphql';
import { makeDelta } from '#connection/transports/deltas.ts';
import type { GraphqlAnswer, GraphqlRequestBody, Variables } from '#connection/wire_types.ts';
import type { Asker } from './graphql_schema.ts';
import { loadCloudSchema } from './graphql_schema.ts';
import { commitRecords, makeTable, Refusal } from './records.ts';

export interface Operation {
  readonly query: string;
  readonly variables?: Variables;
}

/** What a phone was told. Its output is kept as text: two texts are quickly compared, and nobody changes one. */
interface GivenAnswer {
  readonly operation: Operation;
  readonly asker: Asker;
  readonly output: string;
  hasChanged: boolean;
}

const KEPT_ANSWERS = 500;

let schema: GraphQLSchema | undefined;
const documents = new Map<string, DocumentNode>();
/** By the token that the answer came with; the oldest first. */
const givenAnswers = new Map<string, GivenAnswer>();
/** By the uuid of a queued mutation. */
const doneMutations = makeTable<{ readonly id: string; readonly output: string }>('done mutation', undefined, {
  isUntold: true,
});
const runningMutations = new Map<string, Promise<string>>();

/** Before the first operation, so that a mistake in the schema ends the start of the program. */
export async function prepareOperations(): Promise<void> {
  schema ??= await loadCloudSchema();
}

/** The output as JSON. Whatever goes wrong with any field fails the whole. */
export async function runOperation({ query, variables = {} }: Operation, asker: Asker): Promise<string> {
  if (!schema) throw new Error('The schema is not loaded yet');
  const document = findDocument(schema, query);
  const result = await execute({ schema, document, variableValues: variables, contextValue: asker });
  const [error] = result.errors ?? [];
  if (error) throw error.originalError ?? error;
  return JSON.stringify(result.data);
}

function findDocument(schema: GraphQLSchema, query: string): DocumentNode {
  const known = documents.get(query);
  if (known) return known;
  const document = parse(query);
  const [error] = validate(schema, document);
  if (error) throw error;
  documents.set(query, document);
  return document;
}

/** Only what reads can be asked again to find out whether its answer has changed. */
function isQuery({ query }: Operation): boolean {
  const operation = documents.get(query)?.definitions.find(({ kind }) => kind === Kind.OPERATION_DEFINITION);
  return (operation as OperationDefinitionNode | undefined)?.operation === OperationTypeNode.QUERY;
}

/** A queued mutation is done once, however often it arrives. One that fails has changed nothing and is done again. */
export async function runMutation(
  operation: Operation,
  asker: Asker,
  mutationUuid: string | undefined,
): Promise<string> {
  const output = await (mutationUuid ? runOnce(operation, asker, mutationUuid) : runOperation(operation, asker));
  commitRecords();
  return output;
}

function runOnce(operation: Operation, asker: Asker, id: string): Promise<string> | string {
  const known = doneMutations.find(id)?.output ?? runningMutations.get(id);
  if (known) return known;
  const running = runOperation(operation, asker)
    .then((output) => doneMutations.put({ id, output }).output)
    .finally(() => runningMutations.delete(id));
  runningMutations.set(id, running);
  return running;
}

export async function answerOperation(body: GraphqlRequestBody, asker: Asker): Promise<GraphqlAnswer> {
  const requestId = randomUUID();
  const { mobileQueueingUploaderMutation: queued, diffBase } = body.extensions ?? {};
  try {
    const output = await runMutation(body, asker, queued?.mutationUuid);
    if (!isQuery(body)) return { output: JSON.parse(output), metadata: { requestId } };
    const token = keepAnswer({ operation: body, asker, output, hasChanged: false });
    const metadata = { requestId, depSetToken: token, outputToken: token };
    const base = diffBase ? givenAnswers.get(diffBase) : undefined;
    const delta = base && makeDelta(JSON.parse(base.output), JSON.parse(output));
    return delta && diffBase && JSON.stringify(delta).length < output.length
      ? { output: delta, metadata: { ...metadata, diffBase } }
      : { output: JSON.parse(output), metadata };
  } catch (error) {
    const { message, status } = describeFailure(error);
    return { error: message, metadata: { requestId, ...(status && { status }) } };
  }
}

function keepAnswer(answer: GivenAnswer): string {
  const token = randomUUID();
  givenAnswers.set(token, answer);
  const [oldest] = givenAnswers.keys();
  if (oldest && givenAnswers.size > KEPT_ANSWERS) givenAnswers.delete(oldest);
  return token;
}

/** Whether the phone would be told something else now. What the cloud no longer knows counts as changed. */
export async function hasAnswerChanged(token: string): Promise<boolean> {
  const answer = givenAnswers.get(token);
  if (!answer || answer.hasChanged) return true;
  // An answer that is watched counts as new, so that it isn't forgotten for the sake of others.
  givenAnswers.delete(token);
  givenAnswers.set(token, answer);
  try {
    answer.hasChanged = (await runOperation(answer.operation, answer.asker)) !== answer.output;
  } catch {
    // The phone asks again, and is told what is wrong.
    answer.hasChanged = true;
  }
  return answer.hasChanged;
}

export function forgetAnswer(token: string): void {
  givenAnswers.delete(token);
}

/** A refusal is business as usual; anything else is a mistake of this program or of the phone's, so it is printed. */
export function describeFailure(error: unknown): { readonly message: string; readonly status?: string | undefined } {
  if (error instanceof Refusal) return error;
  console.error('A phone was answered with an error:', error);
  return { message: (error as Error).message };
}
