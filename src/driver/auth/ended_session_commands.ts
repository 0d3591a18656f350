import { selectDriverisSsoOrg } from '#accounts/driver_auth_selectors.ts';
import { selectDriverIdsOnPhone } from '#accounts/driver_current_drivers_selectors.ts';
import { globalClearCookieForPrincipalIds } from '#accounts/global_cookie_actions.ts';
import { getPrincipalIdForPrincipal } from '#accounts/principals.ts';
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { selectInternalCurrentPrincipal } from '#connection/mutations/principal_selectors.ts';
import { makeCommand } from '#core/store/commands.ts';
import { selectDriverHasLostSession } from '#driver/auth/ended_session_selectors.ts';
import { driverShowSsoWebviewForTeamDriving, driverSignInAgain } from '#driver/current_drivers/co_driver_actions.ts';
import { navigateToDriverTeamDrivingAddPassengerPage } from '#navigation/navigate_to_driver_actions.ts';

/**
 * The driver may put off signing in again: his logs stay open to him and to an officer. The home page's banner and each
 * start ask again.
 */
export const driverAskToSignInAgainCommand = makeCommand(
  'driverAskToSignInAgainCommand',
  async (getState, dispatch) => {
    const state = getState();
    if (!selectDriverHasLostSession(state)) return;
    // With the ended session's cookie, the driver's changes would be refused. Without a cookie they wait for him.
    const { isVisit } = selectInternalCurrentPrincipal(state);
    const ids = selectDriverIdsOnPhone(state).map((driverId) =>
      getPrincipalIdForPrincipal({ driverId, ...(isVisit && { isVisit }) }),
    );
    dispatch(globalClearCookieForPrincipalIds(ids));
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        title: { id: 'auth-label-driverSignIn' },
        subtitle: { id: 'roadside-label-signOutNowDetail' },
        buttons: [
          { label: { id: 'auth-label-signIn' }, color: 'primary', onPress: () => dispatch(driverSignInAgain()) },
          { label: { id: 'driver-prompt-notNow' }, color: 'default' },
        ],
      }),
    );
  },
);

export const driverSignInAgainCommand = makeCommand('driverSignInAgainCommand', async (getState, dispatch) =>
  dispatch(
    selectDriverisSsoOrg(getState())
      ? driverShowSsoWebviewForTeamDriving()
      : navigateToDriverTeamDrivingAddPassengerPage(),
  ),
);
