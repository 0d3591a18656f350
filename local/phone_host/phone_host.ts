/**
 * Does for the page what a browser may not do itself. Whoever can make a browser on this machine call here could speak
 * as the signed-in driver, so nobody but the page itself is answered.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';
import { json } from 'node:stream/consumers';
import type { Options as MulticastOptions } from 'multicast-dns';
import type { WebSocket } from 'ws';
import { WebSocketServer } from 'ws';
import type { NatRequest } from '#device/network/nat_protocol.ts';
import type { CookiesAnswer, CookiesRequest, PhoneEvent } from '#device/network/phone_host_protocol.ts';
import { phoneHostPaths } from '#device/network/phone_host_protocol.ts';
import { faultsOf, hasInternet, watchFaults } from '../faults.ts';
import type { Phone } from '../phones.ts';
import { ensureBrowserId, readBrowserId } from '../phones.ts';
import { openBluetooth } from './bluetooth_air.ts';
import { makeCookieJars } from './cookie_jars.ts';
import type { GatewayPages } from './gateway_pages.ts';
import { hostnameOf, isOwnName } from './hosts.ts';
import { relayHttp } from './http_relay.ts';
import { leadClock } from './phone_clocks.ts';
import { deliverPushes } from './push_delivery.ts';
import { browseServices } from './service_browser.ts';
import { relaySocket } from './socket_relay.ts';
import { answerNatTest } from './stun_relay.ts';
import { relayWebView } from './web_views.ts';

interface PhoneHostSettings {
  /**
   * Called anew for each request and socket, so the port need not be known when the phone host is
   * started.
   */
  readonly cloudPort: () => number;
  readonly gatewayPages: GatewayPages;
  /** Where services are looked for. */
  readonly networks: readonly MulticastOptions[];
  readonly cookieFile?: string | undefined;
}

export interface PhoneHost {
  answer(incoming: IncomingMessage, outgoing: ServerResponse): Promise<void>;
  openSocket(incoming: IncomingMessage, connection: Duplex, head: Buffer): void;
}

/** Whether a script of a page asks that this very program served. */
export function isFromOwnPage(incoming: IncomingMessage): boolean {
  // Pages in web views run no scripts, but their forms are sent from the same origin.
  return hasOwnOrigin(incoming) && incoming.headers['sec-fetch-mode'] !== 'navigate';
}

function hasOwnOrigin({ headers }: IncomingMessage): boolean {
  return isOwnName(hostnameOf(headers.host)) && headers.origin === `http://${headers.host}`;
}

/**
 * Requests and sockets share one set of jars, so a cookie that one of them stores is there for the
 * other.
 */
export function startPhoneHost({ cloudPort, gatewayPages, networks, cookieFile }: PhoneHostSettings): PhoneHost {
  const jars = makeCookieJars(cookieFile);
  // Doesn't listen by itself: the server that owns the port has to pass its upgrades to
  // openSocket.
  const socketServer = new WebSocketServer({ noServer: true });

  function answerCookies(browserId: string, request: CookiesRequest): CookiesAnswer {
    const phone = { browserId, bundleId: request.bundleId };
    if (request.do === 'read') return { cookies: jars.read(phone, request.jar, request.url) };
    if (request.do === 'find') {
      return { cookies: jars.find(phone, request.jar, request.name, request.domainPattern) };
    }
    // What is neither read, find nor write ends in clearing the jar, so a new kind of request
    // needs its own branch before this.
    if (request.do === 'write') jars.write(phone, request.jar, request.url, request.cookie);
    else jars.clear(phone, request.jar);
    return { cookies: [] };
  }

  return {
    async answer(incoming, outgoing) {
      const path = (incoming.url ?? '').split('?')[0] ?? '';
      // The slash at the end keeps out paths that merely begin with the same letters.
      const isWebView = path.startsWith(`${phoneHostPaths.web}/`);
      const isGatewayPage = path.startsWith(`${phoneHostPaths.gatewayPages}/`);
      const isFrame = isWebView || isGatewayPage;
      // A form in a web view is sent as a navigation, which isFromOwnPage turns down, so there the
      // origin alone decides.
      const mayPost = isWebView ? hasOwnOrigin : isFromOwnPage;
      // A GET of the cookies path, for instance, is refused, since it is neither a POST nor a
      // frame's address. This comes before any body is read or any id is given out.
      const isAllowed = incoming.method === 'POST' ? mayPost(incoming) : isFrame && isOwnFrame(incoming);
      if (!isAllowed) return void outgoing.writeHead(403).end('Only pages of this program may call here');
      // A redirect needs neither jars nor a browser id, so it is answered before those are
      // fetched.
      if (isGatewayPage) return leadToGateway(gatewayPages, incoming, outgoing);
      const browserId = ensureBrowserId(incoming.headers, outgoing);
      const context = { browserId, jars, cloudPort: cloudPort() };
      if (isWebView) return relayWebView(context, incoming, outgoing);
      if (path === phoneHostPaths.http) return relayHttp(context, incoming, outgoing);
      if (path === phoneHostPaths.nat) {
        // The bundle id only says which phone asks; the rest is the question itself.
        const { bundleId, ...request } = (await json(incoming)) as NatRequest & Pick<Phone, 'bundleId'>;
        return sendJson(outgoing, await answerNatTest({ browserId, bundleId }, request));
      }
      if (path !== phoneHostPaths.cookies) return void outgoing.writeHead(404).end();
      sendJson(outgoing, answerCookies(browserId, (await json(incoming)) as CookiesRequest));
    },

    openSocket(incoming, connection, head) {
      // Unlike a request, a socket is given no new id: a browser that brings none is refused.
      const browserId = readBrowserId(incoming.headers);
      if (!isFromOwnPage(incoming) || !browserId) {
        // An upgrade has no ServerResponse, so the refusal is written out by hand. The length of 0
        // tells the browser that no body follows.
        return void connection.end('HTTP/1.1 403 Forbidden\r\nContent-Length: 0\r\n\r\n');
      }
      // The base only makes the relative address parsable; its host is never used.
      const { pathname, searchParams } = new URL(incoming.url ?? '', 'http://page');
      socketServer.handleUpgrade(incoming, connection, head, (page) => {
        if (pathname === phoneHostPaths.socket) {
          return relaySocket({ browserId, jars, cloudPort: cloudPort() }, page, incoming);
        }
        const phone = { browserId, bundleId: searchParams.get('bundleId') ?? '' };
        if (pathname === phoneHostPaths.services) {
          return browseServices(phone, searchParams.get('type') ?? '', networks, page);
        }
        if (pathname === phoneHostPaths.push) return deliverPushes(phone, searchParams.get('token') ?? '', page);
        if (pathname === phoneHostPaths.clock) return leadClock(phone, page);
        if (pathname === phoneHostPaths.bluetooth) return openBluetooth(page);
        // Any path that isn't matched above gets the network's state, so a new kind of socket has
        // to return before this line.
        watchFaults(phone, page, () => tellNetwork(page, phone));
        // Tells the present state at once, so that the page needn't wait for a change.
        tellNetwork(page, phone);
      });
    },
  };
}

function sendJson(outgoing: ServerResponse, answer: unknown): void {
  outgoing.setHeader('content-type', 'application/json').end(JSON.stringify(answer));
}

/**
 * A frame's first page is fetched without an Origin; the browser says instead who asked for it, and what for. A tab that was opened
 * from the app is none: a link in somebody's message could sign the user out.
 */
function isOwnFrame({ method, headers }: IncomingMessage): boolean {
  // A browser that doesn't send this header is refused, since a missing value isn't "same-origin".
  const isOwn = isOwnName(hostnameOf(headers.host)) && headers['sec-fetch-site'] === 'same-origin';
  return method === 'GET' && isOwn && headers['sec-fetch-dest'] !== 'document';
}

/** The part of the address behind "#" goes along by itself. */
function leadToGateway(pages: GatewayPages, incoming: IncomingMessage, outgoing: ServerResponse): void {
  const location = pages.addressOf(`http:/${incoming.url?.slice(phoneHostPaths.gatewayPages.length)}`);
  if (location) outgoing.writeHead(302, { location }).end();
  else outgoing.writeHead(403).end('No gateway has this address');
}

function tellNetwork(page: WebSocket, phone: Phone): void {
  const event: PhoneEvent = {
    type: 'network',
    isConnected: !faultsOf(phone).noNetwork,
    hasInternet: hasInternet(phone),
  };
  page.send(JSON.stringify(event));
}
