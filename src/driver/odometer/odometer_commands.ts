import { queryOnce } from '#connection/session/query_once_commands.ts';
import type { KorvaneOdometer } from '#core/distances/odometers.ts';
import { KorvaneOdometerType } from '#core/distances/odometers.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { NEVER_SUBMITTED } from '#driver/odometer/driver_assignments_page_state.ts';
import { driverSetCurrentVehicleKorvaneOdometer } from '#driver/odometer/odometer_actions.ts';
import { selectDriverCurrentVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import { selectDriverHasProfessionalMileageLogging } from '#frame/feature_flags/driver_features_selectors.ts';
import { isFiniteNumber, isOneOf, isRecord, isText, restoreValue } from '#frame/persistence/restored_values.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { makeClosePageCommand } from '#navigation/navigation_commands.ts';

export const driverFetchCurrentVehicleKorvaneOdometerCommand = makeCommand(
  'driverFetchCurrentVehicleKorvaneOdometerCommand',
  async (getState, dispatch) => {
    const state = getState();
    const vehicle = selectDriverCurrentVehicle(state);
    if (!vehicle || selectDriverCurrentWizardIsActive(state) || !selectDriverHasProfessionalMileageLogging(state))
      return;
    // Without an answer the page shows a dash, and still lets the driver type a reading.
    const result = await queryOnce(getState, dispatch, queries.BrixDriverVehicleKorvaneOdometer, {
      id: vehicle.id,
    }).catch(() => undefined);
    if (!result?.device || selectDriverCurrentVehicleId(getState()) !== vehicle.id) return;
    const { manualOdometerUpdatedAt, korvaneOdometer } = result.device;
    const wasSubmitted = isText(manualOdometerUpdatedAt) && manualOdometerUpdatedAt !== NEVER_SUBMITTED;
    dispatch(
      driverSetCurrentVehicleKorvaneOdometer({
        manualOdometerUpdatedAt: wasSubmitted ? manualOdometerUpdatedAt : undefined,
        korvaneOdometer: restoreValue(korvaneOdometer, isOdometer, undefined),
      }),
    );
  },
);

function isOdometer(value: unknown): value is KorvaneOdometer {
  return (
    isRecord(value) && isFiniteNumber(value.odometerMeters) && isOneOf(Object.values(KorvaneOdometerType))(value.type)
  );
}

/** The backend has taken a reading: the assignments page shows it before it fetches again. */
export function driverFinishOdometerSubmissionCommand(odometerMeters: number): Command {
  return makeCommand('driverFinishOdometerSubmissionCommand', async (getState, dispatch) => {
    dispatch(
      driverSetCurrentVehicleKorvaneOdometer({
        manualOdometerUpdatedAt: new Date(deviceNow()).toISOString(),
        korvaneOdometer: { odometerMeters, type: KorvaneOdometerType.GPS },
      }),
    );
    await makeClosePageCommand(KorvaneDriverPaths.vehicleOdometerEdit)(getState, dispatch);
  });
}
