/*
 * Reads the carrier assignments out of the store, from the whole slice down to single facts about
 * the held assignment. The selectors build on one another and so follow the reducer's merged
 * state; one alone looks at the subscription's raw answer instead.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { splitShippingIdsIntoArray } from '#driver/carrier_assignments/shipping_ids.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

export const selectDriverCarrierAssignments = createSelector(
  'selectDriverCarrierAssignments',
  selectState,
  ({ driverCarrierAssignments }) => driverCarrierAssignments,
);

/**
 * Passes on the whole slice, shipping ids included, though the reducer doesn't take those from the
 * loaded state.
 */
export const selectDriverPersistableCarrierAssignments = createSelector(
  'selectDriverPersistableCarrierAssignments',
  selectDriverCarrierAssignments,
  (state) => state,
);

export const selectDriverCarrierAssignment = createSelector(
  'selectDriverCarrierAssignment',
  selectDriverCarrierAssignments,
  ({ assignment }) => assignment,
);

/** As the backend last told it, without what the driver has done since. */
export const selectDriverCarrierAssignmentsSubscriptionResult = createSelector(
  'selectDriverCarrierAssignmentsSubscriptionResult',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixDriverCarrierAssignments?.value?.currentDriver?.carrierAssignment ?? null,
);

/** True also without an assignment: there is nothing left to review. */
export const selectDriverHasReviewedCarrierAssignment = createSelector(
  'selectDriverHasReviewedCarrierAssignment',
  selectDriverCarrierAssignment,
  (assignment) => assignment?.acceptedAt !== 0 || assignment.rejectedAt !== 0,
);

/**
 * "A1, B2" becomes A1 and B2. Without an assignment, or with an empty text, the shared empty array
 * comes back, so the result keeps its identity.
 */
export const selectDriverCarrierAssignmentShippingDocs = createSelector(
  'selectDriverCarrierAssignmentShippingDocs',
  selectDriverCarrierAssignment,
  (assignment) => splitShippingIdsIntoArray(assignment?.shippingDocs),
);
