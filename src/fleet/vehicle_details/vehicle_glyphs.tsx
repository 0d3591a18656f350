import { Path } from 'react-native-svg';
import type { SvgGlyphProps } from '#design_system/icons/icons_types.ts';
import { makeSvgGlyph } from '#design_system/icons/svg_glyph.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';

export const SvgMessagesButton = makeSvgGlyph('0 0 24 24', (color) => (
  <Path
    fill={color}
    fillRule="evenodd"
    d="M5 3h14a3 3 0 0 1 3 3v9a3 3 0 0 1-3 3H8l-6 4V6a3 3 0 0 1 3-3zM7.5 9a1.5 1.5 0 1 0 0 3 1.5 1.5 0 0 0 0-3zM12 9a1.5 1.5 0 1 0 0 3 1.5 1.5 0 0 0 0-3zM16.5 9a1.5 1.5 0 1 0 0 3 1.5 1.5 0 0 0 0-3z"
  />
));

export const SvgShare = makeSvgGlyph('0 0 25 24', (color) => (
  <Path fill={color} d="M14.5 3l9 8.5-9 8.5v-5.2C9 14.6 5.2 16.6 2 21c.8-7 4.8-12 12.5-12.9z" />
));

const CarFromFront = makeSvgGlyph('0 0 24 24', () => (
  <Path
    fillRule="evenodd"
    d="M7 4h10a2 2 0 0 1 1.9 1.4L21 11.5V19a1 1 0 0 1-1 1h-1.5a1 1 0 0 1-1-1v-1h-11v1a1 1 0 0 1-1 1H4a1 1 0 0 1-1-1v-7.5l2.1-6.1A2 2 0 0 1 7 4zM7 6l-1.4 4.2h12.8L17 6zM6.8 12.5a1.5 1.5 0 1 0 0 3 1.5 1.5 0 0 0 0-3zM17.2 12.5a1.5 1.5 0 1 0 0 3 1.5 1.5 0 0 0 0-3z"
  />
));

/** Colored by `fill`, not by `color`. */
export function SvgVehicleIcon({ fill = colors.black, ...props }: SvgGlyphProps) {
  return <CarFromFront {...props} fill={fill} />;
}
