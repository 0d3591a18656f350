import {
  globalEnqueueBaseBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { selectGlobalIsOffline } from '#connection/network_state/global_net_info_selectors.ts';
import { isMadeByPhone, isRefused, namesItsAuthor } from '#connection/queues/pending_action_types.ts';
import {
  globalFlushPendingActionQueues,
  globalFlushPendingActionQueuesComplete,
} from '#connection/queues/pending_actions_actions.ts';
import {
  selectGlobalPendingActionsQueuesMap,
  selectGlobalPendingActionsState,
} from '#connection/queues/pending_actions_selectors.ts';
import { PendingActionsFlushStateKey } from '#connection/queues/pending_actions_state.ts';
import { selectGlobalConnectionUserId } from '#connection/session/connection_selectors.ts';
import { makeCommand } from '#core/store/commands.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { futureAction } from '#frame/future_actions/future_actions_commands.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';

const SENDING_MS = 5 * MILLISECONDS_IN_SECOND;

/** Without a network the session can't be ended, and nobody could sign in after a sign-out: so the session goes on. */
export const tellThatSignOutNeedsNetwork = () =>
  globalEnqueueBaseBlockingAlert({
    title: { id: 'auth-error-signoutFailed' },
    subtitle: { id: 'auth-error-signoutNeedsNetwork' },
    primaryButtonText: { id: 'reusable-interjection-okAllCaps' },
    dismissOnPressMask: true,
  });

/** What the user has changed is sent first: without his session it would wait until he is back at this phone. */
export const makeWebSignOutCommand = (page: string) =>
  makeCommand('webSignOutCommand', async (getState, dispatch) => {
    if (selectGlobalPendingActionsState(getState()).flush.state === PendingActionsFlushStateKey.flushing) return;
    if (selectGlobalIsOffline(getState())) return void dispatch(tellThatSignOutNeedsNetwork());
    const sent = futureAction(dispatch, globalFlushPendingActionQueuesComplete.guard);
    dispatch(globalFlushPendingActionQueues({ startAt: deviceNow(), timeoutDuration: SENDING_MS }));
    await sent;
    if (!leavesChangesBehind(getState())) return void dispatch(globalNavigate(page));
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        title: { id: 'auth-prompt-signOutConfirm' },
        subtitle: { id: 'auth-prompt-unsentChangesStay' },
        dismissOnPressMask: true,
        buttons: [
          {
            label: { id: 'auth-prompt-signOutAnyway' },
            color: 'primary',
            onPress: () => dispatch(globalNavigate(page)),
          },
          { label: { id: 'reusable-verb-cancel' } },
        ],
      }),
    );
  });

/**
 * Whether changes of this user stay on the phone. Refused ones don't count: he reads of them in a notice of their own.
 */
function leavesChangesBehind(state: RootState): boolean {
  const userId = selectGlobalConnectionUserId(state);
  return Object.values(selectGlobalPendingActionsQueuesMap(state))
    .flat()
    .some(
      (change) =>
        change.cookieMetadata.principal.userId === userId &&
        !namesItsAuthor(change.mutation.variables) &&
        !isMadeByPhone(change) &&
        !isRefused(change),
    );
}
