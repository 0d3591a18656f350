import { firstPicture } from '#device/screen/first_picture.ts';
import { makeService } from '#device/service.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { HttpAnswerHead, HttpRequestHead } from './phone_host_protocol.ts';
import {
  decodeHeader,
  encodeHeader,
  httpAnswerHeader,
  httpRelayPath,
  httpRequestHeader,
} from './phone_host_protocol.ts';

/** What the phone says of a request that got no answer. The program compares the text. */
export const NETWORK_REQUEST_FAILED = 'Network request failed';

export interface DownloadProgress {
  readonly receivedBytes: number;
  /** Never less than what was received, also when the server didn't say how much there is. */
  readonly totalBytes: number;
}

interface FetchOptions extends RequestInit {
  readonly onProgress?: (progress: DownloadProgress) => void;
}

export type Fetch = (input: string | URL | Request, init?: FetchOptions) => Promise<Response>;

export interface SendOptions {
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: BodyInit;
  readonly signal?: AbortSignal;
  readonly credentials?: RequestCredentials;
  /** After this time the request ends with an error named "TimeoutError". */
  readonly timeoutMs?: number;
  readonly onProgress?: (progress: DownloadProgress) => void;
}

/** A request that knows its address and waits to be sent, for transfers that take long. */
export interface OpenedRequest {
  send(options?: SendOptions): Promise<Response>;
}

/**
 * The phone's HTTP client: any host, any header, the phone's own cookies unless "omit" says otherwise, and "set-cookie"
 * among the answer's headers. An answer of any status is an answer; without one the error is "Network request failed".
 *
 * Both entries may be wrapped: put a function in their place that calls the former one.
 */
export interface DeviceHttp {
  fetch: Fetch;
  openRequest: (method: string, url: string) => OpenedRequest;
}

interface PreparedRequest {
  readonly method: string;
  readonly url: string;
  readonly headers: Headers;
  readonly body: Blob | null;
  readonly credentials: HttpRequestHead['credentials'];
  readonly stopsAtRedirect?: boolean;
}

async function prepare(input: string | URL | Request, init: RequestInit): Promise<PreparedRequest> {
  const given = input instanceof Request ? input : undefined;
  // A browser's own Request drops the header "cookie", plain Headers keep it.
  const headers = new Headers(init.headers ?? given?.headers);
  // An answer made of the body knows its bytes and its type, whatever kind of body it is.
  const source = init.body == null ? given?.clone() : new Response(init.body);
  const type = source?.headers.get('content-type');
  if (type && !headers.has('content-type')) headers.set('content-type', type);
  return {
    method: (init.method ?? given?.method ?? 'GET').toUpperCase(),
    url: given?.url ?? String(input),
    headers,
    body: source?.body ? await source.blob() : null,
    credentials: (init.credentials ?? given?.credentials) === 'omit' ? 'omit' : 'include',
    ...((init.redirect ?? given?.redirect) === 'manual' && { stopsAtRedirect: true }),
  };
}

function isAnswerHead(value: unknown): value is HttpAnswerHead {
  const head = value as Partial<HttpAnswerHead> | null;
  return typeof head?.status === 'number' && typeof head.url === 'string' && Array.isArray(head.headers);
}

const statusesWithoutBody: readonly number[] = [101, 204, 205, 304];

/** A browser's Response hides "set-cookie" and can't be told its address: both are put over it. */
export function makeResponse(head: HttpAnswerHead, body: Blob | string | null): Response {
  const { status, statusText } = head;
  const response = new Response(statusesWithoutBody.includes(status) ? null : body, { status, statusText });
  return Object.defineProperties(response, {
    url: { value: head.url },
    headers: { value: new Headers(head.headers.map(([name, value]): [string, string] => [name, value])) },
    clone: { value: () => makeResponse(head, body) },
  });
}

async function readBody(
  answer: Response,
  announcedBytes: number,
  onProgress: SendOptions['onProgress'],
): Promise<Blob> {
  if (!onProgress || !answer.body) return answer.blob();
  const chunks: Uint8Array<ArrayBuffer>[] = [];
  let receivedBytes = 0;
  const reader = answer.body.getReader();
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    chunks.push(part.value);
    receivedBytes += part.value.byteLength;
    onProgress({ receivedBytes, totalBytes: Math.max(announcedBytes, receivedBytes) });
  }
  return new Blob(chunks);
}

/** phone_host sends the request, since a page may not: it answers for every host, or not at all. */
async function sendThroughHost(
  { body, headers, ...request }: PreparedRequest,
  signal: AbortSignal | null | undefined,
  onProgress?: SendOptions['onProgress'],
): Promise<Response> {
  const head: HttpRequestHead = { ...request, bundleId: deviceIdentity.current.bundleId, headers: [...headers] };
  await firstPicture();
  const answer = await globalThis.fetch(httpRelayPath(head), {
    method: 'POST',
    headers: { [httpRequestHeader]: encodeHeader(head) },
    body,
    signal: signal ?? null,
  });
  const answerHead = decodeHeader(answer.headers.get(httpAnswerHeader) ?? 'null');
  if (!isAnswerHead(answerHead)) throw new Error('phone_host gave no answer');
  const announcedBytes = Number(answerHead.headers.find(([name]) => name === 'content-length')?.[1]) || 0;
  return makeResponse(answerHead, await readBody(answer, announcedBytes, onProgress));
}

/** Files and data that are on the phone already. */
function isLocal(url: string): boolean {
  return /^(?:blob|data):/i.test(url);
}

async function failAsPhone<T>(signal: AbortSignal | null | undefined, attempt: () => Promise<T>): Promise<T> {
  try {
    return await attempt();
  } catch (error) {
    // Ended by the caller, who is told his own reason.
    signal?.throwIfAborted();
    throw new TypeError(NETWORK_REQUEST_FAILED, { cause: error });
  }
}

function makeBrowserHttp(): DeviceHttp {
  return {
    fetch(input, init = {}) {
      const signal = init.signal ?? (input instanceof Request ? input.signal : undefined);
      return failAsPhone(signal, async () => {
        const request = await prepare(input, init);
        return isLocal(request.url) ? globalThis.fetch(request.url) : sendThroughHost(request, signal, init.onProgress);
      });
    },
    openRequest: (method, url) => ({
      async send({ signal, timeoutMs, onProgress, ...init } = {}) {
        const timeout = new AbortController();
        const ending = AbortSignal.any(signal ? [signal, timeout.signal] : [timeout.signal]);
        const timer =
          timeoutMs === undefined
            ? undefined
            : deviceClock.current.setTimeout(
                () => timeout.abort(new DOMException('The request timed out', 'TimeoutError')),
                timeoutMs,
              );
        try {
          return await failAsPhone(ending, async () =>
            sendThroughHost(await prepare(url, { ...init, method }), ending, onProgress),
          );
        } finally {
          deviceClock.current.clearTimeout(timer);
        }
      },
    }),
  };
}

export const deviceHttp = makeService<DeviceHttp>(makeBrowserHttp);
