/*
 * Asks the backend for its time and reports the measured offset to the store. The reducer starts
 * the command on driverSyncBackendClock, and a result returns as driverUpdateSyncedBackendClock. A
 * failure dispatches nothing, so isUnanswered stays set and a returning network can start another
 * attempt.
 */
import {
  driverSyncBackendClock,
  driverUpdateSyncedBackendClock,
} from '#connection/backend_time/backend_time_actions.ts';
import { fetchMultipleAndTakeAverage } from '#connection/backend_time/backend_time_measurement_commands.ts';
import { resolveService } from '#connection/hosts/service_hosts.ts';
import type { Dispatch } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { fetchInTime } from '#device/network/fetch_in_time.ts';
import { globalDeviceClockSet } from '#frame/clocks/heartbeat_actions.ts';

export const driverFetchAndCalculateBackendTimeOffsetMsCommand = makeCommand(
  'driverFetchAndCalculateBackendTimeOffsetMsCommand',
  async (_getState, dispatch) => {
    try {
      const sync = await fetchMultipleAndTakeAverage({ getLocalNowMs: deviceNow, fetchFunc: fetchBackendTime });
      dispatch(driverUpdateSyncedBackendClock({ ...sync, answeredAtMs: sync.backendMs }));
    } catch {
      // Offline, mostly. The heartbeat starts the next attempt a minute after this one began.
    }
  },
);

/** Somebody has set the device's clock. The backend's time goes on as measured before, and is measured again. */
export function tellOfSetClock(dispatch: Dispatch, jumpMs: number): void {
  // Shifts the old offset first: 500 ms with a jump of 3000 ms normally becomes -2500 ms, which
  // holds until the new answer.
  dispatch(globalDeviceClockSet(jumpMs));
  dispatch(driverSyncBackendClock());
}

export async function fetchBackendTime(): Promise<number> {
  const answer = await fetchInTime(`${resolveService('http', 'cloudserver')}/r/servertime`);
  if (answer.status !== 200) throw new Error(`[server time] bad response code: ${answer.status}`);
  const body = await answer.text();
  // Only a plain decimal number counts. An error page, an empty body or "1e3" becomes 0, which is
  // refused below.
  const backendMs = /^\s*-?\d+(\.\d+)?\s*$/.test(body) ? Number(body) : 0;
  if (backendMs === 0) throw new Error(`[server time] bad response: ${body}`);
  return backendMs;
}
