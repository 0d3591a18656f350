import {
  selectDriverAuthState,
  selectDriverHasLandedOnPageAfterSignIn,
  selectDriverIsImpersonationMode,
  selectDriverOrgId,
} from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import {
  selectDriverAllDriverIds,
  selectDriverCurrentDriverHasPermanentVehicleAssignment,
  selectDriverCurrentDriverId,
} from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import type { Dispatch } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { now } from '#core/time/synced_clock.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { driverHosRunOfflineAutoDutyAfterStateDownload } from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_actions.ts';
import { signTeamIntoVehicle } from '#driver/hos/vehicle_sessions/vehicle_session_commands.ts';
import {
  selectDriverCurrentVehicleAssignments,
  selectDriverCurrentVehicleId,
  selectDriverHosCurrentPassengerDriverIds,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { driverLegacyPinAppToVehicle } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_actions.ts';
import {
  selectDriverAppOrDriverHasPinnedVehicle,
  selectDriverAppOrDriverPinnedVehicleId,
} from '#driver/pinned_vehicle/driver_app_pinned_vehicle_selectors.ts';
import { showOnFreeScreen } from '#driver/routes/free_screen_commands.ts';
import { makeMutexWarningPath } from '#driver/vehicles/mutex_types.ts';
import { readVehicles } from '#driver/vehicles/vehicle_records.ts';
import { driverSetPendingVehicle } from '#driver/vehicles/vehicle_selection_actions.ts';
import { selectDriverLeftToSessionUuid } from '#driver/vehicles/vehicle_selection_selectors.ts';
import { futureAction } from '#frame/future_actions/future_actions_commands.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { getItem, removeItem } from '#frame/persistence/device_storage_commands.ts';
import { isFiniteNumber } from '#frame/persistence/restored_values.ts';
import { DRIVING_ID, OFF_DUTY_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';

/** Where older versions kept the pin, as the JSON text of the id. */
const LEGACY_PIN_KEY = 'PinnedVehicleId';

const conflictPage = makeMutexWarningPath('pinnedVehicle');

/** Runs with every download of the current drivers, so several runs may wait for the backend at once. */
export const driverSignInDriverToPinnedVehicleCommand = makeCommand(
  'driverSignInDriverToPinnedVehicleCommand',
  async (getState, dispatch) => {
    const isSigningIn = !selectDriverHasLandedOnPageAfterSignIn(getState());
    const findDueSignIn = () => selectDueSignIn(getState(), isSigningIn);
    if (!selectDriverAppOrDriverHasPinnedVehicle(getState())) await moveLegacyPin(dispatch);
    if (!selectDriverAppOrDriverHasPinnedVehicle(getState())) return;
    // After a start the app doesn't know yet what the driver has done since it was closed.
    const areHoursKnown = selectGlobalSubscriptionState(getState()).BrixDriverHosEld?.state === 'subscribed';
    if (!isSigningIn && !areHoursKnown) {
      await futureAction(dispatch, driverHosRunOfflineAutoDutyAfterStateDownload.guard);
    }
    const asked = findDueSignIn();
    if (!asked) return;
    const { vehicleId, orgId, driverId } = asked;
    const result = await queryOnce(getState, dispatch, queries.BrixDriverVehicleById, {
      vehicleId,
      orgId,
      durationMs: 0,
      disableOverlappingFilter: true,
    });
    // Otherwise an answer that comes during a sign-out would put the driver back, and the next one would drive in his
    // name.
    if (!deepEquals(asked, findDueSignIn())) return;
    const [vehicle] = readVehicles(result.organization?.devices);
    if (!vehicle) return;

    const [holder] = vehicle.vehicleAssignments;
    if (vehicle.id !== vehicleId || !holder || holder.driverId === driverId) {
      // The driver's team comes along, as when he picks a vehicle: a co-driver who stayed behind couldn't take the
      // wheel.
      const passengerIds = selectDriverHosCurrentPassengerDriverIds(getState()).filter((id) => id !== driverId);
      signTeamIntoVehicle(
        dispatch,
        { vehicleId, orgId, driverId, timeMs: now(), reason: 'Pinned Vehicle' },
        passengerIds,
      );
      return;
    }
    // The holder may be the driver's own partner, whom she has left. She gets in beside him by picking the vehicle: a
    // sign-in here would take his wheel.
    if (selectDriverAllDriverIds(getState()).includes(holder.driverId)) return;
    showOnFreeScreen(getState, dispatch, () => {
      if (!deepEquals(asked, findDueSignIn())) return;
      if (holder.sessionUuid === selectDriverLeftToSessionUuid(getState())) return;
      dispatch(driverSetPendingVehicle({ vehicle }));
      if (selectGlobalCurrentPath(getState()) !== conflictPage) dispatch(globalNavigate(conflictPage));
    });
  },
);

async function moveLegacyPin(dispatch: Dispatch): Promise<void> {
  const text = await getItem(LEGACY_PIN_KEY);
  if (!text) return;
  // First, so that an entry which can't be read doesn't come back.
  await removeItem(LEGACY_PIN_KEY);
  const vehicleId: unknown = JSON.parse(text);
  if (!isFiniteNumber(vehicleId)) throw new Error(`The stored ${LEGACY_PIN_KEY} is no vehicle id`);
  dispatch(driverLegacyPinAppToVehicle(vehicleId));
}

/** All that a sign-in to the pinned vehicle rests on. Undefined where none is due. */
function selectDueSignIn(state: RootState, isSigningIn: boolean) {
  const status = selectDriverAuthState(state);
  if (status !== DriverAuthStatus.signedIn && status !== DriverAuthStatus.signingIn) return undefined;
  const vehicleId = selectDriverAppOrDriverPinnedVehicleId(state);
  const currentVehicleId = selectDriverCurrentVehicleId(state);
  const orgId = selectDriverOrgId(state);
  const driverId = selectDriverCurrentDriverId(state);
  if (!vehicleId || vehicleId === currentVehicleId || !orgId || !driverId) return undefined;
  // Support staff who look in would take the driver out of the vehicle that he drives.
  if (selectDriverIsImpersonationMode(state) || (!isSigningIn && selectIsBusyInAnother(state))) return undefined;
  return { status, vehicleId, currentVehicleId, orgId, driverId };
}

/**
 * A driver who is taken out of a truck on the way would drive on unrecorded. A pinned phone may have stayed in
 * yesterday's truck, with the driver still signed in on it: it takes him back only when he rests.
 */
function selectIsBusyInAnother(state: RootState): boolean {
  const held = selectDriverCurrentVehicleAssignments(state).at(-1);
  if (!held || held.endMs) return false;
  const status = selectDriverHosCurrentDutyStatusId(state);
  const isAtWork = selectDriverCurrentDriverHasPermanentVehicleAssignment(state)
    ? status === DRIVING_ID
    : status !== OFF_DUTY_ID && status !== SLEEPER_ID;
  return held.isPassenger || isAtWork;
}
