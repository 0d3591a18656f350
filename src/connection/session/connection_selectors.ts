/*
 * Reads the connection part of the store and derives from it the addresses the app talks to,
 * whether somebody is signed in, and the copy that may be stored. Everything starts from one
 * selector of that part; the field selectors read from it, and the derived ones combine their
 * values. Whether the app is the driver's also decides the service, so the same domain and cell
 * can lead to different addresses. The sign-in state further needs the loaded flag and the current
 * user. Nothing here changes state, and a new address leaves an open connection as it is until the
 * reducer handles a reset.
 */
import { BASE_DOMAIN, LOCALHOST_BASE_URL } from '#connection/hosts/deployment_constants.ts';
import type { BackendPlace } from '#connection/hosts/service_hosts.ts';
import { DEFAULT_DOMAIN, resolveServiceStatelessly } from '#connection/hosts/service_hosts.ts';
import type { ConnectionState } from '#connection/session/connection_state.ts';
import { wirePaths } from '#connection/wire_types.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
import { selectGlobalIsKorvaneDriver } from '#frame/phone/device_info_selectors.ts';
import { selectGlobalCurrentUser } from '#organizations/current_user_selectors.ts';

export const selectGlobalConnection = createSelector(
  'selectGlobalConnection',
  selectState,
  ({ connection }) => connection,
);

/**
 * The type parameter ties the result to the chosen field: 'connectionId' gives a selector of a
 * number, 'cell' one of a string.
 */
function selectField<K extends keyof ConnectionState>(name: string, field: K) {
  return createSelector(name, selectGlobalConnection, (connection) => connection[field]);
}

export const selectGlobalWebsocketConnection = selectField('selectGlobalWebsocketConnection', 'websocketConnection');
/**
 * Null while no command holds it; the promise itself may also resolve to null, so whoever awaits
 * it has to check again.
 */
export const selectGlobalConnectionMutex = selectField('selectGlobalConnectionMutex', 'connectionMutex');
/**
 * Tells that live queries must move, not that the connection object differs: a global reset raises
 * it too and keeps the connection. A sign-out puts it back to 1.
 */
export const selectGlobalConnectionId = selectField('selectGlobalConnectionId', 'connectionId');
export const selectGlobalCsrfToken = selectField('selectGlobalCsrfToken', 'csrfToken');
/**
 * A token alone doesn't prove a session, since the backend also gives one to strangers.
 */
export const selectGlobalGraphqlToken = selectField('selectGlobalGraphqlToken', 'graphqlToken');
export const selectGlobalUseLocalhost = selectField('selectGlobalUseLocalhost', 'useLocalhost');
export const selectGlobalDomain = selectField('selectGlobalDomain', 'domain');
export const selectGlobalCell = selectField('selectGlobalCell', 'cell');
/**
 * Outlives the token: when a session ends, the token becomes null and this stays true until a
 * sign-out or reset.
 */
export const selectGlobalAuthWasSignedIn = selectField('selectGlobalAuthWasSignedIn', 'wasSignedIn');
/**
 * Kept after a session has ended, so that the reducer can tell whether the next user is the same
 * one.
 */
export const selectGlobalConnectionUserId = selectField('selectGlobalConnectionUserId', 'userId');
export const selectGlobalAuthCodepushCheckStatus = selectField(
  'selectGlobalAuthCodepushCheckStatus',
  'codepushCheckStatus',
);

/** The service that the installed app talks to. */
export const selectGlobalService = createSelector(
  'selectGlobalService',
  selectGlobalUseLocalhost,
  selectGlobalIsKorvaneDriver,
  (useLocalhost, isDriver) => {
    // Checked first, so with this flag the driver's app doesn't use the proxy either.
    if (useLocalhost) return 'localhost';
    return isDriver ? 'cloudserverproxy' : 'cloudserver';
  },
);

/**
 * For the driver's app this is the proxy, unlike selectGlobalCloudHttpsUrl. With localhost both
 * resolve the same arguments.
 */
export const selectGlobalCurrentHttpsUrl = createSelector(
  'selectGlobalCurrentHttpsUrl',
  selectGlobalDomain,
  selectGlobalCell,
  selectGlobalService,
  (domain, cell, service) => resolveServiceStatelessly('http', domain, cell, service),
);

/** The part of the backend that the phone speaks to. */
export const selectGlobalPlace = createSelector(
  'selectGlobalPlace',
  selectGlobalDomain,
  selectGlobalCell,
  (domain, cell): BackendPlace => ({ domain, cell }),
);

/** The main service, also where the app itself goes through the proxy. */
export const selectGlobalCloudHttpsUrl = createSelector(
  'selectGlobalCloudHttpsUrl',
  selectGlobalDomain,
  selectGlobalCell,
  selectGlobalUseLocalhost,
  (domain, cell, useLocalhost) =>
    resolveServiceStatelessly('http', domain, cell, useLocalhost ? 'localhost' : 'cloudserver'),
);

/** Everybody signs in at the first region, which sends on the users of the others. */
export const selectGlobalSignInWebviewHttpsUrl = createSelector(
  'selectGlobalSignInWebviewHttpsUrl',
  selectGlobalCell,
  selectGlobalService,
  (cell, service) => resolveServiceStatelessly('http', DEFAULT_DOMAIN, cell, service),
);

/**
 * Follows the domain, cell and flag at once, so it can differ from connectedUrl until the
 * connection is reset.
 */
export const selectGlobalCurrentWssUrl = createSelector(
  'selectGlobalCurrentWssUrl',
  selectGlobalDomain,
  selectGlobalCell,
  selectGlobalService,
  (domain, cell, service) => resolveServiceStatelessly('ws', domain, cell, service),
);

/** Without a token the address says "null". */
export const selectGlobalCurrentWssUrlWithGraphqlToken = createSelector(
  'selectGlobalCurrentWssUrlWithGraphqlToken',
  selectGlobalCurrentWssUrl,
  selectGlobalGraphqlToken,
  (url, token) => `${url}${wirePaths.socket}?token=${token}`,
);

/** What the domain of the session's cookie contains. */
export const selectGlobalCookieDomainPattern = createSelector(
  'selectGlobalCookieDomainPattern',
  selectGlobalUseLocalhost,
  (useLocalhost) => (useLocalhost ? 'localhost' : (BASE_DOMAIN.split('.')[0] ?? BASE_DOMAIN)),
);

/**
 * Judges by the address of the connection that was built, not by useLocalhost, which may have been
 * switched since. The port is cut off before comparing, so any port on that host matches. Without
 * a connection the answer is false.
 */
export const selectGlobalIsConnectedToLocalhost = createSelector(
  'selectGlobalIsConnectedToLocalhost',
  selectGlobalConnection,
  ({ connectedUrl }) => connectedUrl?.startsWith(`ws://${LOCALHOST_BASE_URL.split(':')[0]}`) ?? false,
);

/**
 * Asks only whether there is an entry, so one that holds no user counts as well.
 */
export const selectGlobalHasCurrentUserResult = createSelector(
  'selectGlobalHasCurrentUserResult',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.CurrentUser !== undefined,
);

/**
 * The constant and the type share a name: the type is the union of the constant's values, and a
 * new entry widens it by itself.
 */
export const GlobalUserAuthState = { loading: 'loading', signedOut: 'signed-out', signedIn: 'signed-in' } as const;
export type GlobalUserAuthState = (typeof GlobalUserAuthState)[keyof typeof GlobalUserAuthState];

/** Whether a user of the apps with the web sign-in page is signed in. */
export const selectGlobalUserAuthState = createSelector(
  'selectGlobalUserAuthState',
  selectGlobalIsLoaded,
  selectGlobalGraphqlToken,
  selectGlobalCurrentUser,
  selectGlobalAuthWasSignedIn,
  (isLoaded, graphqlToken, currentUser, wasSignedIn): GlobalUserAuthState => {
    // Has to come first: before the stored state is restored the token is still null, and the next
    // check would call a signed-in user signed out.
    if (!isLoaded) return GlobalUserAuthState.loading;
    // Comes before the check of wasSignedIn, which stays true after a session has ended. The other
    // way round, a missing user would mean loading although no token is left to ask with.
    if (!graphqlToken) return GlobalUserAuthState.signedOut;
    // After a restart the user is still signed in while his data is on its way.
    if (currentUser === undefined && wasSignedIn) return GlobalUserAuthState.loading;
    // A user without organizations counts as signed out: an empty list has length 0. So does a
    // first sign-in until the user's data has come.
    return currentUser?.organizations?.length ? GlobalUserAuthState.signedIn : GlobalUserAuthState.signedOut;
  },
);

/** The tokens stay, so that a restart needs no new sign-in; the connection is built anew from them. */
export const selectGlobalPersistableConnection = createSelector(
  'selectGlobalPersistableConnection',
  selectGlobalConnection,
  ({ codepushCheckStatus: _, ...connection }) => ({
    ...connection,
    websocketConnection: null,
    connectionMutex: null,
    connectedUrl: null,
  }),
);
