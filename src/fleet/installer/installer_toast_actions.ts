/*
 * Holds the toasts of the installer in one table and turns a name from it into the action that
 * shows it. Titles and messages are translation ids, not finished text. Callers pick a toast by
 * key and may add a press handler.
 */
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { ToastMessage } from '#alerts/toasts/toast_messages_state.ts';
import { errorIcon } from '#fleet/edit_device/device_toast_actions.ts';

export const checkIcon = 'check';

/**
 * Spread into an entry; keys written after the spread win over it.
 */
const atBottom = { bottom: true, isDismissable: true } as const;

/**
 * Sets the position last, so a toast that belongs elsewhere overrides it after spreading the
 * result, as cableLookupFailed does with bottom: false.
 */
function makeFailure(titleKey: string, messageKey: string) {
  return { icon: errorIcon, title: { id: titleKey }, message: { id: messageKey }, ...atBottom };
}

/**
 * The satisfies clause checks each entry against ToastMessage without widening the table, so its
 * keys stay literal.
 */
const toasts = {
  activated: {
    ...atBottom,
    icon: checkIcon,
    title: { id: 'fleet-installer-deviceIdentified' },
    testID: 'fleet-installer-activate-success-toast',
  },
  notIdentified: makeFailure('fleet-installer-couldNotIdentifyDevice', 'fleet-installer-couldNotActivateSubheader'),
  invalidSerial: makeFailure('fleet-installer-invalidSerialLabel', 'fleet-installer-invalidSerialSubheader'),
  otherOrganization: makeFailure(
    'fleet-installer-otherOrgAlreadyActivatedLabel',
    'fleet-installer-otherOrgAlreadyActivatedSubheader',
  ),
  noAccess: {
    icon: errorIcon,
    title: { id: 'fleet-installer-noDeviceAccess' },
    message: { id: 'fleet-installer-noDeviceAccessMessage' },
    bottom: false,
    testID: 'fleet-installer-no-device-access-toast',
  },
  cableLookupFailed: {
    ...makeFailure('fleet-installer-toastCouldNotFetchCable', 'fleet-installer-toastContinueWithoutVerifyingCable'),
    bottom: false,
  },
  photoFailed: {
    ...makeFailure(
      'fleet-installer-cameraCalibrationUnableToTakePhoto',
      'fleet-installer-cameraCalibrationPleaseCheckConnectivity',
    ),
    testID: 'fleet-installer-capture-image-error-toast',
  },
  installTips: {
    ...atBottom,
    icon: 'alarm',
    title: { id: 'fleet-installer-toastViewInstallationTips' },
    message: { id: 'fleet-installer-toastTapHereTipsInstallingGateway' },
    sticky: true,
    testID: 'fleet-installer-installer-tips-toast',
  },
  takingAWhile: {
    icon: 'alarm',
    title: { id: 'fleet-installer-toastIsYourInstallTakingAWhile' },
    bottom: false,
    sticky: true,
    isDismissable: true,
    testID: 'fleet-installer-installer-timeout-toast',
  },
  installed: { ...atBottom, icon: checkIcon, title: { id: 'fleet-installer-gatewayInstalled' } },
} as const satisfies Record<string, Omit<ToastMessage, 'id'>>;

/**
 * Derived from the table: a new entry there becomes a valid name here.
 */
export type InstallerToast = keyof typeof toasts;

/**
 * Without a handler the spread adds nothing, so the message has no onPress key at all.
 */
export function installerToastAction(toast: InstallerToast, onPress?: () => void) {
  return globalCreateToastMessage({ ...toasts[toast], ...(onPress && { onPress }) });
}
