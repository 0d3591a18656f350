/** The gateway's fixed address on its own hotspot. */
export const webSocketUrl = 'ws://192.168.42.1:2019/eld_vehicle_data';

/** From the creation of a socket to its opening. */
export const connectTimeoutMs = 5000;
/** From a ping to its pong. */
export const pongWaitTimeoutMs = 3000;
/** From a pong to the next ping. */
export const nextPingWaitTimeoutMs = 3000;
export const closingTimeoutMs = 3000;
export const reconnectIntervalMs = 10_000;

export const MAX_MOTION_STATUS_CHANGES = 1000;
/** A yard is full of hotspots, and a driver has few trucks a day. */
export const MAX_OTHER_WAYS = 8;

export const WIRE_UNITS_PER_DEGREE = 1e9;

export const vgDirectConnectionIconTestIdPrefix = 'vg-direct-connection-icon-';
