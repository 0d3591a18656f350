// The Sites app's store, offline, with the real seamless scrubber over a day that is nearly over.

import { flushSync } from 'react-dom';
import { View } from 'react-native';
import { defaultReduxState } from '#app/default_state.ts';
import { createStore } from '#app/store.ts';
import { registerInfraStoreReferenceForLogging } from '#core/build/remote_log_reference.ts';
import { registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux } from '#core/store/store_reference.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { useStoreValue } from '#frame/store_binding.tsx';
import { mockSiteStillUrl } from '#mocks/sites/site_samples_constants.ts';
import { makeTestScreen } from '#test/screens/test_screen.tsx';
import { WorkforceVideoSeamlessScrubber } from '#workforce_video/seamless/scrubber/seamless_scrubber_component.tsx';
import {
  selectWorkforceVideoSeamlessTimeBlockItems,
  selectWorkforceVideoSeamlessTimeBlockRanges,
  selectWorkforceVideoSeamlessTimeRange,
} from '#workforce_video/seamless/timeline_selectors.ts';
import { MotionDetectionEventType, PersonDetectionEventType } from '#workforce_video/streams/detection_constants.ts';
import {
  workforceVideoSeamlessSeekToTimeMs,
  workforceVideoSeamlessSetScrollState,
  workforceVideoSeamlessSetScrubberTimeMs,
} from '#workforce_video/streams/seamless/seamless_actions.ts';
import {
  selectWorkforceVideoSeamlessPlayheadIsLive,
  selectWorkforceVideoSeamlessPlayheadTimeMs,
  selectWorkforceVideoSeamlessScrollState,
} from '#workforce_video/streams/seamless/seamless_selectors.ts';
import type {
  SeamlessEvent,
  SeamlessScrollState,
  TimeBlockItem,
} from '#workforce_video/streams/seamless/seamless_types.ts';
import { workforceVideoAppLogic } from '#workforce_video/workforce_video_app_logic.ts';
import { millisecondsOf } from '../timing.ts';

/**
 * Scrolls the scrubber with wheel events and times the steps up to their finished layout. makeDay
 * lays made-up events over the hours that the store gives, so the heartbeat with this time is
 * dispatched before any of that is asked for. The Scrubber reads its playhead, scroll state and
 * range from the store, and its callbacks dispatch to the same store, so a scroll goes out as an
 * action and returns as new props. The time is half past eleven at night in the browser's own time
 * zone.
 */
const NOW_MS = new Date(2024, 5, 3, 23, 30).getTime();
/**
 * Together with the 20 pixels of a step this makes 5000 pixels, the distance that measureSteps
 * demands at its end.
 */
const STEPS = 250;
/** With that many steps the list goes through 20 hours. */
const STEP_PX = 20;

const store = createStore(workforceVideoAppLogic, { ...defaultReduxState, persistence: 'loaded' });
registerInfraStoreReferenceForLogging(store);
registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux(store);
store.dispatch(globalHeartbeat(NOW_MS));
const show = makeTestScreen(store);

/** Their stills are at hand: loading pictures is no part of a step. */
function makeDay(eventCount: number): readonly TimeBlockItem[] {
  // The events are spread evenly over the last 24 hours, oldest first, and the two types
  // alternate. With four of them they start 24, 18, 12 and 6 hours before now, so the newest is
  // always one interval old.
  const events = Array.from(
    { length: eventCount },
    (_, i): SeamlessEvent => ({
      stringKey: String(i),
      eventType: i % 2 ? PersonDetectionEventType : MotionDetectionEventType,
      startMs: NOW_MS - Math.round((1 - i / eventCount) * MILLISECONDS_IN_DAY),
      durationMs: 10_000,
    }),
  );
  const hours = selectWorkforceVideoSeamlessTimeBlockRanges(store.getState());
  // Calling the computation directly lets these events be passed in, where the selector would take
  // them from the state. Only an event that has a still gets the sample picture; one without stays
  // without.
  return selectWorkforceVideoSeamlessTimeBlockItems.resultFunc(1, 1, hours, events).map((item) => ({
    ...item,
    events: item.events.map((event) => ({ ...event, stillUrl: event.stillUrl && mockSiteStillUrl })),
  }));
}

/**
 * Made once, outside the component, so the three callbacks keep their identity from one drawing to
 * the next. Functions written inside Scrubber would be new props at every step and could cause
 * drawing that belongs to the bench alone.
 */
const bound = {
  setScrollState: (scroll: SeamlessScrollState) => store.dispatch(workforceVideoSeamlessSetScrollState(scroll)),
  setScrubberTime: (timeMs: number) => store.dispatch(workforceVideoSeamlessSetScrubberTimeMs(timeMs)),
  seek: (timeMs: number | undefined) => store.dispatch(workforceVideoSeamlessSeekToTimeMs(timeMs)),
};

/** Bound to the store as in the app, but for its items: those would need a sign-in. */
function Scrubber({ items }: { readonly items: readonly TimeBlockItem[] }) {
  // The fixed height leaves the list a window of 500 pixels to scroll in. A change in one of the
  // store's values draws this component again, while items remains the same array for the whole
  // run.
  return (
    <View style={{ height: 500 }}>
      <WorkforceVideoSeamlessScrubber
        {...bound}
        isLive={useStoreValue(selectWorkforceVideoSeamlessPlayheadIsLive)}
        isSelecting={false}
        items={items}
        playheadMs={useStoreValue(selectWorkforceVideoSeamlessPlayheadTimeMs)}
        scrollState={useStoreValue(selectWorkforceVideoSeamlessScrollState)}
        shownRange={useStoreValue(selectWorkforceVideoSeamlessTimeRange)}
      />
    </View>
  );
}

async function measureSteps(eventCount: number): Promise<number> {
  // Removes the scrubber of an earlier run, so that the next one is mounted anew and keeps none of
  // its component state.
  flushSync(() => show(null));
  bound.seek(undefined);
  show(<Scrubber items={makeDay(eventCount)} />);
  // Until the list has been laid out, and knows its columns.
  await timeout(300);
  // Looked up once, after the wait and outside the timed part. If it is missing, the steps send
  // nothing, and it is left to the check after them to notice.
  const list = document.querySelector('[data-testid=WorkforceVideoSeamlessScrubber-flatList]');
  const ms = await millisecondsOf(() => {
    for (let step = 0; step < STEPS; step += 1) {
      // Listeners run during dispatchEvent, and flushSync draws what they changed before the next
      // step, so that steps are not merged. The event does not bubble, so it must go to the list's
      // own element; being cancelable, it lets a listener prevent the default as with a real
      // wheel.
      flushSync(() => list?.dispatchEvent(new WheelEvent('wheel', { deltaY: STEP_PX, cancelable: true })));
      // Asks for the layout within each step; otherwise the browser could put it off and do it
      // once for many steps.
      document.body.getBoundingClientRect();
    }
  });
  // The offset comes from the store, which shows that the scrolling went all the way round: 250
  // steps of 20 pixels must have brought it to at least 5000. A still must also be in the
  // document, or the steps moved through a list without drawn events.
  const isFarDown = selectWorkforceVideoSeamlessScrollState(store.getState()).offsetPx >= STEPS * STEP_PX;
  if (!isFarDown || !document.querySelector('[data-testid=seamless-still]')) throw new Error('The list did not scroll');
  // This is the total for all 250 steps, not the time of one.
  return ms;
}

Object.assign(window, { measureSteps });
