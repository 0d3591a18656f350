/*
 * Answers GraphQL over two ways: single operations by POST, and live ones over a socket. Both find
 * the caller's session first, the POST by cookie and CSRF token, the socket by a token in its
 * query. Both note the session of the phone, and hand on an asker made of session, phone and
 * clock.
 */
import type { GraphqlRequestBody } from '#connection/wire_types.ts';
import { wirePaths } from '#connection/wire_types.ts';
import type { Asker } from '../graphql_schema.ts';
import { serveSocket } from '../live_queries.ts';
import { answerOperation, prepareOperations } from '../operations.ts';
import type { CloudRequest, CloudRoute, CloudSocketRoute } from '../server.ts';
import { findSession, findSessionBySocketToken, noteSessionOf, ownsCsrfToken } from '../sessions.ts';

// Whoever imports this module waits here, so no route is served before the operations are ready.
await prepareOperations();

export const routes: readonly CloudRoute[] = [
  {
    method: 'POST',
    path: wirePaths.graphql,
    async answer(request) {
      const session = findSession(request.headers.cookie);
      // This comes before the body is read and before the phone's session is noted, so a refused
      // request leaves no trace there.
      if (!ownsCsrfToken(session, request)) return { status: 401, body: 'csrf' };
      noteSessionOf(request.phone, session);
      const asker: Asker = { session, phone: request.phone, nowMs: request.nowMs };
      const body = readBody(await request.readBody());
      if (!body) return { status: 400, body: 'A JSON record with the text "query" is needed' };
      return {
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify(await answerOperation(body, asker)),
      };
    },
  },
];

export const sockets: readonly CloudSocketRoute[] = [
  {
    path: wirePaths.socket,
    isAllowed: (request) => findSocketSession(request) !== undefined,
    open(socket, request) {
      // isAllowed gives only a yes or no, so the session is looked up again.
      const session = findSocketSession(request);
      if (!session) return;
      noteSessionOf(request.phone, session);
      // On a quiet day a phone in use asks for nothing, and only pings.
      socket.on('message', () => noteSessionOf(request.phone, session));
      serveSocket(socket, { session, phone: request.phone, nowMs: request.nowMs });
    },
  },
];

/** An app that holds no token yet says "null". */
function findSocketSession({ query }: CloudRequest) {
  // A missing, empty or "null" token is looked up as 'nobody'.
  const token = query.get('token');
  return findSessionBySocketToken(!token || token === 'null' ? 'nobody' : token);
}

function readBody(bytes: Buffer): GraphqlRequestBody | undefined {
  try {
    const body: Partial<GraphqlRequestBody> | null = JSON.parse(String(bytes));
    // Only "query" is checked; the cast takes the other fields as they come. JSON such as null or
    // 5 has no query and yields undefined, like text that doesn't parse.
    return typeof body?.query === 'string' ? (body as GraphqlRequestBody) : undefined;
  } catch {
    return undefined;
  }
}
