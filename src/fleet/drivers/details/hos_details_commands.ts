import { makeCommand } from '#core/store/commands.ts';
import { selectFleetHosDetailsPageDriverId } from '#fleet/drivers/details/hos_details_selectors.ts';
import { leaveForbiddenPage } from '#fleet/navigation/forbidden_pages_commands.ts';

/** The backend has answered without the driver's hours: this manager may not read them, or no longer. */
export function makeRefuseDriverHoursCommand(driverId: number | undefined) {
  return makeCommand('fleetRefuseDriverHoursCommand', async (getState, dispatch) => {
    const openDriverId = selectFleetHosDetailsPageDriverId(getState());
    if (openDriverId === undefined || (driverId !== undefined && driverId !== openDriverId)) return;
    const testID = 'fleet-driver-hos-incorrect-permissions-toast';
    await leaveForbiddenPage(getState, dispatch, selectFleetHosDetailsPageDriverId, testID);
  });
}
