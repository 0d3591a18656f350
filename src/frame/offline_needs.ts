import { MILLISECONDS_IN_SECOND } from '#core/time_constants.ts';
import { timeout } from '#core/waits.ts';

const FIRST_PAUSE_MS = 200;
const RETRY_PAUSE_MS = 10 * MILLISECONDS_IN_SECOND;

/** One after the other, once the first screen is drawn; what fails is asked for again. The returned function ends it. */
export function fetchOfflineNeeds(needs: readonly (() => Promise<unknown>)[]): () => void {
  const missing = new Set(needs);
  let isWanted = true;

  async function fetchMissing(): Promise<void> {
    await timeout(FIRST_PAUSE_MS);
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
