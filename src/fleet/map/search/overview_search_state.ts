import type { FleetOverviewFilter } from '#fleet/map/search/overview_search_constants.ts';
import {
  FleetOverviewFilterVehicleStatus,
  FleetOverviewFilterVehicleType,
  FleetOverviewSortStrategy,
  isVehicleStatusFilter,
  isVehicleTypeFilter,
} from '#fleet/map/search/overview_search_constants.ts';
import type { FieldRules } from '#frame/persistence/restored_values.ts';
import { isFiniteNumber, isOneOf, notRestored, readBy, restoreList } from '#frame/persistence/restored_values.ts';

/** What narrows and orders the overview. The selected tags narrow the safety inbox too. */
export interface FleetOverviewSearchState {
  readonly fleetOmnibarSearchQuery: string;
  /** Shared by all pages on which tags are picked. */
  readonly tagSearchQuery: string;
  readonly selectedTagIds: ReadonlySet<number>;
  readonly sortStrategy: FleetOverviewSortStrategy;
  /** In the order in which they were selected. */
  readonly selectedFilters: ReadonlySet<FleetOverviewFilter>;
}

export const initialFleetOverviewSearchState: FleetOverviewSearchState = Object.freeze({
  fleetOmnibarSearchQuery: '',
  tagSearchQuery: '',
  selectedTagIds: new Set<number>(),
  sortStrategy: FleetOverviewSortStrategy.Activity,
  selectedFilters: new Set<FleetOverviewFilter>(),
});

export const mockFleetOverviewSearchState: FleetOverviewSearchState = {
  fleetOmnibarSearchQuery: 'truck',
  tagSearchQuery: 'north',
  selectedTagIds: new Set([1]),
  sortStrategy: FleetOverviewSortStrategy.Activity,
  selectedFilters: new Set([FleetOverviewFilterVehicleStatus.Driving, FleetOverviewFilterVehicleType.Vehicle]),
};

/** JSON has no sets, so tags and filters are stored as lists beside them. */
export const fleetOverviewSearchRules: FieldRules<FleetOverviewSearchState> = {
  fleetOmnibarSearchQuery: notRestored,
  tagSearchQuery: notRestored,
  selectedTagIds: readBy((_, { selectedTagIds2: ids }) =>
    ids ? new Set(restoreList(ids, isFiniteNumber)) : undefined,
  ),
  sortStrategy: isOneOf(Object.values(FleetOverviewSortStrategy)),
  selectedFilters: readBy((_, { selectedFilters2: filters }) =>
    filters ? new Set(restoreList(filters, isFilter)) : undefined,
  ),
};

function isFilter(value: unknown): value is FleetOverviewFilter {
  return isVehicleStatusFilter(value) || isVehicleTypeFilter(value);
}
