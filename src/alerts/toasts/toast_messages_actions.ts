/*
 * Makes the actions that queue a toast and remove one by its id.
 */
import type { ToastMessage } from '#alerts/toasts/toast_messages_state.ts';
import { makeActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

/**
 * Shared by the whole module, so made ids don't repeat within a run: toast-message-0, then
 * toast-message-1.
 */
let idsMade = 0;

function makeId(): string {
  const id = `toast-message-${idsMade}`;
  idsMade += 1;
  return id;
}

export const globalCreateToastMessage = makeActionCreator({
  type: 'GLOBAL_CREATE_TOAST_MESSAGE',
  actionCreator: (toast: Omit<ToastMessage, 'id'> & { readonly id?: string | undefined }) => {
    // The id follows the spread, so an undefined one can't win.
    const payload: ToastMessage = { ...toast, id: toast.id || makeId() };
    return { type: 'GLOBAL_CREATE_TOAST_MESSAGE', payload };
  },
});

export const globalRemoveToastMessage = makeSimpleActionCreator<string>('GLOBAL_REMOVE_TOAST_MESSAGE');
