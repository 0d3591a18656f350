/*
 * Lists the tags that a search found under the titles of their groups. The groups are first
 * flattened into one array in which a title comes just before its tags, and each entry is then
 * drawn by its type: a string as a section header, a node as a tag row. The order of groups and
 * tags is kept as it comes in.
 */
import { useMemo } from 'react';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import type { TagRowsProps } from '#fleet/tags/tag_row.tsx';
import { mockTagNodes, renderTagRow, tagRowsMocks } from '#fleet/tags/tag_row.tsx';
import type { TagNode, TagSearchGroup } from '#fleet/tags/tags_types.ts';

interface Props extends TagRowsProps {
  readonly searchResults: readonly TagSearchGroup[];
}

/** A group's title, or one of its tags. */
type Entry = string | TagNode;

/** One flat list: lists inside a list would draw all their rows at once. */
function FleetTagTreeSearchResults({ searchResults, ...rows }: Props) {
  // A group 'Tags / Great Lakes' with three tags becomes four entries, the title and then the
  // nodes. The memo keeps the same array until the results change, so ticking a tag doesn't
  // rebuild it.
  const entries = useMemo(() => searchResults.flatMap(({ group, tags }): Entry[] => [group, ...tags]), [searchResults]);
  // The last argument turns the arrows off, so a parent found by a search can be ticked here but
  // not opened.
  const renderEntry = (entry: Entry) =>
    typeof entry === 'string' ? (
      <>
        <GlobalSectionHeaderComponent title={entry} />
        <GlobalHorizontalDividerComponent />
      </>
    ) : (
      renderTagRow(entry, rows, false)
    );
  return (
    <GlobalKeyboardAvoidingViewComponent>
      <GlobalFlatListComponent
        data={entries}
        keyExtractor={(entry) => keyOf(entry as Entry)}
        renderItem={({ item }) => renderEntry(item as Entry)}
      />
    </GlobalKeyboardAvoidingViewComponent>
  );
}

/**
 * The prefix keeps titles and tags apart: a group titled '5' gets the key 'group 5', while the tag
 * with the key '5' keeps '5'.
 */
function keyOf(entry: Entry): string {
  return typeof entry === 'string' ? `group ${entry}` : entry.key;
}

export const FleetTagTreeSearchResultsComponent = makeDumbComponent<Props>({
  name: 'FleetTagTreeSearchResults',
  component: FleetTagTreeSearchResults,
  mocks: { ...tagRowsMocks, searchResults: [[{ group: 'Tags / Great Lakes', tags: mockTagNodes }]] },
});
