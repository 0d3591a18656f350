/*
 * Keeps the state of the phone's link to the vehicle gateway and decides which command follows an
 * action. An action passes through partial reducers in a fixed order: choice of source, wifi
 * connection, gateway data, outgoing requests. The first one that returns something ends the
 * chain, so the later ones don't see that action. Work on sockets, cable and listeners is left to
 * commands attached to the result. A newly chosen source arrives as an action, is stored, and is
 * then announced by a second action.
 */
import { globalGotNetInfo } from '#connection/network_state/global_net_info_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalInit, globalResetStateOnSignout } from '#core/store/global_actions.ts';
import {
  driverVgDirectConnectionDesiredSourceUpdated,
  driverVgDirectConnectionRunOfflineAutodutyAfterDutyStatusChange,
  driverVgDirectConnectionSendMessage,
  driverVgDirectConnectionSendMessageSigninStatus,
  driverVgDirectConnectionUpdateDesiredSource,
  driverVgDirectConnectionUsbConnectionStateChanged,
} from '#driver/gateway_link/driver_vg_direct_connection_actions.ts';
import type { DriverVgDirectConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { initialDriverVgDirectConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { ConnectionStatus, VgMessageType, VgSource } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { restoreWays } from '#driver/gateway_link/vehicle_way_producers.ts';
import { restoreWrongClock } from '#driver/gateway_link/vg_clock_producers.ts';
import { driverVgDirectConnectionRunOfflineAutodutyAfterDutyStatusChangeCommand } from '#driver/gateway_link/vg_data_commands.ts';
import { reduceVgData } from '#driver/gateway_link/vg_data_reducer.ts';
import {
  driverChooseNewVgDirectConnectionDesiredMethodCommand,
  driverVgDirectConnectionCloseDroppedWifiWebSocketCommand,
  driverVgDirectConnectionRegisterUsbEventListenersCommand,
  driverVgDirectConnectionSendMessageCommand,
  driverVgDirectConnectionUsbSendMessageCommand,
  driverVgDirectConnectionWifiWebSocketSendMessageCommand,
} from '#driver/gateway_link/vg_link_commands.ts';
import { reduceVgWifiConnection } from '#driver/gateway_link/vg_wifi_reducer.ts';
import { driverFeaturesUpdated } from '#frame/feature_flags/driver_features_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { globalUpdateAppState } from '#frame/phone/app_state_listener_actions.ts';

type State = DriverVgDirectConnectionState;

/** After each of these another source may be the right one. */
const sourceChoiceTriggers: ReadonlySet<string> = new Set(
  [globalLoaded, globalGotNetInfo, driverFeaturesUpdated, globalUpdateAppState].map(({ acType }) => acType),
);

/**
 * Undefined means "not mine, go on", while returning the unchanged state counts as an answer and
 * stops the chain. The requests part has to stay last: it falls back to the state itself, so
 * nothing placed after it would run.
 */
export const driverVgDirectConnectionReducer: Reducer<State> = (state, action) =>
  reduceSource(state, action) ??
  reduceVgWifiConnection(state, action) ??
  reduceVgData(state, action) ??
  reduceRequests(state, action);

/**
 * The triggers are used up here: the wifi and data parts don't get to see them, not even the
 * loaded one.
 */
function reduceSource(state: State, action: Action): ReducerResult<State> | undefined {
  if (sourceChoiceTriggers.has(action.type)) {
    // Only the loaded action carries stored data. An unreadable clock comes back as an empty
    // object, so the spread leaves the clock fields alone, whereas the other ways are replaced in
    // any case. No vehicle is linked by this: restored ways wait until their vehicle speaks.
    const restored = globalLoaded.guard(action)
      ? {
          ...state,
          ...restoreWrongClock(action.payload.driverWrongGatewayClock),
          otherWays: restoreWays(action.payload.driverVehicleWays),
        }
      : state;
    return withSilentSideEffect(restored, driverChooseNewVgDirectConnectionDesiredMethodCommand);
  }
  if (globalInit.guard(action)) {
    return withSilentSideEffect(state, driverVgDirectConnectionRegisterUsbEventListenersCommand);
  }
  if (driverVgDirectConnectionUsbConnectionStateChanged.guard(action)) {
    const usbConnection = { state: action.payload.state };
    return withSilentSideEffect({ ...state, usbConnection }, driverChooseNewVgDirectConnectionDesiredMethodCommand);
  }
  if (driverVgDirectConnectionUpdateDesiredSource.guard(action)) {
    const { desiredSource } = action.payload;
    // The follow-up action repeats the source, so its listeners needn't read the state.
    return withActions({ ...state, desiredSource }, driverVgDirectConnectionDesiredSourceUpdated({ desiredSource }));
  }
  return undefined;
}

function reduceRequests(state: State, action: Action): ReducerResult<State> {
  if (driverVgDirectConnectionSendMessageSigninStatus.guard(action)) {
    const message = { Type: VgMessageType.DATAREQ, SigninStatus: { IsSignedIn: action.payload } };
    return withSilentSideEffect(state, driverVgDirectConnectionSendMessageCommand(message));
  }
  if (driverVgDirectConnectionSendMessage.guard(action)) {
    // Source and status come with the action and not from this state, so the road taken is the one
    // its sender saw.
    const { connectionSource, connectionStatus, message } = action.payload;
    // Without a connection the message is dropped here, neither queued nor tried again.
    if (connectionStatus !== ConnectionStatus.CONNECTED || connectionSource === VgSource.NONE) return state;
    // With no source ruled out above, whatever isn't USB goes over wifi.
    const makeSendCommand =
      connectionSource === VgSource.USB
        ? driverVgDirectConnectionUsbSendMessageCommand
        : driverVgDirectConnectionWifiWebSocketSendMessageCommand;
    return withSilentSideEffect(state, makeSendCommand(message));
  }
  if (driverVgDirectConnectionRunOfflineAutodutyAfterDutyStatusChange.guard(action)) {
    return withSilentSideEffect(state, driverVgDirectConnectionRunOfflineAutodutyAfterDutyStatusChangeCommand);
  }
  if (globalResetStateOnSignout.guard(action)) {
    // Has to be read before the reset: the initial state has no socket, so the command that closes
    // it must get it as an argument.
    const { socket } = state.wifiWebSocketConnection;
    // The cable stays plugged in for the next driver, and the bridge tells only of changes.
    const reset = { ...initialDriverVgDirectConnectionState, usbConnection: state.usbConnection };
    return socket
      ? withSilentSideEffect(reset, driverVgDirectConnectionCloseDroppedWifiWebSocketCommand(socket))
      : reset;
  }
  return state;
}
