import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';

/** Which clock the synced time follows, decided from plain values: `now()` and the store's selectors share it. */

export const MAX_AGE_MS_OF_SYNCED_CLOCK = 2 * MILLISECONDS_IN_DAY;
export const VG_SYNCED_CLOCK_FRESHNESS_THRESHOLD_MS = 10 * MILLISECONDS_IN_MINUTE;

export interface SyncedClockReading {
  readonly source: 'local' | 'vg-wifi' | 'backend';
  readonly syncedNowMs: number;
  readonly localNowMs: number;
  /** Negative when the device clock went back since the sync. */
  readonly ageOfSyncedClockMs: number;
  /** The source's own time at its sync, not advanced. */
  readonly sourceNowMs: number;
}

type Maybe = number | null | undefined;

export function shouldUseSyncedClock(localMs: number, syncedAtLocalMs: number): boolean {
  return Math.abs(localMs - syncedAtLocalMs) <= MAX_AGE_MS_OF_SYNCED_CLOCK;
}

export function vgSyncedClockWasSyncedRecently(reading: SyncedClockReading): boolean {
  return reading.ageOfSyncedClockMs < VG_SYNCED_CLOCK_FRESHNESS_THRESHOLD_MS;
}

export function chooseClock(
  localMs: number,
  useSyncedClock: boolean,
  backendSyncedAtLocalMs: Maybe,
  backendTimeOffsetMs: Maybe,
  backendMs: Maybe,
  vgTimeSyncedAtLocalMs: Maybe,
  vgTimeOffsetMs: Maybe,
  vgTimeMs: Maybe,
): SyncedClockReading {
  const local: SyncedClockReading = {
    source: 'local',
    syncedNowMs: localMs,
    localNowMs: localMs,
    ageOfSyncedClockMs: 0,
    sourceNowMs: localMs,
  };
  if (!useSyncedClock) return local;
  const gateway = readSource('vg-wifi', localMs, vgTimeSyncedAtLocalMs, vgTimeOffsetMs, vgTimeMs);
  const backend = readSource('backend', localMs, backendSyncedAtLocalMs, backendTimeOffsetMs, backendMs);
  if (!gateway || !backend) return gateway ?? backend ?? local;
  const gatewayWins =
    vgSyncedClockWasSyncedRecently(gateway) || gateway.ageOfSyncedClockMs < backend.ageOfSyncedClockMs;
  return gatewayWins ? gateway : backend;
}

function readSource(
  source: 'vg-wifi' | 'backend',
  localMs: number,
  syncedAtLocalMs: Maybe,
  offsetMs: Maybe,
  sourceMs: Maybe,
): SyncedClockReading | undefined {
  // 0 is a value here, so only null and undefined count as absent.
  if (syncedAtLocalMs == null || offsetMs == null || sourceMs == null) return undefined;
  if (!shouldUseSyncedClock(localMs, syncedAtLocalMs)) return undefined;
  return {
    source,
    // An offset is measured from the middle between two instants; logs are stamped in whole milliseconds.
    syncedNowMs: Math.round(localMs + offsetMs),
    localNowMs: localMs,
    ageOfSyncedClockMs: localMs - syncedAtLocalMs,
    sourceNowMs: sourceMs,
  };
}

const LONGEST_WITHOUT_BACKEND_MS = 30 * MILLISECONDS_IN_DAY;

/**
 * The time in an app that follows the backend's clock alone. A tablet that was a day behind on Friday is so on Monday,
 * whether or not the backend could be asked meanwhile. One that was years behind, as after an empty battery, and isn't
 * any more has been put right: then its own clock counts.
 */
export function followBackendClock(localMs: number, syncedAtLocalMs: Maybe, offsetMs: Maybe): number {
  if (syncedAtLocalMs == null || offsetMs == null) return localMs;
  return Math.abs(localMs - syncedAtLocalMs) <= LONGEST_WITHOUT_BACKEND_MS ? Math.round(localMs + offsetMs) : localMs;
}

/**
 * Whether the phone's clock has begun anew, years ago, as after an empty battery: no clock is as far behind otherwise.
 */
export function hasBegunAnew(behindMs: number): boolean {
  return behindMs > LONGEST_WITHOUT_BACKEND_MS;
}

/** Six lines for the internal devtools page. */
export function getSyncedClockInfoSubheaders(reading: SyncedClockReading): readonly string[] {
  return [
    `System clock: ${formatInstant(reading.localNowMs)}`,
    `Synced clock source: ${reading.source}`,
    `Source clock: ${formatInstant(reading.sourceNowMs)}`,
    `Synced clock: ${formatInstant(reading.syncedNowMs)}`,
    `Synced clock's offset (ms): ${reading.syncedNowMs - reading.localNowMs}`,
    `Synced clock's age (ms): ${reading.ageOfSyncedClockMs}`,
  ];
}

function formatInstant(ms: number): string {
  // The platform's own text carries the zone's name in parentheses behind the offset.
  return new Date(ms).toString().replace(/ \(.*\)$/, '');
}
