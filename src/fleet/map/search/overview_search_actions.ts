/*
 * Creates the actions that change what narrows and orders the fleet overview: texts, sort order,
 * tags and filters. They carry no logic; the overview search reducer recognises them by their
 * guards and works out the new state.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { FleetOverviewFilter, FleetOverviewSortStrategy } from '#fleet/map/search/overview_search_constants.ts';

export const fleetChangeOverviewSearchQuery = makeSimpleActionCreator<string>('FLEET_CHANGE_OVERVIEW_SEARCH_QUERY');
export const fleetChangeTagSearchQuery = makeSimpleActionCreator<string>('FLEET_CHANGE_TAG_SEARCH_QUERY');
export const fleetChangeSortStrategy = makeSimpleActionCreator<FleetOverviewSortStrategy>('FLEET_CHANGE_SORT_STRATEGY');

/** The ids are the keys of the tag picker: decimal texts. */
export const fleetSelectTagIds = makeSimpleActionCreator<readonly string[]>('FLEET_SELECT_TAG_IDS');
/**
 * The reducer also sends this one itself, for picked tags that have vanished from the backend's
 * list. Ids that aren't selected change nothing.
 */
export const fleetDeselectTagIds = makeSimpleActionCreator<readonly string[]>('FLEET_DESELECT_TAG_IDS');
export const fleetClearSelectedTagIds = makePayloadlessActionCreator('FLEET_CLEAR_SELECTED_TAG_IDS');
/** Leaves the tag picker, from whichever level, and the page that opened it. */
export const fleetApplyTags = makePayloadlessActionCreator('FLEET_APPLY_TAGS');

/**
 * Adds to the selection and replaces nothing, so several filters can hold at once.
 */
export const fleetSelectFilter = makeSimpleActionCreator<FleetOverviewFilter>('FLEET_SELECT_FILTER');
export const fleetDeselectFilter = makeSimpleActionCreator<FleetOverviewFilter>('FLEET_DESELECT_FILTER');
export const fleetClearSelectedFilters = makePayloadlessActionCreator('FLEET_CLEAR_SELECTED_FILTERS');
/**
 * Takes away the driving, idling and offline filters and leaves those for vehicle types.
 */
export const fleetClearVehicleStatusFilters = makePayloadlessActionCreator('FLEET_CLEAR_VEHICLE_STATUS_FILTERS');
export const fleetClearVehicleTypeFilters = makePayloadlessActionCreator('FLEET_CLEAR_VEHICLE_TYPE_FILTERS');
