import { globalCreateToastMessage, globalRemoveToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import {
  globalMutateAgainAs,
  guardMutationFailure,
  guardMutationSuccess,
} from '#connection/mutations/mutation_actions.ts';
import type { Action, Dispatchable } from '#core/store/actions.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { deviceRandom } from '#device/system/random.ts';
import type { ResultOf } from '#documents/operations.ts';
import { mutations, queries } from '#documents/operations.ts';
import { fleetConstructNewBatchMessageCommand } from '#fleet/messages/compose/messages_compose_commands.ts';
import type { FleetMessagesComposeState } from '#fleet/messages/compose/messages_compose_state.ts';
import { initialFleetMessagesComposeState } from '#fleet/messages/compose/messages_compose_state.ts';
import {
  fleetMessagesChangeRecipientSearchQuery,
  fleetMessagesClearBatchState,
  fleetMessagesClearDriverIds,
  fleetMessagesClearTagIds,
  fleetMessagesComposePageWillUnmount,
  fleetMessagesCreateBatchMessage,
  fleetMessagesDeselectDriverIds,
  fleetMessagesDeselectTagIds,
  fleetMessagesQueueBatchMessage,
  fleetMessagesReturnToSender,
  fleetMessagesSelectDriverIds,
  fleetMessagesSelectTagIds,
  fleetMessagesUpdateBatchDraftMessageText,
  fleetNavigateToComposeMessage,
} from '#fleet/messages/fleet_messages_actions.ts';
import type { FleetBatchMessage, FleetSentBatch } from '#fleet/messages/fleet_messages_types.ts';
import { ComposeFlowSource } from '#fleet/messages/fleet_messages_types.ts';
import { enqueueMessageFailedAlert } from '#fleet/messages/message_failed_actions.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded, globalLoadedUnsentChanges } from '#frame/persistence/persistence_actions.ts';
import {
  isFiniteNumber,
  isListOf,
  isRecord,
  isText,
  restoreList,
  restoreValue,
} from '#frame/persistence/restored_values.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalNavigate, globalPopNavigation } from '#navigation/navigation_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

type State = FleetMessagesComposeState;

const SENDING_TOAST_ID = 'fleetMessagesBatchMessageSending';

const { BrixFleetCreateMessageBatch: createBatch } = mutations;

/** The page on which a flow begins, and how many of its pages are open when it sends. */
const flows = {
  [ComposeFlowSource.MessagesInbox]: { firstPage: KorvaneFleetPaths.messagesRecipientSelect, pageCount: 2 },
  [ComposeFlowSource.VehicleShow]: { firstPage: KorvaneFleetPaths.messagesCompose, pageCount: 1 },
} as const satisfies Record<ComposeFlowSource, unknown>;

export const fleetMessagesComposeReducer: Reducer<State> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) {
    // Toasts outlive a sign-out, and this one doesn't fade.
    const isSending = Boolean(state.unansweredBatches?.length);
    const left = withBatchesLeft(state);
    return isSending ? withActions(left, globalRemoveToastMessage(SENDING_TOAST_ID)) : left;
  }
  if (fleetMessagesReturnToSender.guard(action)) return withBatchesReturned(state, action.payload.userId);
  if (globalLoadedUnsentChanges.guard(action) || (globalLoaded.guard(action) && !action.payload.connection))
    return withBatchesOfEarlierRun(state, action.payload.fleetMessagesCompose);
  if (globalLoaded.guard(action)) return restore(state, action.payload.fleetMessagesCompose);
  if (globalChangeSelectedOrgId.guard(action))
    return {
      ...initialFleetMessagesComposeState,
      unansweredBatches: state.unansweredBatches,
      leftBatches: state.leftBatches,
    };
  if (fleetNavigateToComposeMessage.guard(action))
    return begin(state, action.payload.source, action.payload.recipientIds);
  if (fleetMessagesUpdateBatchDraftMessageText.guard(action)) {
    if (action.payload === state.draftBatchMessageText) return state;
    // He has deleted what failed, or makes another message of it.
    return { ...withoutFailedDraft(state), draftBatchMessageText: action.payload };
  }
  if (fleetMessagesCreateBatchMessage.guard(action)) {
    return state.pendingBatchMessageUuid ? state : withSilentSideEffect(state, fleetConstructNewBatchMessageCommand);
  }
  if (fleetMessagesQueueBatchMessage.guard(action)) return send(state, action.payload);
  if (guardSubscribedUpdateAction(queries.BrixFleetMessageChannel, action))
    return withoutArrivedBatch(state, action.payload.result);
  if (guardMutationSuccess(createBatch, action)) return onSent(state, action.payload.uuid);
  if (guardMutationFailure(createBatch, action)) return onFailed(state, action.payload.uuid);
  if (fleetMessagesComposePageWillUnmount.guard(action))
    return { ...state, pendingBatchMessageUuid: null, draftBatchMessageText: '', isFailedBatchDraft: undefined };
  // The page is unmounted only when it has slid away. An answer in between must not close the pages below it.
  if (state.pendingBatchMessageUuid && (globalPopNavigation.guard(action) || globalNavigate.guard(action)))
    return { ...state, pendingBatchMessageUuid: null };
  if (fleetMessagesClearBatchState.guard(action)) {
    const { flowSource, unansweredBatches, failedBatch, leftBatches } = state;
    return {
      ...initialFleetMessagesComposeState,
      ...(flowSource && { flowSource }),
      unansweredBatches,
      failedBatch,
      leftBatches,
    };
  }
  return reduceRecipients(state, action);
};

/** Whether those arrived that waited for an answer, nobody knows. Sent again, the last goes as the same message. */
function restore(state: State, stored: unknown): ReducerResult<State> {
  if (!isRecord(stored)) return state;
  const unanswered = restoreList(stored.unansweredBatches, isSentBatch);
  const failedBatch = unanswered.at(-1) ?? restoreValue(stored.failedBatch, isSentBatch, undefined);
  const left = restoreList(stored.leftBatches, isSentBatch);
  const restored = { ...state, ...(failedBatch && { failedBatch }), ...(left.length > 0 && { leftBatches: left }) };
  return withActions(restored, ...unanswered.map(enqueueMessageFailedAlert));
}

/** Nobody was signed in when this run began. The messages to one driver see to it that each comes back to its sender. */
function withBatchesOfEarlierRun(state: State, stored: unknown): State {
  if (!isRecord(stored)) return state;
  const { leftBatches = [], failedBatch, unansweredBatches = [] } = stored;
  const earlier = [leftBatches, [failedBatch], unansweredBatches].flatMap((batches) =>
    restoreList(batches, isSentBatch),
  );
  return earlier.length > 0 ? { ...state, leftBatches: [...earlier, ...(state.leftBatches ?? [])] } : state;
}

function withBatchesLeft({ leftBatches = [], failedBatch, unansweredBatches = [] }: State): State {
  const left = [...leftBatches, ...(failedBatch ? [failedBatch] : []), ...unansweredBatches];
  return left.length > 0
    ? { ...initialFleetMessagesComposeState, leftBatches: left }
    : initialFleetMessagesComposeState;
}

function withBatchesReturned(state: State, userId: number): ReducerResult<State> {
  const returned = state.leftBatches?.filter(({ senderUserId }) => senderUserId === userId) ?? [];
  if (returned.length === 0) return state;
  const others = state.leftBatches?.filter((batch) => !returned.includes(batch));
  return withActions(
    { ...state, failedBatch: returned.at(-1), leftBatches: others?.length ? others : undefined },
    ...returned.map(enqueueMessageFailedAlert),
  );
}

function isSentBatch(value: unknown): value is FleetSentBatch {
  return (
    isRecord(value) &&
    isText(value.uuid) &&
    isText(value.messageBody) &&
    isFiniteNumber(value.sentAtMs) &&
    isFiniteNumber(value.numRecipients) &&
    isListOf(isFiniteNumber)(value.tagIds) &&
    isListOf(isFiniteNumber)(value.driverIds) &&
    isListOf(isText)(value.recipientNames)
  );
}

function reduceRecipients(state: State, action: Action): State {
  const { selectedMessagesTagIds: tagIds, selectedMessagesDriverIds: driverIds } = state;
  if (fleetMessagesChangeRecipientSearchQuery.guard(action)) return { ...state, recipientSearchQuery: action.payload };
  if (fleetMessagesSelectTagIds.guard(action))
    return { ...state, selectedMessagesTagIds: withIds(tagIds, action.payload) };
  if (fleetMessagesDeselectTagIds.guard(action))
    return { ...state, selectedMessagesTagIds: withoutIds(tagIds, action.payload) };
  if (fleetMessagesClearTagIds.guard(action)) return { ...state, selectedMessagesTagIds: new Set() };
  if (fleetMessagesSelectDriverIds.guard(action))
    return { ...state, selectedMessagesDriverIds: withIds(driverIds, action.payload) };
  if (fleetMessagesDeselectDriverIds.guard(action))
    return { ...state, selectedMessagesDriverIds: withoutIds(driverIds, action.payload) };
  if (fleetMessagesClearDriverIds.guard(action)) return { ...state, selectedMessagesDriverIds: new Set() };
  return state;
}

function withIds(ids: ReadonlySet<number>, added: readonly (number | string)[]): ReadonlySet<number> {
  return new Set([...ids, ...added.map(Number)]);
}

function withoutIds(ids: ReadonlySet<number>, removed: readonly (number | string)[]): ReadonlySet<number> {
  const rest = new Set(ids);
  for (const id of removed) rest.delete(Number(id));
  return rest;
}

function begin(state: State, flowSource: ComposeFlowSource, recipientIds: readonly number[]): ReducerResult<State> {
  // The compose page shows no recipients: with the tags of an abandoned flow, a word to one driver would reach a depot.
  const selectedMessagesTagIds =
    flowSource === ComposeFlowSource.VehicleShow ? new Set<number>() : state.selectedMessagesTagIds;
  // A link may have left the page open, with a word to somebody else.
  const isForOthers =
    state.flowSource !== undefined &&
    (state.flowSource !== flowSource || recipientIds.some((id) => !state.selectedMessagesDriverIds.has(id)));
  const begun = {
    ...state,
    ...(isForOthers && { draftBatchMessageText: '', isFailedBatchDraft: undefined }),
    flowSource,
    selectedMessagesTagIds,
    selectedMessagesDriverIds: new Set(recipientIds),
  };
  return withActions(
    withFailedBatch(begun),
    globalNavigate({ destination: flows[flowSource].firstPage, direction: 'up' }),
  );
}

/** To whoever is picked already, or with its recipients where nobody is. */
function withFailedBatch(state: State): State {
  const { failedBatch, draftBatchMessageText, selectedMessagesTagIds, selectedMessagesDriverIds } = state;
  if (!failedBatch || draftBatchMessageText) return state;
  const restored = {
    ...state,
    draftBatchMessageText: failedBatch.messageBody,
    isFailedBatchDraft: true,
    selectedMessagesTagIds: new Set(failedBatch.tagIds),
    selectedMessagesDriverIds: new Set(failedBatch.driverIds),
  };
  const isNobodyPicked = selectedMessagesTagIds.size + selectedMessagesDriverIds.size === 0;
  return isNobodyPicked || haveSameRecipients(failedBatch, [...selectedMessagesTagIds], [...selectedMessagesDriverIds])
    ? restored
    : state;
}

function withoutFailedDraft(state: State): State {
  return state.isFailedBatchDraft ? { ...state, failedBatch: undefined, isFailedBatchDraft: undefined } : state;
}

/** What the channel of a recipient shows has arrived: only its answer was lost. */
function withoutArrivedBatch(state: State, { driver }: ResultOf<'BrixFleetMessageChannel'>): State {
  const { failedBatch, isFailedBatchDraft, draftBatchMessageText } = state;
  const hasArrived =
    failedBatch?.driverIds.includes(driver?.id ?? 0) &&
    driver?.messageChannel?.messages.some(
      ({ senderUserId, sentAtMs, messageBody }) =>
        senderUserId && sentAtMs === failedBatch.sentAtMs && messageBody === failedBatch.messageBody,
    );
  if (!hasArrived) return state;
  const draft = isFailedBatchDraft ? '' : draftBatchMessageText;
  return { ...state, failedBatch: undefined, isFailedBatchDraft: undefined, draftBatchMessageText: draft };
}

function haveSameRecipients(batch: FleetBatchMessage, tagIds: readonly number[], driverIds: readonly number[]) {
  const hasAll = (ids: readonly number[], others: readonly number[]) =>
    ids.length === others.length && ids.every((id) => others.includes(id));
  return hasAll(batch.tagIds, tagIds) && hasAll(batch.driverIds, driverIds);
}

/** Some of them may have left since, or be no longer hers. */
function isForNobodyElse(batch: FleetBatchMessage, tagIds: readonly number[], driverIds: readonly number[]) {
  return tagIds.every((id) => batch.tagIds.includes(id)) && driverIds.every((id) => batch.driverIds.includes(id));
}

function send(state: State, message: FleetBatchMessage): ReducerResult<State> {
  const { failedBatch } = state;
  const { tagIds, driverIds, messageBody, numRecipients } = message;
  // A failed one may have arrived, although its answer did not.
  const isRepeated = state.isFailedBatchDraft && failedBatch && isForNobodyElse(failedBatch, tagIds, driverIds);
  const batch = isRepeated
    ? { ...message, uuid: failedBatch.uuid, sentAtMs: failedBatch.sentAtMs }
    : { ...message, uuid: deviceRandom.current.uuid() };
  const { uuid, sentAtMs } = batch;
  const id =
    numRecipients === 1
      ? 'fleet-messages-messageSendingToRecipientSingle'
      : 'fleet-messages-messageSendingToRecipientsPlural';
  return withActions(
    {
      ...withoutFailedDraft(state),
      pendingBatchMessageUuid: uuid,
      unansweredBatches: [...(state.unansweredBatches ?? []), batch],
    },
    globalCreateToastMessage({
      id: SENDING_TOAST_ID,
      sticky: true,
      bottom: true,
      icon: 'send',
      title: { id: 'fleet-messages-sending' },
      message: { id, variables: { numRecipients } },
    }),
    globalMutateAgainAs(uuid, createBatch.name, { tagIds, driverIds, messageBody, sentAtMs }),
  );
}

function onSent(state: State, uuid: string): ReducerResult<State> {
  if (!findUnanswered(state, uuid)) return withoutLeft(state, uuid);
  // Once its page was left, the pages, the draft and the recipients are those of something else.
  const endOfFlow = uuid === state.pendingBatchMessageUuid ? makeEndOfFlow(state.flowSource) : [];
  const failedBatch = state.failedBatch?.uuid === uuid ? undefined : state.failedBatch;
  return withActions(
    { ...withoutUnanswered(state, uuid), failedBatch },
    ...endOfFlow,
    globalRemoveToastMessage(SENDING_TOAST_ID),
    globalCreateToastMessage({
      bottom: true,
      icon: 'check',
      title: { id: 'fleet-messages-messageSent' },
      message: { id: 'fleet-messages-messageSentSuccessfully' },
    }),
  );
}

function makeEndOfFlow(flowSource: ComposeFlowSource | undefined): readonly Dispatchable[] {
  const length = flowSource ? flows[flowSource].pageCount : 0;
  return [fleetMessagesClearBatchState(), ...Array.from({ length }, () => globalPopNavigation())];
}

/** The draft and the recipients stay, or come back, for another try. */
function onFailed(state: State, uuid: string): ReducerResult<State> {
  const failedBatch = findUnanswered(state, uuid);
  if (!failedBatch) return state;
  const isAwaited = uuid === state.pendingBatchMessageUuid;
  const answered = {
    ...withoutUnanswered(state, uuid),
    pendingBatchMessageUuid: isAwaited ? null : state.pendingBatchMessageUuid,
  };
  const isFailedBatchDraft = isAwaited && state.draftBatchMessageText === failedBatch.messageBody;
  return withActions(
    // The one that already stands in the input has to stay the same message.
    state.isFailedBatchDraft ? answered : { ...answered, failedBatch, isFailedBatchDraft },
    globalRemoveToastMessage(SENDING_TOAST_ID),
    enqueueMessageFailedAlert(failedBatch),
  );
}

function withoutLeft(state: State, uuid: string): State {
  const others = state.leftBatches?.filter((batch) => batch.uuid !== uuid);
  if (others?.length === state.leftBatches?.length) return state;
  return { ...state, leftBatches: others?.length ? others : undefined };
}

function findUnanswered({ unansweredBatches = [] }: State, uuid: string): FleetSentBatch | undefined {
  return unansweredBatches.find((batch) => batch.uuid === uuid);
}

function withoutUnanswered(state: State, uuid: string): State {
  const others = state.unansweredBatches?.filter((other) => other.uuid !== uuid);
  return { ...state, unansweredBatches: others?.length ? others : undefined };
}
