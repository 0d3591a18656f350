import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { makeCommand, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { globalRegisterFutureActionAwaiter } from '#frame/future_actions/future_actions_actions.ts';
import type { FutureActionAwaiter, FutureActionsState } from '#frame/future_actions/future_actions_state.ts';

export function futureActionsReducer(state: FutureActionsState, action: Action): ReducerResult<FutureActionsState> {
  if (globalResetStateOnSignout.guard(action)) return state;
  if (globalRegisterFutureActionAwaiter.guard(action)) return [...state, action.payload];

  const matched: FutureActionAwaiter[] = [];
  const waiting: FutureActionAwaiter[] = [];
  for (const awaiter of state) (awaiter.guard(action) ? matched : waiting).push(awaiter);
  if (!matched.length) return state;
  return withSilentSideEffect(
    waiting,
    makeCommand('futureActionsReducer', async () => {
      for (const { callback } of matched) callback(action);
    }),
  );
}
