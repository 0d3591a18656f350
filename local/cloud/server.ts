/*
 * Answers HTTP requests and socket handshakes from route tables that the modules of a folder
 * contribute. An incoming request is read into a plain request object, delayed or spoiled by the
 * faults of its phone, and matched to the first fitting route; the records are committed before
 * the answer goes out. Callers in the same process can skip the wire and hand over such a request
 * object themselves. Sockets share the reading and the matching, but pass a permission check
 * before the upgrade.
 */
import type { IncomingHttpHeaders, IncomingMessage, OutgoingHttpHeaders, ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';
import { buffer } from 'node:stream/consumers';
import { setTimeout as wait } from 'node:timers/promises';
import type { WebSocket } from 'ws';
import { WebSocketServer } from 'ws';
import { faultsOf, watchFaults } from '../faults.ts';
import { hostnameOf, isOwnName, isPlayedByCloud } from '../phone_host/hosts.ts';
import type { Phone } from '../phones.ts';
import { readPhoneHeader } from '../phones.ts';
import { worldNowMs } from '../world_clock.ts';
import { importFolder } from './import_folder.ts';
import { commitRecords } from './records.ts';

export interface CloudRequest {
  readonly method: string;
  /** The name that the phone called, which may be one of several that lead here. */
  readonly hostname: string;
  readonly path: string;
  /** The parts of the path that the route names with a colon. */
  readonly params: Readonly<Record<string, string>>;
  readonly query: URLSearchParams;
  readonly headers: IncomingHttpHeaders;
  readonly phone: Phone | undefined;
  readonly readBody: () => Promise<Buffer>;
  /** The cloud's time as this phone is told it. */
  readonly nowMs: () => number;
}

/** Before its route is known. */
export type ReceivedRequest = Omit<CloudRequest, 'params'>;

export interface CloudAnswer {
  /** 200 when left out. */
  readonly status?: number;
  readonly headers?: OutgoingHttpHeaders;
  readonly body?: string | Uint8Array;
}

export interface CloudRoute {
  readonly method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  /** Such as "/r/media/:uuid". */
  readonly path: string;
  readonly answer: (request: CloudRequest) => CloudAnswer | Promise<CloudAnswer>;
}

export interface CloudSocketRoute {
  readonly path: string;
  /** Anybody when left out; all others are refused with the handshake. */
  readonly isAllowed?: (request: CloudRequest) => boolean;
  readonly open: (socket: WebSocket, request: CloudRequest) => void;
}

export interface Cloud {
  /** Whether a path belongs to the cloud, where page and cloud share one host name. */
  hasPath(path: string): boolean;
  answer(incoming: IncomingMessage, outgoing: ServerResponse): Promise<void>;
  /** The same without a line in between. Undefined when the answer gets lost. */
  respond(request: ReceivedRequest): Promise<CloudAnswer | undefined>;
  openSocket(incoming: IncomingMessage, connection: Duplex, head: Buffer): Promise<void>;
}

export interface CloudRoutes {
  readonly routes: readonly CloudRoute[];
  readonly sockets: readonly CloudSocketRoute[];
}

export function startCloud({ routes, sockets }: CloudRoutes): Cloud {
  // With noServer it listens on no port of its own; connections reach it through handleUpgrade
  // below.
  const socketServer = new WebSocketServer({ noServer: true });

  async function answer(incoming: IncomingMessage, outgoing: ServerResponse): Promise<void> {
    const request = readRequest(incoming);
    // Without one the driver-app proxy was asked for a host that can't be reached.
    const answered = request && (await respond(request));
    // A host that isn't the cloud's and an answer lost by a fault both end in a cut connection, so
    // the phone sees a network failure and no status.
    if (answered) send(outgoing, answered);
    else outgoing.destroy();
  }

  async function respond(request: ReceivedRequest): Promise<CloudAnswer | undefined> {
    // These three are read before the wait, so a fault switched during the delay doesn't change
    // them for this request.
    const { slowMs, answers500, refusesTokens } = faultsOf(request.phone);
    if (slowMs > 0) await wait(slowMs);
    // Returns before any route runs, so a request that gets this 500 has changed no records.
    if (answers500) return { status: 500, body: 'switched to answering 500' };
    if (refusesTokens && request.headers['x-csrf-token']) return { status: 401, body: 'csrf' };

    // Routes of other methods are dropped first, so a known path called with the wrong method gets
    // the 404 below, not a 405.
    const found = findRoute(
      routes.filter((route) => route.method === request.method),
      request.path,
    );
    const done = found
      ? await found.route.answer({ ...request, params: found.params })
      : { status: 404, body: `The local cloud has no ${request.method} ${request.path}` };
    commitRecords();
    // Read afresh after the work is done and committed: a lost answer still leaves its changes
    // behind, as when a connection breaks on the way back.
    return faultsOf(request.phone).losesAnswers ? undefined : done;
  }

  async function openSocket(incoming: IncomingMessage, connection: Duplex, head: Buffer): Promise<void> {
    const request = readRequest(incoming);
    const found = request && findRoute(sockets, request.path);
    if (!found) return void connection.destroy();
    const { slowMs, closesSockets, refusesTokens } = faultsOf(request.phone);
    if (slowMs > 0) await wait(slowMs);
    if (closesSockets) return void connection.destroy();
    const asked: CloudRequest = { ...request, params: found.params };
    const isAllowed = found.route.isAllowed?.(asked) ?? true;
    // The fault hits only handshakes that bring a token in their query; the others still open.
    if (!isAllowed || (refusesTokens && request.query.has('token'))) {
      // An upgrade comes with a bare connection and no ServerResponse, so the refusal is written
      // out as HTTP text.
      return void connection.end('HTTP/1.1 401 Unauthorized\r\nContent-Length: 0\r\n\r\n');
    }
    socketServer.handleUpgrade(incoming, connection, head, (socket) => {
      // The check above covers the handshake alone; this one cuts a socket that is already open.
      if (request.phone) watchFaults(request.phone, socket, (faults) => faults.closesSockets && socket.terminate());
      // Without a listener, Node throws an "error" event, which would end the whole process.
      socket.on('error', () => socket.terminate());
      found.route.open(socket, asked);
    });
  }

  // hasPath ignores the method, so a path that has just a GET route counts as the cloud's for a
  // POST too.
  return { hasPath: (path) => findRoute([...routes, ...sockets], path) !== undefined, answer, respond, openSocket };
}

/**
 * A module may export routes, sockets, both or neither. The order of the modules is the order in
 * which findRoute tries their routes.
 */
export async function loadCloudRoutes(): Promise<CloudRoutes> {
  const modules = await importFolder<Partial<CloudRoutes>>(`${import.meta.dirname}/routes/`);
  return {
    routes: modules.flatMap((module) => module.routes ?? []),
    sockets: modules.flatMap((module) => module.sockets ?? []),
  };
}

function readRequest(incoming: IncomingMessage): ReceivedRequest | undefined {
  const target = behindProxy(hostnameOf(incoming.headers.host), incoming.url ?? '/');
  if (!isPlayedByCloud(target.hostname) && !isOwnName(target.hostname)) return undefined;
  // The base is there because URL can't parse a bare path; its host name is dropped.
  const { pathname, searchParams } = new URL(target.path, 'http://cloud');
  const phone = readPhoneHeader(incoming.headers);
  let body: Promise<Buffer> | undefined;
  return {
    method: incoming.method ?? 'GET',
    hostname: target.hostname,
    path: pathname,
    query: searchParams,
    headers: incoming.headers,
    phone,
    readBody() {
      // A stream can be drained once, so the first call keeps its promise and later calls share
      // it.
      body ??= buffer(incoming);
      return body;
    },
    nowMs: () => worldNowMs() + faultsOf(phone).clockOffsetMs,
  };
}

/** The driver-app proxy's path holds the address that it is to call: "/driverappproxy/https:/HOST/PATH". */
function behindProxy(hostname: string, path: string): { hostname: string; path: string } {
  // One slash follows the scheme here, not two. The host ends at the first "/", "?" or "#", and
  // everything behind it is the rest.
  const inner = /^\/driverappproxy\/https?:\/([^/?#]+)(.*)$/s.exec(path);
  if (!inner || !hostname.includes('driverapptcpproxy')) return { hostname, path };
  const [, host, rest = ''] = inner;
  // "/driverappproxy/https:/HOST?x=1" leaves "?x=1" as the rest, which becomes "/?x=1".
  return { hostname: hostnameOf(host), path: rest.startsWith('/') ? rest : `/${rest}` };
}

/**
 * The first route that fits wins. "/r/media/:uuid" fits "/r/media/7" with uuid "7", and
 * "/r/media/" with an empty uuid, but not "/r/media", which has a part less. Parts are compared as
 * they stand, without percent-decoding.
 */
function findRoute<Route extends { readonly path: string }>(
  routes: readonly Route[],
  path: string,
): { route: Route; params: Record<string, string> } | undefined {
  const parts = path.split('/');
  for (const route of routes) {
    const names = route.path.split('/');
    if (names.length !== parts.length) continue;
    if (!names.every((name, at) => name.startsWith(':') || name === parts[at])) continue;
    const params = names.flatMap((name, at) => (name.startsWith(':') ? [[name.slice(1), parts[at] ?? '']] : []));
    return { route, params: Object.fromEntries(params) };
  }
  return undefined;
}

function send(outgoing: ServerResponse, { status = 200, headers = {}, body = '' }: CloudAnswer): void {
  // The route's headers are spread last, so its own "content-type", spelled in lower case like
  // this one, replaces the plain text.
  outgoing.writeHead(status, { 'content-type': 'text/plain; charset=utf-8', ...headers }).end(body);
}
