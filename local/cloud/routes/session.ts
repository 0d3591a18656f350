import type { CsrfAnswer } from '#connection/wire_types.ts';
import { wirePaths } from '#connection/wire_types.ts';
import type { CloudRoute } from '../server.ts';
import { csrfTokenFor, findSession, ownsCsrfToken } from '../sessions.ts';

const json = { 'content-type': 'application/json' };

/** Both paths answer people who aren't signed in, too: that is how an app learns that its user has signed out. */
export const routes: readonly CloudRoute[] = [
  {
    method: 'GET',
    path: wirePaths.csrf,
    answer({ headers }) {
      const answer: CsrfAnswer = { csrf_token: csrfTokenFor(findSession(headers.cookie)) };
      return { headers: json, body: JSON.stringify(answer) };
    },
  },
  {
    method: 'GET',
    path: wirePaths.websocketToken,
    answer(request) {
      const session = findSession(request.headers.cookie);
      if (!ownsCsrfToken(session, request)) return { status: 401, body: 'csrf' };
      return { headers: json, body: JSON.stringify(session.socketToken) };
    },
  },
];
