/**
 * A picture that the phone has lost before it was sent has to be added again by the driver who took it: he is told
 * until he has read it.
 */

import { selectDriverIdsOnPhone } from '#accounts/driver_current_drivers_selectors.ts';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { selectGlobalToastMessages } from '#alerts/toasts/toast_messages_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { makeCommand } from '#core/store/commands.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { driverMediaUploadLossRead } from '#driver/media_uploads/queue/driver_media_upload_actions.ts';
import type { LostMedia } from '#driver/media_uploads/queue/driver_media_upload_state.ts';

const TOAST_ID_PREFIX = 'driverLostMedia-';

/** One toast for all pictures of a day. */
function toastIdOf({ createdAtMs }: LostMedia): string {
  return `${TOAST_ID_PREFIX}${formatDateTime(createdAtMs, 'YYYYMMDD')}`;
}

export function isToastOfLostMedia(id: string): boolean {
  return id.startsWith(TOAST_ID_PREFIX);
}

function findLostOfThoseHere(state: RootState): readonly LostMedia[] {
  const driverIds = selectDriverIdsOnPhone(state);
  return state.driverMediaUpload.lostMedia.filter(({ driverId, isRead }) => !isRead && driverIds.includes(driverId));
}

export const driverTellOfLostMediaCommand = makeCommand('driverTellOfLostMediaCommand', async (getState, dispatch) => {
  for (const media of findLostOfThoseHere(getState())) {
    const id = toastIdOf(media);
    if (selectGlobalToastMessages(getState()).some((toast) => toast.id === id)) continue;
    const title = { id: 'mediaUpload-message-lost', variables: { date: formatDateTime(media.createdAtMs, 'LL') } };
    const toast = { id, icon: 'error', title, sticky: true, isDismissable: true, endsWithSession: true };
    dispatch(globalCreateToastMessage(toast));
  }
});

/** Of the same day, somebody who has left may have lost some too. */
export const makeLossReadCommand = (toastId: string) =>
  makeCommand('driverLossReadCommand', async (getState, dispatch) => {
    const read = findLostOfThoseHere(getState()).filter((media) => toastIdOf(media) === toastId);
    if (read.length > 0) dispatch(driverMediaUploadLossRead(read.map(({ uuid }) => uuid)));
  });
