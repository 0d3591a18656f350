import { driverExecuteNextAuthTask } from '#accounts/driver_auth_actions.ts';
import { selectDriverAuthId, selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import { withConnection } from '#connection/session/with_connection_commands.ts';
import { BUNDLE_VERSION } from '#core/build/build_info.ts';
import { makeCommand } from '#core/store/commands.ts';
import { addCalendarDays } from '#core/time/date_time.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { queries } from '#documents/operations.ts';
import {
  driverGetUpdateNotifications,
  driverRetrievedUpdateNotifications,
} from '#driver/update_notifications/update_notifications_actions.ts';
import {
  selectDriverEnabledFeatures,
  selectDriverHasMobileUpdateNotifications,
} from '#frame/feature_flags/driver_features_selectors.ts';

const OLDEST_NOTIFICATION_DAYS = 28;

export const driverGetUpdateNotificationsCommand = (fromSignInFlow: boolean) =>
  makeCommand('driverGetUpdateNotificationsCommand', async (getState, dispatch) => {
    // The sign-in never waits for news.
    if (fromSignInFlow) dispatch(driverExecuteNextAuthTask(driverGetUpdateNotifications.acType));
    const state = getState();
    if (!selectDriverHasMobileUpdateNotifications(state) || selectDriverAuthState(state) === DriverAuthStatus.signedOut)
      return;
    const variables = {
      enabledFeatureFlags: selectDriverEnabledFeatures(state),
      codePushVersion: BUNDLE_VERSION,
      createdAfter: new Date(addCalendarDays(deviceNow(), -OLDEST_NOTIFICATION_DAYS)).toISOString(),
    };
    // Having no connection at all is reported; a query that fails is not.
    await withConnection(getState, dispatch);
    // What can't be fetched now is asked for again at the next return to the app.
    const answer = await queryOnce(getState, dispatch, queries.BrixDriverUnseenUpdateNotifications, variables).catch(
      () => undefined,
    );
    const unseenUpdateNotifications = answer?.currentDriver?.unseenUpdateNotifications ?? [];
    const isSameDriver = selectDriverAuthId(getState()) === selectDriverAuthId(state);
    if (isSameDriver && unseenUpdateNotifications.length > 0) {
      dispatch(driverRetrievedUpdateNotifications({ unseenUpdateNotifications, fromSignInFlow }));
    }
  });
