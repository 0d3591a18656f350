import { createSelector } from '#core/store/selectors.ts';
import {
  selectDriverVgDirectConnectionDeviceId,
  selectDriverVgDirectConnectionSource,
  selectDriverVgDirectConnectionStatus,
} from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import type { VgIconName } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { ConnectionStatus, VgSource } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';

/** Null until a linked gateway has said which vehicle it is in. */
export const selectDriverVgDirectConnectionMaterialIconName = createSelector(
  'selectDriverVgDirectConnectionMaterialIconName',
  selectDriverVgDirectConnectionDeviceId,
  selectDriverVgDirectConnectionSource,
  selectDriverVgDirectConnectionStatus,
  (deviceId, source, status): VgIconName | null =>
    deviceId && status === ConnectionStatus.CONNECTED && source !== VgSource.NONE ? source : null,
);

export const selectDriverVgDirectConnectionMaterialIconNameForCurrentVehicle = createSelector(
  'selectDriverVgDirectConnectionMaterialIconNameForCurrentVehicle',
  selectDriverCurrentVehicleId,
  selectDriverVgDirectConnectionDeviceId,
  selectDriverVgDirectConnectionMaterialIconName,
  (vehicleId, deviceId, iconName) => (deviceId === vehicleId ? iconName : null),
);
