/** A command here that lacks what it needs does nothing. The task's time limit then cancels the co-driver's sign-in. */

import { driverExecuteNextAuthTask } from '#accounts/driver_auth_actions.ts';
import { selectDriverAuthId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import type { DriverAuthCancelReason } from '#accounts/driver_auth_types.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { globalEnqueuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action, GetState } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { deviceRandom } from '#device/system/random.ts';
import { mutations, queries } from '#documents/operations.ts';
import { showAlertForCancelReason } from '#driver/auth_flows/auth_alert_commands.ts';
import { driverPassengerSigninVehicle } from '#driver/current_drivers/co_driver_actions.ts';
import { driverHosPassengerSigninVehicle } from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import {
  selectDriverCurrentVehicleId,
  selectDriverHosVehicleAssignments,
  selectDriverSteeringWheelDriver,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import {
  getDriverCurrentVehicleIdFromAssignments,
  getDriverVehicleAssignmentsByDriverId,
} from '#driver/hos_state/vehicle_assignments.ts';
import { selectDriverSyncTrailerSelectionVariables } from '#driver/trailers/trailer_sync_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { makeClosePageCommand } from '#navigation/navigation_commands.ts';

/**
 * Where nobody on the phone is at the wheel, the joining driver may be the one who drives, back after her session had
 * ended. Her hours arrive within seconds.
 */
async function untilSeatsAreKnown(getState: GetState): Promise<void> {
  const isKnown = (state: RootState) =>
    selectDriverSteeringWheelDriver(state) !== undefined ||
    !selectDriverCurrentVehicleId(state) ||
    selectDriverHosVehicleAssignments(state)[selectDriverAuthId(state) ?? 0] !== undefined;
  for (let seconds = 0; seconds < 8 && !isKnown(getState()); seconds += 1) await timeout(MILLISECONDS_IN_SECOND);
}

export const driverPassengerSigninVehicleCommand = makeCommand(
  'driverPassengerSigninVehicleCommand',
  async (getState, dispatch) => {
    await untilSeatsAreKnown(getState);
    const state = getState();
    const orgId = selectDriverOrgId(state);
    const driverId = selectDriverAuthId(state);
    if (orgId === null || driverId === null) return;
    const vehicleId = selectDriverCurrentVehicleId(state);
    const seats = getDriverVehicleAssignmentsByDriverId(selectDriverHosVehicleAssignments(state), driverId);
    // A driver who types his own name keeps his seat: as a passenger he would leave nobody at the wheel.
    const isInVehicle = getDriverCurrentVehicleIdFromAssignments(seats) === vehicleId;
    // In a team without a vehicle, the co-driver gets in later, by picking the same vehicle as the other. The backend
    // would refuse a change that names none, which would hold up every change of the logs behind it.
    if (vehicleId && !isInVehicle) {
      const timeMs = selectGlobalNowMsWithSecondsPrecision(state);
      dispatch(
        driverHosPassengerSigninVehicle({
          orgId,
          driverId,
          vehicleId,
          timeMs,
          sessionUUID: deviceRandom.current.uuid(),
        }),
      );
    }
    dispatch(driverExecuteNextAuthTask(driverPassengerSigninVehicle.acType));
  },
);

export function driverPassengerSigninTrailersCommand(task: Action) {
  return makeCommand('driverPassengerSigninTrailersCommand', async (getState, dispatch) => {
    const variables = selectDriverSyncTrailerSelectionVariables(getState());
    if (!variables) return;
    const uuid = deviceRandom.current.uuid();
    dispatch(
      globalEnqueuePendingAction({
        uuid,
        queueId: QueueId.driverTrailers,
        triggeringSourceAction: task,
        mutation: {
          uuid,
          mutation: mutations.BrixDriverSyncTrailerSelections.name,
          variables,
          resubscribeToQueries: [queries.BrixDriverTrailers.name],
        },
      }),
    );
    dispatch(driverExecuteNextAuthTask(task.type));
  });
}

export function driverAuthCancelPassengerSigninCommand(reason: DriverAuthCancelReason) {
  return makeCommand('driverAuthCancelPassengerSigninCommand', async (getState, dispatch) => {
    showAlertForCancelReason(reason, DriverAuthStatus.signingInPassenger, selectDriverLanguage(getState()));
    // The identity provider's last page promises that the app opens, and starts no second sign-in.
    await makeClosePageCommand(KorvaneDriverPaths.signinWebview)(getState, dispatch);
  });
}
