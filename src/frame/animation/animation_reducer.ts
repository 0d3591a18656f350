/*
 * Stores registered animations by name: a second registration under a name replaces the first, and
 * other actions get the same state object back.
 */
import type { Action } from '#core/store/actions.ts';
import { globalRegisterAnimation } from '#frame/animation/animation_actions.ts';
import type { AnimationState } from '#frame/animation/animation_state.ts';

export function animationReducer(state: AnimationState, action: Action): AnimationState {
  if (globalRegisterAnimation.guard(action)) {
    const { name, animation } = action.payload;
    return { ...state, [name]: animation };
  }
  return state;
}
