/*
 * Declares the actions that drive a Bluetooth scan and bring back its finds. Start and rescan each
 * make visionListReducer hand over a command, whose listener then dispatches a report action with
 * the sensor as payload.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import { mockVisionDeviceFromBluetoothScan } from '#industrial/vision/vision_list_state.ts';
import type { VisionBluetoothScanResult } from '#industrial/vision/vision_types.ts';

export const industrialVisionStartBluetoothScan = makePayloadlessActionCreator(
  'INDUSTRIAL_VISION_START_BLUETOOTH_SCAN',
);
/** For the record: a scan ends by itself. */
export const industrialVisionStopBluetoothScan = makePayloadlessActionCreator('INDUSTRIAL_VISION_STOP_BLUETOOTH_SCAN');
/**
 * Leaves out starting Bluetooth and asking for the permission, so a start must have gone before.
 */
export const industrialVisionRescanBluetooth = makePayloadlessActionCreator('INDUSTRIAL_VISION_RESCAN_BLUETOOTH');

export const industrialVisionReportBluetoothScanningResult = makeSimpleActionCreator<VisionBluetoothScanResult>(
  'INDUSTRIAL_VISION_REPORT_BLUETOOTH_SCANNING_RESULT',
  { sensor: mockVisionDeviceFromBluetoothScan },
);
/**
 * Has the same payload and the same effect in the reducer as the report above.
 */
export const industrialVisionRescanBluetoothSuccess = makeSimpleActionCreator<VisionBluetoothScanResult>(
  'INDUSTRIAL_VISION_RESCAN_BLUETOOTH_SUCCESS',
  { sensor: mockVisionDeviceFromBluetoothScan },
);
