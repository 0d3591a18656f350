import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { loadVideo } from './video_source.ts';

let phone: FakePhone;
beforeEach(() => {
  phone = installFakePhone();
});
afterEach(() => phone.restore());

test('a stream that gets no answer is asked for again until it is left, and complains once', async () => {
  phone.http.answer = () => ({ status: 503 });
  const complain = vi.fn();
  const leave = loadVideo(document.createElement('video'), 'https://cameras.example/live.m3u8', complain);
  const asked = () => phone.http.requests.length;
  // The library itself tries more than once, by the page's own clock.
  await vi.waitFor(() => expect(complain).toHaveBeenCalled(), { timeout: 30_000 });
  const ofFirstRound = asked();
  await phone.clock.advance(10_000);
  await vi.waitFor(() => expect(asked()).toBeGreaterThan(ofFirstRound));
  leave();
  expect(complain).toHaveBeenCalledTimes(1);
});
