import { globalCreateToastMessage, globalRemoveToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { GlobalToastMessageManagerState } from '#alerts/toasts/toast_messages_state.ts';
import { globalChangeNotSaved, globalChangesRefused } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withActions } from '#core/store/commands.ts';
import { globalStorageDenied } from '#frame/persistence/persistence_actions.ts';

/** What the phone tells by itself: nobody would know what it is about. */
const queuesOfThePhone: readonly string[] = [
  QueueId.driverAuth,
  QueueId.driverMessages,
  QueueId.driverUpdateNotifications,
  QueueId.fleetMessages,
  QueueId.globalInteractionLatencyReporting,
  QueueId.globalMobileAppCommands,
  QueueId.pushTokens,
];

/** One for all of them: a disk that is full refuses every change. */
const NOT_SAVED_TOAST_ID = 'globalChangeNotSaved';

/** Signing out leaves the queue alone: toasts raised around it still show. */
export const globalToastMessageManagerReducer: Reducer<GlobalToastMessageManagerState> = (state, action) => {
  if (globalCreateToastMessage.guard(action)) return { toastMessages: [...state.toastMessages, action.payload] };
  if (globalRemoveToastMessage.guard(action)) {
    const toastMessages = state.toastMessages.filter(({ id }) => id !== action.payload);
    return toastMessages.length === state.toastMessages.length ? state : { toastMessages };
  }
  if (globalChangesRefused.guard(action)) {
    const queueIds = action.payload.map(({ queueId }) => queueId).filter((id) => !queuesOfThePhone.includes(id));
    // Who comes back may hear of many at once.
    const texts = new Set(queueIds.map(findTextOfRefusal));
    const toasts = [...texts].map((id) =>
      globalCreateToastMessage({ icon: 'error', title: { id }, isDismissable: true }),
    );
    return toasts.length > 0 ? withActions(state, ...toasts) : state;
  }
  if (globalChangeNotSaved.guard(action) && !queuesOfThePhone.includes(action.payload.queueId)) {
    if (state.toastMessages.some(({ id }) => id === NOT_SAVED_TOAST_ID)) return state;
    const title = { id: 'reusable-message-changeNotSaved' };
    const toast = { id: NOT_SAVED_TOAST_ID, icon: 'error', title, sticky: true, isDismissable: true };
    return withActions(state, globalCreateToastMessage(toast));
  }
  if (globalStorageDenied.guard(action)) {
    const title = { id: 'reusable-message-nothingSaved' };
    return withActions(state, globalCreateToastMessage({ icon: 'error', title, sticky: true, isDismissable: true }));
  }
  return state;
};

function findTextOfRefusal(queueId: string) {
  return queueId === QueueId.driverDocuments ? 'document-unable-to-be-submitted' : 'generic-error-description';
}
