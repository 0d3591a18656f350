/*
 * Runs `loadVideo` against a fake phone whose HTTP answers and clock the tests steer, and counts
 * requests and complaints. Each test sets its answers before loading, then moves the clock to let
 * retries happen.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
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
  // The library's own tries make this number vary, so the next round need only exceed it.
  const ofFirstRound = asked();
  await phone.clock.advance(10_000);
  await vi.waitFor(() => expect(asked()).toBeGreaterThan(ofFirstRound));
  leave();
  expect(complain).toHaveBeenCalledTimes(1);
});

// Columns: statuses in order, expected requests, expected complaints. A 404 is an answer, so it
// isn't retried.
test.each([
  ['that a short loss of the network held up is there soon after it', [0, 0, 200], 3, 0],
  ['that nobody sends is given up in the end', [0, 0, 0, 0, 0], 5, 1],
  ['that its host lacks is given up at once', [404], 1, 1],
])('a file %s', async (_, statuses, requests, complaints) => {
  const makeAddress = vi.fn(() => 'blob:video');
  // Extends the real class because `loadVideo` also parses addresses with `URL`.
  const withAddresses = class extends URL {
    static override createObjectURL = makeAddress;
    static override revokeObjectURL = () => {};
  };
  vi.stubGlobal('URL', withAddresses);
  onTestFinished(() => void vi.unstubAllGlobals());
  const left = [...statuses];
  phone.http.answer = () => {
    const status = left.shift();
    // 0, or an exhausted list, gives no answer, which fails the request.
    return status ? { status } : undefined;
  };
  const complain = vi.fn();
  const leave = loadVideo(document.createElement('video'), 'https://events.example/road.mp4', complain);
  // Outlasts all pauses between five tries: 1 + 2 + 4 + 8 = 15 seconds.
  await phone.clock.advance(20_000);
  // An address is made only for a file that arrived, hence `1 - complaints`.
  expect([phone.http.requests.length, complain.mock.calls.length, makeAddress.mock.calls.length]).toEqual([
    requests,
    complaints,
    1 - complaints,
  ]);
  leave();
});
