/*
 * Checks the scrubber from its arithmetic up to a whole drag. The range of the strip and the
 * dragging of the selection frame are tested as plain functions, while the selector, the strip and
 * the scrubber are mounted over a test store through one helper. That helper fixes the present at
 * noon and the layout at 400 points, on which the expected numbers rest. Only the drag test
 * replaces the device clock, because the pause between previews is measured on it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { makeFakeClock } from '#device/testing/fake_clock.ts';
import { deviceClock } from '#device/time/clock.ts';
import { initialAppLayoutListenerState } from '#frame/phone/app_layout_listener_state.ts';
import { StoreProvider } from '#frame/store_binding.tsx';
import { createTestStore } from '#test/apps/every_app.ts';
import { WorkforceVideoScrubberComponent } from '#workforce_video/scrubber/scrubber_component.tsx';
import { makeScrubberRange } from '#workforce_video/scrubber/scrubber_range_selectors.ts';
import { WorkforceVideoScrubberSelectorComponent } from '#workforce_video/scrubber/scrubber_selector_component.tsx';
import { WorkforceVideoScrubberStripComponent } from '#workforce_video/scrubber/scrubber_strip_component.tsx';
import { dragFrame } from '#workforce_video/scrubber/selection_frame.ts';
import { msAsDateTime, msAsTime } from '#workforce_video/streams/stream_times.ts';
import {
  workforceVideoSetScrubberSelectorTimeRange,
  workforceVideoSetScrubberTime,
  workforceVideoSetShowScrubberSelector,
} from '#workforce_video/streams/streams_actions.ts';
import { timeRangeOptionsByValue } from '#workforce_video/streams/streams_constants.ts';
import { initialWorkforceVideoStreamsState } from '#workforce_video/streams/streams_state.ts';

/**
 * The Z makes these times UTC, so they do not depend on the time zone of the machine.
 */
const at = (time: string) => Date.parse(`2024-06-03T${time}Z`);
const NOW_MS = at('12:00:00');

// In the second row the five seconds played count too: 10:47:17.345 plus three lengths of one
// minute gives the end, 10:50:17.345. In the third row the end is held at NOW_MS.
test.each([
  ['live it begins before the mount and ends now', {}, '07:30:00', '12:00:00'],
  [
    'a recording reaches on as it plays',
    { activeTimeRange: 'ONE_MINUTE', selectedStreamTime: at('10:47:12.345'), clipTimePlayedMs: 5000 },
    '10:44:00',
    '10:50:17.345',
  ],
  ['but never into the future', { selectedStreamTime: at('11:10:00') }, '08:00:00', '12:00:00'],
] as const)('the strip: %s', (_, streams, start, end) => {
  expect(makeScrubberRange({ ...initialWorkforceVideoStreamsState, ...streams }, at('10:47:12'), NOW_MS)).toEqual({
    rangeStartMs: at(start),
    rangeEndMs: at(end),
  });
});

// The frame starts at 100 to 250 in a space of 390. Dragging the left part keeps the right edge at
// 250, and the width does not fall below 100, so a drag of 80 stops at 150. The middle part keeps
// its width and stops at 390 - 150 = 240.
test.each([
  ['left', -50, { left: 50, width: 200 }],
  ['left', -500, { left: 0, width: 250 }],
  ['left', 80, { left: 150, width: 100 }],
  ['right', -80, { left: 100, width: 100 }],
  ['right', 500, { left: 100, width: 290 }],
  ['middle', 500, { left: 240, width: 150 }],
  ['middle', -500, { left: 0, width: 150 }],
] as const)('the selection window’s %s part, dragged by %d', (part, distance, frame) => {
  expect(dragFrame({ left: 100, width: 150 }, part, distance, 390)).toEqual(frame);
});

/**
 * The spy is set before the render, so that reports sent while mounting are caught as well. The
 * guard then picks the selection reports out of everything dispatched.
 */
function show(content: ReactNode) {
  const appLayoutListener = { appLayout: { ...initialAppLayoutListenerState.appLayout, width: 400, height: 800 } };
  const store = createTestStore({ ...defaultReduxState, heartbeat: NOW_MS, appLayoutListener });
  const dispatch = vi.spyOn(store, 'dispatch');
  render(<StoreProvider store={store}>{content}</StoreProvider>);
  const readReports = () =>
    dispatch.mock.calls
      .flat()
      .filter(workforceVideoSetScrubberSelectorTimeRange.guard)
      .map(({ payload }) => payload);
  return { store, dispatch, readReports };
}

// Here 160,000 ms lie on 1600 points, which is 100 ms a point, so a start 3000 ms before now is 30
// points from the strip's end. At an offset of 1500 the window begins past that end, and both
// limits become now.
test.each([
  ['leaves out its handles and the future', 1400, NOW_MS - 3000],
  ['is empty where the window lies beyond the present', 1500, NOW_MS],
])('the selection %s, and is reported only when it differs', (_, xOffset, startMs) => {
  const range = { rangeStartMs: NOW_MS - 4 * 40_000, rangeEndMs: NOW_MS };
  const { store, readReports } = show(
    <WorkforceVideoScrubberSelectorComponent {...range} widthOfScrubber={1600} xOffset={xOffset} />,
  );
  // Each change has its own act, so the component renders in between. Showing and hiding do not
  // alter the selection, so one report must be all there is.
  for (const isShown of [true, false]) act(() => store.dispatch(workforceVideoSetShowScrubberSelector(isShown)));
  expect(readReports()).toEqual([{ startMs, endMs: NOW_MS }]);
});

// The strip has 7200 ticks for 600 minutes, twelve to a screen of one minute. Screen 599 is the
// last, and the 24 ticks expected are two screens' worth. The label looked for lies in the middle
// of the last minute.
test('of a strip of ten hours only the ticks near the screen are drawn', () => {
  const option = timeRangeOptionsByValue.ONE_MINUTE;
  const rangeStartMs = NOW_MS - 600 * option.ms;
  show(
    <WorkforceVideoScrubberStripComponent
      landscapeMode={false}
      option={option}
      rangeStartMs={rangeStartMs}
      screen={599}
      tickCount={7200}
      width={400}
    />,
  );
  expect(screen.getAllByTestId('scrubber-tick')).toHaveLength(24);
  expect(screen.getByText(msAsTime(NOW_MS - 30_000))).toBeTruthy();
});

test('a finger sees the place where it is, soon after a quick drag too, and none once it has gone', async () => {
  const clock = makeFakeClock(NOW_MS);
  onTestFinished(deviceClock.replace(clock));
  const range = { rangeStartMs: NOW_MS - 4 * MILLISECONDS_IN_HOUR, rangeEndMs: NOW_MS };
  const { dispatch } = show(<WorkforceVideoScrubberComponent {...range} landscapeMode={false} />);
  const readPreviews = () =>
    dispatch.mock.calls
      .flat()
      .filter(workforceVideoSetScrubberTime.guard)
      .map(({ payload }) => msAsDateTime(payload));
  const readCaption = () => screen.getByTestId('stream-time').textContent;
  const strip = screen.getByTestId('stream-scrubber');
  // The default wait of 20 ms is far below the 500 ms between previews, so moves in a row count as
  // one quick drag. Advancing the clock inside act lets timers and the renders they cause finish
  // before the next check.
  const touch = (type: 'pointerDown' | 'pointerMove' | 'pointerUp', clientX: number, waitMs = 20) =>
    act(async () => {
      fireEvent[type](strip, { pointerId: 1, button: 0, clientX });
      await clock.advance(waitMs);
    });

  await touch('pointerDown', 0);
  for (const x of [100, 200, 300]) await touch('pointerMove', x);
  // The first move was previewed at once and the later ones must wait, so the only preview is
  // older than the caption.
  expect(readPreviews()).toHaveLength(1);
  expect(readPreviews()).not.toContain(readCaption());
  // The finger rests while a second passes. The delayed preview fires and must show the place
  // where the finger is now.
  await touch('pointerMove', 300, 1000);
  expect(readPreviews().slice(1)).toEqual([readCaption()]);
  // More than 500 ms have gone by since the last preview, so this move is shown without a wait.
  await touch('pointerMove', 350);
  expect(readPreviews().slice(2)).toEqual([readCaption()]);
  // This move comes 20 ms after a preview and has to wait. The release drops it, so the count is
  // still three a second later.
  await touch('pointerMove', 400);
  await touch('pointerUp', 400, 1000);
  expect(readPreviews()).toHaveLength(3);
});
