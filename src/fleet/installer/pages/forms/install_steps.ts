/** The rows of the two checklists, and how far each has come. */

import { DeviceType } from '#fleet/installer/installer_types.ts';
import type { TranslatableText } from '#localization/translate.ts';

/**
 * A plain description of one row, free of rendering, which the form translates and draws.
 */
export interface InstallStep {
  readonly testID: string;
  readonly headerKey: string;
  /**
   * Either literal text, such as a serial or vehicle name, or an object with a translation id.
   */
  readonly status: TranslatableText;
  /** The status of a step that is done is green. */
  readonly isDone?: boolean;
  /**
   * Put on the status text only while isDone is true; a step may be done without having one.
   */
  readonly doneTestID?: string;
  /**
   * Blocks pressing the row and is separate from isDone: a finished step can stay open for another
   * visit.
   */
  readonly isDisabled: boolean;
  readonly onPress: () => void;
}

export interface GatewayStepInputs {
  readonly serial: string;
  readonly hasActivated: boolean;
  readonly deviceIsInstalled: boolean;
  readonly hasCableVerification: boolean;
  /**
   * Null means no cable has been confirmed yet, whereas an empty string is a result of its own: no
   * match was found.
   */
  readonly confirmedCable: TranslatableText | null;
  readonly hasEnteredMetadata: boolean;
  readonly hasTachographCapabilities: boolean;
  readonly hasTachographFF: boolean;
  readonly goToActivateGatewayPage: () => void;
  readonly onStartCableVerification: () => void;
  readonly onStartEuCableVerification: () => void;
  readonly onPressVerifyInstallation: () => void;
  readonly goToVehicleDetailsPage: () => void;
}

export interface CameraStepInputs {
  readonly name: string;
  /**
   * Undefined keeps the connect row disabled.
   */
  readonly deviceId: number | undefined;
  /**
   * The devices being installed together; a gateway among them removes the vehicle row from the
   * camera list.
   */
  readonly targetDevices: ReadonlySet<DeviceType>;
  readonly dashcamIsReadyToRecord: boolean;
  readonly dashcamIsConnected: boolean;
  readonly isDoneCalibrating: boolean;
  readonly skippedCalibration: boolean;
  readonly goToSelectVehicle: () => void;
  readonly onPressConnectCamera: () => void;
  readonly goToCameraCalibrationPage: () => void;
}

const notStarted = { id: 'fleet-installer-reusable-adj-notStarted' };
const complete = { id: 'fleet-installer-reusable-adj-complete' };
/**
 * Shared by both camera rows, so when both are done the id occurs twice on the page.
 */
const CAMERA_DONE_TEST_ID = 'fleet-installer-main-form-subheader';

/**
 * Activation opens the rest: before it only the first row can be pressed, and after it that row
 * locks while the others unlock together, in no forced order.
 */
export function makeGatewaySteps(inputs: GatewayStepInputs): readonly InstallStep[] {
  const { hasActivated, confirmedCable, deviceIsInstalled, hasEnteredMetadata } = inputs;
  // Both the device's capability and the feature flag are needed; with either one missing the
  // cable row starts the ordinary flow.
  const asksEuQuestions = inputs.hasTachographCapabilities && inputs.hasTachographFF;
  // The empty string is tested first because ?? replaces only null and undefined and would let it
  // through as a blank status. So null reads as not started, an empty string as no match, and a
  // name as itself. The step never sets isDone, so a confirmed cable is not shown in green.
  const cableStep: InstallStep = {
    testID: 'fleet-installer-expedited-confirm-cable-row',
    headerKey: 'fleet-installer-expeditedFormConfirmCable',
    status:
      confirmedCable === '' ? { id: 'fleet-installer-expeditedFormNoCableMatch' } : (confirmedCable ?? notStarted),
    isDisabled: !hasActivated,
    onPress: asksEuQuestions ? inputs.onStartEuCableVerification : inputs.onStartCableVerification,
  };
  return [
    {
      testID: 'fleet-installer-expedited-activate-gateway',
      headerKey: 'fleet-installer-expeditedFormIdentifyGateway',
      status: hasActivated ? inputs.serial : { id: 'fleet-installer-reusable-adj-incomplete' },
      isDisabled: hasActivated,
      onPress: inputs.goToActivateGatewayPage,
    },
    ...(inputs.hasCableVerification ? [cableStep] : []),
    {
      testID: 'fleet-installer-expedited-verify-install-row',
      headerKey: 'fleet-installer-expeditedFormInstallVerification',
      status: deviceIsInstalled ? complete : { id: 'fleet-installer-reusable-adj-pending' },
      isDone: deviceIsInstalled,
      isDisabled: !hasActivated,
      onPress: inputs.onPressVerifyInstallation,
    },
    {
      testID: 'fleet-installer-expedited-add-vehicle-details-row',
      headerKey: 'fleet-installer-expeditedFormAddVehicleDetails',
      status: hasEnteredMetadata ? complete : notStarted,
      isDone: hasEnteredMetadata,
      doneTestID: 'fleet-installer-vehicle-details-subheader-complete',
      isDisabled: !hasActivated,
      onPress: inputs.goToVehicleDetailsPage,
    },
  ];
}

/**
 * Each row waits on its own fact: selecting a vehicle is always open, connecting needs a device
 * id, and calibrating needs a connected dashcam.
 */
export function makeCameraSteps(inputs: CameraStepInputs): readonly InstallStep[] {
  const { dashcamIsReadyToRecord, isDoneCalibrating } = inputs;
  // An empty name falls through to the not started status, which is why || is used here and not
  // ??.
  const vehicleStep: InstallStep = {
    testID: 'fleet-installer-cm-select-vehicle-row',
    headerKey: 'fleet-installer-expeditedFormSelectVehicle',
    status: inputs.name || notStarted,
    isDisabled: false,
    onPress: inputs.goToSelectVehicle,
  };
  // Used only if calibration is not done, so a finished calibration wins over an earlier skip.
  const uncalibrated = inputs.skippedCalibration ? { id: 'reusable-verb-skipped' } : notStarted;
  // The connect row turns green on dashcamIsReadyToRecord, but calibration unlocks on
  // dashcamIsConnected, so the two rows can change at different moments. A skipped calibration is
  // not marked done and stays open as long as the dashcam is connected.
  return [
    ...(inputs.targetDevices.has(DeviceType.vg) ? [] : [vehicleStep]),
    {
      testID: 'fleet-installer-cm-connect-camera-row',
      headerKey: 'fleet-installer-expeditedFormConnectCameraToGateway',
      status: dashcamIsReadyToRecord ? { id: 'fleet-installer-reusable-adj-connected' } : notStarted,
      isDone: dashcamIsReadyToRecord,
      doneTestID: CAMERA_DONE_TEST_ID,
      isDisabled: !inputs.deviceId,
      onPress: inputs.onPressConnectCamera,
    },
    {
      testID: 'fleet-installer-cm-calibrate-camera-row',
      headerKey: 'fleet-installer-expeditedFormCalibrateCamera',
      status: isDoneCalibrating ? { id: 'fleet-installer-reusable-adj-calibrated' } : uncalibrated,
      isDone: isDoneCalibrating,
      doneTestID: CAMERA_DONE_TEST_ID,
      isDisabled: !inputs.dashcamIsConnected,
      onPress: inputs.goToCameraCalibrationPage,
    },
  ];
}
