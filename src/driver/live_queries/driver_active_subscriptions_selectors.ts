import { selectDriverAuthId } from '#accounts/driver_auth_selectors.ts';
import type { ActiveSubscriptions } from '#connection/live_queries/active_subscription_types.ts';
import type { SubscriptionTable } from '#connection/live_queries/subscription_table_selectors.ts';
import { selectSubscriptionsOf } from '#connection/live_queries/subscription_table_selectors.ts';
import { selectGlobalGraphqlToken } from '#connection/session/connection_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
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
  selectDriverEcoDrivingScoreSubscription,
  selectDriverSafetyScoreSubscription,
} from '#driver/live_queries/driver_score_subscriptions_selectors.ts';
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
import { selectGlobalIsKorvaneDriver } from '#frame/phone/device_info_selectors.ts';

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
  DriverFeatures: selectDriverFeaturesSubscription,
  DriverLaunchDarklyFeatures: selectDriverLaunchDarklyFeaturesSubscription,
  DriverTrips: selectDriverTripsSubscription,
  DriverCoachingEvents: selectDriverCoachingEventsSubscription,
  DriverEuHosStatus: selectDriverEuHosCurrentStatusSubscription,
  DriverLiveTachographSubscription: selectDriverLiveTachographSubscription,
  DriverLiveTachographTimestampsSubscription: selectDriverLiveTachographTimestampsSubscription,
  DriverLiveTachographDurationsSubscription: selectDriverLiveTachographDurationsSubscription,
  DriverWebViewAlignedSafetyScore: selectDriverWebViewAlignedSafetyScore,
  DriverSafetyScore: selectDriverSafetyScoreSubscription,
  DriverEcoDrivingScore: selectDriverEcoDrivingScoreSubscription,
};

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

/** Undefined in another app, and while nobody is signed in: a sign-out ends all live queries together. */
export const selectDriverActiveSubscriptions = createSelector(
  'selectDriverActiveSubscriptions',
  selectGlobalIsKorvaneDriver,
  selectDriverIsReadyToSubscribe,
  selectDriverActiveInfraSubscriptions,
  selectDriverActiveFeatureSubscriptions,
  (isDriverApp, isReady, infra, features): ActiveSubscriptions | undefined =>
    isDriverApp && isReady ? { ...infra, ...features } : undefined,
);
