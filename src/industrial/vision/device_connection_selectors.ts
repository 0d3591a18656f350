/*
 * Gives out the exchange with a sensor field by field, through one shared selector, so that a row
 * can follow the status and the id, both of which are empty strings while no exchange is held.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';

const selectConnection = createSelector(
  'selectIndustrialVisionDeviceBluetoothConnection',
  selectState,
  ({ industrialVisionDeviceBluetoothConnection }) => industrialVisionDeviceBluetoothConnection,
);

export const selectIndustrialVisionStatusToConnectWithBluetooth = createSelector(
  'selectIndustrialVisionStatusToConnectWithBluetooth',
  selectConnection,
  ({ currentState }) => currentState,
);
export const selectIndustrialVisionDeviceIdToConnectWithBluetooth = createSelector(
  'selectIndustrialVisionDeviceIdToConnectWithBluetooth',
  selectConnection,
  ({ deviceId }) => deviceId,
);
export const selectIndustrialVisionDeviceConfigToConnectWithBluetooth = createSelector(
  'selectIndustrialVisionDeviceConfigToConnectWithBluetooth',
  selectConnection,
  ({ configProtoBytes }) => configProtoBytes,
);
