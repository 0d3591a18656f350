import { expect, onTestFinished, test } from 'vitest';
import { makeScrubMotion } from '#device/input/scrub_motion.ts';
import { makeFakeClock } from '#device/testing/fake_clock.ts';
import { deviceClock } from '#device/time/clock.ts';

const MAX_OFFSET = 1000;

/** A vertical scrubber that stands at 500. */
function setUp() {
  const clock = makeFakeClock(0);
  onTestFinished(deviceClock.replace(clock));
  const seen = { starts: 0, causes: new Set<string>(), ends: [] as number[] };
  const motion = makeScrubMotion({
    isHorizontal: false,
    readMaxOffset: () => MAX_OFFSET,
    place: () => {},
    onScrubStart() {
      seen.starts += 1;
    },
    onScroll: ({ cause }) => seen.causes.add(cause),
    onScrubEnd: (offset) => seen.ends.push(offset),
  });
  motion.scrollTo(500, false);
  const touch = (y?: number, isCancelled = false) =>
    motion.followPointers({ points: y === undefined ? [] : [{ x: 0, y }], atMs: clock.monotonicMs(), isCancelled });
  /** Moves the content on by 100, at 1,000 points a second. */
  async function drag() {
    touch(420);
    for (let y = 400; y >= 300; y -= 20) {
      await clock.advance(20);
      touch(y);
    }
  }
  return { motion, seen, touch, drag, pass: clock.advance };
}

type Gesture = (scrubber: ReturnType<typeof setUp>) => Promise<unknown>;

test.each<[string, Gesture, end: unknown]>([
  [
    'a finger that rests before it leaves',
    ({ drag, pass, touch }) =>
      drag()
        .then(() => pass(200))
        .then(() => touch()),
    600,
  ],
  ['a fling', ({ drag, touch }) => drag().then(() => touch()), expect.closeTo(800, -1)],
  ['a touch that the phone takes away', ({ drag, touch }) => drag().then(() => touch(undefined, true)), 600],
  ['a drag whose view goes away', ({ drag, motion }) => drag().then(motion.finish), 600],
  [
    'a fling that a finger catches and holds',
    async ({ drag, touch, pass }) => {
      await drag();
      touch();
      await pass(50);
      touch(100);
      await pass(5000);
      touch();
    },
    expect.closeTo(643, -1),
  ],
  [
    'the notches of a wheel, up to the end',
    async ({ motion, pass }) => {
      for (let notch = 0; notch < 7; notch += 1) await pass(100).then(() => motion.turnWheel(100));
    },
    MAX_OFFSET,
  ],
  [
    'a drag against which the program scrolls',
    async ({ drag, motion, pass, touch }) => {
      await drag();
      motion.scrollTo(0, true);
      await pass(200);
      touch();
    },
    600,
  ],
])('%s ends in one commit of the place', async (_, gesture, end) => {
  const scrubber = setUp();
  await gesture(scrubber);
  await scrubber.pass(5000);
  scrubber.motion.finish();
  expect(scrubber.seen).toMatchObject({ starts: 1, ends: [end] });
});

test('neither a scroll by the program nor a tap commits a place', async () => {
  const { motion, touch, pass, seen } = setUp();
  motion.scrollTo(800, true);
  touch(100);
  touch(104);
  touch();
  await pass(5000);
  expect(seen).toEqual({ starts: 0, causes: new Set(['program']), ends: [] });
  expect(motion.wasDrag()).toBe(false);
});

test('neither a swipe nor a wheel across the content commits a place, nor a wheel turned on past its end', async () => {
  const { motion, pass, seen } = setUp();
  for (const x of [0, 30, 60, 90]) motion.followPointers({ points: [{ x, y: 100 }], atMs: x, isCancelled: false });
  motion.followPointers({ points: [], atMs: 100, isCancelled: false });
  motion.turnWheel(0);
  motion.scrollTo(MAX_OFFSET, false);
  motion.turnWheel(100);
  await pass(5000);
  expect(seen).toMatchObject({ starts: 0, ends: [] });
});
