/** Whether the form can be signed. */
import type { RootState } from '#app/root_state.ts';
import { createSelector } from '#core/store/selectors.ts';
import { validateVin } from '#core/texts/vin.ts';
import {
  selectDriverDvirAllTrailerDefectsAreInspected,
  selectDriverDvirAllTrailerDefectsAreRequired,
  selectDriverDvirAllVehicleDefectsAreInspected,
  selectDriverDvirAllVehicleDefectsAreRequired,
} from '#driver/dvirs/form/dvir_defects_selectors.ts';
import {
  selectDriverDvirForm,
  selectDriverDvirFormInspectionType,
  selectDriverDvirFormLicensePlate,
  selectDriverDvirFormLocation,
  selectDriverDvirFormOdometerMeters,
  selectDriverDvirFormTrailerName,
  selectDriverDvirFormVehicleSafety,
  selectDriverDvirFormVehicleVin,
  selectDriverDvirFormWalkaroundPhotos,
} from '#driver/dvirs/form/dvir_form_selectors.ts';
import {
  selectDriverDvirLicensePlateIsRequired,
  selectDriverDvirLocationIsRequired,
  selectDriverDvirOrgHasDvirPrePostEnforced,
  selectDriverDvirWalkaroundPhotosAreRequired,
} from '#driver/dvirs/form/dvir_settings_selectors.ts';
import {
  selectDriverDvirFormVinIsEditable,
  selectDriverDvirOdometerIsRequired,
  selectDriverNeedsDvirTargetSelection,
} from '#driver/dvirs/form/dvir_target_selectors.ts';
import {
  DriverDvirFormError,
  DvirFormStates,
  DvirInspectionType,
  MAX_DVIR_TRAILER_NAME_LENGTH,
  VehicleSafety,
} from '#driver/dvirs/model/dvir_constants.ts';
import { selectDriverDvirTargetPreviousDefects } from '#driver/dvirs/reports/driver_dvirs_selectors.ts';

/**
 * True means that the check has failed and that the error beside it applies.
 */
type Check = (state: RootState) => boolean;

/**
 * Text made up of spaces alone is as blank as none, so it cannot satisfy a required field.
 */
const isBlank = (text: string | undefined) => !text?.trim();

/** In the order in which they are reported. The page has an order of its own, from top to bottom. */
const checks: readonly (readonly [DriverDvirFormError, Check])[] = [
  [
    DriverDvirFormError.missingWalkaroundPhotos,
    (state) =>
      selectDriverDvirWalkaroundPhotosAreRequired(state) &&
      !selectDriverDvirFormWalkaroundPhotos(state).some(({ image }) => image),
  ],
  [DriverDvirFormError.missingSafety, (state) => !selectDriverDvirFormVehicleSafety(state)],
  [
    DriverDvirFormError.missingPrePost,
    (state) =>
      selectDriverDvirOrgHasDvirPrePostEnforced(state) &&
      selectDriverDvirFormInspectionType(state) === DvirInspectionType.untyped,
  ],
  [
    DriverDvirFormError.missingLocation,
    (state) => selectDriverDvirLocationIsRequired(state) && isBlank(selectDriverDvirFormLocation(state)),
  ],
  [
    DriverDvirFormError.missingOdometer,
    (state) => selectDriverDvirOdometerIsRequired(state) && !selectDriverDvirFormOdometerMeters(state),
  ],
  [
    DriverDvirFormError.missingLicensePlate,
    (state) => selectDriverDvirLicensePlateIsRequired(state) && isBlank(selectDriverDvirFormLicensePlate(state)),
  ],
  [
    DriverDvirFormError.trailerNameLength,
    (state) => (selectDriverDvirFormTrailerName(state) ?? '').trim().length > MAX_DVIR_TRAILER_NAME_LENGTH,
  ],
  [DriverDvirFormError.invalidVin, hasInvalidVin],
  [
    DriverDvirFormError.missingVehicleDefectInspections,
    (state) =>
      selectDriverDvirAllVehicleDefectsAreRequired(state) && !selectDriverDvirAllVehicleDefectsAreInspected(state),
  ],
  [
    DriverDvirFormError.missingTrailerDefectInspections,
    (state) =>
      selectDriverDvirAllTrailerDefectsAreRequired(state) && !selectDriverDvirAllTrailerDefectsAreInspected(state),
  ],
];

/** A VIN on record is locked: the driver could never get past an error in it. */
function hasInvalidVin(state: RootState): boolean {
  // A form without a VIN passes, as the field is optional and is sent as null when empty. This is
  // a function declaration, so the table above can name it before it is reached.
  const vin = selectDriverDvirFormVehicleVin(state);
  // A malformed VIN typed by the driver is an error. The same text taken from the vehicle's record
  // is not, because the field cannot be edited.
  return vin ? selectDriverDvirFormVinIsEditable(state) && !validateVin(vin) : false;
}

/**
 * Each check serves as an input selector, so the failures arrive in the order of the rows, and the
 * index of a row finds its result. If rows 1 and 4 fail, counted from 0, the set holds
 * missingSafety and missingOdometer, in that order. A new check needs only a new row, whose place
 * decides when it is reported.
 */
export const selectDriverDvirFormErrors = createSelector(
  'selectDriverDvirFormErrors',
  ...checks.map(([, fails]) => fails),
  (...failures): ReadonlySet<DriverDvirFormError> =>
    new Set(checks.filter((_, row) => failures[row]).map(([error]) => error)),
);

export const selectDriverDvirFormState = createSelector(
  'selectDriverDvirFormState',
  selectDriverNeedsDvirTargetSelection,
  selectDriverDvirFormErrors,
  (needsTarget, errors): DvirFormStates => {
    // Comes before the errors: a form without a target may well have some, but the choice of what
    // to inspect has to be made first.
    if (needsTarget) return DvirFormStates.needsTargetSelection;
    // A single error, of whatever kind, keeps the form from being certified. Only an empty set
    // makes it ready.
    return errors.size > 0 ? DvirFormStates.incomplete : DvirFormStates.readyForCertification;
  },
);

/** Unsafe, with nothing new to show for it and nothing old left open. */
export const selectDriverDvirNeedsUnsafeWarning = createSelector(
  'selectDriverDvirNeedsUnsafeWarning',
  selectDriverDvirForm,
  selectDriverDvirTargetPreviousDefects,
  (form, previousDefects) =>
    form.vehicleSafety === VehicleSafety.unsafe &&
    previousDefects?.length === form.resolvedPreviousDefectIds.size &&
    Object.keys({ ...form.vehicleDefects, ...form.trailerDefects }).length === 0,
);
