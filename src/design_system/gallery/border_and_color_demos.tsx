/*
 * Builds three gallery tables, of border widths, border radii and colors, straight from the token
 * objects, so a new token appears without a change here. Each demo component puts one token's
 * value into the style of a small box.
 */
import { StyleSheet } from 'react-native';
import { makeAtomDemo } from '#design_system/gallery/gallery_types.ts';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import {
  borderRadii,
  borderWidths,
  distances,
  hairlineWidth,
  heights,
} from '#design_system/tokens/spacing_constants.ts';

interface NumberProps {
  readonly value: number;
}

/**
 * The radius stays fixed, so the boxes differ in width alone.
 */
export const BorderWidthsDemoComponent = ({ value }: NumberProps) => (
  <GlobalViewComponent style={[styles.square, { borderRadius: borderRadii.small, borderWidth: value }]} />
);

export const borderWidthsDemo = makeAtomDemo({
  title: 'Border widths',
  values: borderWidths,
  demo: BorderWidthsDemoComponent,
});

export const BorderRadiiDemoComponent = ({ value }: NumberProps) => (
  <GlobalViewComponent style={[styles.square, { borderRadius: value, borderWidth: hairlineWidth }]} />
);

export const borderRadiiDemo = makeAtomDemo({
  title: 'Border radii',
  values: borderRadii,
  demo: BorderRadiiDemoComponent,
});

export const ColorsDemoComponent = ({ value }: { readonly value: string }) => (
  <GlobalViewComponent style={[styles.swatch, { backgroundColor: value }]} />
);

export const colorsDemo = makeAtomDemo({ title: 'Colors', values: colors, demo: ColorsDemoComponent });

/**
 * Half the side is distances.xxl, so any radius from there up draws the same circle.
 */
const side = 2 * distances.xxl;

/**
 * Can stand below the components because they read it only when they render.
 */
const styles = StyleSheet.create({
  square: { backgroundColor: colors.white, borderColor: colors.black, height: side, width: side },
  swatch: {
    borderColor: colors.black,
    borderRadius: borderRadii.small,
    borderWidth: hairlineWidth,
    height: heights.xl,
    width: heights.xl,
  },
});
