import {
  selectDriverAuthState,
  selectDriverHasLandedOnPageAfterSignIn,
  selectDriverIsImpersonationMode,
  selectDriverOrgId,
} from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { selectDriverAllDriverIds, selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { deviceRandom } from '#device/system/random.ts';
import { queries } from '#documents/operations.ts';
import {
  selectDriverCurrentDriverIsInDrivingStatus,
  selectDriverHosCurrentDutyStatusId,
  selectDriverHosCurrentDutyStatusStartMs,
} from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { driverHosRunOfflineAutoDutyAfterStateDownload } from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_actions.ts';
import {
  selectDriverCurrentVehicleAssignments,
  selectDriverCurrentVehicleId,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { driverLegacyPinAppToVehicle } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_actions.ts';
import {
  selectDriverAppOrDriverHasPinnedVehicle,
  selectDriverAppOrDriverPinnedVehicleId,
} from '#driver/pinned_vehicle/driver_app_pinned_vehicle_selectors.ts';
import { showOnFreeScreen } from '#driver/routes/free_screen_commands.ts';
import { driverSignInToVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { makeMutexWarningPath } from '#driver/vehicles/mutex_types.ts';
import { readVehicles } from '#driver/vehicles/vehicle_records.ts';
import { driverSetPendingVehicle } from '#driver/vehicles/vehicle_selection_actions.ts';
import { futureAction } from '#frame/future_actions/future_actions_commands.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { getItem, removeItem } from '#frame/persistence/device_storage_commands.ts';
import { isFiniteNumber } from '#frame/persistence/restored_values.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';

/** Where older versions kept the pin, as the JSON text of the id. */
const LEGACY_PIN_KEY = 'PinnedVehicleId';

/** The shortest between two shifts, that of who drives a bus: 49 CFR 395.5(a)(1). Canada's is as long. */
const REST_MS = 8 * MILLISECONDS_IN_HOUR;

const conflictPage = makeMutexWarningPath('pinnedVehicle');

/**
 * Runs with every download of the current drivers, so several runs may wait for the backend at once. Most tell nothing new: the device may
 * have stayed in yesterday's truck, or his own be lent for the day. Taken out of the one at hand, he would drive that unrecorded.
 */
export const driverSignInDriverToPinnedVehicleCommand = makePinCommand(
  'driverSignInDriverToPinnedVehicleCommand',
  selectHasGoneOverToAnother,
);

/** For a download with another permanent vehicle of his. Who drives goes on with the one at hand, and changes over after his rest. */
export const driverSignInDriverToNewPinnedVehicleCommand = makePinCommand(
  'driverSignInDriverToNewPinnedVehicleCommand',
  (state) => selectDriverCurrentVehicleId(state) !== 0 && selectDriverCurrentDriverIsInDrivingStatus(state),
);

/** `mayStay` tells who is left in the vehicle that he has, unless he is just signing in. */
function makePinCommand(name: string, mayStay: (state: RootState) => boolean): Command<void> {
  return makeCommand(name, async (getState, dispatch) => {
    const isSigningIn = !selectDriverHasLandedOnPageAfterSignIn(getState());
    if (!selectDriverAppOrDriverHasPinnedVehicle(getState())) await moveLegacyPin(dispatch);
    if (!selectDueSignIn(getState())) return;
    if (!isSigningIn) {
      // After a start the app doesn't know yet what he has done with another phone.
      const areHoursKnown = selectGlobalSubscriptionState(getState()).BrixDriverHosEld?.state === 'subscribed';
      if (!areHoursKnown) await futureAction(dispatch, driverHosRunOfflineAutoDutyAfterStateDownload.guard);
      if (mayStay(getState())) return;
    }
    await signInToPinnedVehicle(getState, dispatch);
  });
}

/** Until he has rested at home, and for as long as he rides along with another driver. */
function selectHasGoneOverToAnother(state: RootState): boolean {
  const held = selectDriverCurrentVehicleAssignments(state).at(-1);
  // Who has lost his vehicle to a borrower can't pick it himself: the picker is closed to him.
  if (!held || held.endMs) return false;
  const isOffDuty = selectDriverHosCurrentDutyStatusId(state) === OFF_DUTY_ID;
  const restStartMs = Math.max(held.startMs, selectDriverHosCurrentDutyStatusStartMs(state));
  return held.isPassenger || !isOffDuty || now() - restStartMs < REST_MS;
}

async function signInToPinnedVehicle(getState: GetState, dispatch: Dispatch): Promise<void> {
  const asked = selectDueSignIn(getState());
  if (!asked) return;
  const { vehicleId, orgId, driverId } = asked;
  const result = await queryOnce(getState, dispatch, queries.BrixDriverVehicleById, {
    vehicleId,
    orgId,
    durationMs: 0,
    disableOverlappingFilter: true,
  });
  // Else an answer that comes during a sign-out puts the driver back, and the next one drives in his name.
  if (!deepEquals(asked, selectDueSignIn(getState()))) return;
  const [vehicle] = readVehicles(result.organization?.devices);
  if (!vehicle) return;

  const [holder] = vehicle.vehicleAssignments;
  if (vehicle.id !== vehicleId || !holder || holder.driverId === driverId) {
    const sessionUuid = deviceRandom.current.uuid();
    dispatch(
      driverSignInToVehicle({ vehicleId, orgId, driverId, timeMs: now(), sessionUuid, reason: 'Pinned Vehicle' }),
    );
    return;
  }
  // Who has left her partner gets in beside him by picking it: she would take his wheel.
  if (selectDriverAllDriverIds(getState()).includes(holder.driverId)) return;
  showOnFreeScreen(getState, dispatch, () => {
    if (!deepEquals(asked, selectDueSignIn(getState()))) return;
    dispatch(driverSetPendingVehicle({ vehicle }));
    if (selectGlobalCurrentPath(getState()) !== conflictPage) dispatch(globalNavigate(conflictPage));
  });
}

async function moveLegacyPin(dispatch: Dispatch): Promise<void> {
  const text = await getItem(LEGACY_PIN_KEY);
  if (!text) return;
  // First, so that an entry which can't be read doesn't come back.
  await removeItem(LEGACY_PIN_KEY);
  const vehicleId: unknown = JSON.parse(text);
  if (!isFiniteNumber(vehicleId)) throw new Error(`The stored ${LEGACY_PIN_KEY} is no vehicle id`);
  dispatch(driverLegacyPinAppToVehicle(vehicleId));
}

/** All that a sign-in to the pinned vehicle rests on; nothing where none is due. */
function selectDueSignIn(state: RootState) {
  // Support staff who look in would take him out of the vehicle that he drives.
  if (selectDriverIsImpersonationMode(state)) return undefined;
  const status = selectDriverAuthState(state);
  if (status !== DriverAuthStatus.signedIn && status !== DriverAuthStatus.signingIn) return undefined;
  const vehicleId = selectDriverAppOrDriverPinnedVehicleId(state);
  const currentVehicleId = selectDriverCurrentVehicleId(state);
  const orgId = selectDriverOrgId(state);
  const driverId = selectDriverCurrentDriverId(state);
  if (!vehicleId || vehicleId === currentVehicleId || !orgId || !driverId) return undefined;
  return { status, vehicleId, currentVehicleId, orgId, driverId };
}
