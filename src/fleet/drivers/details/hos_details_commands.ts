import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { selectFleetHosDetailsPageDriverId } from '#fleet/drivers/details/hos_details_selectors.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

/** The backend has answered without the driver's hours: this manager may not read them, or no longer. */
export function makeRefuseDriverHoursCommand(driverId: number | undefined) {
  return makeCommand('fleetRefuseDriverHoursCommand', async (getState, dispatch) => {
    const openDriverId = selectFleetHosDetailsPageDriverId(getState());
    if (openDriverId === undefined || (driverId !== undefined && driverId !== openDriverId)) return;
    dispatch(globalPopNavigation());
    dispatch(
      globalCreateToastMessage({
        testID: 'fleet-driver-hos-incorrect-permissions-toast',
        icon: 'error',
        title: { id: 'fleet-vehicle-show-incorrect-permissions-header' },
        bottom: false,
        isDismissable: true,
      }),
    );
  });
}
