/** The driver accepts or rejects the edits of the selected day: 49 CFR 395.30(d). */

import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import type { Action, Dispatchable } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { now } from '#core/time/synced_clock.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import { deviceRandom } from '#device/system/random.ts';
import { driverHosCarrierEditUpdateStateToNextPendingChartState } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import {
  selectDriverHosAfterLogStateMap,
  selectDriverHosChartCivilDatesWithPendingCarrierEdits,
  selectDriverHosNextCivilDateWithCarrierEdits,
  selectDriverHosPendingCarrierEdits,
} from '#driver/hos/carrier_edits/pending_carrier_edits_selectors.ts';
import { driverAcceptRejectCarrierEdits } from '#driver/hos/chart_changes/chart_change_actions.ts';
import type { CarrierEditDecision } from '#driver/hos/chart_changes/chart_change_types.ts';
import { selectDriverHosChartDetailForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import { EmptyTeamDriverSwapUuid } from '#driver/hos/team_driving/team_driving_constants.ts';
import type { PendingCarrierEdit } from '#driver/hos_state/driver_hos_eld_types.ts';
import { driverExecuteNextWizardNode } from '#driver/wizards/driver_wizards_actions.ts';
import {
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentWizardNode,
} from '#driver/wizards/driver_wizards_selectors.ts';
import { WizardNodeCondition } from '#driver/wizards/wizard_node_constants.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

/**
 * Answers all edits of the selected day at once and then moves on to the next day or leaves the
 * review. Everything that can throw comes before the first dispatch, so a failure sends no answer
 * and leaves the driver on his page.
 */
export function driverCreateBulkAcceptRejectCarrierEditsMutationCommand(_intent: Action): Command<void> {
  return makeCommand('driverCreateBulkAcceptRejectCarrierEditsMutationCommand', async (getState, dispatch) => {
    const state = getState();
    const driverId = selectDriverCurrentDriverId(state);
    const orgId = selectDriverOrgId(state);
    const groupId = selectDriverGroupId(state);
    // The loose comparison catches null and undefined but lets an id of 0 through.
    if (driverId == null || orgId == null || groupId == null) {
      throw new Error(`Failed to certify carrier edits, ${orgId} ${driverId} ${groupId}`);
    }
    const chart = selectDriverHosChartDetailForSelectedChartDate(state);
    if (!chart) throw new Error('Failed to certify carrier edits: No chart selected');

    // Check marks are keyed by the start of an edit. One without a mark counts as accepted, and
    // only an explicit false rejects: with marks { a: false } and edits starting at a and b, a is
    // rejected and b accepted.
    const checked = selectDriverHosAfterLogStateMap(state);
    const decisions = selectDriverHosPendingCarrierEdits(state)
      .filter((edit) => timeRangesOverlap(edit, chart))
      .map((edit) => makeDecision(edit, checked[edit.startMs] ?? true));
    const { sent, collapsed } = collapseSwaps(decisions);
    // Read before the answer takes this day out of the review.
    const nextDate = selectDriverHosNextCivilDateWithCarrierEdits(state);
    dispatch(
      driverAcceptRejectCarrierEdits({
        uuid: deviceRandom.current.uuid(),
        orgId,
        groupId,
        driverId,
        input: { orgId, groupId, driverId, requestedAtMs: now(), pendingCarrierEdits: sent },
        collapsedTeamDriverSwapCarrierEdits: collapsed,
      }),
    );
    // Reads the state anew, unlike the lines above: leaveLastDay must judge by what is still
    // pending after the answer.
    dispatch(nextDate ? driverHosCarrierEditUpdateStateToNextPendingChartState(nextDate) : leaveLastDay(getState()));
  });
}

function leaveLastDay(state: RootState): Dispatchable {
  // Outside a wizard the review is a page of its own, so leaving it means going back one page.
  if (!selectDriverCurrentWizardIsActive(state)) return globalPopNavigation();
  // A step that asks for all the answers returns to a day that was passed over: its page has no way back to one.
  const passedOver = selectDriverHosChartCivilDatesWithPendingCarrierEdits(state).at(-1);
  const needsAll =
    selectDriverCurrentWizardNode(state)?.requisiteCondition === WizardNodeCondition.HasReviewedCarrierEdits;
  // Both conditions are needed: with nothing left pending, or with a step that doesn't insist on
  // the answers, the wizard goes on.
  return passedOver && needsAll
    ? driverHosCarrierEditUpdateStateToNextPendingChartState(passedOver)
    : driverExecuteNextWizardNode({});
}

function makeDecision(edit: PendingCarrierEdit, accept: boolean): CarrierEditDecision {
  const { startMs, endMs, currentStatusCode, pendingStatusCode, teamDriverSwapUuid } = edit;
  // A swap id equal to the empty constant means no swap. The spread below then adds no key at all,
  // and collapseSwaps passes over the decision.
  const isOfSwap = teamDriverSwapUuid && teamDriverSwapUuid !== EmptyTeamDriverSwapUuid;
  return {
    startMs,
    endMs,
    currentStatusCode,
    pendingStatusCode,
    pendingVehicleId: edit.pendingVehicle?.id ?? 0,
    currentVehicleId: edit.currentVehicle?.id ?? 0,
    accept,
    ...(isOfSwap && { teamDriverSwapUuid }),
  };
}

/** The backend takes one answer for a whole swap: that to the first of its edits in a row. */
function collapseSwaps(decisions: readonly CarrierEditDecision[]) {
  // Only neighbours are compared, so the order of the decisions matters. With swap ids A, A, B, A
  // the second is collapsed, while the fourth is sent because B stands before it. The first
  // decision has no neighbour and is never collapsed.
  const collapsed = decisions.filter(
    ({ teamDriverSwapUuid }, i) => teamDriverSwapUuid && teamDriverSwapUuid === decisions[i - 1]?.teamDriverSwapUuid,
  );
  // The start time stands for the decision here, as it does in the check marks, so this relies on
  // no two decisions starting at the same moment.
  const collapsedStarts = new Set(collapsed.map(({ startMs }) => startMs));
  return { sent: decisions.filter(({ startMs }) => !collapsedStarts.has(startMs)), collapsed };
}
