/** How saving a vehicle's details ended, from its own page or from the installer. */
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';

/**
 * Shared by the three error toasts below.
 */
export const errorIcon = 'error';

/**
 * Ends a save that went through.
 */
export function deviceUpdateDetailsSuccessToastAction() {
  return globalCreateToastMessage({
    icon: 'check',
    title: { id: 'fleet-installer-toastVehicleDetailsUpdated' },
    bottom: true,
    isDismissable: true,
    testID: 'fleet-installer-update-vehicle-details-success',
  });
}

/**
 * The general failure: a refusal by the cloud, a failing answer or no connection at all. Its
 * message advises going on without the update.
 */
export function deviceUpdateDetailsDefaultErrorToastAction() {
  return globalCreateToastMessage({
    icon: errorIcon,
    title: { id: 'fleet-installer-toastFailedToUpdateVehicleDetails' },
    message: { id: 'fleet-installer-toastPleaseTryAgainWithoutUpdatingVehicleDetails' },
    bottom: true,
    isDismissable: true,
  });
}

/**
 * Kept apart from the general failure, because here the manager can put the entry right and submit
 * again.
 */
export function invalidVinToastAction() {
  return globalCreateToastMessage({
    icon: errorIcon,
    title: { id: 'fleet-installer-toastInvalidVin' },
    message: { id: 'fleet-installer-toastTryVinAgain' },
    bottom: false,
    isDismissable: true,
  });
}

/**
 * Answers a reading that was emptied. The form stays open for a new one.
 */
export function missingOdometerToastAction() {
  return globalCreateToastMessage({
    icon: errorIcon,
    title: { id: 'dvir-alert-odometerRequired' },
    bottom: false,
    isDismissable: true,
  });
}
