import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { Dispatchable } from '#core/store/actions.ts';

/** Tells that a message has reached nobody. It is not tried again. */
export function enqueueMessageFailedAlert(): Dispatchable {
  return globalEnqueueBaseBlockingAlert({
    title: { id: 'messages-alerts-messageFailed' },
    subtitle: { id: 'reusable-message-tryLater' },
    primaryButtonText: { id: 'reusable-interjection-okAllCaps' },
    dismissOnPressMask: true,
  });
}
