/*
 * Computes the search state of the overview from actions, with an early return for each kind it
 * knows. Most cases replace a single field through withField, which hands back the same state
 * object if nothing changed. Tags and filters are sets that are copied and not mutated. Two cases
 * reach beyond the state: applying tags triggers a command, and a new tag list from the backend
 * can lead to a further action that deselects what has disappeared.
 */
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalReset, globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { ResultOf } from '#documents/operations.ts';
import { queries } from '#documents/operations.ts';
import { findDeletedTags } from '#fleet/map/search/deleted_tags_producers.ts';
import {
  fleetApplyTags,
  fleetChangeOverviewSearchQuery,
  fleetChangeSortStrategy,
  fleetChangeTagSearchQuery,
  fleetClearSelectedFilters,
  fleetClearSelectedTagIds,
  fleetClearVehicleStatusFilters,
  fleetClearVehicleTypeFilters,
  fleetDeselectFilter,
  fleetDeselectTagIds,
  fleetSelectFilter,
  fleetSelectTagIds,
} from '#fleet/map/search/overview_search_actions.ts';
import type { FleetOverviewFilter } from '#fleet/map/search/overview_search_constants.ts';
import { isVehicleStatusFilter, isVehicleTypeFilter } from '#fleet/map/search/overview_search_constants.ts';
import type { FleetOverviewSearchState } from '#fleet/map/search/overview_search_state.ts';
import { fleetOverviewSearchRules, initialFleetOverviewSearchState } from '#fleet/map/search/overview_search_state.ts';
import { fleetLeaveTagPickerCommand } from '#fleet/map/search/tag_picker_commands.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { restoreFields } from '#frame/persistence/restored_values.ts';

type State = FleetOverviewSearchState;

export function fleetOverviewSearchReducer(state: State, action: Action): ReducerResult<State> {
  // Goes back to the shared initial object, which drops the tags and filters along with the texts.
  if (globalResetStateOnSignout.guard(action) || globalReset.guard(action)) return initialFleetOverviewSearchState;
  if (globalLoaded.guard(action)) {
    // The rules decide field by field what is taken from storage; the search texts are among those
    // not restored.
    return restoreFields(state, action.payload.fleetOverviewSearch, fleetOverviewSearchRules);
  }
  if (fleetChangeOverviewSearchQuery.guard(action)) return withField(state, 'fleetOmnibarSearchQuery', action.payload);
  if (fleetChangeTagSearchQuery.guard(action)) return withField(state, 'tagSearchQuery', action.payload);
  if (fleetChangeSortStrategy.guard(action)) return withField(state, 'sortStrategy', action.payload);

  if (fleetSelectTagIds.guard(action)) {
    // Picker keys are texts while the state holds numbers, so they are converted before the union.
    // Otherwise '5' and 5 would count as two tags.
    return withField(state, 'selectedTagIds', adding(state.selectedTagIds, action.payload.map(readTagId)));
  }
  if (fleetDeselectTagIds.guard(action)) {
    const ids = new Set(action.payload.map(readTagId));
    return withoutTags(state, (id) => ids.has(id));
  }
  if (fleetClearSelectedTagIds.guard(action)) return withoutTags(state, () => true);
  // The selection was already updated with each pick, so applying changes no state and only leaves
  // the picker.
  if (fleetApplyTags.guard(action)) return withSilentSideEffect(state, fleetLeaveTagPickerCommand);
  // Runs on updates of the tag list, so a tag deleted elsewhere leaves the selection once a new
  // answer arrives.
  if (guardSubscribedUpdateAction(queries.SearchTags, action)) return withoutDeletedTags(state, action.payload.result);

  if (fleetSelectFilter.guard(action)) {
    return withField(state, 'selectedFilters', adding(state.selectedFilters, [action.payload]));
  }
  if (fleetDeselectFilter.guard(action)) return withoutFilters(state, (filter) => filter === action.payload);
  if (fleetClearSelectedFilters.guard(action)) return withoutFilters(state, () => true);
  // The guard serves directly as the test for removal: with Driving and Asset selected, only Asset
  // remains.
  if (fleetClearVehicleStatusFilters.guard(action)) return withoutFilters(state, isVehicleStatusFilter);
  if (fleetClearVehicleTypeFilters.guard(action)) return withoutFilters(state, isVehicleTypeFilter);
  // Unknown actions must return the very same object, or subscribers would see a change where
  // there was none.
  return state;
}

/** Deselects the tags by an action, since the safety inbox filters by the same ones. */
function withoutDeletedTags(state: State, result: ResultOf<'SearchTags'>): ReducerResult<State> {
  // With 1, 2 and 3 picked and only 1 and 3 listed, this is [2], and the action carries ['2'],
  // because the payload consists of picker keys.
  const deleted = findDeletedTags(state.selectedTagIds, result);
  // Returning the plain state when nothing was deleted avoids an action without effect on each
  // update of the list.
  return deleted.length === 0 ? state : withActions(state, fleetDeselectTagIds(deleted.map(String)));
}

function readTagId(key: string): number {
  return Number.parseInt(key, 10);
}

/**
 * Clearing and deselecting both pass through here and differ only in the test they hand over.
 */
function withoutTags(state: State, isRemoved: (id: number) => boolean): State {
  return withField(state, 'selectedTagIds', removing(state.selectedTagIds, isRemoved));
}

function withoutFilters(state: State, isRemoved: (filter: FleetOverviewFilter) => boolean): State {
  return withField(state, 'selectedFilters', removing(state.selectedFilters, isRemoved));
}

function withField<K extends keyof State>(state: State, field: K, value: State[K]): State {
  // Compares by identity, so it recognises an unchanged set only because adding and removing
  // return the one they were given.
  return state[field] === value ? state : { ...state, [field]: value };
}

// Both functions return the same set where nothing changes: another one would make the overview ask anew.

function adding<T>(set: ReadonlySet<T>, values: readonly T[]): ReadonlySet<T> {
  // The union contains the old set, so equal sizes mean equal content: {1, 2} with [2] stays at
  // size 2 and the old set is returned. Existing values come first, which preserves the order of
  // selection.
  const joined = new Set([...set, ...values]);
  return joined.size === set.size ? set : joined;
}

function removing<T>(set: ReadonlySet<T>, isRemoved: (value: T) => boolean): ReadonlySet<T> {
  // Filtering can only shorten the list, so an equal length proves that nothing was removed. The
  // remaining values keep their order.
  const kept = [...set].filter((value) => !isRemoved(value));
  return kept.length === set.size ? set : new Set(kept);
}
