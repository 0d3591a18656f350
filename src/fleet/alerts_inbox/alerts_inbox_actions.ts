/*
 * Defines the messages by which the inbox and its filters page change the store. The inbox ones
 * are handled in fleetAlertsInboxReducer; the filter ones carry an id, a set of ids, the search
 * text or nothing.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

/** With the synced time. */
export const fleetAlertsInboxDidMount = makeSimpleActionCreator<number>('FLEET_ALERTS_INBOX_DID_MOUNT');
/**
 * Has no effect while a page is awaited, when the list is empty or when no further page is known.
 */
export const fleetAlertsInboxLoadMoreItems = makePayloadlessActionCreator('FLEET_ALERTS_INBOX_LOAD_MORE_ITEMS');
export const fleetAlertsInboxMarkAlertsAsSeen = makePayloadlessActionCreator('FLEET_ALERTS_INBOX_MARK_ALERTS_AS_SEEN');
/**
 * Empties the list and begins it again at the action's own time; the count of new alerts stays.
 */
export const fleetAlertsInboxReset = makePayloadlessActionCreator('FLEET_ALERTS_INBOX_RESET');

// The filters

export const fleetAlertsToggleUnappliedFilter = makeSimpleActionCreator<string>('FLEET_ALERTS_TOGGLE_UNAPPLIED_FILTER');
export const fleetAlertsClearUnappliedFilterIds = makePayloadlessActionCreator(
  'FLEET_ALERTS_CLEAR_UNAPPLIED_FILTER_IDS',
);
export const fleetAlertsApplyFilterIds = makeSimpleActionCreator<ReadonlySet<string>>('FLEET_ALERTS_APPLY_FILTER_IDS');
export const fleetAlertsInitializeUnappliedFilterIds = makeSimpleActionCreator<ReadonlySet<string>>(
  'FLEET_ALERTS_INITIALIZE_UNAPPLIED_FILTER_IDS',
);
export const fleetAlertsSetFiltersSearchQuery = makeSimpleActionCreator<string>(
  'FLEET_ALERTS_SET_FILTERS_SEARCH_QUERY',
);
