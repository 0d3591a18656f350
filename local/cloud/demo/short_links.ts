/** The links that the cloud sends in its e-mails and text messages, and the pages of the web application that they lead to. */

import { CLOUD_WEB_HOST, SHORT_LINK_HOST } from '#connection/hosts/deployment_constants.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { makePath } from '#navigation/route_matching.ts';
import { encodeDeepLinkSearchParamData } from '#platform/deep_links/deep_link_data.ts';
import { DEEP_LINK_URL_SEARCH_PARAM_KEY, deepLinkTypeToPath } from '#platform/deep_links/deep_link_paths_constants.ts';
import type { AlertConditionName } from '#platform/deep_links/deep_link_type_constants.ts';
import { SafetyEventDeepLinkType, VideoRetrievalDeepLinkType } from '#platform/deep_links/deep_link_type_constants.ts';
import { firstStartMs } from '../../world_clock.ts';
import { makeTable, Refusal } from '../records.ts';
import { fleetCases } from './fleet_devices.ts';
import { haulage, organizations } from './organizations.ts';
import { demoVehicles, vehicles } from './vehicles.ts';

export interface ShortLink {
  /** What stands behind "/l/". */
  readonly id: string;
  /**
   * The full address on the web application's host, as `makeLongLink` builds it.
   */
  readonly url: string;
}

export interface LinkTarget {
  readonly deepLinkType: string;
  /**
   * Fills `orgId` in the path, and its first group supplies the default `groupId` of the query.
   */
  readonly organizationId: number;
  /** The values that the type's path takes; all others go into the query. */
  readonly path: Readonly<Record<string, number>>;
  readonly query?: Readonly<Record<string, string | number>>;
}

/**
 * Looks up the path pattern of the type, fills it with the organization and the path values, and
 * then adds the query. A type without a pattern is refused before any address is built.
 */
export function makeLongLink({ deepLinkType, organizationId, path, query }: LinkTarget): string {
  const pattern = ownEntry(deepLinkTypeToPath, deepLinkType);
  if (!pattern) throw new Refusal(`There is no link of the type "${deepLinkType}"`);
  const url = new URL(makePath(pattern, { orgId: organizationId, ...path }), `https://${CLOUD_WEB_HOST}`);
  // The order decides which value wins: a caller's `query` may replace the default `groupId`, but
  // the encoded type comes last, so that nothing in `query` can displace it.
  const values = {
    groupId: organizations.get(organizationId).groups[0]?.id,
    ...query,
    [DEEP_LINK_URL_SEARCH_PARAM_KEY]: encodeDeepLinkSearchParamData({ deepLinkType }),
  };
  for (const [key, value] of Object.entries(values)) url.searchParams.set(key, String(value));
  return url.href;
}

/**
 * The id goes into the address unescaped and isn't looked up in `shortLinks`, so it has to be fit
 * for a path as it stands: "van" gives "/l/van".
 */
export function shortLinkOf(id: string): string {
  return `https://${SHORT_LINK_HOST}/l/${id}`;
}

/** The link of an alert about a vehicle. */
export function makeIncidentLink(objectId: number, deepLinkType: AlertConditionName, startedAt: number): string {
  // The caller names no organization: the link leads to the one that owns the vehicle at the time
  // of the call.
  const { organizationId } = vehicles.get(objectId);
  return makeLongLink({ deepLinkType, organizationId, path: { alertId: 1, objectType: 1, objectId, startedAt } });
}

/** The start page offers each of them. */
export const shortLinks = makeTable<ShortLink>('short link', () => {
  const deviceId = fleetCases.driving;
  // Shared by the harsh event and the safety event, which also name the same device, so both links
  // point at one moment of one vehicle. Unlike the idling links, it doesn't move with the world's
  // first start.
  const eventMs = 1_709_609_400_000;
  const startMs = 1_709_654_400_000;
  const idling = (objectId: number) => makeIncidentLink(objectId, 'AlertConditionType_EngineIdle', firstStartMs());
  const urls = {
    vehicle: idling(fleetCases.idling),
    van: idling(demoVehicles.van3),
    stranger: idling(demoVehicles.unit301),
    'harsh-event': makeIncidentLink(deviceId, 'AlertConditionType_HarshEvent', eventMs),
    'safety-event': makeLongLink({
      deepLinkType: SafetyEventDeepLinkType,
      organizationId: haulage,
      path: {},
      query: { activeFolder: 'inbox', selectedEvent: `${deviceId}-${eventMs}` },
    }),
    video: makeLongLink({
      deepLinkType: VideoRetrievalDeepLinkType,
      organizationId: haulage,
      path: { deviceId: fleetCases.idling, startMs },
      query: { assetMs: startMs, eventId: 1 },
    }),
  };
  // The keys above become the ids, so renaming a key changes its short link.
  return Object.entries(urls).map(([id, url]) => ({ id, url }));
});
