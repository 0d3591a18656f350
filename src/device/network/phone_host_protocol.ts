/**
 * What the page and phone_host say to each other. A browser may not send a "cookie" header, read "set-cookie", or put
 * headers on a socket's handshake; phone_host does it for the page, over loopback. Types and paths only: both sides
 * import this file.
 */

/** The record that every page at `/app/BUNDLE_ID` defines as `window.__phone` before its first file loads. */
export interface PhonePage {
  readonly bundleId: string;
  readonly operatingSystem: 'android' | 'ios';
  /** The first `NetworkTime`. Without it the phone keeps the browser's time. */
  readonly clockAheadMs?: number;
}

export const phoneHostPaths = {
  http: '/phone_host/http',
  socket: '/phone_host/socket',
  cookies: '/phone_host/cookies',
  events: '/phone_host/events',
  clock: '/phone_host/clock',
  push: '/phone_host/push',
  web: '/phone_host/web',
  services: '/phone_host/services',
  gatewayPages: '/phone_host/gateway_pages',
  bluetooth: '/phone_host/bluetooth',
  nat: '/phone_host/nat',
} as const;

/** A header's name and value. A name may stand more than once ("set-cookie" does). */
export type HeaderRow = readonly [name: string, value: string];

// ---- HTTP: POST phoneHostPaths.http --------------------------------------------------------------------------------
//
// The body is the request's body as it is, the answer's body the answer's; everything else travels in one header each
// way, written by encodeHeader. phone_host follows redirects, and keeps the cookies of each step.

/** The request's header, a `HttpRequestHead`; the address is in the query too, where the network panel shows it. */
export const httpRequestHeader = 'x-phone-request';
/** The answer's header, a `HttpAnswerHead`. An answer without it is none: the request failed. */
export const httpAnswerHeader = 'x-phone-answer';

export interface HttpRequestHead {
  readonly bundleId: string;
  readonly method: string;
  readonly url: string;
  readonly headers: readonly HeaderRow[];
  /** "include" sends the cookies of the HTTP client's jar and keeps the new ones there; "omit" does neither. */
  readonly credentials: 'include' | 'omit';
  /** A redirect is then the answer itself. */
  readonly stopsAtRedirect?: boolean;
}

export interface HttpAnswerHead {
  /** Where the last redirect led. */
  readonly url: string;
  readonly status: number;
  readonly statusText: string;
  /** Names in lower case, "set-cookie" among them. The body has been decompressed. */
  readonly headers: readonly HeaderRow[];
}

export function httpRelayPath(head: HttpRequestHead): string {
  return `${phoneHostPaths.http}?${encodeURIComponent(`${head.method} ${head.url}`)}`;
}

/** Header values are ASCII; names and addresses need not be. */
export function encodeHeader(head: HttpRequestHead | HttpAnswerHead): string {
  return encodeURIComponent(JSON.stringify(head));
}

/** Outside data: the caller checks what comes out. */
export function decodeHeader(text: string): unknown {
  return JSON.parse(decodeURIComponent(text));
}

// ---- Sockets: a WebSocket to phoneHostPaths.socket -----------------------------------------------------------------
//
// phone_host accepts the page's socket at once, since a browser reports a refused handshake in the console as an error.
// The target's socket is open when the first message, `socketOpenedMessage`, comes; a close before it means that the
// target could not be reached. After it, messages, text or binary, and the closing code pass through unchanged.

export const socketOpenedMessage = 'opened';

export interface SocketRequest {
  readonly bundleId: string;
  readonly url: string;
  readonly headers: readonly HeaderRow[];
}

/** Path and query of the relayed socket; subprotocols are given to the browser's own WebSocket, which passes them on. */
export function socketRelayPath(request: SocketRequest): string {
  return `${phoneHostPaths.socket}?request=${encodeURIComponent(JSON.stringify(request))}`;
}

// ---- Cookies: POST phoneHostPaths.cookies --------------------------------------------------------------------------

/** Each browser has, for each bundle id, the jar of the HTTP client and the jar of the web views. */
export type CookieJarName = 'http' | 'web';

export interface PhoneCookie {
  readonly name: string;
  readonly value: string;
  /** Without a domain the cookie belongs to the address's host alone. */
  readonly domain?: string;
  readonly path?: string;
  /** ISO 8601; without it the cookie lasts until the jar is cleared. */
  readonly expires?: string;
  readonly secure?: boolean;
  readonly httpOnly?: boolean;
}

/**
 * The JSON body. The answer is JSON too: `CookiesAnswer`, with the cookies that the address would be sent ("read"), or
 * those of one name on every host whose name contains the pattern ("find").
 */
export type CookiesRequest =
  | { readonly bundleId: string; readonly jar: CookieJarName; readonly do: 'read'; readonly url: string }
  | {
      readonly bundleId: string;
      readonly jar: CookieJarName;
      readonly do: 'find';
      readonly name: string;
      readonly domainPattern: string;
    }
  | {
      readonly bundleId: string;
      readonly jar: CookieJarName;
      readonly do: 'write';
      readonly url: string;
      readonly cookie: PhoneCookie;
    }
  | { readonly bundleId: string; readonly jar: CookieJarName; readonly do: 'clear' };

export interface CookiesAnswer {
  /** Empty after a write or a clear. */
  readonly cookies: readonly PhoneCookie[];
}

// ---- Web views: a frame on phoneHostPaths.web ----------------------------------------------------------------------
//
// The frame has the page's own origin, so the page can read its address and its messages. Its cookies are those of the
// jar "web"; where they are shared with the HTTP client, each new or cleared cookie goes to both jars at once.

export interface WebViewAddress {
  readonly bundleId: string;
  readonly url: string;
  readonly sharesCookies: boolean;
}

/** "/phone_host/web/BUNDLE_ID/shared/https/HOST/PATH?QUERY#FRAGMENT" */
export function webViewPath({ bundleId, url, sharesCookies }: WebViewAddress): string {
  const { protocol, host, pathname, search, hash } = new URL(url);
  const jars = sharesCookies ? 'shared' : 'own';
  return `${phoneHostPaths.web}/${bundleId}/${jars}/${protocol.slice(0, -1)}/${host}${pathname}${search}${hash}`;
}

/**
 * What a frame shows, read from its path, query and fragment as `webViewPath` writes them. Undefined for any other
 * path.
 */
export function webViewAddress(path: string): WebViewAddress | undefined {
  const parts = /^\/phone_host\/web\/([^/]+)\/(shared|own)\/(https?)\/([^/?#]+)(.*)$/s.exec(path);
  if (!parts) return undefined;
  const [, bundleId = '', jars, protocol, host, rest] = parts;
  return { bundleId, sharesCookies: jars === 'shared', url: `${protocol}://${host}${rest}` };
}

/** Said of the frame and by each page itself, which may also be opened in a tab. No scripts: they would be the app's. */
export const webViewSandbox = 'allow-same-origin allow-forms';

/** On the root element of the page that a frame shows when its address could not be loaded. */
export const webViewFailureAttribute = 'data-load-failed';

// ---- Events: a WebSocket to phoneHostPaths.events ------------------------------------------------------------------

export function eventsPath(bundleId: string): string {
  return `${phoneHostPaths.events}?bundleId=${encodeURIComponent(bundleId)}`;
}

/** What the phone would tell an app by itself. The first message comes at once. */
export interface PhoneEvent {
  readonly type: 'network';
  /** False while this phone's network is switched off at "/local/faults". */
  readonly isConnected: boolean;
  readonly hasInternet: boolean;
}

// ---- Time: a WebSocket to phoneHostPaths.clock ---------------------------------------------------------------------
//
// phone_host sends a `NetworkTime` at once, and with each move of the world's clock; the page sends it back when it holds.

export function clockPath(bundleId: string): string {
  return `${phoneHostPaths.clock}?bundleId=${encodeURIComponent(bundleId)}`;
}

export interface NetworkTime {
  /** Of this machine's own clock. */
  readonly aheadMs: number;
}

// ---- Push: a WebSocket to phoneHostPaths.push ----------------------------------------------------------------------
//
// While it is open, phone_host sends a `PushMessage` for each one that the cloud has for this token.

export interface PushMessage {
  readonly id: string;
  readonly title: string;
  readonly body: string;
  /** For the app, not for the person. */
  readonly data?: Readonly<Record<string, unknown>> | undefined;
}

export function pushPath(bundleId: string, token: string): string {
  return `${phoneHostPaths.push}?${new URLSearchParams({ bundleId, token })}`;
}

// ---- Services on the local network: a WebSocket to phoneHostPaths.services ------------------------------------------
//
// While it is open, phone_host asks the network for services of one type, such as "_printer._tcp.local", and sends an
// `AnnouncedService` for each answer.

export interface AnnouncedService {
  /** The instance's whole name, unique on the network. */
  readonly fullName: string;
  /** IPv4 and IPv6, in the order of the answer. */
  readonly addresses: readonly string[];
  readonly port: number;
}

export function servicesPath(bundleId: string, type: string): string {
  return `${phoneHostPaths.services}?${new URLSearchParams({ bundleId, type })}`;
}

// ---- Gateways' web pages: a frame on phoneHostPaths.gatewayPages ----------------------------------------------------
//
// phone_host sends the frame on to a port and a host name where there is nothing but this one gateway. Its pages run
// their scripts there, out of reach of the app, and say by `postMessage` what only they know of their history.

/** "/phone_host/gateway_pages/192.168.1.7:8080/PATH?QUERY#FRAGMENT" */
export function gatewayPagePath(uri: string): string {
  const { host, pathname, search, hash } = new URL(uri);
  return `${phoneHostPaths.gatewayPages}/${host}${pathname}${search}${hash}`;
}

/** From the frame: after each page and each step inside one, and for an Escape that its page had no use for. */
export type GatewayPageReport =
  { readonly canGoBack: boolean } | { readonly hasFailed: true } | { readonly isEscapePressed: true };

/** To the frame. */
export const goBackMessage = 'phone:go_back';

// ---- Bluetooth Low Energy: a WebSocket to phoneHostPaths.bluetooth --------------------------------------------------
//
// The phone's radio. Whoever speaks this over the socket can stand in its place, a real radio too. Each request is
// answered under its number; sensors that a scan finds come in between. Connections end with the socket.

export type BluetoothRequest =
  | { readonly do: 'scan'; readonly seconds: number; readonly allowDuplicates: boolean }
  | { readonly do: 'connect' | 'isConnected' | 'listCharacteristics' | 'disconnect'; readonly peripheralId: string }
  | {
      readonly do: 'write';
      readonly peripheralId: string;
      readonly service: string;
      readonly characteristic: string;
      readonly bytes: readonly number[];
    };

export interface Peripheral {
  readonly id: string;
  /** The peripheral's own name, if it has one. */
  readonly name?: string;
  /** Signal strength in dBm. */
  readonly rssi: number;
}

export interface Characteristic {
  readonly service: string;
  readonly characteristic: string;
  /** "Read", "Write", "WriteWithoutResponse", "Notify" */
  readonly properties: readonly string[];
}

export interface NumberedBluetoothRequest {
  readonly number: number;
  readonly request: BluetoothRequest;
}

export type BluetoothMessage =
  | { readonly type: 'found'; readonly peripheral: Peripheral }
  /** `result` is the answer to a question: whether it is connected, or its characteristics. */
  | { readonly type: 'done'; readonly number: number; readonly result?: unknown }
  | { readonly type: 'failed'; readonly number: number; readonly message: string };

export function bluetoothPath(bundleId: string): string {
  return `${phoneHostPaths.bluetooth}?bundleId=${encodeURIComponent(bundleId)}`;
}

// ---- The phone around the app's frame ------------------------------------------------------------------------------
//
// The page at `/phone/BUNDLE_ID` draws a phone around a frame of `/app/BUNDLE_ID`. The two talk by `postMessage`, each
// to its own origin.

/** To the app: somebody pressed the back key beside the screen. */
export const backKeyMessage = 'phone:back';
/** From the app: nothing is left to go back to, so the phone leaves it. */
export const leaveAppMessage = 'phone:leave';

/** From the app: what the phone is to show beside the screen, or to take away there. */
export type NotificationRequest =
  | { readonly type: 'phone:notify'; readonly id: string; readonly title: string; readonly body: string }
  | { readonly type: 'phone:remove_notification'; readonly id: string }
  | { readonly type: 'phone:remove_notifications' };

/** To the app. */
export interface NotificationTap {
  readonly type: 'phone:notification_tapped';
  readonly id: string;
}
