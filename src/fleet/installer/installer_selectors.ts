/*
 * Reads the installer slice of the store, either a field of the slice itself or a field of the
 * current install. The current install falls back to a blank one, so its field selectors yield
 * defaults instead of failing while there is none. Target devices and tag ids are turned into sets
 * for membership tests. Two selectors reshape more: one makes the copy of the slice that is fit
 * for storing, the other narrows the installs to the current user and organization.
 */
import type { RootState } from '#app/root_state.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import type { FleetInstallerExperienceState, IndividualInstallState } from '#fleet/installer/installer_state.ts';
import { curInstall, newIndividualInstallState } from '#fleet/installer/installer_state.ts';
import type { DeviceType } from '#fleet/installer/installer_types.ts';
import { selectGlobalCurrentUserId } from '#organizations/current_user_selectors.ts';
import { selectGlobalOrgId } from '#organizations/organizations_selectors.ts';

export const selectFleetInstallerExperience = createSelector(
  'selectFleetInstallerExperience',
  selectState,
  ({ fleetInstallerExperience }) => fleetInstallerExperience,
);

/**
 * The key's literal type is kept through K, so each selector made here has the exact type of its
 * field. The name is passed on to createSelector and should match the exported constant.
 */
function selectSliceField<K extends keyof FleetInstallerExperienceState>(name: string, key: K) {
  return createSelector(name, selectFleetInstallerExperience, (slice) => slice[key]);
}

/**
 * Undefined until a rating is given, as the initial state has no such key.
 */
export const selectFleetInstallerFeedbackRating = selectSliceField(
  'selectFleetInstallerFeedbackRating',
  'feedbackRating',
);
export const selectFleetInstallerHasSubmittedFeedback = selectSliceField(
  'selectFleetInstallerHasSubmittedFeedback',
  'hasSubmittedFeedback',
);
export const selectFleetInstallerTooltipOrderIds = selectSliceField(
  'selectFleetInstallerTooltipOrderIds',
  'tooltipOrderIds',
);

/**
 * Leaves out the rating and empties the stills and loading flags of every install; the restoring
 * code refuses the same fields, so a new field of this kind has to be handled on both sides. A
 * loading flag stored as true would outlive the request it stands for. The installs are copied, so
 * the stills in the live state stay untouched.
 */
export const selectFleetPersistableInstallerExperience = createSelector(
  'selectFleetPersistableInstallerExperience',
  selectFleetInstallerExperience,
  ({ feedbackRating: _, ...slice }): FleetInstallerExperienceState => ({
    ...slice,
    inProgressInstalls: slice.inProgressInstalls.map((install) => ({
      ...install,
      frontFacingImageData: null,
      driverFacingImageData: null,
      isPhotoLoading: false,
      isActivateLoading: false,
      cableRecsAreLoading: false,
    })),
  }),
);

/**
 * Pairs an install with its place in the full list, because that is what activeInstallIdx counts
 * in.
 */
interface ListedInstall {
  /** Among the installs of all users. */
  readonly idx: number;
  readonly install: IndividualInstallState;
}

/**
 * Filters and numbers in one flatMap so that idx remains the index in the unfiltered list. With
 * installs of users 7, 9 and 7 in one organization and user 7 signed in, the result has idx 0 and
 * 2. Filtering first and numbering afterwards would give 0 and 1, and 1 is the other user's
 * install.
 */
export const selectFleetInstallerInProgressInstalls = createSelector(
  'selectFleetInstallerInProgressInstalls',
  (state: RootState) => selectFleetInstallerExperience(state).inProgressInstalls,
  selectGlobalCurrentUserId,
  selectGlobalOrgId,
  (installs, userId, orgId): readonly ListedInstall[] =>
    installs.flatMap((install, idx) =>
      install.userId === userId && install.orgId === orgId ? [{ idx, install }] : [],
    ),
);

/** A blank one while there is none. */
export const selectFleetInstallerCurrentInstall = createSelector(
  'selectFleetInstallerCurrentInstall',
  selectFleetInstallerExperience,
  (slice) => curInstall(slice) ?? newIndividualInstallState(),
);

/**
 * Like selectSliceField, but for the current install. Without one, the value comes from
 * newIndividualInstallState: empty text, false, null or 0 for most fields.
 */
function selectInstallField<K extends keyof IndividualInstallState>(name: string, key: K) {
  return createSelector(name, selectFleetInstallerCurrentInstall, (install) => install[key]);
}

export const selectFleetInstallerDeviceName = selectInstallField('selectFleetInstallerDeviceName', 'name');
export const selectFleetInstallerSerial = selectInstallField('selectFleetInstallerSerial', 'serial');
export const selectFleetInstallerHasActivated = selectInstallField('selectFleetInstallerHasActivated', 'hasActivated');
export const selectFleetInstallerIsScannedSerial = selectInstallField(
  'selectFleetInstallerIsScannedSerial',
  'isScannedSerial',
);
/**
 * While there is no current install this is the time at which the blank one was made, not the
 * start of a real install.
 */
export const selectFleetInstallerStartMs = selectInstallField('selectFleetInstallerStartMs', 'startMs');
export const selectFleetInstallerTriggerRecordingLastCalled = selectInstallField(
  'selectFleetInstallerTriggerRecordingLastCalled',
  'triggerRecordingLastCalled',
);
export const selectFleetInstallerstartVerifyFlowMs = selectInstallField(
  'selectFleetInstallerstartVerifyFlowMs',
  'startVerifyFlowMs',
);
export const selectFleetInstallerStartCmVerifyFlowMs = selectInstallField(
  'selectFleetInstallerStartCmVerifyFlowMs',
  'startCmVerifyFlowMs',
);
export const selectFleetInstallerHasShownTimeout = selectInstallField(
  'selectFleetInstallerHasShownTimeout',
  'shownTimeoutToast',
);
export const selectFleetInstallerHasShownInstallTips = selectInstallField(
  'selectFleetInstallerHasShownInstallTips',
  'shownInstallTipsToast',
);
/**
 * Null and the empty text mean different things here, so a plain truthiness test would mix up an
 * open step with one where no cable matched.
 */
export const selectFleetInstallerConfirmedCable = selectInstallField(
  'selectFleetInstallerConfirmedCable',
  'confirmedCable',
);
export const selectFleetInstallerVin = selectInstallField('selectFleetInstallerVin', 'vin');
export const selectFleetInstallerFrontFacingImageData = selectInstallField(
  'selectFleetInstallerFrontFacingImageData',
  'frontFacingImageData',
);
export const selectFleetInstallerDriverFacingImageData = selectInstallField(
  'selectFleetInstallerDriverFacingImageData',
  'driverFacingImageData',
);
export const selectFleetInstallerCaptureImageFailureCount = selectInstallField(
  'selectFleetInstallerCaptureImageFailureCount',
  'captureImageFailureCount',
);
export const selectFleetInstallerVehicleSearchQuery = selectInstallField(
  'selectFleetInstallerVehicleSearchQuery',
  'vehicleSearchQuery',
);
export const selectFleetInstallerCableRecsAreLoading = selectInstallField(
  'selectFleetInstallerCableRecsAreLoading',
  'cableRecsAreLoading',
);
export const selectFleetInstallerIsActivateLoading = selectInstallField(
  'selectFleetInstallerIsActivateLoading',
  'isActivateLoading',
);
export const selectFleetInstallerIsPhotoLoading = selectInstallField(
  'selectFleetInstallerIsPhotoLoading',
  'isPhotoLoading',
);
export const selectFleetInstallerHasSeenDashcam = selectInstallField(
  'selectFleetInstallerHasSeenDashcam',
  'hasSeenDashcam',
);
export const selectFleetInstallerIsDoneCalibrating = selectInstallField(
  'selectFleetInstallerIsDoneCalibrating',
  'isDoneCalibrating',
);
export const selectFleetInstallerSkippedCalibration = selectInstallField(
  'selectFleetInstallerSkippedCalibration',
  'skippedCalibration',
);
export const selectFleetInstallerHasEnteredMetadata = selectInstallField(
  'selectFleetInstallerHasEnteredMetadata',
  'hasEnteredMetadata',
);
export const selectFleetInstallerLicensePlate = selectInstallField('selectFleetInstallerLicensePlate', 'licensePlate');
/**
 * Undefined while nothing was entered, since a new install has no such key. An entered 0 is a
 * value: hasUnsavedDetails compares with undefined for that reason.
 */
export const selectFleetInstallerOdometerMeters = selectInstallField(
  'selectFleetInstallerOdometerMeters',
  'odometerMeters',
);

/**
 * Takes the targetDevices array as its input rather than the whole install, so the set depends on
 * that array alone. A set iterates in insertion order, which keeps the order of ticking, and a
 * device listed twice counts once.
 */
export const selectFleetInstallerTargetDevices = createSelector(
  'selectFleetInstallerTargetDevices',
  (state: RootState) => selectFleetInstallerCurrentInstall(state).targetDevices,
  (types): ReadonlySet<DeviceType> => new Set(types),
);

/**
 * Ids as a set, so [4, 9, 4] becomes two entries. The tag selection tree is built from it.
 */
export const selectFleetInstallerTagIds = createSelector(
  'selectFleetInstallerTagIds',
  (state: RootState) => selectFleetInstallerCurrentInstall(state).tagIds,
  (ids): ReadonlySet<number> => new Set(ids),
);

/**
 * Also true while there is no current install, because the blank one has no tags.
 */
export const selectFleetInstallerTagIdSelectionIsEmpty = createSelector(
  'selectFleetInstallerTagIdSelectionIsEmpty',
  selectFleetInstallerTagIds,
  (ids) => ids.size === 0,
);
