/*
 * Decides what the driver's sign-in slice does with an action: it steps the queue of auth tasks,
 * picks up a stored sign-in after a start, and reacts when the session ends. Actions that it knows
 * are answered one after another with an early return; what is left goes to the reducers of the
 * form, the sign-in, the co-drivers, the sign-out and the updates during a flow. Effects are not
 * run here but returned with the state, as commands or follow-up actions. Such an action comes
 * back through the same reducer, as the sign-out reset does after `resume` has asked for it.
 */
import {
  driverExecuteNextAuthTask,
  driverResetCurrentTaskStartedAtMs,
  driverSetDriverAuthStatus,
} from '#accounts/driver_auth_actions.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import {
  globalGetGraphqlTokenFail,
  globalResetWebsocketConnection,
  globalUnregisterPushNotificationsForAllOrgPrincipals,
} from '#connection/session/connection_actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { queries } from '#documents/operations.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { driverAskToSignInAgainCommand } from '#driver/auth/ended_session_commands.ts';
import type { DriverAuthResult } from '#driver/auth_flows/auth_task_producers.ts';
import { asSignedOut, reduceExecuteCurrentAuthTask } from '#driver/auth_flows/auth_task_producers.ts';
import { driverCheckForAuthTaskTimeoutCommand } from '#driver/auth_flows/auth_time_limit_commands.ts';
import { reduceUpdateDuringFlow } from '#driver/auth_flows/auth_update_reducer.ts';
import { reduceCoDrivers } from '#driver/auth_flows/co_drivers/co_drivers_reducer.ts';
import { driverClearCookiesAfterSignoutCommand } from '#driver/auth_flows/driver_auth_commands.ts';
import { holdsDriverData, restoreDriverAuth } from '#driver/auth_flows/driver_auth_restore_producers.ts';
import { reduceSigninFlow, reduceSigninForm } from '#driver/auth_flows/sign_in/sign_in_reducer.ts';
import { reduceSignoutFlow } from '#driver/auth_flows/sign_out/sign_out_reducer.ts';
import { driverReplaceDriverAuthViewingDriver } from '#driver/current_drivers/co_driver_actions.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import {
  askWhoIsSignedIn,
  globalUpdate,
  guardUpdateAction,
  isTimeToAskWhoIsSignedIn,
} from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';

/**
 * The signed-in drivers, and the queue of tasks by which they sign in and out. Each task is an action. Whatever answers
 * it, here or in another slice, ends it with `driverExecuteNextAuthTask`. A task that nothing answers runs into its
 * time limit.
 */
export const driverAuthReducer: Reducer<DriverAuthState> = (state, action) => {
  // While a task is timed, the heartbeat only checks its limit. The question who is signed in
  // waits until no timed task is left.
  if (globalHeartbeat.guard(action)) {
    const isTimed = state.currentTask !== undefined && state.currentTaskStartedAtMs !== undefined;
    if (isTimed) return withSilentSideEffect(state, driverCheckForAuthTaskTimeoutCommand(state, action));
    const isSignedIn = state.status === DriverAuthStatus.signedIn;
    return isSignedIn && isTimeToAskWhoIsSignedIn(state.driverId, action.payload)
      ? withActions(state, ...askWhoIsSignedIn())
      : state;
  }
  // The payload names the task that has ended. If that is no longer the current one the action is
  // ignored, so a late answer cannot skip the task that has taken its place.
  if (driverExecuteNextAuthTask.guard(action)) {
    const isCurrent = state.currentTask === action.payload;
    return isCurrent && state.tasks.length > 0 ? reduceExecuteCurrentAuthTask(state, action) : state;
  }
  // Without a start time `isTimed` is false, and the heartbeat no longer holds the current task to
  // its limit.
  if (driverResetCurrentTaskStartedAtMs.guard(action)) return { ...state, currentTaskStartedAtMs: undefined };
  if (driverSetDriverAuthStatus.guard(action)) return { ...state, status: action.payload };

  if (globalLoaded.guard(action)) return resume(state, action);
  if (globalResetStateOnSignout.guard(action)) {
    return withSilentSideEffect(asSignedOut(state), driverClearCookiesAfterSignoutCommand);
  }
  // An update for nobody ends here whichever query it answers, so it neither touches the viewing
  // driver nor reaches the flow reducers below.
  if (globalUpdate.guard(action) && action.payload.isForNobody) {
    // Only the list of current drivers tells for sure that the session has ended. Other queries may be answered alike,
    // and the driver is asked once.
    const isCertain = action.payload.query.name === queries.BrixDriverCurrentDrivers.name;
    return isCertain ? withSilentSideEffect(state, driverAskToSignInAgainCommand) : state;
  }
  if (globalGetGraphqlTokenFail.guard(action) && action.payload.isRefused) {
    return withSilentSideEffect(state, driverAskToSignInAgainCommand);
  }
  if (guardUpdateAction(queries.CurrentDriverApp, action)) {
    // An answer without a viewing driver keeps the id that is already known.
    const viewingDriverId = action.payload.result.currentDriverApp?.viewingDriver?.id ?? state.viewingDriverId;
    return withOptimisticUpdate(state, {
      queueId: QueueId.driverAuth,
      query: queries.CurrentDriverApp,
      downloadedState: { ...state, viewingDriverId },
      reducer: driverAuthReducer,
      replacerAction: driverReplaceDriverAuthViewingDriver,
      stateKey: 'driverAuth',
    });
  }

  // A reducer in this chain passes an action on by returning undefined or null, and the first
  // other result wins. The order therefore counts where two of them know the same action. An
  // action that none of them knows leaves the very same state object.
  return (
    reduceSigninForm(state, action) ??
    reduceSigninFlow(state, action) ??
    reduceCoDrivers(state, action) ??
    reduceSignoutFlow(state, action) ??
    reduceUpdateDuringFlow(state, action) ??
    state
  );
};

function resume(state: DriverAuthState, loaded: ReturnType<typeof globalLoaded>): DriverAuthResult {
  const restored = restoreDriverAuth(state, loaded.payload.driverAuth);
  // This return has to come before the clean-up: a sign-in that goes on must not have its state
  // reset under it.
  if (restored.currentTask) return reduceExecuteCurrentAuthTask(restored, loaded);
  // A sign-out that installed an update, or was cut off in its last tasks, has never come to its reset.
  return holdsDriverData(loaded.payload)
    ? withActions(
        restored,
        globalUnregisterPushNotificationsForAllOrgPrincipals(),
        globalResetStateOnSignout({}),
        globalResetWebsocketConnection(),
      )
    : restored;
}
