import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';

const RETRY_PAUSE_MS = 10 * MILLISECONDS_IN_SECOND;

/** Fetches one need after the other, after a pause. One that fails is fetched again. The returned function ends it. */
export function fetchOfflineNeeds(needs: readonly (() => Promise<unknown>)[], pauseMs: number): () => void {
  const missing = new Set(needs);
  let isWanted = true;

  async function fetchMissing(): Promise<void> {
    await timeout(pauseMs);
    while (isWanted && missing.size > 0) {
      for (const need of missing) {
        // Without a network it stays missing, which is no fault of the program.
        await need().then(
          () => missing.delete(need),
          () => undefined,
        );
      }
      if (missing.size > 0) await timeout(RETRY_PAUSE_MS);
    }
  }

  void fetchMissing();
  return () => {
    isWanted = false;
  };
}
