/*
 * Keeps this large glyph map in a module that is imported dynamically.
 */
import glyphs from 'react-native-vector-icons/glyphmaps/MaterialCommunityIcons.json';
import { makeGlyph } from '#design_system/icons/glyph.tsx';

export const MaterialCommunityIcon = makeGlyph(glyphs, 'MaterialCommunityIcons');
