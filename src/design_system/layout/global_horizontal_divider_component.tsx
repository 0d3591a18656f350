/*
 * Draws a horizontal line in the theme's colours, as a hairline or a thicker band, from edge to
 * edge or inset. An outer view sets the width and padding, an inner one draws the line itself.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import type { GlobalHorizontalDividerProps } from '#design_system/layout/layout_types.ts';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hairlineWidth } from '#design_system/tokens/spacing_constants.ts';

/**
 * Only the value true gives a band: a section object is truthy as well, and it has to leave the
 * hairline.
 */
function GlobalHorizontalDivider({ section, inset, theme }: GlobalHorizontalDividerProps & ThemedProps) {
  // A section list hands its separators the section they stand in, under the same name.
  const isBand = section === true;
  return (
    <GlobalViewComponent style={inset ? styles.inset : styles.edgeToEdge}>
      <GlobalViewComponent style={isBand ? lineStyles[theme].band : lineStyles[theme].hairline} />
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  edgeToEdge: { width: '100%' },
  inset: { width: '100%', paddingHorizontal: distances.xl },
});

/**
 * The hairline is the top border of a view without content; the band has a height and a background
 * instead.
 */
const lineStyles = createThemedObject((colors) =>
  StyleSheet.create({
    hairline: { borderTopColor: colors.gray200, borderTopWidth: hairlineWidth },
    band: { height: 4, backgroundColor: colors.gray100 },
  }),
);

/**
 * withTheme adds the theme, and the mocks cover both kinds of line with and without the inset.
 */
export const GlobalHorizontalDividerComponent = makeDumbComponent<GlobalHorizontalDividerProps>({
  name: 'GlobalHorizontalDivider',
  figmaId: 'Divider',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: withTheme(GlobalHorizontalDivider),
  mocks: { section: [false, true], inset: [false, true] },
});
