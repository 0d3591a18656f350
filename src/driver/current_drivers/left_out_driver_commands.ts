import { selectDriverAuth, selectDriverAuthId, selectDriverCurrentAuthTask } from '#accounts/driver_auth_selectors.ts';
import { selectDriverAllDriverIds, selectDriverCurrentDriver } from '#accounts/driver_current_drivers_selectors.ts';
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { globalUnregisterPushNotificationsForAllOrgPrincipals } from '#connection/session/connection_actions.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { driverReplaceDriverAuthViewingDriver, driverSignInAgain } from '#driver/current_drivers/co_driver_actions.ts';
import type { DriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_state.ts';
import {
  selectDriverCurrentVehicleId,
  selectDriverHosCurrentPassengerDriverIds,
  selectDriverSteeringWheelDriver,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { driverPickVehicle } from '#driver/vehicles/vehicle_pages_actions.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToVehiclePicker } from '#navigation/navigate_to_driver_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { driverConfigurePushNotifications } from '#platform/push_notifications/push_notifications_actions.ts';

/**
 * The driver counts as a passenger, and the one at the wheel isn't on this phone: his driving would be recorded as the
 * other's.
 */
function askWhetherHeDrives(state: RootState, dispatch: Dispatch): void {
  const vehicleId = selectDriverCurrentVehicleId(state);
  if (!vehicleId || selectDriverSteeringWheelDriver(state)) return;
  dispatch(navigateToVehiclePicker());
  dispatch(driverPickVehicle(vehicleId));
}

/** A team's phone was replaced, or has lost everything, and the one who drives on has signed in alone. */
export function askLonePassenger(state: RootState, dispatch: Dispatch): void {
  if (selectDriverHosCurrentPassengerDriverIds(state).length > 0) askWhetherHeDrives(state, dispatch);
}

export const askLonePassengerCommand = makeCommand('askLonePassengerCommand', async (getState, dispatch) =>
  askLonePassenger(getState(), dispatch),
);

/**
 * A team's session has ended, and one of its drivers has begun a new one. The others haven't signed out, and would
 * drive on believing that their hours are sent. In truth these wait until each has signed in again.
 */
export const makeAskLeftOutDriversCommand = (leftOut: readonly DriverCurrentDriver[]) =>
  makeCommand('askLeftOutDriversCommand', async (getState, dispatch) => {
    // The backend says later whom the app shows now. Until then whatever the driver does would count as that of the one
    // left out.
    const [driverId] = selectDriverAllDriverIds(getState());
    if (driverId && !selectDriverCurrentDriver(getState()))
      dispatch(driverReplaceDriverAuthViewingDriver({ ...selectDriverAuth(getState()), viewingDriverId: driverId }));
    for (const driver of leftOut) askFor(driver, getState, dispatch);
  });

function askFor(driver: DriverCurrentDriver, getState: GetState, dispatch: Dispatch): void {
  dispatch(
    globalEnqueueBigButtonBlockingAlert({
      title: { id: 'drivingTeam-prompt-loginUser' },
      subtitle: driver.name || driver.username,
      buttons: [
        {
          label: { id: 'auth-label-signIn' },
          color: 'primary',
          onPress: async () => {
            dispatch(driverSignInAgain());
            // The other driver may be asleep, or mistype her password, and this one goes back: he would drive on as her
            // passenger.
            if (!(await comesBack(driver.id, getState))) askFor(driver, getState, dispatch);
          },
        },
        {
          label: { id: 'driver-prompt-notNow' },
          color: 'default',
          onPress: () => {
            // Otherwise the messages of the driver left out would go on coming to this phone, and those of the one who
            // stays to none.
            dispatch(globalUnregisterPushNotificationsForAllOrgPrincipals());
            dispatch(driverConfigurePushNotifications({ isRollback: true }));
            askWhetherHeDrives(getState(), dispatch);
          },
        },
      ],
    }),
  );
}

const signInPaths: readonly unknown[] = [KorvaneDriverPaths.teamDrivingAddPassenger, KorvaneDriverPaths.signinWebview];

/** Whether the driver has signed in again, once the page for it is closed and whatever was begun there is over. */
async function comesBack(driverId: number, getState: GetState): Promise<boolean> {
  let state: RootState;
  do {
    await timeout(2 * MILLISECONDS_IN_SECOND);
    state = getState();
  } while (signInPaths.includes(selectGlobalCurrentPath(state)) || selectDriverCurrentAuthTask(state));
  // The phone knows an accepted driver before the backend's list names her. Where everybody has signed out, nobody is
  // asked.
  const acceptedId = selectDriverAuthId(state);
  return acceptedId === null || acceptedId === driverId || selectDriverAllDriverIds(state).includes(driverId);
}
