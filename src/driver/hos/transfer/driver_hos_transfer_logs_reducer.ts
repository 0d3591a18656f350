/** A transfer is sent at once and never queued: the inspector waits for it now, or not at all. */

import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import {
  globalMutate,
  guardMutationFailure,
  guardMutationSuccess,
  isOutcomeOfFormerDriver,
} from '#connection/mutations/mutation_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions, withSideEffect, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { deviceRandom } from '#device/system/random.ts';
import { mutations } from '#documents/operations.ts';
import { driverSelectTransferButton } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import {
  driverHosFetchTransferVettedErrorsAndShowTransferAlert,
  driverHosTransferLogsCheckForEngineConnectivity,
  driverHosTransferLogsGiveUpWaiting,
  driverHosTransferLogsSubmit,
  driverHosTransferLogsToDot,
  driverHosTransferLogsToEmail,
  driverHosTransferLogsWaitForChanges,
  driverHosUpdateTransferVettedErrors,
} from '#driver/hos/transfer/driver_hos_transfer_logs_actions.ts';
import type { DriverHosTransferLogsState } from '#driver/hos/transfer/driver_hos_transfer_logs_state.ts';
import { initialDriverHosTransferLogsState } from '#driver/hos/transfer/driver_hos_transfer_logs_state.ts';
import type { LogTransferByEmail, LogTransferToDot } from '#driver/hos/transfer/driver_hos_transfer_logs_types.ts';
import { dotTransferTypes, TRANSPORT_CANADA_RECIPIENT } from '#driver/hos/transfer/driver_hos_transfer_logs_types.ts';
import {
  driverHosFetchTransferVettedErrorsAndShowTransferAlertCommand,
  driverHosTransferLogsCheckForEngineConnectivityCommand,
  driverSelectTransferButtonCommand,
} from '#driver/hos/transfer/transfer_check_commands.ts';
import { driverHosTransferLogsCommand, tellOfSuccessCommand } from '#driver/hos/transfer/transfer_submit_commands.ts';

type State = DriverHosTransferLogsState;

/**
 * Each guard handles one action and returns, so the order matters where a later branch relies on
 * an earlier one. The reducer itself does no input or output: it returns the next state together
 * with a command to run or an action to dispatch. An action that matches nothing gives back the
 * same state object.
 */
export function driverHosTransferLogsReducer(state: State, action: Action): ReducerResult<State> {
  if (globalResetStateOnSignout.guard(action)) return initialDriverHosTransferLogsState;
  if (driverSelectTransferButton.guard(action)) return withSilentSideEffect(state, driverSelectTransferButtonCommand);
  if (driverHosTransferLogsCheckForEngineConnectivity.guard(action)) {
    return withSilentSideEffect(state, driverHosTransferLogsCheckForEngineConnectivityCommand);
  }
  if (driverHosFetchTransferVettedErrorsAndShowTransferAlert.guard(action)) {
    // Earlier errors are emptied at once, so those of a previous check don't show while the new
    // one runs. What the command yields comes back as the payload of
    // driverHosUpdateTransferVettedErrors, which also ends the loading.
    return withSideEffect<State, readonly number[]>(
      { ...state, isLoadingVettedErrors: true, vettedErrors: EMPTY_ARRAY },
      driverHosFetchTransferVettedErrorsAndShowTransferAlertCommand,
      { successActionCreator: driverHosUpdateTransferVettedErrors },
    );
  }
  if (driverHosUpdateTransferVettedErrors.guard(action))
    return { ...state, isLoadingVettedErrors: false, vettedErrors: action.payload };
  // The state stays as it is here; it changes with the action that follows, either to wait or to
  // send.
  if (driverHosTransferLogsSubmit.guard(action)) return withSilentSideEffect(state, driverHosTransferLogsCommand);
  // A new waiting transfer replaces the one before, so at most one waits at a time.
  if (driverHosTransferLogsWaitForChanges.guard(action)) return { ...state, waiting: action.payload };
  // Resets the whole state, the vetted errors included, not just the waiting transfer.
  if (driverHosTransferLogsGiveUpWaiting.guard(action)) return initialDriverHosTransferLogsState;
  if (driverHosTransferLogsToEmail.guard(action)) return sendByEmail(state, action.payload);
  if (driverHosTransferLogsToDot.guard(action)) return sendToDot(state, action.payload);
  // The outcome of a former driver's transfer would tell the next one that his own has arrived.
  if (isOutcomeOfFormerDriver(action)) return state;
  // Relies on the check for a former driver above: from here on the outcome belongs to the
  // transfer held in this state.
  if (guardMutationSuccess(mutations.BrixDriverHosTransferLogs, action)) return finishTransfer(state);
  if (guardMutationSuccess(mutations.BrixDriverHosTransferLogsEmail, action)) {
    // Transport Canada gets its transfer through the same mail operation as a private recipient.
    // Leaving the address out makes finishTransfer choose the general message instead of one that
    // names the recipient.
    return finishTransfer(state, state.pendingEmail === TRANSPORT_CANADA_RECIPIENT ? undefined : state.pendingEmail);
  }
  // Both operations fail alike: the state is reset, so nothing is retried from here, and the
  // driver sees the result from the payload under a fixed title.
  if (
    guardMutationFailure(mutations.BrixDriverHosTransferLogs, action) ||
    guardMutationFailure(mutations.BrixDriverHosTransferLogsEmail, action)
  ) {
    return withActions(
      initialDriverHosTransferLogsState,
      globalEnqueueBaseBlockingAlert({
        passesLockAs: 'transfer',
        dismissOnPressMask: true,
        title: { id: 'hos-error-failedToTransferLogs' },
        subtitle: action.payload.result,
        primaryButtonText: { id: 'reusable-interjection-okAllCaps' },
      }),
    );
  }
  return state;
}

/**
 * Records the trimmed address before the mutation goes out, because the success branch reads it
 * back from the state to name the recipient. Clearing `waiting` ends the wait for the driver's
 * changes, if there was one. Each call draws a new uuid, so sending again is a mutation of its
 * own.
 */
function sendByEmail(state: State, { email, comment, ...rest }: LogTransferByEmail): ReducerResult<State> {
  const emailRecipient = email.trim();
  // An empty comment goes out as null; one of spaces alone is kept as typed.
  const variables = { ...rest, driverComment: comment || null, emailRecipient, datafileVersion: false };
  return withActions(
    { ...state, waiting: undefined, pendingDriverId: rest.driverId, pendingEmail: emailRecipient },
    globalMutate('BrixDriverHosTransferLogsEmail', variables, deviceRandom.current.uuid()),
  );
}

/**
 * Works like sendByEmail, but an authority has no address here, so `pendingEmail` holds the
 * transfer type instead. It then merely marks that a transfer is under way: the success branch for
 * this operation doesn't pass it on as a recipient.
 */
function sendToDot(state: State, { requestType, comment, ...rest }: LogTransferToDot): ReducerResult<State> {
  const transferType = dotTransferTypes[requestType];
  const variables = { ...rest, driverComment: comment || null, transferType };
  return withActions(
    { ...state, waiting: undefined, pendingDriverId: rest.driverId, pendingEmail: transferType },
    globalMutate('BrixDriverHosTransferLogs', variables, deviceRandom.current.uuid()),
  );
}

/** `recipientEmail` is absent for an authority. */
function finishTransfer({ pendingDriverId }: State, recipientEmail?: string): ReducerResult<State> {
  // An empty address counts as none and gets the general message too.
  const title = recipientEmail
    ? { id: 'hos-sendLogs-successfulDelivery', variables: { recipientEmail } }
    : { id: 'hos-alerts-sendLogSuccess' };
  // The driver's id is taken from the old state and handed to the command, since the reset state
  // no longer holds it.
  return withSilentSideEffect(initialDriverHosTransferLogsState, tellOfSuccessCommand(title, pendingDriverId));
}
