/** The road by which the gateway in the cab is reached. */
export const VgSource = { NONE: 'none', WIFI: 'wifi', USB: 'usb' } as const;
export type VgSource = (typeof VgSource)[keyof typeof VgSource];

export const ConnectionStatus = { DISCONNECTED: 'DISCONNECTED', CONNECTED: 'CONNECTED' } as const;
export type ConnectionStatus = (typeof ConnectionStatus)[keyof typeof ConnectionStatus];

export const VgWifiWebSocketConnectionState = {
  CONNECTING: 'CONNECTING',
  OPEN: 'OPEN',
  CLOSING: 'CLOSING',
  CLOSED_WAITING_FOR_RECONNECT: 'CLOSED_WAITING_FOR_RECONNECT',
  CLOSED: 'CLOSED',
} as const;
export type VgWifiWebSocketConnectionState =
  (typeof VgWifiWebSocketConnectionState)[keyof typeof VgWifiWebSocketConnectionState];

export const VgMessageType = { EVENTS: 'events', PONG: 'pong', DATAREQ: 'datareq' } as const;

export const VgEventType = { GPS: 'gps' } as const;

/** As the gateway sends it. Types other than "gps" are carried along unread. */
export interface VgEvent {
  readonly Type: string;
  readonly Data: {
    readonly HappenedAtMs: number;
    readonly PwsReceivedAtUtcMs?: number;
    readonly GpsSpeedMilliknots?: number;
    /** In billionths of a degree, like the longitude: `vgEventCoordinates` converts. */
    readonly GpsLatitude?: number;
    readonly GpsLongitude?: number;
    readonly HasEcu?: boolean;
    readonly EcuSpeedMilliknots?: number;
  };
}

export interface VgGpsEvent extends VgEvent {
  readonly Type: typeof VgEventType.GPS;
  readonly Data: VgEvent['Data'] & {
    readonly GpsSpeedMilliknots: number;
    readonly GpsLatitude: number;
    readonly GpsLongitude: number;
  };
}

/** What one events message says. */
export interface VgEventBatch {
  readonly gatewayId: number;
  /** The id of the vehicle that the gateway is installed in. */
  readonly deviceId: number;
  /** Oldest first. */
  readonly events: readonly VgEvent[];
}

export interface VgDataRequest {
  readonly Type: typeof VgMessageType.DATAREQ;
  readonly SigninStatus: { readonly IsSignedIn: boolean };
}

/** Samples that the gateway took and the phone never got. */
export interface VgDataGap {
  readonly deviceId: number;
  readonly gapFromMs: number;
  readonly gapToMs: number;
}

export interface VgLinkSnapshot {
  readonly desiredSource: VgSource;
  readonly wifiStatus: VgWifiWebSocketConnectionState;
  readonly usbStatus: ConnectionStatus;
  readonly status: ConnectionStatus;
}

export type VgIconName = 'wifi' | 'usb';
