/**
 * Where the phones' requests lead. Nothing leaves this machine: the hosts named here are played by the local cloud, and
 * any other host can't be reached, as on a phone whose network doesn't know it.
 */
import {
  BASE_DOMAIN,
  helpHosts,
  identityProvider,
  outsideHosts,
  storageHosts,
} from '#connection/hosts/deployment_constants.ts';
import { webSocketUrl } from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';

const playedHosts = new Set([
  BASE_DOMAIN,
  ...Object.values(outsideHosts),
  ...storageHosts,
  helpHosts.regulator,
  new URL(identityProvider.origin).hostname,
]);
const ownNames: readonly string[] = ['localhost', '127.0.0.1'];

/** The names under which a browser on this machine, or a phone with a forwarded port, reaches the page itself. */
export function isOwnName(hostname: string): boolean {
  return ownNames.includes(hostname);
}

export function isPlayedByCloud(hostname: string): boolean {
  return playedHosts.has(hostname) || hostname.endsWith(`.${BASE_DOMAIN}`);
}

/** The gateway in the cab has one address in every vehicle. `host` is with its port. */
export function isVehicleGatewayHost(host: string | undefined): boolean {
  return host === new URL(webSocketUrl).host;
}

export function hostnameOf(host: string | undefined): string {
  return (host ?? '').replace(/:\d*$/, '').toLowerCase();
}
