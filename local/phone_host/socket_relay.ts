/** Sockets of the apps: the handshake carries the headers and cookies that a browser would not let them set. */
import type { IncomingMessage } from 'node:http';
import { WebSocket } from 'ws';
import type { SocketRequest } from '#device/network/phone_host_protocol.ts';
import { socketOpenedMessage } from '#device/network/phone_host_protocol.ts';
import { watchFaults } from '../faults.ts';
import type { RelayContext } from './http_relay.ts';
import { headersFor, isReachable } from './targets.ts';

const NO_CODE = 1005;
const ABNORMAL = 1006;

export function relaySocket({ browserId, jars, cloudPort }: RelayContext, page: WebSocket, incoming: IncomingMessage) {
  const { searchParams } = new URL(incoming.url ?? '', 'http://page');
  // Only the page's own code gets this far, and it is typed by the same record.
  const request = JSON.parse(searchParams.get('request') ?? '') as SocketRequest;
  const phone = { browserId, bundleId: request.bundleId };
  const address = new URL(request.url);
  if (!isReachable(phone, request.url)) return page.terminate();

  const cookies = jars.headerFor(phone, ['http'], request.url.replace(/^ws/, 'http'));
  const headers = cookies ? [['cookie', cookies] as const, ...request.headers] : request.headers;
  const protocols = page.protocol ? [page.protocol] : [];
  const target = new WebSocket(`ws://127.0.0.1:${cloudPort}${address.pathname}${address.search}`, protocols, {
    headers: headersFor(phone, request.url, headers),
    autoPong: false,
  });

  watchFaults(phone, page, () => {
    if (!isReachable(phone, request.url)) page.terminate();
  });
  target.on('open', () => page.send(socketOpenedMessage));
  target.on('message', (data, isBinary) => page.send(data, { binary: isBinary }));
  page.on('message', (data, isBinary) => {
    if (target.readyState === WebSocket.OPEN) target.send(data, { binary: isBinary });
  });
  // Whoever pings wants to know of the phone, not of this relay.
  target.on('ping', (data) => page.ping(data));
  page.on('pong', (data) => target.readyState === WebSocket.OPEN && target.pong(data));
  target.on('close', (code, reason) => closeLike(page, code, reason));
  page.on('close', (code, reason) => closeLike(target, code, reason));
  // A close follows each error, and says what there is to say.
  target.on('error', () => undefined);
  page.on('error', () => undefined);
}

/** Code 1006 says that no closing message came: it can't be sent, only caused. */
function closeLike(socket: WebSocket, code: number, reason: Buffer): void {
  if (code === ABNORMAL || socket.readyState === WebSocket.CONNECTING) socket.terminate();
  else if (code === NO_CODE) socket.close();
  else socket.close(code, reason);
}
