/** What each action changes in one install. */

import type { Action } from '#core/store/actions.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import { deviceRandom } from '#device/system/random.ts';
import type { InstalledDevice } from '#fleet/installer/device_details_selectors.ts';
import { detailsOfDevice } from '#fleet/installer/device_details_selectors.ts';
import {
  fleetInstallerAbandonDetailsPage,
  fleetInstallerAbandonRenamePage,
  fleetInstallerClearSelectedTagIds,
  fleetInstallerConfirmCable,
  fleetInstallerDeselectTagIds,
  fleetInstallerDoneCalibrating,
  fleetInstallerExperienceActivationSuccess,
  fleetInstallerExperienceSetDeviceName,
  fleetInstallerExperienceSetIsScannedSerial,
  fleetInstallerExperienceSetLicensePlate,
  fleetInstallerExperienceSetOdometerMeters,
  fleetInstallerExperienceSetSerial,
  fleetInstallerExperienceSetVin,
  fleetInstallerGiveUpDetails,
  fleetInstallerOnChangeVehicleSearchQuery,
  fleetInstallerReleaseFields,
  fleetInstallerSelectTagIds,
  fleetInstallerSelectVehicle,
  fleetInstallerSetActivateIsLoading,
  fleetInstallerSetCableRecommendations,
  fleetInstallerSetCableRecommendationsAreLoading,
  fleetInstallerSetEuAnswer,
  fleetInstallerSetHasEnteredMetadata,
  fleetInstallerSetHasTachograph,
  fleetInstallerSetImageData,
  fleetInstallerSetIsPhotoLoading,
  fleetInstallerSetShownInstallerTips,
  fleetInstallerSetShownTimeout,
  fleetInstallerStartInstallTimeout,
  fleetInstallerStartVerificationCm,
  fleetInstallerTakePhotoError,
  fleetInstallerToggleTargetDevice,
  fleetInstallerUpdateTriggerRecordingLastCalled,
} from '#fleet/installer/installer_actions.ts';
import type { FleetInstallerExperienceState, IndividualInstallState } from '#fleet/installer/installer_state.ts';
import { untouchedCamera } from '#fleet/installer/installer_state.ts';
import type { DetailField } from '#fleet/installer/installer_types.ts';
import { detailFields } from '#fleet/installer/installer_types.ts';
import { isSameSerial } from '#fleet/installer/serials.ts';

type Install = IndividualInstallState;
/**
 * A key that is absent leaves the field as it is, but a key that holds undefined clears it,
 * because the changes are spread over the install.
 */
type Changes = Partial<Install>;

/** Undefined for an action that isn't about an install's fields, or that comes at a time when it doesn't count. */
export function changesOfInstall(install: Install, action: Action): Changes | undefined {
  // The first result that isn't undefined wins. An empty object is a result too: the action was
  // recognized and changes nothing.
  return (
    changeGateway(install, action) ??
    changeCable(action) ??
    changeCamera(install, action) ??
    changeDetails(install, action)
  );
}

function changeGateway(install: Install, action: Action): Changes | undefined {
  if (fleetInstallerToggleTargetDevice.guard(action)) {
    // The length tells whether the type was there. A list of vg becomes vg, dx5x when dx5x is
    // toggled, and vg again when it is toggled once more.
    const others = install.targetDevices.filter((type) => type !== action.payload);
    return { targetDevices: others.length < install.targetDevices.length ? others : [...others, action.payload] };
  }
  // The scanner goes on reading while the activation runs, and the next box may come into its sight.
  if (!install.isActivateLoading) {
    if (fleetInstallerExperienceSetSerial.guard(action)) {
      // Spaces around a scanned or typed serial are cut before the comparison, so they can't pass
      // for another box.
      const serial = action.payload.trim();
      // The details were saved for the gateway in the former box.
      return isSameSerial(serial, install.serial) ? { serial } : { serial, hasEnteredMetadata: false };
    }
    if (fleetInstallerExperienceSetIsScannedSerial.guard(action)) return { isScannedSerial: action.payload };
  }
  // Stands outside the check for a running activation: inside it, the false that ends the loading
  // would be ignored.
  if (fleetInstallerSetActivateIsLoading.guard(action)) return { isActivateLoading: action.payload };
  // After activation the tags follow the vehicle's again. Other unsaved fields stay marked.
  if (fleetInstallerExperienceActivationSuccess.guard(action))
    return { hasActivated: true, ...release(install, ['tagIds']) };
  // The first start counts. Opening the page again keeps the old time, so the timeout isn't
  // prolonged.
  if (fleetInstallerStartInstallTimeout.guard(action))
    return { startVerifyFlowMs: install.startVerifyFlowMs ?? action.meta.happenedAtMs };
  if (fleetInstallerSetShownInstallerTips.guard(action)) return { shownInstallTipsToast: action.payload };
  if (fleetInstallerSetShownTimeout.guard(action)) return { shownTimeoutToast: action.payload };
  return undefined;
}

function changeCable(action: Action): Changes | undefined {
  if (fleetInstallerSetCableRecommendations.guard(action)) return { cableRecommendations: action.payload };
  if (fleetInstallerSetCableRecommendationsAreLoading.guard(action)) return { cableRecsAreLoading: action.payload };
  if (fleetInstallerSetHasTachograph.guard(action)) return { hasTachograph: action.payload };
  // The payload has the shape of the changes already and may set several fields at once.
  if (fleetInstallerSetEuAnswer.guard(action)) return action.payload;
  if (fleetInstallerConfirmCable.guard(action)) return { confirmedCable: action.payload };
  return undefined;
}

function changeCamera(install: Install, action: Action): Changes | undefined {
  if (fleetInstallerOnChangeVehicleSearchQuery.guard(action)) return { vehicleSearchQuery: action.payload };
  if (fleetInstallerSelectVehicle.guard(action)) {
    const { serial, name } = action.payload;
    // The vehicle is the same, so the photos and the progress of its camera are kept.
    if (isSameSerial(serial, install.serial)) return { serial, name };
    // With a new id the install gets none of the answers that are still to come for the former vehicle.
    return { ...untouchedCamera, serial, name, id: deviceRandom.current.uuid() };
  }
  if (fleetInstallerStartVerificationCm.guard(action))
    return { startCmVerifyFlowMs: install.startCmVerifyFlowMs ?? action.meta.happenedAtMs };
  // Each call overwrites the last, and the time is the device's, unlike the start times above. It
  // must be compared with the device's clock.
  if (fleetInstallerUpdateTriggerRecordingLastCalled.guard(action))
    return { triggerRecordingLastCalled: action.meta.happenedAtDeviceMs };
  if (fleetInstallerSetIsPhotoLoading.guard(action)) return { isPhotoLoading: action.payload };
  // A photo resets the count, so it holds the failures in a row: two failures, a photo and one
  // more failure give 1.
  if (fleetInstallerSetImageData.guard(action)) return { ...action.payload, captureImageFailureCount: 0 };
  if (fleetInstallerTakePhotoError.guard(action))
    return { captureImageFailureCount: install.captureImageFailureCount + 1 };
  // Skipping sets a flag of its own and leaves isDoneCalibrating alone, so a skipped calibration
  // can be told from a finished one.
  if (fleetInstallerDoneCalibrating.guard(action))
    return action.payload.skipped ? { skippedCalibration: true } : { isDoneCalibrating: true };
  return undefined;
}

function changeDetails(install: Install, action: Action): Changes | undefined {
  if (fleetInstallerExperienceSetDeviceName.guard(action)) return edit(install, 'name', action.payload);
  if (fleetInstallerExperienceSetLicensePlate.guard(action)) return edit(install, 'licensePlate', action.payload);
  if (fleetInstallerExperienceSetVin.guard(action)) return edit(install, 'vin', action.payload);
  // Not marked in unsavedFields, unlike the fields above: a value other than undefined is itself
  // the sign that a reading waits to be saved.
  if (fleetInstallerExperienceSetOdometerMeters.guard(action)) return { odometerMeters: action.payload };
  // Ids come as strings and are kept as numbers. Tags 3 and 5 with a payload of "5" and "8" give
  // 3, 5, 8: duplicates fall out and the order stays.
  if (fleetInstallerSelectTagIds.guard(action))
    return editTags(install, [...new Set([...install.tagIds, ...action.payload.map(Number)])]);
  if (fleetInstallerDeselectTagIds.guard(action)) {
    // Converted first, since a set of strings would match none of the numbers and nothing would be
    // removed.
    const removed = new Set(action.payload.map(Number));
    return editTags(
      install,
      install.tagIds.filter((id) => !removed.has(id)),
    );
  }
  if (fleetInstallerClearSelectedTagIds.guard(action)) return editTags(install, []);
  if (fleetInstallerReleaseFields.guard(action)) return release(install, action.payload);
  if (fleetInstallerSetHasEnteredMetadata.guard(action)) {
    const hasEnteredMetadata = action.payload;
    // The odometer reading goes once it is saved: sent again with the next change, it would set the vehicle's back.
    const saved = { odometerMeters: undefined, ...release(install, detailFields) };
    // True means that the details are saved, so the marks and the odometer go with it. False
    // changes the flag alone and keeps what the installer has typed.
    return hasEnteredMetadata ? { hasEnteredMetadata, ...saved } : { hasEnteredMetadata };
  }
  // The payload's values and the release go into one change. Released without them, the typed
  // values would stand as the vehicle's until the next result came.
  if (fleetInstallerAbandonDetailsPage.guard(action) || fleetInstallerGiveUpDetails.guard(action))
    return { ...action.payload, ...release(install, detailFields) };
  if (fleetInstallerAbandonRenamePage.guard(action))
    return { name: action.payload.currentName, ...release(install, ['name']) };
  return undefined;
}

/** The backend's values, but for the fields that the installer is changing. */
export function changesFromDevice(install: Install, device: InstalledDevice): Changes {
  const saved = detailsOfDevice(device);
  // The comparison is deep because tagIds is a list: a new list with the same ids isn't a change.
  const outdated = detailFields.filter(
    (field) => !install.unsavedFields?.includes(field) && !deepEquals(saved[field], install[field]),
  );
  // Empty if nothing is outdated, and withInstallChanges then returns the slice itself.
  return Object.fromEntries(outdated.map((field) => [field, saved[field]]));
}

/**
 * Writes the value and marks the field as unsaved, which shields it from changesFromDevice until
 * it is released. A field is marked once, however often it is edited.
 */
function edit<F extends DetailField>({ unsavedFields = [] }: Install, field: F, value: Install[F]): Changes {
  return { [field]: value, unsavedFields: unsavedFields.includes(field) ? unsavedFields : [...unsavedFields, field] };
}

function editTags(install: Install, tagIds: readonly number[]): Changes {
  // The list before the change is stored with the first edit alone. From 1, 2, adding 3 and then
  // removing 1 leaves 2, 3 with 1, 2 still as the base, so a save can tell what was added and what
  // was taken off.
  const isBegun = install.unsavedFields?.includes('tagIds');
  return { ...(!isBegun && { tagIdsBeforeChange: install.tagIds }), ...edit(install, 'tagIds', tagIds) };
}

/**
 * Takes the marks off and leaves the values. Releasing name from name, vin leaves vin. Without any
 * marks it returns no key at all, because a fresh empty list would count as a change in
 * shallowEqual.
 */
function release({ unsavedFields }: Install, fields: readonly DetailField[]): Changes {
  return unsavedFields?.length ? { unsavedFields: unsavedFields.filter((field) => !fields.includes(field)) } : {};
}

/** Returns the same slice where every value is there already: the scanner repeats a code while it sees it. */
export function withInstallChanges(
  state: FleetInstallerExperienceState,
  index: number,
  changes: Changes,
): FleetInstallerExperienceState {
  // An index outside the list, as when no install is open, leaves the state as it is.
  const install = state.inProgressInstalls[index];
  if (!install) return state;
  const changed = { ...install, ...changes };
  // The comparison is shallow, so a list that was rebuilt with the same content still gives a new
  // slice.
  if (shallowEqual(changed, install)) return state;
  // The other installs keep their identity and their places, so indexes held elsewhere stay valid.
  return { ...state, inProgressInstalls: state.inProgressInstalls.map((held, i) => (i === index ? changed : held)) };
}
