/*
 * Names the events that pages and other code send to the store about messages between the office
 * and its drivers. The creators hold no state and do no work: each only builds an action, with a
 * typed payload or with none. They fall into three flows: one driver's open channel, a message
 * composed for many recipients, and the inbox with its search. In both sending flows a payloadless
 * "create" action stands beside a "queue" action that carries the finished message.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { FleetMessageChannel, FleetMessagesState } from '#fleet/messages/channel/message_channel_state.ts';
import type {
  ComposeFlowSource,
  FleetBatchMessage,
  FleetPendingMessage,
} from '#fleet/messages/fleet_messages_types.ts';
import type { FleetMessagesInboxState } from '#fleet/messages/inbox/messages_inbox_state.ts';

// The open channel

export const fleetReplaceFleetMessagesState = makeSimpleActionCreator<FleetMessagesState>(
  'FLEET_REPLACE_FLEET_MESSAGES_STATE',
);
/**
 * Mount and unmount both carry the driver's id, so a handler can tell which channel is meant
 * without reading the route, which may have changed by then.
 */
export const fleetMessageChannelPageDidMount = makeSimpleActionCreator<{ readonly driverId: number }>(
  'FLEET_MESSAGE_CHANNEL_PAGE_DID_MOUNT',
);
export const fleetMessageChannelPageWillUnmount = makeSimpleActionCreator<{ readonly driverId: number }>(
  'FLEET_MESSAGE_CHANNEL_PAGE_WILL_UNMOUNT',
);
/**
 * The payload is limited to these two fields, so no other part of the channel can be changed by
 * way of this action.
 */
export const fleetMessagesUpdateLastReadTimer = makeSimpleActionCreator<
  Pick<FleetMessageChannel, 'lastReadTimerStartMs' | 'waitingToUpdateLastRead'>
>('FLEET_MESSAGES_UPDATE_LAST_READ_TIMER');
export const fleetMessagesUpdateSingleDraftMessageText = makeSimpleActionCreator<string>(
  'FLEET_MESSAGES_UPDATE_SINGLE_DRAFT_MESSAGE_TEXT',
);
/**
 * Neither text nor recipient travels with this, so its handler has to find both elsewhere, whereas
 * the queue action below brings the whole message.
 */
export const fleetMessagesCreateSingleMessage = makePayloadlessActionCreator('FLEET_MESSAGES_CREATE_SINGLE_MESSAGE');
export const fleetMessagesQueuePendingMessage = makeSimpleActionCreator<FleetPendingMessage>(
  'FLEET_MESSAGES_QUEUE_PENDING_MESSAGE',
);

// A message to many drivers

export const fleetNavigateToComposeMessage = makeSimpleActionCreator<{
  /**
   * May be empty: the inbox page sends [] because its recipients are still to be picked.
   */
  readonly recipientIds: readonly number[];
  readonly source: ComposeFlowSource;
}>('FLEET_NAVIGATE_TO_COMPOSE_MESSAGE');
export const fleetMessagesComposePageWillUnmount = makePayloadlessActionCreator(
  'FLEET_MESSAGES_COMPOSE_PAGE_WILL_UNMOUNT',
);
export const fleetMessagesClearBatchState = makePayloadlessActionCreator('FLEET_MESSAGES_CLEAR_BATCH_STATE');
export const fleetMessagesChangeRecipientSearchQuery = makeSimpleActionCreator<string>(
  'FLEET_MESSAGES_CHANGE_RECIPIENT_SEARCH_QUERY',
);

/** Like the next one, it takes the keys of the tags: their ids as texts. */
export const fleetMessagesSelectTagIds = makeSimpleActionCreator<readonly string[]>('FLEET_MESSAGES_SELECT_TAG_IDS');
/**
 * Tag keys are texts here, but `FleetBatchMessage.tagIds` holds numbers, so a key such as '12' has
 * to become 12 before the batch is queued.
 */
export const fleetMessagesDeselectTagIds = makeSimpleActionCreator<readonly string[]>(
  'FLEET_MESSAGES_DESELECT_TAG_IDS',
);
export const fleetMessagesClearTagIds = makePayloadlessActionCreator('FLEET_MESSAGES_CLEAR_TAG_IDS');
export const fleetMessagesSelectDriverIds = makeSimpleActionCreator<readonly number[]>(
  'FLEET_MESSAGES_SELECT_DRIVER_IDS',
);
export const fleetMessagesDeselectDriverIds = makeSimpleActionCreator<readonly number[]>(
  'FLEET_MESSAGES_DESELECT_DRIVER_IDS',
);
export const fleetMessagesClearDriverIds = makePayloadlessActionCreator('FLEET_MESSAGES_CLEAR_DRIVER_IDS');
export const fleetMessagesUpdateBatchDraftMessageText = makeSimpleActionCreator<string>(
  'FLEET_MESSAGES_UPDATE_BATCH_DRAFT_MESSAGE_TEXT',
);
export const fleetMessagesCreateBatchMessage = makePayloadlessActionCreator('FLEET_MESSAGES_CREATE_BATCH_MESSAGE');
/**
 * The payload has no uuid; that field exists only on `FleetSentBatch`.
 */
export const fleetMessagesQueueBatchMessage = makeSimpleActionCreator<FleetBatchMessage>(
  'FLEET_MESSAGES_QUEUE_BATCH_MESSAGE',
);

// The inbox and its search

export const fleetReplaceFleetMessagesInboxState = makeSimpleActionCreator<FleetMessagesInboxState>(
  'FLEET_REPLACE_FLEET_MESSAGES_INBOX_STATE',
);
/**
 * Carries no cursor: the position of the next page has to come from the state.
 */
export const fleetMessagesInboxLoadMoreItems = makePayloadlessActionCreator('FLEET_MESSAGES_INBOX_LOAD_MORE_ITEMS');
export const fleetMessagesInboxViewedNewMessages = makePayloadlessActionCreator(
  'FLEET_MESSAGES_INBOX_VIEWED_NEW_MESSAGES',
);
export const fleetMessagesChangeInboxSearchQuery = makeSimpleActionCreator<string>(
  'FLEET_MESSAGES_CHANGE_INBOX_SEARCH_QUERY',
);
/**
 * Separate from the inbox's own action because the search keeps a loading cursor of its own.
 */
export const fleetMessagesInboxSearchLoadMoreItems = makePayloadlessActionCreator(
  'FLEET_MESSAGES_INBOX_SEARCH_LOAD_MORE_ITEMS',
);
