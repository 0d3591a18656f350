import { createSelector, selectState } from '#core/selectors.ts';

export const selectIndustrialVisionBluetoothScan = createSelector(
  'selectIndustrialVisionBluetoothScan',
  selectState,
  ({ visionList }) => visionList.bluetoothScanResults,
);
