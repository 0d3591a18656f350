import { setCell, setDomain } from '#connection/hosts/service_hosts.ts';
import {
  globalSignIn,
  globalUnregisterPushNotificationsForAllOrgPrincipals,
} from '#connection/session/connection_actions.ts';
import {
  selectGlobalCell,
  selectGlobalCsrfToken,
  selectGlobalCurrentHttpsUrl,
  selectGlobalCurrentWssUrlWithGraphqlToken,
  selectGlobalDomain,
  selectGlobalService,
  selectGlobalWebsocketConnection,
} from '#connection/session/connection_selectors.ts';
import { readCsrfToken } from '#connection/transports/csrf_tokens.ts';
import { StickyRoutingConnection } from '#connection/transports/routing_connection.ts';
import { wireHeaders, wirePaths } from '#connection/wire_types.ts';
import type { Action } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { globalReset, globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { fetchInTime } from '#device/network/fetch_in_time.ts';
import type { UpdatePayload } from '#frame/live_results/subscriptions_actions.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { removeObject } from '#frame/persistence/device_storage_commands.ts';
import { storageKeyOf } from '#frame/persistence/persisted_keys_constants.ts';
import { safelyRestartApp } from '#frame/persistence/safe_restart_commands.ts';
import { selectGlobalKorvaneClientHeaderValue } from '#frame/phone/device_info_selectors.ts';

/** Of the JSON requests that the apps make beside GraphQL. */
export const baseHeaders = { 'Content-Type': 'application/json', Accept: 'application/json' } as const;

export const fleetGetCsrfTokenCommand = makeCommand('fleetGetCsrfTokenCommand', async (getState) => {
  const baseUrl = selectGlobalCurrentHttpsUrl(getState());
  if (!baseUrl) throw new Error('no base URL for get csrf token :(');
  return readCsrfToken(baseUrl);
});

/** The backend has answered that there is no session, which no further attempt can change. */
export class TokenRefusedError extends Error {}

export const fleetGetGraphqlTokenCommand = makeCommand('fleetGetGraphqlTokenCommand', async (getState) => {
  const baseUrl = selectGlobalCurrentHttpsUrl(getState());
  if (!baseUrl) throw new Error('no base URL for gql token request :(');
  const csrfToken = selectGlobalCsrfToken(getState());
  if (!csrfToken) throw new Error('no csrf token for gql token request :(');
  const answer = await fetchInTime(`${baseUrl}${wirePaths.websocketToken}`, {
    headers: { ...baseHeaders, [wireHeaders.csrf]: csrfToken },
  });
  // Refused with the CSRF token of an earlier session, it says nothing about the one that has begun meanwhile.
  const isOfThisSession = selectGlobalCsrfToken(getState()) === csrfToken;
  if (isOfThisSession && (answer.status === 401 || answer.status === 403)) {
    throw new TokenRefusedError('gql token request refused');
  }
  const token: unknown = JSON.parse(await answer.text());
  // An error has a JSON body too: taken for a token it would sign the user in with nothing behind it.
  if (!answer.ok) throw new Error(`gql token request answered with status ${answer.status}`);
  if (typeof token !== 'string' || !token) throw new Error('no token in gql token response');
  return token;
});

/** Builds the connection that the slice's tokens and addresses ask for; the former one ends here. */
export const globalResetWebsocketConnectionCommand = makeCommand(
  'globalResetWebsocketConnectionCommand',
  async (getState) => {
    const state = getState();
    selectGlobalWebsocketConnection(state)?.close();
    setCell(selectGlobalCell(state));
    setDomain(selectGlobalDomain(state));
    const url = selectGlobalCurrentWssUrlWithGraphqlToken(state);
    const options = { xKorvaneClient: selectGlobalKorvaneClientHeaderValue(), service: selectGlobalService(state) };
    return { connection: new StickyRoutingConnection(async () => url, options, true), url };
  },
);

/** After the web sign-out page: nothing of the user stays, neither in the running app nor for its next start. */
export const globalSignedOutCommand = makeCommand('connectionReducer.globalSignedOut', async (_getState, dispatch) => {
  dispatch(globalUnregisterPushNotificationsForAllOrgPrincipals());
  dispatch(globalResetStateOnSignout({}));
  await removeObject(storageKeyOf('connection'));
  await removeObject(storageKeyOf('organizations'));
  await safelyRestartApp('globalSignedOut');
});

/** As a sign-out of the former user, with whom the phone keeps nothing but what he hasn't sent. The new one stays signed in. */
export const makeReplaceUserCommand = ({ payload: { query, result } }: Action<UpdatePayload<'CurrentUser'>>) =>
  makeCommand('replaceUserCommand', async (_getState, dispatch) => {
    dispatch(globalUnregisterPushNotificationsForAllOrgPrincipals());
    dispatch(globalResetStateOnSignout({ isAnotherUserIn: true }));
    dispatch(globalUpdateWithSubscribedState({ query, result }));
    dispatch(globalSignIn());
    // What came for him before he was known is gone too: every live query asks again.
    dispatch(globalReset());
  });

export const makeCloseConnectionCommand = (connection: StickyRoutingConnection) =>
  makeCommand('closeConnectionCommand', async () => connection.close());
