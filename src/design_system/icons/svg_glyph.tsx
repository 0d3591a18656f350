import type { ComponentType, ReactNode } from 'react';
import Svg from 'react-native-svg';
import type { SvgGlyphProps } from '#design_system/icons/icons_types.ts';
import { colors } from '#design_system/themes/colors_constants.ts';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';

// Beside a long text a glyph would become narrower, and a wheel an oval.
const ownSize = { flexShrink: 0 } as const;

/**
 * A picture drawn from shapes, stretched to the given box. `drawShapes` gets the caller's color, for glyphs in one
 * color; that stays the day's black at night, where the caller picks another glyph or color.
 */
export function makeSvgGlyph(viewBox: string, drawShapes: (color: string) => ReactNode): ComponentType<SvgGlyphProps> {
  return function SvgGlyph({ size, width, height, color = colors.black, ...svgProps }: SvgGlyphProps) {
    // A button hands its left icon a number as size, which says nothing here.
    const side = (size && iconSizes[size]) || iconSizes.medium;
    return (
      <Svg
        aria-hidden
        width={width ?? side}
        height={height ?? side}
        viewBox={viewBox}
        fill="none"
        preserveAspectRatio="none"
        style={ownSize}
        {...svgProps}
      >
        {drawShapes(color)}
      </Svg>
    );
  };
}
