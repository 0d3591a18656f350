/**
 * What the phone and the backend say to each other, for whoever builds either end. Everything is JSON. Members that the
 * reader doesn't know are ignored, so that either end can add some.
 *
 * 1. Session. The phone signs in and holds a session cookie.
 *    GET  /r/auth/csrf        answers `CsrfAnswer`: the token that belongs to the request's session.
 *    GET  /r/auth/websocket   with "X-Csrf-Token"; answers a JSON text, the token that opens the socket. It stands in
 *                             an address without being escaped, so it holds only letters, digits, "-", "_" and ".".
 *    Both also answer an app without a session: it learns through its queries that nobody is signed in.
 * 2. Operations, queries and mutations alike: POST /r/graphql (`GraphqlRequestBody`, `GraphqlAnswer`).
 * 3. Notices. WebSocket /graphql?token=TOKEN (`ClientMessage`, `ServerMessage`). The phone watches there whether the
 *    data behind an answer has changed, and runs the query again when it has. An unknown token is refused with the
 *    handshake (status 401); "null" is that of an app that holds none yet.
 */

export type Variables = Readonly<Record<string, unknown>>;

export const wirePaths = {
  csrf: '/r/auth/csrf',
  websocketToken: '/r/auth/websocket',
  driverSignIn: '/r/auth/signin_driver',
  driverImpersonation: '/r/auth/signin_driver_impersonate',
  driverSignOut: '/r/auth/signout',
  checkOrgType: '/r/auth/signin_check_org_type',
  /** Where the identity provider hands a driver back, and the page at which his single sign-on ends. */
  ssoCallback: '/r/auth0_callback',
  ssoLanding: '/mobile_signin_landing',
  graphql: '/r/graphql',
  socket: '/graphql',
} as const;

export const SESSION_COOKIE_NAME = 'korvane-session';

export interface CsrfAnswer {
  readonly csrf_token: string;
}

// --- POST /r/graphql -----------------------------------------------------------------------------------------------

export const wireHeaders = {
  /** The bundle id of the app. Also sent with the socket's handshake. */
  client: 'X-Korvane-Client',
  /**
   * The token of the session to which the request's cookie belongs. The backend answers any other token with status 401
   * and the body "csrf". The phone then fetches a new token and repeats the request once, mutations too. So nothing may
   * have been done by then.
   */
  csrf: 'X-Csrf-Token',
  /**
   * The whole "Set-Cookie" text of a driver's sign-in, attributes included ("NAME=VALUE; Path=/; ..."). The session's
   * pair comes first. The header is only on mutations that this driver has queued, since he may have signed out before
   * they are sent, and on what the phone asks about his session: its CSRF token, and to whom it belongs. The session of
   * this header counts, and no other cookie is sent.
   */
  cookie: 'cookie',
  /** Beside `cookie`, the same text as in `csrf` above. The backend needs to read only `csrf`. */
  csrfOverride: 'csrf',
} as const;

/**
 * All optional; each flag is "true" where it is given. The phone sends `q` for live queries and, while tracing,
 * `trace`.
 */
export interface GraphqlQueryParameters {
  /** A superuser writes. */
  readonly suw?: 'true';
  /** An impersonated session writes. */
  readonly impw?: 'true';
  /** The operation's name, for the backend's logs. */
  readonly q?: string;
  readonly trace?: 'true';
  readonly traceables?: string;
  readonly authztrace?: 'true';
}

export interface GraphqlRequestBody {
  /** The document: one operation, then its fragments. */
  readonly query: string;
  readonly variables?: Variables;
  readonly extensions: GraphqlRequestExtensions;
}

export interface GraphqlRequestExtensions {
  /** Which app asks, in live queries and mutations. */
  readonly mobileAppId?: string;
  readonly mobileQueueingUploaderMutation?: QueuedMutationMetadata;
  /** The `outputToken` of the answer that the phone holds: the backend may answer with what differs from it. */
  readonly diffBase?: string;
  /** The answer is to be kept under an `outputToken`, so that the next one can be a difference. Always true. */
  readonly stashOutput?: boolean;
  /** The answer is to come with a `depSetToken`. Always true. */
  readonly storeDepSet?: boolean;
}

/**
 * Only on mutations from the phone's queues, and on messages, which their writers may send again. No other mutation is
 * sent again after it may have arrived, as where an answer got lost or the app died. The backend remembers
 * `mutationUuid` once the mutation has been done and answers a repeat like the first, changing nothing. A repeat that
 * comes while the first is still being done waits for it. A mutation that failed is not remembered: its repeat is done.
 */
export interface QueuedMutationMetadata {
  readonly queueId: string;
  readonly mutationUuid: string;
}

/**
 * The body of an answer with status 200, also when the operation failed. Any other status is a failure of transport.
 */
export interface GraphqlAnswer {
  /** The data by root field, or a `Delta` when `metadata.diffBase` is there. */
  readonly output?: unknown;
  /** The operation failed; `output` counts for nothing then. */
  readonly error?: string | { readonly message: string };
  readonly metadata?: GraphqlAnswerMetadata;
}

export interface GraphqlAnswerMetadata {
  readonly requestId?: string;
  /** A word or number that sorts the error. */
  readonly status?: string | number;
  /**
   * Names what this answer was made of, as it was when the answer was made. New with each answer. Watched over the
   * socket, see `watchDependencySetQuery`.
   */
  readonly depSetToken?: string;
  /** The whole output behind this answer can be named by this as the next `diffBase`. */
  readonly outputToken?: string;
  /** `output` is a `Delta` on the output with this token, which the request has named. Left out: `output` is whole. */
  readonly diffBase?: string;
}

// --- How a value changed -------------------------------------------------------------------------------------------

/**
 * Made by `makeDelta` and read by `merge`, both in `transports/deltas.ts`: nobody else looks inside.
 * - `whole`: this is the value now, whatever it was.
 * - `fields`: a record; the named fields changed or are new, those in `removed` are gone, the others are as before.
 * - `items`: a list; the items at these places changed, the list ends at `length`, the others are as before.
 */
export type Delta =
  | { readonly whole: unknown }
  | { readonly fields: Readonly<Record<string, Delta>>; readonly removed?: readonly string[] }
  | { readonly items: Readonly<Record<number, Delta>>; readonly length: number };

// --- WebSocket -----------------------------------------------------------------------------------------------------

/**
 * One JSON record a message. Ids are texts that the phone gives; each names one request for as long as a socket lives.
 */
export type ClientMessage =
  | {
      readonly type: 'subscribe';
      readonly id: string;
      readonly message: SocketOperation;
      /** What asked for it, for the backend's logs. */
      readonly source: string;
      readonly extensions: Readonly<Record<string, unknown>>;
    }
  | { readonly type: 'unsubscribe'; readonly id: string }
  | {
      readonly type: 'mutate';
      readonly id: string;
      readonly message: SocketOperation;
      readonly extensions: Readonly<Record<string, unknown>>;
    }
  /** Now and then. Silence after it means that the line is dead, and the phone opens another socket. */
  | { readonly type: 'ping' };

export interface SocketOperation {
  readonly query: string;
  readonly variables: Variables;
}

export type ServerMessage =
  /**
   * The subscription's value changed. The first one after "subscribe" carries it `whole`, since the phone may hold a
   * value from an earlier socket.
   */
  | { readonly type: 'update'; readonly id: string; readonly message: Delta }
  /** A mutation is done. */
  | { readonly type: 'result'; readonly id: string; readonly message: Delta }
  /** A subscription or a mutation failed. The phone sends the same "subscribe" again after a while. */
  | { readonly type: 'error'; readonly id: string; readonly message: string; readonly metadata?: SocketErrorMetadata }
  /** Answers "ping", at once. */
  | { readonly type: 'pong' };

export interface SocketErrorMetadata {
  readonly requestId?: string;
  readonly status?: string;
  /** The operation was refused since it would cost more than it may. */
  readonly boundingMetadata?: { readonly threshold: number; readonly value: number };
}

/**
 * The one subscription that the apps keep on the backend's socket, once for each live query: whether anything that an
 * answer was made of has changed since that answer was made. `variables` are {token: the answer's `depSetToken`}.
 *
 * The backend answers with the present state at once, and again when it turns true. So a change is never missed: not
 * between the answer and this message, and not while the phone had no socket. A token that the backend doesn't know
 * (any more) has changed. "unsubscribe" follows when the phone is done with the token, which can then be forgotten.
 *
 * It is written as GraphQL, but a backend may just as well compare the text.
 */
export const watchDependencySetQuery =
  'query WatchDependencySet($token:string!){dependencySet(token:$token){hasChanged}}';

export interface WatchedDependencySet {
  readonly dependencySet: { readonly hasChanged: boolean };
}
