import type { DeviceSocket } from '#device/network/sockets.ts';
import type { VgEvent, VgGpsEvent } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import {
  ConnectionStatus,
  VgSource,
  VgWifiWebSocketConnectionState,
} from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import type { VehicleMotionStatusChangedEvent } from '#eld_recording/auto_duty_types.ts';
import type { Odometer } from '#eld_recording/odometer.ts';
import type { LastKnownMotion } from '#eld_recording/vehicle_motion.ts';

/** The link to the vehicle gateway. It holds a live socket: only what is known of the vehicles' motion is persisted. */
export interface DriverVgDirectConnectionState extends GatewayClock, VehicleWay {
  readonly desiredSource: VgSource;
  readonly wifiWebSocketConnection: WifiWebSocketConnection;
  readonly usbConnection: { readonly state: ConnectionStatus };
  readonly gatewayId?: number | undefined;
  /** The id of the vehicle that the gateway is installed in. */
  readonly deviceId?: number | undefined;
  readonly latestVgEvent?: VgEvent | undefined;
  /** In the gateway's time. */
  readonly latestVgResponseMs?: number | undefined;
  /** The backend's time minus the device's. From before a restart only together with a gateway's clock that was wrong. */
  readonly backendTimeOffsetMs?: number | undefined;
  readonly isBackendTimeOld?: true | undefined;
  /** How far the gateway's clock is ahead of the backend's, where that is more than the links' delay can explain. */
  readonly gatewayErrorMs?: number | undefined;
  /** That of the last gateway whose clock was wrong. The phone may hear a neighbour's, which is right, before it hears that one again. */
  readonly wrongVgTimeOffsetMs?: number | undefined;
  /** By how much somebody seems to have set the device's clock forward since the backend was last heard. */
  readonly unseenJumpMs?: number | undefined;
  /** As it was at the link's last pong: what has come since is dated by a clock that may have been set meanwhile. */
  readonly wayAtPong?: VehicleWay | undefined;
  /** The phone may lie on a neighbour's hotspot for a minute. The last one heard stands last. */
  readonly otherWays: readonly WayOfVehicle[];
}

/** What is known of one vehicle's way. Samples of two vehicles are never read as one. */
export interface VehicleWay {
  readonly motionStatusChanges: readonly VehicleMotionStatusChangedEvent[];
  readonly locationEvents: readonly VgGpsEvent[];
  readonly lastKnownMotion: LastKnownMotion;
  readonly odometer: Odometer;
}

export interface WayOfVehicle extends VehicleWay {
  readonly vehicleId: number;
}

export const unknownWay: VehicleWay = {
  motionStatusChanges: [],
  locationEvents: [],
  lastKnownMotion: {},
  odometer: [],
};

/** As last measured: what the synced clock takes over. */
export interface GatewayClock {
  readonly vgTimeSyncedAtLocalMs?: number | undefined;
  readonly vgTimeOffsetMs?: number | undefined;
  readonly vgTimeMs?: number | undefined;
}

export type ComparedClocks = Pick<
  DriverVgDirectConnectionState,
  'vgTimeOffsetMs' | 'backendTimeOffsetMs' | 'wrongVgTimeOffsetMs'
>;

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
  ...unknownWay,
  otherWays: [],
};

export const mockDriverVgDirectConnectionState = initialDriverVgDirectConnectionState;
