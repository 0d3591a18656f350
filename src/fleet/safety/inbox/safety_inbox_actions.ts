import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { KeySet, SafetyEventsState } from '#fleet/safety/inbox/safety_inbox_state.ts';
import type { SafetyInboxBucket } from '#fleet/safety/inbox/safety_inbox_types.ts';

export const fleetSafetyViewIncomingEvents = makeSimpleActionCreator<SafetyInboxBucket>(
  'FLEET_SAFETY_VIEW_INCOMING_EVENTS',
);

export const fleetSafetySetActiveCursorToNextPage = makeSimpleActionCreator<SafetyInboxBucket>(
  'FLEET_SAFETY_SET_ACTIVE_CURSOR_TO_NEXT_PAGE',
);

export interface ActiveCursorChange {
  readonly cursor: string;
  readonly bucket: SafetyInboxBucket;
}

/** The manager has scrolled to other rows. */
export const fleetSafetySetActiveCursor = makeSimpleActionCreator<ActiveCursorChange>('FLEET_SAFETY_SET_ACTIVE_CURSOR');

/** Empties both tabs, even where the text is the same as before. */
export const fleetChangeSafetyInboxSearchQuery = makeSimpleActionCreator<string>(
  'FLEET_CHANGE_SAFETY_INBOX_SEARCH_QUERY',
);

export const fleetUpdateSafetyFilterKeys = makeSimpleActionCreator<KeySet>('FLEET_UPDATE_SAFETY_FILTER_KEYS');

/** Keeps what is ticked on the filter page while the tags take its place. Undefined once the page is back. */
export const fleetKeepUnappliedSafetyFilterKeys = makeSimpleActionCreator<KeySet | undefined>(
  'FLEET_KEEP_UNAPPLIED_SAFETY_FILTER_KEYS',
);

export const fleetSetVideoRetrievalSelectedCameras = makeSimpleActionCreator<KeySet>(
  'FLEET_SET_VIDEO_RETRIEVAL_SELECTED_CAMERAS',
);

export const fleetReplaceSafetyEventsState = makeSimpleActionCreator<SafetyEventsState>(
  'FLEET_REPLACE_SAFETY_EVENTS_STATE',
);
