/*
 * Turns sign-in actions into the next auth state plus the commands or actions that must follow it.
 * The work runs as a chain of tasks: a request or a wait ends by dispatching the next-task action
 * with the name of the task that is done, and a failed request ends in the cancel action instead.
 * Accepting a driver stores his ids and moves the connection to his cell. Home page data are
 * counted in the shared state whether or not their task has begun, so the chain can wait for them
 * or pass straight on. Both reducers return undefined for an action they don't handle.
 */
import {
  driverAuth,
  driverAuthSuccess,
  driverCancelSigninFlow,
  driverChangeFleetId,
  driverChangePassword,
  driverChangeUsername,
  driverCheckOrgType,
  driverExecuteNextAuthTask,
  driverFetchWizards,
  driverFetchWizardsComplete,
  driverFinishSigninFlow,
  driverGetCsrfToken,
  driverGetCsrfTokenSuccess,
  driverGetGraphqlToken,
  driverGetGraphqlTokenSuccess,
  driverInitiateCodepushUpdateCheck,
  driverLandedOnPageAfterSignIn,
  driverReceivedPersistedUserData,
  driverSetSsoEnabledAndOrgUrl,
  driverSetUsernameToCurrentDriver,
  driverShowSsoWebview,
  driverStartSigninFlow,
  driverStartSsoSigninFlow,
  driverToggleImpersonationSignin,
  driverWaitForAppToLoad,
  driverWaitForHomePageQueries,
} from '#accounts/driver_auth_actions.ts';
import type { SigninResult } from '#accounts/driver_auth_types.ts';
import { DriverAuthCancelReason, DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { driverChangeCell } from '#connection/session/connection_actions.ts';
import type { Action } from '#core/store/actions.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import type { QueryName } from '#documents/operations.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { initialDriverSsoState } from '#driver/auth/driver_auth_state.ts';
import { driverSigninTasks, homePageQueries } from '#driver/auth/driver_auth_tasks_constants.ts';
import { driverAskToSignInAgainCommand } from '#driver/auth/ended_session_commands.ts';
import { mapSigninMessageToAlert } from '#driver/auth_flows/auth_alert_commands.ts';
import { wrapActionCreatorPayloadWithAuthMetadata } from '#driver/auth_flows/auth_task_actions.ts';
import type { DriverAuthResult } from '#driver/auth_flows/auth_task_producers.ts';
import {
  asSignedIn,
  asSignedOut,
  startFlow,
  withSsoFlow,
  withTaskDone,
  withWizardsFetched,
} from '#driver/auth_flows/auth_task_producers.ts';
import { withEndpointTask } from '#driver/auth_flows/auth_time_limit_commands.ts';
import { driverSetUsernameToCurrentDriverCommand } from '#driver/auth_flows/driver_auth_commands.ts';
import {
  driverCancelSigninCommand,
  driverNavigateToCorrectPageAfterSigninCommand,
  driverWaitForAppToLoadCommand,
} from '#driver/auth_flows/sign_in/sign_in_end_commands.ts';
import {
  driverGetCsrfTokenCommand,
  driverGetGraphqlTokenCommand,
  driverSigninCommand,
} from '#driver/auth_flows/sign_in/sign_in_request_commands.ts';
import { driverCheckOrgTypeCommand, driverShowSsoWebviewCommand } from '#driver/auth_flows/sign_in/sso_commands.ts';
import { driverPassengerFetchWizards } from '#driver/current_drivers/co_driver_actions.ts';
import { globalUpdate, guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalClearNavigationHistory } from '#navigation/navigation_actions.ts';

/** What is typed and chosen before a sign-in starts. */
export function reduceSigninForm(state: DriverAuthState, action: Action): DriverAuthResult | undefined {
  // The text is kept as typed. makeCredentials trims the fleet id and username when the request is
  // built, and sends the password untouched.
  if (driverChangeFleetId.guard(action)) return { ...state, fleetId: action.payload };
  if (driverChangeUsername.guard(action)) return { ...state, username: action.payload };
  if (driverChangePassword.guard(action)) return { ...state, password: action.payload };
  if (driverToggleImpersonationSignin.guard(action))
    return { ...state, isImpersonationMode: !state.isImpersonationMode };
  if (driverSetUsernameToCurrentDriver.guard(action)) {
    return withSilentSideEffect(state, driverSetUsernameToCurrentDriverCommand);
  }
  if (driverCheckOrgType.guard(action)) return withSilentSideEffect(state, driverCheckOrgTypeCommand);
  if (driverSetSsoEnabledAndOrgUrl.guard(action)) {
    const { hasSsoEnabled, orgSsoConnectionName } = action.payload;
    // Single sign-on needs a connection name as well as the flag. Without both, the whole slice
    // goes back to its initial value, so nothing of an earlier organization's choice stays behind.
    if (!hasSsoEnabled || !orgSsoConnectionName) return { ...state, ssoState: initialDriverSsoState };
    return { ...state, ssoState: { ...state.ssoState, isSsoOrg: true, orgSsoConnectionName } };
  }
  if (driverShowSsoWebview.guard(action)) return withSilentSideEffect(state, driverShowSsoWebviewCommand);
  return undefined;
}

/** The tasks of a driver's own sign-in, in their order. */
export function reduceSigninFlow(state: DriverAuthState, action: Action): DriverAuthResult | undefined {
  if (driverStartSigninFlow.guard(action))
    return withTaskDone({ ...state, status: DriverAuthStatus.signingIn }, action);
  if (driverStartSsoSigninFlow.guard(action)) {
    // A second start while a sign-in is under way, or after it, leaves the state alone and doesn't
    // begin the tasks anew.
    if (state.status !== DriverAuthStatus.signedOut) return state;
    const started = startFlow(withSsoFlow(state, true), DriverAuthStatus.signingIn, driverSigninTasks, action);
    return withActions(started, globalClearNavigationHistory());
  }

  if (driverGetCsrfToken.guard(action)) {
    return withEndpointTask(state, driverGetCsrfTokenCommand, driverGetCsrfTokenSuccess, driverCancelSigninFlow);
  }
  // The finished task is named outright rather than read from the state, because beginSession
  // dispatches this same action from within the sign-in request, when a co-driver signs in again.
  if (driverGetCsrfTokenSuccess.guard(action))
    return withActions(state, driverExecuteNextAuthTask(driverGetCsrfToken.acType));
  if (driverAuth.guard(action)) {
    // The metadata come from the state as it is when the request starts, not when the answer
    // arrives.
    const onSuccess = wrapActionCreatorPayloadWithAuthMetadata(driverAuthSuccess, state);
    return withEndpointTask(state, driverSigninCommand, onSuccess, driverCancelSigninFlow);
  }
  if (driverAuthSuccess.guard(action)) return acceptDriver(state, action.payload);
  if (driverGetGraphqlToken.guard(action)) {
    return withEndpointTask(state, driverGetGraphqlTokenCommand, driverGetGraphqlTokenSuccess, driverCancelSigninFlow);
  }

  if (driverWaitForHomePageQueries.guard(action)) {
    // If the data came before this task, it is done at once. Otherwise the unchanged state leaves
    // it waiting, and produceStateReceivedHomePageQueryData ends it when the last query arrives.
    return state.hasReceivedHomePageQueryData ? withTaskDone(state, action) : state;
  }
  if (globalUpdate.guard(action)) return countHomePageQuery(state, action);
  // Restored data count as the full set, without any query name being added to receivedQueryData.
  if (driverReceivedPersistedUserData.guard(action)) return produceStateReceivedHomePageQueryData(state);

  if (driverFetchWizards.guard(action)) return withWizardsFetched(state, false);
  if (driverFetchWizardsComplete.guard(action)) {
    const { driverId, isPassenger } = action.payload;
    const hasReceivedDriverWizardData = { ...state.hasReceivedDriverWizardData, [driverId]: true as const };
    // Drivers and passengers share this completion action, so the payload decides which of the two
    // tasks is reported as done.
    const task = isPassenger ? driverPassengerFetchWizards : driverFetchWizards;
    return withActions({ ...state, hasReceivedDriverWizardData }, driverExecuteNextAuthTask(task.acType));
  }
  // The command reports the end of this task itself, after the logs have arrived or its time limit
  // has passed.
  if (driverWaitForAppToLoad.guard(action)) return withSilentSideEffect(state, driverWaitForAppToLoadCommand);

  if (driverFinishSigninFlow.guard(action)) {
    const signedIn = { ...asSignedIn(state), hasAttemptedCodepushFetch: false };
    return withSilentSideEffect(
      withSilentSideEffect(signedIn, driverNavigateToCorrectPageAfterSigninCommand),
      driverAskToSignInAgainCommand,
    );
  }
  if (driverLandedOnPageAfterSignIn.guard(action)) return { ...state, hasLandedOnPageAfterSignIn: true };
  if (driverCancelSigninFlow.guard(action)) {
    // Only a refused sign-in empties the password. After a timeout or a network failure it stays,
    // so that the driver can try again without typing it anew.
    const password = action.payload.reason === DriverAuthCancelReason.unauthorized ? '' : state.password;
    // The command gets the state from before the sign-out. It needs the old driverId to tell
    // whether an accepted driver's data must be cleared, and the old status to choose the alert.
    return withSilentSideEffect({ ...asSignedOut(state), password }, driverCancelSigninCommand(action.payload, state));
  }
  return undefined;
}

/** The connection ends the task, once it has moved to the driver's cell. */
function acceptDriver(state: DriverAuthState, result: SigninResult): DriverAuthResult {
  const { cell, orgId, groupId, driverId, messages, username } = result;
  // The password is dropped as soon as the backend has accepted it. The two query fields are reset
  // together: a flag left at true would let driverWaitForHomePageQueries pass on another driver's
  // data, and old names would make the count complete too early.
  const accepted: DriverAuthState = {
    ...state,
    status: DriverAuthStatus.signingIn,
    password: '',
    driverId,
    viewingDriverId: driverId,
    groupId,
    orgId,
    username,
    // What the start of the app has restored was not this driver's.
    hasReceivedHomePageQueryData: false,
    receivedQueryData: EMPTY_ARRAY,
  };
  return withActions(
    accepted,
    ...messages.map(mapSigninMessageToAlert),
    driverChangeCell(cell),
    driverInitiateCodepushUpdateCheck(),
  );
}

function countHomePageQuery(state: DriverAuthState, action: Action): DriverAuthResult {
  // Each live update comes through here, and one that belongs to no home page query returns the
  // same state object.
  const query = homePageQueries.find((candidate) => guardUpdateAction<QueryName>(candidate, action));
  if (!query) return state;
  // Names are collected rather than arrivals counted, since a query may update repeatedly. With
  // two queries A and B, the updates A, A give [A] and the wait goes on; a following B gives [A,
  // B] and completes it.
  const isNew = !state.receivedQueryData.includes(query.name);
  const counted = isNew ? { ...state, receivedQueryData: [...state.receivedQueryData, query.name] } : state;
  const hasAll = homePageQueries.every(({ name }) => counted.receivedQueryData.includes(name));
  return hasAll ? produceStateReceivedHomePageQueryData(counted) : counted;
}

function produceStateReceivedHomePageQueryData(state: DriverAuthState): DriverAuthResult {
  // Once the flag is set the same object is reused, so later updates of these queries cause no
  // needless state change.
  const received = state.hasReceivedHomePageQueryData ? state : { ...state, hasReceivedHomePageQueryData: true };
  // Data may be complete while an earlier task, such as fetching a token, is still current. Then
  // only the flag is set, because reporting a task as done here would move the chain on too soon.
  if (state.currentTask !== driverWaitForHomePageQueries.acType) return received;
  return withActions({ ...received, currentTaskStartedAtMs: undefined }, driverExecuteNextAuthTask(state.currentTask));
}
