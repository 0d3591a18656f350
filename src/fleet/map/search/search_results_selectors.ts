/*
 * Turns the live answer to the fleet search into rows for the search page. The answer counts only
 * while a text is entered; its edges are then joined with the clock, so that engine state and
 * position appear with the same delay as in the replay. A separate selector tells whether an
 * answer is still awaited.
 */
import { createSelector } from '#core/store/selectors.ts';
import { getDelayedDeviceEngineState, getDelayedDeviceLocation, isTractorEngineOn } from '#fleet/map/replay/replay.ts';
import { selectFleetOmnibarSearchQuery } from '#fleet/map/search/overview_search_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { isAnswerAwaited, selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

export const selectFleetOverviewSearchGQLQuery = createSelector(
  'selectFleetOverviewSearchGQLQuery',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixFleetOverviewSearch?.value,
);

/** The last answer stays in the store when the text is cleared, and counts no longer. */
export const selectFleetOverviewSearchGQLResult = createSelector(
  'selectFleetOverviewSearchGQLResult',
  selectFleetOverviewSearchGQLQuery,
  selectFleetOmnibarSearchQuery,
  (result, text) => (text ? (result?.group?.devicesConnection?.edges ?? undefined) : undefined),
);

/**
 * An empty list of edges counts as having nothing to show, just like a missing one.
 */
export const selectFleetSearchIsAwaited = createSelector(
  'selectFleetSearchIsAwaited',
  selectGlobalSubscriptionState,
  selectFleetOverviewSearchGQLResult,
  ({ BrixFleetOverviewSearch }, edges) => isAnswerAwaited(BrixFleetOverviewSearch, Boolean(edges?.length)),
);

/**
 * Runs again as the seconds clock advances, since delayed values change without a new answer.
 * Undefined edges stay undefined, and an empty list stays empty.
 */
export const selectFleetSearchResultsFromDevices = createSelector(
  'selectFleetSearchResultsFromDevices',
  selectFleetOverviewSearchGQLResult,
  selectGlobalNowMsWithSecondsPrecision,
  (edges, nowMs) =>
    edges?.map(({ node: device }) => ({
      device,
      currLocation: getDelayedDeviceLocation(device.location, nowMs),
      engineIsOn: getDelayedDeviceEngineState({
        engineState: device.engineState,
        heartbeatMs: nowMs,
        deviceLocation: device.location,
      }).engineIsOn,
      attachedToTractorWithEngineOnStatus: isTractorEngineOn(device.associatedTractors, nowMs),
    })),
);

/**
 * Derived from the selector, so a field added to the mapping above reaches the page's types by
 * itself.
 */
export type FleetSearchResult = NonNullable<ReturnType<typeof selectFleetSearchResultsFromDevices>>[number];
