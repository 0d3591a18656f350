/*
 * Moves the one exchange with a sensor from tap to connecting, sending and synced, and starts the
 * command that belongs to each stage. A command's success action brings the next stage, while a
 * failure or a sign-out clears the slot. The connecting and sending commands remember the slot
 * object they started with and take any other object for an interruption. So a new object may be
 * returned only where the running step has ended or is to be cut off.
 */
import type { Reducer } from '#core/store/commands.ts';
import { makeCommand, withSideEffect, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import {
  industrialVisionConnectBluetoothToDevice,
  industrialVisionFailedToSyncDevice,
  industrialVisionFinishedSendConfigToConnectedDevice,
  industrialVisionSendConfigToConnectedDevice,
} from '#industrial/vision/device_connection_actions.ts';
import {
  industrialVisionDisconnectDeviceCommand,
  industrialVisionSendConfigToConnectedDeviceCommand,
  industrialVisionStartConnectBluetoothToDeviceCommand,
} from '#industrial/vision/device_connection_commands.ts';
import type { IndustrialVisionDeviceBluetoothConnectionState } from '#industrial/vision/device_connection_state.ts';
import {
  industrialVisionDeviceBluetoothConnectionEnum,
  initialIndustrialVisionDeviceBluetoothConnectionState,
} from '#industrial/vision/device_connection_state.ts';
import { industrialVisionRescanBluetoothSuccess } from '#industrial/vision/vision_list_actions.ts';

const { connectingToDevice, sendingConfig, sentConfig } = industrialVisionDeviceBluetoothConnectionEnum;

export const industrialVisionDeviceBluetoothConnectionReducer: Reducer<
  IndustrialVisionDeviceBluetoothConnectionState
> = (state, action) => {
  if (globalResetStateOnSignout.guard(action) || industrialVisionFailedToSyncDevice.guard(action)) {
    return initialIndustrialVisionDeviceBluetoothConnectionState;
  }

  if (industrialVisionConnectBluetoothToDevice.guard(action)) {
    const { deviceId, configProtoBytes } = action.payload;
    // A fresh object even for the same sensor, which is how a second tap interrupts the step under
    // way.
    return withSideEffect(
      { currentState: connectingToDevice, deviceId, configProtoBytes },
      industrialVisionStartConnectBluetoothToDeviceCommand,
      { successActionCreator: industrialVisionSendConfigToConnectedDevice },
    );
  }
  if (industrialVisionSendConfigToConnectedDevice.guard(action)) {
    return withSideEffect(
      { ...state, currentState: sendingConfig },
      industrialVisionSendConfigToConnectedDeviceCommand,
      { successActionCreator: industrialVisionFinishedSendConfigToConnectedDevice },
    );
  }
  if (industrialVisionFinishedSendConfigToConnectedDevice.guard(action)) {
    // The id has to stay in the state here, since the disconnect command reads it from there.
    return withSilentSideEffect({ ...state, currentState: sentConfig }, disconnectAfterSyncCommand);
  }

  if (industrialVisionRescanBluetoothSuccess.guard(action)) {
    // The synced status stays until a scan finds the same sensor again. While it is connecting or
    // sending, a find changes nothing.
    const isSynced = action.payload.id === state.deviceId && state.currentState === sentConfig;
    return isSynced ? initialIndustrialVisionDeviceBluetoothConnectionState : state;
  }
  // The same object, not a copy: a copy would interrupt a running step.
  return state;
};

const disconnectAfterSyncCommand = makeCommand(
  'industrialVisionDeviceBluetoothConnectionReducer.industrialVisionFinishedSendConfigToConnectedDevice',
  industrialVisionDisconnectDeviceCommand,
);
