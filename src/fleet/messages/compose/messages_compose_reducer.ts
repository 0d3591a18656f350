/*
 * Runs the flow of a message to several recipients: choosing them, writing, sending and dealing
 * with the answer. The create action starts a command, which comes back with the finished message
 * in the queue action; send then stores it under a uuid and starts the mutation, and onSent or
 * onFailed finds it by that uuid. pendingBatchMessageUuid ties a batch to the page still waiting
 * for it, while unansweredBatches keeps the batch after that page is left. Actions handled by no
 * earlier case fall through to reduceRecipients.
 */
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
import { mutations } from '#documents/operations.ts';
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
  fleetMessagesSelectDriverIds,
  fleetMessagesSelectTagIds,
  fleetMessagesUpdateBatchDraftMessageText,
  fleetNavigateToComposeMessage,
} from '#fleet/messages/fleet_messages_actions.ts';
import type { FleetBatchMessage, FleetSentBatch } from '#fleet/messages/fleet_messages_types.ts';
import { ComposeFlowSource } from '#fleet/messages/fleet_messages_types.ts';
import { enqueueMessageFailedAlert } from '#fleet/messages/message_failed_actions.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalNavigate, globalPopNavigation } from '#navigation/navigation_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

type State = FleetMessagesComposeState;

/**
 * Fixed, so that an answer or a sign-out can remove the toast without its id being kept in the
 * state.
 */
const SENDING_TOAST_ID = 'fleetMessagesBatchMessageSending';

const { BrixFleetCreateMessageBatch: createBatch } = mutations;

/** The page on which a flow begins, and how many of its pages are open when it sends. */
const flows = {
  [ComposeFlowSource.MessagesInbox]: { firstPage: KorvaneFleetPaths.messagesRecipientSelect, pageCount: 2 },
  [ComposeFlowSource.VehicleShow]: { firstPage: KorvaneFleetPaths.messagesCompose, pageCount: 1 },
} as const satisfies Record<ComposeFlowSource, unknown>;

export const fleetMessagesComposeReducer: Reducer<State> = (state, action) => {
  if (globalResetStateOnSignout.guard(action))
    // Toasts outlive a sign-out, and this one doesn't fade.
    return state.unansweredBatches?.length
      ? withActions(initialFleetMessagesComposeState, globalRemoveToastMessage(SENDING_TOAST_ID))
      : initialFleetMessagesComposeState;
  // The selection and the draft belong to the former organization and go. Sent batches stay, so
  // that their answers are still told.
  if (globalChangeSelectedOrgId.guard(action)) return begunAnew(state);
  if (fleetNavigateToComposeMessage.guard(action)) {
    const { source, recipientIds } = action.payload;
    // Of what was entered in the former flow, only the search query is carried over.
    const { recipientSearchQuery } = state;
    // The compose page shows no recipients: with those of an abandoned flow, a word to one driver would reach a depot.
    const selectedMessagesDriverIds = new Set(recipientIds);
    // A flow from the inbox starts on the page for choosing recipients. One from a vehicle goes
    // straight to the compose page, so its recipientIds are the whole selection.
    return withActions(
      { ...begunAnew(state), recipientSearchQuery, flowSource: source, selectedMessagesDriverIds },
      globalNavigate({ destination: flows[source].firstPage, direction: 'up' }),
    );
  }
  if (fleetMessagesUpdateBatchDraftMessageText.guard(action)) {
    // The same text is no edit. Returning early keeps failedBatch, and with it the chance to send
    // again under the same uuid.
    if (action.payload === state.draftBatchMessageText) return state;
    // A draft with the same words, written anew, is another message.
    return { ...state, failedBatch: undefined, draftBatchMessageText: action.payload };
  }
  if (fleetMessagesCreateBatchMessage.guard(action)) {
    // While the message of this page awaits its answer, another press changes nothing.
    return state.pendingBatchMessageUuid ? state : withSilentSideEffect(state, fleetConstructNewBatchMessageCommand);
  }
  if (fleetMessagesQueueBatchMessage.guard(action)) return send(state, action.payload);
  if (guardMutationSuccess(createBatch, action)) return onSent(state, action.payload.uuid);
  if (guardMutationFailure(createBatch, action)) return onFailed(state, action.payload.uuid);
  // Forgets what belongs to the page but not unansweredBatches, so a late answer still brings its
  // toast or alert.
  if (fleetMessagesComposePageWillUnmount.guard(action))
    return { ...state, pendingBatchMessageUuid: null, failedBatch: undefined, draftBatchMessageText: '' };
  // The page is unmounted only when it has slid away. An answer in between must not close the pages below it.
  if (state.pendingBatchMessageUuid && (globalPopNavigation.guard(action) || globalNavigate.guard(action)))
    return { ...state, pendingBatchMessageUuid: null };
  // The flow source is kept: without it, makeEndOfFlow would close no pages after another send in
  // the same flow.
  if (fleetMessagesClearBatchState.guard(action))
    return { ...begunAnew(state), ...(state.flowSource && { flowSource: state.flowSource }) };
  return reduceRecipients(state, action);
};

/**
 * Without the sent batches, onSent and onFailed would take their answers for unknown ones, and the
 * sticky toast would stay on the screen.
 */
function begunAnew({ unansweredBatches }: State): State {
  return { ...initialFleetMessagesComposeState, unansweredBatches };
}

/**
 * Each change builds a new set instead of altering the old one, so that a comparison by identity
 * notices it.
 */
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

/**
 * Tag ids arrive as text from the rows. Number makes '8101' and 8101 one entry, and the set
 * swallows an id that is already there.
 */
function withIds(ids: ReadonlySet<number>, added: readonly (number | string)[]): ReadonlySet<number> {
  return new Set([...ids, ...added.map(Number)]);
}

function withoutIds(ids: ReadonlySet<number>, removed: readonly (number | string)[]): ReadonlySet<number> {
  const rest = new Set(ids);
  // Without Number, deleting '8101' would miss the stored 8101. An id that isn't in the set is
  // passed over.
  for (const id of removed) rest.delete(Number(id));
  return rest;
}

/**
 * Whether every recipient has been one of the failed message's. Some of those may have left since, or be no longer the
 * manager's.
 */
function isForNobodyElse(batch: FleetBatchMessage, tagIds: readonly number[], driverIds: readonly number[]) {
  // Fewer recipients still count as a repeat: after a failed message to drivers 1, 2 and 3, one to
  // 1 and 2 passes, while one to 1 and 4 doesn't. An empty list passes too, since every is true
  // for it.
  return tagIds.every((id) => batch.tagIds.includes(id)) && driverIds.every((id) => batch.driverIds.includes(id));
}

function send(state: State, message: FleetBatchMessage): ReducerResult<State> {
  // The text needs no comparison: any edit of the draft has removed failedBatch, so if it is still
  // set, the words are the same.
  const { failedBatch } = state;
  const { tagIds, driverIds, messageBody, numRecipients } = message;
  // A failed message may have arrived, although its answer did not: sent again, it is the same message.
  const isRepeated = failedBatch && isForNobodyElse(failedBatch, tagIds, driverIds);
  // A repeat takes over the uuid and the time of the first attempt, but the recipients are those
  // selected now.
  const batch = isRepeated
    ? { ...message, uuid: failedBatch.uuid, sentAtMs: failedBatch.sentAtMs }
    : { ...message, uuid: deviceRandom.current.uuid() };
  const { uuid, sentAtMs } = batch;
  const id =
    numRecipients === 1
      ? 'fleet-messages-messageSendingToRecipientSingle'
      : 'fleet-messages-messageSendingToRecipientsPlural';
  // The batch is recorded twice: its uuid as the one the open page waits for, and the whole of it
  // among the unanswered ones, from which a failure later takes the names and the text. The toast
  // is sticky and stays until the answer removes it.
  return withActions(
    {
      ...state,
      failedBatch: undefined,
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
  // Messages from a single driver's channel use the same mutation. Their uuids aren't found here,
  // and their answers are left to the channel's reducer.
  if (!findUnanswered(state, uuid)) return state;
  // Once the message's page was left, the open pages, the draft and the recipients are those of something else.
  const endOfFlow = uuid === state.pendingBatchMessageUuid ? makeEndOfFlow(state.flowSource) : [];
  // The sent batch leaves the state before the follow-up actions run. The toast for success
  // appears even if the page was left, as then only the end of the flow is skipped.
  return withActions(
    withoutUnanswered(state, uuid),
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
  // For the inbox flow this is one clear and two pops, for the vehicle flow one clear and one pop,
  // and without a source just the clear. The clear goes first, so the pops find no pending uuid.
  return [fleetMessagesClearBatchState(), ...Array.from({ length }, () => globalPopNavigation())];
}

/** On the open page the draft and the recipients stay, for another try. */
function onFailed(state: State, uuid: string): ReducerResult<State> {
  const failedBatch = findUnanswered(state, uuid);
  // As in onSent, an answer to a message that isn't held here is ignored, without an alert.
  if (!failedBatch) return state;
  const answered = withoutUnanswered(state, uuid);
  // Clearing the pending uuid enables the buttons again, and failedBatch lets send recognise a
  // repeat. If the page was left, the alert alone tells of the failure and no repeat is prepared.
  return withActions(
    uuid === state.pendingBatchMessageUuid ? { ...answered, pendingBatchMessageUuid: null, failedBatch } : answered,
    globalRemoveToastMessage(SENDING_TOAST_ID),
    enqueueMessageFailedAlert(failedBatch),
  );
}

function findUnanswered({ unansweredBatches = [] }: State, uuid: string): FleetSentBatch | undefined {
  return unansweredBatches.find((batch) => batch.uuid === uuid);
}

function withoutUnanswered(state: State, uuid: string): State {
  const others = state.unansweredBatches?.filter((other) => other.uuid !== uuid);
  // An emptied list becomes undefined, which the readers here treat as no batches.
  return { ...state, unansweredBatches: others?.length ? others : undefined };
}
