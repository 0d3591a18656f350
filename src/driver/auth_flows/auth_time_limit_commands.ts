/*
 * Puts limits on the tasks of a flow and keeps late answers away from whatever runs after them. A
 * heartbeat checks the current task against its limit, while a call to an endpoint races against a
 * timer of its own; both report a time-out with the same fixed latency. withEndpointTask turns the
 * outcome of a request into one action and sends it through whileTaskRuns. That guard compares the
 * task and start time in the store with those in the `auth` it was given, so `auth` must be the
 * state in which the task already runs.
 */
import {
  driverCancelSigninFlow,
  driverExecuteNextAuthTask,
  driverResetCurrentTaskStartedAtMs,
  driverWaitForThenApplyCodepush,
} from '#accounts/driver_auth_actions.ts';
import { selectDriverAuth } from '#accounts/driver_auth_selectors.ts';
import type { AuthFailure, DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { DriverAuthCancelReason } from '#accounts/driver_auth_types.ts';
import type { Action, Dispatch } from '#core/store/actions.ts';
import type { Command, WithEffects } from '#core/store/commands.ts';
import { makeCommand, withSilentSideEffect } from '#core/store/commands.ts';
import { deviceHttp } from '#device/network/http.ts';
import { deviceClock } from '#device/time/clock.ts';
import { AuthError, toAuthError } from '#driver/auth/auth_error.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { isAuthTask } from '#driver/auth/driver_auth_tasks_constants.ts';
import { driverCancelSignoutFlow } from '#driver/auth/sign_out_actions.ts';
import { wrapActionCreatorPayloadWithAuthMetadata } from '#driver/auth_flows/auth_task_actions.ts';
import {
  authTasksToContinueOnTimeout,
  DRIVER_WAIT_FOR_ENDPOINT_TIMEOUT,
  STALLED_UPDATE_TIMEOUT_MS,
  TIMED_OUT_LATENCY_MS,
  timeoutMsForTask,
} from '#driver/auth_flows/auth_time_limit_constants.ts';
import { driverPassengerCancelSigninFlow } from '#driver/current_drivers/co_driver_actions.ts';
import { globalInteractionLatencyReportingRecordInteractionLatency } from '#platform/interaction_latency/interaction_latency_actions.ts';
import { selectGlobalCodepushDownloadProgress } from '#platform/script_updates/codepush_selectors.ts';

/** Skips the task that has outrun its limit, or cancels its flow. */
export function driverCheckForAuthTaskTimeoutCommand(auth: DriverAuthState, heartbeat: Action<number>) {
  return makeCommand('driverCheckForAuthTaskTimeoutCommand', async (getState, dispatch) => {
    const { currentTask: task, currentTaskStartedAtMs: startMs } = auth;
    // The start is compared with undefined, so that a start at 0 would still count.
    if (!task || !isAuthTask(task) || startMs === undefined) return;
    // No progress and a progress of 0 both count as stalled. Once some progress is known the
    // task's ordinary limit applies, still counted from the start of the task and not from the
    // last progress.
    const isStalled =
      task === driverWaitForThenApplyCodepush.acType && !selectGlobalCodepushDownloadProgress(getState());
    const limitMs = isStalled ? STALLED_UPDATE_TIMEOUT_MS : timeoutMsForTask[task];
    // Reaching the limit is enough: with a start at 10000 and a limit of 5000, a heartbeat at
    // 14999 returns and one at 15000 goes on. A task without a limit is never timed out here.
    if (limitMs === undefined || heartbeat.payload < startMs + limitMs) return;

    dispatch(driverResetCurrentTaskStartedAtMs());
    reportTimeout(task, dispatch);
    // A task that the flow can do without is ended as if it had been answered, and the next one
    // starts.
    if (authTasksToContinueOnTimeout.has(task)) return dispatch(driverExecuteNextAuthTask(task));
    const cancel = cancelByStatus[auth.status];
    if (cancel) dispatch(cancel(new AuthError({ reason: DriverAuthCancelReason.timeout, offendingAction: task })));
  });
}

/**
 * Which action cancels depends on the flow that runs. In a status without an entry, nothing is
 * cancelled.
 */
const cancelByStatus: Partial<Record<DriverAuthStatus, (failure: AuthFailure) => Action>> = {
  signingIn: driverCancelSigninFlow,
  signingInPassenger: driverPassengerCancelSigninFlow,
  signingOut: driverCancelSignoutFlow,
};

interface EndpointCall {
  readonly fetchInput: string;
  readonly fetchInit: RequestInit;
  readonly currentTask: string;
  readonly dispatch: Dispatch;
  /**
   * Only undefined brings in the default; a 0 would be taken as a limit of 0 ms.
   */
  readonly timeoutOverrideMs?: number;
}

/** The answer, whatever its status. At the limit the request is aborted, and the call fails as a time-out. */
export async function callDriverAuthEndpointWithTimeout({
  fetchInput,
  fetchInit,
  currentTask,
  dispatch,
  timeoutOverrideMs = DRIVER_WAIT_FOR_ENDPOINT_TIMEOUT,
}: EndpointCall): Promise<Response> {
  const request = new AbortController();
  // Set before the race begins, because the executor of a promise runs at once. The finally block
  // can thus rely on it.
  let timer: number | undefined;
  const limit = new Promise<never>((_resolve, reject) => {
    timer = deviceClock.current.setTimeout(() => {
      // Before the abort, whose own error would else win the race.
      reject(new AuthError({ reason: DriverAuthCancelReason.timeout, offendingAction: currentTask }));
      request.abort();
      reportTimeout(currentTask, dispatch);
    }, timeoutOverrideMs);
  });
  try {
    // The await matters: without it the finally block would clear the timer as soon as the promise
    // was returned, and the limit would never strike. The signal is spread last and so replaces
    // one in fetchInit.
    return await Promise.race([limit, deviceHttp.current.fetch(fetchInput, { ...fetchInit, signal: request.signal })]);
  } finally {
    // After an answer or a failure, a timer left running would still abort the request and report
    // a time-out.
    deviceClock.current.clearTimeout(timer);
  }
}

function reportTimeout(interactionKey: string, dispatch: Dispatch): void {
  dispatch(
    globalInteractionLatencyReportingRecordInteractionLatency({ interactionKey, latencyMs: TIMED_OUT_LATENCY_MS }),
  );
}

/**
 * A request can outlive its flow. What its command dispatches counts only while the very task runs that `auth` has
 * begun, so that it neither moves on nor cancels whatever runs by then.
 */
export function whileTaskRuns(auth: DriverAuthState, command: Command): Command {
  return makeCommand(command.__brixPerfInstrumentation_name ?? 'whileTaskRuns', (getState, dispatch) =>
    command(getState, (action) => {
      // Read when the action comes, not when the command starts. The start time is needed besides
      // the name: if a task begun at 1000 is begun again at 9000 by a later flow, the answer to
      // the first is dropped without a trace.
      const { currentTask, currentTaskStartedAtMs } = selectDriverAuth(getState());
      if (currentTask === auth.currentTask && currentTaskStartedAtMs === auth.currentTaskStartedAtMs) dispatch(action);
    }),
  );
}

/** Runs the request of the current task; its result, or its failure, becomes an action while that task runs. */
export function withEndpointTask<Result>(
  auth: DriverAuthState,
  request: Command<Result>,
  onSuccess: (result: Result) => Action,
  onFailure: (failure: AuthFailure) => Action<object>,
): WithEffects<DriverAuthState> {
  const cancel = wrapActionCreatorPayloadWithAuthMetadata(onFailure, auth);
  const command = makeCommand('authEndpointTaskCommand', async (getState, dispatch) => {
    // Both handlers go into a single then, so an error thrown by onSuccess isn't turned into a
    // failure of the request.
    const outcome = await request(getState, dispatch).then(onSuccess, (error: unknown) =>
      cancel(toAuthError(error, DriverAuthCancelReason.unknown)),
    );
    dispatch(outcome);
  });
  // The whole command is guarded, so what the request itself dispatches is dropped too once its
  // task is over. That includes the outcome, if the request has ended the task by then.
  return withSilentSideEffect(auth, whileTaskRuns(auth, command));
}
