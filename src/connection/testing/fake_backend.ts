import type { GraphqlAnswer, GraphqlRequestBody } from '#connection/wire_types.ts';
import { wirePaths } from '#connection/wire_types.ts';
import type { FakeAnswer, FakeHttp, SeenRequest } from '#device/testing/fake_network.ts';

export interface SeenOperation extends GraphqlRequestBody {
  /** The operation's name, as its document says. */
  readonly name: string;
  readonly http: SeenRequest;
}

export interface FakeBackend {
  /** The answer to each operation. Undefined where there is no network. */
  answer: (operation: SeenOperation) => GraphqlAnswer | FakeAnswer | undefined | Promise<GraphqlAnswer | undefined>;
  /** Every operation that has arrived, in order. */
  readonly operations: SeenOperation[];
}

/** Answers the phone's GraphQL and its questions for tokens. */
export function installFakeBackend(http: FakeHttp): FakeBackend {
  const backend: FakeBackend = {
    answer: () => ({ output: {} }),
    operations: [],
  };
  http.answer = async (request) => {
    const { pathname } = new URL(request.url);
    if (pathname === wirePaths.csrf) return { body: JSON.stringify({ csrf_token: 'token' }) };
    if (pathname === wirePaths.websocketToken) return { body: '"token"' };
    if (pathname !== wirePaths.graphql) return { status: 404 };
    const body: GraphqlRequestBody = JSON.parse(request.body);
    const name = /^\w+ (\w+)/.exec(body.query)?.[1] ?? '';
    const operation = { ...body, name, http: request };
    backend.operations.push(operation);
    const answer = await backend.answer(operation);
    const isRaw = !answer || 'status' in answer || 'body' in answer;
    return isRaw ? answer : { body: JSON.stringify(answer) };
  };
  return backend;
}
