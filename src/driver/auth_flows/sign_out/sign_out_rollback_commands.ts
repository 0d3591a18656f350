/** Before the sign-out takes anything away it records what it would take to put the driver back. */

import {
  selectDriverDutyStatusesAfterSignout,
  selectDriverIsImpersonationMode,
} from '#accounts/driver_auth_selectors.ts';
import { DriverAuthCancelReason } from '#accounts/driver_auth_types.ts';
import {
  selectDriverAllDriverIds,
  selectDriverCurrentDriverId,
  selectDriverLanguage,
} from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { now } from '#core/time/synced_clock.ts';
import { notEmpty, truthyGuard } from '#core/values/lists.ts';
import { deviceRandom } from '#device/system/random.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { selectDriverCurrentAppId } from '#driver/auth/driver_current_app_selectors.ts';
import { driverAuthSetStateToResetToOnSignoutNetworkFailure } from '#driver/auth/sign_out_actions.ts';
import { showAlertForUnexpectedSignoutError } from '#driver/auth_flows/auth_alert_commands.ts';
import { selectLogOfPresentStatus } from '#driver/auth_flows/sign_out/present_status_selectors.ts';
import type { SignoutRollback } from '#driver/auth_flows/sign_out/sign_out_types.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import { selectDriverHosDutyStatusChangeComponentIsOffDutySignOutFlow } from '#driver/hos/duty_status_change/duty_status_change_selectors.ts';
import { makeSetDutyStatusVariables } from '#driver/hos/duty_status_change/new_log_selectors.ts';
import { selectDriverIdsAtWorkElsewhere } from '#driver/hos/vehicle_sessions/phone_vehicle_selectors.ts';
import { driverHosPassengerSigninVehicle } from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { enqueueHosMutation } from '#driver/hos_state/driver_hos_eld_actions.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import {
  selectDriverHosCurrentSteeringWheelDriverId,
  selectDriverHosVehicleAssignments,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { getDriverVehicleAssignmentsByDriverId } from '#driver/hos_state/vehicle_assignments.ts';
import { driverSyncTrailerSelectionsForRollback } from '#driver/trailers/driver_trailers_actions.ts';
import { selectDriverSignedInTrailers } from '#driver/trailers/driver_trailers_selectors.ts';
import { selectTrailerSyncVariablesFor } from '#driver/trailers/trailer_sync_selectors.ts';
import { driverSignInToVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { selectDriverHasBackendSignoutFromVehicleOffDuty } from '#frame/feature_flags/driver_features_selectors.ts';
import { globalToggleOff } from '#frame/toggles/toggles_actions.ts';
import { OFF_DUTY_ID, toDutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { driverConfigurePushNotifications } from '#platform/push_notifications/push_notifications_actions.ts';
import { selectGlobalHasPushRegistrations } from '#platform/push_notifications/push_notifications_selectors.ts';

/** Each of these toggles limits a prompt to once a sign-in. */
const togglesOfOneSignIn = [
  'hasShownReviewAndCertifyPromptOnSignIn',
  'hasShownClockDriftPromptOnSignIn',
  'hasCheckedConfigurationOnSignIn',
  // Left on by a question that was tapped away, this toggle would silence the next driver's question.
  'isShowingCanadaCycleChangePrompt',
] as const;

export const driverSignoutFlowSetGoodStateCommand = makeCommand(
  'driverSignoutFlowSetGoodStateCommand',
  async (getState, dispatch) => {
    for (const toggle of togglesOfOneSignIn) dispatch(globalToggleOff(toggle));
    const state = getState();
    const pushTokenRollback = selectGlobalHasPushRegistrations(state);
    dispatch(
      driverAuthSetStateToResetToOnSignoutNetworkFailure(
        // The sign-out of support staff takes nothing away from the driver as whom they signed in.
        selectDriverIsImpersonationMode(state)
          ? { pushTokenRollback }
          : {
              ...makeVehicleRollbacks(state),
              offDutyDriverId: findWhoWentOffDuty(state),
              dutyStatusRollbacks: makeDutyStatusRollbacks(state),
              trailerRollback: makeTrailerRollback(state),
              pushTokenRollback,
            },
      ),
    );
  },
);

/** The driver who pressed "Go Off Duty & Sign Out" has recorded his status already, unless he has driven since. */
function findWhoWentOffDuty(state: RootState): number | undefined {
  const hasGone =
    selectDriverHosDutyStatusChangeComponentIsOffDutySignOutFlow(state) &&
    selectDriverHosCurrentDutyStatusId(state) === OFF_DUTY_ID;
  return hasGone ? selectDriverCurrentDriverId(state) : undefined;
}

/**
 * The backend takes the whole team out of the vehicle. After a failed sign-out each driver goes back to his own seat,
 * whichever of them the phone shows.
 */
function makeVehicleRollbacks(state: RootState): Pick<SignoutRollback, 'vehicleRollback' | 'passengerRollbacks'> {
  const assignments = selectDriverHosVehicleAssignments(state);
  const elsewhere = selectDriverIdsAtWorkElsewhere(state);
  const open = selectDriverAllDriverIds(state)
    .filter((driverId) => !elsewhere.includes(driverId))
    .flatMap((driverId) => getDriverVehicleAssignmentsByDriverId(assignments, driverId)?.at(-1) ?? [])
    .filter(({ endMs }) => !endMs);
  const timeMs = now();
  const seatOf = ({ vehicleId, orgId, driverId }: VehicleAssignment) => ({ vehicleId, orgId, driverId, timeMs });
  const atTheWheel = open.find(({ driverId }) => driverId === selectDriverHosCurrentSteeringWheelDriverId(state));
  return {
    vehicleRollback: atTheWheel && {
      ...seatOf(atTheWheel),
      sessionUuid: deviceRandom.current.uuid(),
      reason: 'Reset on Signout Failure',
    },
    passengerRollbacks: notEmpty(
      open
        .filter(({ isPassenger }) => isPassenger)
        .map((assignment) => ({ ...seatOf(assignment), sessionUUID: deviceRandom.current.uuid() })),
    ),
  };
}

/** With the vehicle's sign-out the backend changes the status of everybody who hasn't chosen to stay in his. */
function makeDutyStatusRollbacks(state: RootState): SignoutRollback['dutyStatusRollbacks'] {
  if (!selectDriverHasBackendSignoutFromVehicleOffDuty(state)) return undefined;
  const chosen = selectDriverDutyStatusesAfterSignout(state);
  const logs = selectDriverAllDriverIds(state).map((driverId) => {
    const log = selectLogOfPresentStatus(state, driverId);
    const isKept = log?.dutyStatus === toDutyStatusId(chosen[driverId]?.Id);
    return log && !isKept && log;
  });
  return notEmpty(logs.filter(truthyGuard));
}

function makeTrailerRollback(state: RootState): SignoutRollback['trailerRollback'] {
  const trailers = selectDriverSignedInTrailers(state);
  const variables = selectTrailerSyncVariablesFor(state, trailers, EMPTY_ARRAY);
  if (!variables || trailers.length === 0) return undefined;
  return { visuallySelectedTrailerIds: trailers.map(({ trailer }) => trailer.id), variables };
}

/** `cancelled` is the slice as it stood when the sign-out failed. */
export function driverRollBackSignoutCommand(reason: DriverAuthCancelReason, cancelled: DriverAuthState) {
  return makeCommand('driverRollBackSignoutCommand', async (getState, dispatch) => {
    // A driver without a network has been told so already, and has chosen to try later.
    if (reason !== DriverAuthCancelReason.network) showAlertForUnexpectedSignoutError(selectDriverLanguage(getState()));
    for (const action of restoreDutyStatuses(getState(), cancelled)) dispatch(action);
    for (const action of createActionsToRollback(cancelled)) dispatch(action);
  });
}

/**
 * The statuses are restored from the instant at which the drivers left the vehicle, so that nothing of the other status
 * is left in their logs.
 */
function restoreDutyStatuses(state: RootState, cancelled: DriverAuthState): readonly Dispatchable[] {
  const { dutyStatusesAfterSignout: chosen, stateToResetToOnSignoutNetworkFailure: rollback } = cancelled;
  const { vehicleRollback, dutyStatusRollbacks = EMPTY_ARRAY } = rollback ?? {};
  const assignments = selectDriverHosVehicleAssignments(state);
  const leftAtMs =
    vehicleRollback && getDriverVehicleAssignmentsByDriverId(assignments, vehicleRollback.driverId)?.at(-1)?.endMs;
  if (!leftAtMs) return EMPTY_ARRAY;
  return dutyStatusRollbacks.map((held) => {
    const log = { ...held, logAtMs: leftAtMs };
    const variables = makeSetDutyStatusVariables(
      log,
      toDutyStatusId(chosen[log.driverId]?.Id),
      selectDriverCurrentAppId(state),
    );
    return enqueueHosMutation(driverSetCurrentDutyStatus(log), {
      mutation: 'BrixDriverHosSetCurrentDutyStatus',
      variables,
    });
  });
}

function createActionsToRollback({ stateToResetToOnSignoutNetworkFailure: rollback }: DriverAuthState): Dispatchable[] {
  const actions: Dispatchable[] = [];
  if (rollback?.vehicleRollback) actions.push(driverSignInToVehicle(rollback.vehicleRollback));
  for (const seat of rollback?.passengerRollbacks ?? []) actions.push(driverHosPassengerSigninVehicle(seat));
  if (rollback?.trailerRollback) actions.push(driverSyncTrailerSelectionsForRollback(rollback.trailerRollback));
  if (rollback?.pushTokenRollback) actions.push(driverConfigurePushNotifications({ isRollback: true }));
  return actions;
}
