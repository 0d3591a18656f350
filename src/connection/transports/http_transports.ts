import { QueueId } from '#connection/queues/queue_constants.ts';
import type { CsrfTokens } from '#connection/transports/csrf_tokens.ts';
import { ErrorClosed } from '#connection/transports/invalidation_monitor.ts';
import type { GraphqlAnswer, GraphqlRequestBody } from '#connection/wire_types.ts';
import { wireHeaders } from '#connection/wire_types.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { fetchInTime } from '#device/network/fetch_in_time.ts';

/** Where and how a request goes out. */
export interface TransportOptions {
  readonly origin: string;
  /** An empty set still ends the address in "?". */
  readonly params?: Readonly<Record<string, string>> | undefined;
  /** "csrf" among them stands for the token of another session. */
  readonly headers?: Readonly<Record<string, string>> | undefined;
  readonly credentials?: 'include' | 'omit' | undefined;
  /** The connection has ended: the phone's cookies may be another driver's by now, so nothing more leaves with them. */
  readonly isOver?: (() => boolean) | undefined;
}

/** Six months of logs take a while on a weak network. */
const OPERATION_ANSWER_LIMIT_MS = MILLISECONDS_IN_MINUTE;
/** A queue makes its own next attempt after two minutes, and still takes the answer to the former one. */
const QUEUED_ANSWER_LIMIT_MS = 5 * MILLISECONDS_IN_MINUTE;
const HTTP_OK = 200;
const HTTP_UNAUTHORIZED = 401;
const HTTP_FORBIDDEN = 403;

export class HTTPStatusError extends Error {
  readonly status: number;
  readonly statusText: string;
  readonly body: string;

  constructor(status: number, statusText: string, body: string) {
    super(`HTTP status error ${status}: ${statusText}, ${body}`);
    this.name = 'HTTPStatusError';
    this.status = status;
    this.statusText = statusText;
    this.body = body;
  }
}

/** Whether the backend refuses whoever asks, and not what he asks for. */
export function isHttpRefusal(error: unknown): boolean {
  return error instanceof HTTPStatusError && [HTTP_UNAUTHORIZED, HTTP_FORBIDDEN].includes(error.status);
}

/** There was no token to send, so the request never left. */
export class CsrfError extends Error {
  readonly error: unknown;

  constructor(error: unknown) {
    super(`Csrf error: ${error}`, { cause: error });
    this.name = 'CsrfError';
    this.error = error;
  }
}

export async function mustFetch(url: string, request: RequestInit, limitMs?: number): Promise<Response> {
  const answer = await fetchInTime(url, { credentials: 'include', ...request }, limitMs);
  if (answer.status === HTTP_OK) return answer;
  throw new HTTPStatusError(answer.status, answer.statusText, await answer.text());
}

export class HttpBaseTransport {
  private readonly endpoint: string;

  constructor({ endpoint }: { readonly endpoint: string }) {
    this.endpoint = endpoint;
  }

  async unary(wireRequest: GraphqlRequestBody, options: TransportOptions): Promise<GraphqlAnswer> {
    const { origin, params, headers, credentials = 'include' } = options;
    const answer = await mustFetch(
      `${origin}${this.endpoint}${encodeParams(params)}`,
      {
        method: 'POST',
        headers: { 'Content-Type': 'application/json', Accept: 'application/json', ...headers },
        body: JSON.stringify(wireRequest),
        credentials,
      },
      answerLimitMs(wireRequest.extensions.mobileQueueingUploaderMutation?.queueId),
    );
    const body: unknown = await answer.json();
    if (typeof body !== 'object' || body === null) throw new Error('The answer is no record');
    return body;
  }
}

/**
 * Messages have a queue's name too, but get the shorter limit: the writer waits for the answer, to send his message
 * again.
 */
function answerLimitMs(queueId: string | undefined): number {
  const isOfQueue = queueId && queueId !== QueueId.driverMessages && queueId !== QueueId.fleetMessages;
  return isOfQueue ? QUEUED_ANSWER_LIMIT_MS : OPERATION_ANSWER_LIMIT_MS;
}

/** Proves that the request comes from the app whose session it carries. */
export class HttpCsrfTransport extends HttpBaseTransport {
  private readonly tokens: CsrfTokens;

  constructor(options: { readonly endpoint: string; readonly tokens: CsrfTokens }) {
    super(options);
    this.tokens = options.tokens;
  }

  override async unary(wireRequest: GraphqlRequestBody, options: TransportOptions): Promise<GraphqlAnswer> {
    const { [wireHeaders.csrfOverride]: kept, [wireHeaders.cookie]: cookie } = options.headers ?? {};
    const token = kept && !this.tokens.hasExpired(kept) ? kept : await this.getToken(options, cookie);
    if (options.credentials !== 'omit' && options.isOver?.()) throw new Error(ErrorClosed);
    try {
      const tokens = { [wireHeaders.csrf]: token, ...(kept && { [wireHeaders.csrfOverride]: token }) };
      return await super.unary(wireRequest, { ...options, headers: { ...options.headers, ...tokens } });
    } catch (error) {
      if (isRefusedToken(error)) this.tokens.expire(token);
      throw error;
    }
  }

  private async getToken({ origin, credentials }: TransportOptions, cookie: string | undefined): Promise<string> {
    try {
      return await this.tokens.getToken(origin, credentials === 'omit' ? (cookie ?? '') : cookie);
    } catch (error) {
      this.tokens.clear();
      throw new CsrfError(error);
    }
  }
}

export class HttpRetryingTransport extends HttpCsrfTransport {
  private readonly tries: number;

  constructor(options: { readonly endpoint: string; readonly tokens: CsrfTokens; readonly tries?: number }) {
    super(options);
    this.tries = options.tries ?? 2;
  }

  override async unary(wireRequest: GraphqlRequestBody, options: TransportOptions): Promise<GraphqlAnswer> {
    for (let attempt = 1; ; attempt += 1) {
      try {
        return await super.unary(wireRequest, options);
      } catch (error) {
        const mayRepeat = canComeTwice(wireRequest) || isRefusedToken(error) || error instanceof CsrfError;
        if (attempt >= this.tries || !mayRepeat || options.isOver?.()) throw error;
      }
    }
  }
}

/**
 * A failed request may have arrived all the same. The backend knows a queued mutation by its uuid; any other would be
 * done twice, and a message to the dispatcher sent twice.
 */
function canComeTwice({ query, extensions }: GraphqlRequestBody): boolean {
  return !/^\s*mutation\b/.test(query) || extensions.mobileQueueingUploaderMutation !== undefined;
}

export function isRefusedToken(error: unknown): boolean {
  return error instanceof HTTPStatusError && error.status === HTTP_UNAUTHORIZED && error.body.trim() === 'csrf';
}

/** The backend doesn't know who asks. */
export function isUnauthorized(error: unknown): boolean {
  return error instanceof HTTPStatusError && error.status === HTTP_UNAUTHORIZED && !isRefusedToken(error);
}

function encodeParams(params: TransportOptions['params']): string {
  if (!params) return '';
  const pairs = Object.entries(params).map(
    ([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`,
  );
  return `?${pairs.join('&')}`;
}
