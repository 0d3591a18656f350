/** Claims the selected exemption or withdraws it: on the day's chart, and as an event where it holds for a shift. */

import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Action, Dispatch } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { selectDriverHosSummaryMaxTimeAvailableToDefer } from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import { selectDriverHosExemptionClaimEventsForViewingDriver } from '#driver/hos/calculations/hos_calculation_inputs_selectors.ts';
import { driverHosUpdateChartHosExemption } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { makeRemarkId } from '#driver/hos/chart_changes/remark_id.ts';
import {
  driverHosExemptionsClaimExemption,
  driverHosExemptionsUnclaimExemption,
} from '#driver/hos/exemptions/exemptions_actions.ts';
import {
  selectDriverHosChartDetailForSelectedExemption,
  selectDriverHosExemptionSelectedExemptionClaimedTimeMs,
  selectDriverHosExemptions,
  selectDriverHosSelectedExemptionApplyForTimeMs,
  selectDriverHosSelectedExemptionHasClaimed,
  selectDriverHosSelectedExemptionIsShiftBasedExemption,
  selectDriverHosShortHaulRulesetType,
  selectDriverHosSummaryShouldUseManuallyCalculatedDeferralTimeForSelectedChartDate,
} from '#driver/hos/exemptions/exemptions_selectors.ts';
import { warnOfMissingVehicle } from '#driver/hos/vehicle_sessions/missing_vehicle_commands.ts';
import { enqueueHosMutation } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { globalClearForm } from '#frame/forms/forms_actions.ts';
import { ExemptionTypeDeferOffDuty } from '#hos_rules/exemption_constants.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

/**
 * One command for both directions: whether the selected exemption is already claimed decides which
 * it is. A claim is recorded at once, a withdrawal only when the driver proceeds in the alert;
 * otherwise nothing changes.
 */
export function driverHosExemptionsToggleExemptionCommand(action: Action<{ readonly notes: string }>): Command {
  return makeCommand('driverHosExemptionsToggleExemptionCommand', async (getState, dispatch) => {
    // This state also counts after the question, which is about what the page showed.
    const state = getState();
    // Called directly for a claim and as the alert's callback for a withdrawal, so both record,
    // leave the page and clear the forms in the same order.
    const toggle = () => {
      recordToggle(state, dispatch, action.payload.notes);
      dispatch(globalPopNavigation());
      // The forms are cleared last: the claim reads its time from them.
      dispatch(globalClearForm('driverHosExemption'));
      dispatch(globalClearForm('driverHosExemptionsClaim'));
    };
    if (!selectDriverHosSelectedExemptionHasClaimed(state)) {
      toggle();
      return;
    }
    dispatch(
      globalEnqueueBaseBlockingAlert({
        dismissOnPressMask: true,
        title: { id: 'hos-label-unclaimExemption' },
        subtitle: { id: 'hos-prompt-unclaimExemption' },
        primaryButtonText: { id: 'reusable-verb-proceed' },
        primaryButtonCallback: toggle,
        cancelButtonText: { id: 'reusable-verb-cancel' },
      }),
    );
  });
}

/**
 * Changes the chart first and then, for an exemption that holds for a shift, starts the event. The
 * event commands throw when something is missing, and by then the chart change has already been
 * dispatched. Without a chart or a driver neither happens.
 */
function recordToggle(state: RootState, dispatch: Dispatch, notes: string): void {
  const chart = selectDriverHosChartDetailForSelectedExemption(state);
  const driverId = selectDriverCurrentDriverId(state);
  if (!chart || !driverId) return;
  const exemptionType = selectDriverHosExemptions(state).selectedExemption ?? 0;
  // The toggle turns round what the page showed, so it must read the same state as the question
  // did.
  const isClaim = !selectDriverHosSelectedExemptionHasClaimed(state);
  const timeMs = selectDriverHosExemptionSelectedExemptionClaimedTimeMs(state);
  // Spreading false adds no keys, so a withdrawal carries neither a confirmation time nor a
  // length, only the reset of the day two prompt. A claim resets it too, so that the prompt can
  // appear for a new deferral.
  dispatch(
    driverHosUpdateChartHosExemption({
      dayStartMs: chart.startMs,
      driverId,
      chartData: { chart },
      exemptionType,
      enabled: isClaim,
      shortHaulType: selectDriverHosShortHaulRulesetType(state),
      remarkId: makeRemarkId(),
      notes,
      timeMs,
      deferralOffDutyMetadata: {
        ...(isClaim && { DayOneConfirmationMs: timeMs, DeferralDurationMs: readTimeToDeferMs(state) }),
        DayTwoPromptShown: false,
      },
    }),
  );
  if (isClaim && exemptionType === ExemptionTypeDeferOffDuty) warnOfMissingVehicle(state, dispatch);
  // Other exemptions are kept on the chart alone and end here.
  if (selectDriverHosSelectedExemptionIsShiftBasedExemption(state)) {
    dispatch(isClaim ? driverHosExemptionsClaimExemption({ remark: notes }) : driverHosExemptionsUnclaimExemption());
  }
}

/**
 * The time that can be deferred is known here for today alone, and only once the hours have been calculated: until then
 * the summary says -1.
 */
function readTimeToDeferMs(state: RootState): number | undefined {
  // For another date undefined is passed on, and the key then drops out of the JSON that is sent.
  if (!selectDriverHosSummaryShouldUseManuallyCalculatedDeferralTimeForSelectedChartDate(state)) return undefined;
  const availableMs = selectDriverHosSummaryMaxTimeAvailableToDefer(state);
  // 0 is a real answer, namely that nothing can be deferred, and is kept; only a negative value
  // means not known.
  return availableMs >= 0 ? availableMs : undefined;
}

/**
 * Queues the claim with two times: the one from the form, at which it applies, and the present, at
 * which it was made. A later withdrawal is compared with the second.
 */
export function driverHosExemptionsClaimExemptionCommand(action: Action<{ readonly remark: string }>): Command {
  return makeCommand('driverHosExemptionsClaimExemptionCommand', async (getState, dispatch) => {
    const state = getState();
    const claim = readClaim(state);
    const appliesAtMs = selectDriverHosSelectedExemptionApplyForTimeMs(state);
    // A field that holds anything but a number stops the claim here, before it gets into the
    // queue.
    if (typeof appliesAtMs !== 'number') throw new Error('appliesAtMs not found');
    const variables = {
      ...claim,
      remark: action.payload.remark,
      appliesAtMs,
      clientCreatedAtMs: selectGlobalNowMsWithSecondsPrecision(state),
    };
    // The queued change is recognised by this mutation name when claims are merged with the queue,
    // so the claim counts before it has been sent. The name has to stay the same in both places.
    dispatch(enqueueHosMutation(action, { mutation: 'BrixDriverHosExemptionClaimEvent', variables }));
  });
}

/**
 * Names the claim by driver, type and time and not by its uuid, so these must equal the claim's
 * own values exactly.
 */
export function driverHosExemptionsUnclaimExemptionCommand(action: Action): Command {
  return makeCommand('driverHosExemptionsUnclaimExemptionCommand', async (getState, dispatch) => {
    const state = getState();
    const claim = readClaim(state);
    // Comes from the selection and not from the form, since the claim was made earlier. It is
    // undefined for a claim that is only on the chart, and then there is no event to withdraw.
    const appliesAtMs = selectDriverHosExemptions(state).claimedForMs;
    if (appliesAtMs === undefined) throw new Error('appliesAtMs is not found');
    // The phone's clock may have been fast when the driver claimed it, and a claim outlives every withdrawal from
    // before it: so this one is never older than the claim.
    const claimedMs = selectDriverHosExemptionClaimEventsForViewingDriver(state)
      .filter((event) => event.exemptionTypeId === claim.exemptionTypeId && event.appliesAtMs === appliesAtMs)
      .map(({ clientCreatedAtMs }) => clientCreatedAtMs);
    // With the clock at 12:00 and a claim made at 14:00 this gives 14:00, and the claim goes, as
    // only one created later than the withdrawal stays. If no claim matches, the present time is
    // used.
    const clientDeletedAtMs = Math.max(selectGlobalNowMsWithSecondsPrecision(state), ...claimedMs);
    const variables = { ...claim, appliesAtMs, clientDeletedAtMs };
    dispatch(enqueueHosMutation(action, { mutation: 'BrixDriverHosExemptionUnclaimEvent', variables }));
  });
}

/**
 * The part that both events share. It throws where recordToggle returns quietly, because an event
 * without one of these ids could not be matched to a claim.
 */
function readClaim(state: RootState) {
  const orgId = selectDriverOrgId(state);
  if (!orgId) throw new Error('orgId not found');
  const driverId = selectDriverCurrentDriverId(state);
  if (!driverId) throw new Error('driverId not found');
  const exemptionTypeId = selectDriverHosExemptions(state).selectedExemption;
  // Compared with undefined and not tested for truth, so a type of 0 would pass.
  if (exemptionTypeId === undefined) throw new Error('exemptionTypeId not found');
  return { orgId, driverId, exemptionTypeId, mobileAppId: 0 };
}
