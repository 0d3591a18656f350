import type { VisionBluetoothScanResult } from '#industrial/vision/vision_types.ts';

export interface VisionListState {
  /** In the order in which they were first found; each peripheral stands in it once. */
  readonly bluetoothScanResults: readonly VisionBluetoothScanResult[];
  /** The radio's ids of those that the latest scan has found. */
  readonly idsInLatestScan?: readonly string[];
}

export const initialVisionListState: VisionListState = Object.freeze({ bluetoothScanResults: [] });

export const mockVisionDeviceFromBluetoothScan: VisionBluetoothScanResult = {
  id: 'A1:B2:C3:D4:E5:F6',
  name: 'KOVN-VS-ABCD',
  rssi: -60,
};

export const mockVisionListState: VisionListState = Object.freeze({
  bluetoothScanResults: [mockVisionDeviceFromBluetoothScan],
});
