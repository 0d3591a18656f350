/** Live queries about the signed-in drivers, and about what they and their employer have decided about the app. */

import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { queries } from '#documents/operations.ts';
import { createSubscriptionSelector } from '#driver/live_queries/subscription_selectors.ts';
import {
  selectGlobalCodepushVersion,
  selectGlobalDeviceUuid,
  selectGlobalNativeVersion,
} from '#frame/phone/device_info_selectors.ts';

/**
 * The query has no variables and depends on nothing in the state, so there is no condition under
 * which it is left out.
 */
export const selectDriverCurrentDriversSubscription = createSubscriptionSelector(
  'selectDriverCurrentDriversSubscription',
  () => makeSubscription(queries.BrixDriverCurrentDrivers, {}),
);

/**
 * Without a current driver there is no id to ask for, and the result is `undefined` instead of a
 * subscription.
 */
export const selectDriverSettingsSubscription = createSubscriptionSelector(
  'selectDriverSettingsSubscription',
  selectDriverCurrentDriverId,
  (driverId) => (driverId ? makeSubscription(queries.DriverSettings, { driverId }) : undefined),
);

/**
 * Goes by the device and not by a driver, so it doesn't depend on anyone being signed in.
 */
export const selectDriverCurrentAppSubscription = createSubscriptionSelector(
  'selectDriverCurrentAppSubscription',
  selectGlobalDeviceUuid,
  (deviceUuid) => makeSubscription(queries.CurrentDriverApp, { deviceUuid }),
);

/**
 * Left out as long as no organization id is known.
 */
export const selectDriverOrganizationSubscription = createSubscriptionSelector(
  'selectDriverOrganizationSubscription',
  selectDriverOrgId,
  (orgId) => (orgId ? makeSubscription(queries.DriverOrganization, { orgId }) : undefined),
);

/**
 * Consists of the query alone, without a `variables` entry.
 */
export const selectDriverSystemMessagesSubscription = createSubscriptionSelector(
  'selectDriverSystemMessagesSubscription',
  () => ({ query: queries.DriverAppSystemMessagesQuery }),
);

/**
 * Asks for the commands to this device with a duration of one week, given in milliseconds. Like
 * the query for the current app, it needs no driver.
 */
export const selectGlobalMobileAppCommandsSubscriptions = createSubscriptionSelector(
  'selectGlobalMobileAppCommandsSubscriptions',
  selectGlobalDeviceUuid,
  (deviceUuid) =>
    makeSubscription(queries.BrixGlobalMobileAppCommands, { durationMs: MILLISECONDS_IN_WEEK, deviceUuid }),
);

/**
 * Asked by group: drivers of the same group share the same variables.
 */
export const selectDriverFeaturesSubscription = createSubscriptionSelector(
  'selectDriverFeaturesSubscription',
  selectDriverGroupId,
  (groupId) => (groupId ? makeSubscription(queries.BrixDriverFeatures, { groupId }) : undefined),
);

/**
 * Only the group decides whether there is a subscription; both versions are passed on as the
 * selectors give them. They are inputs because they are part of the variables, so a new bundle
 * version leads to a different subscription. The platform doesn't come from the state but is read
 * from `deviceIdentity` while the subscription is built.
 */
export const selectDriverLaunchDarklyFeaturesSubscription = createSubscriptionSelector(
  'selectDriverLaunchDarklyFeaturesSubscription',
  selectDriverGroupId,
  selectGlobalCodepushVersion,
  selectGlobalNativeVersion,
  (groupId, codepushBundleVersion, nativeBundleVersion) =>
    groupId
      ? makeSubscription(queries.BrixDriverLaunchDarklyFeatures, {
          groupId,
          platform: deviceIdentity.current.operatingSystem,
          codepushBundleVersion,
          nativeBundleVersion,
        })
      : undefined,
);
