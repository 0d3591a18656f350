import type { SystemMessage } from '#alerts/system_messages/system_messages_state.ts';
import { makeSimpleActionCreator } from '#core/store/actions.ts';

export const globalUpdateSystemMessages = makeSimpleActionCreator<{ readonly messages: readonly SystemMessage[] }>(
  'GLOBAL_UPDATE_SYSTEM_MESSAGES',
);

/** Shows the whole message in an alert of the phone. */
export const globalAlertSystemMessage = makeSimpleActionCreator<{
  readonly title?: string | undefined;
  readonly message: string;
}>('GLOBAL_ALERT_SYSTEM_MESSAGE');
