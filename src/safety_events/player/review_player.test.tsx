import { act, renderHook } from '@testing-library/react';
import { useImperativeHandle } from 'react';
import { expect, onTestFinished, test } from 'vitest';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { useGraphScrubbing } from '#safety_events/graph/graph_scrubbing.ts';
import { useLoadTimes, usePlayback } from '#safety_events/player/playback.ts';
import { useVideoSide } from '#safety_events/player/video_side.ts';

/** The player's logic over two videos that do nothing but note their seeks. */
function openPlayer(operatingSystem: 'android' | 'ios', urls = ['cab.mp4?a', 'road.mp4?a']) {
  const phone = installFakePhone({ identity: { operatingSystem } });
  onTestFinished(phone.restore);
  const seeks: number[] = [];
  const statistics: unknown[] = [];
  const { result, rerender } = renderHook(
    ([driverUrl, forwardUrl]: readonly string[]) => {
      const [driver, forward] = [useVideoSide(driverUrl), useVideoSide(forwardUrl)];
      const expectsBoth = Boolean(driverUrl && forwardUrl);
      useImperativeHandle(driver.playerProps.ref, () => ({ seek: (seconds) => seeks.push(seconds) }));
      useImperativeHandle(forward.playerProps.ref, () => ({ seek: (seconds) => seeks.push(seconds) }));
      useLoadTimes(driver, forward, expectsBoth, (times) => statistics.push(times));
      return { driver, forward, ...usePlayback(driver, forward, expectsBoth) };
    },
    { initialProps: urls },
  );
  const report = (side: 'driver' | 'forward', duration: number, currentTime = 0) =>
    act(() => {
      result.current[side].playerProps.onLoad?.({ duration, currentTime });
      result.current[side].playerProps.onProgress?.({
        currentTime,
        playableDuration: duration,
        seekableDuration: duration,
      });
    });
  return {
    player: result,
    rerender,
    report,
    seeks,
    statistics,
    pass: (ms: number) => act(() => phone.clock.advance(ms)),
  };
}

test('two videos are held at their start until both have loaded; how long that took is told once', async () => {
  const { player, report, seeks, statistics, pass } = openPlayer('android');
  await pass(400);
  report('driver', 8);
  await pass(2200);
  expect(player.current).toMatchObject({ isReady: false, isPaused: true, buffered: 0.5 });
  report('forward', 10);
  expect(player.current).toMatchObject({ isReady: true, isPaused: false, durationMs: 10_000 });
  report('forward', 10, 3);
  await pass(5000);
  expect([seeks, statistics]).toEqual([[0, 0], [{ timeToLoadFirst: 400, timeToLoadSecond: 2600 }]]);
});

test('a single video starts at once', async () => {
  const { player, report, statistics, pass } = openPlayer('android', ['cab.mp4']);
  expect(player.current).toMatchObject({ isReady: true, isPaused: false });
  await pass(300);
  report('driver', 8);
  expect(statistics).toEqual([{ timeToLoadFirst: 0, timeToLoadSecond: 300 }]);
});

test('when both videos fail, one after the other, the player is still loading', () => {
  const { player, rerender } = openPlayer('android');
  rerender(['cab.mp4?a']);
  rerender([]);
  expect(player.current.isReady).toBe(false);
});

test.each([
  ['ios', [4, 5], []],
  ['android', [], [4, 5]],
] as const)('on %s a scrub takes each video to the same share of its length', (system, whileMoving, atRelease) => {
  const { player, report, seeks } = openPlayer(system);
  report('driver', 8);
  report('forward', 10);
  act(() => player.current.onScrubStart());
  act(() => player.current.onScrub(0.5));
  expect([seeks.splice(0), player.current.isPaused]).toEqual([whileMoving, true]);
  act(() => player.current.onScrubEnd());
  expect([seeks.splice(0), player.current.isPaused]).toEqual([atRelease, false]);

  // A finger that comes down on the scrubber of a paused video, and doesn't move.
  act(() => player.current.pressPlayButton());
  act(() => player.current.onScrubStart());
  act(() => player.current.onScrubEnd());
  expect([seeks, player.current.isPaused]).toEqual([[], true]);
});

test('the longer video ends the clip, and the button then starts both again', () => {
  const { player, report, seeks } = openPlayer('android');
  report('forward', 10, 8);
  report('driver', 8, 8);
  expect(player.current.hasEnded).toBe(false);
  report('forward', 10, 9.95);
  expect(player.current).toMatchObject({ hasEnded: true, showsControls: true });
  act(() => player.current.pressPlayButton());
  expect(player.current).toMatchObject({ hasEnded: false, showsControls: false, isPaused: false });
  expect(seeks).toEqual([0, 0]);
});

test('a new signature changes nothing; another file replaces its own side alone', () => {
  const { player, report, rerender } = openPlayer('android');
  report('driver', 10, 4);
  report('forward', 10, 4);
  rerender(['cab.mp4?b', 'other.mp4?b']);
  expect(player.current).toMatchObject({
    isReady: true,
    driver: { url: 'cab.mp4?a', currentTime: 4 },
    forward: { url: 'other.mp4?b', currentTime: 0 },
  });
});

test('an address that has expired gives way to a new one, unless its video has loaded', () => {
  const { player, report, rerender } = openPlayer('android', ['cab.mp4?expires=1', 'road.mp4?expires=1']);
  report('driver', 10);
  rerender(['cab.mp4?expires=9999999999', 'road.mp4?expires=9999999999']);
  expect(player.current).toMatchObject({
    driver: { url: 'cab.mp4?expires=1' },
    forward: { url: 'road.mp4?expires=9999999999' },
  });
});

test('the graph’s line is taken where it stands, and let go half a second after the finger', async () => {
  const { pass } = openPlayer('ios');
  const calls: unknown[] = [];
  const handlers = {
    onScrubStart: () => calls.push('start'),
    onScrub: (at: number) => calls.push(at),
    onScrubEnd: () => calls.push('end'),
  };
  const { touch, letGo } = renderHook(() => useGraphScrubbing(2.4, 10, handlers)).result.current;
  for (const index of [7, 3, 2, 5]) touch(index);
  letGo();
  await pass(499);
  touch(6);
  await pass(1000);
  letGo();
  expect(calls).toEqual(['start', 0.5, 0.6]);
  await pass(500);
  touch(8);
  expect(calls).toEqual(['start', 0.5, 0.6, 'end']);
});
