/*
 * Runs the heartbeat on a fake clock whose reading can be shifted apart from its timers, and
 * checks which actions reach the store. The steps build on one another, and each look at the
 * actions empties the list for the next.
 */
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { makeFakeClock } from '#device/testing/fake_clock.ts';
import { deviceClock } from '#device/time/clock.ts';
import { StoreProvider } from '#frame/store_binding.tsx';
import { GlobalHeartbeatComponent } from '#platform/app_listeners/heartbeat_component.tsx';
import { startFrameStore } from '#test/screens/frame_store.ts';

test('the heartbeat comes at once and every second, survives an error, and tells of a clock that was set', async () => {
  const clock = makeFakeClock(1_600_000_000_000);
  let aheadMs = 0;
  // Only the time read is shifted, not the timers, which is how a clock set by hand looks.
  const restoreClock = deviceClock.replace({ ...clock, nowMs: () => clock.nowMs() + aheadMs });
  const store = startFrameStore({});
  const dispatch = vi.fn(store.dispatch);
  const { unmount } = render(
    <StoreProvider store={{ ...store, dispatch }}>
      <GlobalHeartbeatComponent />
    </StoreProvider>,
  );
  const types = () => store.actions.splice(0).map(({ type }) => type);
  expect(types()).toEqual(['GLOBAL_HEARTBEAT']);
  // Fails a single dispatch: of the two beats in the next 2 seconds, the first is lost and the
  // second arrives.
  dispatch.mockImplementationOnce(() => {
    throw new Error('broken slice');
  });
  await clock.advance(2000);
  expect(types()).toEqual(['GLOBAL_HEARTBEAT']);

  // The loop assigns the outer `aheadMs` that the clock reads. The jumps are the differences: one
  // minute back, then 7,260,000 ms forward.
  for (aheadMs of [-60_000, 7_200_000]) {
    await clock.advance(1000);
    expect(types()).toEqual(['GLOBAL_DEVICE_CLOCK_SET', 'DRIVER_SYNC_BACKEND_CLOCK', 'GLOBAL_HEARTBEAT']);
  }
  // A phone that sleeps looks the same.
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  // An hour's jump after the page was hidden must not be told as a set clock.
  aheadMs += 3_600_000;
  await clock.advance(1000);
  expect(types()).toEqual(['GLOBAL_HEARTBEAT']);
  unmount();
  await clock.advance(5000);
  expect(types()).toEqual([]);
  restoreClock();
});
