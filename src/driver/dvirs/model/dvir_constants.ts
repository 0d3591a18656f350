/** The vocabulary of the driver vehicle inspection report (DVIR). The values are stored and sent as they are. */

export const DvirTargetType = { vehicle: 'truck', trailer: 'trailer', tractorAndTrailer: 'truck+trailer' } as const;
/**
 * The union of the values, not of the keys: 'truck' fits, 'vehicle' does not.
 */
export type DvirTargetType = (typeof DvirTargetType)[keyof typeof DvirTargetType];

/**
 * The record is keyed by the whole union, so a new target type does not compile until it has a
 * translation here.
 */
export const DvirTargetTypeToTranslationsId: Readonly<Record<DvirTargetType, string>> = {
  [DvirTargetType.vehicle]: 'reusable-noun-vehicle',
  [DvirTargetType.trailer]: 'reusable-noun-trailer',
  [DvirTargetType.tractorAndTrailer]: 'dvir-label-tractorTrailer',
};

export const DvirInspectionType = { untyped: 0, preTrip: 1, postTrip: 2, mechanic: 3 } as const;
export type DvirInspectionType = (typeof DvirInspectionType)[keyof typeof DvirInspectionType];

/**
 * The keys are the numbers of `DvirInspectionType` written out; they have to change together.
 */
export const dvirInspectionTypeToTranslationId: Readonly<Record<DvirInspectionType, string>> = {
  0: 'DvirConstants.UNSPECIFIED',
  1: 'DvirConstants.PRE_TRIP',
  2: 'DvirConstants.POST_TRIP',
  3: 'DvirConstants.MECHANIC',
};

/** The driver's verdict in the form. */
export const VehicleSafety = { safe: 'safe', unsafe: 'unsafe' } as const;
export type VehicleSafety = (typeof VehicleSafety)[keyof typeof VehicleSafety];

/** Of a stored report, as the backend gives it. */
export const SafetyStatus = { Unsafe: 0, Safe: 1, Resolved: 2 } as const;
export type SafetyStatus = (typeof SafetyStatus)[keyof typeof SafetyStatus];

/** Of a stored report, as the screens show it. */
export const DvirSafetyResolutionStatus = { safe: 'safe', unsafe: 'unsafe', resolved: 'resolved' } as const;
/**
 * `keyof` gives the right union only because each key equals its value.
 */
export type DvirSafetyResolutionStatus = keyof typeof DvirSafetyResolutionStatus;

/**
 * A number outside these three, such as 7, finds undefined although the type promises a status, so
 * a caller needs a fallback of its own. Unsafe is 0: a test for truthiness would take it for a
 * missing status.
 */
export const SafetyStatusMapping: Readonly<Record<number, DvirSafetyResolutionStatus>> = {
  [SafetyStatus.Safe]: DvirSafetyResolutionStatus.safe,
  [SafetyStatus.Resolved]: DvirSafetyResolutionStatus.resolved,
  [SafetyStatus.Unsafe]: DvirSafetyResolutionStatus.unsafe,
};

/**
 * The property names matter as well as the numbers, since the translation keys below are built
 * from them. Renaming one changes its key.
 */
export const DvirSection = {
  exteriorFront: 0,
  exteriorRear: 1,
  sideUnderneath: 2,
  driverCabin: 3,
  passengerArea: 4,
  other: 5,
} as const;
export type DvirSection = (typeof DvirSection)[keyof typeof DvirSection];

/**
 * Turns the table round: `exteriorRear: 1` becomes `1: 'dvir-section-exteriorRear'`. A section
 * number that is not listed finds undefined.
 */
export const dvirSectionToTranslationId: Readonly<Record<number, string>> = Object.fromEntries(
  Object.entries(DvirSection).map(([name, section]) => [section, `dvir-section-${name}`]),
);

export const DvirFormStates = {
  needsTargetSelection: 'needsTargetSelection',
  incomplete: 'incomplete',
  readyForCertification: 'readyForCertification',
} as const;
export type DvirFormStates = keyof typeof DvirFormStates;

/**
 * Several can apply at once, so the form passes them as a set. Keys and values must stay equal, as
 * the type below is made from the keys.
 */
export const DriverDvirFormError = {
  missingLocation: 'missingLocation',
  missingWalkaroundPhotos: 'missingWalkaroundPhotos',
  missingSafety: 'missingSafety',
  missingPrePost: 'missingPrePost',
  missingOdometer: 'missingOdometer',
  missingLicensePlate: 'missingLicensePlate',
  trailerNameLength: 'trailerNameLength',
  invalidVin: 'invalidVin',
  missingVehicleDefectInspections: 'missingVehicleDefectInspections',
  missingTrailerDefectInspections: 'missingTrailerDefectInspections',
} as const;
export type DriverDvirFormError = keyof typeof DriverDvirFormError;

/**
 * The order counts: photos are picked and removed by their index in this list. No slot has an
 * image, so each starts empty.
 */
export const defaultDvirVehicleWalkaroundSlots = [
  { id: 'reusable-noun-front' },
  { id: 'reusable-noun-back' },
  { id: 'reusable-noun-driver' },
  { id: 'reusable-noun-passenger' },
] as const;

export const defaultDvirTrailerWalkaroundSlots = [
  { id: 'dvir-label-trailerBack' },
  { id: 'dvir-label-trailerLeft' },
  { id: 'dvir-label-trailerRight' },
] as const;

export const driverDvirLoadMoreIncrement = 5;
export const maxDesiredPrevDvirCount = 50;
export const MAX_DVIR_TRAILER_NAME_LENGTH = 190;
/** In the unit that the driver sees: seven digits, as on the dashboard. */
export const MAX_DVIR_ODOMETER_READING = 9_999_999;
