/*
 * Wraps every slice reducer so that a stored value it cannot digest does not stop the start. Only
 * globalLoaded gets this treatment; an error on another action reaches the caller as usual.
 */
import type { Action } from '#core/actions.ts';
import type { Reducer } from '#core/commands.ts';
import { crashReports } from '#device/crash_reports.ts';
import { persistedKeys, persistedSlices } from '#frame/persisted_keys_constants.ts';
import { globalLoaded } from '#frame/persistence_actions.ts';

type SliceReducers<Root> = { readonly [K in keyof Root]: Reducer<Root[K]> };

/**
 * A slice that throws on its stored value would throw again at every start: it gets the loaded state once more, without
 * that value.
 */
export function withoutFatalRestores<Root extends object>(reducers: SliceReducers<Root>): SliceReducers<Root> {
  const guarded = Object.entries(reducers as Readonly<Record<string, Reducer<unknown>>>).map(([slice, reducer]) => [
    slice,
    (state: unknown, action: Action) => {
      if (!globalLoaded.guard(action)) return reducer(state, action);
      try {
        // Reducers must return their result synchronously for this catch to see the error.
        return reducer(state, action);
      } catch (error) {
        crashReports.current.captureException(error);
        // Starts again from the same `state`, so nothing of the failed attempt carries over. This
        // call lies outside the try: a second error is thrown on.
        return reducer(state, { ...action, payload: withoutSlice(slice, action.payload) });
      }
    },
  ]);
  return Object.fromEntries(guarded) as SliceReducers<Root>;
}

function withoutSlice(slice: string, loaded: Readonly<Record<string, unknown>>): Readonly<Record<string, unknown>> {
  // One slice may own several persisted keys, and all of them are dropped, since the error does
  // not tell which one caused it.
  const ownKeys: readonly string[] = persistedKeys.filter((key) => persistedSlices[key] === slice);
  return Object.fromEntries(Object.entries(loaded).filter(([key]) => !ownKeys.includes(key)));
}
