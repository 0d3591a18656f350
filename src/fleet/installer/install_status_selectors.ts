/** How far the current install's gateway and camera have come. */

import { isEditableOdometer } from '#core/distances/odometers.ts';
import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { selectFleetInstallerDeviceOrgId } from '#fleet/installer/device_details_selectors.ts';
import { DashcamState, DeviceHealthStatus } from '#fleet/installer/device_state_constants.ts';
import {
  selectFleetInstallerHasSeenDashcam,
  selectFleetInstallerSerial,
} from '#fleet/installer/installer_selectors.ts';
import { isSameSerial } from '#fleet/installer/serials.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

const installedStatuses: readonly unknown[] = Object.values(DeviceHealthStatus).filter(
  (status) => status !== DeviceHealthStatus.NotInstalled && status !== DeviceHealthStatus.StatusNotSet,
);

const readyCameraStates: readonly unknown[] = [
  DashcamState.CAMERA_RECORDING,
  DashcamState.CAMERA_RECORDING_NOT_SAVING,
  DashcamState.CAMERA_STARTED,
  DashcamState.CAMERA_STOPPED,
];

/** A new camera restarts once it has its configuration. */
const REBOOT_MS = 2 * MILLISECONDS_IN_MINUTE;
const CAMERA_STATE_LIFE_MS = 5 * MILLISECONDS_IN_MINUTE;
/** The first firmware that can be asked to record. */
const recordingFirmware = { year: 2020, month: 8, day: 4 };

/** The store keeps the result of the install before, until this one's arrives. */
export const selectFleetInstallStatusResult = createSelector(
  'selectFleetInstallStatusResult',
  selectGlobalSubscriptionState,
  selectFleetInstallerSerial,
  ({ BrixFleetDeviceInstallStatus: result }, serial) =>
    isSameSerial(result?.value.device?.serial, serial) ? result : undefined,
);

const selectStatus = createSelector(
  'selectFleetInstallStatus',
  selectFleetInstallStatusResult,
  (result) => result?.value.device,
);

export const selectFleetInstallerDeviceIsInstalled = createSelector(
  'selectFleetInstallerDeviceIsInstalled',
  selectStatus,
  (status) => installedStatuses.includes(status?.healthStatus),
);

export const selectFleetInstallerShouldShowOdometerInput = createSelector(
  'selectFleetInstallerShouldShowOdometerInput',
  selectStatus,
  (status) => isEditableOdometer(status?.korvaneOdometer),
);

/** Whether the firmware is new enough; null while the gateway has named none. Its name begins with its date. */
export const selectFleetInstallerVGFirmwareVersionByDate = createSelector(
  'selectFleetInstallerVGFirmwareVersionByDate',
  selectGlobalSubscriptionState,
  ({ BrixFleetDeviceInstallStatus: result }): boolean | null => {
    const build =
      result?.value.device?.heartbeat?.[0]?.protoValue?.hubServerDeviceHeartbeat?.connection?.deviceHello?.build;
    if (!build) return null;
    const [year = 0, month = 0, day = 0] = build.split('-').map((part) => Number.parseInt(part, 10));
    if (year !== recordingFirmware.year) return year > recordingFirmware.year;
    return month === recordingFirmware.month ? day >= recordingFirmware.day : month > recordingFirmware.month;
  },
);

export const selectFleetInstallerDashcamConnection = createSelector(
  'selectFleetInstallerDashcamConnection',
  selectStatus,
  (status) => status?.dashcamConnected?.[0],
);

export const selectFleetInstallerDashcamIsConnected = createSelector(
  'selectFleetInstallerDashcamIsConnected',
  selectFleetInstallerDashcamConnection,
  (connection) => Boolean(connection?.protoValue?.dashcamConnectionState?.connectedState),
);

export const selectFleetInstallerDashcamConnectionTimeMs = createSelector(
  'selectFleetInstallerDashcamConnectionTimeMs',
  selectFleetInstallerDashcamConnection,
  (connection) => connection?.timeMs,
);

export const selectFleetInstallerDashcamIsConnectedOrRebooting = createSelector(
  'selectFleetInstallerDashcamIsConnectedOrRebooting',
  selectFleetInstallerDashcamIsConnected,
  selectFleetInstallerHasSeenDashcam,
  selectFleetInstallerDashcamConnectionTimeMs,
  selectGlobalNowMsWithMinutesPrecision,
  (isConnected, hasSeen, changedAtMs, nowMs) =>
    isConnected || Boolean(hasSeen && changedAtMs && changedAtMs + REBOOT_MS > nowMs),
);

export const selectFleetInstallerDashcamGateway = createSelector(
  'selectFleetInstallerDashcamGateway',
  selectStatus,
  (status) => status?.dashcamGateway,
);

export const selectFleetInstallerDashcamState = createSelector(
  'selectFleetInstallerDashcamState',
  selectFleetInstallerDashcamGateway,
  (dashcam) => dashcam?.dashcamState?.[0],
);

export const selectFleetInstallerDashcamHeartbeatHasCorrectOrg = createSelector(
  'selectFleetInstallerDashcamHeartbeatHasCorrectOrg',
  selectFleetInstallerDashcamGateway,
  selectFleetInstallerDeviceOrgId,
  (dashcam, orgId) => {
    const hello = dashcam?.heartbeat?.[0]?.protoValue?.hubServerDeviceHeartbeat?.connection?.deviceHello;
    return orgId !== undefined && hello?.orgId === orgId;
  },
);

/** Undefined where the camera is gone, or has been silent for too long. */
const selectPresentCameraState = createSelector(
  'selectFleetInstallerPresentCameraState',
  selectFleetInstallerDashcamIsConnected,
  selectFleetInstallerDashcamState,
  selectGlobalNowMsWithMinutesPrecision,
  (isConnected, report, nowMs) =>
    isConnected && report && nowMs - report.timeMs <= CAMERA_STATE_LIFE_MS ? report.cameraState : undefined,
);

export const selectFleetInstallerDashcamIsReadyToRecord = createSelector(
  'selectFleetInstallerDashcamIsReadyToRecord',
  selectPresentCameraState,
  (state) => readyCameraStates.includes(state),
);

export const selectFleetInstallerDashcamIsRecording = createSelector(
  'selectFleetInstallerDashcamIsRecording',
  selectPresentCameraState,
  (state) => state === DashcamState.CAMERA_RECORDING,
);

export const selectFleetInstallerDashcamVerificationIsComplete = createSelector(
  'selectFleetInstallerDashcamVerificationIsComplete',
  selectFleetInstallerDashcamIsConnectedOrRebooting,
  selectFleetInstallerDashcamHeartbeatHasCorrectOrg,
  selectFleetInstallerDashcamIsReadyToRecord,
  dashcamVerificationIsComplete,
);

/** Asked for the report alone: the installer may go on as soon as the camera is ready. */
function dashcamVerificationIsComplete(isDetected: boolean, isPaired: boolean, isReady: boolean): boolean {
  return isDetected && isPaired && isReady;
}
