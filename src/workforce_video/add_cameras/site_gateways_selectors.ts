/*
 * Takes the site gateways from the live subscription results and derives a sorted list, then a
 * lookup by id. The sort works on a copy, because `sort` reorders in place and the array belongs
 * to the store. For an online `a` and an offline `b` the difference is 0 - 1 = -1, which puts `a`
 * first; equal states give 0 and fall through to the name.
 */
import { createSelector } from '#core/store/selectors.ts';
import { byName } from '#core/values/lists.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import type { SiteGateway } from '#workforce_video/add_cameras/add_cameras_types.ts';

/**
 * A gap at any point of the chain gives undefined, which the list below passes on instead of an
 * empty list.
 */
const selectDownloadedGateways = createSelector(
  'selectWorkforceVideoDownloadedSiteGateways',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixWorkforceVideoSiteGateways?.value?.organization?.siteGateways,
);

/** The site gateways, those that are online first. Undefined until they are known. */
export const selectWorkforceVideoSiteGateways = createSelector(
  'selectWorkforceVideoSiteGateways',
  selectDownloadedGateways,
  (gateways): readonly SiteGateway[] | undefined =>
    gateways && [...gateways].sort((a, b) => Number(b.showConnected) - Number(a.showConnected) || byName(a, b)),
);

/**
 * Unlike the list, this is an empty map while the gateways are unknown, so a failed lookup does
 * not tell "not downloaded" from "no such gateway".
 */
export const selectWorkforceVideoSiteGatewaysMap = createSelector(
  'selectWorkforceVideoSiteGatewaysMap',
  selectWorkforceVideoSiteGateways,
  (gateways = []): ReadonlyMap<number, SiteGateway> => new Map(gateways.map((gateway) => [gateway.id, gateway])),
);
