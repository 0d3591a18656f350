import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { driverSignInAgain } from '#driver/current_drivers/co_driver_actions.ts';
import type { DriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_state.ts';

/**
 * A team's session has ended, and one of them has begun a new one. The others haven't signed out, and would drive on
 * believing that their hours go up: they wait for them.
 */
export const makeAskLeftOutDriversCommand = (leftOut: readonly DriverCurrentDriver[]) =>
  makeCommand('askLeftOutDriversCommand', async (_getState, dispatch) => {
    for (const { name, username } of leftOut) {
      dispatch(
        globalEnqueueBigButtonBlockingAlert({
          title: { id: 'drivingTeam-prompt-loginUser' },
          subtitle: name || username,
          buttons: [
            { label: { id: 'auth-label-signIn' }, color: 'primary', onPress: () => dispatch(driverSignInAgain()) },
            { label: { id: 'driver-prompt-notNow' }, color: 'default' },
          ],
        }),
      );
    }
  });
