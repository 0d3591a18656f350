/** The queue of tasks: how a flow starts, moves on and comes to rest. */

import { driverExecuteNextAuthTask } from '#accounts/driver_auth_actions.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { initialDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import type { AuthTask } from '#driver/auth/driver_auth_tasks_constants.ts';
import { driverSignoutTasks, isAuthTask } from '#driver/auth/driver_auth_tasks_constants.ts';
import { taskActionCreators, wrapActionCreatorPayloadWithAuthMetadata } from '#driver/auth_flows/auth_task_actions.ts';
import { driverFetchWizardsCommand } from '#driver/wizard_flow/wizard_tree_commands.ts';
import { globalInteractionLatencyReportingRecordInteractionLatency } from '#platform/interaction_latency/interaction_latency_actions.ts';

export type DriverAuthResult = ReducerResult<DriverAuthState>;

/** Runs the head of the list, and reports how long the task before it took. */
export function reduceExecuteCurrentAuthTask(state: DriverAuthState, { meta }: Action): DriverAuthResult {
  const { tasks, currentTask: previousTask, currentTaskStartedAtMs: previousStartMs } = state;
  const task = tasks.find(isAuthTask);
  if (!task) return { ...state, tasks: EMPTY_ARRAY, currentTask: undefined, currentTaskStartedAtMs: undefined };

  const nowMs = meta.happenedAtDeviceMs;
  const started = withActions(
    { ...state, tasks: tasks.slice(tasks.indexOf(task) + 1), currentTask: task, currentTaskStartedAtMs: nowMs },
    wrapActionCreatorPayloadWithAuthMetadata(taskActionCreators[task], state)({}),
  );
  if (!previousTask || previousStartMs === undefined) return started;
  const latency = { interactionKey: previousTask, latencyMs: nowMs - previousStartMs };
  return withActions(started, globalInteractionLatencyReportingRecordInteractionLatency(latency));
}

/** For a flow that something else starts than the first task of its list, which counts as done. */
export function startFlow(
  state: DriverAuthState,
  status: DriverAuthStatus,
  [currentTask, ...tasks]: readonly AuthTask[],
  { meta }: Action,
): DriverAuthResult {
  const started = { ...state, status, tasks, currentTask, currentTaskStartedAtMs: meta.happenedAtDeviceMs };
  return withActions(started, driverExecuteNextAuthTask(currentTask));
}

/** Ends the task that this action has started. */
export function withTaskDone(state: DriverAuthResult, taskAction: Action): DriverAuthResult {
  return withActions(state, driverExecuteNextAuthTask(taskAction.type));
}

export function withSsoFlow(state: DriverAuthState, isRunning: boolean): DriverAuthState {
  const inSsoFlow = isRunning && state.ssoState.isSsoOrg;
  return inSsoFlow === state.ssoState.inSsoFlow ? state : { ...state, ssoState: { ...state.ssoState, inSsoFlow } };
}

/** No flow runs, and the next one is the sign-out. */
export function asSignedIn(state: DriverAuthState): DriverAuthState {
  return {
    ...withSsoFlow(state, false),
    status: DriverAuthStatus.signedIn,
    tasks: driverSignoutTasks,
    currentTask: undefined,
    currentTaskStartedAtMs: undefined,
  };
}

/** Nothing is left but what saves the next sign-in some typing. */
export function asSignedOut({ fleetId, username }: DriverAuthState): DriverAuthState {
  return { ...initialDriverAuthState, fleetId, username };
}

/** The wizard task of either sign-in, for whoever has just signed in. */
export function withWizardsFetched(state: DriverAuthState, isPassenger: boolean): DriverAuthResult {
  return withSilentSideEffect(state, driverFetchWizardsCommand(isPassenger));
}
