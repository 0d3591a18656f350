/*
 * Draws an optional icon above a centered label, both in one gray of the current theme. The label
 * goes to the text component as children along with a translation key, so the phrase of that key
 * appears when no label is given. The theme comes from `withTheme`, and callers pass only the
 * props of `GlobalEmptyStateProps`.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { GlobalEmptyStateProps } from '#design_system/pages/pages_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';

/** What a list or tab says when there is nothing in it. */
function GlobalEmptyState({ label, icon, testID, theme }: GlobalEmptyStateProps & ThemedProps) {
  // The icon's own props are spread after this color and the medium size, so an icon with `color:
  // 'red'` stays red while the label stays gray.
  const color = themedColors[theme].gray500;
  // Only an undefined or null label gives way to the translated phrase. An empty string counts as
  // a text, and the line stays blank.
  return (
    <GlobalViewComponent style={styles.content}>
      {icon && (
        <GlobalViewComponent style={styles.icon}>
          <GlobalIconComponent color={color} size={iconSizes.medium} {...icon} />
        </GlobalViewComponent>
      )}
      <GlobalTextComponent
        fontColor={color}
        fontSize="regular"
        id="reusable-phrase-noResults"
        testID={testID}
        textAlign="center"
      >
        {label}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
}

/**
 * The content fills the space it is given but starts at its top: `alignItems` centers it sideways
 * only.
 */
const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'flex-start', margin: distances.xl },
  icon: { marginVertical: distances.small },
});

export const GlobalEmptyStateComponent = makeDumbComponent<GlobalEmptyStateProps>({
  name: 'GlobalEmptyState',
  figmaId: 'Empty State',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: withTheme(GlobalEmptyState),
  mocks: {
    label: [undefined, 'No vehicles nearby', 'A message that is so long that it has to go on in the next line'],
    icon: [undefined, { set: 'MaterialIcon', name: 'near-me' }, { set: 'MaterialIcon', name: 'error', color: 'red' }],
  },
});
