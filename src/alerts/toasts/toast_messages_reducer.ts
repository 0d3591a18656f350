import { globalCreateToastMessage, globalRemoveToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { GlobalToastMessageManagerState } from '#alerts/toasts/toast_messages_state.ts';
import type { Action } from '#core/store/actions.ts';

/** Signing out leaves the queue alone: toasts raised around it still show. */
export function globalToastMessageManagerReducer(
  state: GlobalToastMessageManagerState,
  action: Action,
): GlobalToastMessageManagerState {
  if (globalCreateToastMessage.guard(action)) return { toastMessages: [...state.toastMessages, action.payload] };
  if (globalRemoveToastMessage.guard(action)) {
    const toastMessages = state.toastMessages.filter(({ id }) => id !== action.payload);
    return toastMessages.length === state.toastMessages.length ? state : { toastMessages };
  }
  return state;
}
