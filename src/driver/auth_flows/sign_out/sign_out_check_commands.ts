/**
 * What a driver is asked before the sign-out takes anything away. Each check goes on at once, or waits for a button of
 * its alert.
 */

import { driverExecuteNextAuthTask } from '#accounts/driver_auth_actions.ts';
import { DriverAuthCancelReason } from '#accounts/driver_auth_types.ts';
import type { BigButtonAlertButton } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import {
  driverEnqueueDriverConfigurationBlockingAlert,
  globalEnqueueBaseBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Action, Dispatch, PayloadlessActionCreator } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { AuthError } from '#driver/auth/auth_error.ts';
import {
  driverCancelSignoutFlow,
  driverSignoutFlowCheckConfiguration,
  driverSignoutFlowCheckPendingCarrierEdits,
  driverSignoutFlowCheckUnsubmittedCharts,
  driverSignoutFlowConfirmSignout,
} from '#driver/auth/sign_out_actions.ts';
import { driverHosCarrierEditNavigateToPendingChart } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import {
  selectDriverHosChartCivilDatesWithPendingCarrierEdits,
  selectDriverHosPendingCarrierEdits,
} from '#driver/hos/carrier_edits/pending_carrier_edits_selectors.ts';
import { selectDriverHosUnsubmittedChartsCount } from '#driver/hos/charts/unsubmitted_charts_selectors.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { selectDriverHosDutyStatusChangeComponentIsOffDutySignOutFlow } from '#driver/hos/duty_status_change/duty_status_change_selectors.ts';
import { selectDriverShouldShowConfigurationPromptOnSignOut } from '#driver/hos/prompts/configuration_prompt_selectors.ts';
import {
  shouldShowConfirmSignoutPrompt,
  shouldShowPendingCarrierEditsPrompt,
  shouldShowReviewAndCertifyPrompt,
} from '#driver/hos/prompts/prompt_rules.ts';
import { selectDriverEngineIsDisconnectedForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverIsEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import {
  selectDriverOrgHasHosEnabled,
  selectDriverOrgHasHosFeatureEnabled,
} from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import { navigateToBulkCertifyHosLog } from '#navigation/navigate_to_driver_actions.ts';

/**
 * The two ways out of an alert. Both are built once per run in makeCheckCommand and already carry
 * the type of the task that asks, so a button calls them without arguments.
 */
interface Choices {
  readonly goOn: () => void;
  readonly cancel: () => void;
}

/**
 * Builds the command of one check. If ask returns an alert, the command ends as soon as the alert
 * is dispatched, and the sign-out stands still until a button calls goOn or cancel. A new check
 * must therefore give its alert a callback that leads to one of them, or the task never ends.
 */
function makeCheckCommand(
  name: string,
  { acType: task }: PayloadlessActionCreator,
  /** Returns the alert to wait for. Undefined where there is nothing to ask. */
  ask: (state: RootState, choices: Choices, dispatch: Dispatch) => Action | undefined,
): Command {
  return makeCommand(name, async (getState, dispatch) => {
    const goOn = () => dispatch(driverExecuteNextAuthTask(task));
    // The reason cancel makes the reducer return to the signed-in state without rollback or error
    // alert, which fits as long as nothing has been taken away. The task goes along as the
    // offending action.
    const cancel = () =>
      dispatch(
        driverCancelSignoutFlow(new AuthError({ reason: DriverAuthCancelReason.cancel, offendingAction: task })),
      );
    // The state is read once, when the task starts. Button handlers made inside ask keep using
    // this snapshot, even if the driver presses much later.
    const alert = ask(getState(), { goOn, cancel }, dispatch);
    if (alert) dispatch(alert);
    else goOn();
  });
}

/**
 * Asks about carrier edits that wait for the driver. Reviewing them gives up this sign-out, so
 * afterwards he has to start it again.
 */
export const driverSignoutFlowCheckPendingCarrierEditsCommand = makeCheckCommand(
  'driverSignoutFlowCheckPendingCarrierEditsCommand',
  driverSignoutFlowCheckPendingCarrierEdits,
  (state, choices, dispatch) => {
    if (!hasEditsToReview(state)) return undefined;
    const review: BigButtonAlertButton = {
      label: { id: 'home-alerts-reviewCarrierEdits' },
      color: 'primary',
      testID: 'driver-pending-carrier-alert-review',
      accessibilityLabel: 'commands_reviewCarrierEdits_button',
      onPress() {
        // Opens the last date in the list of charts with pending edits, as the list stood when the
        // alert was made. With an empty list, at(-1) hands over undefined.
        dispatch(
          driverHosCarrierEditNavigateToPendingChart(
            selectDriverHosChartCivilDatesWithPendingCarrierEdits(state).at(-1),
          ),
        );
        choices.cancel();
      },
    };
    // With dismissOnPressMask off, the driver has to leave through a button. An alert that
    // vanished without one would run neither goOn nor cancel, and the sign-out would hang.
    return globalEnqueueBigButtonBlockingAlert({
      passesLockAs: 'signOut',
      dismissOnPressMask: false,
      title: { id: 'hos-alerts-pendingCarrierAlerts' },
      buttons: [review, ...makeLeaveOrStayButtons('driver-pending-carrier-alert', choices)],
    });
  },
);

/**
 * Asks about charts that aren't submitted yet. It stays silent while a wizard is active, and also
 * where the check for carrier edits has its own question, so one state never raises both alerts.
 */
export const driverSignoutFlowCheckUnsubmittedChartsCommand = makeCheckCommand(
  'driverSignoutFlowCheckUnsubmittedChartsCommand',
  driverSignoutFlowCheckUnsubmittedCharts,
  (state, choices, dispatch) => {
    // The same number feeds the rule and the title, so the alert can't name a different count from
    // the one that caused it.
    const unsubmittedDays = selectDriverHosUnsubmittedChartsCount(state);
    const hasLogsToCertify = shouldShowReviewAndCertifyPrompt(
      selectDriverIsEldExempt(state),
      unsubmittedDays,
      Boolean(selectDriverOrgHasHosEnabled(state)),
      Boolean(selectDriverOrgHasHosFeatureEnabled(state)),
    );
    // A driver with edits to review has just been asked about them, and has chosen to sign out anyway.
    if (!hasLogsToCertify || selectDriverCurrentWizardIsActive(state) || hasEditsToReview(state)) return undefined;
    const review: BigButtonAlertButton = {
      label: { id: 'reusable-prompt-reviewAndCertify' },
      color: 'primary',
      testID: 'hos-alerts-uncertified-logs-primary',
      accessibilityLabel: 'commands_certify_button',
      // As with the carrier edits, going to certify ends the sign-out instead of pausing it.
      onPress() {
        choices.cancel();
        dispatch(navigateToBulkCertifyHosLog());
      },
    };
    // One day takes the singular title; with 3 days the plural is chosen and unsubmittedDays fills
    // in the 3.
    const id = unsubmittedDays > 1 ? 'hos-alerts-uncertifiedLogsPlural' : 'home-alerts-uncertifiedLogsSingular';
    return globalEnqueueBigButtonBlockingAlert({
      passesLockAs: 'signOut',
      dismissOnPressMask: false,
      title: { id, variables: { unsubmittedDays } },
      buttons: [review, ...makeLeaveOrStayButtons('hos-alerts-uncertified-logs', choices)],
    });
  },
);

/**
 * Unlike the other checks, this one hands its alert only goOn: nothing passed from here cancels
 * the sign-out.
 */
export const driverSignoutFlowCheckConfigurationCommand = makeCheckCommand(
  'driverSignoutFlowCheckConfigurationCommand',
  driverSignoutFlowCheckConfiguration,
  (state, { goOn }) => {
    if (!selectDriverShouldShowConfigurationPromptOnSignOut(state)) return undefined;
    return driverEnqueueDriverConfigurationBlockingAlert({
      passesLockAs: 'signOut',
      isEldExempt: selectDriverIsEldExempt(state),
      limitedEldConnection: selectDriverEngineIsDisconnectedForViewingDriver(state),
      primaryButtonOnPress: goOn,
    });
  },
);

/**
 * Asks for a plain confirmation. The rule also gets the numbers that the earlier checks look at,
 * together with the current duty status and whether the driver came through the off-duty sign-out.
 */
export const driverSignoutFlowConfirmSignoutCommand = makeCheckCommand(
  'driverSignoutFlowConfirmSignoutCommand',
  driverSignoutFlowConfirmSignout,
  (state, { goOn, cancel }) => {
    // The arguments are positional and several are plain booleans, so two swapped ones could pass
    // the type check unnoticed. Boolean turns an undefined organization value into false.
    const isAsked = shouldShowConfirmSignoutPrompt(
      selectDriverHosDutyStatusChangeComponentIsOffDutySignOutFlow(state),
      selectDriverIsEldExempt(state),
      selectDriverHosUnsubmittedChartsCount(state),
      selectDriverHosPendingCarrierEdits(state),
      selectDriverHosCurrentDutyStatusId(state),
      Boolean(selectDriverOrgHasHosEnabled(state)),
      Boolean(selectDriverOrgHasHosFeatureEnabled(state)),
    );
    if (!isAsked) return undefined;
    // This alert takes its two callbacks as separate fields instead of a list of buttons, so
    // makeLeaveOrStayButtons isn't used here.
    return globalEnqueueBaseBlockingAlert({
      passesLockAs: 'signOut',
      dismissOnPressMask: false,
      title: { id: 'auth-prompt-signOutConfirm' },
      primaryButtonText: { id: 'home-tile-signout' },
      primaryButtonCallback: goOn,
      cancelButtonText: { id: 'reusable-verb-cancel' },
      cancelButtonCallback: cancel,
    });
  },
);

/**
 * Shared by two checks with opposite effect: where it is true, the carrier edits are asked about
 * and the unsubmitted charts are not. A change to this rule moves both.
 */
function hasEditsToReview(state: RootState): boolean {
  return shouldShowPendingCarrierEditsPrompt(
    selectDriverIsEldExempt(state),
    selectDriverHosPendingCarrierEdits(state),
    Boolean(selectDriverOrgHasHosFeatureEnabled(state)),
  );
}

/**
 * Makes the last two buttons of an alert, placed after its review button. The prefix keeps their
 * test ids apart: 'hos-alerts-uncertified-logs' gives 'hos-alerts-uncertified-logs-signout-anyway'
 * and 'hos-alerts-uncertified-logs-cancel'.
 */
function makeLeaveOrStayButtons(testIdPrefix: string, { goOn, cancel }: Choices): BigButtonAlertButton[] {
  return [
    {
      label: { id: 'auth-prompt-signOutAnyway' },
      color: 'default',
      testID: `${testIdPrefix}-signout-anyway`,
      accessibilityLabel: 'commands_signOut_button',
      onPress: goOn,
    },
    {
      label: { id: 'reusable-verb-cancel' },
      color: 'default',
      testID: `${testIdPrefix}-cancel`,
      accessibilityLabel: 'commands_cancel_button',
      onPress: cancel,
    },
  ];
}
