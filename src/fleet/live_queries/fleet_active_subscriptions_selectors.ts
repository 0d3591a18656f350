/** Every live query of the fleet app. They open in the order of the rows. */

import type { RootState } from '#app/root_state.ts';
import type { ActiveSubscriptions } from '#connection/live_queries/active_subscription_types.ts';
import { selectSubscriptionsOf } from '#connection/live_queries/subscription_table_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { selectFleetAlertsActiveSubscriptions } from '#fleet/alerts_inbox/alerts_subscriptions_selectors.ts';
import { selectFleetHosActiveSubscriptions } from '#fleet/drivers/fleet_hos_subscriptions_selectors.ts';
import { selectFleetInstallerActiveSubscriptions } from '#fleet/installer/installer_subscriptions_selectors.ts';
import {
  selectFleetCurrentOrgSubscription,
  selectFleetFeaturesSubscription,
  selectFleetIsEligibleForRatingPromptSubscription,
  selectFleetOrgSwitcherOrgSearchSubscription,
  selectFleetPermissionsSubscription,
  selectFleetSearchDriversSubscription,
  selectFleetSearchTagsSubscription,
  selectFleetUserPreferencesSubscription,
} from '#fleet/live_queries/fleet_general_subscriptions_selectors.ts';
import { selectFleetSafetyActiveSubscriptions } from '#fleet/live_queries/safety_subscriptions_selectors.ts';
import { selectFleetOverviewActiveSubscriptions } from '#fleet/map/overview/overview_subscriptions_selectors.ts';
import { selectFleetMessagesActiveSubscriptions } from '#fleet/messages/fleet_messages_subscriptions_selectors.ts';
import { selectFleetVehicleActiveSubscriptions } from '#fleet/vehicle_details/vehicle_subscriptions_selectors.ts';

/**
 * The queries that are not tied to a feature, gathered into one record like those of the other
 * groups. The keys share one namespace with every other group once the records are merged, so a
 * new key must not repeat one used elsewhere.
 */
const selectFleetGeneralSubscriptions = selectSubscriptionsOf('selectFleetGeneralSubscriptions', {
  FleetOrgSwitcherOrgSearch: selectFleetOrgSwitcherOrgSearchSubscription,
  SearchTags: selectFleetSearchTagsSubscription,
  SearchDrivers: selectFleetSearchDriversSubscription,
  UserPreferences: selectFleetUserPreferencesSubscription,
  CurrentOrg: selectFleetCurrentOrgSubscription,
  BrixFleetIsEligibleForRatingPrompt: selectFleetIsEligibleForRatingPromptSubscription,
  BrixFleetPermissions: selectFleetPermissionsSubscription,
  BrixFleetFeatures: selectFleetFeaturesSubscription,
});

/** Each is the record of one feature's queries. */
const groups: readonly ((state: RootState) => ActiveSubscriptions)[] = [
  selectFleetOverviewActiveSubscriptions,
  selectFleetGeneralSubscriptions,
  selectFleetVehicleActiveSubscriptions,
  selectFleetMessagesActiveSubscriptions,
  selectFleetAlertsActiveSubscriptions,
  selectFleetSafetyActiveSubscriptions,
  selectFleetInstallerActiveSubscriptions,
  selectFleetHosActiveSubscriptions,
];

/**
 * Runs every group selector and merges the records into one. The combiner receives them in the
 * order of `groups`, and the fresh `{}` as target keeps the groups' own records from being
 * changed. Named keys keep the order in which they were first inserted, so moving a group moves
 * its queries. If two groups shared a key, the later value would win but stay in the earlier
 * place: `{a: 1, b: 2}` merged with `{a: 3}` gives `{a: 3, b: 2}`, and one of the two queries
 * would be lost without an error.
 */
export const selectFleetActiveSubscriptions = createSelector(
  'selectFleetActiveSubscriptions',
  ...groups,
  (...records): ActiveSubscriptions => Object.assign({}, ...records),
);
