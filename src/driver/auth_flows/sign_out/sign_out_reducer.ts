/*
 * Turns each action of a sign-out into the next auth state, together with the command or follow-up
 * action it calls for. Commands report back through actions: driverExecuteNextAuthTask moves the
 * flow on, driverCancelSignoutFlow ends it. Two parts of the state are gathered on the way: the
 * duty statuses chosen per driver, and the record of what to restore. That record has to be stored
 * before the endpoint is called, because a cancellation after a failure works from it.
 */
import { driverExecuteNextAuthTask, driverFinishSignoutFlow } from '#accounts/driver_auth_actions.ts';
import { DriverAuthCancelReason, DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import type { Action } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import {
  driverAuthSetStateToResetToOnSignoutNetworkFailure,
  driverCancelSignoutFlow,
  driverSetRemainInDutyStatusAfterSignout,
  driverSignoutFlowCallSignoutEndpoint,
  driverSignoutFlowCancelClearPushNotifications,
  driverSignoutFlowCheckConfiguration,
  driverSignoutFlowCheckDutyStatus,
  driverSignoutFlowCheckPendingCarrierEdits,
  driverSignoutFlowCheckUnsubmittedCharts,
  driverSignoutFlowConfirmSignout,
  driverSignoutFlowPromptForRating,
  driverSignoutFlowSetGoodState,
  driverStartSignoutFlow,
} from '#driver/auth/sign_out_actions.ts';
import type { DriverAuthResult } from '#driver/auth_flows/auth_task_producers.ts';
import { asSignedIn, withTaskDone } from '#driver/auth_flows/auth_task_producers.ts';
import { whileTaskRuns } from '#driver/auth_flows/auth_time_limit_commands.ts';
import { driverSignoutFlowPromptForRatingCommand } from '#driver/auth_flows/sign_out/rating/signout_rating_commands.ts';
import { driverSignoutFlowCheckDutyStatusCommand } from '#driver/auth_flows/sign_out/remain_in_duty_status_commands.ts';
import {
  driverSignoutFlowCheckConfigurationCommand,
  driverSignoutFlowCheckPendingCarrierEditsCommand,
  driverSignoutFlowCheckUnsubmittedChartsCommand,
  driverSignoutFlowConfirmSignoutCommand,
} from '#driver/auth_flows/sign_out/sign_out_check_commands.ts';
import {
  driverCancelLocalNotificationsCommand,
  driverSignoutFlowCallSignoutEndpointCommand,
} from '#driver/auth_flows/sign_out/sign_out_commands.ts';
import {
  driverRollBackSignoutCommand,
  driverSignoutFlowSetGoodStateCommand,
} from '#driver/auth_flows/sign_out/sign_out_rollback_commands.ts';

/** The tasks of a sign-out, in their order; vehicle, trailers and push notifications answer theirs themselves. */
export function reduceSignoutFlow(state: DriverAuthState, action: Action): DriverAuthResult | undefined {
  if (driverStartSignoutFlow.guard(action)) {
    // What was answered in a sign-out that was cancelled doesn't count for this one.
    return withTaskDone({ ...state, status: DriverAuthStatus.signingOut, dutyStatusesAfterSignout: {} }, action);
  }
  // These tasks leave the state untouched; ending the task is up to the command.
  const command = commandForTask.get(action.type);
  if (command) return withSilentSideEffect(state, command);

  if (driverSignoutFlowCancelClearPushNotifications.guard(action)) {
    // The task counts as done in the same step, without waiting for the reminders to be cancelled.
    return withTaskDone(withSilentSideEffect(state, driverCancelLocalNotificationsCommand), action);
  }
  if (driverSetRemainInDutyStatusAfterSignout.guard(action)) {
    const { driverId, dutyStatusAfterSignout } = action.payload;
    // Answers are merged by driver: one for driver 22 leaves that of driver 11 alone, and a second
    // one for 11 replaces his first.
    return {
      ...state,
      dutyStatusesAfterSignout: { ...state.dutyStatusesAfterSignout, [driverId]: dutyStatusAfterSignout },
    };
  }
  if (driverAuthSetStateToResetToOnSignoutNetworkFailure.guard(action)) {
    const recorded = { ...state, stateToResetToOnSignoutNetworkFailure: action.payload };
    // The task that ends here is driverSignoutFlowSetGoodState, whose command dispatched this
    // action, so its type is passed on and not that of the action at hand. Storing first means the
    // next task finds the record in place.
    return withActions(recorded, driverExecuteNextAuthTask(driverSignoutFlowSetGoodState.acType));
  }
  if (driverSignoutFlowCallSignoutEndpoint.guard(action)) {
    // whileTaskRuns needs the state of this moment, so this command can't sit in the fixed map
    // below.
    return withSilentSideEffect(state, whileTaskRuns(state, driverSignoutFlowCallSignoutEndpointCommand));
  }
  if (driverFinishSignoutFlow.guard(action)) {
    // The flag travels in the action, read before the reset it asks for.
    return withActions(state, globalResetStateOnSignout({ wasImpersonation: Boolean(state.isImpersonationMode) }));
  }

  if (driverCancelSignoutFlow.guard(action)) {
    const { reason } = action.payload;
    const signedIn = {
      ...asSignedIn(state),
      stateToResetToOnSignoutNetworkFailure: undefined,
      hasAttemptedCodepushFetch: false,
    };
    if (reason === DriverAuthCancelReason.cancel) return signedIn;
    // The command gets the old state, since signedIn has just lost the rollback record. With the
    // reason noCsrfToken it shows an alert and then restores; with network it only restores.
    return withSilentSideEffect(signedIn, driverRollBackSignoutCommand(reason, state));
  }
  return undefined;
}

/**
 * Tasks are looked up by type, so the order of entries doesn't set the order of the flow. A
 * command added here must itself lead to the next task or to a cancellation.
 */
const commandForTask: ReadonlyMap<string, Command> = new Map<string, Command>([
  [driverSignoutFlowCheckPendingCarrierEdits.acType, driverSignoutFlowCheckPendingCarrierEditsCommand],
  [driverSignoutFlowCheckUnsubmittedCharts.acType, driverSignoutFlowCheckUnsubmittedChartsCommand],
  [driverSignoutFlowCheckConfiguration.acType, driverSignoutFlowCheckConfigurationCommand],
  [driverSignoutFlowPromptForRating.acType, driverSignoutFlowPromptForRatingCommand],
  [driverSignoutFlowConfirmSignout.acType, driverSignoutFlowConfirmSignoutCommand],
  [driverSignoutFlowCheckDutyStatus.acType, driverSignoutFlowCheckDutyStatusCommand],
  [driverSignoutFlowSetGoodState.acType, driverSignoutFlowSetGoodStateCommand],
]);
