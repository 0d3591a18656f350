/** The right to see a site: the users of its organization have it, whatever their role, and drivers don't. */

import { membershipsIn } from '../access.ts';
import { organizations } from '../demo/organizations.ts';
import type { SiteCamera, SiteGatewayRecord } from '../demo/sites.ts';
import { siteCameras, siteGateways } from '../demo/sites.ts';
import type { Asker } from '../graphql_schema.ts';
import { may } from '../rights.ts';

/**
 * An organization that is unknown or lacks the feature gives false before any membership is looked
 * up.
 */
export function mayWatchSites(organizationId: number, asker: Asker): boolean {
  const hasSites = organizations.find(organizationId)?.features.includes('workforce_site_visibility') ?? false;
  return hasSites && membershipsIn(organizationId, asker).length > 0;
}

/**
 * Narrower than watching: a member who sees the site also needs the right to activate devices.
 */
export function mayAddCameras(organizationId: number, asker: Asker): boolean {
  return mayWatchSites(organizationId, asker) && may('activateDevices', organizationId, asker);
}

/**
 * Gives undefined both for an unknown gateway and for one that the asker may not see, so callers
 * can't tell the two apart.
 */
export function findWatchedGateway(id: number, asker: Asker): SiteGatewayRecord | undefined {
  const gateway = siteGateways.find(id);
  return gateway && mayWatchSites(gateway.organizationId, asker) ? gateway : undefined;
}

/**
 * Without the right the list is empty and nothing is thrown.
 */
export function watchedGatewaysOf(organizationId: number, asker: Asker): SiteGatewayRecord[] {
  if (!mayWatchSites(organizationId, asker)) return [];
  return siteGateways.all().filter((gateway) => gateway.organizationId === organizationId);
}

/**
 * Cameras are matched through their gateways, so the right is checked once, in watchedGatewaysOf.
 */
export function watchedCamerasOf(organizationId: number, asker: Asker): SiteCamera[] {
  const gatewayIds = watchedGatewaysOf(organizationId, asker).map(({ id }) => id);
  return siteCameras.all().filter(({ gatewayId }) => gatewayIds.includes(gatewayId));
}
