import type { Action } from '#core/store/actions.ts';

/** Somebody who waits for a later action. */
export interface FutureActionAwaiter {
  readonly guard: (action: Action) => boolean;
  /** Called once, when the store already holds what the action changed. */
  readonly callback: (action: Action) => void;
}

export type FutureActionsState = readonly FutureActionAwaiter[];

export const initialFutureActionsState: FutureActionsState = [];
