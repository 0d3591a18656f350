/**
 * Where the phones' requests lead. Nothing leaves this machine: the hosts named here are played by the local cloud, and
 * any other host can't be reached, as on a phone whose network doesn't know it.
 */
import { BASE_DOMAIN, outsideHosts, storageHosts } from '#connection/hosts/deployment_constants.ts';

const playedHosts = new Set([BASE_DOMAIN, ...Object.values(outsideHosts), ...storageHosts]);
const ownNames: readonly string[] = ['localhost', '127.0.0.1'];

/** The names under which a browser on this machine, or a phone with a forwarded port, reaches the page itself. */
export function isOwnName(hostname: string): boolean {
  return ownNames.includes(hostname);
}

export function isPlayedByCloud(hostname: string): boolean {
  return playedHosts.has(hostname) || hostname.endsWith(`.${BASE_DOMAIN}`);
}

export function hostnameOf(host: string | undefined): string {
  return (host ?? '').replace(/:\d*$/, '').toLowerCase();
}
