/** Opens a link to the office's web application on the app's matching page. One that leads nowhere is ignored in silence. */

import type { RootState } from '#app/root_state.ts';
import { SHORT_LINK_HOST } from '#connection/hosts/deployment_constants.ts';
import { GlobalUserAuthState, selectGlobalUserAuthState } from '#connection/session/connection_selectors.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import type { Action, Dispatch, Dispatchable, GetState } from '#core/store/actions.ts';
import { globalReset } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { ANSWER_LIMIT_MS, fetchInTime } from '#device/network/fetch_in_time.ts';
import { deviceLinks } from '#device/system/links.ts';
import { queries } from '#documents/operations.ts';
import { fleetNavigateToVehicleShow } from '#fleet/map/map_actions.ts';
import { fleetClearSelectedTagIds } from '#fleet/map/search/overview_search_actions.ts';
import { firstToSettle, futureAction } from '#frame/future_actions/future_actions_commands.ts';
import { guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import {
  navigateToSafetyEventReviewPage,
  navigateToSafetyVideoRetrievalViewPage,
} from '#navigation/navigate_to_fleet_actions.ts';
import { globalClearNavigationHistory } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentUser } from '#organizations/current_user_selectors.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';
import {
  selectGlobalCurrentUserOrgs,
  selectGlobalSelectedOrgGroupId,
  selectGlobalSelectedOrgId,
} from '#organizations/organizations_selectors.ts';
import type { OrgGroupId } from '#organizations/organizations_types.ts';
import type { DeepLinkData } from '#platform/deep_links/deep_link_data.ts';
import { extractURLDeepLinkData, readLinkId } from '#platform/deep_links/deep_link_data.ts';
import { vehicleAlertLinkTypes } from '#platform/deep_links/deep_link_paths_constants.ts';
import {
  AlertConditionsNameMap,
  SafetyEventDeepLinkType,
  VideoRetrievalDeepLinkType,
} from '#platform/deep_links/deep_link_type_constants.ts';

/** Later than this, a jump to another page would come out of the blue. */
const USER_PATIENCE_MS = 2 * MILLISECONDS_IN_MINUTE;

export function fleetHandleOpenDeepLinkUrl(getState: GetState, dispatch: Dispatch): (url: string) => Promise<void> {
  let latestUrl = '';
  return async (url) => {
    latestUrl = url;
    const data = extractURLDeepLinkData(isShortLink(url) ? await resolveShortLink(url) : url);
    const org = readLinkId(data?.orgId);
    const group = readLinkId(data?.groupId);
    if (!data || org === undefined || group === undefined) return;
    // Nobody has signed in, so the link is forgotten. An update after the next sign-in restarts the app, which would
    // open it for somebody else.
    if (!(await waitForUser(getState, dispatch))) return deviceLinks.current.forgetInitialUrl();
    if (!(await mayOpen({ org, group }, getState, dispatch))) return;
    // A newer link has come meanwhile. On a weak network, this one would take the manager away from the page that she
    // has opened since.
    if (url !== latestUrl) return;
    const actions = makeLinkActions(data, makeOrgActions(getState(), { org, group }));
    for (const action of actions) dispatch(action);
  };
}

/** Compares the host's whole name: any address can contain it, and the names of the cloud's own hosts end in it. */
function isShortLink(url: string): boolean {
  return URL.canParse(url) && new URL(url).hostname === SHORT_LINK_HOST;
}

/**
 * Follows only the first redirect: the web application would send a browser without a session on to its sign-in page.
 */
async function resolveShortLink(url: string): Promise<string> {
  try {
    const answer = await fetchInTime(url, { redirect: 'manual', credentials: 'omit' });
    return new URL(answer.headers.get('location') ?? answer.url, url).href;
  } catch {
    // A short link that can't be resolved counts as one that the app doesn't know.
    return '';
  }
}

/** Whether somebody is signed in. A link that starts the app comes before the backend has said so. */
async function waitForUser(getState: GetState, dispatch: Dispatch): Promise<boolean> {
  if (
    selectGlobalCurrentUser(getState()) === undefined &&
    selectGlobalUserAuthState(getState()) !== GlobalUserAuthState.signedOut
  ) {
    const isUser = (action: Action): action is Action => guardUpdateAction(queries.CurrentUser, action);
    await firstToSettle<unknown>((settled) => [futureAction(dispatch, isUser, settled), timeout(USER_PATIENCE_MS)]);
  }
  return Boolean(selectGlobalCurrentUser(getState()));
}

/** With a group that the organization doesn't have, the app would stay on its loading page, also after a restart. */
async function mayOpen({ org: orgId, group }: OrgGroupId, getState: GetState, dispatch: Dispatch): Promise<boolean> {
  const askBackend = () =>
    queryOnce(getState, dispatch, queries.BrixFleetOrgPermissionCheck, { orgId }, ANSWER_LIMIT_MS).then(
      ({ organization }) => organization,
      // No answer is no access.
      () => undefined,
    );
  const org = selectGlobalCurrentUserOrgs(getState())?.find(({ id }) => id === orgId) ?? (await askBackend());
  if (!org) return false;
  // An organization that doesn't tell its groups is open all the same.
  return org.groups?.some((own) => own?.id === group) ?? true;
}

/**
 * No actions for the organization and group in use: selecting them again would empty every list, filter and form that
 * somebody may be at.
 */
function makeOrgActions(state: RootState, selected: OrgGroupId): readonly Dispatchable[] {
  if (deepEquals(selected, selectGlobalSelectedOrgGroupId(state))) return [];
  return [
    // The former organization's tags would empty the map and the safety inbox, and no page would show them as picked.
    ...(selected.org === selectGlobalSelectedOrgId(state) ? [] : [fleetClearSelectedTagIds()]),
    globalChangeSelectedOrgId(selected),
    // Going back would lead to pages that this organization doesn't have.
    globalClearNavigationHistory(),
  ];
}

function makeLinkActions(data: DeepLinkData, orgActions: readonly Dispatchable[]): readonly Dispatchable[] {
  const review = (device: string | undefined, time: string | undefined) => {
    const [deviceId, eventMs] = [device, time].map(readLinkId);
    return deviceId === undefined || eventMs === undefined
      ? []
      : [...orgActions, navigateToSafetyEventReviewPage({ deviceId, eventMs })];
  };
  switch (data.deepLinkType) {
    case AlertConditionsNameMap.AlertConditionType_HarshEvent:
      return review(data.objectId, data.startedAt);
    case SafetyEventDeepLinkType: {
      const [device, time, ...more] = data.selectedEvent?.split('-') ?? [];
      return more.length > 0 ? [] : review(device, time);
    }
    case VideoRetrievalDeepLinkType: {
      const [deviceId, eventId, startMs, assetMs] = [data.deviceId, data.eventId, data.startMs, data.assetMs].map(
        readLinkId,
      );
      if (deviceId === undefined || eventId === undefined || startMs === undefined || assetMs === undefined) return [];
      return [...orgActions, navigateToSafetyVideoRetrievalViewPage({ deviceId, eventId, startMs })];
    }
    default: {
      const id = readLinkId(data.objectId);
      if (id === undefined || !vehicleAlertLinkTypes.some((type) => type === data.deepLinkType)) return [];
      return [
        globalReset(),
        ...orgActions,
        fleetNavigateToVehicleShow({ id, source: 'deep-link', waitForLocation: true }),
      ];
    }
  }
}
