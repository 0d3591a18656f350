/*
 * Saves the VIN that the installer entered, asks the backend which cable fits it, and opens the
 * verify page with the answer. Two further commands show an alert for an installer who needs help
 * from somebody else, and act only when its button is pressed. The lookup takes the VIN and the
 * device from the store, then reports through a handle on the install it began with, because the
 * installer may type, leave the page or change vehicles while the requests run.
 */
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { mutateOnce } from '#connection/session/mutate_once_commands.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { validateVinSkipCheckDigit } from '#core/texts/vin.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { mutations, queries } from '#documents/operations.ts';
import { invalidVinToastAction } from '#fleet/edit_device/device_toast_actions.ts';
import { holdCurrentInstall } from '#fleet/installer/asking_install_commands.ts';
import { pickBestCable } from '#fleet/installer/cables/cable_recommendations.ts';
import { selectFleetInstallerDevice } from '#fleet/installer/device_details_selectors.ts';
import {
  fleetInstallerConfirmCable,
  fleetInstallerReleaseFields,
  fleetInstallerSetCableRecommendations,
  fleetInstallerSetCableRecommendationsAreLoading,
} from '#fleet/installer/installer_actions.ts';
import { selectFleetInstallerVin } from '#fleet/installer/installer_selectors.ts';
import { installerToastAction } from '#fleet/installer/installer_toast_actions.ts';
import { selectFleetHasVinMutationDisabled } from '#frame/feature_flags/fleet_features_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToInstallerCableVerify } from '#navigation/navigate_to_fleet_actions.ts';
import { globalPopNavigationTo } from '#navigation/navigation_actions.ts';

/**
 * In milliseconds, so 30,000. It limits the cable query alone; the mutation that saves the VIN
 * before it is sent without this limit.
 */
const LOOKUP_LIMIT_MS = 30 * MILLISECONDS_IN_SECOND;

export const fleetInstallerOnVinContinueCommand = makeCommand(
  'fleetInstallerOnVinContinueCommand',
  async (getState, dispatch) => {
    // Read once, so that the VIN that is saved is also the one looked up, even if the field
    // changes in between.
    const vin = selectFleetInstallerVin(getState());
    if (!validateVinSkipCheckDigit(vin)) return dispatch(invalidVinToastAction());
    const device = selectFleetInstallerDevice(getState());
    if (!device) return;

    // Held before the first await; taken later, the handle could belong to another vehicle's
    // install.
    const install = holdCurrentInstall(getState, dispatch);
    install.tell(fleetInstallerSetCableRecommendationsAreLoading(true));
    try {
      // With the mutation disabled, the VIN is only looked up and its field is not released, which
      // leaves it to be saved with the vehicle details.
      if (!selectFleetHasVinMutationDisabled(getState())) {
        // Awaited before the lookup, so a rejected save goes to the catch and no cable is asked
        // for.
        await mutateOnce(getState, dispatch, mutations.BrixFleetSetGatewayVin, { deviceId: device.id, vin });
        // What the installer has typed since the request went out is not saved yet.
        if (selectFleetInstallerVin(getState()) === vin) install.tell(fleetInstallerReleaseFields(['vin']));
      }
      const cableRequest = { productId: device.productId, vin };
      const result = await queryOnce(
        getState,
        dispatch,
        queries.BrixFleetInstallerCableVerify,
        { cableRequest },
        LOOKUP_LIMIT_MS,
      );
      // Only the first match counts. No match gives the toast, but a vehicle without cables still
      // goes on to the verify page, with an empty list.
      const [vehicle] = result.cables;
      if (!vehicle) {
        install.tell(installerToastAction('cableLookupFailed'));
      } else if (install.isOn(KorvaneFleetPaths.installerCableVinEntry)) {
        // Stored before navigating, so that the verify page finds the list when it opens. An
        // installer who has left the VIN page gets neither the list nor a toast.
        install.tell(fleetInstallerSetCableRecommendations(pickBestCable(vehicle, device.productId)));
        dispatch(navigateToInstallerCableVerify());
      }
    } catch {
      install.tell(installerToastAction('cableLookupFailed'));
    }
    // Placed after the catch so that success, failure and a dropped answer alike end the loading
    // state.
    install.tell(fleetInstallerSetCableRecommendationsAreLoading(false));
  },
);

export const askForFleetAdminCommand = makeCommand('fleetInstallerAskForFleetAdminCommand', async (_, dispatch) => {
  dispatch(
    globalEnqueueBigButtonBlockingAlert({
      title: { id: 'fleet-installer-cable-contact-fleet-admin-title' },
      subtitle: { id: 'fleet-installer-cable-contact-fleet-admin-subtitle-2' },
      dismissOnPressMask: true,
      buttons: [
        {
          label: { id: 'reusable-interjection-okAllCaps' },
          testID: 'fleet-installer-not-my-cable-modal-okay',
          // Goes back to the form without confirming a cable.
          onPress: () => dispatch(globalPopNavigationTo(KorvaneFleetPaths.installerExpeditedForm)),
        },
      ],
    }),
  );
});

export const askForAccountExecutiveCommand = makeCommand(
  'fleetInstallerAskForAccountExecutiveCommand',
  async (_, dispatch) => {
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        title: { id: 'fleet-installer-cableVerifyContactYourAccountExecutive' },
        subtitle: { id: 'fleet-installer-cableVerifyMoreDetailsNeeded' },
        dismissOnPressMask: false,
        buttons: [
          {
            label: { id: 'reusable-interjection-okAllCaps' },
            color: 'primary',
            testID: 'fleet-installer-contact-account-executive-okay',
            // The mask doesn't dismiss this alert, so the way on is this button, which confirms
            // with a text id in place of a cable.
            onPress: () => dispatch(fleetInstallerConfirmCable({ id: 'fleet-installer-expeditedFormUnableToConfirm' })),
          },
        ],
      }),
    );
  },
);
