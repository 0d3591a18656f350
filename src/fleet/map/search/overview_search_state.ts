import type { FleetOverviewFilter } from '#fleet/map/search/overview_search_constants.ts';
import {
  FleetOverviewFilterVehicleStatus,
  FleetOverviewFilterVehicleType,
  FleetOverviewSortStrategy,
} from '#fleet/map/search/overview_search_constants.ts';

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
