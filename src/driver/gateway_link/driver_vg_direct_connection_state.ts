import type { DeviceSocket } from '#device/network/sockets.ts';
import type { VgEvent, VgGpsEvent } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import {
  ConnectionStatus,
  VgSource,
  VgWifiWebSocketConnectionState,
} from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import type { VehicleMotionStatusChangedEvent } from '#eld_recording/auto_duty_types.ts';

/** The link to the vehicle gateway. It holds a live socket and is never persisted. */
export interface DriverVgDirectConnectionState extends GatewayClock {
  readonly desiredSource: VgSource;
  readonly wifiWebSocketConnection: WifiWebSocketConnection;
  readonly usbConnection: { readonly state: ConnectionStatus };
  readonly gatewayId?: number | undefined;
  /** The id of the vehicle that the gateway is installed in. */
  readonly deviceId?: number | undefined;
  readonly latestVgEvent?: VgEvent | undefined;
  /** In the gateway's time. */
  readonly latestVgResponseMs?: number | undefined;
  readonly motionStatusChanges: readonly VehicleMotionStatusChangedEvent[];
  readonly locationEvents: readonly VgGpsEvent[];
}

/** As last measured: what the synced clock takes over. */
export interface GatewayClock {
  readonly vgTimeSyncedAtLocalMs?: number | undefined;
  readonly vgTimeOffsetMs?: number | undefined;
  readonly vgTimeMs?: number | undefined;
}

/** Only the timers of its current state are set, in device time. */
export interface WifiWebSocketConnection {
  readonly state: VgWifiWebSocketConnectionState;
  readonly socket?: DeviceSocket | undefined;
  readonly connectTimeoutAtMs?: number | undefined;
  readonly lastPingSentAtMs?: number | undefined;
  readonly pongTimeoutAtMs?: number | undefined;
  readonly sendNextPingAtMs?: number | undefined;
  readonly closingTimeoutAtMs?: number | undefined;
  readonly reconnectAtMs?: number | undefined;
}

export const initialDriverVgDirectConnectionState: DriverVgDirectConnectionState = {
  desiredSource: VgSource.NONE,
  wifiWebSocketConnection: { state: VgWifiWebSocketConnectionState.CLOSED },
  usbConnection: { state: ConnectionStatus.DISCONNECTED },
  motionStatusChanges: [],
  locationEvents: [],
};

export const mockDriverVgDirectConnectionState = initialDriverVgDirectConnectionState;
