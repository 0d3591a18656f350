/*
 * Copies a link and dispatches one banner with the result. A refusal by the clipboard becomes a
 * title here, so it doesn't reject copyLink's own promise.
 */
import { globalEnqueueBannerBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { Dispatch } from '#core/store/actions.ts';
import { deviceClipboard } from '#device/system/clipboard.ts';

/** Says whether the clipboard has taken it. */
export async function copyLink(url: string, dispatch: Dispatch): Promise<void> {
  const title = await deviceClipboard.current.setText(url).then(
    () => 'Link copied!',
    () => 'Oops! Something went wrong.',
  );
  dispatch(globalEnqueueBannerBlockingAlert({ title }));
}
