import { globalCreateToastMessage, globalRemoveToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { GlobalToastMessageManagerState, ToastMessage } from '#alerts/toasts/toast_messages_state.ts';
import { forgetLostChangesCommand } from '#connection/queues/lost_changes_commands.ts';
import { isMadeByPhone } from '#connection/queues/pending_action_types.ts';
import {
  globalChangeNotSaved,
  globalChangesLost,
  globalChangesRefused,
  globalRefusalsSettled,
} from '#connection/queues/pending_actions_actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { globalStorageDenied } from '#frame/persistence/persistence_actions.ts';

/** One for all of them: a disk that is full refuses every change. */
const NOT_SAVED_TOAST_ID = 'globalChangeNotSaved';
const CHANGES_LOST_TOAST_ID = 'globalChangesLost';
const CHANGES_REFUSED_TOAST_ID = 'globalChangesRefused';

/** Signing out leaves most toasts alone: those raised around it still show. */
export const globalToastMessageManagerReducer: Reducer<GlobalToastMessageManagerState> = (state, action) => {
  if (globalCreateToastMessage.guard(action)) return { toastMessages: [...state.toastMessages, action.payload] };
  if (globalRemoveToastMessage.guard(action)) {
    const left = without(state, ({ id }) => id === action.payload);
    if (action.payload === CHANGES_REFUSED_TOAST_ID) return withActions(left, globalRefusalsSettled());
    return action.payload === CHANGES_LOST_TOAST_ID ? withSilentSideEffect(left, forgetLostChangesCommand) : left;
  }
  if (globalRefusalsSettled.guard(action)) return without(state, ({ id }) => id === CHANGES_REFUSED_TOAST_ID);
  if (globalResetStateOnSignout.guard(action)) return without(state, ({ endsWithSession }) => endsWithSession === true);
  if (globalChangesRefused.guard(action)) {
    const refused = action.payload.filter((change) => !isMadeByPhone(change));
    if (refused.length === 0 || state.toastMessages.some(({ id }) => id === CHANGES_REFUSED_TOAST_ID)) return state;
    // Who comes back may hear of many at once.
    const madeAtMs = Math.min(...refused.map((change) => change.triggeringSourceAction.meta.happenedAtMs));
    const title = { id: 'reusable-message-changesRefused', variables: { date: formatDateTime(madeAtMs, 'LLL') } };
    const toast = { id: CHANGES_REFUSED_TOAST_ID, icon: 'error', title, sticky: true, isDismissable: true };
    // It is told once, minutes after the phone was last in anybody's hand.
    return withActions(state, globalCreateToastMessage({ ...toast, endsWithSession: true }));
  }
  if (globalChangeNotSaved.guard(action) && !isMadeByPhone(action.payload)) {
    if (state.toastMessages.some(({ id }) => id === NOT_SAVED_TOAST_ID)) return state;
    const title = { id: 'reusable-message-changeNotSaved' };
    const toast = { id: NOT_SAVED_TOAST_ID, icon: 'error', title, sticky: true, isDismissable: true };
    return withActions(state, globalCreateToastMessage(toast));
  }
  if (globalChangesLost.guard(action)) {
    if (state.toastMessages.some(({ id }) => id === CHANGES_LOST_TOAST_ID)) return state;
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

function without(
  state: GlobalToastMessageManagerState,
  isOver: (toast: ToastMessage) => boolean,
): GlobalToastMessageManagerState {
  const toastMessages = state.toastMessages.filter((toast) => !isOver(toast));
  return toastMessages.length === state.toastMessages.length ? state : { toastMessages };
}
