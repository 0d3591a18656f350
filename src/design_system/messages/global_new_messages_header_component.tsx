/*
 * Draws the heading that marks where new messages begin, as a label between two lines. The label
 * is given by its message ID, so the text does not stand here.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';

function GlobalNewMessagesHeader({ theme }: ThemedProps) {
  // Both lines have `flex: 1` and share the width that the label leaves, which keeps it in the
  // middle however long its translation is.
  const { row, line } = styles[theme];
  return (
    <GlobalViewComponent style={row} testID="global-newMessagesHeader">
      <GlobalViewComponent style={line} />
      <GlobalTextComponent fontSize="small" fontWeight="bold" id="messages-label-newMessages" />
      <GlobalViewComponent style={line} />
    </GlobalViewComponent>
  );
}

/**
 * The only prop is the theme, which `withTheme` supplies, so there are no mocks to list.
 */
export const GlobalNewMessagesHeaderComponent = makeDumbComponent({
  name: 'GlobalNewMessagesHeader',
  component: withTheme(GlobalNewMessagesHeader),
  mocks: {},
});

/**
 * The styles are made per theme because the line takes its gray from the theme's colors.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: distances.small, paddingVertical: distances.xs },
    line: { flex: 1, height: borderWidths.small, backgroundColor: colors.gray200 },
  }),
);
