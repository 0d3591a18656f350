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

export const VgEventType = { GPS: 'gps' } as const;

/** As the gateway sends it. Types other than "gps" are carried along unread. */
export interface VgEvent {
  readonly Type: string;
  readonly Data: {
    readonly HappenedAtMs: number;
    readonly PwsReceivedAtUtcMs?: number;
    readonly GpsSpeedMilliknots?: number;
    readonly GpsLatitude?: number;
    readonly GpsLongitude?: number;
    readonly HasEcu?: boolean;
    readonly EcuSpeedMilliknots?: number;
  };
}

export interface VehicleMotionStatusChangedEvent {
  readonly InMotion: boolean;
  readonly ChangedAtMs: number;
  readonly Location: { readonly City: string; readonly State: string; readonly Lat: number; readonly Lng: number };
}
