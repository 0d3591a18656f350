import { now } from '#core/time/synced_clock.ts';
import type { CableRecommendation, DetailField, EuAnswers, VehicleDetails } from '#fleet/installer/installer_types.ts';
import {
  DeviceType,
  HasFmsPort,
  VehicleMake,
  VehicleType,
  VehicleYearGroup,
} from '#fleet/installer/installer_types.ts';
import type { TranslatableText } from '#localization/translate.ts';

/** One vehicle's install. */
export interface IndividualInstallState extends VehicleDetails, EuAnswers {
  /** Late answers find their install by this id: an index changes when another install is deleted. */
  readonly id?: string;
  readonly userId: number | null;
  readonly orgId: number | null;
  readonly startMs: number;
  /** In the order in which they were ticked. */
  readonly targetDevices: readonly DeviceType[];

  /** Of the gateway, also where only a camera is installed. */
  readonly serial: string;
  readonly isScannedSerial: boolean;
  readonly isActivateLoading: boolean;
  readonly hasActivated: boolean;
  readonly vehicleSearchQuery: string;

  /** Null until the step is done; the empty text where no cable matched. */
  readonly confirmedCable: TranslatableText | null;
  readonly cableRecommendations: readonly CableRecommendation[];
  readonly cableRecsAreLoading: boolean;
  readonly hasTachograph: boolean;

  readonly startVerifyFlowMs: number | null;
  readonly shownInstallTipsToast: boolean;
  readonly shownTimeoutToast: boolean;

  /** Entered here and not saved yet: the form never starts with the vehicle's own. */
  readonly odometerMeters?: number | undefined;
  /** Changed here and not saved yet: the backend's values don't replace them. */
  readonly unsavedFields?: readonly DetailField[];
  /** The vehicle's tags when the installer began to pick others. */
  readonly tagIdsBeforeChange?: readonly number[];
  readonly hasEnteredMetadata: boolean;

  readonly startCmVerifyFlowMs: number | null;
  readonly hasSeenDashcam: boolean;
  /** Device time of the last request to record that succeeded; 0 is never. */
  readonly triggerRecordingLastCalled: number;
  /** Data URLs of a megabyte or so. They are neither stored nor logged. */
  readonly frontFacingImageData: string | null;
  readonly driverFacingImageData: string | null;
  readonly isPhotoLoading: boolean;
  /** Since the last capture that succeeded. */
  readonly captureImageFailureCount: number;
  readonly isDoneCalibrating: boolean;
  readonly skippedCalibration: boolean;
}

/** Outlives a sign-out: it belongs to the phone, whoever installs with it. */
export interface FleetInstallerExperienceState {
  readonly hasSeenWelcomeScreen: boolean;
  /** 1 to 5. */
  readonly feedbackRating?: number | undefined;
  readonly hasSubmittedFeedback: boolean;
  /** The orders whose tooltip was dismissed; 0 stands for one that wasn't known. */
  readonly tooltipOrderIds: readonly number[];
  readonly completedInstalls: number;
  /** -1 once the current install was deleted. */
  readonly activeInstallIdx: number;
  /** Of every user and organization, oldest first. */
  readonly inProgressInstalls: readonly IndividualInstallState[];
}

export const initialFleetInstallerExperienceState: FleetInstallerExperienceState = {
  hasSeenWelcomeScreen: false,
  hasSubmittedFeedback: false,
  tooltipOrderIds: [],
  completedInstalls: 0,
  activeInstallIdx: 0,
  inProgressInstalls: [],
};

/** All that an install knows of its camera, before there is one. */
export const untouchedCamera = {
  startCmVerifyFlowMs: null,
  hasSeenDashcam: false,
  triggerRecordingLastCalled: 0,
  frontFacingImageData: null,
  driverFacingImageData: null,
  isPhotoLoading: false,
  captureImageFailureCount: 0,
  isDoneCalibrating: false,
  skippedCalibration: false,
} as const satisfies Partial<IndividualInstallState>;

export function newIndividualInstallState(): IndividualInstallState {
  return {
    userId: null,
    orgId: null,
    startMs: now(),
    targetDevices: [],
    serial: '',
    isScannedSerial: false,
    isActivateLoading: false,
    hasActivated: false,
    vehicleSearchQuery: '',
    confirmedCable: null,
    cableRecommendations: [],
    cableRecsAreLoading: false,
    hasTachograph: false,
    vehicleType: VehicleType.heavyGoods,
    vehicleYearGroup: VehicleYearGroup.before2001,
    vehicleMake: VehicleMake.mercedesGroup,
    hasFmsPort: HasFmsPort.yesFms,
    startVerifyFlowMs: null,
    shownInstallTipsToast: false,
    shownTimeoutToast: false,
    name: '',
    licensePlate: '',
    vin: '',
    tagIds: [],
    hasEnteredMetadata: false,
    ...untouchedCamera,
  };
}

export function curInstall(state: FleetInstallerExperienceState): IndividualInstallState | undefined {
  return state.inProgressInstalls[state.activeInstallIdx];
}

/** Whether the install has nothing in it that is worth keeping. */
export function isInstallBlank(install: IndividualInstallState): boolean {
  return install.targetDevices.includes(DeviceType.vg) ? !install.hasActivated : install.serial === '';
}

/** Whether the install has details that aren't saved yet. Only the details page sends them. */
export function hasUnsavedDetails({ unsavedFields, odometerMeters }: IndividualInstallState): boolean {
  return Boolean(unsavedFields?.length) || odometerMeters !== undefined;
}

export function keyOfInstall(install: IndividualInstallState): string {
  return install.id ?? String(install.startMs);
}
