import { deviceHttp, NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import { deviceClock } from '#device/time/clock.ts';

/** Enough for a small answer on a weak network. */
export const ANSWER_LIMIT_MS = 30_000;

/**
 * A request that ends: one that is never answered fails like one without a network, and gives its line back. The phone's
 * own client would wait for ever. An answer that still comes, however slowly, is waited for: the next attempt would be no
 * faster.
 */
export function fetchInTime(url: string, init: RequestInit = {}, limitMs = ANSWER_LIMIT_MS): Promise<Response> {
  const request = new AbortController();
  const clock = deviceClock.current;
  return new Promise((resolve, reject) => {
    const giveUp = () => {
      reject(new TypeError(NETWORK_REQUEST_FAILED, { cause: `Nothing came for ${limitMs} ms` }));
      request.abort();
    };
    let timer = clock.setTimeout(giveUp, limitMs);
    const onProgress = () => {
      clock.clearTimeout(timer);
      timer = clock.setTimeout(giveUp, limitMs);
    };
    deviceHttp.current
      .fetch(url, { ...init, signal: request.signal, onProgress })
      .finally(() => clock.clearTimeout(timer))
      .then(resolve, reject);
  });
}
