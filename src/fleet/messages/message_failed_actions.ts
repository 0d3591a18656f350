import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { Dispatchable } from '#core/store/actions.ts';

export interface FailedMessage {
  readonly recipientNames: readonly string[];
  readonly messageBody: string;
}

/**
 * Names the message where it is known: its writer may be on another page by now. A failed message is not tried again by
 * itself.
 */
export function enqueueMessageFailedAlert(failed?: FailedMessage): Dispatchable {
  return globalEnqueueBaseBlockingAlert({
    title: { id: 'messages-alerts-messageFailed' },
    subtitle: failed
      ? [failed.recipientNames.join(', '), failed.messageBody].filter(Boolean).join(': ')
      : { id: 'reusable-message-tryLater' },
    primaryButtonText: { id: 'reusable-interjection-okAllCaps' },
    dismissOnPressMask: true,
  });
}
