/*
 * Sends a GraphQL operation over HTTP through a chain of middlewares and returns its output, along
 * with the tokens a live query needs for its next run. On the way in, middlewares add extensions
 * to the body; on the way back, some copy tokens from the raw answer's metadata into the result.
 * No answer is kept between calls: the caller passes the former output and its token in again as
 * `merge`.
 */
import type { CsrfTokens } from '#connection/transports/csrf_tokens.ts';
import { merge } from '#connection/transports/deltas.ts';
import { fillEmptyLists } from '#connection/transports/empty_lists.ts';
import { GraphqlError } from '#connection/transports/graphql_errors.ts';
import type { HttpBaseTransport, TransportOptions } from '#connection/transports/http_transports.ts';
import { HttpRetryingTransport } from '#connection/transports/http_transports.ts';
import type { Operation } from '#connection/transports/operation_types.ts';
import type {
  GraphqlAnswer,
  GraphqlRequestBody,
  GraphqlRequestExtensions,
  QueuedMutationMetadata,
} from '#connection/wire_types.ts';
import { wirePaths } from '#connection/wire_types.ts';

export interface QueryRequest extends Operation {
  readonly options: {
    readonly transport: TransportOptions;
    readonly logTags?: Readonly<Record<string, unknown>> | undefined;
    readonly mobileQueueingUploaderMutation?: QueuedMutationMetadata | undefined;
    /** The answer held so far: the next one may be a difference on it. */
    readonly merge?: { readonly baseToken: string; readonly original: unknown } | undefined;
  };
}

export interface QueryResult {
  readonly output: unknown;
  readonly metadata: {
    readonly merge?: { readonly currentToken?: string };
    /** Names what the answer was made of. */
    readonly dependency?: { readonly token: string };
  };
}

interface Exchange {
  readonly response: QueryResult;
  readonly wireResponse: GraphqlAnswer;
}

/**
 * Middlewares pass on a changed copy and leave their own context as it was. `MergeMiddleware`
 * counts on this when it asks again: its context still has no `diffBase`.
 */
interface Context {
  readonly request: QueryRequest;
  readonly wireRequest: GraphqlRequestBody;
}

/** Adds to the request on the way in, and to the result on the way back. */
export interface Middleware {
  do(context: Context, next: (context: Context) => Promise<Exchange>): Promise<Exchange>;
}

export class MiddlewareQueryClient {
  private readonly transport: Pick<HttpBaseTransport, 'unary'>;
  private readonly middlewares: readonly Middleware[];

  /** The first of the middlewares is the outermost. */
  constructor(transport: Pick<HttpBaseTransport, 'unary'>, middlewares: Readonly<Record<string, Middleware>>) {
    this.transport = transport;
    this.middlewares = Object.values(middlewares);
  }

  async do(request: QueryRequest): Promise<QueryResult> {
    const { query, variables } = request;
    // Built from the inside out: with middlewares [a, b], `send` is wrapped in b and then in a, so
    // a sees the request first and the answer last.
    const send = this.middlewares.reduceRight<(context: Context) => Promise<Exchange>>(
      (next, middleware) => (context) => middleware.do(context, next),
      (context) => this.send(context),
    );
    const { response } = await send({ request, wireRequest: { query, variables, extensions: {} } });
    fillEmptyLists(response.output, request.options.merge?.original);
    return response;
  }

  private async send({ request, wireRequest }: Context): Promise<Exchange> {
    const wireResponse = await this.transport.unary(wireRequest, request.options.transport);
    const { error, output, metadata } = wireResponse;
    // Thrown after the transport has returned, so the transport's own retries don't cover it. An
    // answer with both an error and an output counts as failed.
    if (error) {
      const message = typeof error === 'string' ? error : error.message;
      throw new GraphqlError(message, asText(metadata?.requestId), asText(metadata?.status));
    }
    // Any record could come from somebody in between, such as a hotspot that wants a sign-in. Taken for a success it
    // would cost a queued change.
    if (output === undefined) throw new Error('The answer has neither an output nor an error');
    // Metadata starts out empty: the caller sees only what a middleware adds.
    return { response: { output, metadata: {} }, wireResponse };
  }
}

function asText(value: unknown): string | undefined {
  return value === undefined || value === null ? undefined : String(value);
}

/**
 * Where names collide the later one wins, so an inner middleware's extension replaces a log tag of
 * the same name.
 */
function withExtensions({ request, wireRequest }: Context, added: GraphqlRequestExtensions): Context {
  return { request, wireRequest: { ...wireRequest, extensions: { ...wireRequest.extensions, ...added } } };
}

function withMetadata({ response, wireResponse }: Exchange, added: QueryResult['metadata']): Exchange {
  return { response: { ...response, metadata: { ...response.metadata, ...added } }, wireResponse };
}

/**
 * The extension also steers the transport: with it a failed mutation may be sent again, and its
 * `queueId` decides how long the answer may take.
 */
const MobileQueueingUploaderMutationMiddleware: Middleware = {
  do(context, next) {
    const { mobileQueueingUploaderMutation } = context.request.options;
    return next(mobileQueueingUploaderMutation ? withExtensions(context, { mobileQueueingUploaderMutation }) : context);
  },
};

const TracingMiddleware: Middleware = {
  do: (context, next) => next(withExtensions(context, context.request.options.logTags ?? {})),
};

/**
 * With the token "t1" held, the request carries `diffBase: "t1"`. An answer whose metadata has a
 * `diffBase` is merged onto the held output; one without it is taken as whole. Its `outputToken`
 * becomes `currentToken`, the base for a live query's next run.
 */
const MergeMiddleware: Middleware = {
  async do(context, next) {
    const { merge: held } = context.request.options;
    const exchange = await next(
      withExtensions(context, { ...(held && { diffBase: held.baseToken }), stashOutput: true }),
    );
    const { metadata } = exchange.wireResponse;
    const { response } = withMetadata(exchange, {
      merge: metadata?.outputToken ? { currentToken: metadata.outputToken } : {},
    });
    if (!held || !metadata?.diffBase) return { ...exchange, response };
    try {
      return { ...exchange, response: { ...response, output: merge(held.original, response.output) } };
    } catch {
      // The difference is written in a way that we can't read. Without a base to differ from, the answer comes whole.
      const options = { ...context.request.options, merge: undefined };
      // Repeats at most once: with nothing held, the second pass returns before it would merge.
      // `next` runs the inner middlewares again, so the dependency token is the new answer's as
      // well.
      return MergeMiddleware.do({ ...context, request: { ...context.request, options } }, next);
    }
  },
};

/**
 * The live client watches this token to learn of a change. Without one, the result has no
 * `dependency`.
 */
const DependencySetMiddleware: Middleware = {
  async do(context, next) {
    const exchange = await next(withExtensions(context, { storeDepSet: true }));
    const token = exchange.wireResponse.metadata?.depSetToken;
    return token ? withMetadata(exchange, { dependency: { token } }) : exchange;
  },
};

export class QueryClient extends MiddlewareQueryClient {
  constructor(tokens: CsrfTokens) {
    super(new HttpRetryingTransport({ endpoint: wirePaths.graphql, tokens }), {
      mobileQueueingUploaderMutation: MobileQueueingUploaderMutationMiddleware,
      tracing: TracingMiddleware,
      merge: MergeMiddleware,
      dependency: DependencySetMiddleware,
    });
  }
}
