/**
 * The toolkit's lists build their further rows when the browser has nothing else to do. While the mouse wheel turns that
 * never comes, and a list would end at the rows that it has: from here on idle work waits for so long at most.
 */
const longestWaitMs = 50;

function limitWaiting(): void {
  const { requestIdleCallback } = window;
  // Not every browser has it; the toolkit then doesn't wait either.
  if (!requestIdleCallback) return;
  window.requestIdleCallback = (callback, options) =>
    requestIdleCallback.call(window, callback, { timeout: longestWaitMs, ...options });
}

if (typeof window !== 'undefined') limitWaiting();
