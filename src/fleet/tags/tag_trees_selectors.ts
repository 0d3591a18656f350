/** What the tag page lists for each tag set. */

import type { RootState } from '#app/root_state.ts';
import { createSelector } from '#core/store/selectors.ts';
import {
  selectFleetAllTagKeysToTagsMap,
  selectFleetAllTags,
  selectFleetTagsFromFleetTagSearchQuery,
} from '#fleet/map/search/tag_list_selectors.ts';
import { getTagSearchQueryResults, getTagSelectedChilren, getTagSelectionTree } from '#fleet/map/search/tag_tree.ts';
import { selectFleetTagSelected } from '#fleet/navigation/fleet_route_selectors.ts';
import { selectFleetTagsFeaturesTagSets, selectForEachTagSet } from '#fleet/tags/tag_sets_selectors.ts';
import type { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';

/**
 * Combines all the tags with the ids picked in one set. Each set has its own tree, since the
 * picked ids are part of what it is built from.
 */
export const selectFleetTagsSelectionTrees = selectForEachTagSet('selectFleetTagsSelectionTrees', (featureSet) =>
  createSelector(
    `selectFleetTagsSelectionTree.${featureSet}`,
    selectFleetAllTags,
    (state: RootState) => selectFleetTagsFeaturesTagSets(state)[featureSet].tagIds,
    getTagSelectionTree,
  ),
);

/**
 * Takes one set's tree out of the combined answer, so the selectors below depend on that tree
 * alone and not on the trees of other sets.
 */
const selectTreeOf = (featureSet: FleetTagSetFeature) => (state: RootState) =>
  selectFleetTagsSelectionTrees(state)[featureSet];

/**
 * The level to list is that of the tag selected in the route, so opening a parent changes this
 * answer without touching the selection. The inputs are in the order of the parameters of
 * `getTagSelectedChilren`: tag, tree, map.
 */
export const selectFleetTagTreesSelectedChildren = selectForEachTagSet(
  'selectFleetTagTreesSelectedChildren',
  (featureSet) =>
    createSelector(
      `selectFleetTagTreeSelectedChildren.${featureSet}`,
      selectFleetTagSelected,
      selectTreeOf(featureSet),
      selectFleetAllTagKeysToTagsMap,
      getTagSelectedChilren,
    ),
);

/**
 * Here the map comes before the tree, unlike above, because `getTagSearchQueryResults` takes them
 * in that order.
 */
export const selectFleetTagsFeaturesSearchQueryResults = selectForEachTagSet(
  'selectFleetTagsFeaturesSearchQueryResults',
  (featureSet) =>
    createSelector(
      `selectFleetTagSearchQueryResults.${featureSet}`,
      selectFleetTagsFromFleetTagSearchQuery,
      selectFleetAllTagKeysToTagsMap,
      selectTreeOf(featureSet),
      getTagSearchQueryResults,
    ),
);
