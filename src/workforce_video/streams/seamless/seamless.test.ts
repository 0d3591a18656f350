/*
 * Drives the seamless player through a whole app without a screen, by dispatching actions and
 * reading selectors. Each test starts with the same sign-in and camera page, then acts and looks
 * at the scrubber's state or at what is derived from it. The tests cover seeks, the playhead, the
 * selection, gaps in the footage, and what a drag or a change of camera does to subscriptions and
 * previews.
 */
import '#test/apps/as_sites_app.ts';
import { expect, test } from 'vitest';
import type { Dispatchable } from '#core/store/actions.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { foods } from '#local/cloud/demo/organizations.ts';
import { demoCameras } from '#local/sites/stand_in_cameras.ts';
import { navigateToWorkforceVideoStreamPage } from '#navigation/navigate_to_workforce_video_actions.ts';
import { DEFAULT_NOW_MS } from '#test/apps/screenless_app.ts';
import { startSitesApp } from '#test/apps/sites_app.ts';
import { selectWorkforceVideoFeatures } from '#workforce_video/features/features_selectors.ts';
import { selectWorkforceVideoActiveSubscriptions } from '#workforce_video/live_queries/sites_subscriptions_selectors.ts';
import { selectWorkforceVideoIsSelectedFootageAvailable } from '#workforce_video/scrubber/footage_selectors.ts';
import { selectWorkforceVideoSeamlessIsWaitingForVideo } from '#workforce_video/seamless/player/seamless_player_selectors.ts';
import {
  selectWorkforceVideoSeamlessEvents,
  selectWorkforceVideoSeamlessSegmentCache,
} from '#workforce_video/seamless/timeline_selectors.ts';
import {
  workforceVideoSeamlessJumpSeek,
  workforceVideoSeamlessSeekToTimeMs,
  workforceVideoSeamlessSetScrollState,
  workforceVideoSeamlessSetScrubberTimeMs,
  workforceVideoSeamlessSetSelectionIsShown,
  workforceVideoSeamlessSetVideoIsPaused,
  workforceVideoSeamlessUpdateVideoProgress,
  workforceVideoSeamlessVideoFinishSeek,
  workforceVideoSeamlessVideoStartSeek,
} from '#workforce_video/streams/seamless/seamless_actions.ts';
import {
  selectWorkforceVideoSeamlessPlayheadTimeMs,
  selectWorkforceVideoSeamlessScrubberState,
  selectWorkforceVideoSeamlessSelectionTimeRange,
} from '#workforce_video/streams/seamless/seamless_selectors.ts';

const MINUTE = MILLISECONDS_IN_MINUTE;
/**
 * Ten minutes back, so a seek by 11 minutes from here lands one minute in the future.
 */
const START_MS = DEFAULT_NOW_MS - 10 * MINUTE;
const seek = workforceVideoSeamlessSeekToTimeMs;

/**
 * Waits for the feature before it opens the camera's page, since the selectors shared with the
 * classic player choose by that feature. The clock is read last, after the two seconds have
 * passed.
 */
async function watch() {
  const app = await startSitesApp();
  await app.signIn('ines');
  await app.switchTo(foods);
  await app.until((state) => selectWorkforceVideoFeatures(state).hasSeamlessScrubbing);
  app.dispatch(navigateToWorkforceVideoStreamPage({ streamId: demoCameras.coldStore }));
  await app.pass(2000);
  // Dispatches in the order given, and then lets the clock pass 0 ms so that follow-up actions and
  // commands can run before the state is read.
  async function act(...actions: Dispatchable[]) {
    for (const action of actions) app.dispatch(action);
    await app.pass(0);
    return app.select(selectWorkforceVideoSeamlessScrubberState);
  }
  return { app, act, nowMs: app.select(selectGlobalNowMsWithSecondsPrecision) };
}

/**
 * The video is 60 s long, so 60 playable seconds mean that all of it is loaded, and 50 that it is
 * not.
 */
const report = (playableDuration: number) =>
  workforceVideoSeamlessUpdateVideoProgress({ currentTime: 5, playableDuration, seekableDuration: 60 });
/**
 * What a newly loaded recording looks like: a new start, no move left to make, and buffering.
 */
const reloadedAt = (seekTimeMs: number) => ({ seekTimeMs, pendingSeekMs: undefined, isBuffering: true });

// Each offset counts from the start of the loaded video. 59,999.9 is floored to 59,999 and still
// lies inside 60,000, while 60,000 itself is already outside. With 50 s playable no length is
// known yet, so even 1000 loads another video.
test.each([
  [
    'into the loaded video moves in it',
    60,
    59_999.9,
    { seekTimeMs: START_MS, pendingSeekMs: 59_999, isBuffering: false },
  ],
  ['to its very end loads another', 60, 60_000, reloadedAt(START_MS + 60_000)],
  ['into one that is still loading loads another', 50, 1000, reloadedAt(START_MS + 1000)],
  ['to its beginning starts it again', 60, 0, { ...reloadedAt(START_MS), restartCount: 1 }],
  ['into the future goes live, and plays', 60, 11 * MINUTE, { seekTimeMs: undefined, isPaused: false }],
])('a seek %s', async (_, playable, offsetMs, after) => {
  const { act } = await watch();
  // The pause comes after the seek, when the video is no longer live, so it doesn't set off a jump
  // back of its own.
  await act(seek(START_MS), report(playable), workforceVideoSeamlessSetVideoIsPaused(true));
  // A seek into the past keeps the pause. The case that goes live overrides this expectation with
  // false.
  expect(await act(seek(START_MS + offsetMs))).toMatchObject({ isPaused: true, ...after });
});

test('the playhead stands at the target of a seek inside the video, which only a marked finish ends', async () => {
  const { app, act } = await watch();
  // The player lands 0.1 s beyond the target, which tells the target and the real position apart.
  const finish = workforceVideoSeamlessVideoFinishSeek({ currentTime: 20.1, seekTime: 20 });
  // The report puts the video at 5 s and the jump adds 15 s, hence the 20 s below. The finish has
  // no start before it and is ignored.
  await act(seek(START_MS), report(60), workforceVideoSeamlessJumpSeek('forward'), finish);
  expect(app.select(selectWorkforceVideoSeamlessPlayheadTimeMs)).toBe(START_MS + 20_000);
  // Now the finish follows a start, so the pending target is dropped and the reported 20.1 s
  // count.
  await act(workforceVideoSeamlessVideoStartSeek(), finish);
  expect(app.select(selectWorkforceVideoSeamlessPlayheadTimeMs)).toBe(START_MS + 20_100);
});

test('the selection pauses live video 15 s back, is refused during a drag, and ends with a sign-out', async () => {
  const { app, act, nowMs } = await watch();
  const show = workforceVideoSeamlessSetSelectionIsShown(true);
  // Showing the selection pauses the video, pausing live video jumps back, and the jump seeks to
  // 15 s before now.
  expect(await act(show)).toMatchObject({ selectionIsShown: true, isPaused: true, seekTimeMs: nowMs - 15_000 });
  // Half of the five minutes would reach beyond the present from a playhead 15 s back, so the
  // range ends at the current minute instead.
  expect(app.select(selectWorkforceVideoSeamlessSelectionTimeRange)).toEqual({
    startMs: DEFAULT_NOW_MS - 5 * MINUTE,
    endMs: DEFAULT_NOW_MS,
  });
  // The scrubber's time is still set when the selection is asked for, so the request counts as
  // hiding it, which also lets the video play.
  expect(await act(workforceVideoSeamlessSetScrubberTimeMs(START_MS), show)).toMatchObject({
    selectionIsShown: false,
    isPaused: false,
  });
  await app.signOut();
  expect(app.select(selectWorkforceVideoSeamlessScrubberState)).toEqual({});
});

// The recording starts 10 minutes back in one case and 30 in the other, and only the nearer one
// has footage.
test('a gap is judged by this player’s time, and no video is waited for in it', async () => {
  const { app, act } = await watch();
  for (const [backMs, hasFootage] of [
    [30 * MINUTE, false],
    [10 * MINUTE, true],
  ] as const) {
    await act(seek(DEFAULT_NOW_MS - backMs));
    await app.pass(1000);
    expect(app.select(selectWorkforceVideoIsSelectedFootageAvailable)).toBe(hasFootage);
    // A seek leaves the video buffering in both cases, so the missing footage alone is what ends
    // the wait.
    expect(app.select(selectWorkforceVideoSeamlessIsWaitingForVideo)).toBe(hasFootage);
  }
});

test('a drag subscribes to nothing anew, and neither previews nor detections are ever another camera’s', async () => {
  const { app, act } = await watch();
  // Kept to compare by identity below: an equal but newly built value would fail too.
  const before = app.select(selectWorkforceVideoActiveSubscriptions);
  await act(
    workforceVideoSeamlessSetScrollState({ offsetPx: 400, heightPx: 9000 }),
    workforceVideoSeamlessSetScrubberTimeMs(START_MS),
  );
  expect(app.select(selectWorkforceVideoActiveSubscriptions)).toBe(before);

  // Reads the cache anew on each call, so the same question can be asked again after the camera
  // has changed.
  const findPreview = () => app.select(selectWorkforceVideoSeamlessSegmentCache).closest(START_MS)?.urlPathname;
  expect(findPreview()).toContain(`/${demoCameras.coldStore}/`);
  expect(app.select(selectWorkforceVideoSeamlessEvents)).not.toEqual([]);
  // The scrubber's time stays as it was, so only the change of camera can empty the previews and
  // events.
  app.dispatch(navigateToWorkforceVideoStreamPage({ streamId: demoCameras.bottlingLine }));
  expect(findPreview()).toBeUndefined();
  expect(app.select(selectWorkforceVideoSeamlessEvents)).toEqual([]);
});
