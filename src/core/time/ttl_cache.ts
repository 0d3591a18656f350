import { deviceNow } from '#core/time/synced_clock.ts';

/**
 * Runs the function at most once per `lifetimeMs` of device time; in between, the kept result is given whatever the
 * arguments are.
 */
export function ttlCache<Args extends readonly unknown[], R>(
  fn: (...args: Args) => R,
  lifetimeMs: number,
): (...args: Args) => R {
  let kept: { readonly result: R; readonly ranAtMs: number } | undefined;
  return (...args) => {
    const nowMs = deviceNow();
    // A run that lies in the future was before somebody set the clock back.
    if (!kept || nowMs >= kept.ranAtMs + lifetimeMs || nowMs < kept.ranAtMs) {
      kept = { result: fn(...args), ranAtMs: nowMs };
    }
    return kept.result;
  };
}
