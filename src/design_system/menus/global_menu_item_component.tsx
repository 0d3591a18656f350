/*
 * Draws one row of a menu and hands the item's action to `ownDispatch` when it is pressed.
 */
import { StyleSheet, TouchableOpacity } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { GlobalMenuItemProps } from '#design_system/menus/menus_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { stylesheetFragments } from '#design_system/tokens/style_fragments_constants.ts';
import { roleRefs } from '#device/input/spoken_role.ts';

/** A long title may say where it can go on in the next line. */
const invisibleBreak = '\u200B';

function GlobalMenuItem({ item, ownDispatch }: GlobalMenuItemProps) {
  // An item without an action is still a touchable, but it fades only to 0.9 instead of 0.2 and
  // its press does nothing. The test ID leaves out the invisible breaks, so that a title can be
  // found by its plain text.
  const { title, action } = item;
  return (
    <TouchableOpacity
      activeOpacity={action ? 0.2 : 0.9}
      onPress={() => action && ownDispatch(action)}
      ref={roleRefs.button}
      style={styles.item}
    >
      <GlobalTextComponent fontSize="regular" testID={title.replaceAll(invisibleBreak, '')}>
        {title}
      </GlobalTextComponent>
    </TouchableOpacity>
  );
}

/**
 * The spacing is read from the day theme for every theme, which is why this component needs no
 * `withTheme`.
 */
const { horizontalSpacing, itemVerticalSpacing } = stylesheetFragments.day.menu;

const styles = StyleSheet.create({
  item: { paddingHorizontal: horizontalSpacing, paddingVertical: itemVerticalSpacing },
});

export const GlobalMenuItemComponent = makeDumbComponent<GlobalMenuItemProps>({
  name: 'GlobalMenuItem',
  component: GlobalMenuItem,
  mocks: {
    item: [{ title: 'Vehicles', action: { type: 'SAMPLE', payload: {} } }, { title: 'An item without an action' }],
    index: [0],
    ownDispatch: [() => {}],
  },
});
