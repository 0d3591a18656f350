import type { RootState } from '#app/root_state.ts';
import {
  countCausedRecomputation,
  getIsMeasuringSelectorCausedRecomputations,
} from '#device/diagnostics/performance_timers.ts';

/**
 * Every value derived from the store is read through a named selector. It keeps the last inputs and the last answer:
 * unchanged inputs give the identical object, so that a screen bound to it doesn't draw again.
 */
export interface Selector<R, Values extends readonly unknown[] = readonly never[]> {
  (state: RootState): R;
  readonly selectorName: string;
  readonly __isInstrumentedSelector: true;
  readonly resultFunc: (...values: Values) => R;
}

export interface SelectorOptions<R> {
  /** Where this calls a new answer equal to the last one, the last object is given again. */
  readonly outputsAreEqual?: (a: R, b: R) => boolean;
}

export type AnySelector = (state: RootState) => unknown;
export type ValuesOf<S extends readonly AnySelector[]> = {
  [K in keyof S]: S[K] extends (state: RootState) => infer V ? V : never;
};

export const EMPTY_ARRAY: readonly never[] = Object.freeze([]);
export const EMPTY_ARRAY_FUNC = (): readonly never[] => EMPTY_ARRAY;
export const EMPTY_OBJECT: Readonly<Record<string, never>> = Object.freeze({});

export function selectState(state: RootState): RootState {
  return state;
}

export function createSelector<S extends readonly AnySelector[], R>(
  name: string,
  ...rest: [...inputs: S, resultFunc: (...values: ValuesOf<S>) => R]
): Selector<R, ValuesOf<S>>;
export function createSelector<S extends readonly AnySelector[], R>(
  name: string,
  ...rest: [...inputs: S, resultFunc: (...values: ValuesOf<S>) => R, options: SelectorOptions<R>]
): Selector<R, ValuesOf<S>>;
export function createSelector(name: string, ...rest: unknown[]): Selector<unknown, readonly unknown[]> {
  const last = rest.at(-1);
  const options = typeof last === 'function' ? undefined : (last as SelectorOptions<unknown>);
  const functions = (options ? rest.slice(0, -1) : rest) as ((...values: readonly unknown[]) => unknown)[];
  const resultFunc = functions.at(-1);
  const inputs = functions.slice(0, -1) as AnySelector[];
  const missing = functions.findIndex((fn) => typeof fn !== 'function');
  // Selectors are built while files load: an import loop shows here, by name, instead of at the first read.
  if (!resultFunc || missing !== -1) throw new Error(`${name}: input ${missing} is no function (import loop?)`);

  const outputsAreEqual = options?.outputsAreEqual;
  let lastState: RootState | undefined;
  let lastValues: unknown[] | undefined;
  let lastOutput: unknown;

  const select = (state: RootState): unknown => {
    if (lastValues && state === lastState) return lastOutput;
    let changed = !lastValues;
    const values = new Array<unknown>(inputs.length);
    for (let i = 0; i < inputs.length; i += 1) {
      const value = (inputs[i] as AnySelector)(state);
      values[i] = value;
      if (!changed && !Object.is(value, lastValues?.[i])) changed = true;
    }
    if (changed) {
      if (lastValues && getIsMeasuringSelectorCausedRecomputations()) countCauses(inputs, lastValues, values);
      const output = resultFunc(...values);
      if (!lastValues || !outputsAreEqual?.(output, lastOutput)) lastOutput = output;
      lastValues = values;
    }
    lastState = state;
    return lastOutput;
  };
  return Object.assign(select, { selectorName: name, __isInstrumentedSelector: true as const, resultFunc });
}

function countCauses(inputs: readonly AnySelector[], before: readonly unknown[], after: readonly unknown[]): void {
  for (const [i, input] of inputs.entries()) {
    if (!Object.is(before[i], after[i]))
      countCausedRecomputation('selectorName' in input ? String(input.selectorName) : input.name);
  }
}
