/*
 * Turns the waiting deep link into a series of dispatched actions. openWaitingLink takes the
 * link's data from the state, lets one helper list the actions for the organization and another
 * those for the page, and dispatches them in that order. Both helpers answer undefined where the
 * link can't be followed and dispatch nothing themselves, so the outcome is decided before the
 * store changes.
 */
import type { RootState } from '#app/root_state.ts';
import type { Dispatch, Dispatchable, GetState } from '#core/store/actions.ts';
import { globalReset } from '#core/store/global_actions.ts';
import {
  navigateToWorkforceVideoNotFoundPage,
  navigateToWorkforceVideoStreamPage,
  navigateToWorkforceVideoViewsListPage,
} from '#navigation/navigate_to_workforce_video_actions.ts';
import { globalClearNavigationHistory } from '#navigation/navigation_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';
import {
  selectGlobalCurrentUserOrgs,
  selectGlobalSelectedOrgId,
  selectWorkforceVideoCurrentOrgId,
} from '#organizations/organizations_selectors.ts';
import type { DeepLinkData } from '#platform/deep_links/deep_link_data.ts';
import { readLinkId } from '#platform/deep_links/deep_link_data.ts';
import {
  WorkforceVideoDeepLinkType_OldStream,
  WorkforceVideoDeepLinkType_Stream,
} from '#platform/deep_links/deep_link_paths_constants.ts';
import {
  workforceVideoLinksSetDeepLinkNavigated,
  workforceVideoLinksSetDeepLinkNotFound,
} from '#workforce_video/deep_links/links_actions.ts';
import { selectWorkforceVideoLinkToOpen } from '#workforce_video/deep_links/links_selectors.ts';
import { getQueryParams, QUERY_PARAM_SCRUB_TIME_MS } from '#workforce_video/deep_links/share_query.ts';
import {
  workforceVideoSetStreamTime,
  workforceVideoTriggeredDeepLink,
} from '#workforce_video/streams/streams_actions.ts';

/**
 * The elements are typed as unknown so that `includes` accepts a link's type whatever its own type
 * is.
 */
const streamLinkTypes: readonly unknown[] = [WorkforceVideoDeepLinkType_Stream, WorkforceVideoDeepLinkType_OldStream];

/** The last instant that a date can hold. */
const LAST_INSTANT_MS = 8.64e15;

/** Acts on the link that waits, if one does: it ends on its stream's page, or on "Page not found". */
export function openWaitingLink(getState: GetState, dispatch: Dispatch): void {
  const data = selectWorkforceVideoLinkToOpen(getState());
  if (!data) return;
  const orgActions = makeOrgActions(getState(), data);
  const pageActions = orgActions && makePageActions(data);
  // Either ending gives the link a status other than "TRIGGERED", which empties the selector read
  // above. Without that the same link would still be waiting at the next run.
  const ending = pageActions
    ? [...pageActions, workforceVideoLinksSetDeepLinkNavigated()]
    : [workforceVideoLinksSetDeepLinkNotFound(), navigateToWorkforceVideoNotFoundPage()];
  // A known organization with an unusable stream is still switched to before "Page not found".
  // With an unknown organization, the not-found pair is all that is dispatched.
  for (const action of [...(orgActions ?? []), ...ending]) dispatch(action);
}

function makeOrgActions(state: RootState, data: DeepLinkData): readonly Dispatchable[] | undefined {
  const orgId = readLinkId(data.orgId);
  // The organization must be one of the user's own and have at least one group, since changing the
  // organization takes a group's id as well. The first group is used.
  const group = selectGlobalCurrentUserOrgs(state)?.find(({ id }) => id === orgId)?.groups?.[0];
  if (orgId === undefined || !group) return undefined;
  return [
    workforceVideoTriggeredDeepLink({ orgId }),
    // The organization in use needs no change, which would empty the filters of its activity.
    ...(orgId === selectGlobalSelectedOrgId(state) ? [] : [globalChangeSelectedOrgId({ org: orgId, group: group.id })]),
    // The former organization's views and cameras would stay on the screen until this one's have come, and going back
    // would lead to them.
    ...(orgId === selectWorkforceVideoCurrentOrgId(state) ? [] : [globalReset(), globalClearNavigationHistory()]),
    navigateToWorkforceVideoViewsListPage(),
  ];
}

function makePageActions(data: DeepLinkData): readonly Dispatchable[] | undefined {
  const streamId = readLinkId(data.streamId);
  if (!streamId || !streamLinkTypes.includes(data.deepLinkType)) return undefined;
  // A `t` of '3' reads as 3 and sets the stream's time. One of 'soon' is left out by
  // getQueryParams and becomes 0, which is no instant, so the page opens without a time being set.
  const timeMs = getQueryParams(data)[QUERY_PARAM_SCRUB_TIME_MS] ?? 0;
  const isInstant = timeMs > 0 && timeMs <= LAST_INSTANT_MS;
  return [
    ...(isInstant ? [workforceVideoSetStreamTime(timeMs)] : []),
    navigateToWorkforceVideoStreamPage({ streamId }),
  ];
}
