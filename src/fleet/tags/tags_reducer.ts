/*
 * Keeps the list of picked tag ids for each tag set. Picking, unticking and clearing change the
 * one set that the action names, while live results of the tag search can take deleted tags out of
 * the filtering sets. These changes go through `withTagSet`, which returns the same state if
 * nothing changed.
 */
import type { Reducer } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { queries } from '#documents/operations.ts';
import { findDeletedTags } from '#fleet/map/search/deleted_tags_producers.ts';
import { fleetTagClearSelectedTagIds, fleetTagDeselectTagIds, fleetTagSelectTagIds } from '#fleet/tags/tags_actions.ts';
import type { FleetTagsState } from '#fleet/tags/tags_state.ts';
import { initialFleetTagsState } from '#fleet/tags/tags_state.ts';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

/** The sets that lose deleted tags. A vehicle's own set doesn't: it may hold tags that its editor isn't shown. */
const filteringSets = [FleetTagSetFeature.DriversListFilters, FleetTagSetFeature.MessagesPushNotifications] as const;

export const fleetTagsReducer: Reducer<FleetTagsState> = (state, action) => {
  // The tags of another organization would filter unseen, and match nothing.
  if (globalResetStateOnSignout.guard(action) || globalChangeSelectedOrgId.guard(action)) return initialFleetTagsState;
  if (guardSubscribedUpdateAction(queries.SearchTags, action)) {
    const { result } = action.payload;
    // The second set is worked on in the state that the first one left, so one update can clean
    // both.
    return filteringSets.reduce((kept, featureSet) => {
      const deleted = findDeletedTags(kept.tagSets[featureSet].tagIds, result);
      return withTagSet(kept, featureSet, (held) => held.filter((id) => !deleted.includes(id)));
    }, state);
  }
  if (fleetTagSelectTagIds.guard(action)) {
    const { featureSet, tagIds } = action.payload;
    // A `Set` keeps the order of first insertion, so held ids stay in front and new ones follow.
    // Converting first makes '7' and 7 the same id.
    return withTagSet(state, featureSet, (held) => [...new Set([...held, ...tagIds.map(Number)])]);
  }
  if (fleetTagDeselectTagIds.guard(action)) {
    // Ids that aren't held are simply not found, so unticking them changes nothing.
    const removed = new Set(action.payload.tagIds.map(Number));
    return withTagSet(state, action.payload.featureSet, (held) => held.filter((id) => !removed.has(id)));
  }
  if (fleetTagClearSelectedTagIds.guard(action)) return withTagSet(state, action.payload.featureSet, () => []);
  return state;
};

/** A change only adds or only removes, so the same length is the same list. */
function withTagSet(
  state: FleetTagsState,
  featureSet: FleetTagSetFeature,
  change: (held: readonly number[]) => readonly number[],
): FleetTagsState {
  const held = state.tagSets[featureSet].tagIds;
  const tagIds = change(held);
  // Picking 3 again in [7, 3] gives two ids as before, so the old state is returned and selectors
  // see no change. A `change` that swapped one id for another would be lost here.
  return tagIds.length === held.length ? state : { tagSets: { ...state.tagSets, [featureSet]: { tagIds } } };
}
