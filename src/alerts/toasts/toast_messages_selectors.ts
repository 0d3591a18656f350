/*
 * Joins the stored toasts with one that is derived from the refused changes, and picks the toast
 * to show. The derived one stands last, so it waits until the stored ones are gone, and it drops
 * out while its id equals the closed one.
 */
import type { ToastMessage } from '#alerts/toasts/toast_messages_state.ts';
import { CHANGES_REFUSED_TOAST } from '#alerts/toasts/toast_messages_state.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { selectGlobalRefusedChanges } from '#connection/queues/refused_changes_selectors.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { selectGlobalCurrentLanguage } from '#localization/current_locale_selectors.ts';

const selectToastMessageManager = createSelector(
  'selectToastMessageManager',
  selectState,
  ({ globalToastMessageManager }) => globalToastMessageManager,
);

/**
 * This toast stands as long as the phone has a refused change. A driver who has closed it sees it again with the next
 * one, and at the next start.
 */
const selectRefusedChangesToast = createSelector(
  'selectRefusedChangesToast',
  selectGlobalRefusedChanges,
  selectGlobalCurrentLanguage,
  (refused, _language): ToastMessage | undefined => {
    // The language is an input only so that the date is formatted again when it changes.
    const madeAtMs = ({ triggeringSourceAction }: AnyPendingAction) => triggeringSourceAction.meta.happenedAtMs;
    // Sorts a copy, since the selected list belongs to the store.
    const inTurn = refused.toSorted((a, b) => madeAtMs(a) - madeAtMs(b));
    const [first, latest] = [inTurn[0], inTurn.at(-1)];
    if (!first || !latest) return undefined;
    const title = {
      id: 'reusable-message-changesRefused',
      variables: { date: formatDateTime(madeAtMs(first), 'LLL') },
    };
    // The title names the earliest change and the id the latest. With changes made at 9:00 and
    // 11:00 the title says 9:00 and the id ends in the uuid of the one from 11:00; with a single
    // change both are the same.
    return { id: `${CHANGES_REFUSED_TOAST}${latest.uuid}`, icon: 'error', title, sticky: true, isDismissable: true };
  },
);

export const selectGlobalToastMessages = createSelector(
  'selectGlobalToastMessages',
  selectToastMessageManager,
  selectRefusedChangesToast,
  ({ toastMessages, closedRefusalsId }, refusals): readonly ToastMessage[] =>
    refusals && refusals.id !== closedRefusalsId ? [...toastMessages, refusals] : toastMessages,
);

/**
 * Null, not undefined, stands for an empty queue.
 */
export const selectGlobalCurrentToastMessage = createSelector(
  'selectGlobalCurrentToastMessage',
  selectGlobalToastMessages,
  (toasts) => toasts[0] ?? null,
);
