import {
  globalAcquireConnectionMutex,
  globalClearConnectionMutex,
  globalResetWebsocketConnection,
  globalResetWebsocketConnectionFail,
  globalResetWebsocketConnectionSuccess,
} from '#connection/session/connection_actions.ts';
import {
  selectGlobalConnectionMutex,
  selectGlobalWebsocketConnection,
} from '#connection/session/connection_selectors.ts';
import type { StickyRoutingConnection } from '#connection/transports/routing_connection.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import { tick } from '#core/time/waits.ts';
import { futureAction } from '#frame/future_actions/future_actions_commands.ts';
import { globalLoaded, globalLoadingFail } from '#frame/persistence/persistence_actions.ts';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';

/** The app's connection, for commands. Where there is none yet, one is built, and all who ask meanwhile wait for it. */
export async function withConnection(getState: GetState, dispatch: Dispatch): Promise<StickyRoutingConnection> {
  if (!selectGlobalIsLoaded(getState())) {
    await futureAction(dispatch, (action) => globalLoaded.guard(action) || globalLoadingFail.guard(action));
    // The connection that the stored tokens give is being built by now: a second one would only replace it.
    await tick();
  }
  const mutex = selectGlobalConnectionMutex(getState());
  if (mutex) {
    await mutex;
    return orFail(selectGlobalWebsocketConnection(getState()));
  }
  const connection = selectGlobalWebsocketConnection(getState());
  if (connection) return connection;
  const building = buildConnection(getState, dispatch);
  dispatch(globalAcquireConnectionMutex(building));
  return orFail(await building);
}

async function buildConnection(getState: GetState, dispatch: Dispatch): Promise<StickyRoutingConnection | null> {
  // The outcome comes in a later turn than the reset, so whoever starts waiting now doesn't miss it.
  dispatch(globalResetWebsocketConnection());
  await futureAction(
    dispatch,
    (action) => globalResetWebsocketConnectionSuccess.guard(action) || globalResetWebsocketConnectionFail.guard(action),
  );
  dispatch(globalClearConnectionMutex());
  return selectGlobalWebsocketConnection(getState());
}

function orFail(connection: StickyRoutingConnection | null): StickyRoutingConnection {
  if (!connection) throw new Error('connection error');
  return connection;
}
