import { isDevBundle } from '#core/build/build_info.ts';
import type { Action } from '#core/store/actions.ts';
import type { Effect, Reducer, ReducerResult } from '#core/store/commands.ts';
import { getReducedEffects, getReducedState, WithEffects } from '#core/store/commands.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { getIsMeasuringPerf, reducerPerf } from '#device/diagnostics/performance_timers.ts';
import { updateService } from '#device/system/update_service.ts';

export type SliceReducers<Root> = { readonly [K in keyof Root]: Reducer<Root[K]> };

/** While measuring, each slice's reducer runs inside a timer named by its key and the action's type. */
export function wrapReducers<Root extends object>(reducers: SliceReducers<Root>): SliceReducers<Root> {
  const wrapped = Object.entries(reducers as Readonly<Record<string, Reducer<unknown>>>).map(([key, reducer]) => [
    key,
    (state: unknown, action: Action) => {
      if (!getIsMeasuringPerf()) return reducer(state, action);
      const stop = reducerPerf.start(`${key}.${action.type}`);
      try {
        return reducer(state, action);
      } finally {
        stop();
      }
    },
  ]);
  return Object.fromEntries(wrapped) as SliceReducers<Root>;
}

/**
 * Reduces every slice in the plain character order of the keys; that is also the order in which their commands start.
 * When no slice changes, the root state stays the same object.
 */
export function combineSliceReducers<Root extends object>(reducers: SliceReducers<Root>): Reducer<Root> {
  const keys = Object.keys(reducers).sort() as (keyof Root)[];
  const inOrder = keys.map((key) => reducers[key]);
  return (root, action) => {
    let next: Root | undefined;
    let effects: Effect[] | undefined;
    for (let i = 0; i < keys.length; i += 1) {
      const key = keys[i] as keyof Root;
      const slice = root[key];
      const result = (inOrder[i] as Reducer<Root[keyof Root]>)(slice, action);
      if (result === slice) continue;
      const state = getReducedState(result);
      const sliceEffects = getReducedEffects(result);
      if (sliceEffects.length) {
        effects ??= [];
        effects.push(...sliceEffects);
      }
      if (state === slice) continue;
      next ??= { ...root };
      next[key] = state;
    }
    return effects ? new WithEffects(next ?? root, effects) : (next ?? root);
  };
}

/** Each link gets the state that the one before it made; the effects are joined in the order of the links. */
export function chainReducers<Root>(links: readonly Reducer<Root>[]): Reducer<Root> {
  return (root, action) => {
    let result: ReducerResult<Root> = root;
    for (const link of links) {
      const effects = getReducedEffects(result);
      const linked = link(getReducedState(result), action);
      result = effects.length
        ? new WithEffects(getReducedState(linked), [...effects, ...getReducedEffects(linked)])
        : linked;
    }
    return result;
  };
}

export function makeTryCatchReducer<Root>(reducer: Reducer<Root>): Reducer<Root> {
  return (state, action) => tryReduce(reducer, state, action);
}

/**
 * A reducer that throws leaves the state as it was and starts no command. It is reported; then the app starts anew,
 * since nobody knows what the action should have changed. In a developer's bundle the error reaches the dispatcher.
 */
export function tryReduce<Root>(reducer: Reducer<Root>, state: Root, action: Action): ReducerResult<Root> {
  try {
    return reducer(state, action);
  } catch (error) {
    crashReports.current.captureException(error);
    if (isDevBundle()) throw error;
    updateService.current.restartApp();
    return state;
  }
}
