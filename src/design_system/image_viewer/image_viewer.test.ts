/*
 * Plays finger movements through real recognizers into the carousel and zoom graphs, on a fake
 * clock, and checks where offset, scale and flags come to rest. openCarousel and openPicture build
 * a graph with its flags and a touch function from handOn, which feeds each step, evaluates the
 * graph and lets the fake time pass. No component is rendered: where paging and zooming meet, the
 * tests write the other side's flag themselves.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { makeCarouselGraph } from '#design_system/image_viewer/carousel_graph.ts';
import { makeZoomGraph } from '#design_system/image_viewer/zoom_graph.ts';
import type { SimpleClock } from '#device/gestures/animated_graph.ts';
import { animatedValue, makeSimpleClock, runGraph } from '#device/gestures/animated_graph.ts';
import type { Recognizer } from '#device/gestures/gesture_recognizers.ts';
import {
  makeDoubleTapRecognizer,
  makePanRecognizer,
  makePinchRecognizer,
} from '#device/gestures/gesture_recognizers.ts';
import type { Point } from '#device/input/pointers.ts';
import type { FakeClock } from '#device/testing/fake_clock.ts';
import { makeFakeClock } from '#device/testing/fake_clock.ts';
import { deviceClock } from '#device/time/clock.ts';

let time: FakeClock;
let restore: () => void;
beforeEach(() => {
  time = makeFakeClock(0);
  restore = deviceClock.replace(time);
});
afterEach(() => restore());

const layout = { width: 360, height: 640 };

/** Fingers on a graph: each step says where they are, and how long it takes until the next one. */
function handOn(recognizers: readonly Recognizer[], graph: () => void, clock: SimpleClock) {
  const running = runGraph(graph, clock);
  return async function touch(...steps: (readonly [points: readonly Point[], durationMs: number])[]) {
    for (const [points, durationMs] of steps) {
      const change = { points, atMs: time.monotonicMs(), isCancelled: false };
      for (const recognizer of recognizers) recognizer.follow(change);
      running.evaluate();
      // Frames that are due run here, before the next step moves the fingers.
      await time.advance(durationMs);
    }
  };
}

const at = (x: number, y = 300): Point => ({ x, y });
/**
 * Centred on the middle of the 360 wide layout: a span of 120 gives x 120 and 240.
 */
const apart = (span: number): readonly Point[] => [at(180 - span / 2), at(180 + span / 2)];
const restMs = 3000;

function openCarousel(pageCount: number) {
  const flags = { canCarousel: animatedValue(1), canZoom: animatedValue(1) };
  const [drag, clock] = [makePanRecognizer(1), makeSimpleClock()];
  const carousel = makeCarouselGraph({ ...flags, pageWidth: layout.width, pageCount, drag, clock });
  return { ...flags, offset: carousel.pageOffset, touch: handOn([drag], carousel.evaluate, clock) };
}

// A page is 360 wide, so half a page is 180. The fast swipe covers only 130 and needs its speed to
// get past that. The slow drags repeat their last place, which leaves the distance to decide: 140
// stays below 180, 250 goes past it.
describe('the carousel', () => {
  test.each([
    ['a short, fast swipe leads to the next page', 3, [at(300), at(288), at(250), at(210), at(170)], 16, -360],
    ['a slow drag of less than half a page comes back', 3, [at(300), at(280), at(160), at(160)], 200, 0],
    ['a slow drag of more than half a page leads on', 3, [at(350), at(330), at(100), at(100)], 200, -360],
    ['one picture stays where it is', 1, [at(300), at(285), at(200)], 16, 0],
  ])('%s', async (_, pageCount, path, stepMs, expected) => {
    const { offset, touch } = openCarousel(pageCount);
    await touch(...path.map((place) => [[place], stepMs] as const), [[], restMs]);
    // Math.round can give -0 for a small negative offset; toBeCloseTo takes it for 0, toBe would
    // not.
    expect(offset.current).toBeCloseTo(expected, 10);
  });

  test('beyond the first page it holds, and until it has come to rest nothing can be zoomed', async () => {
    const { offset, canZoom, touch } = openCarousel(2);
    await touch([[at(100)], 16], [[at(120)], 16], [[at(300)], 16]);
    // A move to the right asks for a positive offset, which is cut to 0, while canZoom is 0 from
    // the start of the drag.
    expect([offset.current, canZoom.current]).toEqual([0, 0]);
    await touch([[at(20)], 200], [[], restMs]);
    expect(canZoom.current).toBe(1);
  });

  test('it stands still while a picture is zoomed, and when a second finger comes', async () => {
    const { offset, canCarousel, touch } = openCarousel(2);
    canCarousel.current = 0;
    await touch([[at(300)], 16], [[at(280)], 16], [[at(100)], 16], [[], restMs]);
    expect(offset.current).toBe(0);
    canCarousel.current = 1;
    // A second finger comes down in the course of the drag, and the single one left afterwards
    // doesn't page either.
    await touch([[at(300)], 16], [[at(280), at(50)], 16], [[at(100), at(50)], 16], [[at(60)], 16], [[], restMs]);
    expect(offset.current).toBe(0);
  });
});

function openPicture(picture = { width: 360, height: 640 }) {
  const flags = { canCarousel: animatedValue(1), canZoom: animatedValue(1) };
  const recognizers = { pinch: makePinchRecognizer(), pan: makePanRecognizer(), doubleTap: makeDoubleTapRecognizer() };
  const clock = makeSimpleClock();
  const zoom = makeZoomGraph({ ...recognizers, ...flags, layout, picture, clock });
  return { ...flags, zoom, touch: handOn(Object.values(recognizers), zoom.evaluate, clock) };
}

/**
 * Two of these in a row make a double tap: the second touch comes 60 ms after the first lift.
 */
const tap = [
  [[at(180)], 40],
  [[], 60],
] as const;

// The factor counts from the second span: 720 / 120 is 6 and is cut to 4, 140 / 280 is 0.5 and
// springs back to 1, 156 / 120 is 1.3 and stays.
describe('a picture', () => {
  test.each([
    ['a pinch stops at scale 4', [100, 120, 720], 4, 0],
    ['one that ends below 1 springs back, and paging works again', [300, 280, 140], 1, 1],
    ['one that ends above 1 stays, and paging is locked', [100, 120, 156], 1.3, 0],
  ])('%s', async (_, spans, scale, canCarousel) => {
    const picture = openPicture();
    await picture.touch(...spans.map((span) => [apart(span), 16] as const), [[], restMs]);
    expect([picture.zoom.scale.current, picture.canCarousel.current]).toEqual([scale, canCarousel]);
  });

  test('a double tap leads to scale 2, the next one back to 1', async () => {
    const { zoom, canCarousel, touch } = openPicture();
    await touch(...tap, ...tap);
    await time.advance(restMs);
    expect([zoom.scale.current, canCarousel.current]).toEqual([2, 0]);
    await touch(...tap, ...tap);
    await time.advance(restMs);
    expect([zoom.scale.current, canCarousel.current]).toEqual([1, 1]);
  });

  test('a double tap during the animation waits for its end', async () => {
    const { zoom, touch } = openPicture();
    // Were the second double tap dropped, the scale would rest at 2.
    await touch(...tap, ...tap, ...tap, ...tap);
    await time.advance(restMs);
    expect(zoom.scale.current).toBe(1);
  });

  test('slow taps, and taps while the carousel moves, do nothing', async () => {
    const { zoom, canZoom, touch } = openPicture();
    // With 260 ms between them the two taps don't count as one double tap.
    await touch(...tap, [[], 200], ...tap);
    canZoom.current = 0;
    await touch([[], 500], ...tap, ...tap);
    // The double tap was used up while the flag was 0, so setting it to 1 must not zoom now.
    canZoom.current = 1;
    await touch([[], restMs]);
    expect(zoom.scale.current).toBe(1);
  });

  test('a slow frame does not lead beyond the target', async () => {
    const { zoom, touch } = openPicture();
    await touch(...tap, [[at(180)], 40], [[], 0]);
    // From here on each requested frame comes after 400 ms, so every step of the animation has a
    // long gap to deal with.
    time.requestFrame = (run) => time.setTimeout(() => run(time.monotonicMs()), 400);
    for (let i = 0; i < 10; i += 1) {
      await time.advance(400);
      expect(zoom.scale.current).toBeLessThanOrEqual(2);
    }
    expect(zoom.scale.current).toBe(2);
  });

  test('its edges never come inside the screen, and at scale 1 it does not move', async () => {
    // Fitted it is 360 wide and 180 high, in a screen of 360 by 640.
    const { zoom, touch } = openPicture({ width: 2000, height: 1000 });
    const drag = [
      [[at(100, 100)], 16],
      [[at(120, 120)], 16],
      [[at(900, 900)], 16],
      [[], 500],
    ] as const;
    await touch(...drag);
    expect([zoom.offsetX.current, zoom.offsetY.current]).toEqual([0, 0]);
    await touch(...tap, ...tap);
    await time.advance(restMs);
    await touch(...drag);
    // At scale 2 the picture is 720 by 360: (720 - 360) / 2 / 2 gives 90 sideways, and 360 is less
    // than the screen's height of 640, which gives 0.
    expect([zoom.offsetX.current, zoom.offsetY.current]).toEqual([90, 0]);
  });
});
