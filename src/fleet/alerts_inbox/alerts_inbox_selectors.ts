/*
 * Reads the inbox slice for the page and for the subscriptions. The plain selectors pick one field
 * each, and the list selector turns the stored edges into card items with the help of the language
 * and the current minute.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { makeAlertItem } from '#fleet/alerts_inbox/alert_items.ts';
import type { FleetAlertItem } from '#fleet/alerts_inbox/alerts_inbox_types.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectGlobalCurrentLocale } from '#localization/current_locale_selectors.ts';

export const selectFleetAlertsInbox = createSelector(
  'selectFleetAlertsInbox',
  selectState,
  (state) => state.fleetAlertsInbox,
);

export const selectFleetAlertsInboxLoadingCursor = createSelector(
  'selectFleetAlertsInboxLoadingCursor',
  selectFleetAlertsInbox,
  (slice) => slice.loadingCursor,
);

/**
 * The first page is awaited under the empty text, which is falsy, so the test has to be against
 * null.
 */
export const selectFleetAlertsInboxIsLoading = createSelector(
  'selectFleetAlertsInboxIsLoading',
  selectFleetAlertsInbox,
  (slice) => slice.loadingCursor !== null,
);

export const selectFleetAlertsInboxPaginatedEndMs = createSelector(
  'selectFleetAlertsInboxPaginatedEndMs',
  selectFleetAlertsInbox,
  (slice) => slice.paginatedEndMs,
);

export const selectFleetAlertsInboxNewestEndMs = createSelector(
  'selectFleetAlertsInboxNewestEndMs',
  selectFleetAlertsInbox,
  (slice) => slice.newestEndMs,
);

/**
 * Late alerts that are sorted in further down count too; pages loaded at the end of the list
 * don't.
 */
export const selectFleetAlertsInboxNumNewElements = createSelector(
  'selectFleetAlertsInboxNumNewElements',
  selectFleetAlertsInbox,
  (slice) => slice.numNewElements,
);

/** The slice changes every few seconds, on every page; the list doesn't. */
const selectAlertEdges = createSelector('selectAlertEdges', selectFleetAlertsInbox, (slice) => slice.alertEvents);

/**
 * An edge that gives no item stays as null, so that items and edges keep the same positions.
 */
export const selectFleetAlertsInboxEvents = createSelector(
  'selectFleetAlertsInboxEvents',
  selectAlertEdges,
  selectGlobalNowMsWithMinutesPrecision,
  selectGlobalCurrentLocale,
  (edges, nowMs, { language }): readonly (FleetAlertItem | null)[] =>
    edges.map((edge) => makeAlertItem(edge, language, nowMs)),
);
