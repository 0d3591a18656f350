import type { DeviceInfoToSendConfig } from '#industrial/vision/vision_types.ts';

/** How far a sensor's settings have got; the text is the one on the sensor's row. */
export const industrialVisionDeviceBluetoothConnectionEnum = {
  notStarted: '',
  connectingToDevice: 'Connecting to device...',
  sendingConfig: 'Syncing...',
  sentConfig: 'Synced!',
} as const;
export type IndustrialVisionDeviceBluetoothConnectionEnum =
  (typeof industrialVisionDeviceBluetoothConnectionEnum)[keyof typeof industrialVisionDeviceBluetoothConnectionEnum];

/** The exchange with a sensor. There is only one at a time. */
export interface IndustrialVisionDeviceBluetoothConnectionState extends DeviceInfoToSendConfig {
  readonly currentState: IndustrialVisionDeviceBluetoothConnectionEnum;
}

export const initialIndustrialVisionDeviceBluetoothConnectionState: IndustrialVisionDeviceBluetoothConnectionState =
  Object.freeze({
    currentState: industrialVisionDeviceBluetoothConnectionEnum.notStarted,
    deviceId: '',
    configProtoBytes: '',
  });

export const mockIndustrialVisionDeviceBluetoothConnectionState: IndustrialVisionDeviceBluetoothConnectionState =
  Object.freeze({
    currentState: industrialVisionDeviceBluetoothConnectionEnum.sentConfig,
    deviceId: 'KOVN-VS-ABCD',
    configProtoBytes: 'config',
  });

export const mockDeviceInfoToSendConfig: DeviceInfoToSendConfig = Object.freeze({ deviceId: '', configProtoBytes: '' });
