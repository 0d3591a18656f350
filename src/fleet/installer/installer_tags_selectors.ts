/** What the tag pages list for the current install. */
import { createSelector } from '#core/store/selectors.ts';
import { selectFleetInstallerTagIds } from '#fleet/installer/installer_selectors.ts';
import {
  selectFleetAllTagKeysToTagsMap,
  selectFleetAllTags,
  selectFleetTagsFromFleetTagSearchQuery,
} from '#fleet/map/search/tag_list_selectors.ts';
import { getTagSearchQueryResults, getTagSelectedChilren, getTagSelectionTree } from '#fleet/map/search/tag_tree.ts';
import { selectFleetTagSelected } from '#fleet/navigation/fleet_route_selectors.ts';

/**
 * The combining function is passed in directly, so the inputs must stay in the order of its
 * parameters: all tags, then the chosen ids.
 */
export const selectFleetInstallerTagsSelectionTree = createSelector(
  'selectFleetInstallerTagsSelectionTree',
  selectFleetAllTags,
  selectFleetInstallerTagIds,
  getTagSelectionTree,
);

/**
 * Builds on the tree above, so a change of the install's tags reaches it through there.
 */
export const selectFleetInstallerTagSelectedChildren = createSelector(
  'selectFleetInstallerTagSelectedChildren',
  selectFleetTagSelected,
  selectFleetInstallerTagsSelectionTree,
  selectFleetAllTagKeysToTagsMap,
  getTagSelectedChilren,
);

/**
 * Takes the map before the tree, the reverse of the selector above; swapping the inputs would hand
 * each function the wrong argument.
 */
export const selectFleetInstallerTagsSearchQueryResults = createSelector(
  'selectFleetInstallerTagsSearchQueryResults',
  selectFleetTagsFromFleetTagSearchQuery,
  selectFleetAllTagKeysToTagsMap,
  selectFleetInstallerTagsSelectionTree,
  getTagSearchQueryResults,
);
