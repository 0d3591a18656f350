/** The marks of what isn't chosen. Their white glyphs alone vanish on a white row, and look chosen on a black one. */
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SvgGlyphProps } from '#design_system/icons/icons_types.ts';
import { SvgCheckboxUnchecked, SvgRadioUnchecked } from '#design_system/icons/svg_glyphs.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';

/**
 * Call this once per mark, outside of rendering: each call makes a new component type, which React
 * would mount afresh.
 */
function makeEmptyMark(Glyph: ComponentType<SvgGlyphProps>, cornerShare: number) {
  function EmptyMark({
    side = iconSizes.medium,
    testID,
    theme,
  }: { readonly side?: number; readonly testID?: string } & ThemedProps) {
    // The box has a fixed side, and the edge is laid over all of it. By day the glyph lies beneath
    // the edge; in another theme the edge is drawn alone, with nothing filled inside.
    return (
      <View style={{ width: side, height: side }} testID={testID}>
        {theme === Theme.day && <Glyph height={side} width={side} />}
        <View style={[styles[theme].edge, { borderRadius: side * cornerShare }]} />
      </View>
    );
  }
  return withTheme(EmptyMark);
}

/**
 * Half the side as radius makes the square edge a circle.
 */
export const EmptyRadioMark = makeEmptyMark(SvgRadioUnchecked, 1 / 2);
/**
 * A quarter matches the rounding of the glyph: 6 of 24 at its outer edge.
 */
export const EmptyCheckboxMark = makeEmptyMark(SvgCheckboxUnchecked, 1 / 4);

const styles = createThemedObject(({ gray500 }) =>
  StyleSheet.create({ edge: { ...StyleSheet.absoluteFill, borderColor: gray500, borderWidth: 2 } }),
);
