/*
 * Smallest form of a slice's reducer: it returns to the initial state on sign-out and otherwise
 * hands back the same object, so nothing that depends on it changes.
 */
import type { Action } from '#core/store/actions.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { InternalTemplateState } from '#internal/template/template_state.ts';
import { initialInternalTemplateState } from '#internal/template/template_state.ts';

export function internalTemplateReducer(state: InternalTemplateState, action: Action): InternalTemplateState {
  return globalResetStateOnSignout.guard(action) ? initialInternalTemplateState : state;
}
