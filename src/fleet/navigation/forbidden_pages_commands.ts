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
 * Whether the backend has kept something from her, and not from a stranger. It answers both in the same way, and her session
 * may have ended over night: then she signs in again, and finds the page as she left it, with what she was writing.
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

/** The backend has answered without what the page is about: its manager may not see that, or no longer. */
export async function leaveForbiddenPage(
  getState: GetState,
  dispatch: Dispatch,
  selectSubject: (state: RootState) => unknown,
  testID: string,
): Promise<void> {
  const subject = selectSubject(getState());
  const isStillOpen = () => selectSubject(getState()) === subject;
  // Another answer may have brought her here too, and left the page meanwhile.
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
