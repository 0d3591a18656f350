import { expect, onTestFinished, test } from 'vitest';
import { watchScrollEnd } from '#device/input/scroll_end.ts';
import { makeFakeClock } from '#device/testing/fake_clock.ts';
import { deviceClock } from '#device/time/clock.ts';

test('in a browser that tells no end of a scroll it ends with the glide, not while a finger holds it', async () => {
  const clock = makeFakeClock(0);
  onTestFinished(deviceClock.replace(clock));
  const element = Object.assign(new EventTarget(), { scrollLeft: 0 });
  const ends: number[] = [];
  const stop = watchScrollEnd(element as unknown as HTMLElement, () => ends.push(element.scrollLeft));
  const touch = (type: string, fingers: number) =>
    element.dispatchEvent(Object.assign(new Event(type), { touches: Array.from({ length: fingers }) }));
  const scrollTo = (scrollLeft: number) => {
    element.scrollLeft = scrollLeft;
    element.dispatchEvent(new Event('scroll'));
  };

  touch('touchstart', 1);
  scrollTo(200);
  await clock.advance(1000);
  touch('touchend', 0);
  for (const left of [260, 330, 390]) {
    await clock.advance(100);
    scrollTo(left);
  }
  await clock.advance(1000);
  expect(ends).toEqual([390]);

  scrollTo(0);
  stop();
  await clock.advance(1000);
  expect(ends).toHaveLength(1);
});
