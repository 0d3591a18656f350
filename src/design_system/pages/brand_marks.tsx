/*
 * Stacks the owl and the word mark, centred, and picks the pair of glyphs by the theme.
 */
import { StyleSheet } from 'react-native';
import { SvgOwl } from '#design_system/icons/svg_glyphs.tsx';
import { SvgLogoText, SvgLogoTextBlue, SvgOwlBlue } from '#design_system/pages/brand_glyphs.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';

/** The maker's logo mark above its word mark. Their blue wouldn't show by night. */
export function BrandMarks({ theme }: ThemedProps) {
  // The blue pair ignores the `color` passed below, so the white shows only by night.
  const [Owl, Name] = theme === Theme.night ? [SvgOwl, SvgLogoText] : [SvgOwlBlue, SvgLogoTextBlue];
  // The word mark is given the size of its view box, 119 by 16, and is drawn unscaled.
  return (
    <GlobalViewComponent style={styles.marks}>
      <Owl color={colors.white} height={85} width={60} />
      <Name color={colors.white} height={16} width={119} />
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ marks: { alignItems: 'center', gap: distances.large } });
