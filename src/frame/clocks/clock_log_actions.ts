/*
 * Defines the actions of the synced clock's log: one brings a reading to be kept, the others
 * report what differs between two kept readings.
 */
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { SyncedClockReading } from '#core/time/synced_clock_rules.ts';

/**
 * Both readings go along whole, so that a receiver can compare source and offset itself.
 */
interface ClockChange {
  readonly oldClock: SyncedClockReading;
  readonly newClock: SyncedClockReading;
}

export const driverLogAboutSyncedClock = makeSimpleActionCreator<SyncedClockReading>('DRIVER_LOG_ABOUT_SYNCED_CLOCK');

export const driverLogSyncedClockSourceChanged = makeSimpleActionCreator<ClockChange>(
  'DRIVER_LOG_SYNCED_CLOCK_SOURCE_CHANGED',
);

/** Sent for every jump, whether or not the source changed. */
export const driverLogSyncedClockSourceChangedAndJumpedTooMuch = makeSimpleActionCreator<ClockChange>(
  'DRIVER_LOG_SYNCED_CLOCK_SOURCE_CHANGED_AND_JUMPED_TOO_MUCH',
);
