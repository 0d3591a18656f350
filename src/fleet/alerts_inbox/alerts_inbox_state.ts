import type { AlertEventEdge, AlertFilter } from '#fleet/alerts_inbox/alerts_inbox_types.ts';

/** Two queries feed the list: one walks back page by page from a fixed end, the other follows the clock at the top. */
export interface FleetAlertsInboxState {
  /** The newest first. */
  readonly alertEvents: readonly AlertEventEdge[];
  /** The page that is awaited is the one after this alert. The empty text: the first. Null: none. */
  readonly loadingCursor: string | null;
  /** How many alerts have come in at the top since the manager last saw it. */
  readonly numNewElements: number;
  /** The synced time at which the list was begun. */
  readonly paginatedEndMs?: number;
  /** The synced time up to which the newest alerts were last asked for. */
  readonly newestEndMs?: number;
  readonly hasNextPage?: boolean;
}

export const initialFleetAlertsInboxState: FleetAlertsInboxState = {
  alertEvents: [],
  loadingCursor: '',
  numNewElements: 0,
};

export const mockFleetAlertsInboxState: FleetAlertsInboxState = {
  ...initialFleetAlertsInboxState,
  loadingCursor: 'foo',
};

export interface FleetAlertsInboxFiltersState {
  /** By name. */
  readonly availableFilters: readonly AlertFilter[];
  /** What is ticked on the filters page. */
  readonly unappliedFilterIds: ReadonlySet<string>;
  readonly appliedFilterIds: ReadonlySet<string>;
  readonly searchQuery: string;
}

export const initialFleetAlertsInboxFiltersState: FleetAlertsInboxFiltersState = {
  availableFilters: [],
  unappliedFilterIds: new Set(),
  appliedFilterIds: new Set(),
  searchQuery: '',
};

export const mockFleetAlertsInboxFiltersState: FleetAlertsInboxFiltersState = {
  availableFilters: [],
  unappliedFilterIds: new Set(['speeding', 'idling']),
  appliedFilterIds: new Set(['speeding', 'harshEvent']),
  searchQuery: 'ing',
};
