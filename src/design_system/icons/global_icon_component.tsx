/*
 * Draws an icon by looking up the component of its set and handing it the remaining props, with
 * the theme's black where no color is given. Six sets are built from their glyph maps when the
 * module loads; the other two are imported when one of their icons is first rendered. Until then
 * an empty box holds the icon's place.
 */
import type { ComponentType } from 'react';
import { lazy, Suspense } from 'react';
import { View } from 'react-native';
import entypoGlyphs from 'react-native-vector-icons/glyphmaps/Entypo.json';
import evilIconGlyphs from 'react-native-vector-icons/glyphmaps/EvilIcons.json';
import fontAwesomeGlyphs from 'react-native-vector-icons/glyphmaps/FontAwesome.json';
import ionIconGlyphs from 'react-native-vector-icons/glyphmaps/Ionicons.json';
import materialIconGlyphs from 'react-native-vector-icons/glyphmaps/MaterialIcons.json';
import octIconGlyphs from 'react-native-vector-icons/glyphmaps/Octicons.json';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { GlyphProps } from '#design_system/icons/glyph.tsx';
import { makeGlyph } from '#design_system/icons/glyph.tsx';
import type { GlobalIconProps, IconSet } from '#design_system/icons/icons_types.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import './icon_fonts.css';

// This name went away with version 5 of the font.
const ionIconsWithFormerNames = { ...ionIconGlyphs, 'ios-arrow-round-forward': ionIconGlyphs['arrow-forward'] };

/**
 * Built once, so each set keeps one component type and icons aren't remounted on every render. The
 * keys are the set names of the props, the strings handed to makeGlyph the font families.
 */
const glyphsOfSet: Readonly<Record<IconSet, ComponentType<GlyphProps>>> = {
  Entypo: makeGlyph(entypoGlyphs, 'Entypo'),
  EvilIcon: makeGlyph(evilIconGlyphs, 'EvilIcons'),
  FontAwesome: makeGlyph(fontAwesomeGlyphs, 'FontAwesome'),
  // The two large glyph maps are worth more than half of all eight, for a handful of icons.
  FontAwesome5: loadLater(() => import('./font_awesome_5_icon.tsx').then((file) => file.FontAwesome5Icon)),
  IonIcons: makeGlyph(ionIconsWithFormerNames, 'Ionicons'),
  MaterialCommunityIcons: loadLater(() =>
    import('./material_community_icon.tsx').then((file) => file.MaterialCommunityIcon),
  ),
  MaterialIcon: makeGlyph(materialIconGlyphs, 'MaterialIcons'),
  OctIcon: makeGlyph(octIconGlyphs, 'Octicons'),
};

/**
 * The default color reads theme, which therefore has to be taken out before it.
 */
function GlobalIcon({ set, theme, color = themedColors[theme].black, ...glyphProps }: GlobalIconProps & ThemedProps) {
  // An own-property check, so that an inherited name such as "constructor" isn't taken for a set.
  if (!Object.hasOwn(glyphsOfSet, set)) return null;
  const Glyph = glyphsOfSet[set];
  return <Glyph {...glyphProps} color={color} />;
}

/**
 * Has to stay a function declaration: the table above calls it while the module loads, before this
 * line is reached. The lazy component is made once per set, and React keeps its result, so a
 * failed import draws nothing until the app is loaded again.
 */
function loadLater(load: () => Promise<ComponentType<GlyphProps>>): ComponentType<GlyphProps> {
  // A missing icon, as for an unknown name, is better than a page that fails because of it.
  const Glyph = lazy(() => load().then(asDefault, () => asDefault(() => null)));
  // Each icon has its own Suspense boundary, so only its place waits and not the screen around it.
  // Without a size the waiting box has no fixed measures.
  return function LaterGlyph(props: GlyphProps) {
    return (
      <Suspense fallback={<View style={{ width: props.size, height: props.size }} />}>
        <Glyph {...props} />
      </Suspense>
    );
  };
}

/**
 * React's lazy expects a module-like object with a default export.
 */
function asDefault(glyph: ComponentType<GlyphProps>) {
  return { default: glyph };
}

export const GlobalIconComponent = makeDumbComponent<GlobalIconProps>({
  name: 'GlobalIcon',
  component: withTheme(GlobalIcon),
  mocks: {
    set: [
      'MaterialIcon',
      'Entypo',
      'EvilIcon',
      'FontAwesome',
      'FontAwesome5',
      'IonIcons',
      'MaterialCommunityIcons',
      'OctIcon',
    ],
    name: ['star', 'home', 'search', 'bell', 'unknown-name'],
    size: [32, 16, 64],
    color: ['#0D6EDE', undefined, '#cd1426'],
    style: [undefined, { margin: 16 }],
    onPress: [undefined, () => {}],
  },
});
