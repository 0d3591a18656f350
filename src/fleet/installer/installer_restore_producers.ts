/** Takes the slice back from the disk. Stills, loading flags and the rating never come back. */
import type { FleetInstallerExperienceState, IndividualInstallState } from '#fleet/installer/installer_state.ts';
import { isInstallBlank, newIndividualInstallState } from '#fleet/installer/installer_state.ts';
import type { CableRecommendation } from '#fleet/installer/installer_types.ts';
import {
  DeviceType,
  detailFields,
  HasFmsPort,
  VehicleMake,
  VehicleType,
  VehicleYearGroup,
} from '#fleet/installer/installer_types.ts';
import {
  isFiniteNumber,
  isFlag,
  isListOf,
  isOneOf,
  isRecord,
  isText,
  notRestored,
  readBy,
  restoreFields,
} from '#frame/persistence/restored_values.ts';
import type { TranslatableText } from '#localization/translate.ts';

/**
 * Lays the stored slice over the given state in two passes: field by field first, then over the
 * list of installs as a whole. The stored value is unknown until its fields have passed their
 * checks.
 */
export function restoreInstallerExperience(
  state: FleetInstallerExperienceState,
  stored: unknown,
): FleetInstallerExperienceState {
  // Each key is paired with the check for its stored value. A number check suits activeInstallIdx
  // because -1 is a legal value there. A stored inProgressInstalls that isn't an array reads as
  // undefined, so map is never called on it.
  const restored = restoreFields(state, stored, {
    hasSeenWelcomeScreen: isFlag,
    hasSubmittedFeedback: isFlag,
    tooltipOrderIds: isListOf(isFiniteNumber),
    completedInstalls: isFiniteNumber,
    activeInstallIdx: isFiniteNumber,
    feedbackRating: notRestored,
    inProgressInstalls: readBy((installs) => (Array.isArray(installs) ? installs.map(restoreInstall) : undefined)),
  });
  // Runs on restored installs because isInstallBlank calls includes on targetDevices, which must
  // be a list by then. A gateway install with a typed serial but hasActivated false is dropped; a
  // camera-only install with a serial stays.
  const inProgressInstalls = restored.inProgressInstalls.filter((install) => !isInstallBlank(install));
  return { ...restored, inProgressInstalls };
}

/**
 * Starts from a fresh blank install for every entry, so two installs share no base object. Enum
 * fields are checked against the values the enums have now, which keeps out a stored value that no
 * longer exists.
 */
function restoreInstall(stored: unknown): IndividualInstallState {
  return restoreFields(newIndividualInstallState(), stored, {
    id: isText,
    userId: isFiniteNumber,
    orgId: isFiniteNumber,
    startMs: isFiniteNumber,
    targetDevices: isListOf(isOneOf(Object.values(DeviceType))),
    serial: isText,
    isScannedSerial: isFlag,
    isActivateLoading: notRestored,
    hasActivated: isFlag,
    vehicleSearchQuery: isText,
    confirmedCable: isConfirmedCable,
    cableRecommendations: isListOf(isRecommendation),
    cableRecsAreLoading: notRestored,
    hasTachograph: isFlag,
    vehicleType: isOneOf(Object.values(VehicleType)),
    vehicleYearGroup: isOneOf(Object.values(VehicleYearGroup)),
    vehicleMake: isOneOf(Object.values(VehicleMake)),
    hasFmsPort: isOneOf(Object.values(HasFmsPort)),
    startVerifyFlowMs: isFiniteNumber,
    shownInstallTipsToast: isFlag,
    shownTimeoutToast: isFlag,
    name: isText,
    licensePlate: isText,
    vin: isText,
    tagIds: isListOf(isFiniteNumber),
    odometerMeters: isFiniteNumber,
    unsavedFields: isListOf(isOneOf(detailFields)),
    tagIdsBeforeChange: isListOf(isFiniteNumber),
    hasEnteredMetadata: isFlag,
    startCmVerifyFlowMs: isFiniteNumber,
    hasSeenDashcam: isFlag,
    triggerRecordingLastCalled: isFiniteNumber,
    frontFacingImageData: notRestored,
    driverFacingImageData: notRestored,
    isPhotoLoading: notRestored,
    captureImageFailureCount: isFiniteNumber,
    isDoneCalibrating: isFlag,
    skippedCalibration: isFlag,
  });
}

/**
 * Accepts plain text or a record whose id is text. Other keys of the record aren't looked at.
 */
function isConfirmedCable(value: unknown): value is TranslatableText {
  return isText(value) || (isRecord(value) && isText(value.id));
}

/**
 * Checks just the two fields named here; anything else in the record passes unchecked.
 */
function isRecommendation(value: unknown): value is CableRecommendation {
  return isRecord(value) && isFiniteNumber(value.cableId) && isText(value.cableSku);
}
