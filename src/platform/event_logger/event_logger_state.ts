import type { BackendPlace } from '#connection/hosts/service_hosts.ts';
import { deviceNow } from '#core/time/synced_clock.ts';

export interface LogEventRecord {
  readonly eventType: string;
  /** The JSON text of the action's payload. */
  readonly jsonParams: string;
  /** Synced time. */
  readonly happenedAtMs: number;
  /** By it the backend knows a record that is sent twice. Markers have none. */
  readonly uuid?: string;
  /** The region of the person who was signed in: no other one hears of him. */
  readonly place?: BackendPlace;
}

export function findPlace(records: readonly LogEventRecord[]): BackendPlace | undefined {
  return records.find(({ place }) => place)?.place;
}

export interface GlobalEventLoggerState {
  /** The types whose records are dropped. */
  readonly throttledTypes: readonly string[];
  /** By type, in the present window. */
  readonly throttleCounts: Readonly<Record<string, number>>;
  /** Device time. */
  readonly throttleWindowLastReset: number;
  /** Not yet uploaded, oldest first. */
  readonly logs: readonly LogEventRecord[];
  readonly heartbeatsSinceLastBatch: number;
  /** How many of the oldest records are on their way. */
  readonly sizeOfTriedBatch: number;
  readonly consecutiveUploadFailures: number;
  /** Device time, like the heartbeat that it is compared with. */
  readonly failedAtMs: number;
}

export const initialGlobalEventLoggerState: GlobalEventLoggerState = Object.freeze({
  throttledTypes: [],
  throttleCounts: {},
  throttleWindowLastReset: deviceNow(),
  logs: [],
  heartbeatsSinceLastBatch: 0,
  sizeOfTriedBatch: 0,
  consecutiveUploadFailures: 0,
  failedAtMs: 0,
});

export const mockGlobalEventLoggerState: GlobalEventLoggerState = {
  ...initialGlobalEventLoggerState,
  throttledTypes: ['THROTTLED_ACTION'],
  throttleCounts: { NEARLY_THROTTLED_ACTION: 9 },
};
