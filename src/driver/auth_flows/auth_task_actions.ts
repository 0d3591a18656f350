/*
 * Turns the names of tasks into the actions that start them, so that a flow kept as a list of
 * strings can be run. The first table is keyed by `AuthTask`: a task added to a list doesn't
 * compile until it has a creator here, and one that several lists share, such as
 * `DRIVER_WRITE_SHARED_CREDENTIALS`, has a single entry. The second table copies the first and
 * adds starts and cancellations; its keys are plain strings, so the compiler doesn't notice a
 * missing one. The function at the end wraps a creator so that its actions also tell whether
 * single sign-on is in use.
 */
import {
  driverAuth,
  driverCancelSigninFlow,
  driverFetchWizards,
  driverFinishSigninFlow,
  driverFinishSignoutFlow,
  driverGetCsrfToken,
  driverGetGraphqlToken,
  driverInitiateCodepushUpdateCheck,
  driverPassengerGetGraphqlToken,
  driverSignoutFlowUnregisterPushNotifications,
  driverStartSigninFlow,
  driverStartSsoSigninFlow,
  driverWaitForAppToLoad,
  driverWaitForHomePageQueries,
  driverWaitForThenApplyCodepush,
} from '#accounts/driver_auth_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';
import type { AuthTask } from '#driver/auth/driver_auth_tasks_constants.ts';
import {
  driverCancelSignoutFlow,
  driverSignoutFlowCallSignoutEndpoint,
  driverSignoutFlowCancelClearPushNotifications,
  driverSignoutFlowCheckConfiguration,
  driverSignoutFlowCheckDutyStatus,
  driverSignoutFlowCheckPendingCarrierEdits,
  driverSignoutFlowCheckUnsubmittedCharts,
  driverSignoutFlowConfirmSignout,
  driverSignoutFlowPromptForRating,
  driverSignoutFlowSetGoodState,
  driverSignoutFlowSignOutOfTrailers,
  driverSignoutFlowSignOutOfVehicle,
  driverStartSignoutFlow,
} from '#driver/auth/sign_out_actions.ts';
import { driverLoadAndSetCurrentShippingIds } from '#driver/carrier_assignments/driver_carrier_assignments_actions.ts';
import {
  driverPassengerAuth,
  driverPassengerCancelSigninFlow,
  driverPassengerFetchWizards,
  driverPassengerFinishSigninFlow,
  driverPassengerSigninTrailers,
  driverPassengerSigninVehicle,
  driverPassengerStartSigninFlow,
  driverStartPassengerSsoSigninFlow,
} from '#driver/current_drivers/co_driver_actions.ts';
import { driverWriteSharedCredentials } from '#driver/shared_credentials/shared_credentials_actions.ts';
import { driverGetUpdateNotifications } from '#driver/update_notifications/update_notifications_actions.ts';
import { driverConfigurePushNotifications } from '#platform/push_notifications/push_notifications_actions.ts';

/** The action that starts each task. Whoever answers it ends the task with `driverExecuteNextAuthTask`. */
export const taskActionCreators: Readonly<Record<AuthTask, (nothing: Record<string, never>) => Action<object>>> = {
  DRIVER_START_SIGNIN_FLOW: driverStartSigninFlow,
  DRIVER_GET_CSRF_TOKEN: driverGetCsrfToken,
  DRIVER_AUTH: driverAuth,
  DRIVER_GET_GRAPHQL_TOKEN: driverGetGraphqlToken,
  DRIVER_CONFIGURE_PUSH_NOTIFICATIONS: driverConfigurePushNotifications,
  DRIVER_WAIT_FOR_THEN_APPLY_CODEPUSH: driverWaitForThenApplyCodepush,
  DRIVER_WAIT_FOR_HOME_PAGE_QUERIES: driverWaitForHomePageQueries,
  DRIVER_FETCH_WIZARDS: driverFetchWizards,
  DRIVER_LOAD_AND_SET_CURRENT_SHIPPING_IDS: driverLoadAndSetCurrentShippingIds,
  DRIVER_GET_UPDATE_NOTIFICATIONS: driverGetUpdateNotifications,
  DRIVER_WAIT_FOR_APP_TO_LOAD: driverWaitForAppToLoad,
  DRIVER_WRITE_SHARED_CREDENTIALS: driverWriteSharedCredentials,
  DRIVER_FINISH_SIGNIN_FLOW: driverFinishSigninFlow,
  DRIVER_PASSENGER_START_SIGNIN_FLOW: driverPassengerStartSigninFlow,
  DRIVER_PASSENGER_AUTH: driverPassengerAuth,
  DRIVER_PASSENGER_GET_GRAPHQL_TOKEN: driverPassengerGetGraphqlToken,
  DRIVER_PASSENGER_SIGNIN_VEHICLE: driverPassengerSigninVehicle,
  DRIVER_PASSENGER_SIGNIN_TRAILERS: driverPassengerSigninTrailers,
  DRIVER_PASSENGER_FETCH_WIZARDS: driverPassengerFetchWizards,
  DRIVER_PASSENGER_FINISH_SIGNIN_FLOW: driverPassengerFinishSigninFlow,
  DRIVER_START_SIGNOUT_FLOW: driverStartSignoutFlow,
  DRIVER_INITIATE_CODEPUSH_UPDATE_CHECK: driverInitiateCodepushUpdateCheck,
  DRIVER_SIGNOUT_FLOW_CHECK_PENDING_CARRIER_EDITS: driverSignoutFlowCheckPendingCarrierEdits,
  DRIVER_SIGNOUT_FLOW_CHECK_UNSUBMITTED_CHARTS: driverSignoutFlowCheckUnsubmittedCharts,
  DRIVER_SIGNOUT_FLOW_CHECK_CONFIGURATION: driverSignoutFlowCheckConfiguration,
  DRIVER_SIGNOUT_FLOW_PROMPT_FOR_RATING: driverSignoutFlowPromptForRating,
  DRIVER_SIGNOUT_FLOW_CONFIRM_SIGNOUT: driverSignoutFlowConfirmSignout,
  DRIVER_SIGNOUT_FLOW_CANCEL_CLEAR_PUSH_NOTIFICATIONS: driverSignoutFlowCancelClearPushNotifications,
  DRIVER_SIGNOUT_FLOW_CHECK_DUTY_STATUS: driverSignoutFlowCheckDutyStatus,
  DRIVER_SIGNOUT_FLOW_SET_GOOD_STATE: driverSignoutFlowSetGoodState,
  DRIVER_SIGNOUT_FLOW_SIGN_OUT_OF_VEHICLE: driverSignoutFlowSignOutOfVehicle,
  DRIVER_SIGNOUT_FLOW_SIGN_OUT_OF_TRAILERS: driverSignoutFlowSignOutOfTrailers,
  DRIVER_SIGNOUT_FLOW_UNREGISTER_PUSH_NOTIFICATIONS: driverSignoutFlowUnregisterPushNotifications,
  DRIVER_SIGNOUT_FLOW_CALL_SIGNOUT_ENDPOINT: driverSignoutFlowCallSignoutEndpoint,
  DRIVER_FINISH_SIGNOUT_FLOW: driverFinishSignoutFlow,
};

/** With the actions that start or cancel a flow from outside its list: everything that analytics follows a flow by. */
export const actionCreatorForTask: Readonly<Record<string, (payload: never) => Action>> = {
  ...taskActionCreators,
  DRIVER_START_SSO_SIGNIN_FLOW: driverStartSsoSigninFlow,
  DRIVER_START_PASSENGER_SSO_SIGNIN_FLOW: driverStartPassengerSsoSigninFlow,
  DRIVER_CANCEL_SIGNIN_FLOW: driverCancelSigninFlow,
  DRIVER_PASSENGER_CANCEL_SIGNIN_FLOW: driverPassengerCancelSigninFlow,
  DRIVER_CANCEL_SIGNOUT_FLOW: driverCancelSignoutFlow,
};

/** Adds to each payload what analytics tells the two ways of signing in apart by. */
export function wrapActionCreatorPayloadWithAuthMetadata<Argument>(
  create: (argument: Argument) => Action<object>,
  { ssoState }: DriverAuthState,
): (argument: Argument) => Action {
  // `ssoState` was taken from the auth state when the creator was wrapped, not when the wrapped
  // creator is called. One that was wrapped while `isSsoOrg` was false goes on marking its actions
  // false after the state has been replaced, so wrap again with the current state instead of
  // keeping the result.
  return (argument) => {
    // The argument goes through untouched, so type and payload are those of the plain creator. The
    // payload has to be an object, as the type of `create` demands: a bare string would be spread
    // below into one field for each character.
    const action = create(argument);
    // Builds a new action and a new payload, so the creator's own objects stay as they were.
    // `authInfo` comes last and would replace a field of that name in the payload. For example,
    // `DRIVER_AUTH` with an empty payload and `isSsoOrg` true keeps its type and gets the payload
    // { authInfo: { isSsoFlow: true } }. The declared result is a plain `Action`, so the compiler
    // doesn't tell callers that `authInfo` is there.
    return { ...action, payload: { ...action.payload, authInfo: { isSsoFlow: ssoState.isSsoOrg } } };
  };
}
