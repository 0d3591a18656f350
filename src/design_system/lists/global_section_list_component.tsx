/*
 * Wraps `SectionList` with defaults of its own: a spinner below the items while loading, a short
 * render window, and a text in place of the list when there are no sections. The caller's
 * remaining props are spread last and so win over the defaults.
 */
import type { ReactElement } from 'react';
import { SectionList } from 'react-native';
import { isTestEnv } from '#core/build/test_env.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { ComponentDescription } from '#design_system/component_registry.ts';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { listLoadingFooter } from '#design_system/lists/list_loading_footer.tsx';
import type { GlobalSectionListProps } from '#design_system/lists/lists_types.ts';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import '#device/time/idle_time.ts';

function GlobalSectionList<Item, Section>(props: GlobalSectionListProps<Item, Section>) {
  // `style` is taken out because it is meant for the content, not for the list's own box; left in
  // `listProps`, it would replace `flexOne`.
  const { isLoading, emptyDataDisplayText, style, windowSize = 2, ...listProps } = props;
  // Counts sections, not items: a single section with empty `data` gives a length of 1, so the
  // list is drawn and can still show that section's header.
  if (!isLoading && emptyDataDisplayText && props.sections.length === 0) {
    return <GlobalEmptyStateComponent label={emptyDataDisplayText} />;
  }
  // A `ListFooterComponent` among `listProps` replaces the spinner even while loading, and one
  // passed explicitly as `undefined` removes it too.
  return (
    <SectionList
      contentContainerStyle={style}
      // A simulated page has no size, so what lies beyond the first items would never be drawn there.
      initialNumToRender={isTestEnv() ? 10_000 : undefined}
      ListFooterComponent={isLoading ? listLoadingFooter : undefined}
      style={flexOne}
      windowSize={windowSize}
      {...listProps}
    />
  );
}

/** The factory can't keep the types of the items and sections. */
type SectionListComponent = ComponentDescription &
  (<Item, Section>(props: GlobalSectionListProps<Item, Section>) => ReactElement);

export const GlobalSectionListComponent = makeDumbComponent<GlobalSectionListProps<string, { readonly title: string }>>(
  {
    name: 'GlobalSectionList',
    component: GlobalSectionList,
    mocks: {
      sections: [
        [
          { title: 'Trucks', data: ['Truck 1', 'Truck 2'] },
          { title: 'Trailers', data: ['Trailer 1'] },
        ],
        [],
      ],
      renderItem: [({ item }) => <GlobalRowComponent header={item} />],
      renderSectionHeader: [({ section }) => <GlobalSectionHeaderComponent title={section.title} />],
      isLoading: [undefined, true],
      emptyDataDisplayText: ['No vehicles', undefined],
    },
  },
) as SectionListComponent;
