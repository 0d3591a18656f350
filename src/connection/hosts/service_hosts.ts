import { BASE_DOMAIN, LOCALHOST_BASE_URL } from '#connection/hosts/deployment_constants.ts';
import { isRecord, isText } from '#frame/persistence/restored_values.ts';

export type Scheme = 'http' | 'ws';
/** A region's label in front of the base domain ("eu"); none for the first region. */
export type RegionalDomain = string | null;

export const DEFAULT_DOMAIN: RegionalDomain = null;
export const DEFAULT_CELL = 'prod';

/** The part of the backend where an organization's data lives. */
export interface BackendPlace {
  readonly domain: RegionalDomain;
  readonly cell: string;
}

export function isBackendPlace(value: unknown): value is BackendPlace {
  return isRecord(value) && isText(value.cell) && (value.domain === null || isText(value.domain));
}

export function isSamePlace(one: BackendPlace, other: BackendPlace): boolean {
  return one.domain === other.domain && one.cell === other.cell;
}

interface ServiceRow {
  /** The service's own name when left out. */
  readonly label?: string;
  readonly zone?: string;
  /** The first cell goes without its name here. */
  readonly hidesDefaultCell?: boolean;
  readonly separator?: string;
  /** The separate host that the service's sockets have. */
  readonly socketLabel?: string;
}

/** Services whose hosts differ from CELL-SERVICE.DOMAIN. */
const services = new Map<string, ServiceRow>([
  ['cloudserver', { label: 'cloud', hidesDefaultCell: true, separator: '.', socketLabel: 'ws' }],
  ['clouddriverserver', { label: 'driver.cloud', hidesDefaultCell: true }],
  ['cloudserverproxy', { zone: 'cloud.' }],
  ['clouddriverserverproxy', { zone: 'cloud.' }],
]);

/** The base URL of a service, without a path; the host alone when no scheme is given. */
export function resolveServiceStatelessly(
  scheme: Scheme | undefined,
  domain: RegionalDomain,
  cell: string,
  service: string,
): string {
  if (service === 'localhost') return scheme ? `${scheme}://${LOCALHOST_BASE_URL}` : LOCALHOST_BASE_URL;
  const row = services.get(service) ?? {};
  const { label = service, zone = '', hidesDefaultCell = false, separator = '-' } = row;
  // A region has one cell, whatever the caller's is called.
  const usedCell = domain ? DEFAULT_CELL : cell;
  const parts = [
    hidesDefaultCell && usedCell === DEFAULT_CELL ? undefined : usedCell,
    scheme === 'ws' ? row.socketLabel : undefined,
  ].filter((part) => part !== undefined);
  const prefix = parts.length > 0 ? parts.join('-') + separator : '';
  const host = `${prefix}${label}.${zone}${domain ? `${domain}.` : ''}${BASE_DOMAIN}`;
  return scheme ? `${scheme}s://${host}` : host;
}

let currentDomain: RegionalDomain = DEFAULT_DOMAIN;
let currentCell = DEFAULT_CELL;

/** Only a connection that is being built sets these two: every address follows them from then on. */
export function setDomain(domain: RegionalDomain): void {
  currentDomain = domain;
}

export function setCell(cell: string): void {
  currentCell = cell;
}

export function resolveService(scheme: Scheme | undefined, service: string): string {
  return resolveServiceStatelessly(scheme, currentDomain, currentCell, service);
}

export interface ProxyConfig {
  readonly proxyEndpoint: string;
}

/** Made anew at each call, since it follows the current region and cell. */
export function getProxyConfig(): ProxyConfig {
  return { proxyEndpoint: `${resolveService('http', 'driverapptcpproxy')}/driverappproxy` };
}
