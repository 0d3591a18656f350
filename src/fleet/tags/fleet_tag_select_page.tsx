/*
 * Draws the page on which tags are picked, and holds no state: all it shows comes in as props, and
 * each press or edit goes out through a callback. The search query decides what fills the middle,
 * either one level of the tree or the search results. Both lists get the same bundle of row props,
 * so a tag is ticked in the same way in either. Nothing here applies a selection until the button
 * at the bottom calls `onApply`.
 */
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import { FleetTagTreeComponent } from '#fleet/tags/fleet_tag_tree_component.tsx';
import { FleetTagTreeSearchResultsComponent } from '#fleet/tags/fleet_tag_tree_search_results_component.tsx';
import type { TagRowsProps } from '#fleet/tags/tag_row.tsx';
import { mockTagNodes, tagRowsMocks } from '#fleet/tags/tag_row.tsx';
import type { TagNode, TagSearchGroup } from '#fleet/tags/tags_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import type { NavigationDirection } from '#navigation/navigation_history.ts';

export interface FleetTagSelectPageProps extends TagRowsProps, TranslateProps {
  readonly searchQuery: string;
  /**
   * Read only while `searchQuery` isn't empty, so it may hold anything before a search.
   */
  readonly searchResults: readonly TagSearchGroup[];
  /**
   * Decides the left button alone: 'up' gives a cross, and the other directions give a back arrow.
   * Both call `onGoBack`.
   */
  readonly navigationDirection: NavigationDirection;
  /**
   * The tags of the level on show. They are taken to share one parent, as the first one's
   * `parentKey` is the key of the whole list.
   */
  readonly childrenToRender: readonly TagNode[];
  readonly doneButtonIsDisabled: boolean;
  readonly onChangeSearchQuery: (text: string) => void;
  readonly onClearSearchQuery: () => void;
  readonly onClearSelectedTagIds: () => void;
  readonly onGoBack: () => void;
  readonly onApply: () => void;
}

/**
 * One level of the tags, or the tags that a search finds. Each feature that needs tags binds the page to a selection of
 * its own.
 */
export function FleetTagSelectPage(props: FleetTagSelectPageProps) {
  const { searchQuery, searchResults, childrenToRender, translate } = props;
  const { selectedTagIds, tree, onSelectTagId, onDeselectTagId, onSelectParentTagArrow } = props;
  // Only what `TagRowsProps` asks for, so that the lists aren't handed the rest of the page's
  // props.
  const rows = { selectedTagIds, tree, onSelectTagId, onDeselectTagId, onSelectParentTagArrow };
  // With an empty query the level is drawn, and its rows have arrows to go deeper. With 'depot'
  // the page shows the groups found, or the empty state if there are none. A query of spaces alone
  // isn't empty, so it counts as a search.
  const renderTags = () => {
    // Each level is a list of its own, and begins at its top.
    if (!searchQuery)
      return (
        <FleetTagTreeComponent
          {...rows}
          key={childrenToRender[0]?.parentKey}
          renderParentArrow
          tagsToRender={childrenToRender}
        />
      );
    if (searchResults.length === 0) return <GlobalEmptyStateComponent label={translate('reusable-phrase-noResults')} />;
    return <FleetTagTreeSearchResultsComponent {...rows} searchResults={searchResults} />;
  };
  return (
    <GlobalPageComponent testID="TagSelectPage">
      <GlobalNavbarComponent
        leftButton={props.navigationDirection === 'up' ? 'x' : '<'}
        leftButtonOnPress={props.onGoBack}
        noborder
        rightButton={translate('reusable-verb-clear')}
        rightButtonOnPress={() => props.onClearSelectedTagIds()}
        title={translate('reusable-label-tags')}
      />
      <GlobalSearchBarComponent
        hasBorders
        onChangeSearch={props.onChangeSearchQuery}
        onClearSearch={props.onClearSearchQuery}
        placeholder={{ id: 'reusable-phrase-searchForTags' }}
        searchQuery={searchQuery}
        testID="fleet-tag-search-bar"
      />
      {renderTags()}
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-verb-apply' },
          color: 'primary',
          style: 'medium',
          isDisabled: props.doneButtonIsDisabled,
          // The wrapper drops whatever the button passes on a press, so `onApply` is called with
          // no arguments.
          onPress: () => props.onApply(),
          testID: 'fleet-tag-select-page-done-button',
        }}
      />
    </GlobalPageComponent>
  );
}

/** For the gallery, whatever the page is bound to. */
export const tagSelectPageMocks = {
  ...tagRowsMocks,
  searchQuery: ['', 'depot'],
  searchResults: [[{ group: 'Tags / Illinois', tags: mockTagNodes.slice(1) }], []],
  navigationDirection: ['in', 'up'] as NavigationDirection[],
  childrenToRender: [mockTagNodes],
  doneButtonIsDisabled: [false],
};
