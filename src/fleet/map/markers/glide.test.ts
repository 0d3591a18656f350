/*
 * Checks the planning of glides on a short made-up path, then the running of one on a fake phone
 * whose clock the test moves by hand. The path holds the awkward cases: a sample without a fix, a
 * turn and a stop.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import type { Glide } from '#fleet/map/markers/glide.ts';
import { planGlide, runGlide } from '#fleet/map/markers/glide.ts';

/**
 * `north` and `east` are in thousandths of a degree: at(10, 1, 0) is ten seconds after the base
 * time, at latitude 41.001 and longitude -88.
 */
const at = (seconds: number, north: number, east: number) => ({
  time: 1_000_000 + seconds * 1000,
  latitude: 41 + north / 1000,
  longitude: -88 + east / 1000,
});
/**
 * The sample at 15 has latitude 0 and counts as having no fix, so the leg to 25 starts at 10 and
 * lasts 15 seconds. The last two samples share a place, so the last leg keeps the heading of -90.
 */
const location = [
  at(-5, -1, 0),
  at(0, 0, 0),
  at(10, 1, 0),
  { ...at(15, 0, 0), latitude: 0 },
  at(25, 1, -1),
  at(30, 1, -1),
];
const replayedAt = (index: number, samples = location) => ({
  location: samples,
  currLocation: samples[index],
  currLocationIndex: index,
});
const legsOf = (glide: Glide | undefined) =>
  glide?.steps.map(({ duration, heading }) => [duration, Math.round(heading)]);

test('a glide has a leg for each later sample with a fix, and keeps its heading where the vehicle stands', () => {
  expect(legsOf(planGlide(replayedAt(1), undefined))).toEqual([
    [10_000, 0],
    [15_000, -90],
    [5000, -90],
  ]);
  expect(planGlide(replayedAt(5), undefined)).toBeUndefined();
});

test('the next glide needs a newer sample, and goes on from the end of the last unless the replay is far from it', () => {
  const first = planGlide(replayedAt(1), undefined);
  // The first glide ended at 30. The replay at 25 is within ten seconds of that, so planning goes
  // on from 30 and finds nothing newer.
  expect(planGlide(replayedAt(4), first)).toBeUndefined();

  const more = [...location, at(35, 2, -1), at(60, 3, -1), at(65, 4, -1)];
  // The replay stands at 25, 35 and 60. The first two are 5 seconds from the end at 30 and go on
  // from it; the third is 30 seconds away and starts from its own sample.
  expect([4, 6, 7].map((index) => planGlide(replayedAt(index, more), first)?.from.time)).toEqual(
    [30, 30, 60].map((seconds) => at(seconds, 0, 0).time),
  );
});

test('it runs evenly by the clock, announces each leg once, and can be abandoned', async () => {
  const { clock, restore } = installFakePhone();
  onTestFinished(restore);
  const glide = planGlide(replayedAt(1), undefined) as Glide;
  const listeners = { onLeg: vi.fn(), onFrame: vi.fn(), onEnd: vi.fn() };
  runGlide(glide, listeners);

  // The second leg runs from 10 to 25 seconds, so at 17.5 the marker is halfway: longitude
  // -88.0005.
  await clock.advance(17_500);
  expect(listeners.onFrame).toHaveBeenLastCalledWith({ latitude: 41.001, longitude: expect.closeTo(-88.0005, 5) });
  expect(listeners.onLeg.mock.calls).toEqual([[glide.steps[0]], [glide.steps[1]]]);
  await clock.advance(13_000);
  expect(listeners.onEnd).toHaveBeenCalledOnce();

  // The first frame is drawn before `runGlide` returns; abandoning it stops the later ones, so
  // `onEnd` stays at its one call from the first run.
  runGlide(glide, listeners)();
  await clock.advance(31_000);
  expect(listeners.onEnd).toHaveBeenCalledOnce();
});
