/*
 * Describes the clock logger's slice, with an empty state to start from and a filled one for
 * mocks.
 */
import type { SyncedClockReading } from '#core/time/synced_clock_rules.ts';

/** The last two readings of the synced clock that went into the log. */
export interface DriverSyncedClockLoggerState {
  /**
   * Device time of the last log; while absent, the next heartbeat logs at once.
   */
  readonly lastLoggedAtLocalMs?: number | undefined;
  readonly prevLoggedClock?: SyncedClockReading | undefined;
  readonly lastLoggedClock?: SyncedClockReading | undefined;
}

export const initialDriverSyncedClockLoggerState: DriverSyncedClockLoggerState = {};

/**
 * Synced and local time are equal, which makes the offset 0.
 */
const mockReading: SyncedClockReading = {
  source: 'local',
  syncedNowMs: 1_577_865_600_000,
  localNowMs: 1_577_865_600_000,
  ageOfSyncedClockMs: 0,
  sourceNowMs: 1_577_865_600_000,
};

export const mockDriverSyncedClockLoggerState: DriverSyncedClockLoggerState = {
  lastLoggedAtLocalMs: mockReading.localNowMs,
  prevLoggedClock: mockReading,
  lastLoggedClock: mockReading,
};
