/*
 * Reads the found sensors from the `visionList` slice, in stored order.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectIndustrialVisionBluetoothScan = createSelector(
  'selectIndustrialVisionBluetoothScan',
  selectState,
  ({ visionList }) => visionList.bluetoothScanResults,
);
