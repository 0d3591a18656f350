import glyphs from 'react-native-vector-icons/glyphmaps/FontAwesome5Free.json';
import namesOfStyles from 'react-native-vector-icons/glyphmaps/FontAwesome5Free_meta.json';
import { makeGlyph } from '#design_system/icons/glyph.tsx';

// The set comes as three fonts, and most names stand in one of them alone.
const families = [
  { family: 'FontAwesome5_Regular', names: new Set(namesOfStyles.regular) },
  { family: 'FontAwesome5_Solid', names: new Set(namesOfStyles.solid) },
  { family: 'FontAwesome5_Brands', names: new Set(namesOfStyles.brands) },
];

export const FontAwesome5Icon = makeGlyph(glyphs, (name) => families.find(({ names }) => names.has(name))?.family);
