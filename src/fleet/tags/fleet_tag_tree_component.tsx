/*
 * Lists the tags of one level, turning each node into a row through `renderTagRow`, which also
 * works out its checkbox and count.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import type { TagRowsProps } from '#fleet/tags/tag_row.tsx';
import { mockTagNodes, renderTagRow, tagRowsMocks } from '#fleet/tags/tag_row.tsx';
import type { TagNode } from '#fleet/tags/tags_types.ts';

interface Props extends TagRowsProps {
  readonly tagsToRender: readonly TagNode[];
  /**
   * False leaves the rows of parent tags with their count but without the arrow that leads to
   * their children.
   */
  readonly renderParentArrow: boolean;
}

/**
 * `rows` is what remains of the props, the selection, the tree and the callbacks, and goes to each
 * row unchanged.
 */
function FleetTagTree({ tagsToRender, renderParentArrow, ...rows }: Props) {
  return (
    <GlobalFlatListComponent
      data={tagsToRender}
      keyExtractor={(node) => (node as TagNode).key}
      renderItem={({ item }) => renderTagRow(item as TagNode, rows, renderParentArrow)}
    />
  );
}

export const FleetTagTreeComponent = makeDumbComponent<Props>({
  name: 'FleetTagTree',
  component: FleetTagTree,
  mocks: { ...tagRowsMocks, tagsToRender: [mockTagNodes], renderParentArrow: [true, false] },
});
