import {
  globalMutateAgainAs,
  guardMutationFailure,
  guardMutationSuccess,
} from '#connection/mutations/mutation_actions.ts';
import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { globalSignIn } from '#connection/session/connection_actions.ts';
import type { Action, Dispatchable } from '#core/store/actions.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { getReducedState, withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { mutations, queries } from '#documents/operations.ts';
import { isDelivered } from '#fleet/messages/channel/message_bubbles.ts';
import {
  fleetConstructPendingMessageCommand,
  fleetMessagesMeetSenderCommand,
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
  fleetMessagesReturnToSender,
  fleetMessagesUpdateLastReadTimer,
  fleetMessagesUpdateSingleDraftMessageText,
  fleetReplaceFleetMessagesState,
} from '#fleet/messages/fleet_messages_actions.ts';
import type { FleetPendingMessage } from '#fleet/messages/fleet_messages_types.ts';
import { enqueueMessageFailedAlert } from '#fleet/messages/message_failed_actions.ts';
import { globalHeartbeat, syncedMsOf } from '#frame/clocks/heartbeat_actions.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded, globalLoadedUnsentChanges } from '#frame/persistence/persistence_actions.ts';
import {
  isFiniteNumber,
  isRecord,
  isText,
  notRestored,
  readBy,
  restoreFields,
  restoreList,
} from '#frame/persistence/restored_values.ts';

type State = FleetMessagesState;

/** A page that was open for so long has been read. */
const READ_AFTER_MS = 3 * MILLISECONDS_IN_SECOND;

const { BrixFleetCreateMessageBatch: createBatch, BrixFleetUpdateMessageChannelOrgLastRead: markRead } = mutations;

export const fleetMessagesReducer: Reducer<State> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return withMessagesLeft(state);
  if (globalSignIn.guard(action)) return withSilentSideEffect(state, fleetMessagesMeetSenderCommand);
  if (fleetMessagesReturnToSender.guard(action)) return withMessagesReturned(state, action.payload.userId);
  if (globalLoadedUnsentChanges.guard(action) || (globalLoaded.guard(action) && !action.payload.connection))
    return withMessagesOfEarlierRun(state, action.payload.fleetMessages);
  if (globalLoaded.guard(action)) return restore(state, action.payload.fleetMessages);
  if (guardSubscribedUpdateAction(queries.BrixFleetMessageChannel, action)) {
    const { driver } = action.payload.result;
    if (!driver?.messageChannel) return withSilentSideEffect(state, makeRefuseChannelCommand(driver?.id));
    return withOptimisticUpdate(state, {
      queueId: QueueId.fleetMessages,
      query: queries.BrixFleetMessageChannel,
      downloadedState: mapDownloadToState(action.payload.result),
      reducer: fleetMessagesReducer,
      replacerAction: fleetReplaceFleetMessagesState,
      stateKey: 'fleetMessages',
    });
  }
  if (guardMutationSuccess(createBatch, action)) return onSent(state, action.payload.uuid);
  if (guardMutationFailure(createBatch, action)) return onFailed(state, action.payload.uuid);
  if (fleetMessageChannelPageDidMount.guard(action)) return onOpened(state, action.payload.driverId);
  const driverId = state.currentMessageChannelDriverId;
  return driverId === null ? state : reduceOpenChannel(state, driverId, action);
};

/** Whether those arrived that waited for an answer, nobody knows. Sent again, each goes as the same message. */
function restore(state: State, stored: unknown): ReducerResult<State> {
  const messagesOf = (value: unknown) => restoreList(value, isPendingMessage);
  const restored = restoreFields<State>(state, stored, {
    currentMessageChannelDriverId: notRestored,
    currentChannel: notRestored,
    unansweredMessages: notRestored,
    coveredDrafts: notRestored,
    leftMessages: readBy((left) => atLeastOne(messagesOf(left))),
    failedMessages: readBy((failed, { unansweredMessages }) => {
      return atLeastOne([...messagesOf(failed), ...messagesOf(unansweredMessages)]);
    }),
  });
  const unanswered = isRecord(stored) ? messagesOf(stored.unansweredMessages) : [];
  return withActions(restored, ...unanswered.map(tellOfFailure));
}

/** An update has cleared the rest, or the disk couldn't be read at the start: nobody was signed in when this run began. */
function withMessagesOfEarlierRun(state: State, stored: unknown): ReducerResult<State> {
  const { leftMessages = [] } = withMessagesLeft(getReducedState(restore(initialFleetMessagesState, stored)));
  const left = atLeastOne([...leftMessages, ...(state.leftMessages ?? [])]);
  return withSilentSideEffect({ ...state, leftMessages: left }, fleetMessagesMeetSenderCommand);
}

/** Whether those that still wait for an answer arrive, she isn't there to learn. */
function withMessagesLeft(state: State): State {
  const { leftMessages = [], failedMessages = [] } = state;
  const left = atLeastOne([...leftMessages, ...failedMessages, ...unansweredOf(state)]);
  return left ? { ...initialFleetMessagesState, leftMessages: left } : initialFleetMessagesState;
}

function withMessagesReturned(state: State, userId: number): ReducerResult<State> {
  const { leftMessages = [], failedMessages = [] } = state;
  const returned = leftMessages.filter(({ senderUserId }) => senderUserId === userId);
  if (returned.length === 0) return state;
  const others = leftMessages.filter((message) => !returned.includes(message));
  return withActions(
    { ...state, leftMessages: atLeastOne(others), failedMessages: [...returned, ...failedMessages] },
    ...returned.map(tellOfFailure),
  );
}

function atLeastOne(messages: readonly FleetPendingMessage[]): readonly FleetPendingMessage[] | undefined {
  return messages.length > 0 ? messages : undefined;
}

function isPendingMessage(value: unknown): value is FleetPendingMessage {
  return (
    isRecord(value) &&
    isText(value.mutationUuid) &&
    isText(value.messageBody) &&
    isFiniteNumber(value.recipientId) &&
    isFiniteNumber(value.createdAtMs) &&
    (value.recipientName === null || isText(value.recipientName))
  );
}

function tellOfFailure({ recipientName, messageBody }: FleetPendingMessage): Dispatchable {
  return enqueueMessageFailedAlert({ recipientNames: recipientName ? [recipientName] : [], messageBody });
}

function reduceOpenChannel(state: State, driverId: number, action: Action): ReducerResult<State> {
  if (globalHeartbeat.guard(action)) return onHeartbeat(state, driverId, action);
  if (fleetReplaceFleetMessagesState.guard(action)) {
    const downloaded = action.payload.currentChannel;
    if (downloaded?.id !== driverId) return state;
    const { id, driverName, messages, driverLastSeenAtMs, driverLastReadAtMs, orgLastReadAtMs } = downloaded;
    const updated = { id, driverName, messages, driverLastSeenAtMs, driverLastReadAtMs, orgLastReadAtMs };
    const hasArrived = (failed: FleetPendingMessage) =>
      failed.recipientId === driverId && isDelivered(failed, messages);
    const kept = withoutFailed(withChannel(state, updated), hasArrived);
    // An input that he has emptied himself stays empty.
    return state.currentChannel?.draftMessageText ? withFailedDraft(kept) : kept;
  }
  if (fleetMessagesUpdateSingleDraftMessageText.guard(action)) {
    const { draftMessageText, failedMessageUuid } = state.currentChannel ?? initialFleetMessageChannelState;
    if (action.payload === draftMessageText) return state;
    // He has deleted it, or makes another of it.
    const kept = withoutFailed(state, ({ mutationUuid }) => mutationUuid === failedMessageUuid);
    return withChannel(kept, { draftMessageText: action.payload });
  }
  if (fleetMessagesCreateSingleMessage.guard(action))
    return withSilentSideEffect(state, fleetConstructPendingMessageCommand);
  if (fleetMessagesQueuePendingMessage.guard(action)) return send(state, action.payload);
  if (fleetMessagesUpdateLastReadTimer.guard(action)) return withChannel(state, action.payload);
  // A page that slides away is unmounted after the next one has been mounted.
  if (fleetMessageChannelPageWillUnmount.guard(action) && action.payload.driverId === driverId) {
    return withoutChannel(action.payload.isOnWayBack ? withDraftCovered(state, driverId) : state);
  }
  return state;
}

function onOpened(state: State, driverId: number): ReducerResult<State> {
  const { currentMessageChannelDriverId: formerId } = state;
  const former = formerId === null || formerId === driverId ? state : withoutChannel(withDraftCovered(state, formerId));
  const opened = withFailedDraft(withDraftUncovered({ ...former, currentMessageChannelDriverId: driverId }, driverId));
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
  return withQueueingMutation(
    withChannel(state, { waitingToUpdateLastRead: false, lastReadTimerStartMs: null }),
    heartbeat,
    { mutation: markRead.name, variables: { driverId, lastReadMs: nowMs } },
    QueueId.fleetMessages,
  );
}

function send(state: State, message: FleetPendingMessage): ReducerResult<State> {
  const { recipientId, messageBody, createdAtMs, mutationUuid } = message;
  const pendingMessages = [...(state.currentChannel?.pendingMessages ?? []), message];
  const others = withoutFailed(state, (failed) => failed.mutationUuid === mutationUuid);
  return withActions(
    withChannel(others, { draftMessageText: '', pendingMessages }),
    globalMutateAgainAs(mutationUuid, createBatch.name, {
      tagIds: [],
      driverIds: [recipientId],
      messageBody,
      sentAtMs: createdAtMs,
    }),
  );
}

function onSent(former: State, uuid: string): State {
  const left = former.leftMessages?.filter(({ mutationUuid }) => mutationUuid !== uuid);
  const state =
    left?.length === former.leftMessages?.length ? former : { ...former, leftMessages: left && atLeastOne(left) };
  const channel = state.currentChannel;
  const pending = channel?.pendingMessages.find(({ mutationUuid }) => mutationUuid === uuid);
  const answered = pending ? withFailedDraft(withoutUnanswered(state, uuid)) : withoutUnanswered(state, uuid);
  if (!channel || !pending || isDelivered(pending, channel.messages)) return answered;
  const { mutationUuid, recipientId, recipientName, ...message } = pending;
  return withChannel(answered, { messages: [...channel.messages, message] });
}

/** The text comes back into the input of the channel, now or when the channel is opened. */
function onFailed(state: State, uuid: string): ReducerResult<State> {
  if (state.leftMessages?.some(({ mutationUuid }) => mutationUuid === uuid)) return state;
  const failed = unansweredOf(state).find(({ mutationUuid }) => mutationUuid === uuid);
  // An open channel tells of every message that failed, also of one to many drivers, which is not among ours.
  if (!failed)
    return state.currentMessageChannelDriverId === null ? state : withActions(state, enqueueMessageFailedAlert());
  const { recipientId } = failed;
  const answered = withoutUnanswered(state, uuid);
  const isOpen = state.currentMessageChannelDriverId === recipientId;
  // Only its answer was lost.
  if (isOpen && isDelivered(failed, state.currentChannel?.messages ?? [])) return withFailedDraft(answered);
  const failedMessages = [...(answered.failedMessages ?? []), failed].toSorted((a, b) => a.createdAtMs - b.createdAtMs);
  return withActions(withFailedDraft({ ...answered, failedMessages }), tellOfFailure(failed));
}

function withDraftCovered(state: State, driverId: number): State {
  const { draftMessageText, failedMessageUuid } = state.currentChannel ?? initialFleetMessageChannelState;
  // A text that failed comes back by itself.
  if (!draftMessageText || failedMessageUuid) return state;
  return { ...state, coveredDrafts: { ...state.coveredDrafts, [driverId]: draftMessageText } };
}

function withDraftUncovered(state: State, driverId: number): State {
  const { [driverId]: draftMessageText, ...others } = state.coveredDrafts ?? {};
  if (!draftMessageText) return state;
  const coveredDrafts = Object.keys(others).length > 0 ? others : undefined;
  return withChannel({ ...state, coveredDrafts }, { draftMessageText });
}

/** The next text that failed comes back into a free input. */
function withFailedDraft(state: State): State {
  if (state.currentChannel?.draftMessageText) return state;
  const failed = state.failedMessages?.find(({ recipientId }) => recipientId === state.currentMessageChannelDriverId);
  return failed
    ? withChannel(state, { draftMessageText: failed.messageBody, failedMessageUuid: failed.mutationUuid })
    : state;
}

function withoutFailed(state: State, isOver: (failed: FleetPendingMessage) => boolean): State {
  const others = state.failedMessages?.filter((failed) => !isOver(failed));
  if (others?.length === state.failedMessages?.length) return state;
  const rest = { ...state, failedMessages: others?.length ? others : undefined };
  const draftUuid = state.currentChannel?.failedMessageUuid;
  const isDraftKept = !draftUuid || others?.some(({ mutationUuid }) => mutationUuid === draftUuid);
  return isDraftKept ? rest : withChannel(rest, { draftMessageText: '', failedMessageUuid: undefined });
}

function withoutUnanswered(state: State, uuid: string): State {
  const isAnother = ({ mutationUuid }: FleetPendingMessage) => mutationUuid !== uuid;
  if (unansweredOf(state).every(isAnother)) return state;
  const channel = state.currentChannel;
  const others = state.unansweredMessages?.filter(isAnother);
  return {
    ...state,
    unansweredMessages: others?.length ? others : undefined,
    currentChannel: channel && { ...channel, pendingMessages: channel.pendingMessages.filter(isAnother) },
  };
}

function unansweredOf({ unansweredMessages = [], currentChannel }: State): readonly FleetPendingMessage[] {
  return [...unansweredMessages, ...(currentChannel?.pendingMessages ?? [])];
}

function withoutChannel(state: State): State {
  const unanswered = unansweredOf(state);
  return {
    ...initialFleetMessagesState,
    ...(unanswered.length > 0 && { unansweredMessages: unanswered }),
    ...(state.failedMessages && { failedMessages: state.failedMessages }),
    ...(state.coveredDrafts && { coveredDrafts: state.coveredDrafts }),
    ...(state.leftMessages && { leftMessages: state.leftMessages }),
  };
}

function withChannel(state: State, changes: Partial<FleetMessageChannel>): State {
  return { ...state, currentChannel: { ...(state.currentChannel ?? initialFleetMessageChannelState), ...changes } };
}
