import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { Dispatch } from '#core/store/actions.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

/** The backend has answered without what the page is about: its manager may not see that, or no longer. */
export function leaveForbiddenPage(dispatch: Dispatch, testID: string): void {
  dispatch(globalPopNavigation());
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
