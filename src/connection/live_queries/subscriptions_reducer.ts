import { globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import { globalReset, globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { QueryName } from '#documents/operations.ts';
import { findQuery } from '#documents/operations.ts';
import {
  globalMarkQueryAsLoading,
  globalResubscribeToQuery,
  globalUpdate,
  hasResult,
} from '#frame/live_results/subscriptions_actions.ts';
import type { SubscriptionEntry, SubscriptionsState } from '#frame/live_results/subscriptions_state.ts';
import { initialSubscriptionsState } from '#frame/live_results/subscriptions_state.ts';

export const subscriptionsReducer: Reducer<SubscriptionsState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialSubscriptionsState;
  if (globalReset.guard(action)) {
    return { ...initialSubscriptionsState, CurrentUser: state.CurrentUser, CurrentOrg: state.CurrentOrg };
  }
  if (globalMutationSuccess.guard(action)) {
    return (action.payload.resubscribeToQueries ?? []).reduce(withRaisedKey, state);
  }
  if (globalResubscribeToQuery.guard(action)) return withRaisedKey(state, action.payload.query.name);
  if (globalUpdate.guard(action)) {
    const { query, result, state: entryState = 'subscribed' } = action.payload;
    if (!hasResult(action.payload)) return state;
    const resubscribeKey = state[query.name]?.resubscribeKey ?? 0;
    return withEntry(state, query.name, { value: result, state: entryState, resubscribeKey });
  }
  if (globalMarkQueryAsLoading.guard(action)) {
    const { name } = action.payload.query;
    const entry = state[name];
    return entry ? withEntry(state, name, { ...entry, state: 'loading' }) : state;
  }
  return state;
};

/** Makes the query subscribe afresh. One that has no result yet is being subscribed anyway. */
function withRaisedKey(state: SubscriptionsState, queryName: string): SubscriptionsState {
  const name = findQuery(queryName)?.name as QueryName | undefined;
  const entry = name && state[name];
  return entry ? withEntry(state, name, { ...entry, resubscribeKey: entry.resubscribeKey + 1 }) : state;
}

function withEntry(state: SubscriptionsState, name: QueryName, entry: SubscriptionEntry<unknown>): SubscriptionsState {
  return { ...state, [name]: entry };
}
