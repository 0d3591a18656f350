/*
 * Merges the sensors found by Bluetooth into one list that outlasts the single scan. A start or
 * rescan clears only the ids of the latest scan and hands the store a command as a side effect;
 * the finds come back as actions and are merged one at a time. Those ids decide whether a find
 * replaces an older entry of the same name or is added.
 */
import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { industrialVisionConnectBluetoothToDevice } from '#industrial/vision/device_connection_actions.ts';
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
    return withSilentSideEffect(withNewScan(state), industrialVisionStartBluetoothScanningCommand);
  }
  if (industrialVisionRescanBluetooth.guard(action)) {
    return withSilentSideEffect(withNewScan(state), industrialVisionRescanBluetoothCommand);
  }
  // Runs no command: connecting only clears the ids, so a later find may replace an entry of the
  // same name.
  if (industrialVisionConnectBluetoothToDevice.guard(action)) return withNewScan(state);
  if (industrialVisionReportBluetoothScanningResult.guard(action)) return withFound(state, action.payload);
  if (industrialVisionRescanBluetoothSuccess.guard(action)) return withFound(state, action.payload);
  return state;
};

function withNewScan(state: VisionListState): VisionListState {
  return state.idsInLatestScan?.length ? { ...state, idsInLatestScan: [] } : state;
}

function withFound(state: VisionListState, found: VisionBluetoothScanResult): VisionListState {
  const { bluetoothScanResults, idsInLatestScan = [] } = state;
  // A find reported twice in one scan, by either action, keeps the same state object.
  if (!found.name || idsInLatestScan.includes(found.id)) return state;
  const seen = { ...state, idsInLatestScan: [...idsInLatestScan, found.id] };
  // A known id only joins the latest scan; its stored entry stays as first found.
  if (bluetoothScanResults.some(({ id }) => id === found.id)) return seen;
  // Sensors change their addresses. If the same scan has found another one under that name, it is another sensor.
  const former = bluetoothScanResults.find(({ id, name }) => name === found.name && !idsInLatestScan.includes(id));
  // Say id 1 named N is stored and a new scan finds id 2 named N: 2 takes the place of 1. If id 3
  // named N follows in that scan, 2 is already among the latest ids, so 3 is appended.
  const results = former
    ? bluetoothScanResults.map((result) => (result === former ? found : result))
    : [...bluetoothScanResults, found];
  return { ...seen, bluetoothScanResults: results };
}
