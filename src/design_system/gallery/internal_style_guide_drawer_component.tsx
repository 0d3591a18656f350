/*
 * Puts a drawer around its children, with a search bar above a menu of all items. Whether it is
 * open lives in the store, while the search text is local. A pressed entry goes through
 * ownDispatch, and for an item the action is a navigation to its address, made of two indices. The
 * caller may add sections at the end of the list, but moving those already there would make their
 * addresses point elsewhere.
 */
import type { ReactNode } from 'react';
import { useMemo, useState } from 'react';
import type { Dispatchable } from '#core/store/actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { breakableName } from '#design_system/gallery/breakable_name.ts';
import type { StyleGuideMenuSection, StyleGuideSection } from '#design_system/gallery/gallery_types.ts';
import { GlobalLayoutDrawerComponent } from '#design_system/menus/global_layout_drawer_component.tsx';
import { GlobalMenuComponent } from '#design_system/menus/global_menu_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalPlaceholderComponent } from '#design_system/pages/global_placeholder_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { globalToggleOff } from '#frame/toggles/toggles_actions.ts';
import { selectFleetShowHamburgerMenuContent } from '#frame/toggles/toggles_selectors.ts';
import { globalReplaceNavigation } from '#navigation/navigation_actions.ts';

interface InternalStyleGuideDrawerProps {
  readonly items: readonly StyleGuideSection[];
  /**
   * Stands before the items while the search is empty. The search doesn't look into it, so any
   * text hides it.
   */
  readonly menu?: readonly StyleGuideMenuSection[] | undefined;
  readonly children?: ReactNode;
  readonly open: boolean | undefined;
  readonly onHamburgerClose: () => void;
  /** Closes the drawer before it does what was pressed. */
  readonly ownDispatch: (action: Dispatchable) => void;
}

/** The way to everything in the gallery, with a search. */
function InternalStyleGuideDrawer(props: InternalStyleGuideDrawerProps) {
  const { items, menu, children, open, onHamburgerClose, ownDispatch } = props;
  // Held here and not in what renderDrawer draws, so the text doesn't depend on that content
  // staying mounted.
  const [searchText, setSearchText] = useState('');
  // Spares the filtering on renders that change neither value, such as opening the drawer. That
  // works only if the caller passes the same array again, as the page does from its state.
  const found = useMemo(() => findItems(items, searchText), [items, searchText]);
  // Has to come after the hooks, which React needs in the same number on each render. With no
  // items the children aren't drawn either.
  if (items.length === 0) return null;
  return (
    <GlobalLayoutDrawerComponent
      onDrawerClose={onHamburgerClose}
      open={Boolean(open)}
      renderDrawer={() => (
        <GlobalViewComponent style={flexOne}>
          <GlobalSearchBarComponent
            hasBorders
            onChangeSearch={setSearchText}
            onClearSearch={() => setSearchText('')}
            searchQuery={searchText}
            testID="style-guide-search"
          />
          {found.length > 0 ? (
            <GlobalMenuComponent
              ownDispatch={ownDispatch}
              sectionData={menu && !searchText ? [...menu, ...found] : found}
            />
          ) : (
            <GlobalEmptyStateComponent />
          )}
        </GlobalViewComponent>
      )}
    >
      {children}
    </GlobalLayoutDrawerComponent>
  );
}

/** An item's address is its place in the whole list, whatever the search leaves of it. */
function findItems(items: readonly StyleGuideSection[], searchText: string): readonly StyleGuideMenuSection[] {
  // Lowercase on both sides lets 'row' find 'GlobalRow'. The empty text is contained in each
  // title, so it leaves all entries in.
  const wanted = searchText.toLowerCase();
  // The path is built before the filter, because the index changes afterwards. If section 2 holds
  // 'Row', 'Icon' and 'Button', a search for 'icon' leaves one entry, and its path still ends in
  // 2/1. The match also comes before breakableName, so it sees the plain title. Sections without
  // entries are dropped last, those that were empty from the start included.
  return items
    .map(({ title, data }, section) => ({
      title,
      data: data
        .map((item, index) => ({ title: item.title, path: `/design_system/styleGuide/${section}/${index}` }))
        .filter((entry) => entry.title.toLowerCase().includes(wanted))
        .map((entry) => ({
          title: breakableName(entry.title),
          action: { type: globalReplaceNavigation.acType, payload: entry.path },
        })),
    }))
    .filter(({ data }) => data.length > 0);
}

export const InternalStyleGuideDrawerComponent = makeConnectedComponent({
  name: 'InternalStyleGuideDrawer',
  component: InternalStyleGuideDrawer,
  selectors: { open: selectFleetShowHamburgerMenuContent },
  // The function form lets ownDispatch reuse the closing callback, so a press on an entry and the
  // drawer's own closing turn off the same toggle.
  mapDispatchToProps: (dispatch) => {
    const onHamburgerClose = () => dispatch(globalToggleOff('isShowingHamburgerMenuContent'));
    return {
      onHamburgerClose,
      ownDispatch(action: Dispatchable) {
        onHamburgerClose();
        dispatch(action);
      },
    };
  },
  mocks: {
    children: [undefined],
    items: [[], [{ title: 'section', data: [{ title: 'placeholder', Component: GlobalPlaceholderComponent }] }]],
    menu: [undefined, []],
    open: [false, true],
    onHamburgerClose: [() => {}],
    ownDispatch: [() => {}],
  },
});
