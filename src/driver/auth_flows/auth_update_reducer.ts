/*
 * Takes an update through a sign-in or a sign-out: the check leads to a fetch, a found package to
 * a download, and a finished download to an install, provided the flow has reached the waiting
 * task. The fetch and the download run beside the other tasks. An action that isn't handled here
 * gives undefined, which differs from returning the unchanged state.
 */
import {
  driverExecuteNextAuthTask,
  driverInitiateCodepushUpdateCheck,
  driverWaitForThenApplyCodepush,
} from '#accounts/driver_auth_actions.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import type { Action } from '#core/store/actions.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import type { DriverAuthResult } from '#driver/auth_flows/auth_task_producers.ts';
import { withTaskDone } from '#driver/auth_flows/auth_task_producers.ts';
import { driverWaitForThenApplyCodepushCommand } from '#driver/auth_flows/driver_auth_commands.ts';
import {
  CodepushFetchReason,
  globalCodepushDownloadedUpdate,
  globalCodepushDownloadUpdate,
  globalCodepushFailedUpdate,
  globalCodepushFetchedUpdate,
  globalCodepushFetchUpdate,
  globalCodepushInstallUpdate,
} from '#platform/script_updates/codepush_actions.ts';

/** Signing in and signing out are when a driver can spare the app for a restart: both look for an update, and install it. */
export function reduceUpdateDuringFlow(state: DriverAuthState, action: Action): DriverAuthResult | undefined {
  const isSigningIn = state.status === DriverAuthStatus.signingIn;
  const isSigningOut = state.status === DriverAuthStatus.signingOut;
  const isWaiting = state.currentTask === driverWaitForThenApplyCodepush.acType;

  if (driverInitiateCodepushUpdateCheck.guard(action)) {
    // A task of the sign-out, but not of the sign-in.
    if (isSigningOut)
      return withActions(withTaskDone(state, action), globalCodepushFetchUpdate(CodepushFetchReason.SigningOut));
    // The check doesn't end a task here, and outside both flows it is taken in without effect.
    return isSigningIn ? withActions(state, globalCodepushFetchUpdate(CodepushFetchReason.SigningIn)) : state;
  }
  if (globalCodepushFetchedUpdate.guard(action) && (isSigningIn || isSigningOut)) {
    const answered = { ...state, hasAttemptedCodepushFetch: true };
    if (action.payload) return withActions(answered, globalCodepushDownloadUpdate({}));
    // If the flow hasn't reached the waiting task yet there is nothing to end, and only the flag
    // records that the answer came.
    return isWaiting ? withoutUpdate(answered) : answered;
  }
  if (driverWaitForThenApplyCodepush.guard(action)) {
    return withSilentSideEffect(state, driverWaitForThenApplyCodepushCommand);
  }
  // A download that finishes during an earlier task isn't installed from here, so that the restart
  // doesn't cut into it.
  if (isWaiting && globalCodepushDownloadedUpdate.guard(action))
    return withActions(state, globalCodepushInstallUpdate({}));
  // A failed update mustn't hold up the flow, so the wait ends just as if none had been found.
  if (isWaiting && globalCodepushFailedUpdate.guard(action)) return withoutUpdate(state);
  return undefined;
}

function withoutUpdate(state: DriverAuthState): DriverAuthResult {
  return withActions(state, driverExecuteNextAuthTask(driverWaitForThenApplyCodepush.acType));
}
