import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import {
  industrialVisionReportBluetoothScanningResult,
  industrialVisionRescanBluetooth,
  industrialVisionRescanBluetoothSuccess,
  industrialVisionStartBluetoothScan,
} from '#industrial/vision/vision_list_actions.ts';
import {
  industrialVisionRescanBluetoothCommand,
  industrialVisionStartBluetoothScanningCommand,
} from '#industrial/vision/vision_list_commands.ts';
import type { VisionListState } from '#industrial/vision/vision_list_state.ts';
import type { VisionBluetoothScanResult } from '#industrial/vision/vision_types.ts';

/** Keeps what was found for the app's run, also over a sign-out: the sensors are still there for the next user. */
export const visionListReducer: Reducer<VisionListState> = (state, action) => {
  if (industrialVisionStartBluetoothScan.guard(action)) {
    return withSilentSideEffect(state, industrialVisionStartBluetoothScanningCommand);
  }
  if (industrialVisionRescanBluetooth.guard(action)) {
    return withSilentSideEffect(state, industrialVisionRescanBluetoothCommand);
  }
  if (industrialVisionReportBluetoothScanningResult.guard(action)) return withFound(state, action.payload);
  if (industrialVisionRescanBluetoothSuccess.guard(action)) return withFound(state, action.payload);
  return state;
};

function withFound(state: VisionListState, found: VisionBluetoothScanResult): VisionListState {
  const isKnown = state.bluetoothScanResults.some(({ id }) => id === found.id);
  if (isKnown || !found.name) return state;
  return { ...state, bluetoothScanResults: [...state.bluetoothScanResults, found] };
}
