import { driverExecuteNextAuthTask } from '#accounts/driver_auth_actions.ts';
import {
  selectDriverDutyStatusesAfterSignout,
  selectDriverIsImpersonationMode,
  selectDriverStateToResetToOnSignoutNetworkFailure,
} from '#accounts/driver_auth_selectors.ts';
import { DriverAuthCancelReason } from '#accounts/driver_auth_types.ts';
import { selectDriverAllDriverIds } from '#accounts/driver_current_drivers_selectors.ts';
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { baseHeaders } from '#connection/session/connection_commands.ts';
import {
  selectGlobalCsrfToken,
  selectGlobalCurrentHttpsUrl,
  selectGlobalGraphqlToken,
} from '#connection/session/connection_selectors.ts';
import { wireHeaders, wirePaths } from '#connection/wire_types.ts';
import { App } from '#core/build/app_identity.ts';
import type { Action, Dispatch } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { globalError } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { scheduledNotifications } from '#device/notifications/scheduled_notifications.ts';
import { AuthError } from '#driver/auth/auth_error.ts';
import { clearCookieJars } from '#driver/auth/cookie_jar_commands.ts';
import { selectDriverCurrentAppId } from '#driver/auth/driver_current_app_selectors.ts';
import { driverCancelSignoutFlow, driverSignoutFlowCallSignoutEndpoint } from '#driver/auth/sign_out_actions.ts';
import { callDriverAuthEndpointWithTimeout } from '#driver/auth_flows/auth_time_limit_commands.ts';
import { selectLogOfPresentStatus } from '#driver/auth_flows/sign_out/present_status_selectors.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import { makeSetDutyStatusVariables } from '#driver/hos/duty_status_change/new_log_selectors.ts';
import type { OwnedHosLog } from '#driver/hos/logs/hos_log_types.ts';
import { selectDriverVehicleIdOfPhone } from '#driver/hos/vehicle_sessions/phone_vehicle_selectors.ts';
import { enqueueHosMutation } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { selectDriverOrgHasHosEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverHasBackendSignoutFromVehicleOffDuty } from '#frame/feature_flags/driver_features_selectors.ts';
import { globalForcePersistCommand } from '#frame/persistence/persistence_commands.ts';
import { toDutyStatusId } from '#hos_rules/duty_status_constants.ts';

/** The reminders are those of the driver who leaves. */
export const driverCancelLocalNotificationsCommand = makeCommand('driverCancelLocalNotificationsCommand', async () =>
  scheduledNotifications.current.cancelAll(),
);

const SAVE_PATIENCE_MS = 2 * MILLISECONDS_IN_SECOND;
const TASK = driverSignoutFlowCallSignoutEndpoint.acType;

/** Any answer counts as done. Without one the driver chooses between signing out anyway and trying later. */
export const driverSignoutFlowCallSignoutEndpointCommand = makeCommand(
  'driverSignoutFlowCallSignoutEndpointCommand',
  async (getState, dispatch) => {
    const state = getState();
    const goOn = () => dispatch(driverExecuteNextAuthTask(TASK));
    const cancel = (reason: DriverAuthCancelReason) => dispatch(driverCancelSignoutFlow(new AuthError({ reason })));
    // The backend hasn't taken its cookie back, and the next driver would join the session.
    const goOnWithCookie = () =>
      clearCookieJars()
        .catch((error: unknown) => dispatch(globalError(error)))
        .then(goOn);
    const goOnWithoutBackend = () => {
      queueStatusesAfterSignout(state, getState(), dispatch);
      return goOnWithCookie();
    };

    const baseUrl = selectGlobalCurrentHttpsUrl(state);
    const csrfToken = selectGlobalCsrfToken(state);
    if (!baseUrl) return cancel(DriverAuthCancelReason.noBaseUrl);
    // Where the other token is missing too, the driver's session has ended before: there is nothing to tell the
    // backend.
    if (!csrfToken) {
      return selectGlobalGraphqlToken(state) ? cancel(DriverAuthCancelReason.noCsrfToken) : goOnWithoutBackend();
    }
    // From this task on a restart comes back signed out. The disk has to say so before the backend ends the session, or an
    // app that dies now would come back signed in without one. A disk that doesn't answer must not keep the driver here.
    await Promise.race([globalForcePersistCommand(getState, dispatch), timeout(SAVE_PATIENCE_MS)]);
    const response = await callDriverAuthEndpointWithTimeout({
      fetchInput: `${baseUrl}${wirePaths.driverSignOut}?${makeSignoutQuery(state)}`,
      fetchInit: {
        headers: { ...baseHeaders, [wireHeaders.client]: App.Driver, [wireHeaders.csrf]: csrfToken },
        credentials: 'include',
      },
      currentTask: TASK,
      dispatch,
      // Why there is no answer makes no difference to the question that follows.
    }).catch(() => undefined);

    // If the driver's session had ended, the backend has answered a stranger: the statuses are still to be told.
    const isHeard = response?.ok && selectGlobalGraphqlToken(state);
    if (response) return isHeard ? goOn() : goOnWithoutBackend();
    const hasHos = Boolean(selectDriverOrgHasHosEnabled(state));
    // The statuses are queued before the driver is asked: an app that ends meanwhile comes back signed out.
    const takeBack = queueStatusesAfterSignout(state, getState(), dispatch);
    const tryLater = () => {
      takeBack();
      cancel(DriverAuthCancelReason.network);
    };
    dispatch(makeSignoutFailedAlert(hasHos, goOnWithCookie, tryLater));
  },
);

/**
 * Queues the statuses that the request would have told. They wait for the network like any other change. The returned
 * function puts everybody back into the status that he had `before` the request, which may have arrived although its
 * answer was lost.
 */
function queueStatusesAfterSignout(before: RootState, state: RootState, dispatch: Dispatch): () => void {
  const {
    vehicleRollback,
    passengerRollbacks = [],
    offDutyDriverId,
  } = selectDriverStateToResetToOnSignoutNetworkFailure(state) ?? {};
  // The sign-out from the vehicle may have told the statuses already. Support staff change nobody's status.
  const isTold = selectDriverHasBackendSignoutFromVehicleOffDuty(state) && vehicleRollback;
  if (isTold || selectDriverIsImpersonationMode(state)) return () => undefined;
  const chosen = selectDriverDutyStatusesAfterSignout(state);
  const seats = [...(vehicleRollback ? [vehicleRollback] : []), ...passengerRollbacks];
  const changes = selectDriverAllDriverIds(state).flatMap((driverId) => {
    const current = selectLogOfPresentStatus(state, driverId);
    // A driver who pressed "Go Off Duty & Sign Out" has already recorded that status himself.
    if (!current || driverId === offDutyDriverId) return [];
    const { dutyStatus: heldStatus, annotation } = selectLogOfPresentStatus(before, driverId) ?? current;
    const dutyStatus = toDutyStatusId(chosen[driverId]?.Id);
    const seat = seats.find((one) => one.driverId === driverId);
    // Out of reach of its gateway the phone can't know what the vehicle has recorded.
    const isHeard = current.dutyStatus === dutyStatus && !seat;
    if (isHeard && heldStatus === dutyStatus) return [];
    // The vehicle that the driver has just left tells the backend where he was.
    const held = { ...current, dutyStatus: heldStatus, annotation, vehicleId: (seat ?? current).vehicleId };
    // The same status goes on with its remark: another one would undo the certification of the driver's day.
    const log = heldStatus === dutyStatus ? held : { ...held, dutyStatus, annotation: undefined };
    return { held, log, isHeard };
  });
  const queue = (log: OwnedHosLog, former: OwnedHosLog) => {
    const variables = makeSetDutyStatusVariables(log, former.dutyStatus, selectDriverCurrentAppId(state));
    dispatch(
      enqueueHosMutation(driverSetCurrentDutyStatus(log), { mutation: 'BrixDriverHosSetCurrentDutyStatus', variables }),
    );
  };
  for (const { held, log, isHeard } of changes) if (!isHeard) queue(log, held);
  return () => {
    for (const { held, log } of changes) queue(held, log);
  };
}

/** Such as "dutyStatus=11:4,22:1&vehicleId=7". A driver who hasn't chosen to stay in his status goes off duty. */
function makeSignoutQuery(state: RootState): string {
  const chosen = selectDriverDutyStatusesAfterSignout(state);
  const statuses = selectDriverAllDriverIds(state).map(
    (driverId) => `${driverId}:${(chosen[driverId] ?? DutyStatuses.OffDuty).backendProtoEnum}`,
  );
  return `dutyStatus=${statuses.join(',')}&vehicleId=${selectDriverVehicleIdOfPhone(state)}`;
}

function makeSignoutFailedAlert(hasHos: boolean, signOutAnyway: () => void, tryLater: () => void): Action {
  return globalEnqueueBigButtonBlockingAlert({
    passesLockAs: 'signOut',
    dismissOnPressMask: false,
    title: { id: 'auth-error-signoutFailed' },
    subtitle: { id: hasHos ? 'auth-error-unableToUploadLogs' : 'auth-label-signingOutWarning' },
    buttons: [
      {
        label: { id: hasHos ? 'auth-prompt-signOutLogsMayBeIncorrect' : 'auth-prompt-signOutWithoutChanges' },
        color: 'danger',
        testID: 'auth-network-error-signout-anyway',
        accessibilityLabel: 'commands_signOutNoWifi_button',
        onPress: signOutAnyway,
      },
      {
        label: { id: 'reusable-prompt-cancelTryAgainLater' },
        color: 'default',
        testID: 'auth-network-error-cancel',
        accessibilityLabel: 'commands_cancelNoWifi_button',
        onPress: tryLater,
      },
    ],
  });
}
