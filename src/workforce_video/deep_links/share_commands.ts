import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { Dispatch } from '#core/store/actions.ts';
import { deviceClipboard } from '#device/system/clipboard.ts';

/** Says whether the clipboard has taken it, in a message that goes by itself: the video plays on under it. */
export async function copyLink(url: string, dispatch: Dispatch): Promise<void> {
  const answer = await deviceClipboard.current.setText(url).then(
    () => ({ icon: 'check', title: 'Link copied!' }),
    () => ({ icon: 'error', title: 'Oops! Something went wrong.' }),
  );
  dispatch(globalCreateToastMessage(answer));
}
