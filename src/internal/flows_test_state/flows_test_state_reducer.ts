/*
 * Keeps the id of the store that a flows test runs on. One action sets it, a sign-out drops it,
 * and other actions return the same state object.
 */
import type { Action } from '#core/store/actions.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { internalFlowsTestStateSetStoreId } from '#internal/flows_test_state/flows_test_state_actions.ts';
import type { InternalFlowsTestStateState } from '#internal/flows_test_state/flows_test_state_state.ts';
import { initialInternalFlowsTestStateState } from '#internal/flows_test_state/flows_test_state_state.ts';

export function internalFlowsTestStateReducer(
  state: InternalFlowsTestStateState,
  action: Action,
): InternalFlowsTestStateState {
  if (globalResetStateOnSignout.guard(action)) return initialInternalFlowsTestStateState;
  // Replaces the whole state, which loses nothing while storeId is its only field.
  if (internalFlowsTestStateSetStoreId.guard(action)) return { storeId: action.payload };
  return state;
}
