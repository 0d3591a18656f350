import type { Action } from '#core/store/actions.ts';
import { globalAppLayoutChange } from '#frame/phone/app_layout_listener_actions.ts';
import type { AppLayoutListenerState } from '#frame/phone/app_layout_listener_state.ts';

export function appLayoutListenerReducer(state: AppLayoutListenerState, action: Action): AppLayoutListenerState {
  return globalAppLayoutChange.guard(action) ? { appLayout: action.payload } : state;
}
