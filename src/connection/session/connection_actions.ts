import type { RegionalDomain } from '#connection/hosts/service_hosts.ts';
import type { ConnectionState } from '#connection/session/connection_state.ts';
import type { StickyRoutingConnection } from '#connection/transports/routing_connection.ts';
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

/** The web sign-in page holds a session cookie; what follows fetches the tokens and builds the connection. */
export const fleetGotCookie = makePayloadlessActionCreator('FLEET_GOT_COOKIE');

export const globalGetCsrfToken = makePayloadlessActionCreator('GLOBAL_GET_CSRF_TOKEN');
export const globalGetCsrfTokenSuccess = makeSimpleActionCreator<string>('GLOBAL_GET_CSRF_TOKEN_SUCCESS');
export const globalGetCsrfTokenFail = makePayloadlessActionCreator('GLOBAL_GET_CSRF_TOKEN_FAIL');

export const globalGetGraphqlToken = makePayloadlessActionCreator('GLOBAL_GET_GRAPHQL_TOKEN');
export const globalGetGraphqlTokenSuccess = makeSimpleActionCreator<string>('GLOBAL_GET_GRAPHQL_TOKEN_SUCCESS');
export const globalGetGraphqlTokenFail = makeSimpleActionCreator<{
  /** There is no session, so nobody is signed in any more. */
  readonly isRefused: boolean;
}>('GLOBAL_GET_GRAPHQL_TOKEN_FAIL');

/** A new token for the same session: the next socket takes it, and the live queries go on. */
export const globalRenewedGraphqlToken = makeSimpleActionCreator<string>('GLOBAL_RENEWED_GRAPHQL_TOKEN');

export const globalResetWebsocketConnection = makePayloadlessActionCreator('GLOBAL_RESET_WEBSOCKET_CONNECTION');
export const globalResetWebsocketConnectionSuccess = makeSimpleActionCreator<{
  readonly connection: StickyRoutingConnection;
  readonly url: string;
}>('GLOBAL_RESET_WEBSOCKET_CONNECTION_SUCCESS');
export const globalResetWebsocketConnectionFail = makePayloadlessActionCreator(
  'GLOBAL_RESET_WEBSOCKET_CONNECTION_FAIL',
);

export const globalAcquireConnectionMutex = makeSimpleActionCreator<NonNullable<ConnectionState['connectionMutex']>>(
  'GLOBAL_ACQUIRE_CONNECTION_MUTEX',
);
export const globalClearConnectionMutex = makePayloadlessActionCreator('GLOBAL_CLEAR_CONNECTION_MUTEX');

export const globalChangeUseLocalhost = makeSimpleActionCreator<boolean>('GLOBAL_CHANGE_USE_LOCALHOST');
export const globalChangeDomain = makeSimpleActionCreator<RegionalDomain>('GLOBAL_CHANGE_DOMAIN');
export const globalChangeCell = makeSimpleActionCreator<string>('GLOBAL_CHANGE_CELL');
export const driverChangeCell = makeSimpleActionCreator<string>('DRIVER_CHANGE_CELL');
export const fleetChangeDomainAndResetConnection = makeSimpleActionCreator<RegionalDomain>(
  'FLEET_CHANGE_DOMAIN_AND_RESET_CONNECTION',
);

/** The first sign of the signed-in user. */
export const globalSignIn = makePayloadlessActionCreator('GLOBAL_SIGN_IN');

// Each opens its app's sign-out page, which ends the session and then says that the user has signed out.
export const fleetSignOut = makePayloadlessActionCreator('FLEET_SIGN_OUT');
export const workforceVideoSignOut = makePayloadlessActionCreator('WORKFORCE_VIDEO_SIGN_OUT');
export const manualEntrySignOut = makePayloadlessActionCreator('MANUAL_ENTRY_SIGN_OUT');
export const industrialVisionSignOut = makePayloadlessActionCreator('INDUSTRIAL_VISION_SIGN_OUT');
export const globalSignedOut = makePayloadlessActionCreator('GLOBAL_SIGNED_OUT');
/** The sign-out page can't be loaded: the session goes on. */
export const globalSignOutPutOff = makePayloadlessActionCreator('GLOBAL_SIGN_OUT_PUT_OFF');

/** The device's push token no longer belongs to anybody who was signed in. */
export const globalUnregisterPushNotificationsForAllOrgPrincipals = makePayloadlessActionCreator(
  'GLOBAL_UNREGISTER_PUSH_NOTIFICATIONS_FOR_ALL_ORG_PRINCIPALS',
);
