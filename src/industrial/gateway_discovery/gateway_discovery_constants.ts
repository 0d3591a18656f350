import type { ServiceType } from '#device/network/service_discovery.ts';

/** The time between two attempts to open a gateway's pages. */
export const ATTEMPT_INTERVAL_MS = 4_000;
/**
 * Some gateways take seconds for their page. One that is switched off never refuses, and must not keep its place for
 * ever.
 */
export const PROBE_PATIENCE_MS = 30_000;
/**
 * No gateway's first page is as large. Something else on the network may never stop answering, and would fill the disk.
 */
export const MAX_PROBE_BYTES = 4_000_000;
export const SCANNER_RESET_DELAY_MS = 30_000;

/** Where the device keeps the address that the operator typed. */
export const DEFAULT_ADDRESS_KEY = 'IG_DISCOVERY_DEFAULT_ADDRESS';

export const webHmiService: ServiceType = { service: 'korvane-hmi', protocol: 'tcp', domain: 'local.' };
/** Newer gateways serve their pages on the first, older ones on the second. */
export const typedAddressPorts: readonly number[] = [3057, 3050];
