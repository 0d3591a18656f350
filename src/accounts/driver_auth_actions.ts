import type { AuthFailure, DriverAuthStatus, SigninResult, SsoInfo } from '#accounts/driver_auth_types.ts';
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

/** The type of the task that has just finished; without one the next flow starts, if none is running. */
export const driverExecuteNextAuthTask = makeSimpleActionCreator<string | undefined>('DRIVER_EXECUTE_NEXT_AUTH_TASK');

/** For the sign-in button and every sign-out control: whatever the control hands over is ignored. */
export function driverStartNextAuthFlow(): ReturnType<typeof driverExecuteNextAuthTask> {
  return driverExecuteNextAuthTask(undefined);
}

export const driverResetCurrentTaskStartedAtMs = makePayloadlessActionCreator(
  'DRIVER_RESET_CURRENT_TASK_STARTED_AT_MS',
);
export const driverSetDriverAuthStatus = makeSimpleActionCreator<DriverAuthStatus>('DRIVER_SET_DRIVER_AUTH_STATUS');

// What a driver types and presses on the sign-in page.
export const driverChangeFleetId = makeSimpleActionCreator<string>('DRIVER_CHANGE_FLEET_ID');
export const driverChangeUsername = makeSimpleActionCreator<string>('DRIVER_CHANGE_USERNAME');
export const driverChangePassword = makeSimpleActionCreator<string>('DRIVER_CHANGE_PASSWORD');
export const driverToggleImpersonationSignin = makePayloadlessActionCreator('DRIVER_TOGGLE_IMPERSONATION_SIGNIN');
export const driverSetUsernameToCurrentDriver = makePayloadlessActionCreator('DRIVER_SET_USERNAME_TO_CURRENT_DRIVER');
/** Asks whether the typed fleet id signs in through single sign-on; only analytics reads the payload. */
export const driverCheckOrgType = makeSimpleActionCreator<string>('DRIVER_CHECK_ORG_TYPE');
export const driverSetSsoEnabledAndOrgUrl = makeSimpleActionCreator<SsoInfo>('DRIVER_SET_SSO_ENABLED_AND_ORG_URL');
export const driverShowSsoWebview = makePayloadlessActionCreator('DRIVER_SHOW_SSO_WEBVIEW');
export const driverStartSsoSigninFlow = makePayloadlessActionCreator('DRIVER_START_SSO_SIGNIN_FLOW');

// The tasks of a sign-in, as far as no other feature does them.
export const driverStartSigninFlow = makePayloadlessActionCreator('DRIVER_START_SIGNIN_FLOW');
export const driverGetCsrfToken = makePayloadlessActionCreator('DRIVER_GET_CSRF_TOKEN');
export const driverAuth = makePayloadlessActionCreator('DRIVER_AUTH');
export const driverGetGraphqlToken = makePayloadlessActionCreator('DRIVER_GET_GRAPHQL_TOKEN');
export const driverInitiateCodepushUpdateCheck = makePayloadlessActionCreator('DRIVER_INITIATE_CODEPUSH_UPDATE_CHECK');
export const driverWaitForThenApplyCodepush = makePayloadlessActionCreator('DRIVER_WAIT_FOR_THEN_APPLY_CODEPUSH');
export const driverWaitForHomePageQueries = makePayloadlessActionCreator('DRIVER_WAIT_FOR_HOME_PAGE_QUERIES');
export const driverFetchWizards = makePayloadlessActionCreator('DRIVER_FETCH_WIZARDS');
export const driverWaitForAppToLoad = makePayloadlessActionCreator('DRIVER_WAIT_FOR_APP_TO_LOAD');
export const driverFinishSigninFlow = makePayloadlessActionCreator('DRIVER_FINISH_SIGNIN_FLOW');

// The results of these tasks.
export const driverGetCsrfTokenSuccess = makeSimpleActionCreator<string>('DRIVER_GET_CSRF_TOKEN_SUCCESS');
export const driverAuthSuccess = makeSimpleActionCreator<SigninResult>('DRIVER_AUTH_SUCCESS');
export const driverGetGraphqlTokenSuccess = makeSimpleActionCreator<string>('DRIVER_GET_GRAPHQL_TOKEN_SUCCESS');
export const driverFetchWizardsComplete = makeSimpleActionCreator<{
  readonly driverId: number;
  readonly isPassenger: boolean;
}>('DRIVER_FETCH_WIZARDS_COMPLETE');
/** The drivers' records are back from the disk, so the home page needn't wait for the network. */
export const driverReceivedPersistedUserData = makePayloadlessActionCreator('DRIVER_RECEIVED_PERSISTED_USER_DATA');
export const driverLandedOnPageAfterSignIn = makePayloadlessActionCreator('DRIVER_LANDED_ON_PAGE_AFTER_SIGN_IN');
export const driverCancelSigninFlow = makeSimpleActionCreator<AuthFailure>('DRIVER_CANCEL_SIGNIN_FLOW');

// Of a co-driver's sign-in and of the sign-out, only the actions that the connection and the push notifications answer.
export const driverPassengerGetGraphqlToken = makePayloadlessActionCreator('DRIVER_PASSENGER_GET_GRAPHQL_TOKEN');
export const driverPassengerGetGraphqlTokenSuccess = makeSimpleActionCreator<string>(
  'DRIVER_PASSENGER_GET_GRAPHQL_TOKEN_SUCCESS',
);
export const driverSignoutFlowUnregisterPushNotifications = makePayloadlessActionCreator(
  'DRIVER_SIGNOUT_FLOW_UNREGISTER_PUSH_NOTIFICATIONS',
);
export const driverFinishSignoutFlow = makePayloadlessActionCreator('DRIVER_FINISH_SIGNOUT_FLOW');
