/*
 * Draws the maker's owl and word mark as SVG, alone or together, in a fixed blue or in the
 * caller's color. `drawLetters` sets the stroked letters in a row, and each glyph with the word
 * mark reuses it.
 */
import { G, Path } from 'react-native-svg';
import type { SvgGlyphProps } from '#design_system/icons/icons_types.ts';
import { makeSvgGlyph } from '#design_system/icons/svg_glyph.tsx';
import { drawOwl, SvgOwl } from '#design_system/icons/svg_glyphs.tsx';

const brandBlue = '#00263E';

/** The maker's logo mark. */
export function SvgOwlBlue(props: SvgGlyphProps) {
  // `color` stands after the spread, so the blue wins over a color among the props.
  return <SvgOwl {...props} color={brandBlue} />;
}

/**
 * Each shape is also its React key, so no two may be equal.
 */
const letters = [
  'M1.5 1v14M11.5 1l-9 8M5.5 6.5l6.5 8.5',
  'M6.5 1.5c7 0 7 13 0 13s-7-13 0-13z',
  'M1.5 15V1.5h5.5c5 0 5 7.5 0 7.5H1.5M7 9l4.5 6',
  'M1 1l5.5 13L12 1',
  'M1 15L6.5 2 12 15M3 10.5h7',
  'M1.5 15V2l10 12V1',
  'M11.5 1.5h-10v13h10M1.5 8h9',
];
/**
 * The seventh letter starts at 6 * 17.6 = 105.6 and reaches 117.1, which fits the view box of 119.
 */
const letterDistance = 17.6;

function drawLetters(color: string) {
  return (
    <G stroke={color} strokeWidth={2.4} strokeLinejoin="round">
      {letters.map((shape, place) => (
        <Path key={shape} d={shape} transform={`translate(${place * letterDistance} 0)`} />
      ))}
    </G>
  );
}

/** The maker's word mark. */
export const SvgLogoTextBlue = makeSvgGlyph('0 0 119 16', () => drawLetters(brandBlue));

/** The word mark in the caller's color, for dark pages. */
export const SvgLogoText = makeSvgGlyph('0 0 119 16', drawLetters);

/** Both marks side by side. */
export const SvgOwlWithText = makeSvgGlyph('0 0 117 28', (color) => (
  <>
    <G transform="translate(0 -2) scale(0.59)">{drawOwl(color)}</G>
    <G transform="translate(28 8) scale(0.747)">{drawLetters(color)}</G>
  </>
));
