/**
 * Shows the web pages of industrial gateways in a frame of an app. Each gateway has a host name of its own here, on a
 * port that serves nothing else: cookies ignore ports, so on the app's own name a gateway could read the app's.
 */
import type { IncomingMessage, OutgoingHttpHeaders, ServerResponse } from 'node:http';
import { createServer, request } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Duplex } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { goBackMessage } from '#device/network/phone_host_protocol.ts';
import { PROBE_PATIENCE_MS } from '#industrial/gateway_discovery/gateway_discovery_constants.ts';
import type { Gateway } from './gateway_addresses.ts';
import { callGateway, findGateway } from './gateway_addresses.ts';

export interface GatewayPages {
  /**
   * Where a frame finds the page that the gateway serves at this address. Undefined for an address to which no phone
   * may go.
   */
  addressOf(url: string): string | undefined;
  close(): void;
}

const hostNamePattern = /^(\d+)-(\d+)-(\d+)-(\d+)-(\d+)\.gw\.localhost$/;

/** Only a page itself knows its history: the browser's own list holds the app's steps too. */
const addedLines = `
<script>(({ parent, navigation }) => {
  const tell = (canGoBack) => parent.postMessage({ canGoBack }, '*');
  const tellNow = () => tell(navigation?.canGoBack ?? false);
  addEventListener('pageshow', tellNow);
  navigation?.addEventListener('currententrychange', tellNow);
  addEventListener('keydown', ({ key, defaultPrevented, isComposing }) => {
    if (key === 'Escape' && !defaultPrevented && !isComposing) parent.postMessage({ isEscapePressed: true }, '*');
  });
  addEventListener('message', ({ source, data }) => {
    if (source !== parent || data !== '${goBackMessage}' || !navigation) return;
    const { committed, finished } = navigation.back();
    // Where the browser refuses, the next press leaves the pages.
    committed.catch(() => tell(false));
    finished.catch(() => undefined);
  });
})(window)</script>`;

const failurePage = `<!doctype html><title>Page not loaded</title><script>parent.postMessage({ hasFailed: true }, '*')</script>`;

/** They describe one connection, or what the frame around the page replaces. */
const droppedHeaders = [
  'connection',
  'keep-alive',
  'transfer-encoding',
  'content-length',
  'x-frame-options',
  'content-security-policy',
];

/** `ownPort` is that of the pages around the frame. `port` is a wish: another program may have it. */
export async function startGatewayPages(ownPort: () => number, port: number): Promise<GatewayPages> {
  const server = createServer((incoming, outgoing) => void relayPage(incoming, outgoing));
  const pagesPort = () => (server.address() as AddressInfo).port;

  function addressOf(url: string): string | undefined {
    const gateway = findGateway(url, ownPort());
    if (!gateway) return undefined;
    const { pathname, search } = new URL(url);
    return `http://${gateway.name.replace(/[.:]/g, '-')}.gw.localhost:${pagesPort()}${pathname}${search}`;
  }

  function findCalled({ headers }: IncomingMessage): Gateway | undefined {
    const [, a, b, c, d, itsPort] = hostNamePattern.exec(headers.host?.replace(/:\d+$/, '') ?? '') ?? [];
    return itsPort ? findGateway(`http://${a}.${b}.${c}.${d}:${itsPort}`, ownPort()) : undefined;
  }

  /** As the gateway would get them from a browser that calls it by its own name. */
  function headersFor({ name }: Gateway, { headers }: IncomingMessage): OutgoingHttpHeaders {
    const ownOrigin = `http://${headers.host}`;
    // Another site's origin stays: the gateway may refuse it.
    const translate = (address: string) =>
      address.startsWith(ownOrigin) ? address.replace(ownOrigin, `http://${name}`) : address;
    return {
      ...headers,
      host: name,
      // So that the lines can be added.
      'accept-encoding': 'identity',
      ...(headers.origin && { origin: translate(headers.origin) }),
      ...(headers.referer && { referer: translate(headers.referer) }),
    };
  }

  function answerHeaders({ name }: Gateway, { headers }: IncomingMessage): OutgoingHttpHeaders {
    const kept = Object.entries(headers).filter(([header]) => !droppedHeaders.includes(header));
    const location = headers.location && new URL(headers.location, `http://${name}`).href;
    return {
      ...Object.fromEntries(kept),
      'cache-control': 'no-store',
      'content-security-policy': `frame-ancestors 'self' http://localhost:${ownPort()} http://127.0.0.1:${ownPort()}`,
      ...(location && { location: addressOf(location) ?? location }),
      ...(headers['set-cookie'] && { 'set-cookie': headers['set-cookie'].map(asFrameCookie) }),
    };
  }

  async function relayPage(incoming: IncomingMessage, outgoing: ServerResponse): Promise<void> {
    const gateway = findCalled(incoming);
    if (!gateway) return void outgoing.writeHead(403).end('No gateway has this name');
    const { method = 'GET', url: path = '/' } = incoming;
    const isPage = incoming.headers['sec-fetch-dest'] === 'iframe';
    const hangUp = new AbortController();
    outgoing.on('close', () => hangUp.abort());
    // With less than the search has, a slow gateway would be found again and again, and never shown.
    const patience = isPage ? setTimeout(() => hangUp.abort(), PROBE_PATIENCE_MS) : undefined;
    try {
      const headers = headersFor(gateway, incoming);
      const answer = await callGateway(gateway, { method, path, headers, body: incoming, signal: hangUp.signal });
      clearTimeout(patience);
      outgoing.writeHead(answer.statusCode ?? 502, answerHeaders(gateway, answer));
      const isHtml = isPage && answer.headers['content-type']?.startsWith('text/html');
      await pipeline(isHtml ? withAddedLines(answer) : answer, outgoing);
    } catch {
      clearTimeout(patience);
      if (outgoing.headersSent) outgoing.destroy();
      else if (isPage) outgoing.writeHead(200, { 'content-type': 'text/html' }).end(failurePage);
      else outgoing.writeHead(502).end();
    }
  }

  server.on('upgrade', (incoming, near, head) => {
    near.on('error', () => near.destroy());
    const gateway = findCalled(incoming);
    if (!gateway) return void near.end('HTTP/1.1 403 Forbidden\r\nContent-Length: 0\r\n\r\n');
    const { host, port: itsPort } = gateway;
    request({ host, port: itsPort, path: incoming.url ?? '/', headers: headersFor(gateway, incoming) })
      .on('upgrade', (answer, far, farHead) => joinSockets(near, head, answer, far, farHead))
      .on('response', () => near.end('HTTP/1.1 502 Bad Gateway\r\nContent-Length: 0\r\n\r\n'))
      .on('error', () => near.destroy())
      .end();
  });

  await listen(server, port);
  return {
    addressOf,
    close() {
      server.close();
      server.closeAllConnections();
    },
  };
}

async function listen(server: ReturnType<typeof createServer>, port: number): Promise<void> {
  const listenOn = (wanted: number) =>
    new Promise<void>((resolve, reject) => {
      server.once('error', reject).listen(wanted, '127.0.0.1', () => {
        server.off('error', reject);
        resolve();
      });
    });
  await listenOn(port).catch(() => listenOn(0));
}

/** A frame's cookies count as another site's, which a browser drops unless they say that they are meant so. */
function asFrameCookie(cookie: string): string {
  return `${cookie.replace(/;\s*(?:domain|samesite|secure|partitioned)\b[^;]*/gi, '')}; SameSite=None; Secure; Partitioned`;
}

async function* withAddedLines(page: AsyncIterable<Uint8Array>): AsyncGenerator<Uint8Array | string> {
  yield* page;
  yield addedLines;
}

function joinSockets(near: Duplex, head: Buffer, answer: IncomingMessage, far: Duplex, farHead: Buffer): void {
  const lines = [`HTTP/1.1 101 ${answer.statusMessage}`];
  for (let at = 0; at < answer.rawHeaders.length; at += 2) {
    lines.push(`${answer.rawHeaders[at]}: ${answer.rawHeaders[at + 1]}`);
  }
  near.write(`${lines.join('\r\n')}\r\n\r\n`);
  near.write(farHead);
  far.write(head);
  far.on('error', () => near.destroy());
  near.on('close', () => far.destroy());
  near.pipe(far).pipe(near);
}
