import { BASE_DOMAIN, outsideHosts, storageHosts } from '#connection/hosts/deployment_constants.ts';

const cloudHost = `cloud.${BASE_DOMAIN}`;

/** Hosts that the driver app reaches through the backend's proxy, by their whole name. */
export const DriverAppProxyAllowedHosts: Readonly<Record<string, Readonly<Record<string, never>>>> = Object.freeze(
  Object.fromEntries([...Object.values(outsideHosts), cloudHost, ...storageHosts].map((host) => [host, {}])),
);

export const DriverAppProxyAllowedHostsuffixes: readonly string[] = Object.freeze([
  `.${cloudHost}`,
  `-remotelog.${BASE_DOMAIN}`,
]);
