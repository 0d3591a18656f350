import type { Peripheral } from '#device/network/bluetooth.ts';
import type { ResultOf } from '#documents/operations.ts';

/** A peripheral as the phone's radio has found it. */
export type VisionBluetoothScanResult = Peripheral;

/** What is written to which sensor. */
export interface DeviceInfoToSendConfig {
  /** The radio's id of the sensor; empty when there is none. */
  readonly deviceId: string;
  /** The sensor's network settings in Base64, as the backend gives them. They open the plant's network: never log them. */
  readonly configProtoBytes: string;
}

type Organization = NonNullable<ResultOf<'VisionDevicesList'>['organization']>;

/** A sensor of the organization. */
export type VisionDeviceRecord = NonNullable<Organization['devices']>[number];

export interface VisionDeviceWithBluetooth extends VisionDeviceRecord {
  readonly seenByBluetooth: boolean;
  /** The radio's id of the sensor; empty while it has not been seen. */
  readonly bluetoothId: string;
}
