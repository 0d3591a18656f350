import { makeCommand } from '#core/store/commands.ts';
import { deviceRandom } from '#device/system/random.ts';
import { mapDownloadToState } from '#fleet/messages/channel/message_channel_producers.ts';
import {
  selectFleetMessagesCurrentChannelDraftText,
  selectFleetMessagesCurrentDriverId,
} from '#fleet/messages/channel/message_channel_selectors.ts';
import {
  fleetMessagesQueuePendingMessage,
  fleetMessagesUpdateLastReadTimer,
  fleetReplaceFleetMessagesState,
} from '#fleet/messages/fleet_messages_actions.ts';
import { selectFleetMessageChannelDriverId } from '#fleet/messages/fleet_messages_subscriptions_selectors.ts';
import { leaveForbiddenPage } from '#fleet/navigation/forbidden_pages_commands.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { selectGlobalCurrentUserId, selectGlobalCurrentUserName } from '#organizations/current_user_selectors.ts';

export const fleetConstructPendingMessageCommand = makeCommand(
  'fleetConstructPendingMessageCommand',
  async (getState, dispatch) => {
    const state = getState();
    const recipientId = selectFleetMessagesCurrentDriverId(state);
    const messageBody = selectFleetMessagesCurrentChannelDraftText(state);
    const senderUserId = selectGlobalCurrentUserId(state);
    const senderName = selectGlobalCurrentUserName(state);
    if (!recipientId || !messageBody || !senderUserId || !senderName) return;
    const { currentChannel } = state.fleetMessages;
    // A failed message may have arrived, although its answer did not: sent again, it is the same message.
    const former = currentChannel?.failedMessage;
    dispatch(
      fleetMessagesQueuePendingMessage({
        mutationUuid: former?.mutationUuid ?? deviceRandom.current.uuid(),
        createdAtMs: former?.createdAtMs ?? selectGlobalNowMsWithSecondsPrecision(state),
        senderUserId,
        senderDriverId: null,
        senderName,
        messageBody,
        recipientId,
        recipientName: currentChannel?.driverName ?? null,
        shouldBlur: false,
      }),
    );
  },
);

export const fleetMessagesStartLastReadTimerCommand = makeCommand(
  'fleetMessagesStartLastReadTimerCommand',
  async (getState, dispatch) => {
    const lastReadTimerStartMs = selectGlobalNowMsWithSecondsPrecision(getState());
    dispatch(fleetMessagesUpdateLastReadTimer({ lastReadTimerStartMs, waitingToUpdateLastRead: true }));
  },
);

/** The query opens with the route, so its answer may have come while the code of the page was still loading. */
export const fleetMessagesTakeEarlyDownloadCommand = makeCommand(
  'fleetMessagesTakeEarlyDownloadCommand',
  async (getState, dispatch) => {
    const download = selectGlobalSubscriptionState(getState()).BrixFleetMessageChannel;
    if (download?.state === 'subscribed') dispatch(fleetReplaceFleetMessagesState(mapDownloadToState(download.value)));
  },
);

/** The backend has answered without the channel: this user may not see it, or no longer. */
export function makeRefuseChannelCommand(driverId: number | undefined) {
  return makeCommand('fleetRefuseMessageChannelCommand', async (getState, dispatch) => {
    const openDriverId = selectFleetMessageChannelDriverId(getState());
    if (openDriverId === -1 || (driverId !== undefined && driverId !== openDriverId)) return;
    const testID = 'fleet-message-channel-incorrect-permissions-toast';
    await leaveForbiddenPage(getState, dispatch, selectFleetMessageChannelDriverId, testID);
  });
}
