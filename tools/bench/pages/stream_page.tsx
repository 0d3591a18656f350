// The Sites app's store, offline, with the real classic player: live, at the closest zoom.

import { flushSync } from 'react-dom';
import { defaultReduxState } from '#app/default_state.ts';
import { createStore } from '#app/store.ts';
import { registerInfraStoreReferenceForLogging } from '#core/build/remote_log_reference.ts';
import { registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux } from '#core/store/store_reference.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { makeTestScreen } from '#test/screens/test_screen.tsx';
import { WorkforceVideoPlayerComponent } from '#workforce_video/stream_page/player_component.tsx';
import { mockStreamDetails } from '#workforce_video/streams/stream_mocks_constants.ts';
import {
  workforceVideoSetActiveTimeRange,
  workforceVideoSetClipTimePlayedMs,
} from '#workforce_video/streams/streams_actions.ts';
import { TimeRangeOptionValue } from '#workforce_video/streams/streams_constants.ts';
import { workforceVideoAppLogic } from '#workforce_video/workforce_video_app_logic.ts';
import { millisecondsOf } from '../timing.ts';

const MEASURED_SECONDS = 120;
/**
 * Date.UTC counts months from zero, so 5 is June. Heartbeats and played times are reckoned from
 * this fixed moment, not from the machine's clock.
 */
const OPENED_MS = Date.UTC(2024, 5, 3, 8);

const store = createStore(workforceVideoAppLogic, { ...defaultReduxState, persistence: 'loaded' });
registerInfraStoreReferenceForLogging(store);
registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux(store);
store.dispatch(workforceVideoSetActiveTimeRange(TimeRangeOptionValue.oneMinute));
const show = makeTestScreen(store);

const countTicks = () => document.querySelectorAll('[data-testid=scrubber-tick]').length;

/** The heartbeat and the player's report, up to the layout that follows them. */
function passSecond(nowMs: number): void {
  // flushSync has React render before it returns, so the rendering falls inside the measured time.
  // Two calls keep the two dispatches from being batched into one render.
  flushSync(() => store.dispatch(globalHeartbeat(nowMs)));
  flushSync(() => store.dispatch(workforceVideoSetClipTimePlayedMs(nowMs - OPENED_MS)));
  // Reading a box makes the browser lay out what has just changed. The result isn't needed, but
  // without the read the layout would wait until after the measurement.
  document.body.getBoundingClientRect();
}

async function measureSeconds(openForMs: number): Promise<number> {
  // Unmounts the player of an earlier call, so that each measurement starts with a newly mounted
  // one.
  flushSync(() => show(null));
  store.dispatch(globalHeartbeat(OPENED_MS));
  show(<WorkforceVideoPlayerComponent stream={mockStreamDetails.stream} />);
  // Until the page has been laid out, and knows its width.
  await timeout(300);
  // The leap from the opening to openForMs is made before the clock starts, so its cost stays out
  // of the result.
  passSecond(OPENED_MS + openForMs);
  // The result is the total for all 120 seconds, not for one. With openForMs at 60,000 the first
  // measured pass reports 61,000 ms played, the last 180,000.
  const ms = await millisecondsOf(() => {
    for (let i = 1; i <= MEASURED_SECONDS; i += 1) passSecond(OPENED_MS + openForMs + i * MILLISECONDS_IN_SECOND);
  });
  // A player without its scrubber would be quick and prove nothing. The count stands after the
  // measurement, so it adds no time to it.
  if (countTicks() === 0) throw new Error('The scrubber was not drawn');
  return ms;
}

Object.assign(window, { measureSeconds });
