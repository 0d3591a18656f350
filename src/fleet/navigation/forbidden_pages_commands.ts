import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { queries } from '#documents/operations.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

const ASK_AGAIN_MS = 10 * MILLISECONDS_IN_SECOND;

/**
 * Whether the backend has refused the signed-in user, and not a stranger: it answers both in the same way. A session
 * may have ended over night. Its user then signs in again, and finds the page as she left it, with what she was
 * writing.
 */
export async function isRefusalOfUser(
  getState: GetState,
  dispatch: Dispatch,
  isStillOpen: () => boolean,
): Promise<boolean> {
  while (isStillOpen()) {
    const answer = await queryOnce(getState, dispatch, queries.CurrentUser, {}).catch(() => undefined);
    if (answer) return Boolean(answer.currentUser);
    // The refusal comes again only when something changes.
    await timeout(ASK_AGAIN_MS);
  }
  return false;
}

/** Leaves a page for which the backend has answered without its subject: the manager may not see that, or no longer. */
export async function leaveForbiddenPage(
  getState: GetState,
  dispatch: Dispatch,
  selectSubject: (state: RootState) => unknown,
  testID: string,
): Promise<void> {
  const subject = selectSubject(getState());
  const isStillOpen = () => selectSubject(getState()) === subject;
  // Another answer may have told of the same refusal, and left the page meanwhile.
  if (!(await isRefusalOfUser(getState, dispatch, isStillOpen)) || !isStillOpen()) return;
  dispatch(globalPopNavigation());
  // A menu over the page is an entry of the history too.
  if (isStillOpen()) dispatch(globalPopNavigation());
  dispatch(
    globalCreateToastMessage({
      testID,
      icon: 'error',
      title: { id: 'fleet-vehicle-show-incorrect-permissions-header' },
      bottom: false,
      isDismissable: true,
    }),
  );
}
