/** Binds the tag page to the current install. Its two uses add what Apply does and where a tag's arrow leads. */

import {
  fleetInstallerClearSelectedTagIds,
  fleetInstallerDeselectTagIds,
  fleetInstallerSelectTagIds,
} from '#fleet/installer/installer_actions.ts';
import { selectFleetInstallerTagIds } from '#fleet/installer/installer_selectors.ts';
import {
  selectFleetInstallerTagSelectedChildren,
  selectFleetInstallerTagsSearchQueryResults,
  selectFleetInstallerTagsSelectionTree,
} from '#fleet/installer/installer_tags_selectors.ts';
import { fleetChangeTagSearchQuery } from '#fleet/map/search/overview_search_actions.ts';
import { selectFleetTagSearchQuery } from '#fleet/map/search/overview_search_selectors.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { selectGlobalNavigatorDirection } from '#navigation/navigator_selectors.ts';

/**
 * The keys are the prop names of the tag select page, so a renamed key leaves its prop unfilled.
 * The search query is read with a map search selector and changed with a map search action, and
 * the two must stay a pair, or typing would not show up in the search field.
 */
export const installerTagPageSelectors = {
  searchQuery: selectFleetTagSearchQuery,
  searchResults: selectFleetInstallerTagsSearchQueryResults,
  selectedTagIds: selectFleetInstallerTagIds,
  navigationDirection: selectGlobalNavigatorDirection,
  tree: selectFleetInstallerTagsSelectionTree,
  childrenToRender: selectFleetInstallerTagSelectedChildren,
};

/**
 * Most entries are the action creators themselves, so they must accept whatever arguments the page
 * calls them with.
 */
export const installerTagPageDispatch = {
  onChangeSearchQuery: fleetChangeTagSearchQuery,
  // Clearing is a change to the empty string through the same action as typing, so no separate
  // cleared state exists.
  onClearSearchQuery: () => fleetChangeTagSearchQuery(''),
  onSelectTagId: fleetInstallerSelectTagIds,
  onDeselectTagId: fleetInstallerDeselectTagIds,
  onClearSelectedTagIds: fleetInstallerClearSelectedTagIds,
  onGoBack: popNavigationCallback,
};
