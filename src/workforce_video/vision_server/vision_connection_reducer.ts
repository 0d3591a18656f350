/*
 * Keeps the current vision server connection in the store and sees that a former one is closed. A
 * reset starts a command, and the connection it makes comes back as an action to be stored.
 * Storing and sign-out both go through `withConnection`, so neither drops a connection without
 * closing it.
 */
import type { Connection } from '#connection/transports/socket_connection.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { withSideEffect, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import {
  workforceVideoChangeUseVisionServerLocalhost,
  workforceVideoConnectionGotConnection,
  workforceVideoConnectionResetConnection,
} from '#workforce_video/vision_server/vision_connection_actions.ts';
import {
  closeVisionConnectionCommand,
  workforceVideoResetWebsocketConnectionCommand,
} from '#workforce_video/vision_server/vision_connection_commands.ts';
import type { WorkforceVideoConnectionState } from '#workforce_video/vision_server/vision_connection_state.ts';

type State = WorkforceVideoConnectionState;

export const workforceVideoConnectionReducer: Reducer<State> = (state, action) => {
  // Without a connection the same state object is returned, so nothing counts as changed. The
  // localhost switch outlasts a sign-out.
  if (globalResetStateOnSignout.guard(action)) return state.connection ? withConnection(state, null) : state;
  if (workforceVideoConnectionResetConnection.guard(action)) {
    // The state stays as it is until the command succeeds.
    return withSideEffect(state, workforceVideoResetWebsocketConnectionCommand, {
      successActionCreator: workforceVideoConnectionGotConnection,
    });
  }
  if (workforceVideoConnectionGotConnection.guard(action)) return withConnection(state, action.payload);
  if (workforceVideoChangeUseVisionServerLocalhost.guard(action)) {
    return { ...state, useVisionServerLocalhost: action.payload };
  }
  return state;
};

/** Closes the former connection: it would go on reconnecting, with nobody left to close it. */
function withConnection(state: State, connection: Connection | null): ReducerResult<State> {
  const next = { ...state, connection };
  // Takes the connection from the old `state`, as `next` already holds its successor. If two
  // results arrive in a row, the second closes the first.
  return state.connection ? withSilentSideEffect(next, closeVisionConnectionCommand(state.connection)) : next;
}
