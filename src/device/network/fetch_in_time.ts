import { deviceHttp, NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import { deviceClock } from '#device/time/clock.ts';

/** Enough for a small answer on a weak network. */
export const ANSWER_LIMIT_MS = 30_000;

/**
 * A request that ends: one that is never answered fails like one without a network, and gives its line back. The phone's
 * own client would wait for ever.
 */
export function fetchInTime(url: string, init: RequestInit = {}, limitMs = ANSWER_LIMIT_MS): Promise<Response> {
  const request = new AbortController();
  const clock = deviceClock.current;
  return new Promise((resolve, reject) => {
    const timer = clock.setTimeout(() => {
      reject(new TypeError(NETWORK_REQUEST_FAILED, { cause: `No answer within ${limitMs} ms` }));
      request.abort();
    }, limitMs);
    deviceHttp.current
      .fetch(url, { ...init, signal: request.signal })
      .finally(() => clock.clearTimeout(timer))
      .then(resolve, reject);
  });
}
