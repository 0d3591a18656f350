import { bundleId, isDriverApp } from '#core/build/app_identity.ts';
import { chooseClock, followBackendClock } from '#core/time/synced_clock_rules.ts';
import { deviceClock } from '#device/time/clock.ts';

/**
 * The two clocks: `deviceNow()` is the phone's own; `now()` follows the backend or the vehicle gateway where the app is
 * told to. The offsets stand outside the store, since every action is stamped while it is made.
 */
interface SyncedClockState {
  isRunningSyncedClockApp: boolean;
  /** Counts in every app but the driver's, which goes by its feature flag instead. */
  followsBackendClock: boolean;
  backendSyncedAtLocalMs: number | undefined;
  backendTimeOffsetMs: number | undefined;
  backendMs: number | undefined;
  vgTimeSyncedAtLocalMs: number | undefined;
  vgTimeOffsetMs: number | undefined;
  vgTimeMs: number | undefined;
  shouldUseSyncedClockInDriverApp: boolean;
  cache: { deviceMs: number; syncedMs: number };
}

type WritableField = Exclude<keyof SyncedClockState, 'cache' | 'isRunningSyncedClockApp'>;

function makeInitialState(): SyncedClockState {
  return {
    isRunningSyncedClockApp: isDriverApp(bundleId()),
    followsBackendClock: false,
    backendSyncedAtLocalMs: undefined,
    backendTimeOffsetMs: undefined,
    backendMs: undefined,
    vgTimeSyncedAtLocalMs: undefined,
    vgTimeOffsetMs: undefined,
    vgTimeMs: undefined,
    shouldUseSyncedClockInDriverApp: false,
    cache: { deviceMs: 0, syncedMs: 0 },
  };
}

let held: SyncedClockState | undefined;

function syncedClockState(): SyncedClockState {
  held ??= makeInitialState();
  return held;
}

export function setSyncedClockState<F extends WritableField>(field: F, value: SyncedClockState[F]): void {
  const state = syncedClockState();
  state[field] = value;
  state.cache = { deviceMs: 0, syncedMs: 0 };
}

export function resetSyncedClockState(): void {
  held = undefined;
}

/** Builds a `now()` over another device clock and the one store of offsets. */
export function makeNow(readDeviceMs: () => number): () => number {
  return () => {
    const deviceMs = readDeviceMs();
    const state = syncedClockState();
    // The cache is shared by all clocks; it holds for one millisecond of device time.
    if (state.cache.deviceMs === deviceMs && state.cache.syncedMs !== 0) return state.cache.syncedMs;
    if (!state.isRunningSyncedClockApp) {
      return state.followsBackendClock
        ? followBackendClock(deviceMs, state.backendSyncedAtLocalMs, state.backendTimeOffsetMs)
        : deviceMs;
    }
    const { syncedNowMs } = chooseClock(
      deviceMs,
      state.shouldUseSyncedClockInDriverApp,
      state.backendSyncedAtLocalMs,
      state.backendTimeOffsetMs,
      state.backendMs,
      state.vgTimeSyncedAtLocalMs,
      state.vgTimeOffsetMs,
      state.vgTimeMs,
    );
    state.cache = { deviceMs, syncedMs: syncedNowMs };
    return syncedNowMs;
  };
}

export function deviceNow(): number {
  return deviceClock.current.nowMs();
}

export const now = makeNow(deviceNow);

/** Minutes from local time to UTC at this instant: positive west of Greenwich. */
export function timezoneOffset(): number {
  return deviceClock.current.timezoneOffsetMinutes(deviceNow());
}
