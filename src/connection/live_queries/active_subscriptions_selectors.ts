/*
 * Derives from the store which live queries should be active and how long their results may be
 * held back. Subscriptions shared by the apps are merged with those that the installed logic has
 * for the current path. The merged set is compared by content, so a state change that alters
 * nothing in it doesn't disturb open subscriptions. A separate chain turns one yes-or-no answer
 * into the two debounce times.
 */
import { selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import type { RootState } from '#app/root_state.ts';
import type { ActiveSubscriptions, Subscription } from '#connection/live_queries/active_subscription_types.ts';
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { internalSyncStoreDemoDeviceId } from '#connection/live_queries/sync_store_demo_constants.ts';
import { selectGlobalGraphqlToken } from '#connection/session/connection_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverHasDebouncedUpdates } from '#frame/feature_flags/driver_features_selectors.ts';
import { installedLogic } from '#frame/installed_logic.ts';
import { selectGlobalIsKorvaneDriver } from '#frame/phone/device_info_selectors.ts';
import { SharedPaths } from '#navigation/app_paths_constants.ts';
import { selectGlobalCurrentAppPath } from '#navigation/navigator_selectors.ts';

/**
 * A new token recomputes this, but the result equals the former one and so stays the same object.
 * It is the component's key, which contains the start of the token, that subscribes anew.
 */
export const selectGlobalCurrentUserSubscription = createSelector(
  'selectGlobalCurrentUserSubscription',
  selectGlobalGraphqlToken,
  selectGlobalIsKorvaneDriver,
  (token, isDriver): Subscription | undefined => (token && !isDriver ? { query: queries.CurrentUser } : undefined),
  { outputsAreEqual: deepEquals },
);

export const selectInternalSyncStoreDemoSubscription = createSelector(
  'selectInternalSyncStoreDemoSubscription',
  selectGlobalCurrentAppPath,
  (path): Subscription | undefined =>
    path === SharedPaths.devtools
      ? makeSubscription(queries.BrixInternalDemoGatewayName, { id: internalSyncStoreDemoDeviceId })
      : undefined,
  { outputsAreEqual: deepEquals },
);

/**
 * The parameter names become the labels of the entries. Both labels are present even when their
 * value is undefined, so whoever walks the set has to skip empty entries.
 */
export const selectGlobalActiveSubscriptions = createSelector(
  'selectGlobalActiveSubscriptions',
  selectGlobalCurrentUserSubscription,
  selectInternalSyncStoreDemoSubscription,
  (CurrentUser, BrixInternalDemoGatewayName): ActiveSubscriptions => ({ CurrentUser, BrixInternalDemoGatewayName }),
);

/**
 * Gives undefined when no logic is installed for the path; the merge treats that and false as
 * nothing. An app's entry replaces a shared one with the same label, even if its value is
 * undefined.
 */
function selectAppSubscriptions(state: RootState): ActiveSubscriptions | false | undefined {
  return installedLogic.current.subscriptions[selectGlobalCurrentAppPath(state)]?.(state);
}

/** Everything that is to be subscribed now. The same object for as long as it is the same set. */
export const selectGlobalSubscriptions = createSelector(
  'selectGlobalSubscriptions',
  selectGlobalActiveSubscriptions,
  selectAppSubscriptions,
  (ofAllApps, ofThisApp): ActiveSubscriptions => ({ ...ofAllApps, ...(ofThisApp || {}) }),
  { outputsAreEqual: deepEquals },
);

/** While somebody signs in or out each result counts at once: the flow waits for it. */
const selectAreUpdatesDebounced = createSelector(
  'selectAreUpdatesDebounced',
  selectDriverHasDebouncedUpdates,
  selectGlobalCurrentAppPath,
  selectDriverAuthState,
  (hasDebouncedUpdates, path, status) =>
    hasDebouncedUpdates &&
    path === '/driver' &&
    (status === DriverAuthStatus.signedOut || status === DriverAuthStatus.signedIn),
);

export const selectGlobalUpdateDebounceMs = createSelector(
  'selectGlobalUpdateDebounceMs',
  selectAreUpdatesDebounced,
  (isDebounced) => (isDebounced ? MILLISECONDS_IN_SECOND : 0),
);

/**
 * Without this limit, updates that come every 500 ms would put off a one-second debounce for as
 * long as they last. With it, one gets through 30 seconds after the first that was held back.
 */
export const selectGlobalUpdateDebounceMaxWait = createSelector(
  'selectGlobalUpdateDebounceMaxWait',
  selectAreUpdatesDebounced,
  (isDebounced) => (isDebounced ? 30 * MILLISECONDS_IN_SECOND : 0),
);
