import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { msAsDateTime } from '#workforce_video/streams/stream_times.ts';

/** Offers a link to this moment of a stream. */
export function makeShareAlert(atMs: number, onCopy: () => void) {
  return globalEnqueueBigButtonBlockingAlert({
    title: `Share stream at current time:\n${msAsDateTime(atMs)}`,
    dismissOnPressMask: true,
    buttons: [{ label: 'Copy', onPress: onCopy }],
  });
}
