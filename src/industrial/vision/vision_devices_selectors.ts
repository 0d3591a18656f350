/*
 * Joins the organization's sensors, which come from a live query, with what the phone's radio has
 * found. The two sides share no id, so they are matched by the name that makeSensorName derives
 * from a serial. One selector marks each of the organization's sensors as seen or not, another
 * keeps the scan results that match none of them.
 */
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { selectGlobalToggles } from '#frame/toggles/toggles_selectors.ts';
import { makeSensorName } from '#industrial/vision/bluetooth_values.ts';
import { selectIndustrialVisionBluetoothScan } from '#industrial/vision/vision_list_selectors.ts';
import type { VisionBluetoothScanResult, VisionDeviceWithBluetooth } from '#industrial/vision/vision_types.ts';

/** The organization's sensors. Undefined until they are known. */
export const selectIndustrialVisionList = createSelector(
  'selectIndustrialVisionList',
  selectGlobalSubscriptionState,
  ({ VisionDevicesList }) => VisionDevicesList?.value.organization?.devices ?? undefined,
);

/**
 * Stays undefined, not empty, while the devices are unknown.
 */
export const selectIndustrialVisionListWithBluetooth = createSelector(
  'selectIndustrialVisionListWithBluetooth',
  selectIndustrialVisionList,
  selectIndustrialVisionBluetoothScan,
  (devices, scanResults) =>
    devices?.map((device): VisionDeviceWithBluetooth => {
      const sensorName = makeSensorName(device.serial);
      // The scan results outlast a single scan, so a sensor also counts as seen when only an
      // earlier scan found it.
      const seen = scanResults.find(({ name }) => name === sensorName);
      return { ...device, seenByBluetooth: seen !== undefined, bluetoothId: seen?.id ?? '' };
    }),
);

/** Sensors that were found nearby, and aren't the organization's. */
export const selectIndustrialVisionListWithBluetoothNotInCurrentOrg = createSelector(
  'selectIndustrialVisionListWithBluetoothNotInCurrentOrg',
  selectIndustrialVisionList,
  selectIndustrialVisionBluetoothScan,
  (devices, scanResults): readonly VisionBluetoothScanResult[] => {
    // While the devices are unknown nothing is returned, as every sensor nearby would otherwise
    // pass for a foreign one.
    if (!devices || scanResults.length === 0) return EMPTY_ARRAY;
    const ownNames = new Set(devices.map(({ serial }) => makeSensorName(serial)));
    return scanResults.filter(({ name = '' }) => !ownNames.has(name));
  },
);

export const selectIndustrialVisionIsShowingVisionSettings = createSelector(
  'selectIndustrialVisionIsShowingVisionSettings',
  selectGlobalToggles,
  ({ isShowingVisionSettings }) => isShowingVisionSettings ?? false,
);
