import type { RootState } from '#app/root_state.ts';
import type { Action, Dispatch, Dispatchable } from '#core/store/actions.ts';
import type { Effect, Reducer } from '#core/store/commands.ts';
import { getReducedEffects, getReducedState } from '#core/store/commands.ts';
import { withoutSecrets } from '#core/texts/secret_masking.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { dispatchPerf, getIsMeasuringPerf } from '#device/diagnostics/performance_timers.ts';
import { stateInspector } from '#device/diagnostics/state_inspector.ts';

export interface Store {
  readonly getState: () => RootState;
  readonly dispatch: Dispatch;
  /** The listener runs after every reduction, also when nothing changed; the returned function ends it. */
  readonly subscribe: (listener: () => void) => () => void;
  /**
   * For a watcher that answers to changes with actions. It hears the state after each update, in order, once the
   * outermost dispatch has started its commands. So what it queues comes behind its cause. The returned function ends
   * it.
   */
  readonly watch: (watcher: Watcher) => () => void;
}

type Watcher = (state: RootState) => void;

/**
 * The store. The order of one dispatch is a contract that screens and queues rely on:
 * 1. a dispatched function is resolved against the current state;
 * 2. the reducer runs;
 * 3. the state is replaced and the subscribers are told;
 * 4. the commands of this reduction start, in order, each running up to its first wait before `dispatch` returns;
 *    the outermost dispatch then tells the watchers of all updates so far;
 * 5. lists of actions, and the success and failure actions of commands, follow in a promise turn.
 */
export function makeStore(reducer: Reducer<RootState>, initialState: RootState): Store {
  let state = initialState;
  let isReducing = false;
  const listeners = new Set<() => void>();
  const watchers = new Set<Watcher>();
  /** Each update with the watchers that were there when it happened: a later one has seen its state already. */
  const untoldUpdates: { readonly state: RootState; readonly watchers: readonly Watcher[] }[] = [];
  let isDispatching = false;
  const inspector = stateInspector.current.connect(initialState);

  const getState = () => state;

  const dispatch: Dispatch = (dispatched) => {
    if (isDispatching) return update(dispatched);
    isDispatching = true;
    try {
      update(dispatched);
    } finally {
      tellWatchers();
      isDispatching = false;
    }
  };

  function update(dispatched: Dispatchable): void {
    const before = state;
    const action = resolve(dispatched, state);
    const stopTimer = getIsMeasuringPerf() ? dispatchPerf.start(action.type) : undefined;
    if (isReducing) throw new Error(`${action.type} was dispatched inside a reducer: return withActions instead`);
    isReducing = true;
    let effects: readonly Effect[];
    try {
      const result = reducer(state, action);
      state = getReducedState(result);
      effects = getReducedEffects(result);
    } finally {
      isReducing = false;
    }
    inspector?.send({ ...action, payload: withoutSecrets(action.payload, action.type) }, withoutSecrets(state));
    if (state !== before) untoldUpdates.push({ state, watchers: [...watchers] });
    tellListeners();
    stopTimer?.();
    for (const effect of effects) start(effect);
  }

  /** What a watcher dispatches is reduced at once, and told in its turn. */
  function tellWatchers(): void {
    for (let told = untoldUpdates.shift(); told; told = untoldUpdates.shift()) {
      for (const watcher of told.watchers) {
        try {
          if (watchers.has(watcher)) watcher(told.state);
        } catch (error) {
          crashReports.current.captureException(error);
        }
      }
    }
  }

  function tellListeners(): void {
    // A copy: a listener that joins or leaves while the others are told counts from the next dispatch on.
    for (const listener of [...listeners]) {
      try {
        listener();
      } catch (error) {
        crashReports.current.captureException(error);
      }
    }
  }

  function start(effect: Effect): void {
    if (effect.kind === 'call') {
      effect.call();
    } else if (effect.kind === 'actions') {
      const { actions } = effect;
      if (actions.length) void Promise.resolve().then(() => dispatchAll(actions));
    } else {
      void run(effect);
    }
  }

  async function run({ run: command, onSuccess, onFailure }: Extract<Effect, { kind: 'run' }>): Promise<void> {
    let next: Dispatchable | undefined;
    try {
      const result = await command(getState, dispatch);
      next = onSuccess?.(result as never);
    } catch (error) {
      next = onFailure(error);
    }
    if (next) dispatchAll([next]);
  }

  function dispatchAll(actions: readonly Dispatchable[]): void {
    for (const action of actions) {
      try {
        dispatch(action);
      } catch (error) {
        // Only a developer's bundle lets a reducer's error through; the actions behind this one still count.
        crashReports.current.captureException(error);
      }
    }
  }

  return {
    getState,
    dispatch,
    subscribe(listener) {
      const own = () => listener();
      listeners.add(own);
      return () => {
        listeners.delete(own);
      };
    },
    watch(watcher) {
      const own: Watcher = (told) => watcher(told);
      watchers.add(own);
      return () => {
        watchers.delete(own);
      };
    },
  };
}

function resolve(dispatched: Dispatchable, state: RootState): Action {
  // The remote log's events have no stamps, and the one reducer that answers them reads none.
  return (typeof dispatched === 'function' ? dispatched(state) : dispatched) as Action;
}
