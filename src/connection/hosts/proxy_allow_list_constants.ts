import { BASE_DOMAIN, CLOUD_WEB_HOST, outsideHosts, storageHosts } from '#connection/hosts/deployment_constants.ts';

/** Hosts that the driver app reaches through the backend's proxy, by their whole name. */
export const DriverAppProxyAllowedHosts: Readonly<Record<string, Readonly<Record<string, never>>>> = Object.freeze(
  Object.fromEntries([...Object.values(outsideHosts), CLOUD_WEB_HOST, ...storageHosts].map((host) => [host, {}])),
);

export const DriverAppProxyAllowedHostsuffixes: readonly string[] = Object.freeze([
  `.${CLOUD_WEB_HOST}`,
  `-remotelog.${BASE_DOMAIN}`,
]);
