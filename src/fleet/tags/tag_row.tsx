/*
 * Turns a tag node into a drawn row, and is what the level list and the search results have in
 * common. The row's state is derived from the tree and the picked ids on each render, and a press
 * reports keys to the owner's callbacks, so nothing is stored here.
 */
import { getDeselectedTagKeys, getTagRowState, SelectionTree } from '#fleet/map/search/tag_tree.ts';
import { FleetTagTreeRowComponent } from '#fleet/tags/fleet_tag_tree_row_component.tsx';
import type { TagNode } from '#fleet/tags/tags_types.ts';
import type { NavigationDirection } from '#navigation/navigation_history.ts';

/** What every list of tags needs to draw and answer its rows. */
export interface TagRowsProps {
  readonly selectedTagIds: ReadonlySet<number>;
  /**
   * Has to hold the nodes that are drawn, as the counts and the keys to pick are looked up in it.
   */
  readonly tree: SelectionTree;
  readonly onSelectTagId: (keys: readonly string[]) => void;
  readonly onDeselectTagId: (keys: readonly string[]) => void;
  readonly onSelectParentTagArrow: (tagId: number, direction: NavigationDirection) => void;
}

/**
 * The arrow's direction is fixed to 'in', as it leads one level down.
 */
export function renderTagRow({ key, label }: TagNode, rows: TagRowsProps, renderParentArrow: boolean) {
  const { checked, selected, total, keys } = getTagRowState(key, rows.tree, rows.selectedTagIds);
  return (
    <FleetTagTreeRowComponent
      checked={checked}
      hasDescendants={total > 0}
      header={label}
      onCheckBoxPress={() => {
        // Selecting a parent passes the keys below it, without its own. Unticking may take more
        // than the row's own key: if 5 lies below 4, 4 below 3, and all of them are picked,
        // unticking 5 drops 4 and 3 as well.
        if (checked) rows.onDeselectTagId(getDeselectedTagKeys(key, rows.tree, rows.selectedTagIds));
        else rows.onSelectTagId(keys);
      }}
      onParentTagArrowPress={(tagId) => rows.onSelectParentTagArrow(tagId, 'in')}
      renderParentArrow={renderParentArrow}
      selected={selected}
      tagId={Number(key)}
      testID={`fleet-tag-tree-row-${key}`}
      total={total}
    />
  );
}

/**
 * Illinois with two depots below it, which gives the mocks both a parent and leaves.
 */
export const mockTagNodes: readonly TagNode[] = [
  { key: '1', parentKey: '0', label: 'Illinois' },
  { key: '2', parentKey: '1', label: 'Chicago depot' },
  { key: '3', parentKey: '1', label: 'Joliet depot' },
];

export const tagRowsMocks = {
  selectedTagIds: [new Set([2]), new Set<number>()],
  tree: [new SelectionTree(mockTagNodes, [])],
  onSelectTagId: [() => {}],
  onDeselectTagId: [() => {}],
  onSelectParentTagArrow: [() => {}],
};
