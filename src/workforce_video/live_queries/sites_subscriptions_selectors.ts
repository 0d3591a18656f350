/** Every live query of the app. A request stays the same object while its variables do: another one subscribes anew. */

import type { RootState } from '#app/root_state.ts';
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { selectSubscriptionsOf } from '#connection/live_queries/subscription_table_selectors.ts';
import type { Variables } from '#connection/wire_types.ts';
import { createSelector } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import type { GraphqlOperation, QueryName, VariablesOf } from '#documents/operations.ts';
import { queries } from '#documents/operations.ts';
import { selectGlobalDeviceInfo } from '#frame/phone/device_info_selectors.ts';
import { selectGlobalCurrentIsAdmin } from '#organizations/current_user_selectors.ts';
import {
  selectGlobalOrgSearchQuery,
  selectWorkforceVideoCurrentOrgId,
} from '#organizations/organizations_selectors.ts';
import { selectWorkforceVideoActivitiesConnectionVariables } from '#workforce_video/activity/activity_selectors.ts';
import { selectWorkforceVideoCurrentRouteIsOrgSwitcher } from '#workforce_video/routes/route_selectors.ts';
import {
  selectWorkforceVideoScrubberEventsQueryVariables,
  selectWorkforceVideoUnavailableFootagePeriodsQueryVariables,
} from '#workforce_video/scrubber/footage_selectors.ts';
import {
  selectWorkforceVideoSeamlessEventsQueryVariables,
  selectWorkforceVideoSeamlessSegmentsQueryVariables,
} from '#workforce_video/seamless/timeline_selectors.ts';
import {
  selectWorkforceVideoScrubberStreamId,
  selectWorkforceVideoScrubberTimeWithSecondsPrecision,
} from '#workforce_video/streams/streams_selectors.ts';

/**
 * Pairs a query with the selector of its variables. Null or undefined variables give undefined
 * instead of a request, which is how a query is held back until everything it needs is known. The
 * Name parameter ties the two together, so variables of the wrong shape for the query don't
 * compile.
 */
function selectRequest<Name extends QueryName>(
  name: string,
  query: GraphqlOperation<Name>,
  selectVariables: (state: RootState) => (VariablesOf<Name> & Variables) | null | undefined,
) {
  // Comparing by value keeps the request stable when the variables are rebuilt with the same
  // content. If the device info changes in a field that the features query doesn't send, its
  // variables become a new but equal object, and the former request stands.
  return createSelector(
    name,
    selectVariables,
    (variables) => (variables ? makeSubscription(query, variables) : undefined),
    {
      outputsAreEqual: deepEquals,
    },
  );
}

/**
 * The base for the other variables: null here means no organization is chosen, and it carries
 * through to every request built on it. Switching from organization 1 to 2 changes the variables
 * and so replaces all of those requests.
 */
const selectOrgVariables = createSelector('selectOrgVariables', selectWorkforceVideoCurrentOrgId, (orgId) =>
  orgId === null ? null : { orgId },
);

/**
 * A null organization passes straight through the && and holds the query back. The platform is
 * read from the device identity, not from the state, so it is no input of this selector and a
 * change of it alone wouldn't run the function again.
 */
const selectFeaturesVariables = createSelector(
  'selectFeaturesVariables',
  selectOrgVariables,
  selectGlobalDeviceInfo,
  (org, { codepushVersion, nativeVersion }) =>
    org && {
      ...org,
      platform: deviceIdentity.current.operatingSystem,
      codepushBundleVersion: codepushVersion,
      nativeBundleVersion: nativeVersion,
    },
);

/**
 * All three conditions must hold: the switcher page is open, the user is an admin and the search
 * text isn't empty. Typing "ab" there gives { query: 'ab' }; leaving the page or clearing the text
 * gives null, which withdraws the request.
 */
const selectOrgSearchVariables = createSelector(
  'selectOrgSearchVariables',
  selectWorkforceVideoCurrentRouteIsOrgSwitcher,
  selectGlobalCurrentIsAdmin,
  selectGlobalOrgSearchQuery,
  (isOnSwitcher, isStaff, query) => (isOnSwitcher && isStaff && query ? { query } : null),
);

/**
 * Asks for one still of one stream at one moment. The time is part of the variables, so every new
 * value of it makes another request. The test is for truthiness, so a time of 0 counts as no time.
 */
const selectScrubberStillVariables = createSelector(
  'selectScrubberStillVariables',
  selectOrgVariables,
  selectWorkforceVideoScrubberStreamId,
  selectWorkforceVideoScrubberTimeWithSecondsPrecision,
  (org, streamId, targetTimeMs) => (org && streamId && targetTimeMs ? { ...org, streamId, targetTimeMs } : null),
);

/**
 * Depends on nothing but the organization, so moving between pages leaves this request as it is.
 * The same goes for the other requests built on selectOrgVariables alone.
 */
export const selectWorkforceVideoCurrentOrgSubscription = selectRequest(
  'selectWorkforceVideoCurrentOrgSubscription',
  queries.CurrentOrg,
  selectOrgVariables,
);
export const selectWorkforceVideoViewsListSubscription = selectRequest(
  'selectWorkforceVideoViewsListSubscription',
  queries.BrixWorkforceVideoViewsList,
  selectOrgVariables,
);
/**
 * When to ask, and for which stretch of time, is settled by the scrubber's own selector; a null
 * from there holds this query back. The seamless, unavailable footage and activities requests
 * below work the same way with theirs.
 */
export const selectWorkforceVideoScrubberEventsSubscription = selectRequest(
  'selectWorkforceVideoScrubberEventsSubscription',
  queries.BrixWorkforceVideoScrubberEvents,
  selectWorkforceVideoScrubberEventsQueryVariables,
);
export const selectWorkforceVideoSeamlessEventsSubscription = selectRequest(
  'selectWorkforceVideoSeamlessEventsSubscription',
  queries.BrixWorkforceVideoSeamlessEvents,
  selectWorkforceVideoSeamlessEventsQueryVariables,
);
export const selectWorkforceVideoSeamlessSegmentsSubscription = selectRequest(
  'selectWorkforceVideoSeamlessSegmentsSubscription',
  queries.BrixWorkforceVideoSeamlessSegments,
  selectWorkforceVideoSeamlessSegmentsQueryVariables,
);
export const selectWorkforceVideoUnavailableFootagePeriodsSubscription = selectRequest(
  'selectWorkforceVideoUnavailableFootagePeriodsSubscription',
  queries.BrixWorkforceVideoUnavailableFootagePeriods,
  selectWorkforceVideoUnavailableFootagePeriodsQueryVariables,
);
export const selectWorkforceVideoAllCameraDevicesSubscription = selectRequest(
  'selectWorkforceVideoAllCameraDevicesSubscription',
  queries.BrixWorkforceVideoAllCameraDevices,
  selectOrgVariables,
);
/**
 * The answer to an admin's search, which can find organizations beyond the admin's own; for other
 * users the variables stay null.
 */
export const selectWorkforceVideoOrgSwitcherOrgSearchSubscription = selectRequest(
  'selectWorkforceVideoOrgSwitcherOrgSearchSubscription',
  queries.BrixGlobalSearchOrgs,
  selectOrgSearchVariables,
);
/**
 * Yields the request, while the selector of the same name in features_selectors.ts yields the
 * answer. Check the path when importing, since the two names can't be told apart.
 */
export const selectWorkforceVideoFeaturesSubscription = selectRequest(
  'selectWorkforceVideoFeaturesSubscription',
  queries.BrixWorkforceVideoFeatures,
  selectFeaturesVariables,
);
export const selectWorkforceVideoScrubberStillSubscription = selectRequest(
  'selectWorkforceVideoScrubberStillSubscription',
  queries.BrixWorkforceVideoScrubberStill,
  selectScrubberStillVariables,
);
export const selectWorkforceVideoActivitiesConnectionSubscription = selectRequest(
  'selectWorkforceVideoActivitiesConnectionSubscription',
  queries.BrixWorkforceVideoActivitiesConnection,
  selectWorkforceVideoActivitiesConnectionVariables,
);
export const selectWorkforceVideoSiteGatewaysSubscription = selectRequest(
  'selectWorkforceVideoSiteGatewaysSubscription',
  queries.BrixWorkforceVideoSiteGateways,
  selectOrgVariables,
);

/**
 * Gathers the requests into one table. A selector made with selectRequest has to be entered here
 * as well to belong to the active ones. The keys aren't the query names: the features answer is
 * read under BrixWorkforceVideoFeatures, but its key here is WorkforceVideoFeatures.
 */
export const selectWorkforceVideoActiveSubscriptions = selectSubscriptionsOf(
  'selectWorkforceVideoActiveSubscriptions',
  {
    CurrentOrg: selectWorkforceVideoCurrentOrgSubscription,
    WorkforceVideoViewsList: selectWorkforceVideoViewsListSubscription,
    WorkforceVideoScrubberEvents: selectWorkforceVideoScrubberEventsSubscription,
    WorkforceVideoSeamlessEvents: selectWorkforceVideoSeamlessEventsSubscription,
    WorkforceVideoSeamlessSegments: selectWorkforceVideoSeamlessSegmentsSubscription,
    WorkforceVideoUnavailableFootagePeriods: selectWorkforceVideoUnavailableFootagePeriodsSubscription,
    AllCameraDevices: selectWorkforceVideoAllCameraDevicesSubscription,
    WorkforceOrgSwitcherSearch: selectWorkforceVideoOrgSwitcherOrgSearchSubscription,
    WorkforceVideoFeatures: selectWorkforceVideoFeaturesSubscription,
    WorkforceVideoScrubberStill: selectWorkforceVideoScrubberStillSubscription,
    WorkforceVideoActivitiesConnection: selectWorkforceVideoActivitiesConnectionSubscription,
    WorkforceVideoSiteGatewaysSubscription: selectWorkforceVideoSiteGatewaysSubscription,
  },
);
