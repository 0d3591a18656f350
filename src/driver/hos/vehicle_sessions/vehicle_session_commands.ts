/**
 * Commands that send the driver's sign-ins to vehicles and his sign-outs. The slice holds the changes already when
 * these run.
 */

import { driverExecuteNextAuthTask } from '#accounts/driver_auth_actions.ts';
import {
  selectDriverAuthState,
  selectDriverDutyStatusesAfterSignout,
  selectDriverOrgId,
} from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import {
  selectDriverAllDriverIds,
  selectDriverCurrentDriver,
  selectDriverCurrentDriverId,
  selectDriverCurrentDrivers,
} from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { selectInternalCurrentPrincipal } from '#connection/mutations/principal_selectors.ts';
import { globalEnqueuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action, Dispatch } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { tick } from '#core/time/waits.ts';
import { dutyStatusIdToBackendProtoId } from '#design_system/duty_status/duty_status_entries.ts';
import { deviceRandom } from '#device/system/random.ts';
import { selectDriverCurrentAppId } from '#driver/auth/driver_current_app_selectors.ts';
import { driverSignoutFlowSignOutOfVehicle } from '#driver/auth/sign_out_actions.ts';
import type { DriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { selectDriverIdsAtWorkElsewhere } from '#driver/hos/vehicle_sessions/phone_vehicle_selectors.ts';
import type {
  DriverSessionChange,
  DriverSignIn,
  PassengerSignIn,
  SteeringWheelChange,
} from '#driver/hos/vehicle_sessions/session_change_types.ts';
import { driverHosPassengerSigninVehicle } from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { enqueueHosMutation } from '#driver/hos_state/driver_hos_eld_actions.ts';
import {
  selectDriverCurrentVehicleAssignments,
  selectDriverCurrentVehicleId,
  selectDriverHosCurrentPassengerDriverIds,
  selectDriverHosVehicleAssignments,
  selectDriverSteeringWheelDriverId,
  selectDriverSteeringWheelDriverVehicleAssignments,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { getDriverCurrentDriverVehicleAssignment } from '#driver/hos_state/vehicle_assignments.ts';
import type {
  LeaveVehiclePayload,
  SignInToVehiclePayload,
  SignOutOfVehiclePayload,
} from '#driver/vehicles/driver_vehicles_actions.ts';
import { driverSignInToVehicle, driverSignOutOfVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import {
  selectDriverPendingVehicleMutexAssignment,
  selectDriverVehicles,
} from '#driver/vehicles/driver_vehicles_selectors.ts';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import { driverSetSelectedVehicle } from '#driver/vehicles/vehicle_selection_actions.ts';
import { selectDriverPendingSelectedVehicle } from '#driver/vehicles/vehicle_selection_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectDriverHasBackendSignoutFromVehicleOffDuty } from '#frame/feature_flags/driver_features_selectors.ts';
import { globalToggleOff, globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { toDutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

export const driverSignDriverAndPassengersIntoVehicleCommand = makeCommand(
  'driverSignDriverAndPassengersIntoVehicleCommand',
  async (getState, dispatch) => {
    const state = getState();
    const vehicle = selectDriverPendingSelectedVehicle(state);
    const driver = findDriverOfTeam(state, vehicle?.id) ?? selectDriverCurrentDriver(state);
    const orgId = driver?.organization?.id ?? selectDriverOrgId(state);
    if (!driver || !vehicle || !orgId) return;
    // In whole seconds like every other change, or the sign-in's log would cover a status chosen in the same second.
    const session = {
      vehicleId: vehicle.id,
      orgId,
      timeMs: selectGlobalNowMsWithSecondsPrecision(state),
    };
    const passengerIds = new Set([
      ...selectDriverHosCurrentPassengerDriverIds(state),
      ...listThoseWhoLostVehicleWith(driver.id, state),
    ]);
    // A driver who has lost the wheel to another team is in no vehicle, and picks the one that his co-driver has gone
    // on with.
    passengerIds.add(selectDriverCurrentDriverId(state) ?? driver.id);
    passengerIds.delete(driver.id);

    signTeamIntoVehicle(
      dispatch,
      {
        ...session,
        driverId: driver.id,
        forceSignOutSessionUuid: selectDriverPendingVehicleMutexAssignment(state)?.sessionUuid,
        reason: 'SignInDriversAndPassengersIntoVehicle',
      },
      passengerIds,
    );
  },
);

/** The driver signs in first: his passengers get in beside him. */
export function signTeamIntoVehicle(
  dispatch: Dispatch,
  signIn: Omit<SignInToVehiclePayload, 'sessionUuid'>,
  passengerIds: Iterable<number>,
): void {
  const { uuid } = deviceRandom.current;
  const { vehicleId, orgId, timeMs } = signIn;
  dispatch(driverSignInToVehicle({ ...signIn, sessionUuid: uuid() }));
  for (const driverId of passengerIds) {
    dispatch(driverHosPassengerSigninVehicle({ vehicleId, orgId, timeMs, driverId, sessionUUID: uuid() }));
  }
}

/**
 * The driver of this phone who is at the wheel of the picked vehicle stays there, or else the one at the wheel of the
 * vehicle of whoever picks. A driver of any other vehicle has left the team, and goes on with his own phone.
 */
function findDriverOfTeam(state: RootState, pickedId: number | undefined): DriverCurrentDriver | undefined {
  const assignments = selectDriverHosVehicleAssignments(state);
  const findDriverOf = (vehicleId: number | undefined) =>
    selectDriverCurrentDrivers(state).find(
      ({ id }) => vehicleId && getDriverCurrentDriverVehicleAssignment(assignments[id])?.vehicleId === vehicleId,
    );
  return findDriverOf(pickedId) ?? findDriverOf(selectDriverCurrentVehicleId(state));
}

/**
 * The drivers who have lost their vehicle together: somebody else has taken it from the whole team, which goes on
 * together in the next one.
 */
function listThoseWhoLostVehicleWith(driverId: number, state: RootState): readonly number[] {
  const assignments = selectDriverHosVehicleAssignments(state);
  const lost = assignments[driverId]?.at(-1);
  if (!lost?.endMs) return [];
  return selectDriverAllDriverIds(state).filter((id) => {
    const last = assignments[id]?.at(-1);
    return last?.vehicleId === lost.vehicleId && last.endMs === lost.endMs;
  });
}

export function driverCreateSignInToVehicleMutationCommand(action: Action<DriverSignIn>): Command {
  return makeCommand('driverCreateSignInToVehicleMutationCommand', async (getState, dispatch) => {
    const variables = {
      ...sessionVariables(getState(), action.payload),
      forceSignOutSessionUUID: action.payload.forceSignOutSessionUuid,
    };
    dispatch(enqueueHosMutation(action, { mutation: 'BrixDriverSignInToVehicle', variables }));
  });
}

export function driverSetSelectedVehicleCommand(vehicleId: number): Command {
  return makeCommand('driverSetSelectedVehicleCommand', async (getState, dispatch) => {
    dispatch(driverSetSelectedVehicle(findListedVehicle(getState(), vehicleId)));
    dispatch(globalToggleOn('shouldShowUnassignedDrivingTimeAlert'));
    dispatch(globalToggleOff('hasShownEngineDisconnectedPrompt'));
  });
}

export function findListedVehicle(state: RootState, vehicleId: number): DriverVehicle | undefined {
  return selectDriverVehicles(state)?.find((vehicle) => vehicle?.id === vehicleId);
}

export function driverPassengerSignInToVehicleCommand(action: Action<PassengerSignIn>): Command {
  return makeCommand('driverPassengerSignInToVehicleCommand', async (getState, dispatch) => {
    const state = getState();
    const { driverId } = action.payload;
    const uuid = deviceRandom.current.uuid();
    // While a co-driver signs in, the phone still shows the driver whom he joins. That driver's session may just have
    // ended, and the co-driver's seat would wait until he is back: so the change goes out in the co-driver's own
    // session.
    const isJoining = selectDriverAuthState(state) === DriverAuthStatus.signingInPassenger;
    const ownPrincipal = { ...selectInternalCurrentPrincipal(state), driverId };
    dispatch(
      globalEnqueuePendingAction({
        uuid,
        queueId: QueueId.driverHosEld,
        triggeringSourceAction: action,
        mutation: { uuid, mutation: 'BrixDriverSignInPassengerToVehicle', variables: { ...action.payload } },
        ...(isJoining && { cookieMetadata: { principal: ownPrincipal } }),
      }),
    );
  });
}

export function driverChangeSteeringWheelDriverCommand(action: Action<SteeringWheelChange>): Command {
  return makeCommand('driverChangeSteeringWheelDriverCommand', async (_getState, dispatch) => {
    await tick();
    dispatch(
      enqueueHosMutation(action, { mutation: 'BrixDriverChangeSteeringWheelDriver', variables: { ...action.payload } }),
    );
  });
}

export function driverLeaveVehicleCommand(action: Action<LeaveVehiclePayload>): Command {
  return makeCommand('driverHosEldReducer.driverLeaveVehicle', async (_getState, dispatch) => {
    // The backend knows itself where the vehicle is.
    const { place: _place, ...leaving } = action.payload;
    const variables = { ...leaving, sessionUUID: leaving.sessionUuid };
    dispatch(globalPopNavigation());
    // The driver had no session to leave. The backend would refuse that for ever, and hold up the queue.
    if (!variables.sessionUUID) return;
    dispatch(enqueueHosMutation(action, { mutation: 'BrixDriverLeaveVehicle', variables }));
  });
}

/**
 * A task of the sign-out from the app. It ends with the outcome of the mutation, or at once where there is none to
 * send.
 */
export const driverSignoutFlowSignOutOfVehicleCommand = makeCommand(
  'driverHosEldReducer.driverSignoutFlowSignOutOfVehicle',
  async (getState, dispatch) => {
    const state = getState();
    const signsOutTeam = selectDriverHasBackendSignoutFromVehicleOffDuty(state);
    const driverId = signsOutTeam ? selectDriverSteeringWheelDriverId(state) : selectDriverCurrentDriverId(state);
    const session = (
      signsOutTeam
        ? selectDriverSteeringWheelDriverVehicleAssignments(state)
        : selectDriverCurrentVehicleAssignments(state)
    ).at(-1);
    const orgId = selectDriverOrgId(state);
    const isOver = !session || session.endMs || selectDriverIdsAtWorkElsewhere(state).includes(session.driverId);
    if (isOver || !orgId || !driverId) {
      dispatch(driverExecuteNextAuthTask(driverSignoutFlowSignOutOfVehicle.acType));
      return;
    }
    const chosen = selectDriverDutyStatusesAfterSignout(state);
    const dutyStatusChanges = (signsOutTeam ? selectDriverAllDriverIds(state) : []).map((id) => ({
      driverId: id,
      dutyStatus: dutyStatusIdToBackendProtoId(toDutyStatusId(chosen[id]?.Id)),
    }));
    dispatch(
      driverSignOutOfVehicle({
        // The session's own vehicle: the viewed driver may have left it, while the one at the wheel has not.
        vehicleId: session.vehicleId,
        orgId,
        driverId,
        timeMs: selectGlobalNowMsWithSecondsPrecision(state),
        sessionUuid: session.sessionUuid,
        dutyStatusChanges,
      }),
    );
  },
);

export function driverSignOutOfVehicleCommand(action: Action<SignOutOfVehiclePayload>, uuid: string): Command {
  return makeCommand('driverSignOutOfVehicleCommand', async (getState, dispatch) => {
    const variables = {
      ...sessionVariables(getState(), action.payload),
      dutyStatusChanges: action.payload.dutyStatusChanges,
    };
    dispatch(enqueueHosMutation(action, { mutation: 'BrixDriverSignOutFromVehicle', variables }, uuid));
  });
}

function sessionVariables(state: RootState, { vehicleId, orgId, driverId, timeMs, sessionUuid }: DriverSessionChange) {
  return {
    vehicleId,
    orgId,
    driverId,
    timeMs,
    sessionUUID: sessionUuid,
    mobileAppId: selectDriverCurrentAppId(state) ?? 0,
  };
}
