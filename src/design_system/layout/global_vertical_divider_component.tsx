/*
 * Draws a hairline between neighbours in a row, as the left border of an otherwise empty box in
 * the theme's colour. The line has no height of its own: it fills its wrapper, which the row
 * stretches to the row's height. A demo puts two dividers, the second one inset, between three
 * texts.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import type { GlobalVerticalDividerProps } from '#design_system/layout/layout_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hairlineWidth, heights } from '#design_system/tokens/spacing_constants.ts';

function GlobalVerticalDivider({ inset, theme }: GlobalVerticalDividerProps & ThemedProps) {
  // The inset goes on the wrapper, so the line gets shorter at both ends: in a row 40 high, an
  // inset of 4 leaves 32. An inset of 0 is falsy and gets no margin style, which looks the same.
  return (
    <GlobalViewComponent style={inset ? { marginVertical: inset } : undefined}>
      <GlobalViewComponent style={lineStyles[theme].line} />
    </GlobalViewComponent>
  );
}

const lineStyles = createThemedObject((colors) =>
  StyleSheet.create({ line: { flex: 1, borderLeftColor: colors.gray300, borderLeftWidth: hairlineWidth } }),
);

/**
 * The row needs a height for the dividers to fill. The texts centre themselves one by one, since
 * centring through the row's `alignItems` would end the stretching and leave the dividers without
 * height.
 */
const demoStyles = StyleSheet.create({
  row: { flexDirection: 'row', gap: distances.regular, height: heights.small, margin: distances.xl },
  text: { alignSelf: 'center' },
});

function DemoText({ text }: { readonly text: string }) {
  return (
    <GlobalTextComponent fontSize="regular" styleOverrideDesignSystemWithDesignerApproval={demoStyles.text}>
      {text}
    </GlobalTextComponent>
  );
}

export const GlobalVerticalDividerComponent = makeDumbComponent<GlobalVerticalDividerProps>({
  name: 'GlobalVerticalDivider',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: withTheme(GlobalVerticalDivider),
  // The divider is shown in a row, since by itself it has no height.
  demo: () => (
    <GlobalViewComponent style={demoStyles.row}>
      <DemoText text="Left" />
      <GlobalVerticalDividerComponent />
      <DemoText text="Middle" />
      <GlobalVerticalDividerComponent inset={distances.xs} />
      <DemoText text="Right" />
    </GlobalViewComponent>
  ),
  mocks: {},
});
