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

/** Of the JSON requests that the apps make beside GraphQL. */
export const baseHeaders = { 'Content-Type': 'application/json', Accept: 'application/json' } as const;

export const fleetGetCsrfTokenCommand = makeCommand('fleetGetCsrfTokenCommand', async (getState) => {
  const baseUrl = selectGlobalCurrentHttpsUrl(getState());
  if (!baseUrl) throw new Error('no base URL for get csrf token :(');
  return readCsrfToken(baseUrl);
});

/** The backend has answered that there is no session, which no further attempt can change. */
export class TokenRefusedError extends Error {
  /** It may only be the CSRF token that has run out. */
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
  // Refused with the CSRF token of an earlier session, it says nothing about the one that has begun meanwhile.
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

/** On a network that lets no socket through, every one looks refused. */
const BETWEEN_RENEWALS_MS = MILLISECONDS_IN_MINUTE;

/**
 * Something was refused that the token or the session behind it opens. The token is asked for anew; where there is no
 * session any more, whoever is signed in learns it from the backend's answers, and is asked to sign in.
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
      // The next driver's session may be in the jar by now, and count elsewhere.
      if (!isOfThisSession()) return;
      const url = `${baseUrl}${wirePaths.websocketToken}${visit}`;
      const token = await readGraphqlToken(url, csrfToken, isOfThisSession);
      // The same again: it was the way to the backend that failed.
      if (token === formerToken || !isOfThisSession()) return;
      dispatch(globalRenewedGraphqlToken(token));
      for (const question of askWhoIsSignedIn()) dispatch(question);
    } catch (error) {
      // Anything else is the network's, or a backend in trouble: the next attempt asks again.
      if (!(error instanceof TokenRefusedError) || error.isForCsrfToken) return;
      if (isRefusedForLong()) dispatch(globalGetGraphqlTokenFail({ isRefused: true }));
      else for (const question of askWhoIsSignedIn()) dispatch(question);
    }
  };
}

/** Both the token and the live query that asks who is signed in are asked for again within about a minute. */
const REFUSED_FOR_LONG_MS = 50 * MILLISECONDS_IN_SECOND;

/**
 * A backend in trouble, or what guards it, may refuse everybody for a moment, and for another one soon after. Taken for the
 * end of the session, that would cost each of them a sign-in, at the roadside too. So no answer may lie between the refusals;
 * the phone may sleep between them as long as it likes.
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
      // The next attempt takes the new one: on a weak network this one needn't wait for it.
      if (wasRefused) void renewToken();
      return selectGlobalCurrentWssUrlWithGraphqlToken(getState());
    };
    const options = {
      xKorvaneClient: selectGlobalKorvaneClientHeaderValue(),
      service: selectGlobalService(state),
      onSessionRefused: (unauthorizedQuery?: string) => {
        // Strangers may get a token too: then only this tells that the session is over.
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
