/*
 * Holds one driver's open message channel: the downloaded messages, the draft, the messages still
 * unanswered and the timer that marks the channel as read. Sign-out, downloads, answers to
 * mutations and the opening of a page are handled whether or not a channel is open; the other
 * actions reach reduceOpenChannel only while a driver id is set. A sent message waits in
 * pendingMessages under its uuid until onSent or onFailed takes it out. If its page is left first,
 * it moves to unansweredMessages, so that a late answer still finds it.
 */
import {
  globalMutateAgainAs,
  guardMutationFailure,
  guardMutationSuccess,
} from '#connection/mutations/mutation_actions.ts';
import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action } from '#core/store/actions.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { mutations, queries } from '#documents/operations.ts';
import { isDelivered } from '#fleet/messages/channel/message_bubbles.ts';
import {
  fleetConstructPendingMessageCommand,
  fleetMessagesStartLastReadTimerCommand,
  fleetMessagesTakeEarlyDownloadCommand,
  makeRefuseChannelCommand,
} from '#fleet/messages/channel/message_channel_commands.ts';
import { mapDownloadToState } from '#fleet/messages/channel/message_channel_producers.ts';
import type { FleetMessageChannel, FleetMessagesState } from '#fleet/messages/channel/message_channel_state.ts';
import {
  initialFleetMessageChannelState,
  initialFleetMessagesState,
} from '#fleet/messages/channel/message_channel_state.ts';
import {
  fleetMessageChannelPageDidMount,
  fleetMessageChannelPageWillUnmount,
  fleetMessagesCreateSingleMessage,
  fleetMessagesQueuePendingMessage,
  fleetMessagesUpdateLastReadTimer,
  fleetMessagesUpdateSingleDraftMessageText,
  fleetReplaceFleetMessagesState,
} from '#fleet/messages/fleet_messages_actions.ts';
import type { FleetPendingMessage } from '#fleet/messages/fleet_messages_types.ts';
import { enqueueMessageFailedAlert } from '#fleet/messages/message_failed_actions.ts';
import { globalHeartbeat, syncedMsOf } from '#frame/clocks/heartbeat_actions.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';

type State = FleetMessagesState;

/** A channel whose page was open this long has been read. */
const READ_AFTER_MS = 3 * MILLISECONDS_IN_SECOND;

const { BrixFleetCreateMessageBatch: createBatch, BrixFleetUpdateMessageChannelOrgLastRead: markRead } = mutations;

export const fleetMessagesReducer: Reducer<State> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialFleetMessagesState;
  if (guardSubscribedUpdateAction(queries.BrixFleetMessageChannel, action)) {
    const { driver } = action.payload.result;
    // A result without a channel changes nothing in the state. The command gets undefined if the
    // driver itself is missing too.
    if (!driver?.messageChannel) return withSilentSideEffect(state, makeRefuseChannelCommand(driver?.id));
    // The download doesn't replace the slice directly. It is handed over with this same reducer
    // and the replacer action, whose case in reduceOpenChannel merges it into the open channel.
    return withOptimisticUpdate(state, {
      queueId: QueueId.fleetMessages,
      query: queries.BrixFleetMessageChannel,
      downloadedState: mapDownloadToState(action.payload.result),
      reducer: fleetMessagesReducer,
      replacerAction: fleetReplaceFleetMessagesState,
      stateKey: 'fleetMessages',
    });
  }
  // Answers are matched before the check for an open driver, because a message can be answered
  // after its page was left.
  if (guardMutationSuccess(createBatch, action)) return onSent(state, action.payload.uuid);
  if (guardMutationFailure(createBatch, action)) return onFailed(state, action.payload.uuid);
  if (fleetMessageChannelPageDidMount.guard(action)) return onOpened(state, action.payload.driverId);
  const driverId = state.currentMessageChannelDriverId;
  return driverId === null ? state : reduceOpenChannel(state, driverId, action);
};

function reduceOpenChannel(state: State, driverId: number, action: Action): ReducerResult<State> {
  if (globalHeartbeat.guard(action)) return onHeartbeat(state, driverId, action);
  if (fleetReplaceFleetMessagesState.guard(action)) {
    const downloaded = action.payload.currentChannel;
    // A download for driver 1002 while 1001 is open is dropped here. So is a null currentChannel,
    // which has no id to match.
    return downloaded?.id === driverId ? withDownload(state, downloaded) : state;
  }
  // Unchanged text returns the same state and so keeps failedMessage, while any edit drops it.
  // Before a channel exists the stored text is undefined, so even an empty draft creates one.
  if (fleetMessagesUpdateSingleDraftMessageText.guard(action)) {
    // A draft with the same words, written anew, is another message.
    return action.payload === state.currentChannel?.draftMessageText
      ? state
      : withChannel(state, { draftMessageText: action.payload, failedMessage: undefined });
  }
  if (fleetMessagesCreateSingleMessage.guard(action))
    return withSilentSideEffect(state, fleetConstructPendingMessageCommand);
  if (fleetMessagesQueuePendingMessage.guard(action)) return send(state, action.payload);
  if (fleetMessagesUpdateLastReadTimer.guard(action)) return withChannel(state, action.payload);
  // A page that slides away is unmounted after the next one has been mounted.
  if (fleetMessageChannelPageWillUnmount.guard(action) && action.payload.driverId === driverId)
    return withoutChannel(state);
  return state;
}

/**
 * Only these six fields are taken over. The downloaded channel also carries the empty draft, the
 * empty pending list and the stopped timer of the initial state, which would wipe out what is
 * going on in the open page.
 */
function withDownload(state: State, downloaded: FleetMessageChannel): State {
  const { id, driverName, messages, driverLastSeenAtMs, driverLastReadAtMs, orgLastReadAtMs } = downloaded;
  const updated = { id, driverName, messages, driverLastSeenAtMs, driverLastReadAtMs, orgLastReadAtMs };
  const failed = state.currentChannel?.failedMessage;
  // The failed message has arrived after all: only its answer was lost.
  const hasArrived = failed && isDelivered(failed, messages);
  // Clearing the draft here loses no new text: failedMessage is set together with its text as the
  // draft, and any edit since would have removed it. Otherwise nothing is spread and the draft
  // stays.
  return withChannel(state, { ...updated, ...(hasArrived && { draftMessageText: '', failedMessage: undefined }) });
}

/**
 * Going to another driver drops the former channel with its draft but carries its unanswered
 * messages along. Opening the driver who is already current keeps the channel as it is.
 */
function onOpened(state: State, driverId: number): ReducerResult<State> {
  const isAnother = state.currentMessageChannelDriverId !== driverId;
  const opened = { ...(isAnother ? withoutChannel(state) : state), currentMessageChannelDriverId: driverId };
  return withSilentSideEffect(
    withSilentSideEffect(opened, fleetMessagesStartLastReadTimerCommand),
    fleetMessagesTakeEarlyDownloadCommand,
  );
}

function onHeartbeat(state: State, driverId: number, heartbeat: Action<number>): ReducerResult<State> {
  const channel = state.currentChannel;
  if (!channel?.waitingToUpdateLastRead || !channel.lastReadTimerStartMs) return state;
  const nowMs = syncedMsOf(heartbeat);
  if (nowMs < channel.lastReadTimerStartMs + READ_AFTER_MS) return state;
  // The flag and the timer are cleared in the same step that queues the mutation. The next
  // heartbeat then stops at the first check, so one run of the timer queues one request.
  return withQueueingMutation(
    withChannel(state, { waitingToUpdateLastRead: false, lastReadTimerStartMs: null }),
    heartbeat,
    { mutation: markRead.name, variables: { driverId, lastReadMs: nowMs } },
    QueueId.fleetMessages,
  );
}

/**
 * Shows the message as pending before any answer and empties the input. It goes out through the
 * batch mutation with one driver and no tags. The uuid comes with the message instead of being
 * made here, so a repeat can carry the uuid of the failed attempt.
 */
function send(state: State, message: FleetPendingMessage): ReducerResult<State> {
  const { recipientId, messageBody, createdAtMs, mutationUuid } = message;
  const pendingMessages = [...(state.currentChannel?.pendingMessages ?? []), message];
  return withActions(
    withChannel(state, { draftMessageText: '', failedMessage: undefined, pendingMessages }),
    globalMutateAgainAs(mutationUuid, createBatch.name, {
      tagIds: [],
      driverIds: [recipientId],
      messageBody,
      sentAtMs: createdAtMs,
    }),
  );
}

/**
 * Turns a pending message of the open channel into an ordinary one. A message whose page was left
 * is just removed from the unanswered ones, as there is no list on screen to add it to.
 */
function onSent(state: State, uuid: string): State {
  const channel = state.currentChannel;
  const pending = channel?.pendingMessages.find(({ mutationUuid }) => mutationUuid === uuid);
  const answered = withoutUnanswered(state, uuid);
  // A download may have brought the message before this answer came. Adding it again would put it
  // into the channel twice.
  if (!pending || isDelivered(pending, channel?.messages ?? [])) return answered;
  // Takes off the three fields that serve only the sending. The rest goes to the end, as the
  // messages run from the oldest to the newest.
  const { mutationUuid, recipientId, recipientName, ...message } = pending;
  return withChannel(answered, { messages: [...(channel?.messages ?? []), message] });
}

/** The text comes back into the input if its channel is open and nothing else was begun there. */
function onFailed(state: State, uuid: string): ReducerResult<State> {
  // Searches the messages of left pages too, not only those of the open channel.
  const failedMessage = unansweredOf(state).find(({ mutationUuid }) => mutationUuid === uuid);
  // An open channel tells of every message that failed, also of one to many drivers, which this slice doesn't hold.
  if (!failedMessage)
    return state.currentMessageChannelDriverId === null ? state : withActions(state, enqueueMessageFailedAlert());
  const { recipientId, recipientName, messageBody } = failedMessage;
  const answered = withoutUnanswered(state, uuid);
  // What counts is the driver who is open now, not the visit in which the message was sent.
  // Someone who left driver 1001 and came back gets the text back there.
  const isOpen = state.currentMessageChannelDriverId === recipientId;
  // The message has arrived: only its answer was lost.
  if (isOpen && isDelivered(failedMessage, state.currentChannel?.messages ?? [])) return answered;
  // Text already in the input is not overwritten. If two messages fail one after the other, the
  // first fills the empty draft, and the second finds it filled and goes only to the alert.
  return withActions(
    isOpen && !state.currentChannel?.draftMessageText
      ? withChannel(answered, { draftMessageText: messageBody, failedMessage })
      : answered,
    enqueueMessageFailedAlert({ recipientNames: recipientName ? [recipientName] : [], messageBody }),
  );
}

function withoutUnanswered(state: State, uuid: string): State {
  const isAnother = ({ mutationUuid }: FleetPendingMessage) => mutationUuid !== uuid;
  // An unknown uuid, such as that of a message to many drivers, returns the very same state
  // object, so nothing that depends on the slice is computed anew.
  if (unansweredOf(state).every(isAnother)) return state;
  const channel = state.currentChannel;
  return {
    ...state,
    unansweredMessages: state.unansweredMessages?.filter(isAnother) ?? [],
    currentChannel: channel && { ...channel, pendingMessages: channel.pendingMessages.filter(isAnother) },
  };
}

/**
 * A message is in one of the two lists at a time: it starts in pendingMessages and moves over when
 * withoutChannel drops its channel.
 */
function unansweredOf({ unansweredMessages = [], currentChannel }: State): readonly FleetPendingMessage[] {
  return [...unansweredMessages, ...(currentChannel?.pendingMessages ?? [])];
}

/**
 * Resets the slice but gathers both lists into unansweredMessages. Without this, onFailed could no
 * longer name the recipient and the text of a message sent from a page since left.
 */
function withoutChannel(state: State): State {
  const unansweredMessages = unansweredOf(state);
  return { ...initialFleetMessagesState, ...(unansweredMessages.length > 0 && { unansweredMessages }) };
}

/**
 * Typing and sending can come before the first download, so a missing channel is made from the
 * initial one. Its id is 0 until withDownload sets the driver's.
 */
function withChannel(state: State, changes: Partial<FleetMessageChannel>): State {
  return { ...state, currentChannel: { ...(state.currentChannel ?? initialFleetMessageChannelState), ...changes } };
}
