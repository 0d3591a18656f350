/** The calls to the socket and to the USB bridge. Their callbacks only dispatch: the reducer decides everything. */

import type { RootState } from '#app/root_state.ts';
import { selectGlobalNetInfoConnectionType } from '#connection/network_state/global_net_info_selectors.ts';
import type { GetState } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import type { DeviceSocket } from '#device/network/sockets.ts';
import { deviceSockets } from '#device/network/sockets.ts';
import { usbBridge } from '#device/network/usb_bridge.ts';
import {
  driverVgDirectConnectionAssignWifiWebSocketAndSetConnectTimeout,
  driverVgDirectConnectionSendMessage,
  driverVgDirectConnectionUpdateData,
  driverVgDirectConnectionUpdateDesiredSource,
  driverVgDirectConnectionUsbConnectionStateChanged,
  driverVgDirectConnectionWifiWebSocketOnClose,
  driverVgDirectConnectionWifiWebSocketOnError,
  driverVgDirectConnectionWifiWebSocketOnMessage,
  driverVgDirectConnectionWifiWebSocketOnOpen,
} from '#driver/gateway_link/driver_vg_direct_connection_actions.ts';
import { webSocketUrl } from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';
import {
  selectDriverVgDirectConnectionIsUsb,
  selectDriverVgDirectConnectionSource,
  selectDriverVgDirectConnectionStatus,
  selectDriverVgUsbConnectionState,
  selectDriverVgWifiWebSocketConnection,
} from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import type { VgDataRequest } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { ConnectionStatus, VgSource } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { readVgMessage } from '#driver/gateway_link/vg_messages.ts';
import { selectGlobalHeartbeat } from '#frame/clocks/heartbeat_selectors.ts';
import { selectDriverUseEldStateMachineW6 } from '#frame/feature_flags/driver_features_selectors.ts';
import { selectGlobalAppForegroundStateStatus } from '#frame/phone/app_state_listener_selectors.ts';
import { selectGlobalHasKorvaneDriver } from '#navigation/installed_app_selectors.ts';

export const driverChooseNewVgDirectConnectionDesiredMethodCommand = makeCommand(
  'driverChooseNewVgDirectConnectionDesiredMethodCommand',
  async (getState, dispatch) => {
    const desiredSource = chooseSource(getState());
    // The choice can be made as often as wanted: as long as it comes out the same, nothing is
    // dispatched.
    if (desiredSource === selectDriverVgDirectConnectionSource(getState())) return;
    dispatch(driverVgDirectConnectionUpdateDesiredSource({ desiredSource }));
  },
);

/** Any Wi-Fi counts: on another than the gateway's the attempts fail, and are repeated. */
function chooseSource(state: RootState): VgSource {
  // All three must hold. An app that leaves the foreground therefore gives up its source, even
  // with the cable attached.
  const isWanted =
    selectGlobalHasKorvaneDriver(state) &&
    selectDriverUseEldStateMachineW6(state) &&
    selectGlobalAppForegroundStateStatus(state) === 'active';
  if (!isWanted) return VgSource.NONE;
  // The cable goes before Wi-Fi, so plugging it in changes the source also on a phone that has
  // Wi-Fi.
  if (selectDriverVgUsbConnectionState(state) === ConnectionStatus.CONNECTED) return VgSource.USB;
  return selectGlobalNetInfoConnectionType(state) === 'wifi' ? VgSource.WIFI : VgSource.NONE;
}

export const driverVgDirectConnectionConnectToWifiWebSocketCommand = makeCommand(
  'driverVgDirectConnectionConnectToWifiWebSocketCommand',
  async (getState, dispatch) => {
    // Has to come before the new socket is assigned. Afterwards the slice holds the new one, and
    // the former could no longer be found through it.
    closeSocket(heldSocket(getState));
    // Called anew in each callback, so that an event carries the time at which it came and not
    // that of the opening. It is as fine as the heartbeat.
    const readNowMs = () => selectGlobalHeartbeat(getState());
    // The callbacks use `socket` itself, so none of them may run before `open` has returned.
    const socket: DeviceSocket = deviceSockets.current.open(
      webSocketUrl,
      {},
      {
        // Each callback names its own socket, so a late call from a former one can be told from a
        // call of the one now held.
        onOpen: () => dispatch(driverVgDirectConnectionWifiWebSocketOnOpen({ socket, nowMs: readNowMs() })),
        onMessage(message) {
          // The gateway speaks in text frames: any other is as unreadable as an empty one.
          const data = typeof message === 'string' ? message : '';
          dispatch(driverVgDirectConnectionWifiWebSocketOnMessage({ socket, nowMs: readNowMs(), data }));
        },
        onError: () => dispatch(driverVgDirectConnectionWifiWebSocketOnError({ socket })),
        onClose: () => dispatch(driverVgDirectConnectionWifiWebSocketOnClose({ socket })),
      },
    );
    // Only from here on do the other commands find this socket: a ping or a message sent earlier
    // would not go over it.
    dispatch(driverVgDirectConnectionAssignWifiWebSocketAndSetConnectTimeout({ socket, nowMs: readNowMs() }));
  },
);

/**
 * The answer doesn't come back here but as a message of its own. If the socket isn't open, no ping
 * goes out and no error is raised.
 */
export const driverVgDirectConnectionWifiWebSocketSendPingCommand = makeCommand(
  'driverVgDirectConnectionWifiWebSocketSendPingCommand',
  async (getState) => sendOverWifi(getState, { Type: 'ping' }),
);

/**
 * Closes the socket without taking it out of the slice. A missing or closed one is left alone, so
 * a second call does no harm.
 */
export const driverVgDirectConnectionCloseWifiWebSocketCommand = makeCommand(
  'driverVgDirectConnectionCloseWifiWebSocketCommand',
  async (getState) => closeSocket(heldSocket(getState)),
);

/** For a socket that the slice no longer holds. */
export function driverVgDirectConnectionCloseDroppedWifiWebSocketCommand(socket: DeviceSocket): Command<void> {
  // The socket is handed in, because looking it up in the slice would find another one or none.
  return makeCommand('driverVgDirectConnectionCloseDroppedWifiWebSocketCommand', async () => closeSocket(socket));
}

/** There is no queue: what can't go out now is dropped. */
export function driverVgDirectConnectionSendMessageCommand(message: VgDataRequest): Command<void> {
  // Sends nothing by itself. It puts the message into an action together with the status and
  // source of this moment, and the commands below do the sending.
  return makeCommand('driverVgDirectConnectionSendMessageCommand', async (getState, dispatch) => {
    const connectionStatus = selectDriverVgDirectConnectionStatus(getState());
    const connectionSource = selectDriverVgDirectConnectionSource(getState());
    dispatch(driverVgDirectConnectionSendMessage({ connectionStatus, connectionSource, message }));
  });
}

export function driverVgDirectConnectionWifiWebSocketSendMessageCommand(message: VgDataRequest): Command<void> {
  return makeCommand('driverVgDirectConnectionWifiWebSocketSendMessageCommand', async (getState) =>
    sendOverWifi(getState, message),
  );
}

/**
 * The bridge gets the message as an object, whereas the socket gets JSON text. On a phone without
 * the bridge nothing happens.
 */
export function driverVgDirectConnectionUsbSendMessageCommand(message: VgDataRequest): Command<void> {
  return makeCommand('driverVgDirectConnectionUsbSendMessageCommand', async () =>
    usbBridge.current.UsbAccessory?.emit('UsbMessageSend', message),
  );
}

/** The listeners stay for the life of the process. No clock is measured over the cable, so pongs mean nothing here. */
export const driverVgDirectConnectionRegisterUsbEventListenersCommand = makeCommand(
  'driverVgDirectConnectionRegisterUsbEventListenersCommand',
  async (getState, dispatch) => {
    const { UsbAccessory } = usbBridge.current;
    // A phone without the bridge gets no listeners, so nothing here ever reports a cable as
    // connected.
    if (!UsbAccessory) return;
    // Serves both the change event and the first question, and takes any truthy value as attached.
    const tellState = (isAttached: unknown) => {
      const state = isAttached ? ConnectionStatus.CONNECTED : ConnectionStatus.DISCONNECTED;
      dispatch(driverVgDirectConnectionUsbConnectionStateChanged({ state }));
    };
    UsbAccessory.addListener('UsbMessageReceived', ({ data }) => {
      // The source is read for each message, since the listener outlives any choice of it. What
      // the cable brings while another source is in use is dropped.
      if (!selectDriverVgDirectConnectionIsUsb(getState())) return;
      const message = readVgMessage(data);
      // Other kinds of message, pongs and unreadable ones among them, are passed over in silence.
      if (message.kind === 'events') dispatch(driverVgDirectConnectionUpdateData(message.batch));
    });
    UsbAccessory.addListener('UsbDeviceChange', ({ state }) => tellState(state));
    // A cable that was attached before the listeners were added may bring no change event, so the
    // present state is asked for once. Asking last leaves no moment in which a change goes
    // unheard.
    UsbAccessory.isConnected(tellState);
  },
);

/**
 * Reads the slice at each call, so a caller gets the socket held now and not one from an earlier
 * connection.
 */
function heldSocket(getState: GetState): DeviceSocket | undefined {
  return selectDriverVgWifiWebSocketConnection(getState()).socket;
}

function sendOverWifi(getState: GetState, message: object): void {
  const socket = heldSocket(getState);
  // A socket that is still connecting or already closing counts as not open, and the message is
  // lost.
  if (socket?.state === 'open') socket.send(JSON.stringify(message));
}

function closeSocket(socket: DeviceSocket | undefined): void {
  // Both a missing socket and a closed one are fine here, so callers needn't check first.
  if (socket && socket.state !== 'closed') socket.close();
}
