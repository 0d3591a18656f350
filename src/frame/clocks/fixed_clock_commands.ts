import type { Store } from '#core/store/store.ts';
import { makeNow } from '#core/time/synced_clock.ts';
import { tick } from '#core/time/waits.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { selectGlobalHeartbeat } from '#frame/clocks/heartbeat_selectors.ts';

/** The two clocks once more, with a device time that stands still until it is set: for a store under a controlled time. */

export { resetSyncedClockState, setSyncedClockState } from '#core/time/synced_clock.ts';

/** 2017-07-14 02:40 UTC. */
const START_MS = 1_500_000_000_000;

let deviceMs = START_MS;

export const deviceNow = (): number => deviceMs;
export const now = makeNow(deviceNow);
export const timezoneOffset = (): number => 0;

export function setNow(ms: number): void {
  deviceMs = ms;
}

export function resetNow(): void {
  deviceMs = START_MS;
}

export async function setNowAndHeartbeat(store: Store, ms: number): Promise<void> {
  setNow(ms);
  store.dispatch({ ...globalHeartbeat(ms), meta: { happenedAtMs: ms, happenedAtDeviceMs: ms } });
  await tick();
}

export function advanceNowAndHeartbeat(store: Store, amountMs: number): Promise<void> {
  return setNowAndHeartbeat(store, selectGlobalHeartbeat(store.getState()) + amountMs);
}
