/*
 * In-memory fakes for HTTP requests, sockets and network reports. The program calls them through
 * the device interfaces, while a test steers them through hooks such as `answer` and `onOpened`
 * and reads back what was sent from plain arrays. Answers and socket events travel in promise
 * turns and microtasks, so no clock has to move for them. The one timer is the timeout of
 * `openRequest`, which is set on `deviceClock.current` and fires when that clock moves.
 */
import type { DeviceHttp } from '#device/network/http.ts';
import { makeResponse, NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import type { NetworkReport, NetworkReports } from '#device/network/network_reports.ts';
import type { DeviceSockets, SocketEvents, SocketState } from '#device/network/sockets.ts';
import { deviceClock } from '#device/time/clock.ts';
import { makeListeners } from '../listeners.ts';

export interface SeenRequest {
  readonly method: string;
  readonly url: string;
  readonly headers: Headers;
  /**
   * An absent body is recorded as the empty string, the same as an empty one.
   */
  readonly body: string;
  /**
   * Whatever is not 'omit', a missing value included, is recorded as 'include'.
   */
  readonly credentials: 'include' | 'omit';
}

/**
 * Each field may be left out: `{}` is a 200 with no headers and an empty body. That differs from
 * answering `undefined`, which makes the request fail.
 */
export interface FakeAnswer {
  readonly status?: number;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: string;
}

export interface FakeHttp extends DeviceHttp {
  /** What the world answers. Nothing: the request fails as without a network. */
  answer: (request: SeenRequest) => FakeAnswer | undefined | Promise<FakeAnswer | undefined>;
  readonly requests: readonly SeenRequest[];
}

type Init = NonNullable<Parameters<DeviceHttp['fetch']>[1]>;

export function makeFakeHttp(): FakeHttp {
  const requests: SeenRequest[] = [];

  async function send(url: string, { onProgress, ...init }: Init): Promise<Response> {
    const request: SeenRequest = {
      method: init.method ?? 'GET',
      url,
      headers: new Headers(init.headers),
      body: init.body == null ? '' : await new Response(init.body).text(),
      credentials: init.credentials === 'omit' ? 'omit' : 'include',
    };
    // Recorded before it is answered, so failed and aborted requests are listed too. With a body,
    // this happens some promise turns after the call, because the body is read first.
    requests.push(request);
    // Stays pending unless the signal aborts. Once the race below has subscribed to it, an abort
    // after the answer causes no unhandled rejection.
    const aborted = new Promise<never>((_resolve, reject) => {
      init.signal?.addEventListener('abort', () => reject(init.signal?.reason));
    });
    // A signal that was aborted earlier does not fire its event again, so the listener alone would
    // miss it.
    init.signal?.throwIfAborted();
    // `answer` is looked up on the object at each request, so a test can replace it between two
    // requests. A promise that it returns keeps the request open until it resolves or the signal
    // aborts.
    const answer = await Promise.race([http.answer(request), aborted]);
    if (!answer) throw new TypeError(NETWORK_REQUEST_FAILED);
    const { status = 200, headers = {}, body = '' } = answer;
    onProgress?.({ receivedBytes: body.length, totalBytes: body.length });
    // `answer` or the progress callback may itself have aborted the signal; then the caller gets
    // the abort and no response.
    init.signal?.throwIfAborted();
    // A text and no Blob: it is read in promise turns alone, so that moved time never overtakes an answer.
    return makeResponse({ url, status, statusText: '', headers: Object.entries(headers) }, body);
  }

  const http: FakeHttp = {
    answer: () => undefined,
    requests,
    async fetch(input, init = {}) {
      if (!(input instanceof Request)) return send(String(input), init);
      const { method, headers, credentials, signal } = input;
      // The fields are named one by one because those of a `Request` are getters on its prototype,
      // which a spread would not copy. `init` comes last, so it wins over the request, as in the
      // standard `fetch`.
      return send(input.url, { method, headers, credentials, signal, body: await input.text(), ...init });
    },
    openRequest: (method, url) => ({
      send({ timeoutMs, ...init } = {}) {
        const sending = send(url, { ...init, method });
        if (timeoutMs === undefined) return sending;
        return new Promise((resolve, reject) => {
          // Kept so that the timer is cleared on the clock that set it. Fake clocks all count
          // their ids from 1, so after a swap the same id could belong to another timer.
          const clock = deviceClock.current;
          const timer = clock.setTimeout(
            () => reject(new DOMException('The request timed out', 'TimeoutError')),
            timeoutMs,
          );
          // A timeout rejects the outer promise alone: the request itself goes on, and its late
          // result is ignored because the promise has settled.
          sending.then(resolve, reject).finally(() => clock.clearTimeout(timer));
        });
      },
    }),
  };
  return http;
}

/** The far end of a socket that the program has opened. */
export interface FakeSocket {
  readonly url: string;
  readonly headers: Readonly<Record<string, string>>;
  readonly sent: readonly (string | ArrayBuffer | Uint8Array)[];
  readonly state: SocketState;
  /** For a far end that answers by itself. */
  onSent?: (message: string | ArrayBuffer | Uint8Array) => void;
  /**
   * Called whichever side ends the socket, just before the program's own `onClose`.
   */
  onClosed?: () => void;
  accept(): void;
  deliver(message: string | ArrayBuffer): void;
  /** Ends it, or refuses it when it was not accepted yet. */
  close(code?: number): void;
}

export interface FakeSockets extends DeviceSockets {
  readonly opened: readonly FakeSocket[];
  onOpened: (socket: FakeSocket) => void;
}

/**
 * The WebSocket code for a connection that ended without a close frame.
 */
const ABNORMAL = 1006;

export function makeFakeSockets(): FakeSockets {
  const opened: FakeSocket[] = [];
  const sockets: FakeSockets = {
    opened,
    onOpened: () => undefined,
    open(url, headers, events: SocketEvents) {
      let state: SocketState = 'connecting';
      const sent: (string | ArrayBuffer | Uint8Array)[] = [];
      // Both sides end here, and the first check lets `onClose` run once at most. The state
      // changes before the handlers run, so a handler that closes again returns at once.
      const end = (code: number) => {
        if (state === 'closed') return;
        state = 'closed';
        farEnd.onClosed?.();
        events.onClose({ code, reason: '' });
      };
      const farEnd: FakeSocket = {
        url,
        headers,
        sent,
        get state() {
          return state;
        },
        accept() {
          state = 'open';
          events.onOpen();
        },
        deliver(message) {
          // Messages before `accept` or after the program began to close are dropped.
          if (state === 'open') events.onMessage(message);
        },
        close: (code = ABNORMAL) => end(code),
      };
      opened.push(farEnd);
      // The program gets its end first, as on a phone.
      queueMicrotask(() => sockets.onOpened(farEnd));
      return {
        get state() {
          return state;
        },
        send(message) {
          if (state !== 'open') return;
          // Listed before `onSent` runs, so a far end that answers by itself already finds the
          // message in `sent`.
          sent.push(message);
          farEnd.onSent?.(message);
        },
        close(code = 1000) {
          // The state changes at once, but the events come a microtask later, after `close` has
          // returned. If the far end calls `close(1001)` in between, the program sees 1001, and
          // the queued `end(1000)` does nothing.
          if (state !== 'closed') state = 'closing';
          queueMicrotask(() => end(code));
        },
      };
    },
  };
  return sockets;
}

export interface FakeNetworkReports extends NetworkReports {
  /** The phone notices a change. */
  report(change: Partial<NetworkReport>): void;
}

export function makeFakeNetworkReports(): FakeNetworkReports {
  const listeners = makeListeners<NetworkReport>();
  let current: NetworkReport = { connectionType: 'wifi', isInternetReachable: true };
  return {
    read: async () => current,
    onChange: listeners.add,
    report(change) {
      // Merges into the last report: after `report({ isInternetReachable: false })` the connection
      // type is still 'wifi', and listeners get both fields. A new object is made, so reports
      // handed out earlier do not change.
      current = { ...current, ...change };
      listeners.tell(current);
    },
  };
}
