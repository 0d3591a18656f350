/*
 * Draws the page for a missing network: the brand marks, and under them a panel with a
 * struck-through cloud and a short message. It has no button and reads nothing from the store; the
 * theme comes from `withTheme` and picks both the styles and the text color.
 */
import { StyleSheet } from 'react-native';
import { Path } from 'react-native-svg';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { makeSvgGlyph } from '#design_system/icons/svg_glyph.tsx';
import { BrandMarks } from '#design_system/pages/brand_marks.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { useSafeAreaInsets } from '#device/screen/safe_area.tsx';

/** A cloud, struck through. */
export const SvgOffline = makeSvgGlyph('0 0 25 24', () => (
  <Path
    d="M6.5 19h12a4 4 0 0 0 .6-7.95 6.5 6.5 0 0 0-12.4-2A5 5 0 0 0 6.5 19zM3.5 3l18 18.5"
    stroke="#A1A3A6"
    strokeLinecap="round"
    strokeLinejoin="round"
    strokeWidth={1.8}
  />
));

/** Goes away by itself when the network is back. */
function FleetOfflinePage({ theme }: ThemedProps) {
  // The page's own safe area is switched off, so the panel adds the bottom inset to its padding.
  // Its background then reaches the edge of the screen while the message stays clear of it. With
  // an inset of 34 the padding is 34 plus `distances.xl`.
  const { bottom } = useSafeAreaInsets();
  return (
    <GlobalPageComponent safeView={false} testID="FleetOfflinePage">
      <GlobalViewComponent style={styles[theme].brand}>
        <BrandMarks theme={theme} />
      </GlobalViewComponent>
      <GlobalViewComponent style={[styles[theme].panel, { paddingBottom: bottom + distances.xl }]}>
        <SvgOffline height={24} width={24} />
        <GlobalTextComponent
          fontColor={themedColors[theme].gray500}
          fontSize="regular"
          id="reusable-label-offlineAppMessage"
          textAlign="center"
        />
      </GlobalViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * One set of styles for each theme, looked up as `styles[theme]`. Standing below the component is
 * fine, because it is read only when the page renders, after the module has loaded.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    brand: centerContents,
    panel: {
      alignItems: 'center',
      backgroundColor: colors.gray100,
      gap: 6,
      paddingHorizontal: distances.xl,
      paddingTop: distances.xl,
    },
  }),
);

export const FleetOfflinePageComponent = makeDumbComponent({
  name: 'FleetOfflinePage',
  component: withTheme(FleetOfflinePage),
  mocks: {},
});
