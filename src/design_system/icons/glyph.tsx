/*
 * Turns a glyph map and a font family into a component that draws one character of that font. The
 * name is resolved to a code point and a family on each render, and if either is missing nothing
 * is drawn.
 */
import type { ComponentType } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { GlobalIconProps } from '#design_system/icons/icons_types.ts';

export type GlyphProps = Omit<GlobalIconProps, 'set'>;
/** Glyph name to code point. */
export type GlyphMap = Readonly<Record<string, number>>;

const defaultSize = 12;

/** Draws the glyphs of one icon font as text. A name that the font doesn't have draws nothing. */
export function makeGlyph(
  glyphs: GlyphMap,
  fontFamily: string | ((name: string) => string | undefined),
): ComponentType<GlyphProps> {
  return function Glyph({ name, size = defaultSize, color, style, onPress }: GlyphProps) {
    // Names such as "toString" are inherited by the map and must not count as glyphs.
    const codePoint = Object.hasOwn(glyphs, name) ? glyphs[name] : undefined;
    const family = typeof fontFamily === 'function' ? fontFamily(name) : fontFamily;
    if (codePoint === undefined || !family) return null;
    return (
      <Text
        allowFontScaling={false}
        aria-hidden={!onPress}
        onPress={onPress}
        selectable={false}
        style={[
          styles.glyph,
          { fontSize: size, lineHeight: size },
          color !== undefined && { color },
          style,
          { fontFamily: family },
        ]}
      >
        {String.fromCodePoint(codePoint)}
      </Text>
    );
  };
}

/**
 * Keeps an icon from shrinking in a row and from taking on bold or italics of a text around it.
 */
const styles = StyleSheet.create({ glyph: { flexShrink: 0, fontWeight: 'normal', fontStyle: 'normal' } });
