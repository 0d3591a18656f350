/** The organization's tags, as every tag picker lists them. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { containsTyped } from '#core/texts/search_items.ts';
import { selectFleetSelectedTagIds, selectFleetTagSearchQuery } from '#fleet/map/search/overview_search_selectors.ts';
import { getTagSearchQueryResults, getTagSelectedChilren, getTagSelectionTree } from '#fleet/map/search/tag_tree.ts';
import { selectFleetCurrentPath, selectFleetTagSelected } from '#fleet/navigation/fleet_route_selectors.ts';
import type { TagNode, TagNodesByKey } from '#fleet/tags/tags_types.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';

const rootTag: TagNode = { key: '0', label: 'Tags' };

export const selectFleetTags = createSelector(
  'selectFleetTags',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.SearchTags?.value.group?.tags ?? undefined,
);

export const selectFleetTagsWithActivatePermissions = createSelector(
  'selectFleetTagsWithActivatePermissions',
  selectFleetTags,
  (tags) => tags?.filter((tag) => tag.viewerCanActivateDevices),
);

const selectFleetPickableTags = createSelector(
  'selectFleetPickableTags',
  selectFleetCurrentPath,
  selectFleetTags,
  selectFleetTagsWithActivatePermissions,
  (path, all, activatable) => (path === KorvaneFleetPaths.installerActivateTagSelect ? activatable : all),
);

/** A tag whose parent is not listed hangs under the root. */
export const selectFleetAllSearchableTags = createSelector(
  'selectFleetAllSearchableTags',
  selectFleetPickableTags,
  (tags): readonly TagNode[] => {
    if (!tags?.length) return EMPTY_ARRAY;
    const ids = new Set(tags.map(({ id }) => id));
    return tags.map(({ id, name, parentTagId }) => ({
      key: String(id),
      parentKey: parentTagId && ids.has(parentTagId) ? String(parentTagId) : rootTag.key,
      label: name,
    }));
  },
);

export const selectFleetAllTags = createSelector(
  'selectFleetAllTags',
  selectFleetAllSearchableTags,
  (tags): readonly TagNode[] => (tags.length > 0 ? [rootTag, ...tags] : EMPTY_ARRAY),
);

export const selectFleetAllTagKeysToTagsMap = createSelector(
  'selectFleetAllTagKeysToTagsMap',
  selectFleetAllTags,
  (tags): TagNodesByKey => new Map(tags.map((tag) => [tag.key, tag])),
);

export const selectFleetTagsFromFleetTagSearchQuery = createSelector(
  'selectFleetTagsFromFleetTagSearchQuery',
  selectFleetAllSearchableTags,
  selectFleetTagSearchQuery,
  (tags, text) => tags.filter(({ label }) => containsTyped(label, text)),
);

// The overview's own selection.

export const selectFleetTagsSelectionTree = createSelector(
  'selectFleetTagsSelectionTree',
  selectFleetAllTags,
  selectFleetSelectedTagIds,
  getTagSelectionTree,
);

export const selectFleetTagSelectedChildren = createSelector(
  'selectFleetTagSelectedChildren',
  selectFleetTagSelected,
  selectFleetTagsSelectionTree,
  selectFleetAllTagKeysToTagsMap,
  getTagSelectedChilren,
);

export const selectFleetTagsSearchQueryResults = createSelector(
  'selectFleetTagsSearchQueryResults',
  selectFleetTagsFromFleetTagSearchQuery,
  selectFleetAllTagKeysToTagsMap,
  selectFleetTagsSelectionTree,
  getTagSearchQueryResults,
);

export const selectFleetSelectedTags = createSelector(
  'selectFleetSelectedTags',
  selectFleetAllTags,
  selectFleetSelectedTagIds,
  (tags, ids) => tags.filter(({ key }) => ids.has(Number.parseInt(key, 10))),
);
