/*
 * Turns the actions of a co-driver's sign-in, and of a switch between the drivers on the phone,
 * into the next auth state together with commands to run and actions to send. A sign-in, by
 * password or through the identity provider, runs as one list of tasks, and each finished task
 * asks for the next by its own type. The finish goes back to the signed-in state and then takes
 * the same way out as a driver who leaves the page. A cancel goes back to the signed-in state as
 * well, but through a command that shows the reason.
 */
import {
  driverExecuteNextAuthTask,
  driverPassengerGetGraphqlToken,
  driverPassengerGetGraphqlTokenSuccess,
  driverSetUsernameToCurrentDriver,
} from '#accounts/driver_auth_actions.ts';
import type { SigninResult } from '#accounts/driver_auth_types.ts';
import { DriverAuthCancelReason, DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { guardMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import type { Action } from '#core/store/actions.ts';
import { withActions, withSideEffect, withSilentSideEffect } from '#core/store/commands.ts';
import { mutations, queries } from '#documents/operations.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { passengerSigninTasks } from '#driver/auth/driver_auth_tasks_constants.ts';
import { driverSignInAgainCommand } from '#driver/auth/ended_session_commands.ts';
import { driverShowUnexpectedErrorCommand, mapSigninMessageToAlert } from '#driver/auth_flows/auth_alert_commands.ts';
import { wrapActionCreatorPayloadWithAuthMetadata } from '#driver/auth_flows/auth_task_actions.ts';
import type { DriverAuthResult } from '#driver/auth_flows/auth_task_producers.ts';
import { asSignedIn, startFlow, withSsoFlow, withWizardsFetched } from '#driver/auth_flows/auth_task_producers.ts';
import { withEndpointTask } from '#driver/auth_flows/auth_time_limit_commands.ts';
import {
  driverAuthCancelPassengerSigninCommand,
  driverPassengerSigninTrailersCommand,
  driverPassengerSigninVehicleCommand,
} from '#driver/auth_flows/co_drivers/passenger_task_commands.ts';
import {
  driverChangeViewingDriverCommand,
  driverKeepViewingDriverCookieCommand,
} from '#driver/auth_flows/co_drivers/viewing_driver_commands.ts';
import {
  driverGetGraphqlTokenCommand,
  driverSigninCommand,
} from '#driver/auth_flows/sign_in/sign_in_request_commands.ts';
import { driverSaveAndClearViewingDriverCookiesCommand } from '#driver/auth_flows/sign_in/sso_commands.ts';
import {
  driverChangeViewingDriverId,
  driverPassengerAbandonSigninFlow,
  driverPassengerAuth,
  driverPassengerAuthSuccess,
  driverPassengerCancelSigninFlow,
  driverPassengerFetchWizards,
  driverPassengerFinishSigninFlow,
  driverPassengerSigninTrailers,
  driverPassengerSigninVehicle,
  driverPassengerStartSigninFlow,
  driverReplaceDriverAuthViewingDriver,
  driverShowSsoWebviewForTeamDriving,
  driverShowSsoWebviewForTeamDrivingFailure,
  driverShowSsoWebviewForTeamDrivingSuccess,
  driverSignInAgain,
  driverStartPassengerSsoSigninFlow,
} from '#driver/current_drivers/co_driver_actions.ts';
import { globalResubscribeToQuery } from '#frame/live_results/subscriptions_actions.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { makeClosePageCommand } from '#navigation/navigation_commands.ts';

/**
 * These queries name no driver: the backend answers for the one whom it takes to be viewed. After a change of the
 * viewed driver an update may be held back for half a minute, in which the one would accept what was assigned to the
 * other. A new subscription is answered at once.
 */
const queriesOfCurrentDriver = [
  queries.BrixDriverCarrierAssignments,
  queries.BrixDriverHosEldMalfunctionIndicator,
  queries.BrixDriverLeaderboard,
  queries.BrixDriverSafetyScore,
  queries.BrixDriverTrailers,
];

/** A team on one phone: a co-driver's sign-in, task by task, and whose data the app shows. */
export function reduceCoDrivers(state: DriverAuthState, action: Action): DriverAuthResult | undefined {
  if (driverSignInAgain.guard(action)) return withSilentSideEffect(state, driverSignInAgainCommand);
  // The web page opens only from the success action, once the viewing driver's cookies have been
  // saved and cleared. After a failure no navigation happens and an error is shown instead.
  if (driverShowSsoWebviewForTeamDriving.guard(action)) {
    return withSideEffect(state, driverSaveAndClearViewingDriverCookiesCommand, {
      successActionCreator: driverShowSsoWebviewForTeamDrivingSuccess,
      failActionCreator: driverShowSsoWebviewForTeamDrivingFailure,
    });
  }
  if (driverShowSsoWebviewForTeamDrivingSuccess.guard(action)) {
    return withActions(state, globalNavigate(KorvaneDriverPaths.signinWebview));
  }
  if (driverShowSsoWebviewForTeamDrivingFailure.guard(action))
    return withSilentSideEffect(state, driverShowUnexpectedErrorCommand);
  if (driverStartPassengerSsoSigninFlow.guard(action)) {
    // In any status but signedIn the state comes back unchanged, so this start cannot interrupt a
    // flow that is already running.
    return state.status === DriverAuthStatus.signedIn ? startPassengerFlow(withSsoFlow(state, true), action) : state;
  }
  if (driverPassengerStartSigninFlow.guard(action)) return startPassengerFlow(state, action);

  if (driverPassengerAuth.guard(action)) {
    // The wrapper gets the state as it stands when the request starts, not as it is when the
    // answer arrives.
    const onSuccess = wrapActionCreatorPayloadWithAuthMetadata(driverPassengerAuthSuccess, state);
    return withEndpointTask(state, driverSigninCommand, onSuccess, driverPassengerCancelSigninFlow);
  }
  if (driverPassengerAuthSuccess.guard(action)) return acceptPassenger(state, action.payload);
  if (driverPassengerGetGraphqlToken.guard(action)) {
    return withEndpointTask(
      state,
      driverGetGraphqlTokenCommand,
      driverPassengerGetGraphqlTokenSuccess,
      driverPassengerCancelSigninFlow,
    );
  }
  if (driverPassengerSigninVehicle.guard(action))
    return withSilentSideEffect(state, driverPassengerSigninVehicleCommand);
  // The command needs the action itself: it is recorded as the source of the queued mutation, and
  // its type tells which task is done.
  if (driverPassengerSigninTrailers.guard(action))
    return withSilentSideEffect(state, driverPassengerSigninTrailersCommand(action));
  if (driverPassengerFetchWizards.guard(action)) return withWizardsFetched(state, true);
  if (driverPassengerFinishSigninFlow.guard(action))
    return withActions(asSignedIn(state), driverPassengerAbandonSigninFlow());

  // The status stays as it is, so closing the page does not by itself cancel a sign-in under way.
  // Both pages are named because the flow can have been started from either the form or the web
  // view.
  if (driverPassengerAbandonSigninFlow.guard(action)) {
    const closePage = makeClosePageCommand(
      KorvaneDriverPaths.teamDrivingAddPassenger,
      KorvaneDriverPaths.signinWebview,
    );
    return withSilentSideEffect(withActions(state, driverSetUsernameToCurrentDriver()), closePage);
  }
  if (driverPassengerCancelSigninFlow.guard(action)) {
    const { reason } = action.payload;
    // A refused password is emptied, while one that failed for another reason stays in the field
    // to be sent again. With "roadside" typed, unauthorized leaves '' and noCookie leaves
    // "roadside".
    const password = reason === DriverAuthCancelReason.unauthorized ? '' : state.password;
    return withSilentSideEffect({ ...asSignedIn(state), password }, driverAuthCancelPassengerSigninCommand(reason));
  }

  if (driverChangeViewingDriverId.guard(action)) {
    // The viewed driver changes at once, before the backend has heard of it. With 7 viewed and a
    // payload of 9, the state already holds 9 while the mutation waits in its queue.
    return withSilentSideEffect(
      { ...state, viewingDriverId: action.payload },
      driverChangeViewingDriverCommand(action),
    );
  }
  if (guardMutationSuccess(mutations.BrixDriverChangeViewingDriver, action)) {
    // Subscribing again has to wait for this success, since until then the backend would still
    // answer for the driver viewed before.
    return withActions(
      withSilentSideEffect(state, driverKeepViewingDriverCookieCommand(action.payload)),
      ...queriesOfCurrentDriver.map((query) => globalResubscribeToQuery({ query })),
    );
  }
  // The payload becomes the result with nothing merged in, so a field that changed after its
  // sender read the slice goes back to the older value.
  if (driverReplaceDriverAuthViewingDriver.guard(action)) return action.payload;
  // Undefined means that the action is none of the above, unlike an unchanged state, which means
  // that it was handled without effect.
  return undefined;
}

/**
 * Both ways to sign in share these tasks; the one through the identity provider differs by the
 * mark that withSsoFlow sets beforehand.
 */
function startPassengerFlow(state: DriverAuthState, action: Action): DriverAuthResult {
  return startFlow(state, DriverAuthStatus.signingInPassenger, passengerSigninTasks, action);
}

function acceptPassenger(
  state: DriverAuthState,
  { driverId, groupId, orgId, messages }: SigninResult,
): DriverAuthResult {
  // The request may take longer than its task is given.
  if (state.status !== DriverAuthStatus.signingInPassenger) return state;
  // The password is dropped as soon as it has been accepted, and the new ids are stored before the
  // next task is asked for, because later tasks read them from the store. Two messages give three
  // actions, the alerts first; no messages give only the request for the next task.
  return withActions(
    { ...state, password: '', driverId, groupId, orgId },
    ...messages.map(mapSigninMessageToAlert),
    driverExecuteNextAuthTask(driverPassengerAuth.acType),
  );
}
