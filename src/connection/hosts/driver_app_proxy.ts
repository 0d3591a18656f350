import { BASE_DOMAIN, mapsHosts } from '#connection/hosts/deployment_constants.ts';
import {
  DriverAppProxyAllowedHosts,
  DriverAppProxyAllowedHostsuffixes,
} from '#connection/hosts/proxy_allow_list_constants.ts';
import type { ProxyConfig } from '#connection/hosts/service_hosts.ts';
import {
  DEFAULT_CELL,
  DEFAULT_DOMAIN,
  getProxyConfig,
  resolveService,
  resolveServiceStatelessly,
} from '#connection/hosts/service_hosts.ts';
import { logAction_SPECIAL_USECASE_ONLY } from '#core/build/remote_log_reference.ts';
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { Fetch } from '#device/network/http.ts';
import { deviceHttp } from '#device/network/http.ts';
import type { OperatingSystem } from '#device/system/identity.ts';
import { deviceIdentity } from '#device/system/identity.ts';

/** Travels only inside a remote log event. The payload is the refused address. */
export const driverRefusedToProxyNonAllowlistedRequest = makeSimpleActionCreator<string>(
  'DRIVER_REFUSED_TO_PROXY_NON_ALLOWLISTED_REQUEST',
  { refused: 'https://elsewhere.example/' },
);

const updateCheckOrigin = resolveServiceStatelessly('http', DEFAULT_DOMAIN, DEFAULT_CELL, 'clouddriverserver');
export const updateCheckUrl = `${updateCheckOrigin}/r/brix/v0.1/public/codepush/update_check`;

const webProtocols: readonly string[] = ['http:', 'https:', 'ws:', 'wss:'];

/** This phone, the machine that an emulator runs on, and the vehicle gateway's own Wi-Fi. */
const nearbyHosts: readonly string[] = ['localhost', '10.0.0.1', '10.0.2.2', '127.0.0.1', '192.168.42.1'];

const proxyServices: readonly string[] = [
  'cloudserverproxy.cloud.',
  'cloudserverproxy.cloud.eu.',
  'clouddriverserverproxy.cloud.',
  'clouddriverserverproxy.cloud.eu.',
  'driverapptcpproxy.',
  'driverapptcpproxy.eu.',
];

function isMaps(operatingSystem: OperatingSystem, { hostname, href }: URL): boolean {
  if (operatingSystem === 'ios') return hostname === mapsHosts.apple;
  return mapsHosts.google.some(
    (host) => href.startsWith(`http://${host}/maps`) || href.startsWith(`https://${host}/maps`),
  );
}

function isAllowed(hostname: string): boolean {
  return (
    Object.hasOwn(DriverAppProxyAllowedHosts, hostname) ||
    DriverAppProxyAllowedHostsuffixes.some((suffix) => hostname.endsWith(suffix))
  );
}

/** The address to use in place of the given one. Throws when it is no absolute address. */
export function urlRewriter(operatingSystem: OperatingSystem, { proxyEndpoint }: ProxyConfig, url: string): string {
  if (url.startsWith(updateCheckUrl)) {
    return resolveService('http', 'clouddriverserverproxy') + url.slice(updateCheckOrigin.length);
  }
  const parsed = new URL(url);
  const { protocol, host, hostname, pathname, search, hash } = parsed;
  const isExempt =
    !webProtocols.includes(protocol) ||
    isMaps(operatingSystem, parsed) ||
    nearbyHosts.includes(hostname) ||
    url.includes('/devtools');
  const isProxied = proxyServices.some((service) => hostname.endsWith(service + BASE_DOMAIN));
  if (isExempt || isProxied) return url;
  if (!isAllowed(hostname)) {
    logAction_SPECIAL_USECASE_ONLY(driverRefusedToProxyNonAllowlistedRequest(url));
    return url;
  }
  const path = pathname === '/' && !search ? '' : pathname;
  return `${proxyEndpoint}/${protocol}/${host}${path}${search}${hash}`;
}

let isPatched = false;

/** From now on every HTTP request of the app passes the rewriter. Sockets and opened links keep their addresses. */
export function dangerouslyPatchCoreJsNetworkingApis(): void {
  if (isPatched) throw new Error('Applying these patches more than once is unsupported!');
  isPatched = true;
  const http = deviceHttp.current;
  const { fetch, openRequest } = http;
  const { operatingSystem } = deviceIdentity.current;
  const rewrite = (url: string) => urlRewriter(operatingSystem, getProxyConfig(), url);

  http.fetch = (input, init) => {
    const given = input instanceof Request ? input.url : String(input);
    const url = rewrite(given);
    const options = { ...init, ...withoutSession(given, url) };
    return input instanceof Request ? fetchAt(fetch, url, input, options) : fetch(url, options);
  };
  http.openRequest = (method, given) => {
    const url = rewrite(given);
    const request = openRequest(method, url);
    return { send: (options) => request.send({ ...options, ...withoutSession(given, url) }) };
  };
}

/**
 * The proxy lies in the backend's domain, and would be handed the driver's cookie with requests that are meant for
 * others.
 */
function withoutSession(given: string, url: string): Pick<RequestInit, 'credentials'> {
  const isForBackend = new URL(given).hostname.endsWith(`.${BASE_DOMAIN}`);
  return url === given || isForBackend ? {} : { credentials: 'omit' };
}

/** A request can't be given another address, nor be copied as a record: its fields are not its own. */
async function fetchAt(fetch: Fetch, url: string, request: Request, init: RequestInit | undefined): Promise<Response> {
  if (url === request.url) return fetch(request, init);
  const { method, headers, credentials, signal } = request;
  const hasBody = method !== 'GET' && method !== 'HEAD';
  return fetch(url, { method, headers, credentials, signal, ...(hasBody && { body: await request.blob() }), ...init });
}
