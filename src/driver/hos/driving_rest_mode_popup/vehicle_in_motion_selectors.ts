import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import {
  selectDriverVgDirectConnectionIsUsb,
  selectDriverVgDirectConnectionLatestVgEvent,
} from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';

/** An older word of the gateway says nothing about the present. */
const MAX_EVENT_AGE_MS = 30 * MILLISECONDS_IN_SECOND;

export const selectDriverDrivingRestModePopupVehicleIsInMotion = createSelector(
  'selectDriverDrivingRestModePopupVehicleIsInMotion',
  selectDriverVgDirectConnectionLatestVgEvent,
  selectGlobalNowMsWithSecondsPrecision,
  (event, nowMs) => {
    if (!event || nowMs - event.Data.HappenedAtMs > MAX_EVENT_AGE_MS) return false;
    const { HasEcu, EcuSpeedMilliknots, GpsSpeedMilliknots } = event.Data;
    return ((HasEcu ? EcuSpeedMilliknots : GpsSpeedMilliknots) ?? 0) > 0;
  },
);

/** Only a cable shows that the phone is the vehicle's own: over Wi-Fi it may be a passenger's. */
export const selectDriverShouldDisableSignin = createSelector(
  'selectDriverShouldDisableSignin',
  selectDriverDrivingRestModePopupVehicleIsInMotion,
  selectDriverVgDirectConnectionIsUsb,
  (isInMotion, isUsb) => isInMotion && isUsb,
);
