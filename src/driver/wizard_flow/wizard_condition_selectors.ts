/*
 * Answers whether the conditions that a wizard step names hold in the present state. A condition's
 * name leads through one table to a selector, either combined here from smaller ones or taken over
 * from the driver's vehicles, logs and reports. Two readers share that table: one checks a given
 * list in full, the other watches the prerequisites of the running step. The second passes over
 * conditions that are tested only on the way in, counts an unknown name as missing and gives an
 * empty list while no wizard is active. Its lists are compared by content, so equal ones count as
 * unchanged.
 */
import type { RootState } from '#app/root_state.ts';
import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectDriverHasReviewedCarrierAssignment } from '#driver/carrier_assignments/driver_carrier_assignments_selectors.ts';
import {
  selectDriverHasCreatedNewTrailerDvir,
  selectDriverHasCreatedNewVehicleDvir,
} from '#driver/dvirs/reports/dvir_wizard_selectors.ts';
import { selectDriverHasReviewedCarrierEdits } from '#driver/hos/carrier_edits/pending_carrier_edits_selectors.ts';
import { selectDriverHasSetCurrentShippingIds } from '#driver/hos/charts/chart_shipping_ids_selectors.ts';
import { selectDriverHasCertifiedLogs } from '#driver/hos/charts/unsubmitted_charts_selectors.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import {
  selectDriverHasReviewedUnassignedHours,
  selectDriverHosHasUnignoredUnassignedDrivingSegments,
  selectDriverHosShouldReviewUnassignedDrivingSegments,
} from '#driver/hos/unassigned_driving/unassigned_driving_selectors.ts';
import { selectDriverIsEffectivelyEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import { selectDriverSignedInTrailers } from '#driver/trailers/driver_trailers_selectors.ts';
import { selectDriverHasVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import {
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentWizardNodePrereqs,
} from '#driver/wizards/driver_wizards_selectors.ts';
import { WizardNodeCondition } from '#driver/wizards/wizard_node_constants.ts';
import { isWizardNodeCondition } from '#driver/wizards/wizard_tree.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

/**
 * One trailer is enough; an empty list means that none is selected.
 */
export const selectDriverHasSelectedTrailers = createSelector(
  'selectDriverHasSelectedTrailers',
  selectDriverSignedInTrailers,
  (trailers) => trailers.length > 0,
);

/**
 * Only this one status counts. A driver who is driving has another id and fails the condition.
 */
export const selectDriverDutyStatusIsOnDuty = createSelector(
  'selectDriverDutyStatusIsOnDuty',
  selectDriverHosCurrentDutyStatusId,
  (dutyStatusId) => dutyStatusId === ON_DUTY_ID,
);

/**
 * An exempt driver passes with whatever duty status he has; for the others the status decides.
 */
export const selectDriverIsOnDutyOrEldExempt = createSelector(
  'selectDriverIsOnDutyOrEldExempt',
  selectDriverDutyStatusIsOnDuty,
  selectDriverIsEffectivelyEldExempt,
  (isOnDuty, isExempt) => isOnDuty || isExempt,
);

/**
 * Segments alone are not enough: the driver must also be due to review them.
 */
export const selectDriverWizardsHasUnassignedSegmentsForReview = createSelector(
  'selectDriverWizardsHasUnassignedSegmentsForReview',
  selectDriverHosHasUnignoredUnassignedDrivingSegments,
  selectDriverHosShouldReviewUnassignedDrivingSegments,
  (hasSegments, shouldReview) => hasSegments && shouldReview,
);

/** For a step that offers no "Skip", and yet never holds the driver back. */
export function selectDriverCompleteNodeRequisiteCondition(): boolean {
  // Doesn't look at the state at all. As hasCompletedDocument is tied to this, a check of
  // requisites never reports that condition as failed.
  return true;
}

/**
 * The Record type demands an entry for each condition, so a new one without a selector doesn't
 * compile. Callers may therefore look up a known condition without testing for undefined.
 */
export const selectorForWizardCondition: Readonly<Record<WizardNodeCondition, (state: RootState) => boolean>> = {
  hasVehicle: selectDriverHasVehicle,
  hasTrailer: selectDriverHasSelectedTrailers,
  isOnDuty: selectDriverDutyStatusIsOnDuty,
  hasReviewedUnassignedHours: selectDriverHasReviewedUnassignedHours,
  hasEnteredShippingIds: selectDriverHasSetCurrentShippingIds,
  hasCertifiedLogs: selectDriverHasCertifiedLogs,
  hasReviewedCarrierEdits: selectDriverHasReviewedCarrierEdits,
  isOnDutyOrEldExempt: selectDriverIsOnDutyOrEldExempt,
  hasReviewedCarrierAssignment: selectDriverHasReviewedCarrierAssignment,
  hasCreatedVehicleDvir: selectDriverHasCreatedNewVehicleDvir,
  hasCreatedTrailerDvir: selectDriverHasCreatedNewTrailerDvir,
  hasCompletedDocument: selectDriverCompleteNodeRequisiteCondition,
};

/**
 * Keeps the order of the given list, and returns an empty one if all hold. With a vehicle but no
 * trailer, [hasVehicle, hasTrailer] gives [hasTrailer]. Names that come from a tree must be
 * checked before, as an unknown one has no selector to call.
 */
export function failedWizardConditions(
  state: RootState,
  conditions: readonly WizardNodeCondition[],
): readonly WizardNodeCondition[] {
  return conditions.filter((condition) => !selectorForWizardCondition[condition](state));
}

/** Tested on the way into a step only. The inspections count from a step's start, so they would fail in every step. */
const unwatchedConditions: ReadonlySet<WizardNodeCondition> = new Set([
  WizardNodeCondition.HasReviewedCarrierAssignment,
  WizardNodeCondition.HasCompletedDocument,
  WizardNodeCondition.HasCreatedVehicleDvir,
  WizardNodeCondition.HasCreatedTrailerDvir,
]);

/**
 * Takes any string, because a tree may name a condition that this version doesn't know.
 */
function isMissing(state: RootState, condition: string): boolean {
  // Must come first: it narrows the string to a known condition for the lookup below. Reporting
  // the unknown name as missing lets it reach the alert command, which then abandons the wizard.
  if (!isWizardNodeCondition(condition)) return true;
  // The set is asked first, so the selector of an unwatched condition isn't even run.
  return !unwatchedConditions.has(condition) && !selectorForWizardCondition[condition](state);
}

/** Read at every update of the store, so it asks only for what the running step depends on. */
export const selectDriverCurrentWizardMissingPrereqs = createSelector(
  'selectDriverCurrentWizardMissingPrereqs',
  selectState,
  (state): readonly string[] =>
    selectDriverCurrentWizardIsActive(state)
      ? selectDriverCurrentWizardNodePrereqs(state).filter((condition) => isMissing(state, condition))
      : EMPTY_ARRAY,
  { outputsAreEqual: deepEquals },
);
