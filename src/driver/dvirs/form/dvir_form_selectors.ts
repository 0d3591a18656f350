/** The form as it is stored. The live queries read it too, so nothing here reads them, or a wizard. */

import type { RootState } from '#app/root_state.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { makeStoredDvirDrafts } from '#driver/dvirs/form/dvir_drafts.ts';
import type { DvirFormState } from '#driver/dvirs/form/dvir_form_state.ts';

export const selectDriverDvirForm = createSelector(
  'selectDriverDvirForm',
  selectState,
  (state) => state.driverDvirForm,
);

/** A restart interrupts the open form. */
export const selectDriverPersistableDvirDrafts = createSelector(
  'selectDriverPersistableDvirDrafts',
  selectDriverDvirForm,
  makeStoredDvirDrafts,
);

function selectField<K extends keyof DvirFormState>(name: string, field: K) {
  return createSelector(name, selectDriverDvirForm, (form) => form[field]);
}

export const selectDriverDvirDesiredPrevDvirCount = selectField(
  'selectDriverDvirDesiredPrevDvirCount',
  'desiredPrevDvirCount',
);
export const selectDriverDvirIsloadingNewQuery = selectField('selectDriverDvirIsloadingNewQuery', 'loadingNewQuery');
export const selectDriverDvirFormStoredTarget = selectField('selectDriverDvirFormStoredTarget', 'target');
export const selectDriverDvirFormStartTime = selectField('selectDriverDvirFormStartTime', 'startFormTime');
export const selectDriverDvirFormVehicleVin = selectField('selectDriverDvirFormVehicleVin', 'vin');
export const selectDriverDvirFormInspectionType = selectField('selectDriverDvirFormInspectionType', 'inspectionType');
export const selectDriverDvirFormLicensePlate = selectField('selectDriverDvirFormLicensePlate', 'licensePlate');
export const selectDriverDvirFormTrailerName = selectField('selectDriverDvirFormTrailerName', 'trailerName');
export const selectDriverDvirFormLocation = selectField('selectDriverDvirFormLocation', 'location');
export const selectDriverDvirFormOdometerMeters = selectField('selectDriverDvirFormOdometerMeters', 'odometerMeters');
export const selectDriverDvirFormWalkaroundPhotos = selectField(
  'selectDriverDvirFormWalkaroundPhotos',
  'walkaroundPhotos',
);
export const selectDriverDvirFormVehicleSafety = selectField('selectDriverDvirFormVehicleSafety', 'vehicleSafety');
export const selectDriverDvirFormVehicleAnswers = selectField('selectDriverDvirFormVehicleAnswers', 'vehicleDefects');
export const selectDriverDvirFormTrailerAnswers = selectField('selectDriverDvirFormTrailerAnswers', 'trailerDefects');
export const selectDriverDvirPreviousDefectPhotos = selectField(
  'selectDriverDvirPreviousDefectPhotos',
  'previousDefectPhotos',
);
export const selectDriverDvirResolvedPreviousDefects = selectField(
  'selectDriverDvirResolvedPreviousDefects',
  'resolvedPreviousDefectIds',
);

/** For what comes late: it belongs to the form for which it was asked, and must not land in the next. */
export function isSameDvirForm(before: RootState, after: RootState): boolean {
  const [asked, open] = [selectDriverDvirForm(before), selectDriverDvirForm(after)];
  return asked.startFormTime === open.startFormTime && deepEquals(asked.target, open.target);
}
