/** Binds the tag page to one of the tag sets. Its owner adds `onApply` and `onSelectParentTagArrow`. */

import type { RootState } from '#app/root_state.ts';
import { fleetChangeTagSearchQuery } from '#fleet/map/search/overview_search_actions.ts';
import { selectFleetTagSearchQuery } from '#fleet/map/search/overview_search_selectors.ts';
import { selectFleetTagsFeaturesTagSets } from '#fleet/tags/tag_sets_selectors.ts';
import {
  selectFleetTagsFeaturesSearchQueryResults,
  selectFleetTagsSelectionTrees,
  selectFleetTagTreesSelectedChildren,
} from '#fleet/tags/tag_trees_selectors.ts';
import { fleetTagClearSelectedTagIds, fleetTagDeselectTagIds, fleetTagSelectTagIds } from '#fleet/tags/tags_actions.ts';
import type { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { selectGlobalNavigatorDirection } from '#navigation/navigator_selectors.ts';

/**
 * Feeds the props that the page reads from the state. The search query is the same one that the
 * map's page uses, while the picked tags, tree, level and results are those of `featureSet`.
 */
export function commonTagSelectionPageSelectors(featureSet: FleetTagSetFeature) {
  return {
    searchQuery: selectFleetTagSearchQuery,
    // These selectors compute an answer for each tag set, and the index takes out the one that
    // this page is bound to.
    searchResults: (state: RootState) => selectFleetTagsFeaturesSearchQueryResults(state)[featureSet],
    selectedTagIds: (state: RootState) => selectFleetTagsFeaturesTagSets(state)[featureSet].tagIds,
    tree: (state: RootState) => selectFleetTagsSelectionTrees(state)[featureSet],
    childrenToRender: (state: RootState) => selectFleetTagTreesSelectedChildren(state)[featureSet],
    navigationDirection: selectGlobalNavigatorDirection,
    // An empty selection can be applied as well, so the button is never disabled.
    doneButtonIsDisabled: () => false,
  };
}

/**
 * The counterpart of the selectors above, and it has to be given the same `featureSet`, or the
 * page would show one set and change another.
 */
export function commonTagSelectionPageDispatch(featureSet: FleetTagSetFeature) {
  return {
    onChangeSearchQuery: fleetChangeTagSearchQuery,
    onClearSearchQuery: () => fleetChangeTagSearchQuery(''),
    // Rows hand over node keys, which are strings. They go into the action as they are, and the
    // reducer makes numbers of them.
    onSelectTagId: (tagIds: readonly string[]) => fleetTagSelectTagIds({ featureSet, tagIds }),
    onDeselectTagId: (tagIds: readonly string[]) => fleetTagDeselectTagIds({ featureSet, tagIds }),
    onClearSelectedTagIds: () => fleetTagClearSelectedTagIds({ featureSet }),
    onGoBack: popNavigationCallback,
  };
}
