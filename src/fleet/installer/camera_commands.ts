/*
 * Gets a parked vehicle's dashcam to record and takes photos with it. Both commands check their
 * conditions in the store, send a mutation for the current device and report through a handle on
 * the install that was current at the start, so a late answer is not credited to the next vehicle.
 * They treat failure differently: the recording request stays silent and leaves the next attempt
 * to a later run, while the photo command reports an error.
 */
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { mutateOnce } from '#connection/session/mutate_once_commands.ts';
import type { Action } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ResultOf } from '#documents/operations.ts';
import { mutations } from '#documents/operations.ts';
import { holdCurrentInstall } from '#fleet/installer/asking_install_commands.ts';
import { selectFleetInstallerDeviceId } from '#fleet/installer/device_details_selectors.ts';
import {
  selectFleetInstallerDashcamIsReadyToRecord,
  selectFleetInstallerDashcamIsRecording,
  selectFleetInstallerVGFirmwareVersionByDate,
} from '#fleet/installer/install_status_selectors.ts';
import {
  fleetInstallerSetImageData,
  fleetInstallerSetIsPhotoLoading,
  fleetInstallerTakePhotoError,
  fleetInstallerUpdateTriggerRecordingLastCalled,
} from '#fleet/installer/installer_actions.ts';
import {
  selectFleetInstallerIsPhotoLoading,
  selectFleetInstallerTriggerRecordingLastCalled,
} from '#fleet/installer/installer_selectors.ts';

const RECORDING_MS = 20 * MILLISECONDS_IN_MINUTE;
/**
 * Shorter than a recording, so the gap matters only while the camera is not seen recording; one
 * that records is already held back by the idle check.
 */
const BETWEEN_RECORDING_REQUESTS_MS = 5 * MILLISECONDS_IN_MINUTE;

/** A camera in a parked vehicle doesn't record by itself, and takes stills only while it records. */
export const fleetInstallerMaybeTriggerDashcamCommand = makeCommand(
  'fleetInstallerMaybeTriggerDashcamCommand',
  async (getState, dispatch) => {
    const state = getState();
    const deviceId = selectFleetInstallerDeviceId(state);
    const isIdle = selectFleetInstallerDashcamIsReadyToRecord(state) && !selectFleetInstallerDashcamIsRecording(state);
    if (!deviceId || !isIdle || !selectFleetInstallerVGFirmwareVersionByDate(state)) return;
    const lastAskedMs = selectFleetInstallerTriggerRecordingLastCalled(state);
    // Without an earlier request there is no wait. After one, exactly 300,000 ms is still too soon
    // and 300,001 is enough.
    if (lastAskedMs && deviceNow() - lastAskedMs <= BETWEEN_RECORDING_REQUESTS_MS) return;

    const install = holdCurrentInstall(getState, dispatch);
    try {
      const variables = { deviceId, durationMs: RECORDING_MS };
      await mutateOnce(getState, dispatch, mutations.BrixFleetInstallerTriggerDashcamRecording, variables);
      // Noted only once the mutation has succeeded, so a failed request doesn't start the five
      // minutes.
      install.tell(fleetInstallerUpdateTriggerRecordingLastCalled());
    } catch {
      // The camera's next status asks again.
    }
  },
);

export const fleetInstallerCaptureStillImageCommand = makeCommand(
  'fleetInstallerCaptureStillImageCommand',
  async (getState, dispatch) => {
    const state = getState();
    // The loading flag serves as a lock: it is raised below before anything is awaited, so a
    // second press finds it and does nothing.
    if (selectFleetInstallerIsPhotoLoading(state)) return;
    // Comes before the check of the device id, so an install whose camera isn't recording gets the
    // advice to drive, not an error.
    if (!selectFleetInstallerDashcamIsRecording(state)) return dispatch(makeTakeATripAlert());
    const deviceId = selectFleetInstallerDeviceId(state);
    if (!deviceId) return dispatch(fleetInstallerTakePhotoError());

    const install = holdCurrentInstall(getState, dispatch);
    install.tell(fleetInstallerSetIsPhotoLoading(true));
    const capture = mutateOnce(getState, dispatch, mutations.BrixFleetCaptureStillImageFromDevice, { deviceId });
    // A rejected request is turned into the error action here instead of being thrown, so the line
    // that ends the loading is still reached.
    install.tell(await capture.then(makeOutcome, fleetInstallerTakePhotoError));
    install.tell(fleetInstallerSetIsPhotoLoading(false));
  },
);

/**
 * An answer can arrive and still be a failure: no result, no stills or imageNotFound gives the
 * same error action as a rejected request.
 */
function makeOutcome(result: ResultOf<'BrixFleetCaptureStillImageFromDevice'> | undefined): Action {
  const stills = result?.captureStillImageFromDevice;
  if (!stills || stills.imageNotFound) return fleetInstallerTakePhotoError();
  // One type covers both pictures, and whatever is not 'jpeg' is labelled as MP4 video.
  const prefix = stills.imageType === 'jpeg' ? 'data:image/jpeg;base64,' : 'data:video/mp4;base64,';
  // A missing picture becomes null, since a prefix without data would look like an image that
  // exists.
  const toUrl = (base64: string | null | undefined) => (base64 ? prefix + base64 : null);
  return fleetInstallerSetImageData({
    frontFacingImageData: toUrl(stills.base64Data),
    driverFacingImageData: toUrl(stills.driverFacingBase64Data),
  });
}

/**
 * The button has no onPress, so the alert only advises and starts nothing.
 */
function makeTakeATripAlert() {
  return globalEnqueueBigButtonBlockingAlert({
    title: { id: 'fleet-installer-cameraCalibrationTakeVehicleOnAShortTrip' },
    subtitle: { id: 'fleet-installer-cameraCalibrationDriveShortDistance' },
    iconProps: { name: 'warning', size: 'xl', color: colors.amber },
    dismissOnPressMask: true,
    buttons: [
      {
        label: { id: 'reusable-interjection-okAllCaps' },
        color: 'primary',
        testID: 'fleet-installer-take-a-trip-modal-ok',
      },
    ],
  });
}
