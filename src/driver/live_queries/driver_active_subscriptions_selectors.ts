/** Every live query of the driver app. They open in the order of the rows. */
import type { RootState } from '#app/root_state.ts';
import type { ActiveSubscriptions, Subscription } from '#connection/live_queries/active_subscription_types.ts';
import { selectGlobalGraphqlToken } from '#connection/session/connection_selectors.ts';
import { createSelector } from '#core/selectors.ts';
import { graphqlDocumentsByPath } from '#documents/operations.ts';
import { selectDriverAuthId } from '#driver/auth/driver_auth_selectors.ts';
import {
  selectDriverCurrentAppSubscription,
  selectDriverCurrentDriversSubscription,
  selectDriverFeaturesSubscription,
  selectDriverLaunchDarklyFeaturesSubscription,
  selectDriverOrganizationSubscription,
  selectDriverSettingsSubscription,
  selectDriverSystemMessagesSubscription,
  selectGlobalMobileAppCommandsSubscriptions,
} from '#driver/live_queries/driver_account_subscriptions_selectors.ts';
import {
  selectDriverDvirsSubscription,
  selectDriverTrailerDvirsSubscription,
} from '#driver/live_queries/driver_dvir_subscriptions_selectors.ts';
import {
  selectDriverEuHosCurrentStatusSubscription,
  selectDriverHosEldMalfunctionIndicator,
  selectDriverHosEldSubscription,
  selectDriverLiveTachographDurationsSubscription,
  selectDriverLiveTachographSubscription,
  selectDriverLiveTachographTimestampsSubscription,
} from '#driver/live_queries/driver_hours_subscriptions_selectors.ts';
import {
  selectDriverCarrierAssignmentsSubscription,
  selectDriverSearchOrgVehiclesSubscription,
  selectDriverTrailersSubscription,
  selectDriverVehicleListSubscription,
} from '#driver/live_queries/driver_vehicle_subscriptions_selectors.ts';
import {
  selectDriverCoachingEventsSubscription,
  selectDriverDispatchRoutesSubscription,
  selectDriverDocumentsSubscription,
  selectDriverLeaderboardSubscription,
  selectDriverMessagesSubscription,
  selectDriverTripsSubscription,
  selectDriverWebViewAlignedSafetyScore,
} from '#driver/live_queries/driver_work_subscriptions_selectors.ts';

type SubscriptionTable = Readonly<Record<string, (state: RootState) => Subscription | undefined>>;

const infraSubscriptions: SubscriptionTable = {
  DriverCurrentDrivers: selectDriverCurrentDriversSubscription,
  DriverSettings: selectDriverSettingsSubscription,
  CurrentDriverApp: selectDriverCurrentAppSubscription,
  DriverOrganization: selectDriverOrganizationSubscription,
  DriverAppSystemMessages: selectDriverSystemMessagesSubscription,
  DriverVehicleListQuery: selectDriverVehicleListSubscription,
  GlobalMobileAppCommandsQuery: selectGlobalMobileAppCommandsSubscriptions,
  DriverSearchOrgVehiclesQuery: selectDriverSearchOrgVehiclesSubscription,
  DriverTrailersQuery: selectDriverTrailersSubscription,
  DriverFeatures: selectDriverFeaturesSubscription,
  DriverLaunchDarklyFeatures: selectDriverLaunchDarklyFeaturesSubscription,
  DriverCarrierAssignments: selectDriverCarrierAssignmentsSubscription,
};

const featureSubscriptions: SubscriptionTable = {
  DriverHosEld: selectDriverHosEldSubscription,
  DriverHosEldMalfunctionIndicator: selectDriverHosEldMalfunctionIndicator,
  DriverDvirList: selectDriverDvirsSubscription,
  BrixDriverTrailerDvirList: selectDriverTrailerDvirsSubscription,
  DriverLeaderboard: selectDriverLeaderboardSubscription,
  DriverDispatchRoutes: selectDriverDispatchRoutesSubscription,
  DriverMessages: selectDriverMessagesSubscription,
  DriverDocuments: selectDriverDocumentsSubscription,
  DriverTrips: selectDriverTripsSubscription,
  DriverCoachingEvents: selectDriverCoachingEventsSubscription,
  DriverEuHosStatus: selectDriverEuHosCurrentStatusSubscription,
  DriverLiveTachographSubscription: selectDriverLiveTachographSubscription,
  DriverLiveTachographTimestampsSubscription: selectDriverLiveTachographTimestampsSubscription,
  DriverLiveTachographDurationsSubscription: selectDriverLiveTachographDurationsSubscription,
  DriverWebViewAlignedSafetyScore: selectDriverWebViewAlignedSafetyScore,
};

/** A query that has no document can't be sent. */
function selectSubscriptionsOf(name: string, table: SubscriptionTable) {
  const labels = Object.keys(table);
  return createSelector(
    name,
    ...Object.values(table),
    (...subscriptions): ActiveSubscriptions =>
      Object.fromEntries(
        subscriptions.map((subscription, row) => [
          labels[row],
          subscription && graphqlDocumentsByPath.has(subscription.query.query) ? subscription : undefined,
        ]),
      ),
  );
}

export const selectDriverActiveInfraSubscriptions = selectSubscriptionsOf(
  'selectDriverActiveInfraSubscriptions',
  infraSubscriptions,
);
export const selectDriverActiveFeatureSubscriptions = selectSubscriptionsOf(
  'selectDriverActiveFeatureSubscriptions',
  featureSubscriptions,
);

export const selectDriverIsReadyToSubscribe = createSelector(
  'selectDriverIsReadyToSubscribe',
  selectDriverAuthId,
  selectGlobalGraphqlToken,
  (driverId, token) => Boolean(driverId && token),
);

/** Nothing while nobody is signed in: a sign-out ends them all together. */
export const selectDriverActiveSubscriptions = createSelector(
  'selectDriverActiveSubscriptions',
  selectDriverIsReadyToSubscribe,
  selectDriverActiveInfraSubscriptions,
  selectDriverActiveFeatureSubscriptions,
  (isReady, infra, features): ActiveSubscriptions | undefined => (isReady ? { ...infra, ...features } : undefined),
);
