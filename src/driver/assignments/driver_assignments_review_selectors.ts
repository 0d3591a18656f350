import { createSelector, selectState } from '#core/store/selectors.ts';
import { numSelected } from '#driver/assignments/driver_assignments_review_state.ts';
import { selectDriverCarrierAssignment } from '#driver/carrier_assignments/driver_carrier_assignments_selectors.ts';
import { selectDriverTrailersForAssignmentsReview } from '#driver/trailers/driver_trailers_selectors.ts';

export const selectDriverAssignmentsReview = createSelector(
  'selectDriverAssignmentsReview',
  selectState,
  ({ driverAssignmentsReview }) => driverAssignmentsReview,
);

export const selectDriverAssignmentsReviewVehicle = createSelector(
  'selectDriverAssignmentsReviewVehicle',
  selectDriverAssignmentsReview,
  ({ vehicle }) => vehicle,
);

export const selectDriverAssignmentsReviewTrailers = createSelector(
  'selectDriverAssignmentsReviewTrailers',
  selectDriverAssignmentsReview,
  ({ trailers }) => trailers,
);

export const selectDriverAssignmentsReviewShippingDocs = createSelector(
  'selectDriverAssignmentsReviewShippingDocs',
  selectDriverAssignmentsReview,
  ({ shippingDocs }) => shippingDocs,
);

export const selectDriverAssignmentsReviewNumSelected = createSelector(
  'selectDriverAssignmentsReviewNumSelected',
  selectDriverAssignmentsReview,
  numSelected,
);

/** Changes whenever a tick would come to stand beside something else than the driver saw. */
export const selectDriverAssignmentsReviewOfferKey = createSelector(
  'selectDriverAssignmentsReviewOfferKey',
  selectDriverCarrierAssignment,
  selectDriverTrailersForAssignmentsReview,
  (assignment, trailers) =>
    JSON.stringify([
      assignment?.uuid,
      assignment?.vehicleId,
      assignment?.shippingDocs,
      trailers.map(({ trailer }) => trailer.id),
    ]),
);
