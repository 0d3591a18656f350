import {
  driverAuth,
  driverExecuteNextAuthTask,
  driverFinishSignoutFlow,
  driverGetCsrfTokenSuccess,
  driverGetGraphqlToken,
  driverGetGraphqlTokenSuccess,
  driverPassengerGetGraphqlToken,
  driverPassengerGetGraphqlTokenSuccess,
} from '#accounts/driver_auth_actions.ts';
import {
  driverChangeCell,
  fleetChangeDomainAndResetConnection,
  fleetGotCookie,
  globalAcquireConnectionMutex,
  globalChangeCell,
  globalChangeDomain,
  globalChangeUseLocalhost,
  globalClearConnectionMutex,
  globalGetCsrfToken,
  globalGetCsrfTokenFail,
  globalGetCsrfTokenSuccess,
  globalGetGraphqlToken,
  globalGetGraphqlTokenFail,
  globalGetGraphqlTokenSuccess,
  globalRenewedGraphqlToken,
  globalResetWebsocketConnection,
  globalResetWebsocketConnectionFail,
  globalResetWebsocketConnectionSuccess,
  globalSignedOut,
  globalSignIn,
  globalUnregisterPushNotificationsForAllOrgPrincipals,
} from '#connection/session/connection_actions.ts';
import {
  fleetGetCsrfTokenCommand,
  fleetGetGraphqlTokenCommand,
  globalResetWebsocketConnectionCommand,
  globalSignedOutCommand,
  makeCloseConnectionCommand,
  makeReplaceUserCommand,
  TokenRefusedError,
} from '#connection/session/connection_commands.ts';
import type { ConnectionState } from '#connection/session/connection_state.ts';
import { initialConnectionState } from '#connection/session/connection_state.ts';
import type { Action, Dispatchable } from '#core/store/actions.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { getReducedState, withActions, withSideEffect, withSilentSideEffect } from '#core/store/commands.ts';
import { globalReset, globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { truthyMerge } from '#core/values/truthy_merge.ts';
import { queries } from '#documents/operations.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import type { UpdatePayload } from '#frame/live_results/subscriptions_actions.ts';
import {
  askWhoIsSignedIn,
  globalUpdate,
  globalUpdateWithSubscribedState,
  guardSubscribedUpdateAction,
  isAnswerWithoutData,
  isTimeToAskWhoIsSignedIn,
} from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isFiniteNumber, isFlag, isText, notRestored, restoreFields } from '#frame/persistence/restored_values.ts';
import { selectGlobalIsKorvaneDriver } from '#frame/phone/device_info_selectors.ts';
import { globalResetSelectedOrgId } from '#organizations/organizations_actions.ts';

type UserUpdate = Action<UpdatePayload<'CurrentUser'>>;

/**
 * Keeps the app's connection, and builds it anew whenever a token or an address of it changes. The apps with a web
 * sign-in page get their tokens here: cookie, CSRF token, GraphQL token, connection. A step that fails ends the chain
 * until the page reports the cookie again.
 */
export const connectionReducer: Reducer<ConnectionState> = (state, action) => {
  const result = reduceConnection(state, action);
  const former = state.websocketConnection;
  const isKept = getReducedState(result).websocketConnection === former;
  // Left open, the former connection's socket would go on reconnecting with the token of whoever was signed in.
  return former && !isKept ? withSilentSideEffect(result, makeCloseConnectionCommand(former)) : result;
};

const reduceConnection: Reducer<ConnectionState> = (state, action) => {
  if (globalLoaded.guard(action)) {
    return withActions(restore(state, action.payload.connection), globalResetWebsocketConnection());
  }
  if (globalSignedOut.guard(action)) return withSilentSideEffect(initialConnectionState, globalSignedOutCommand);
  // The reset also comes alone, after a driver's sign-in or sign-out that was cut off.
  if (
    driverFinishSignoutFlow.guard(action) ||
    (globalResetStateOnSignout.guard(action) && selectGlobalIsKorvaneDriver())
  ) {
    const { csrfToken, useLocalhost } = state;
    return { ...initialConnectionState, csrfToken, useLocalhost };
  }

  if (globalChangeUseLocalhost.guard(action)) return { ...state, useLocalhost: action.payload };
  if (globalChangeDomain.guard(action)) return { ...state, domain: action.payload };
  if (globalChangeCell.guard(action)) return { ...state, cell: action.payload };
  if (driverChangeCell.guard(action)) {
    return withActions({ ...state, cell: action.payload }, driverExecuteNextAuthTask(driverAuth.acType));
  }
  if (fleetChangeDomainAndResetConnection.guard(action)) {
    return withActions(
      state,
      globalReset(),
      globalResetSelectedOrgId(),
      globalChangeDomain(action.payload),
      globalResetWebsocketConnection(),
    );
  }

  if (fleetGotCookie.guard(action)) return withActions(...withoutUnknownUser(state), globalGetCsrfToken());
  if (globalGetCsrfToken.guard(action)) {
    return withSideEffect(state, fleetGetCsrfTokenCommand, {
      successActionCreator: globalGetCsrfTokenSuccess,
      failActionCreator: globalGetCsrfTokenFail,
    });
  }
  if (globalGetCsrfTokenSuccess.guard(action)) {
    return withActions({ ...state, csrfToken: action.payload }, globalGetGraphqlToken());
  }
  if (driverGetCsrfTokenSuccess.guard(action)) return { ...state, csrfToken: action.payload };
  if (globalGetGraphqlToken.guard(action)) {
    return withSideEffect(state, fleetGetGraphqlTokenCommand, {
      successActionCreator: globalGetGraphqlTokenSuccess,
      failActionCreator: (error) => globalGetGraphqlTokenFail({ isRefused: error instanceof TokenRefusedError }),
    });
  }
  // Without this the sign-out page would wait for ever: the former token still counts as signed in.
  if (globalGetGraphqlTokenFail.guard(action)) return action.payload.isRefused ? withoutSession(state) : state;
  if (globalRenewedGraphqlToken.guard(action)) return { ...state, graphqlToken: action.payload };
  if (globalGetGraphqlTokenSuccess.guard(action)) return withGraphqlToken(state, action.payload);
  if (driverGetGraphqlTokenSuccess.guard(action)) {
    return withGraphqlToken(state, action.payload, driverExecuteNextAuthTask(driverGetGraphqlToken.acType));
  }
  if (driverPassengerGetGraphqlTokenSuccess.guard(action)) {
    return withGraphqlToken(state, action.payload, driverExecuteNextAuthTask(driverPassengerGetGraphqlToken.acType));
  }

  if (globalResetWebsocketConnection.guard(action)) {
    return withSideEffect(state, globalResetWebsocketConnectionCommand, {
      successActionCreator: globalResetWebsocketConnectionSuccess,
      failActionCreator: globalResetWebsocketConnectionFail,
    });
  }
  if (globalResetWebsocketConnectionSuccess.guard(action)) {
    const { connection: websocketConnection, url: connectedUrl } = action.payload;
    return { ...withNextConnectionId(state), websocketConnection, connectedUrl };
  }
  if (globalReset.guard(action)) return withNextConnectionId(state);
  if (globalAcquireConnectionMutex.guard(action)) return { ...state, connectionMutex: action.payload };
  if (globalClearConnectionMutex.guard(action)) return { ...state, connectionMutex: null };

  if (globalHeartbeat.guard(action)) {
    const isSignedIn = state.wasSignedIn && state.graphqlToken !== null;
    return isSignedIn && isTimeToAskWhoIsSignedIn(state.userId, action.payload)
      ? withActions(state, ...askWhoIsSignedIn())
      : state;
  }
  if (globalUpdate.guard(action) && action.payload.isForNobody) return reduceAnswerToNobody(state, action.payload);
  if (guardSubscribedUpdateAction(queries.CurrentUser, action)) {
    if (action.payload.result.currentUser) return meetUser(state, action);
    // The user's session has ended. He is asked to sign in, and his data and changes wait for him on the phone.
    return state.wasSignedIn && state.graphqlToken ? withGraphqlToken(state, null) : state;
  }
  return state.wasSignedIn && globalUpdate.guard(action) && mayBeForNobody(action.payload)
    ? withActions(state, ...askWhoIsSignedIn())
    : state;
};

function restore(state: ConnectionState, stored: unknown): ConnectionState {
  const sound = restoreFields<Partial<ConnectionState>>({}, stored, {
    connectionId: isFiniteNumber,
    websocketConnection: notRestored,
    connectionMutex: notRestored,
    connectedUrl: notRestored,
    csrfToken: isText,
    graphqlToken: isText,
    useLocalhost: isFlag,
    domain: isText,
    cell: isText,
    wasSignedIn: isFlag,
    userId: isFiniteNumber,
    codepushCheckStatus: notRestored,
  });
  return truthyMerge(state, sound);
}

function withGraphqlToken(
  state: ConnectionState,
  graphqlToken: string | null,
  ...followUps: readonly Dispatchable[]
): ReducerResult<ConnectionState> {
  return withActions({ ...state, graphqlToken }, globalResetWebsocketConnection(), ...followUps);
}

/**
 * Forgets the user whose session has ended. The sign-in page asks for tokens all the time, and the backend also gives
 * one to a phone without a session: with it the former user would seem to be back.
 */
function withoutSession(state: ConnectionState): ReducerResult<ConnectionState> {
  const nobody = globalUpdateWithSubscribedState({ query: queries.CurrentUser, result: { currentUser: null } });
  return withGraphqlToken(state, null, ...(state.wasSignedIn ? [nobody] : []));
}

function withNextConnectionId(state: ConnectionState): ConnectionState {
  return { ...state, connectionId: (state.connectionId || 0) + 1 };
}

/**
 * After an update, the phone may hold the data of a session that has ended since. The former version hasn't kept whose
 * data it is, so it is dropped when somebody signs in.
 */
function withoutUnknownUser(state: ConnectionState): readonly [ConnectionState, ...Dispatchable[]] {
  if (!state.wasSignedIn || state.userId) return [state];
  return [
    { ...state, wasSignedIn: false },
    globalUnregisterPushNotificationsForAllOrgPrincipals(),
    globalResetStateOnSignout({}),
  ];
}

/**
 * The user may be another than before: a session may end without a sign-out, and what the phone holds is then the
 * former user's.
 */
function meetUser(state: ConnectionState, update: UserUpdate): ReducerResult<ConnectionState> {
  const userId = update.payload.result.currentUser?.id ?? null;
  const known = state.userId === userId ? state : { ...state, userId };
  if (state.userId && known !== state) return withSilentSideEffect(known, makeReplaceUserCommand(update));
  return known.wasSignedIn ? known : withActions({ ...known, wasSignedIn: true }, globalSignIn());
}

/**
 * The backend answers a phone without a session with empty data. An empty answer after a full one, or as the first, may
 * mean that the session is over.
 */
function mayBeForNobody({ result, previousResult }: { readonly result: unknown; readonly previousResult: unknown }) {
  return isAnswerWithoutData(result) && !isAnswerWithoutData(previousResult);
}

/**
 * The backend knows nobody for this phone. Without a token nothing more is asked for, until the driver has signed in
 * again.
 */
function reduceAnswerToNobody(
  state: ConnectionState,
  { query }: Pick<UpdatePayload, 'query'>,
): ReducerResult<ConnectionState> {
  return query.name === queries.BrixDriverCurrentDrivers.name
    ? { ...state, graphqlToken: null }
    : withActions(state, ...askWhoIsSignedIn());
}
