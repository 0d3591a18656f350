/** Tells the driver of each message from the office once. */

import {
  selectDriverAllDriverIds,
  selectDriverCurrentDriverId,
  selectDriverLanguage,
} from '#accounts/driver_current_drivers_selectors.ts';
import type { BigButtonAlertButton } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { deviceSpeech } from '#device/media/speech.ts';
import { driverMessagesUpdateLastNotified } from '#driver/messages/driver_messages_actions.ts';
import { makeReadReceipt, newestTimeOf } from '#driver/messages/driver_messages_commands.ts';
import {
  selectDriverIsOnMessagesPage,
  selectDriverMessages,
  selectDriverMessagesDisabled,
  selectDriverNumUnreadMessages,
  selectDriverOrgMessageTextToSpeechEnabled,
  selectDriverUnreadMessages,
} from '#driver/messages/driver_messages_selectors.ts';
import type { DriverMessage } from '#driver/messages/driver_messages_types.ts';
import {
  selectDriverOrgHasHosFeatureEnabled,
  selectDriverOrgHasMessagingFeatureEnabled,
  selectDriverOrgMessageNotificationsEnabled,
} from '#driver/organization/driver_organization_selectors.ts';
import { globalPlayAudio } from '#frame/audio/audio_actions.ts';
import { AudioSource } from '#frame/audio/audio_constants.ts';
import {
  selectDriverHasNewMessageDing,
  selectDriverHasNewMessageToast,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { selectGlobalAppForegroundStateStatus } from '#frame/phone/app_state_listener_selectors.ts';
import { translate } from '#localization/translate.ts';

export const driverShowNewMessageNotificationCommand = makeCommand(
  'driverShowNewMessageNotificationCommand',
  async (getState, dispatch) => {
    const state = getState();
    const driverId = selectDriverCurrentDriverId(state);
    const notifiedAtMs = selectDriverMessages(state).driverLastNotifiedAtMs ?? 0;
    const fresh = selectDriverUnreadMessages(state).filter(({ createdAtMs }) => createdAtMs > notifiedAtMs);
    if (fresh.length === 0 || selectGlobalAppForegroundStateStatus(state) !== 'active' || !driverId) return;

    const hasMessaging = selectDriverOrgHasMessagingFeatureEnabled(state);
    // The organization is still to come, and this runs again when it has.
    if (hasMessaging == null) return;
    if (hasMessaging) {
      if (!selectDriverIsOnMessagesPage(state)) announce(fresh, driverId, getState, dispatch);
      if (shouldDing(state)) dispatch(globalPlayAudio(AudioSource.Ding));
    }
    dispatch(driverMessagesUpdateLastNotified(newestTimeOf(fresh)));
  },
);

function announce(messages: readonly DriverMessage[], driverId: number, getState: GetState, dispatch: Dispatch): void {
  const state = getState();
  const canSpeak = selectDriverOrgMessageTextToSpeechEnabled(state) && selectDriverMessagesDisabled(state);
  if (!selectDriverOrgHasHosFeatureEnabled(state) || (!canSpeak && selectDriverHasNewMessageToast(state))) {
    const numNewMessages = selectDriverNumUnreadMessages(state);
    const id = numNewMessages === 1 ? 'messages-alerts-numNewMessageSingular' : 'messages-alerts-numNewMessagesPlural';
    dispatch(globalCreateToastMessage({ icon: 'send', title: { id, variables: { numNewMessages } } }));
    return;
  }

  const language = selectDriverLanguage(state);
  for (const { senderName, messageBody, createdAtMs } of messages) {
    const title = translate(language, 'messages-alerts-newMessageFrom', { senderName });
    const play = () => {
      deviceSpeech.current.speak(`${title} at ${formatDateTime(createdAtMs, 'LLL')}. ${messageBody}`, language);
      // An alert can outlast the driver's sign-out.
      if (selectDriverAllDriverIds(getState()).includes(driverId))
        dispatch(makeReadReceipt(driverId, createdAtMs, getState()));
    };
    const dismiss: BigButtonAlertButton = { label: { id: 'reusable-verb-dismiss' } };
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        title,
        subtitle: messageBody,
        buttons: canSpeak
          ? [{ label: { id: 'reusable-verb-play' }, color: 'primary', onPress: play }, dismiss]
          : [dismiss],
      }),
    );
  }
}

function shouldDing(state: RootState): boolean {
  return Boolean(
    selectDriverHasNewMessageDing(state) &&
      selectDriverOrgMessageNotificationsEnabled(state) &&
      (selectDriverHasNewMessageToast(state) || selectDriverIsOnMessagesPage(state)),
  );
}
