import { deviceNow } from '#core/time/synced_clock.ts';

/** Device time of the last heartbeat. */
export type HeartbeatState = number;

export const initialHeartbeatState: HeartbeatState = deviceNow();

export const mockHeartbeatState: HeartbeatState = 1_000_000;
