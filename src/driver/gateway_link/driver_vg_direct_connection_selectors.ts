/*
 * Reads the gateway link for the rest of the program and derives what the state doesn't hold
 * outright: one connection status for the source in use, and times corrected for a wrong gateway
 * clock. The selectors build on each other, from the whole link down to single fields. Plain clock
 * fields are in the gateway's own time; those with "True" in the name have its measured error
 * taken out. The pure functions for this are exported too, so that code holding only the state
 * applies the same rule.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import type {
  ComparedClocks,
  DriverVgDirectConnectionState,
} from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import type { VgLinkSnapshot } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import {
  ConnectionStatus,
  VgSource,
  VgWifiWebSocketConnectionState,
} from '#driver/gateway_link/driver_vg_direct_connection_types.ts';

export const selectDriverVgDirectConnection = createSelector(
  'selectDriverVgDirectConnection',
  selectState,
  (state) => state.driverVgDirectConnection,
);

/**
 * In device time, so it has to move along when the phone's clock jumps, as `moveClocks` does.
 */
export const selectDriverVgDirectConnectionVgTimeSyncedAtLocalMs = createSelector(
  'selectDriverVgDirectConnectionVgTimeSyncedAtLocalMs',
  selectDriverVgDirectConnection,
  (link) => link.vgTimeSyncedAtLocalMs,
);

/**
 * Gateway time minus device time, uncorrected: 125000 means that the gateway reads 125 seconds
 * more than the phone. To date entries take `selectDriverTrueVgTimeOffsetMs`.
 */
export const selectDriverVgDirectConnectionVgTimeOffsetMs = createSelector(
  'selectDriverVgDirectConnectionVgTimeOffsetMs',
  selectDriverVgDirectConnection,
  (link) => link.vgTimeOffsetMs,
);

export const selectDriverVgDirectConnectionVgTimeMs = createSelector(
  'selectDriverVgDirectConnectionVgTimeMs',
  selectDriverVgDirectConnection,
  (link) => link.vgTimeMs,
);

/**
 * None at the start and again after sign-out, until a source is chosen.
 */
export const selectDriverVgDirectConnectionSource = createSelector(
  'selectDriverVgDirectConnectionSource',
  selectDriverVgDirectConnection,
  (link) => link.desiredSource,
);

/**
 * Tells which source is chosen, not that the cable is connected.
 */
export const selectDriverVgDirectConnectionIsUsb = createSelector(
  'selectDriverVgDirectConnectionIsUsb',
  selectDriverVgDirectConnectionSource,
  (source) => source === VgSource.USB,
);

export const selectDriverVgWifiWebSocketConnection = createSelector(
  'selectDriverVgWifiWebSocketConnection',
  selectDriverVgDirectConnection,
  (link) => link.wifiWebSocketConnection,
);

export const selectDriverVgWifiWebSocketConnectionState = createSelector(
  'selectDriverVgWifiWebSocketConnectionState',
  selectDriverVgWifiWebSocketConnection,
  (wifi) => wifi.state,
);

export const selectDriverVgUsbConnection = createSelector(
  'selectDriverVgUsbConnection',
  selectDriverVgDirectConnection,
  (link) => link.usbConnection,
);

export const selectDriverVgUsbConnectionState = createSelector(
  'selectDriverVgUsbConnectionState',
  selectDriverVgUsbConnection,
  (usb) => usb.state,
);

/** Of the source that is in use, whatever the other one does. */
export const selectDriverVgDirectConnectionStatus = createSelector(
  'selectDriverVgDirectConnectionStatus',
  selectDriverVgDirectConnectionSource,
  selectDriverVgWifiWebSocketConnectionState,
  selectDriverVgUsbConnectionState,
  (source, wifiState, usbState): ConnectionStatus => {
    // The cable's state is already a connection status, while the socket's has to be translated.
    if (source === VgSource.USB) return usbState;
    // Connecting, closing and waiting to reconnect all count as disconnected, and so does an open
    // socket while no source is chosen.
    const isOpen = source === VgSource.WIFI && wifiState === VgWifiWebSocketConnectionState.OPEN;
    return isOpen ? ConnectionStatus.CONNECTED : ConnectionStatus.DISCONNECTED;
  },
);

/**
 * Both raw states stand beside the derived status and may differ from it: with USB chosen and
 * unplugged, wifi can be open while the status is disconnected.
 */
export const selectDriverVgDirectConnectionSnapshot = createSelector(
  'selectDriverVgDirectConnectionSnapshot',
  selectDriverVgDirectConnectionSource,
  selectDriverVgWifiWebSocketConnectionState,
  selectDriverVgUsbConnectionState,
  selectDriverVgDirectConnectionStatus,
  (desiredSource, wifiStatus, usbStatus, status): VgLinkSnapshot => ({ desiredSource, wifiStatus, usbStatus, status }),
);

export const selectDriverVgDirectConnectionDeviceId = createSelector(
  'selectDriverVgDirectConnectionDeviceId',
  selectDriverVgDirectConnection,
  (link) => link.deviceId,
);

/**
 * Belongs to the vehicle linked now: `withVehicleLinked` swaps the list when another one speaks.
 */
export const selectDriverVgDirectConnectionMotionStatusChanges = createSelector(
  'selectDriverVgDirectConnectionMotionStatusChanges',
  selectDriverVgDirectConnection,
  (link) => link.motionStatusChanges,
);

/**
 * Lags behind the newest samples. With the last place kept at 12:00:00, one from 12:00:40 waits
 * among the recent events, and one from 12:01:05 brings the waiting plausible ones in with it.
 */
export const selectDriverVgDirectConnectionLocationEvents = createSelector(
  'selectDriverVgDirectConnectionLocationEvents',
  selectDriverVgDirectConnection,
  (link) => link.locationEvents,
);

export const selectDriverVgDirectConnectionLatestVgEvent = createSelector(
  'selectDriverVgDirectConnectionLatestVgEvent',
  selectDriverVgDirectConnection,
  (link) => link.latestVgEvent,
);

export const selectDriverVgDirectConnectionLatestVgResponseMs = createSelector(
  'selectDriverVgDirectConnectionLatestVgResponseMs',
  selectDriverVgDirectConnection,
  (link) => link.latestVgResponseMs,
);

/** Positive: it is ahead. */
export function findGatewayErrorMs({ gatewayErrorMs = 0 }: DriverVgDirectConnectionState): number {
  // Zero stands both for clocks that agree and for an error not measured yet.
  return gatewayErrorMs;
}

/** What the driver's entries are dated by: the backend's time, where the gateway's clock is wrong. */
export function findTrueOffsetMs(link: DriverVgDirectConnectionState): number | undefined {
  // With a gateway offset of 125000 and a backend offset of 5000 the error is 120000, and 5000 is
  // returned. Without an error the gateway's offset is kept, even if the two differ by a few
  // seconds.
  return findGatewayErrorMs(link) === 0 ? link.vgTimeOffsetMs : link.backendTimeOffsetMs;
}

export const selectDriverTrueVgTimeOffsetMs = createSelector(
  'selectDriverTrueVgTimeOffsetMs',
  selectDriverVgDirectConnection,
  findTrueOffsetMs,
);

/**
 * Stays undefined until the gateway has answered. An answer at 1000000 by a clock 120000 ahead
 * becomes 880000; a clock that is behind has a negative error, which moves the time later.
 */
export const selectDriverTrueVgResponseMs = createSelector(
  'selectDriverTrueVgResponseMs',
  selectDriverVgDirectConnection,
  (link) => link.latestVgResponseMs && link.latestVgResponseMs - findGatewayErrorMs(link),
);

/** After a restart without the cloud nothing else tells that the gateway's clock is wrong. Empty where it wasn't. */
export const selectDriverPersistableWrongGatewayClock = createSelector(
  'selectDriverPersistableWrongGatewayClock',
  selectDriverVgDirectConnection,
  ({ vgTimeOffsetMs, backendTimeOffsetMs, gatewayErrorMs }): ComparedClocks =>
    gatewayErrorMs !== undefined && vgTimeOffsetMs !== undefined && backendTimeOffsetMs !== undefined
      ? { vgTimeOffsetMs: roundSeconds(vgTimeOffsetMs), backendTimeOffsetMs: roundSeconds(backendTimeOffsetMs) }
      : {},
  { outputsAreEqual: deepEquals },
);

export function roundSeconds(ms: number): number {
  // Halves go up, also below zero: 1500 gives 2000, but -1500 gives -1000. Dropping the fraction
  // keeps small wobbles between measurements from changing most stored values.
  return Math.round(ms / MILLISECONDS_IN_SECOND) * MILLISECONDS_IN_SECOND;
}
