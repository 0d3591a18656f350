/** Each kind of task opens its page, or is skipped where it has nothing to do for this driver, required or not. */
import type { RootState } from '#app/root_state.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { selectDriverCarrierAssignment } from '#driver/carrier_assignments/driver_carrier_assignments_selectors.ts';
import { driverDocumentTemplateSelected } from '#driver/documents/driver_documents_actions.ts';
import {
  selectDriverCurrentDocumentIsWizardStep,
  selectDriverDocumentsTemplates,
} from '#driver/documents/driver_documents_selectors.ts';
import { driverSetDvirTarget } from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverAvailableDvirTargets } from '#driver/dvirs/form/dvir_target_selectors.ts';
import { DvirTargetType } from '#driver/dvirs/model/dvir_constants.ts';
import { driverHosCarrierEditNavigateToPendingChart } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import {
  selectDriverHosChartCivilDatesWithPendingCarrierEdits,
  selectDriverHosHasPendingCarrierEdits,
} from '#driver/hos/carrier_edits/pending_carrier_edits_selectors.ts';
import { selectDriverHosShouldReviewUnassignedDrivingSegments } from '#driver/hos/unassigned_driving/unassigned_driving_selectors.ts';
import {
  selectDriverAssignmentsShouldShowShippingIds,
  selectDriverIsEffectivelyEldExempt,
  selectDriverIsEldExempt,
} from '#driver/hos_state/driver_hos_profile_selectors.ts';
import {
  selectDriverOrgHasHosEnabled,
  selectDriverOrgHasTrailerSelectionEnabled,
} from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverAppOrDriverPinnedVehicleId } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_selectors.ts';
import { makeVehiclePickerPath, VehiclePickerTab } from '#driver/vehicle_picker/vehicle_picker_constants.ts';
import {
  selectDriverDutyStatusIsOnDuty,
  selectDriverHasSelectedTrailers,
} from '#driver/wizard_flow/wizard_condition_selectors.ts';
import { driverExecuteNextWizardNode, driverPauseWizard } from '#driver/wizards/driver_wizards_actions.ts';
import {
  selectDriverCurrentWizardExitDestination,
  selectDriverCurrentWizardNode,
} from '#driver/wizards/driver_wizards_selectors.ts';
import { WizardNodeName } from '#driver/wizards/wizard_node_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalReplaceNavigationAbove } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

/**
 * The selector only chooses: it gets the state as it is when the step starts and returns the
 * action that opens the page, or undefined for nothing to do. One action is dispatched either way,
 * so a step that opens nothing still moves the wizard on.
 */
function makeStartCommand(name: string, selectOpening: (state: RootState) => Dispatchable | undefined): Command {
  return makeCommand(name, async (getState, dispatch) => dispatch(selectOpening(getState()) ?? skipStep()));
}

function skipStep(): Dispatchable {
  // Force leaves the requisite of the current step out of account. Without it, a required step
  // that has no page to open would raise its alert and hold the driver there.
  return driverExecuteNextWizardNode({ force: true });
}

/** The pages of the step before go, however many it opened: no way back leads to a step that is finished. */
function showStep(state: RootState, destination: string): Dispatchable {
  // For a stop resumed from its own page the base is that page, so the stack becomes home,
  // dispatchJob, assignments. A wizard without an exit destination builds on home.
  const base = selectDriverCurrentWizardExitDestination(state) ?? KorvaneDriverPaths.home;
  return globalReplaceNavigationAbove({ base, destination });
}

/**
 * A vehicle that is already pinned settles the step, and the wizard goes on without showing the
 * picker.
 */
export const driverWizardStartSelectVehicleCommand = makeStartCommand(
  'driverWizardStartSelectVehicleCommand',
  (state) =>
    selectDriverAppOrDriverPinnedVehicleId(state)
      ? undefined
      : showStep(state, makeVehiclePickerPath(VehiclePickerTab.vehicles)),
);

/**
 * This judges by the segments known at the start. If the page opens and nothing is left to review
 * once the loading time is over, the heartbeat check in the progress commands moves the wizard on.
 */
export const driverWizardStartReviewUnassignedHoursCommand = makeStartCommand(
  'driverWizardStartReviewUnassignedHoursCommand',
  (state) =>
    selectDriverHosShouldReviewUnassignedDrivingSegments(state)
      ? showStep(state, makePath(KorvaneDriverPaths.bulkAssignDrivingSegments, { drivingAssignmentsTabIdx: 0 }))
      : undefined,
);

/**
 * The setting of the organization decides alone: a driver who has already selected a trailer still
 * sees the page.
 */
export const driverWizardStartSelectTrailerIfWeHaveTrailersCommand = makeStartCommand(
  'driverWizardStartSelectTrailerIfWeHaveTrailersCommand',
  (state) =>
    selectDriverOrgHasTrailerSelectionEnabled(state) ? showStep(state, KorvaneDriverPaths.assignments) : undefined,
);

/**
 * Opens the same page as the trailer step, under a condition of its own, so either step can be
 * skipped without the other.
 */
export const driverWizardEnterShippingIdsCommand = makeStartCommand('driverWizardEnterShippingIdsCommand', (state) =>
  selectDriverAssignmentsShouldShowShippingIds(state) ? showStep(state, KorvaneDriverPaths.assignments) : undefined,
);

/**
 * Does not ask whether any log still needs certifying, since that may not have loaded yet. The
 * heartbeat check leaves the step later if there is none.
 */
export const driverWizardCertifyLogsCommand = makeStartCommand('driverWizardCertifyLogsCommand', (state) =>
  selectDriverIsEffectivelyEldExempt(state)
    ? undefined
    : showStep(state, makePath(KorvaneDriverPaths.hosCertifyLog, { certifyType: 'bulk' })),
);

/**
 * The exemption is tested first, so pending edits do not matter for an exempt driver. Of several
 * dates the last in the list is opened, the third of three. The list is read only when edits are
 * pending.
 */
export const driverWizardStartCarrierEditsIfWeHaveAnyCommand = makeStartCommand(
  'driverWizardStartCarrierEditsIfWeHaveAnyCommand',
  (state) =>
    selectDriverIsEffectivelyEldExempt(state) || !selectDriverHosHasPendingCarrierEdits(state)
      ? undefined
      : driverHosCarrierEditNavigateToPendingChart(selectDriverHosChartCivilDatesWithPendingCarrierEdits(state).at(-1)),
);

/** Also where the organization has switched the app's hours off: its drivers still go on duty. */
export const driverNavigateToGoOnDutyPageIfNotOnDutyCommand = makeStartCommand(
  'driverNavigateToGoOnDutyPageIfNotOnDutyCommand',
  (state) =>
    !selectDriverOrgHasHosEnabled(state) || selectDriverIsEldExempt(state) || selectDriverDutyStatusIsOnDuty(state)
      ? undefined
      : showStep(state, KorvaneDriverPaths.hosGoOnDuty),
);

/**
 * A target for tractor and trailer together wins wherever it stands in the list, so one inspection
 * covers both. Otherwise the first target is taken.
 */
export const driverWizardStartVehicleDvirCommand = makeStartCommand('driverWizardStartVehicleDvirCommand', (state) => {
  const targets = selectDriverAvailableDvirTargets(state);
  const target = targets.find(({ type }) => type === DvirTargetType.tractorAndTrailer) ?? targets[0];
  // With an empty list the target is undefined, and that value passes through to make the step
  // skip itself.
  return target && driverSetDvirTarget(target);
});

/**
 * Unlike the vehicle step this picks no target itself: it opens the page where the driver chooses
 * one, provided he has selected a trailer.
 */
export const driverWizardStartTrailerDvirCommand = makeStartCommand('driverWizardStartTrailerDvirCommand', (state) =>
  selectDriverHasSelectedTrailers(state) ? showStep(state, KorvaneDriverPaths.dvirSelectTarget) : undefined,
);

/**
 * Not built with makeStartCommand, because selecting the template and showing its page are two
 * dispatches, and the second depends on what the first has done to the state.
 */
export const driverWizardStartDocumentsCommand = makeCommand(
  'driverWizardStartDocumentsCommand',
  async (getState, dispatch) => {
    // This snapshot serves for the node, the templates and the exit destination. Whether the
    // current document belongs to the step is read again after the dispatch, as the snapshot would
    // still give the old answer.
    const state = getState();
    const node = selectDriverCurrentWizardNode(state);
    // Testing the name also narrows the type, so that the template name can be read. A step that
    // names no template has nothing to open.
    if (node?.name !== WizardNodeName.SubmitDocument || !node.documentTemplateName) return dispatch(skipStep());
    const templates = selectDriverDocumentsTemplates(state);
    // Before their first download nobody knows whether there is a document to fill in: the step waits on the banner.
    if (!templates) return dispatch(driverPauseWizard());
    // Templates are matched by their exact name, and if two share it the first one is used.
    const template = templates.find(({ name }) => name === node.documentTemplateName);
    // Once the templates are there, a name that none of them has skips the step, even a required
    // one: the driver could never complete it.
    if (!template) return dispatch(skipStep());

    // After a pause or a restart the task goes on with its own document.
    if (!selectDriverCurrentDocumentIsWizardStep(state)) dispatch(driverDocumentTemplateSelected(template));
    // The document would replace only the top page, and a turn later. One that cannot be opened leads on by itself.
    if (selectDriverCurrentDocumentIsWizardStep(getState()))
      dispatch(showStep(state, KorvaneDriverPaths.documentSummary));
  },
);

/**
 * Only a driver who has a carrier assignment sees the review page. For the others the wizard goes
 * straight on.
 */
export const driverWizardStartReviewCarrierAssignmentCommand = makeStartCommand(
  'driverWizardStartReviewCarrierAssignmentCommand',
  (state) => (selectDriverCarrierAssignment(state) ? showStep(state, KorvaneDriverPaths.assignmentsReview) : undefined),
);
