/*
 * Keeps the queue of toasts and raises some itself when changes are lost or refused by the disk,
 * or when storage is denied. Those go out as a follow-up create action, so they join the queue
 * through the same branch as other toasts. The toast about refused changes is never in this list:
 * a selector derives it, and only the id of the closed one is kept here.
 */
import { globalCreateToastMessage, globalRemoveToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { GlobalToastMessageManagerState, ToastMessage } from '#alerts/toasts/toast_messages_state.ts';
import { CHANGES_REFUSED_TOAST } from '#alerts/toasts/toast_messages_state.ts';
import { forgetLostChangesCommand } from '#connection/queues/lost_changes_commands.ts';
import { isMadeByPhone } from '#connection/queues/pending_action_types.ts';
import {
  globalChangeNotSaved,
  globalChangesLost,
  globalRefusalsRead,
} from '#connection/queues/pending_actions_actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { globalStorageDenied } from '#frame/persistence/persistence_actions.ts';

/** One toast for all changes that weren't saved: a disk that is full refuses every one. */
const NOT_SAVED_TOAST_ID = 'globalChangeNotSaved';
const CHANGES_LOST_TOAST_ID = 'globalChangesLost';

/** Signing out leaves most toasts alone: those raised around it still show. */
export const globalToastMessageManagerReducer: Reducer<GlobalToastMessageManagerState> = (state, action) => {
  if (globalCreateToastMessage.guard(action)) {
    return { ...state, toastMessages: [...state.toastMessages, action.payload] };
  }
  if (globalRemoveToastMessage.guard(action)) {
    // Nothing is filtered out, as this toast isn't in the list. Remembering its id hides it until
    // the latest refused change is another one, which gives another id.
    if (action.payload.startsWith(CHANGES_REFUSED_TOAST))
      return withActions({ ...state, closedRefusalsId: action.payload }, globalRefusalsRead());
    const left = without(state, ({ id }) => id === action.payload);
    // The lost changes are forgotten only once their toast is removed, not when it is shown.
    return action.payload === CHANGES_LOST_TOAST_ID ? withSilentSideEffect(left, forgetLostChangesCommand) : left;
  }
  if (globalResetStateOnSignout.guard(action)) {
    // Only toasts marked with endsWithSession go. The new state leaves out closedRefusalsId, so
    // what one user closed doesn't hide a toast from the next.
    const { toastMessages } = without(state, ({ endsWithSession }) => endsWithSession === true);
    return { toastMessages };
  }
  // Changes for which isMadeByPhone holds fail without a toast.
  if (globalChangeNotSaved.guard(action) && !isMadeByPhone(action.payload)) {
    // The fixed id makes this check possible: ten failed changes in a row still give one toast.
    if (state.toastMessages.some(({ id }) => id === NOT_SAVED_TOAST_ID)) return state;
    const title = { id: 'reusable-message-changeNotSaved' };
    const toast = { id: NOT_SAVED_TOAST_ID, icon: 'error', title, sticky: true, isDismissable: true };
    return withActions(state, globalCreateToastMessage(toast));
  }
  if (globalChangesLost.guard(action)) {
    if (state.toastMessages.some(({ id }) => id === CHANGES_LOST_TOAST_ID)) return state;
    // The payload is the time that the title names.
    const variables = { date: formatDateTime(action.payload, 'LLL') };
    const title = { id: 'reusable-message-changesLost', variables };
    const toast = { id: CHANGES_LOST_TOAST_ID, icon: 'error', title, sticky: true, isDismissable: true };
    return withActions(state, globalCreateToastMessage({ ...toast, endsWithSession: true }));
  }
  if (globalStorageDenied.guard(action)) {
    const title = { id: 'reusable-message-nothingSaved' };
    return withActions(state, globalCreateToastMessage({ icon: 'error', title, sticky: true, isDismissable: true }));
  }
  return state;
};

/**
 * Takes out each toast that matches, also several with one id. If none matches, the same state
 * object comes back, so the store sees no change.
 */
function without(
  state: GlobalToastMessageManagerState,
  isOver: (toast: ToastMessage) => boolean,
): GlobalToastMessageManagerState {
  const toastMessages = state.toastMessages.filter((toast) => !isOver(toast));
  return toastMessages.length === state.toastMessages.length ? state : { ...state, toastMessages };
}
