/** How a driver's sign-in ends: on his first page, or back on the sign-in page. */

import {
  driverExecuteNextAuthTask,
  driverLandedOnPageAfterSignIn,
  driverWaitForAppToLoad,
} from '#accounts/driver_auth_actions.ts';
import type { AuthFailure } from '#accounts/driver_auth_types.ts';
import { DriverAuthCancelReason } from '#accounts/driver_auth_types.ts';
import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { DEFAULT_CELL } from '#connection/hosts/service_hosts.ts';
import { selectGlobalNetInfoIsInternetReachable } from '#connection/network_state/global_net_info_selectors.ts';
import {
  globalChangeCell,
  globalChangeDomain,
  globalResetWebsocketConnection,
  globalUnregisterPushNotificationsForAllOrgPrincipals,
} from '#connection/session/connection_actions.ts';
import { isTestEnv } from '#core/build/test_env.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { timeout } from '#core/time/waits.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { showAlertForCancelReason } from '#driver/auth_flows/auth_alert_commands.ts';
import { DRIVER_WAIT_FOR_APP_TO_LOAD_TIMEOUT } from '#driver/auth_flows/auth_time_limit_constants.ts';
import { driverViewedCarrierAssignment } from '#driver/carrier_assignments/driver_carrier_assignments_actions.ts';
import { selectDriverCarrierAssignment } from '#driver/carrier_assignments/driver_carrier_assignments_selectors.ts';
import { askLonePassenger } from '#driver/current_drivers/left_out_driver_commands.ts';
import { driverReplaceHosEldState } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { selectDriverHasVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { driverResumeWizard, driverStartWizard } from '#driver/wizards/driver_wizards_actions.ts';
import {
  selectDriverCurrentWizardName,
  selectDriverCurrentWizardNode,
  selectDriverWizards,
} from '#driver/wizards/driver_wizards_selectors.ts';
import { DriverWizardTypes } from '#driver/wizards/wizard_type_constants.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import {
  selectDriverHasAssignmentsPage,
  selectDriverHasWizards,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { firstToSettle, futureAction } from '#frame/future_actions/future_actions_commands.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { selectDriverHasShownSigninWizard } from '#frame/toggles/toggles_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  navigateToAssignmentsNotificationPage,
  navigateToAssignmentsPage,
  navigateToHome,
  navigateToVehiclePicker,
} from '#navigation/navigate_to_driver_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { getDomain } from '#platform/web_sign_in/regional_domain.ts';

/** A slow phone takes in the driver's logs behind the loading page, where nobody waits for a button to answer. */
export const driverWaitForAppToLoadCommand = makeCommand(
  'driverWaitForAppToLoadCommand',
  async (getState, dispatch) => {
    const hasLogs = selectGlobalSubscriptionState(getState()).BrixDriverHosEld !== undefined;
    if (!hasLogs && deviceIdentity.current.operatingSystem !== 'ios' && !isTestEnv()) {
      await firstToSettle<unknown>((settled) => [
        futureAction(dispatch, driverReplaceHosEldState.guard, settled),
        timeout(DRIVER_WAIT_FOR_APP_TO_LOAD_TIMEOUT),
      ]);
    }
    dispatch(driverExecuteNextAuthTask(driverWaitForAppToLoad.acType));
  },
);

export const driverNavigateToCorrectPageAfterSigninCommand = makeCommand(
  'driverNavigateToCorrectPageAfterSigninCommand',
  async (getState, dispatch) => {
    dispatch(driverLandedOnPageAfterSignIn());
    const state = getState();
    const wizardStep = findSigninWizardStep(state);
    if (wizardStep) return dispatch(wizardStep);
    if (selectDriverHasVehicle(state)) {
      dispatch(navigateToHome());
      return askLonePassenger(state, dispatch);
    }
    // A driver who lost his vehicle while the app was closed is told so before he chooses another.
    if (selectGlobalCurrentPath(state) === KorvaneDriverPaths.mutexAlert) return;
    if (!selectDriverHasAssignmentsPage(state)) return dispatch(navigateToVehiclePicker());

    const assignment = selectDriverCarrierAssignment(state);
    if (assignment?.firstSeenAt !== 0) return dispatch(navigateToAssignmentsPage());
    dispatch(navigateToAssignmentsNotificationPage());
    dispatch(
      driverViewedCarrierAssignment({ uuid: assignment.uuid, now: selectGlobalNowMsWithSecondsPrecision(state) }),
    );
  },
);

/** The wizard starts once a sign-in; after a restart it goes on where it stood. */
function findSigninWizardStep(state: RootState): Dispatchable | undefined {
  const wizardType = DriverWizardTypes.driverSigninWizard;
  if (!selectDriverHasWizards(state) || !selectDriverWizards(state)?.[wizardType]) return undefined;
  const { home } = KorvaneDriverPaths;
  if (!selectDriverHasShownSigninWizard(state)) return driverStartWizard({ wizardType, exitDestination: home });
  const isUnderWay = selectDriverCurrentWizardName(state) === wizardType && selectDriverCurrentWizardNode(state);
  return isUnderWay ? driverResumeWizard(home) : undefined;
}

/** Reasons that the backend, or the phone itself, has stated. Any other may be no more than a missing network. */
const reasonsWithoutDoubt: readonly DriverAuthCancelReason[] = [
  DriverAuthCancelReason.unauthorized,
  DriverAuthCancelReason.noCookie,
];

/** `cancelled` is the slice as it stood when the sign-in failed. */
export function driverCancelSigninCommand({ reason, domain, errorString }: AuthFailure, cancelled: DriverAuthState) {
  return makeCommand('driverCancelSigninCommand', async (getState, dispatch) => {
    // The data of a driver who had been accepted have begun to arrive, and the next driver would start on them.
    if (cancelled.driverId !== null) {
      dispatch(globalUnregisterPushNotificationsForAllOrgPrincipals());
      dispatch(globalResetStateOnSignout({ wasImpersonation: Boolean(cancelled.isImpersonationMode) }));
    }
    // The driver's organization is in another region. What he has typed stays, and his next press signs him in there.
    if (reason === DriverAuthCancelReason.unprocessableEntity) return dispatch(globalChangeDomain(getDomain(domain)));

    dispatch(globalChangeCell(DEFAULT_CELL));
    const state = getState();
    const toldReason =
      reasonsWithoutDoubt.includes(reason) || selectGlobalNetInfoIsInternetReachable(state)
        ? reason
        : DriverAuthCancelReason.network;
    showAlertForCancelReason(toldReason, cancelled.status, selectDriverLanguage(state), errorString);
    if (reason === DriverAuthCancelReason.timeout) dispatch(globalResetWebsocketConnection());
  });
}
