import type { TimeRange } from '#core/time/time_ranges.ts';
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
  /** The backend's time minus the device's, as last heard. From before a restart only where the gateway was wrong then. */
  readonly backendTimeOffsetMs?: number | undefined;
  /** How far the gateway's clock is ahead of the backend's, where that is more than the links' delay can explain. */
  readonly gatewayErrorMs?: number | undefined;
  /** The last event that came over the cable, in the gateway's time, and when it came. */
  readonly lastOverCable?: { readonly eventMs: number; readonly deviceMs: number } | undefined;
  /** How long the gateway has been answering without telling anything of its vehicle. In true time. */
  readonly silence?: TimeRange | undefined;
  /** The phone may lie on a neighbour's hotspot for a minute. The last one heard stands last. */
  readonly otherWays: readonly WayOfVehicle[];
}

/** What is known of one vehicle's way. Samples of two vehicles are never read as one. */
export interface VehicleWay {
  readonly motionStatusChanges: readonly VehicleMotionStatusChangedEvent[];
  /** Since the last of the kept places, which are joined once a minute. */
  readonly recentEvents: readonly VgGpsEvent[];
  readonly locationEvents: readonly VgGpsEvent[];
  readonly lastKnownMotion: LastKnownMotion;
  readonly odometer: Odometer;
}

export interface WayOfVehicle extends VehicleWay {
  readonly vehicleId: number;
}

export const unknownWay: VehicleWay = {
  motionStatusChanges: [],
  recentEvents: [],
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

export type ComparedClocks = Pick<DriverVgDirectConnectionState, 'vgTimeOffsetMs' | 'backendTimeOffsetMs'>;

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
