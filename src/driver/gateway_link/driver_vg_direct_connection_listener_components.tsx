import { createSelector } from '#core/store/selectors.ts';
import {
  driverVgDirectConnectionLogStateChange,
  driverVgDirectConnectionSendMessageSigninStatus,
} from '#driver/gateway_link/driver_vg_direct_connection_actions.ts';
import { selectDriverVgDirectConnectionSnapshot } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import type { VgLinkSnapshot } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { VgWifiWebSocketConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { UNASSIGNED_VEHICLE_ID } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverHasCanadaEld } from '#frame/feature_flags/driver_features_selectors.ts';
import { useStore, useStoreChanges } from '#frame/store_binding.tsx';

/** Logs what changes about the link, but not each step of the attempts that fail all day on a depot's Wi-Fi. */
export function DriverVgDirectConnectionStateChangeListenerComponent(): null {
  const { dispatch } = useStore();
  useStoreChanges(selectDriverVgDirectConnectionSnapshot, (newState, oldState) => {
    const isWorthLogging =
      newState.desiredSource !== oldState.desiredSource ||
      newState.usbStatus !== oldState.usbStatus ||
      newState.status !== oldState.status ||
      isWifiOpen(newState) !== isWifiOpen(oldState);
    if (isWorthLogging) dispatch(driverVgDirectConnectionLogStateChange({ oldState, newState }));
  });
  return null;
}

function isWifiOpen({ wifiStatus }: VgLinkSnapshot): boolean {
  return wifiStatus === VgWifiWebSocketConnectionState.OPEN;
}

const selectLinkAndVehicle = createSelector(
  'selectDriverVgDirectConnectionAndCurrentVehicle',
  selectDriverVgDirectConnectionSnapshot,
  selectDriverCurrentVehicleId,
  (link, vehicleId) => ({ link, vehicleId }),
);

/** Under the Canadian rules the gateway is told whether a driver is signed in: when it links up, and when that changes. */
export function DriverVgDirectConnectionAndCurrentVehicleChangeListenerComponent(): null {
  const { dispatch, getState } = useStore();
  useStoreChanges(selectLinkAndVehicle, ({ vehicleId }) => {
    if (!selectDriverHasCanadaEld(getState())) return;
    dispatch(driverVgDirectConnectionSendMessageSigninStatus(vehicleId !== UNASSIGNED_VEHICLE_ID));
  });
  return null;
}
