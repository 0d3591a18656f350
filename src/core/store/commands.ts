import type { Action, Dispatch, Dispatchable, GetState } from '#core/store/actions.ts';
import { globalError } from '#core/store/global_actions.ts';
import { getFlowsStoreId } from '#core/store/store_identity.ts';
import { commandPerf, getIsMeasuringPerf, reduxLoopPerf } from '#device/diagnostics/performance_timers.ts';

/**
 * Side effects never run inside a reducer. A reducer returns its new state together with commands, and the store starts
 * them once the new state is in place (see `store.ts` for the order).
 */
export interface Command<R = unknown> {
  (getState: GetState, dispatch: Dispatch): Promise<R>;
  readonly __brixPerfInstrumentation_name?: string;
}

/** What the store is asked to do after a reduction. */
export type Effect =
  | {
      readonly kind: 'run';
      readonly run: Command;
      readonly onSuccess?: ((result: never) => Action) | undefined;
      readonly onFailure: (error: unknown) => Dispatchable;
    }
  | { readonly kind: 'actions'; readonly actions: readonly Dispatchable[] }
  | { readonly kind: 'call'; readonly call: () => void };

/** A new state with the effects that follow it; made only by the functions below. */
export class WithEffects<S> {
  readonly state: S;
  readonly effects: readonly Effect[];

  constructor(state: S, effects: readonly Effect[]) {
    this.state = state;
    this.effects = effects;
  }
}

export type ReducerResult<S> = S | WithEffects<S>;
export type Reducer<S> = (state: S, action: Action) => ReducerResult<S>;

/** The state part of a reducer's result. */
export function getReducedState<S>(result: ReducerResult<S>): S {
  return result instanceof WithEffects ? result.state : result;
}

export function getReducedEffects(result: unknown): readonly Effect[] {
  return result instanceof WithEffects ? result.effects : [];
}

export function makeCommand<R>(name: string, fn: (getState: GetState, dispatch: Dispatch) => Promise<R>): Command<R> {
  const command = (getState: GetState, dispatch: Dispatch) => timed(name, () => fn(getState, dispatch));
  return Object.assign(command, { __brixPerfInstrumentation_name: name });
}

/** A command over a narrowed view of the state: callers pass what `createSelectionForCommand` makes. */
export function makeCommandWithSelection<Selection, R>(
  name: string,
  fn: (select: () => Selection, dispatch: Dispatch) => Promise<R>,
): (select: () => Selection, dispatch: Dispatch) => Promise<R> {
  return (select, dispatch) => timed(name, () => fn(select, dispatch));
}

export function createSelectionForCommand<S extends Record<string, (state: ReturnType<GetState>) => unknown>>(
  getState: GetState,
  selectors: S,
): () => { [K in keyof S]: ReturnType<S[K]> } {
  return () => {
    const state = getState();
    const selection = Object.entries(selectors).map(([key, select]) => [key, select(state)]);
    return Object.fromEntries(selection) as { [K in keyof S]: ReturnType<S[K]> };
  };
}

/** Starts all commands at once; the first rejection rejects the whole, while the others run on. */
export function combineCommands<R>(commands: readonly Command<R>[]): Command<R[]> {
  return async (getState, dispatch) => Promise.all(commands.map((command) => command(getState, dispatch)));
}

/** The given actions follow the reduction, in order, back to back. */
export function withActions<S>(state: ReducerResult<S>, ...actions: readonly Dispatchable[]): WithEffects<S> {
  const label = () => `withActions.(${actions.map((action) => action.type).join(',')})`;
  return withEffect(state, label, { kind: 'actions', actions });
}

export function withSideEffect<S, R>(
  state: ReducerResult<S>,
  command: Command<R>,
  makers: {
    readonly successActionCreator?: ((result: R) => Action) | undefined;
    readonly failActionCreator?: ((error: unknown) => Dispatchable) | undefined;
  } = {},
): WithEffects<S> {
  const label = () => `withSideEffect.${command.__brixPerfInstrumentation_name ?? 'unknownFn2'}`;
  return withEffect(state, label, {
    kind: 'run',
    run: heldBackInForeignStore(command),
    onSuccess: makers.successActionCreator,
    onFailure: makers.failActionCreator ?? globalError,
  });
}

/** Runs a command whose result nobody waits for; a failure still becomes "GLOBAL_ERROR". */
export function withSilentSideEffect<S>(state: ReducerResult<S>, command: Command): WithEffects<S> {
  const label = () => `withSilentSideEffect.${command.__brixPerfInstrumentation_name ?? 'unknownFn1'}`;
  return withEffect(state, label, { kind: 'run', run: heldBackInForeignStore(command), onFailure: globalError });
}

function withEffect<S>(result: ReducerResult<S>, label: () => string, effect: Effect): WithEffects<S> {
  return new WithEffects(getReducedState(result), [
    ...getReducedEffects(result),
    ...timeCommandThroughput(label, effect),
  ]);
}

/** While measuring, tells how long a command waits from the reducer's return to its start. */
export function timeCommandThroughput(label: () => string, effect: Effect): readonly Effect[] {
  if (!getIsMeasuringPerf()) return [effect];
  const stop = reduxLoopPerf.start(`throughput.${label()}`);
  return [effect, { kind: 'call', call: stop }];
}

/**
 * A process that replaces its store raises the store counter; commands scheduled by the former store then find a
 * foreign id in their state and do nothing.
 */
function heldBackInForeignStore<R>(command: Command<R>): Command<R | undefined> {
  return async (getState, dispatch) => {
    const { storeId } = getState().internalFlowsTestState;
    return storeId && storeId !== getFlowsStoreId() ? undefined : command(getState, dispatch);
  };
}

function timed<R>(name: string, run: () => Promise<R>): Promise<R> {
  if (!getIsMeasuringPerf()) return run();
  const stop = commandPerf.start(name);
  return run().finally(stop);
}
