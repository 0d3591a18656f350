import { expect, test } from 'vitest';
import { makeFakeClock } from '#device/testing/fake_clock.ts';
import { makeSkippingClock } from '#device/time/skipping_clock.ts';

test('a skip runs the timeouts that fall due, in their order, and shortens the others', async () => {
  const beneath = makeFakeClock(1000);
  const clock = makeSkippingClock(beneath, 500);
  const ran: string[] = [];
  clock.setTimeout(() => ran.push('second'), 40_000);
  clock.setTimeout(() => ran.push('first'), 20_000);
  clock.setTimeout(() => ran.push('later'), 61_000);
  const cancelled = clock.setTimeout(() => ran.push('cancelled'), 30_000);

  clock.setAhead(60_500);
  clock.clearTimeout(cancelled);
  await beneath.advance(999);
  expect([clock.nowMs(), ran]).toEqual([62_499, ['first', 'second']]);
  await beneath.advance(100_000);
  expect(ran).toEqual(['first', 'second', 'later']);
});
