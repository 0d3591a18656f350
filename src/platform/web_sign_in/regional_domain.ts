import { BASE_DOMAIN } from '#connection/hosts/deployment_constants.ts';
import type { RegionalDomain } from '#connection/hosts/service_hosts.ts';

const regions: readonly RegionalDomain[] = ['eu'];
const regionalEnding = new RegExp(`(?:^|\\.)cloud\\.([^.]+)\\.${BASE_DOMAIN.replaceAll('.', '\\.')}$`);

/**
 * The region on whose cloud site a page lies; null is the default one, and that of every other site. Only the host name
 * counts: an address of an identity provider may carry one of ours in its query.
 */
export function getDomain(url: string | undefined): RegionalDomain {
  if (!url) return null;
  // The backend may name a site by its host alone.
  const address = url.includes('://') ? url : `https://${url}`;
  if (!URL.canParse(address)) return null;
  const region = regionalEnding.exec(new URL(address).hostname)?.[1];
  return regions.find((known) => known === region) ?? null;
}
