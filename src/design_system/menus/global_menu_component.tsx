/*
 * Builds a side menu from sections: a list with a header for each section and a row for each item,
 * and an optional footer below. Headers and rows get the same `ownDispatch`, so the action of any
 * press reaches the caller through one function, and the menu itself dispatches nothing.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionListComponent } from '#design_system/lists/global_section_list_component.tsx';
import { GlobalMenuItemComponent } from '#design_system/menus/global_menu_item_component.tsx';
import { GlobalMenuSectionHeaderComponent } from '#design_system/menus/global_menu_section_header_component.tsx';
import type { GlobalMenuProps, MenuItem } from '#design_system/menus/menus_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { stylesheetFragments } from '#design_system/tokens/style_fragments_constants.ts';
import { SafeAreaView } from '#device/screen/safe_area.tsx';

/** What a side menu usually holds. */
function GlobalMenu({ sectionData, ownDispatch, footer, theme }: GlobalMenuProps & ThemedProps) {
  // The footer stands beside the list and not in it, so it is no part of the list's content.
  return (
    <SafeAreaView style={menuStyles[theme].menu}>
      <GlobalSectionListComponent
        keyExtractor={keyExtractor}
        renderItem={({ item, index }) => (
          <GlobalMenuItemComponent index={index} item={item} ownDispatch={ownDispatch} />
        )}
        renderSectionHeader={({ section }) => (
          <GlobalMenuSectionHeaderComponent ownDispatch={ownDispatch} section={section} />
        )}
        sections={sectionData}
        stickySectionHeadersEnabled
      />
      {footer}
    </SafeAreaView>
  );
}

/**
 * With `||` an empty key counts as missing, just like undefined: `{ key: '' }` at position 3 gives
 * '3'. Such a key belongs to the position, so it passes to another item when one is put in above.
 */
export function keyExtractor({ key }: MenuItem, index: number): string {
  return key || String(index);
}

const menuStyles = createThemedObject((_colors, _dayColors, theme) =>
  StyleSheet.create({ menu: { flex: 1, backgroundColor: stylesheetFragments[theme].menu.backgroundColor } }),
);

const action = { type: 'SAMPLE', payload: {} };

/**
 * The outer array of `sectionData` holds the values to choose from, here a single one, and the
 * inner array is the list of sections. Home has no items and works through its header alone.
 */
export const GlobalMenuComponent = makeDumbComponent<GlobalMenuProps>({
  name: 'GlobalMenu',
  component: withTheme(GlobalMenu),
  mocks: {
    sectionData: [
      [
        { title: 'Home', icon: 'home', action, data: [] },
        { title: 'Sites', data: [{ title: 'Springfield', action }, { title: 'Shelbyville' }] },
      ],
    ],
    ownDispatch: [() => {}],
    footer: [
      undefined,
      <GlobalTextComponent key="footer" textAlign="center">
        Footer
      </GlobalTextComponent>,
    ],
  },
});
