/*
 * Reads the open trip and its form from the store for the details page. Two base selectors pick
 * backend and form out of driverTrips, and the others build on them: times and device come from
 * what was received, texts and purpose from what is being edited. Comparing the two tells whether
 * there is something to save, and the last selector turns them into the mutation's variables.
 */
import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import type { VariablesOf } from '#documents/operations.ts';
import { selectDriverOrgLocaleIsGerman } from '#driver/organization/driver_organization_selectors.ts';
import { TripPurpose } from '#driver/trips/trips_constants.ts';
import type { TripForm } from '#driver/trips/trips_types.ts';

export const selectDriverTripDetails = createSelector(
  'selectDriverTripDetails',
  selectState,
  ({ driverTrips }) => driverTrips.backend,
);
const selectTripForm = createSelector('selectTripForm', selectState, ({ driverTrips }) => driverTrips.form);

/**
 * There is no flag for this: a request that has failed and waits for its next try still counts as
 * loading, because no trip is held.
 */
export const selectDriverTripDetailsIsLoading = createSelector(
  'selectDriverTripDetailsIsLoading',
  selectDriverTripDetails,
  (details) => !details,
);
export const selectDriverTripDetailsDeviceId = createSelector(
  'selectDriverTripDetailsDeviceId',
  selectDriverTripDetails,
  (details) => details?.trip.device?.id,
);
export const selectDriverTripDetailsStartMs = createSelector(
  'selectDriverTripDetailsStartMs',
  selectDriverTripDetails,
  (details) => details?.trip.start.time,
);
export const selectDriverTripDetailsEndMs = createSelector(
  'selectDriverTripDetailsEndMs',
  selectDriverTripDetails,
  (details) => details?.trip.end.time,
);
/**
 * The assignment as received, without the edits, which is why the form can be compared with it.
 */
export const selectDriverTripDetailsAssignment = createSelector(
  'selectDriverTripDetailsAssignment',
  selectDriverTripDetails,
  (details) => details?.assignment,
);

export const selectDriverCurrentTripPurposeSelection = createSelector(
  'selectDriverCurrentTripPurposeSelection',
  selectTripForm,
  (form) => form?.tripPurpose ?? TripPurpose.unset,
);

/**
 * Leaves out tripPurpose because it is a number, for which an empty text would be no fitting
 * fallback.
 */
function selectFormText(name: string, field: Exclude<keyof TripForm, 'tripPurpose'>) {
  return createSelector(name, selectTripForm, (form) => form?.[field] ?? '');
}

export const selectDriverCurrentTripCommentText = selectFormText('selectDriverCurrentTripCommentText', 'comment');
export const selectDriverTripPurposeBusinessPartnerText = selectFormText(
  'selectDriverTripPurposeBusinessPartnerText',
  'businessPartner',
);
export const selectDriverTripPurposeCompanyText = selectFormText('selectDriverTripPurposeCompanyText', 'company');
export const selectDriverTripPurposeReasonText = selectFormText('selectDriverTripPurposeReasonText', 'reason');

const workFields = ['businessPartner', 'company', 'reason'] as const;

/** Something has changed. A German trip log also needs to know whom a work trip went to, and why. */
export const selectDriverTripDetailsIsFormSaveable = createSelector(
  'selectDriverTripDetailsIsFormSaveable',
  selectTripForm,
  selectDriverTripDetailsAssignment,
  selectDriverOrgLocaleIsGerman,
  (form, stored, isGerman) => {
    if (!form || !stored) return false;
    // On a German work trip all three texts must be filled, and a change in one of them counts:
    // company from "A" to "B" is enough. Otherwise the list is empty, and only comment and
    // tripPurpose are compared.
    const required = isGerman && form.tripPurpose === TripPurpose.work ? workFields : [];
    // Comes before the comparison, so an empty reason on a German work trip prevents saving even
    // if the comment has changed.
    if (required.some((field) => !form[field])) return false;
    return (['comment', 'tripPurpose', ...required] as const).some((field) => form[field] !== stored[field]);
  },
);

export const selectDriverTripDetailsFormValues = createSelector(
  'selectDriverTripDetailsFormValues',
  selectTripForm,
  selectDriverTripDetailsStartMs,
  selectDriverTripDetailsEndMs,
  selectDriverTripDetailsDeviceId,
  selectDriverOrgId,
  (form, startMs, endMs, deviceId, orgId): VariablesOf<'BrixDriverUpdateTripPurposeAssignment'> => {
    // The form keeps the work texts when the purpose changes, so they are back if the driver
    // returns to work. They are emptied only here: a personal trip with company "A" in its form is
    // sent with "".
    const work = form?.tripPurpose === TripPurpose.work ? form : undefined;
    // A trip without a device gets deviceId 0, the same value that withSavedForm compares with, so
    // its saved change can be found again.
    return {
      assignmentStartMs: startMs ?? 0,
      endMs: endMs ?? 0,
      businessPartner: work?.businessPartner ?? '',
      comment: form?.comment ?? '',
      company: work?.company ?? '',
      deviceId: deviceId ?? 0,
      orgId: orgId ?? 0,
      reason: work?.reason ?? '',
      tripPurpose: form?.tripPurpose ?? TripPurpose.unset,
    };
  },
);
