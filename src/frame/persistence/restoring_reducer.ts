import type { Action } from '#core/store/actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import type { SliceReducers } from '#core/store/root_reducer.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';

/**
 * A slice that throws on what was stored would throw again at every start: it gets the loaded state once more without its
 * own value, and at last without anything.
 */
export function withoutFatalRestores<Root extends object>(
  reducers: SliceReducers<Root>,
  storedKeys: Readonly<Record<string, readonly string[]>>,
): SliceReducers<Root> {
  const guarded = Object.entries(reducers as Readonly<Record<string, Reducer<unknown>>>).map(([slice, reducer]) => [
    slice,
    (state: unknown, action: Action) => {
      if (!globalLoaded.guard(action)) return reducer(state, action);
      for (const payload of [action.payload, without(storedKeys[slice] ?? [], action.payload)]) {
        try {
          return reducer(state, { ...action, payload });
        } catch (error) {
          crashReports.current.captureException(error);
        }
      }
      return reducer(state, { ...action, payload: {} });
    },
  ]);
  return Object.fromEntries(guarded) as SliceReducers<Root>;
}

function without(keys: readonly string[], loaded: StoredRecord): StoredRecord {
  return Object.fromEntries(Object.entries(loaded).filter(([key]) => !keys.includes(key)));
}
