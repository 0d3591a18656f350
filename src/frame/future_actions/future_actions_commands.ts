import type { Action, Dispatch } from '#core/store/actions.ts';
import { globalRegisterFutureActionAwaiter } from '#frame/future_actions/future_actions_actions.ts';

type Guard<A extends Action> = ((action: Action) => action is A) | ((action: Action) => boolean);

/**
 * The next action that the guard lets through; the store then already holds what it changed. The wait has no end of its
 * own: one that may be settled by something else belongs into `firstToSettle`.
 */
export function futureAction<A extends Action = Action>(
  dispatch: Dispatch,
  guard: Guard<A>,
  settled?: AbortSignal,
): Promise<A> {
  return new Promise((resolve) => {
    dispatch(
      globalRegisterFutureActionAwaiter({
        // A wait that nobody needs any more takes any action, and so leaves the store with the next one.
        guard: (action) => settled?.aborted || guard(action),
        callback: (action) => resolve(action as A),
      }),
    );
  });
}

/**
 * Races waits against each other or a timer:
 *
 *     firstToSettle((settled) => [futureAction(dispatch, uploaded.guard, settled), timeout(5000)])
 */
export async function firstToSettle<T>(startWaits: (settled: AbortSignal) => readonly Promise<T>[]): Promise<T> {
  const race = new AbortController();
  try {
    return await Promise.race(startWaits(race.signal));
  } finally {
    race.abort();
  }
}
