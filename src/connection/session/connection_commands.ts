import { selectDriverIsImpersonationMode } from '#accounts/driver_auth_selectors.ts';
import { setCell, setDomain } from '#connection/hosts/service_hosts.ts';
import {
  globalGetGraphqlTokenFail,
  globalRenewedGraphqlToken,
  globalSignIn,
  globalUnregisterPushNotificationsForAllOrgPrincipals,
} from '#connection/session/connection_actions.ts';
import {
  selectGlobalCell,
  selectGlobalCsrfToken,
  selectGlobalCurrentHttpsUrl,
  selectGlobalCurrentWssUrlWithGraphqlToken,
  selectGlobalDomain,
  selectGlobalGraphqlToken,
  selectGlobalService,
  selectGlobalWebsocketConnection,
} from '#connection/session/connection_selectors.ts';
import { readCsrfToken } from '#connection/transports/csrf_tokens.ts';
import { StickyRoutingConnection } from '#connection/transports/routing_connection.ts';
import { wireHeaders, wirePaths } from '#connection/wire_types.ts';
import type { Action, Dispatch, GetState } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { globalReset, globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { fetchInTime } from '#device/network/fetch_in_time.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { UpdatePayload } from '#frame/live_results/subscriptions_actions.ts';
import {
  askWhoIsSignedIn,
  globalUpdateWithSubscribedState,
  isQuestionWhoIsSignedIn,
} from '#frame/live_results/subscriptions_actions.ts';
import { removeObject } from '#frame/persistence/device_storage_commands.ts';
import { storageKeyOf } from '#frame/persistence/persisted_keys_constants.ts';
import { safelyRestartApp } from '#frame/persistence/safe_restart_commands.ts';
import { selectGlobalKorvaneClientHeaderValue } from '#frame/phone/device_info_selectors.ts';

/** For the JSON requests that the apps make beside GraphQL. */
export const baseHeaders = { 'Content-Type': 'application/json', Accept: 'application/json' } as const;

export const fleetGetCsrfTokenCommand = makeCommand('fleetGetCsrfTokenCommand', async (getState) => {
  const baseUrl = selectGlobalCurrentHttpsUrl(getState());
  if (!baseUrl) throw new Error('no base URL for get csrf token :(');
  return readCsrfToken(baseUrl);
});

/** The backend has answered that there is no session, which no further attempt can change. */
export class TokenRefusedError extends Error {
  /** Only the CSRF token was refused. It may have run out, while the session goes on. */
  readonly isForCsrfToken: boolean;

  constructor(isForCsrfToken: boolean) {
    super('gql token request refused');
    this.isForCsrfToken = isForCsrfToken;
  }
}

export const fleetGetGraphqlTokenCommand = makeCommand('fleetGetGraphqlTokenCommand', async (getState) => {
  const baseUrl = selectGlobalCurrentHttpsUrl(getState());
  if (!baseUrl) throw new Error('no base URL for gql token request :(');
  const csrfToken = selectGlobalCsrfToken(getState());
  if (!csrfToken) throw new Error('no csrf token for gql token request :(');
  // A refusal with the CSRF token of an earlier session says nothing about the session that has begun meanwhile.
  const isOfThisSession = () => selectGlobalCsrfToken(getState()) === csrfToken;
  return readGraphqlToken(`${baseUrl}${wirePaths.websocketToken}`, csrfToken, isOfThisSession);
});

async function readGraphqlToken(url: string, csrfToken: string, isOfThisSession: () => boolean): Promise<string> {
  const answer = await fetchInTime(url, { headers: { ...baseHeaders, [wireHeaders.csrf]: csrfToken } });
  if (isOfThisSession() && (answer.status === 401 || answer.status === 403)) {
    throw new TokenRefusedError((await answer.text()).trim() === 'csrf');
  }
  const token: unknown = JSON.parse(await answer.text());
  // An error has a JSON body too: taken for a token it would sign the user in with nothing behind it.
  if (!answer.ok) throw new Error(`gql token request answered with status ${answer.status}`);
  if (typeof token !== 'string' || !token) throw new Error('no token in gql token response');
  return token;
}

/** The token is renewed at most this often: on a network that lets no socket through, every socket looks refused. */
const BETWEEN_RENEWALS_MS = MILLISECONDS_IN_MINUTE;

/**
 * Asks for a new token after the backend has refused something that needs the token or the session behind it. If there
 * is no session any more, the backend's answers say so, and whoever is signed in is asked to sign in.
 */
function makeTokenRenewal(
  getState: GetState,
  dispatch: Dispatch,
  isRefusedForLong: () => boolean,
): () => Promise<void> {
  let lastMs = Number.NEGATIVE_INFINITY;
  return async () => {
    const state = getState();
    const baseUrl = selectGlobalCurrentHttpsUrl(state);
    const formerToken = selectGlobalGraphqlToken(state);
    const nowMs = deviceClock.current.monotonicMs();
    if (!formerToken || !baseUrl || nowMs < lastMs + BETWEEN_RENEWALS_MS) return;
    lastMs = nowMs;
    const isOfThisSession = () => selectGlobalGraphqlToken(getState()) === formerToken;
    const visit = selectDriverIsImpersonationMode(state) ? '?impw=true' : '';
    try {
      const csrfToken = await readCsrfToken(baseUrl);
      // The cookie jar may hold the next driver's session by now, which may count elsewhere.
      if (!isOfThisSession()) return;
      const url = `${baseUrl}${wirePaths.websocketToken}${visit}`;
      const token = await readGraphqlToken(url, csrfToken, isOfThisSession);
      // The backend has given the same token again: it was the way there that failed.
      if (token === formerToken || !isOfThisSession()) return;
      dispatch(globalRenewedGraphqlToken(token));
      for (const question of askWhoIsSignedIn()) dispatch(question);
    } catch (error) {
      // Any other error is the network's, or that of a backend in trouble: the next attempt asks again.
      if (!(error instanceof TokenRefusedError) || error.isForCsrfToken) return;
      if (isRefusedForLong()) dispatch(globalGetGraphqlTokenFail({ isRefused: true }));
      else for (const question of askWhoIsSignedIn()) dispatch(question);
    }
  };
}

/** Both the token and the live query that asks who is signed in are asked for again within about a minute. */
const REFUSED_FOR_LONG_MS = 50 * MILLISECONDS_IN_SECOND;

/**
 * A backend in trouble, or a server that guards it, may refuse everybody for a moment, and soon after for another one.
 * Taken for the end of the session, that would cost each user a sign-in, at the roadside too. So refusals only count
 * together while no answer comes between them. The phone may sleep between them as long as it likes.
 */
function makeRefusalWatch() {
  let firstMs: number | undefined;
  return {
    isRefusedForLong() {
      const nowMs = deviceClock.current.monotonicMs();
      firstMs ??= nowMs;
      return nowMs - firstMs >= REFUSED_FOR_LONG_MS;
    },
    noteAnswer() {
      firstMs = undefined;
    },
  };
}

/** Builds the connection that the slice's tokens and addresses ask for; the former one ends here. */
export const globalResetWebsocketConnectionCommand = makeCommand(
  'globalResetWebsocketConnectionCommand',
  async (getState, dispatch) => {
    const state = getState();
    selectGlobalWebsocketConnection(state)?.close();
    setCell(selectGlobalCell(state));
    setDomain(selectGlobalDomain(state));
    const url = selectGlobalCurrentWssUrlWithGraphqlToken(state);
    const { isRefusedForLong, noteAnswer } = makeRefusalWatch();
    const renewToken = makeTokenRenewal(getState, dispatch, isRefusedForLong);
    const getUrl = async (wasRefused: boolean) => {
      // The next attempt takes the new token: on a weak network this attempt needn't wait for it.
      if (wasRefused) void renewToken();
      return selectGlobalCurrentWssUrlWithGraphqlToken(getState());
    };
    const options = {
      xKorvaneClient: selectGlobalKorvaneClientHeaderValue(),
      service: selectGlobalService(state),
      onSessionRefused: (unauthorizedQuery?: string) => {
        // The backend may also give a token to a phone without a session. Then only this refused query tells that the
        // session is over.
        const isOver = isQuestionWhoIsSignedIn(unauthorizedQuery) && isRefusedForLong();
        if (isOver && selectGlobalGraphqlToken(getState())) dispatch(globalGetGraphqlTokenFail({ isRefused: true }));
        else void renewToken();
      },
      onAnswer: (query?: string) => {
        if (isQuestionWhoIsSignedIn(query)) noteAnswer();
      },
    };
    return { connection: new StickyRoutingConnection(getUrl, options, true), url };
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

/**
 * Does what a sign-out of the former user does: of his data the phone keeps only what he hasn't sent. The new user
 * stays signed in.
 */
export const makeReplaceUserCommand = ({ payload: { query, result } }: Action<UpdatePayload<'CurrentUser'>>) =>
  makeCommand('replaceUserCommand', async (_getState, dispatch) => {
    dispatch(globalUnregisterPushNotificationsForAllOrgPrincipals());
    dispatch(globalResetStateOnSignout({ isAnotherUserIn: true }));
    dispatch(globalUpdateWithSubscribedState({ query, result }));
    dispatch(globalSignIn());
    // The answers that came for the new user before the phone knew him are gone too: every live query asks again.
    dispatch(globalReset());
  });

export const makeCloseConnectionCommand = (connection: StickyRoutingConnection) =>
  makeCommand('closeConnectionCommand', async () => connection.close());
