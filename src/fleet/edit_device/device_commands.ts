/*
 * Checks the edited device form and saves it to the backend. The vehicle id, the VIN and the
 * odometer are checked in that order, and the first that fails shows its toast and ends the
 * command before anything is sent. After a successful mutation the result is announced to the
 * store, a toast confirms it, and the form is closed.
 */
import { globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import { findMutationText } from '#connection/mutations/mutation_documents.ts';
import { withConnection } from '#connection/session/with_connection_commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { validateVinSkipCheckDigit } from '#core/texts/vin.ts';
import { deviceRandom } from '#device/system/random.ts';
import type { VariablesOf } from '#documents/operations.ts';
import { mutations, queries } from '#documents/operations.ts';
import { selectFleetDeviceEditedConfig, selectFleetDeviceLacksOdometer } from '#fleet/edit_device/device_selectors.ts';
import {
  deviceUpdateDetailsDefaultErrorToastAction,
  deviceUpdateDetailsSuccessToastAction,
  invalidVinToastAction,
  missingOdometerToastAction,
} from '#fleet/edit_device/device_toast_actions.ts';
import { selectFleetCurrentPathVehicleId } from '#fleet/navigation/fleet_route_selectors.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';

/** Sent at once and never again: after a failure the form stands as it was, for another try. */
export const fleetSaveDeviceDetailsCommand = makeCommand(
  'fleetSaveDeviceDetailsCommand',
  async (getState, dispatch) => {
    // One snapshot supplies all that is checked and sent, so typing during the wait does not alter
    // this save.
    const submitted = getState();
    const deviceId = selectFleetCurrentPathVehicleId(submitted);
    const config = selectFleetDeviceEditedConfig(submitted);
    if (!deviceId) return dispatch(deviceUpdateDetailsDefaultErrorToastAction());
    // An empty VIN passes, since only one that has been entered is checked.
    if (config.vin && !validateVinSkipCheckDigit(config.vin)) return dispatch(invalidVinToastAction());
    if (selectFleetDeviceLacksOdometer(submitted)) return dispatch(missingOdometerToastAction());
    const { name } = mutations.BrixFleetUpdateDevice;
    let result: unknown;
    try {
      // Inside the try, so that a failure to connect shows the same toast as a failed mutation.
      const connection = await withConnection(getState, dispatch);
      result = await connection.mutate({
        query: findMutationText(name) ?? '',
        variables: { deviceId, config } satisfies VariablesOf<'BrixFleetUpdateDevice'>,
      });
    } catch {
      return dispatch(deviceUpdateDetailsDefaultErrorToastAction());
    }
    // By itself the vehicle's query runs again up to ten seconds later, and an edit begun before that would undo this one.
    const resubscribeToQueries = [queries.BrixFleetVehicleShow.name];
    dispatch(globalMutationSuccess({ name, uuid: deviceRandom.current.uuid(), result, resubscribeToQueries }));
    dispatch(deviceUpdateDetailsSuccessToastAction());
    // Reads the state afresh: if the user has moved to another path during the wait, going back
    // would close that page instead of the form.
    if (selectGlobalCurrentPath(getState()) === selectGlobalCurrentPath(submitted)) dispatch(globalPopNavigation());
  },
);
