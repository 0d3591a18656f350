/*
 * Carries out what the perf toggles ask for. One command starts a recording, or ends it and posts
 * the dump; the other opens or closes the stream of log lines. Both read their toggle after it has
 * changed, and both stop early unless the server answers the ping. A recording's start time waits
 * in a module variable until the dump is built, and ending a recording also switches the log
 * stream off.
 */
import type { RootState } from '#app/root_state.ts';
import { baseHeaders } from '#connection/session/connection_commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { closePerfServerLogger, getLogShipper, startPerfServerLogger } from '#device/diagnostics/perf_log_shipper.ts';
import {
  flushAllPerfsToJson,
  setIsMeasuringPerf,
  setIsSendingPerfServerLogs,
} from '#device/diagnostics/performance_timers.ts';
import { fetchInTime } from '#device/network/fetch_in_time.ts';
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import { deviceClock } from '#device/time/clock.ts';
import { globalToggleOff } from '#frame/toggles/toggles_actions.ts';
import {
  selectInternalIsMeasuringPerf,
  selectInternalIsSendingPerfServerLogs,
} from '#frame/toggles/toggles_selectors.ts';
import {
  selectInternalPerfServerUrl,
  selectInternalPerfServerUrlIsOverridden,
} from '#platform/perf_recording/perf_recording_selectors.ts';

/** The last lines of a recording are still on their way when it ends. */
const LOG_STREAM_GRACE_MS = MILLISECONDS_IN_SECOND;

let recordingStartedAtMs = 0;

/** Starts a recording, or ends it and hands it to the perf server. */
export const globalSendPerfCommand = makeCommand('globalSendPerfCommand', async (getState, dispatch) => {
  const state = getState();
  const isMeasuring = Boolean(selectInternalIsMeasuringPerf(state));
  const url = selectInternalPerfServerUrl(state);
  if (!(await isServerReachable(state))) return;
  setIsMeasuringPerf(isMeasuring);
  // Flushed at the start too, where the result is dropped, so that the dump does not take in
  // earlier timings.
  const perfs = flushAllPerfsToJson();
  if (isMeasuring) {
    recordingStartedAtMs = deviceNow();
    return;
  }
  const isSendingLogs = selectInternalIsSendingPerfServerLogs(state);
  // Only the switching off waits; the dump below is built at once, while the shipper and its id
  // are still there.
  if (isSendingLogs)
    deviceClock.current.setTimeout(() => dispatch(globalToggleOff('isSendingPerfServerLogs')), LOG_STREAM_GRACE_MS);
  const dump = {
    start: recordingStartedAtMs,
    duration: deviceNow() - recordingStartedAtMs,
    deviceInfo: state.deviceInfo,
    logId: isSendingLogs ? getLogShipper()?.id : undefined,
    perfs,
  };
  await fetchInTime(`${url}/receive-perf-dump`, {
    method: 'POST',
    headers: baseHeaders,
    credentials: 'omit',
    body: JSON.stringify(dump),
  });
  alertDialogs.current.show({ title: 'Sent perf', message: 'Go check perf server.' });
});

export const globalSendRemoteLogCommand = makeCommand('globalSendRemoteLogCommand', async (getState) => {
  const state = getState();
  const isSending = Boolean(selectInternalIsSendingPerfServerLogs(state));
  if (!(await isServerReachable(state))) return;
  setIsSendingPerfServerLogs(isSending);
  // The delayed globalToggleOff above arrives here through perfReducer and closes the logger.
  await (isSending ? startPerfServerLogger(selectInternalPerfServerUrl(state)) : closePerfServerLogger());
});

async function isServerReachable(state: RootState): Promise<boolean> {
  const url = selectInternalPerfServerUrl(state);
  // A build that names no server has none, and that is no failure.
  if (!url && !selectInternalPerfServerUrlIsOverridden(state)) return false;
  try {
    const answer = await fetchInTime(`${url}/ping`, { credentials: 'omit' });
    // Some other server may answer at this address, so the body must be 'pong'; anything else
    // gives false without an alert.
    return (await answer.text()) === 'pong';
  } catch {
    // Reading the body is awaited inside the try, so its failure ends here as well.
    alertDialogs.current.show({ title: 'Failed', message: 'Is perf server running?' });
    return false;
  }
}
