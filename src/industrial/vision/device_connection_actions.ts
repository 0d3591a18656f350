/*
 * Three of these actions carry a sensor's id and settings through one exchange: a tap opens it, a
 * made connection leads to the sending, and the end of the sending closes it. The fourth has no
 * payload. It clears the exchange after a failure.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import { mockDeviceInfoToSendConfig } from '#industrial/vision/device_connection_state.ts';
import type { DeviceInfoToSendConfig } from '#industrial/vision/vision_types.ts';

const mocks = { noDevice: mockDeviceInfoToSendConfig };

/** Somebody has tapped a sensor. */
export const industrialVisionConnectBluetoothToDevice = makeSimpleActionCreator<DeviceInfoToSendConfig>(
  'INDUSTRIAL_VISION_CONNECT_BLUETOOTH_TO_DEVICE',
  mocks,
);
export const industrialVisionSendConfigToConnectedDevice = makeSimpleActionCreator<DeviceInfoToSendConfig>(
  'INDUSTRIAL_VISION_SEND_CONFIG_TO_CONNECTED_DEVICE',
  mocks,
);
/**
 * Comes no sooner than 35 seconds after the sending step found the sensor connected, however fast
 * the write was.
 */
export const industrialVisionFinishedSendConfigToConnectedDevice = makeSimpleActionCreator<DeviceInfoToSendConfig>(
  'INDUSTRIAL_VISION_FINISHED_SEND_CONFIG_TO_CONNECTED_DEVICE',
  mocks,
);
/** The sensor's row offers the sync again. */
export const industrialVisionFailedToSyncDevice = makePayloadlessActionCreator(
  'INDUSTRIAL_VISION_FAILED_TO_SYNC_DEVICE',
);
