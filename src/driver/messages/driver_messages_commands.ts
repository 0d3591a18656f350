import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { globalMutate, globalMutateAgainAs } from '#connection/mutations/mutation_actions.ts';
import { selectGlobalNetInfoIsInternetReachable } from '#connection/network_state/global_net_info_selectors.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { deviceRandom } from '#device/system/random.ts';
import { mutations } from '#documents/operations.ts';
import {
  driverMessagesBeginSend,
  driverMessagesUpdateReadReceipt,
  driverMessagesUpdateReadReceiptTimer,
} from '#driver/messages/driver_messages_actions.ts';
import {
  selectDriverIsOnMessagesPage,
  selectDriverMessages,
  selectDriverMessagesDisabled,
  selectDriverUnreadMessages,
} from '#driver/messages/driver_messages_selectors.ts';
import type { DriverMessage } from '#driver/messages/driver_messages_types.ts';
import { selectDriverOrgHasHosFeatureEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { forceSync } from '#frame/persistence/batched_storage_commands.ts';
import { selectGlobalAppForegroundStateStatus } from '#frame/phone/app_state_listener_selectors.ts';
import { navigateToDriverMessagesPage } from '#navigation/navigate_to_driver_actions.ts';

const ok = { id: 'reusable-interjection-okAllCaps' };

export const driverHomePageMessageIconPressCommand = makeCommand(
  'driverHomePageMessageIconPressCommand',
  async (getState, dispatch) => {
    const isRefused = selectDriverMessagesDisabled(getState()) && selectDriverOrgHasHosFeatureEnabled(getState());
    if (!isRefused) return dispatch(navigateToDriverMessagesPage());
    const title = { id: 'messages-message-cannotViewWhileDriving' };
    dispatch(globalEnqueueBaseBlockingAlert({ title, primaryButtonText: ok, dismissOnPressMask: true }));
  },
);

// Sending

/** Through no queue: a message that arrived hours late would mislead. The first one of a sign-in makes sure of the channel. */
export const driverCreateNewMessageCommand = (driverId: number) =>
  makeCommand('driverCreateNewMessageCommand', async (getState, dispatch) => {
    const { hasDriverMessageChannel, newMessageValue, unconfirmedSend: former } = selectDriverMessages(getState());
    const uuid = deviceRandom.current.uuid();
    const sentAtMs = selectGlobalNowMsWithSecondsPrecision(getState());
    // The former one may have arrived, although its answer did not.
    const isRepeated = former?.driverId === driverId && former.messageBody === newMessageValue;
    const send = isRepeated ? former : { uuid, driverId, messageBody: newMessageValue, sentAtMs };
    dispatch(driverMessagesBeginSend(send));
    if (!hasDriverMessageChannel) {
      const { name } = mutations.BrixDriverCreateDriverMessageChannel;
      return dispatch(globalMutate(name, { driverId }, deviceRandom.current.uuid()));
    }
    // A phone that dies now would else have the text alone, and the driver would send it twice. The storage reports
    // what fails.
    void forceSync().catch(() => undefined);
    dispatch(
      globalMutateAgainAs(send.uuid, mutations.BrixDriverCreateDriverMessage.name, {
        driverMessageChannelDriverId: driverId,
        senderDriverId: driverId,
        messageBody: send.messageBody,
        // Each try has its own time: the former one may be hours old.
        sentAtMs,
      }),
    );
  });

export const driverShowMessageFailedAlertCommand = makeCommand(
  'driverShowMessageFailedAlertCommand',
  async (getState, dispatch) => {
    const texts = selectGlobalNetInfoIsInternetReachable(getState())
      ? { title: { id: 'messages-alerts-messageFailed' }, subtitle: { id: 'reusable-message-tryLater' } }
      : { title: { id: 'reusable-noun-connectivityError' }, subtitle: { id: 'reusable-message-checkConnectivity' } };
    dispatch(globalEnqueueBaseBlockingAlert({ ...texts, primaryButtonText: ok, dismissOnPressMask: true }));
  },
);

// Read receipts

export const driverMessagesSetReadReceiptTimerCommand = makeCommand(
  'driverMessagesSetReadReceiptTimerCommand',
  async (_getState, dispatch) =>
    dispatch(
      driverMessagesUpdateReadReceiptTimer({ waitingToUpdateReadReceipt: true, readReceiptTimerStartMs: deviceNow() }),
    ),
);

export const driverSendMessagesTimedReadReceiptCommand = makeCommand(
  'driverSendMessagesTimedReadReceiptCommand',
  async (getState, dispatch) => {
    const state = getState();
    if (!selectDriverIsOnMessagesPage(state)) {
      return dispatch(
        driverMessagesUpdateReadReceiptTimer({ waitingToUpdateReadReceipt: false, readReceiptTimerStartMs: null }),
      );
    }
    const driverId = selectDriverCurrentDriverId(state);
    const unread = selectDriverUnreadMessages(state);
    // A page that is open in the driver's pocket has not been read.
    if (!driverId || unread.length === 0 || selectGlobalAppForegroundStateStatus(state) !== 'active') return;
    dispatch(makeReadReceipt(driverId, newestTimeOf(unread), state));
  },
);

export function makeReadReceipt(driverId: number, lastReadMs: number, state: RootState): Dispatchable {
  return driverMessagesUpdateReadReceipt({
    driverId,
    lastReadMs,
    lastSeenMs: selectGlobalNowMsWithSecondsPrecision(state),
  });
}

export function newestTimeOf(messages: readonly DriverMessage[]): number {
  return messages.reduce((newest, { createdAtMs }) => Math.max(newest, createdAtMs), 0);
}
