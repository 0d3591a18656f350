import type { AuthFailure, SigninResult } from '#accounts/driver_auth_types.ts';
import { selectDriverAllDriverIds } from '#accounts/driver_current_drivers_selectors.ts';
import type { Action } from '#core/store/actions.ts';
import {
  makePayloadlessActionCreator,
  makeSimpleActionCreator,
  makeStateWrappedActionCreator,
} from '#core/store/actions.ts';
import type { DriverAuthState } from '#driver/auth/driver_auth_state.ts';

/** The backend has ended the session of a driver who hasn't signed out. */
export const driverSignInAgain = makePayloadlessActionCreator('DRIVER_SIGN_IN_AGAIN');
export const driverShowSsoWebviewForTeamDriving = makePayloadlessActionCreator(
  'DRIVER_SHOW_SSO_WEBVIEW_FOR_TEAM_DRIVING',
);
export const driverShowSsoWebviewForTeamDrivingSuccess = makePayloadlessActionCreator(
  'DRIVER_SHOW_SSO_WEBVIEW_FOR_TEAM_DRIVING_SUCCESS',
);
export const driverShowSsoWebviewForTeamDrivingFailure = makePayloadlessActionCreator(
  'DRIVER_SHOW_SSO_WEBVIEW_FOR_TEAM_DRIVING_FAILURE',
);
export const driverStartPassengerSsoSigninFlow = makePayloadlessActionCreator('DRIVER_START_PASSENGER_SSO_SIGNIN_FLOW');

// The tasks of a co-driver's sign-in; the first of them is also what starts it.
export const driverPassengerStartSigninFlow = makePayloadlessActionCreator('DRIVER_PASSENGER_START_SIGNIN_FLOW');
export const driverPassengerAuth = makePayloadlessActionCreator('DRIVER_PASSENGER_AUTH');
export const driverPassengerSigninVehicle = makePayloadlessActionCreator('DRIVER_PASSENGER_SIGNIN_VEHICLE');
export const driverPassengerSigninTrailers = makePayloadlessActionCreator('DRIVER_PASSENGER_SIGNIN_TRAILERS');
export const driverPassengerFetchWizards = makePayloadlessActionCreator('DRIVER_PASSENGER_FETCH_WIZARDS');
export const driverPassengerFinishSigninFlow = makePayloadlessActionCreator('DRIVER_PASSENGER_FINISH_SIGNIN_FLOW');

export const driverPassengerAuthSuccess = makeSimpleActionCreator<SigninResult>('DRIVER_PASSENGER_AUTH_SUCCESS');
export const driverPassengerCancelSigninFlow = makeSimpleActionCreator<AuthFailure>(
  'DRIVER_PASSENGER_CANCEL_SIGNIN_FLOW',
);
/** Leaves the page on which a co-driver signs in; a sign-in that runs goes on. */
export const driverPassengerAbandonSigninFlow = makePayloadlessActionCreator('DRIVER_PASSENGER_ABANDON_SIGNIN_FLOW');

export const driverChangeViewingDriverId = makeSimpleActionCreator<number>('DRIVER_CHANGE_VIEWING_DRIVER_ID');

const REPLACE_VIEWING_DRIVER = 'DRIVER_REPLACE_DRIVER_AUTH_VIEWING_DRIVER';

/**
 * The slice with the viewing driver that the backend and the waiting changes come to. A change of the team before may
 * still be waiting among them: nobody is shown who isn't signed in.
 */
export const driverReplaceDriverAuthViewingDriver = makeStateWrappedActionCreator({
  type: REPLACE_VIEWING_DRIVER,
  actionCreator: (auth: DriverAuthState) => (state) => {
    const isSignedIn = selectDriverAllDriverIds(state).some((id) => id === auth.viewingDriverId);
    // Under a type that no reducer answers, or the slices would drop what they hold of the driver who stays.
    return { type: isSignedIn ? REPLACE_VIEWING_DRIVER : 'DRIVER_IGNORE_UNKNOWN_VIEWING_DRIVER', payload: auth };
  },
});

/** On this phone, or as the backend tells it. */
export function isChangeOfViewingDriver(action: Action): boolean {
  return driverChangeViewingDriverId.guard(action) || driverReplaceDriverAuthViewingDriver.guard(action);
}
