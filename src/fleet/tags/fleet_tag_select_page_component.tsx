/*
 * Binds the tag page to the selection that belongs to the map's search. The selectors feed the
 * page from that state, and the callbacks turn its presses into actions on the same state, so the
 * page and the map's filter share one selection. Opening a parent tag is a navigation, after which
 * `childrenToRender` gives the level to draw.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import {
  fleetApplyTags,
  fleetChangeTagSearchQuery,
  fleetClearSelectedTagIds,
  fleetDeselectTagIds,
  fleetSelectTagIds,
} from '#fleet/map/search/overview_search_actions.ts';
import { selectFleetSelectedTagIds, selectFleetTagSearchQuery } from '#fleet/map/search/overview_search_selectors.ts';
import {
  selectFleetTagSelectedChildren,
  selectFleetTagsSearchQueryResults,
  selectFleetTagsSelectionTree,
} from '#fleet/map/search/tag_list_selectors.ts';
import { FleetTagSelectPage, tagSelectPageMocks } from '#fleet/tags/fleet_tag_select_page.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToFleetTagSelect } from '#navigation/navigate_to_fleet_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import type { NavigationDirection } from '#navigation/navigation_history.ts';
import { selectGlobalNavigatorDirection } from '#navigation/navigator_selectors.ts';

/** The map's filter by tags. */
export const FleetTagSelectPageComponent = makeConnectedComponent({
  name: 'FleetTagSelectPage',
  component: withTranslate(FleetTagSelectPage),
  selectors: {
    searchQuery: selectFleetTagSearchQuery,
    searchResults: selectFleetTagsSearchQueryResults,
    selectedTagIds: selectFleetSelectedTagIds,
    tree: selectFleetTagsSelectionTree,
    childrenToRender: selectFleetTagSelectedChildren,
    navigationDirection: selectGlobalNavigatorDirection,
    // The button stays enabled with nothing picked, so an empty selection can be applied too.
    doneButtonIsDisabled: () => false,
  },
  mapDispatchToProps: {
    onChangeSearchQuery: fleetChangeTagSearchQuery,
    // There is no separate action for clearing: an empty query is what brings the page back from
    // results to the tree.
    onClearSearchQuery: () => fleetChangeTagSearchQuery(''),
    onSelectTagId: fleetSelectTagIds,
    onDeselectTagId: fleetDeselectTagIds,
    onClearSelectedTagIds: fleetClearSelectedTagIds,
    onGoBack: popNavigationCallback,
    onApply: fleetApplyTags,
    // `navigateToFleetTagSelect` returns a function, and the second pair of parentheses calls it
    // at once, so its result is what gets passed on.
    onSelectParentTagArrow: (tagId: number, direction: NavigationDirection) =>
      navigateToFleetTagSelect(tagId, direction)(),
  },
  mocks: tagSelectPageMocks,
});
