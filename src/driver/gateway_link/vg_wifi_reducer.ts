/**
 * The state machine of the Wi-Fi connection. It owns no timer: the heartbeat tests every deadline. Each transition writes
 * the whole record, and so clears the deadlines that it doesn't set.
 */

import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import type { DeviceSocket } from '#device/network/sockets.ts';
import {
  driverVgDirectConnectionAssignWifiWebSocketAndSetConnectTimeout,
  driverVgDirectConnectionCloseWifiWebSocketConnection,
  driverVgDirectConnectionDesiredSourceUpdated,
  driverVgDirectConnectionHandleClosedWifiWebSocketConnection,
  driverVgDirectConnectionUpdateData,
  driverVgDirectConnectionUpdateVgSyncedClock,
  driverVgDirectConnectionWifiWebSocketOnClose,
  driverVgDirectConnectionWifiWebSocketOnError,
  driverVgDirectConnectionWifiWebSocketOnMessage,
  driverVgDirectConnectionWifiWebSocketOnOpen,
} from '#driver/gateway_link/driver_vg_direct_connection_actions.ts';
import {
  closingTimeoutMs,
  connectTimeoutMs,
  nextPingWaitTimeoutMs,
  pongWaitTimeoutMs,
  reconnectIntervalMs,
} from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';
import type {
  DriverVgDirectConnectionState,
  WifiWebSocketConnection,
} from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { VgSource, VgWifiWebSocketConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import {
  driverVgDirectConnectionCloseWifiWebSocketCommand,
  driverVgDirectConnectionConnectToWifiWebSocketCommand,
  driverVgDirectConnectionWifiWebSocketSendPingCommand,
} from '#driver/gateway_link/vg_link_commands.ts';
import type { VgMessage } from '#driver/gateway_link/vg_messages.ts';
import { readVgMessage } from '#driver/gateway_link/vg_messages.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';

type State = DriverVgDirectConnectionState;
/** Undefined for an action that these rules don't answer. */
type Rules = (state: State, action: Action) => ReducerResult<State> | undefined;

/**
 * Taken out of the enum so that the members can serve as computed keys of the table below.
 */
const { CLOSED, CLOSED_WAITING_FOR_RECONNECT, CLOSING, CONNECTING, OPEN } = VgWifiWebSocketConnectionState;

/**
 * The rules of the current state are asked first, and the shared ones only if those return
 * undefined. A rule that answers with the unchanged state has still answered, so the shared rules
 * are skipped.
 */
export const reduceVgWifiConnection: Rules = (state, action) =>
  rulesByState[state.wifiWebSocketConnection.state](state, action) ?? reduceInAnyState(state, action);

/**
 * The Record type demands an entry for each member of the enum, so a new state doesn't compile
 * until it has rules here.
 */
const rulesByState: Readonly<Record<VgWifiWebSocketConnectionState, Rules>> = {
  [CLOSED]: (state, action) => (isSourceChangeTo(VgSource.WIFI, action) ? connect(state) : undefined),

  // Waits for the open event of the held socket. A failure here only requests the close; the state
  // stays CONNECTING until the shared rules handle that request.
  [CONNECTING](state, action) {
    if (isSourceChangeTo(VgSource.NONE, action)) {
      return requestClose(state, 'desired source is changed to NONE while connecting');
    }
    // The deadline is undefined until the assign action has brought the socket, and isDue then
    // answers false. The time before that assignment is not limited here.
    if (isDue(state.wifiWebSocketConnection.connectTimeoutAtMs, action)) {
      return requestClose(state, 'timeout has passed while waiting to connect');
    }
    // The first ping goes out as soon as the socket opens, and ping itself writes the OPEN state.
    if (driverVgDirectConnectionWifiWebSocketOnOpen.guard(action) && isOfHeldSocket(state, action)) {
      return ping(state, action.payload.nowMs);
    }
    if (isError(state, action)) return requestClose(state, 'onerror is invoked while waiting to connect');
    if (isClose(state, action)) return noticeClosed(state, 'onclose is invoked while waiting to connect');
    return undefined;
  },

  [OPEN](state, action) {
    // These two are never both set: ping writes the pong deadline, and a pong replaces it with the
    // time of the next ping. The connection alternates between the two waits.
    const { pongTimeoutAtMs, sendNextPingAtMs } = state.wifiWebSocketConnection;
    const whileOpen = 'while Wifi WebSocket connection state is OPEN';
    if (isSourceChangeTo(VgSource.NONE, action)) {
      return requestClose(state, `desired source is changed to NONE ${whileOpen}`);
    }
    if (isDue(pongTimeoutAtMs, action)) return requestClose(state, 'pong timeout has passed');
    // The guard repeats what isDue tests, but it also narrows the payload to the heartbeat's time,
    // which ping needs as a number.
    if (globalHeartbeat.guard(action) && isDue(sendNextPingAtMs, action)) return ping(state, action.payload);
    if (driverVgDirectConnectionWifiWebSocketOnMessage.guard(action) && isOfHeldSocket(state, action)) {
      return receive(state, readVgMessage(action.payload.data), action.payload.nowMs);
    }
    if (isError(state, action)) return requestClose(state, `onerror is invoked ${whileOpen}`);
    if (isClose(state, action)) return noticeClosed(state, `onclose is invoked ${whileOpen}`);
    return undefined;
  },

  // Three ways lead out: the close event, a heartbeat that finds the socket closed, or the
  // deadline. A change of the desired source isn't answered here, because the closed action looks
  // at the source when it is handled.
  [CLOSING](state, action) {
    const { socket, closingTimeoutAtMs } = state.wifiWebSocketConnection;
    if (isClose(state, action)) return noticeClosed(state, 'onclose is invoked while waiting in CLOSING state');
    // Covers a socket that reports itself closed although its close event hasn't been handled
    // here.
    if (globalHeartbeat.guard(action) && socket?.state === 'closed') {
      return noticeClosed(state, 'WebSocket is closed while waiting in CLOSING state');
    }
    if (isDue(closingTimeoutAtMs, action)) {
      return noticeClosed(state, 'timeout has passed while waiting for WebSocket to close in CLOSING state');
    }
    return undefined;
  },

  [CLOSED_WAITING_FOR_RECONNECT](state, action) {
    // Writing a bare CLOSED record drops reconnectAtMs, and this is what cancels the planned
    // attempt.
    if (isSourceChangeTo(VgSource.NONE, action)) return withWifi(state, { state: CLOSED });
    return isDue(state.wifiWebSocketConnection.reconnectAtMs, action) ? connect(state) : undefined;
  },
};

/**
 * Holds the transitions that the rules above ask for by action, so that each is written once,
 * whichever state asked.
 */
const reduceInAnyState: Rules = (state, action) => {
  const wifi = state.wifiWebSocketConnection;
  if (driverVgDirectConnectionAssignWifiWebSocketAndSetConnectTimeout.guard(action)) {
    const { socket, nowMs } = action.payload;
    // Keeps the state as it is and adds the socket with its deadline. From now on the events of
    // this socket pass isOfHeldSocket.
    return withWifi(state, { state: wifi.state, socket, connectTimeoutAtMs: nowMs + connectTimeoutMs });
  }
  if (driverVgDirectConnectionCloseWifiWebSocketConnection.guard(action)) {
    // The default applies only if no closing deadline exists. A second request keeps the first
    // deadline: asked at 1000 and again at 3000, the wait still ends at 1000 + closingTimeoutMs.
    const { socket, closingTimeoutAtMs = action.payload.nowMs + closingTimeoutMs } = wifi;
    // Without an open socket there is no closing to wait for, so CLOSING is skipped and the closed
    // action follows directly.
    if (!socket || socket.state === 'closed') {
      const reason =
        'dispatching from driverVgDirectConnectionCloseWifiWebSocketConnection because socket is undefiend or already closed';
      return noticeClosed(state, reason);
    }
    const closing = withWifi(state, { state: CLOSING, socket, closingTimeoutAtMs });
    return withSilentSideEffect(closing, driverVgDirectConnectionCloseWifiWebSocketCommand);
  }
  if (driverVgDirectConnectionHandleClosedWifiWebSocketConnection.guard(action)) {
    // Both records leave out the socket, so its late events no longer match. Whether to try again
    // depends on the source desired at this moment, not on the reason for the close.
    if (state.desiredSource !== VgSource.WIFI) return withWifi(state, { state: CLOSED });
    const reconnectAtMs = action.payload.nowMs + reconnectIntervalMs;
    return withWifi(state, { state: CLOSED_WAITING_FOR_RECONNECT, reconnectAtMs });
  }
  return undefined;
};

function receive(state: State, message: VgMessage, nowMs: number): ReducerResult<State> {
  switch (message.kind) {
    case 'pong': {
      // Read from the old record, because the new one doesn't carry lastPingSentAtMs. A further
      // pong without a new ping therefore passes undefined to the clock update.
      const { socket, lastPingSentAtMs } = state.wifiWebSocketConnection;
      const { vgNowMs } = message;
      const waiting = withWifi(state, { state: OPEN, socket, sendNextPingAtMs: nowMs + nextPingWaitTimeoutMs });
      return withActions(
        { ...waiting, latestVgResponseMs: vgNowMs },
        driverVgDirectConnectionUpdateVgSyncedClock({ lastPingSentAtMs, pongReceivedAtMs: nowMs, vgNowMs }),
      );
    }
    case 'events':
      // The record stays untouched, so data doesn't extend the pong deadline: a gateway that sends
      // events but no pong is still given up.
      return withActions(state, driverVgDirectConnectionUpdateData(message.batch));
    case 'unreadable':
      return requestClose(state, 'error is thrown while parsing JSON payload');
    case 'ignored':
      // Returning the state rather than undefined marks the action as answered.
      return state;
  }
}

function connect(state: State): ReducerResult<State> {
  // Sets no deadline, since there is no new socket yet. The assign action adds both after the
  // command has run.
  const connecting = withWifi(state, { state: CONNECTING, socket: state.wifiWebSocketConnection.socket });
  return withSilentSideEffect(connecting, driverVgDirectConnectionConnectToWifiWebSocketCommand);
}

/**
 * Serves the first ping and the later ones. The new record drops the connect deadline or the ping
 * time that led here, so the next heartbeat doesn't ping again.
 */
function ping(state: State, nowMs: number): ReducerResult<State> {
  const { socket } = state.wifiWebSocketConnection;
  return withSilentSideEffect(
    withWifi(state, { state: OPEN, socket, lastPingSentAtMs: nowMs, pongTimeoutAtMs: nowMs + pongWaitTimeoutMs }),
    driverVgDirectConnectionWifiWebSocketSendPingCommand,
  );
}

/**
 * Changes nothing itself: the action comes back to this reducer, and its branch in
 * reduceInAnyState makes the transition. No rule here reads the reason.
 */
function requestClose(state: State, reason: string): ReducerResult<State> {
  return withActions(state, driverVgDirectConnectionCloseWifiWebSocketConnection({ reason }));
}

function noticeClosed(state: State, reason: string): ReducerResult<State> {
  return withActions(state, driverVgDirectConnectionHandleClosedWifiWebSocketConnection({ reason }));
}

/**
 * Replaces the record instead of merging it. A caller that wants to keep the socket must pass it
 * again, or isOfHeldSocket turns down the events that follow.
 */
function withWifi(state: State, wifiWebSocketConnection: WifiWebSocketConnection): State {
  return { ...state, wifiWebSocketConnection };
}

/**
 * True only for the update action itself, not for a source that was already set before.
 */
function isSourceChangeTo(source: VgSource, action: Action): boolean {
  return driverVgDirectConnectionDesiredSourceUpdated.guard(action) && action.payload.desiredSource === source;
}

/**
 * With a reconnectIntervalMs of, say, 10 000 and a deadline of 50 000, a heartbeat at 50 000 is
 * due and one at 45 000 is not. One at 39 000 is due again, because 49 000 is still below the
 * deadline.
 */
function isDue(deadlineMs: number | undefined, action: Action): boolean {
  if (deadlineMs === undefined || !globalHeartbeat.guard(action)) return false;
  // No wait is longer than that for a reconnection: a later deadline is from before somebody set the clock back.
  return action.payload >= deadlineMs || action.payload + reconnectIntervalMs < deadlineMs;
}

function isError(state: State, action: Action): boolean {
  return driverVgDirectConnectionWifiWebSocketOnError.guard(action) && isOfHeldSocket(state, action);
}

function isClose(state: State, action: Action): boolean {
  return driverVgDirectConnectionWifiWebSocketOnClose.guard(action) && isOfHeldSocket(state, action);
}

/** Late events of a socket that was given up must not disturb the next attempt. */
function isOfHeldSocket(state: State, { payload }: Action<{ readonly socket: DeviceSocket }>): boolean {
  return payload.socket === state.wifiWebSocketConnection.socket;
}
